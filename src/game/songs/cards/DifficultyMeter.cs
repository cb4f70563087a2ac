/// <summary>Shows how hard a song is, in steps that take the warmer colour the more of them there are.</summary>
public sealed class DifficultyMeter : Component
{
    public Steps Steps = null!;
    public int maxBars = 10;
    public Color minColor = Palette.Mint, maxColor = Palette.Coral;

    public static DifficultyMeter AddTo(Node parent, string name)
    {
        var steps = parent.Steps(name, 0, 10, rising: true);
        return steps.Node.Add(new DifficultyMeter { Steps = steps });
    }

    public void SetProgress(float percentage)
    {
        percentage = Math.Clamp(percentage, 0, 100);
        Steps.DoneColor = Color.Lerp(minColor, maxColor, percentage / 100);
        Steps.Show((int)(percentage * maxBars / 100), maxBars);
    }
}
