#pragma warning disable CS8981 // The name is all small letters.

/// <summary>Takes the picture off the image beside it, which then shows its plain colour.</summary>
public sealed class splashscreenbg : Component
{
    protected override void OnEnabled() => Node.Get<Image>()?.Sprite = null;
}
