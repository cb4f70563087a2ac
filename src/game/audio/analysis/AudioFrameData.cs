/// <summary>How loud a clip is at one fraction of a beat; the duration is that moment's second in the clip.</summary>
public readonly record struct AudioFrameData(float amplitude, float duration, float beatNumber);
