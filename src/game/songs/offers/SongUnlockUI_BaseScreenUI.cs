/// <summary>The popup that offers a new song for a while. No scene has it yet, so nobody listens to its hook.</summary>
public sealed partial class SongUnlockUI_BaseScreenUI : Component
{
    /// <summary>Opens the offer, with the cover that its card shows.</summary>
    public static Action<Texture?, NewSongDetails>? onIntialization;
}
