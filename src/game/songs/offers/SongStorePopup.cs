using Quillon;

/// <summary>The popup that sells one song. It offers none yet.</summary>
public sealed partial class SongStorePopup : Component
{
    /// <param name="isComingfromeventstab">Bought for a live event, which needs no free song slot.</param>
    public void SetSongStorePopupDetails(UniversalSongcard card, bool showTutHighlighter, bool isComingfromeventstab) { }
}
