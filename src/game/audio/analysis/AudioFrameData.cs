/// <summary>How hard something begins in a clip at one fraction of a beat; the duration is that moment's second in the clip.</summary>
public readonly record struct AudioFrameData(float amplitude, float duration, float beatNumber);
