namespace Quillon;

/// <summary>A round meter with a knob that runs along its end and stays upright.</summary>
public sealed class Score_FillMeter : Component
{
    public Image circleFillImage = null!;

    /// <summary>The arm that turns about the meter's middle, and the knob at its tip.</summary>
    public Node? fillHandler, handlerEdgeImage;

    public void FillCircleValue(float percent)
    {
        circleFillImage.FillAmount = percent / 100;
        fillHandler?.LocalAngles = new Vector3(0, 0, -3.6f * percent);
        handlerEdgeImage?.LocalAngles = new Vector3(0, 0, 3.6f * percent);
    }
}
