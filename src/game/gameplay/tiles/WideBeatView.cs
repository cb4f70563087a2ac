namespace Quillon;

/// <summary>A tile across the whole road, on which the song changes its colour.</summary>
public sealed class WideBeatView : BeatView
{
    public override TileType tileType => TileType.WideTile;

    public override void OnBeatPressed(TimingType timingType)
    {
        if (isLastTileInStage) return;
        base.OnBeatPressed(timingType);

        var track = gm.trackPlayer.trackManager;
        track.SelectNextColour();
        gm.OnColourChange?.Invoke(track.currentColour);
    }
}
