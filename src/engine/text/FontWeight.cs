namespace Kite;

/// <summary>How heavy letters are; the numbers are those in the names of the font files.</summary>
public enum FontWeight
{
    SemiBold = 600,
    Bold = 700,
    ExtraBold = 800,
}
