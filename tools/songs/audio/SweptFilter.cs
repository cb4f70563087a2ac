/*
 * Filters one sample per call from remembered state, so each channel needs its own instance, fed
 * in order.
 */
namespace Quillon.SongTool;

/// <summary>A state-variable filter, which stays stable while its frequency moves.</summary>
public sealed class SweptFilter
{
    double first, second;

    public (double Low, double Band) Next(double input, double hertz, double damping)
    {
        // The cap stays under half of Rate, where the tangent blows up.
        var g = Math.Tan(Math.PI * Math.Min(hertz, 18000) / Sound.Rate);
        var band = (first + g * (input - second)) / (1 + g * (g + damping));
        var low = second + g * band;
        first = 2 * band - first;
        second = 2 * low - second;
        return (low, band);
    }
}
