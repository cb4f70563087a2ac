/// <summary>An equaliser of interface bars, mirrored: its first child holds the left ones, its second the right.</summary>
public sealed class Wave : Component
{
    /// <summary>The height of the loudest band's bar.</summary>
    public float multiplier = 1;

    /// <summary>The share of the way to its new height that a bar goes at each measurement.</summary>
    public float roughness = 0.3f;

    public Color color = Color.White;

    Node[] leftList = [], rightList = [];

    protected override void OnEnabled() => AudioSpectrum.spectrumValues += Follow;

    protected override void OnStart()
    {
        leftList = [.. Node.Child(0).Children];
        rightList = [.. Node.Child(1).Children.Reverse()];
        foreach (var bar in leftList.Concat(rightList.Take(leftList.Length))) bar.Get<Element>()?.Color = color;
    }

    protected override void OnDisabled() => AudioSpectrum.spectrumValues -= Follow;

    void Follow(float[] spectrum)
    {
        if (spectrum.Length == 0) return;
        float least = spectrum.Min(), most = spectrum.Max();
        for (int i = 0; i < leftList.Length; i++)
        {
            float height = Maths.Lerp(leftList[i].LocalScale.Y, Maths.InverseLerp(least, most, spectrum[i]) * multiplier,
                roughness);
            leftList[i].LocalScale = rightList[i].LocalScale = new(1, height, 0);
        }
    }
}
