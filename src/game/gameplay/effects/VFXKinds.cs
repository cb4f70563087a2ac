/// <summary>The events of a run that have an effect.</summary>
public enum VFXGameEventType
{
    perfectTap,
    longTileTap,
    tileHitEffect,
    decoyTileEffect,
    wideTileEffect,
    starCollectEffect,
    collectableCollectEffect,
    trackEffectOnBallBounce,
    starBGPropsEffect,
}

/// <summary>How intense the run is, by its multiplier.</summary>
public enum ThemeType { simple, moderate, hard, beast, quillon }

/// <summary>On which devices an effect of the results plays.</summary>
public enum PlaceVFXType { All, HighEnd, LowEnd }
