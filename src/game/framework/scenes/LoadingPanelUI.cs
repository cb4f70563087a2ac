namespace Quillon;

/// <summary>Shows a song's cover and how much of it is downloaded. Its bar changes colour when the download stalls.</summary>
public sealed class LoadingPanelUI : Component, Lyr.IBackKeyTarget
{
    const float StallsAfter = 2;

    public Image? downloadFill, fillArea;
    public Slider? downloadSlider;
    public RawImage? SongTobeLoaded;
    public Color changeWhenSliderStops, chnageWhenSliderMoving;

    float currentFillAmount, currentTime;

    /// <summary>There is nothing to go back from until the song has come.</summary>
    public void OnBackKeyPressed() { }

    protected override void OnWake() => ReferenceManager.instance.OrNull()?.LoadingPanel = Node;

    protected override void OnStep()
    {
        if (downloadSlider == null || fillArea == null) return;
        float amount = MathF.Round(downloadSlider.Value, 2);
        if (amount != currentFillAmount)
            (currentFillAmount, fillArea.Color) = (amount, chnageWhenSliderMoving);
        else if ((currentTime += Time.Delta) >= StallsAfter && fillArea.Color != changeWhenSliderStops)
            (currentTime, fillArea.Color) = (0, changeWhenSliderStops);
    }

    public void SetFill(float amount)
    {
        downloadFill?.FillAmount = amount;
        downloadSlider?.Value = amount;
    }

    public void SetSongImage(Texture? texture)
    {
        if (texture != null) SongTobeLoaded?.Texture = texture;
    }
}
