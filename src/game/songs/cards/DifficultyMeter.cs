/// <summary>Shows a percentage as a number of steps.</summary>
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
        float share = Math.Clamp(percentage / 100, 0, 1);
        Steps.DoneColor = Color.Lerp(minColor, maxColor, share);
        Steps.Show((int)(share * maxBars), maxBars);
    }
}
