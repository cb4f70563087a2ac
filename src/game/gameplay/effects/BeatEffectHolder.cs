using Quillon;

/// <summary>Two rows of bars, left and right of the road, that reach out with the music and warm up with the score.</summary>
public sealed class BeatEffectHolder : Component
{
    /// <summary>The left anchor, then the right.</summary>
    public List<Node> beatParents = [];

    public Node beatObj = null!;

    /// <summary>Each side has two to the power of this many bars.</summary>
    public int powVal = 4;

    public float distBet, multiplier = 1, scaleSpeed = 1, maxSizeX = 1;
    public List<Particles> waveEffects = [];
    public Material beatMat = new();

    readonly List<Node> leftList = [], rightList = [];

    /// <summary>Takes how far the score is through its multiplier level, from 0 to 1.</summary>
    public void ChangeEffect(float percentage)
    {
        beatMat.SetFloat(BeatBar.ColorLerp, percentage);
        beatMat.SetFloat(BeatBar.Brightness, percentage);
    }

    protected override void OnEnabled() => AudioSpectrum.spectrumValues += Follow;

    protected override void OnStart()
    {
        int totalCount = 1 << powVal;
        foreach (var anchor in beatParents)
        {
            var bars = anchor == beatParents[0] ? leftList : rightList;
            for (int i = 0; i < totalCount; i++)
            {
                var bar = beatObj.Copy(anchor);
                bar.Active = true;
                bar.LocalPosition = Vector3.UnitZ * i * (bar.Get<Drawable>()!.Bounds.Size.Z + distBet);
                bars.Insert(0, bar);
            }
        }
    }

    protected override void OnDisabled()
    {
        AudioSpectrum.spectrumValues -= Follow;
        ChangeEffect(0);
    }

    void Follow(float[] spectrum)
    {
        foreach (var effect in waveEffects)
        {
            if (spectrum.Length == 0) effect.Stop();
            else if (!effect.IsPlaying) effect.Play();
        }
        for (int i = 0; i < leftList.Count && spectrum.Length > 0; i++)
        {
            float width = maxSizeX * float.SinPi(Maths.Clamp01(spectrum[i] * multiplier));
            Grow(leftList[i], width);
            Grow(rightList[i], width);
        }
    }

    void Grow(Node bar, float width)
    {
        var way = new Vector3(width, bar.LocalScale.Y, 0) - bar.LocalScale;
        if (way != Vector3.Zero) bar.LocalScale += way * Math.Min(1, scaleSpeed * Time.Delta / way.Length());
    }
}
