namespace Lyr;

/// <summary>What a part of a line has to read as. <see cref="INT_FOR"/> counts how often the parts behind it repeat.</summary>
public enum DataType { STRING, INT, FLOAT, DOUBLE, BOOL, INT_FOR }

/// <param name="custom">For <see cref="DataType.INT_FOR"/>: how many of the next parameters repeat.</param>
public sealed record ParameterInfo(string paramName, DataType dataType, int custom = 0);

/// <summary>How the lines of a key are made.</summary>
/// <param name="seperators">Only the first character divides.</param>
public sealed record FormatData(string key, string seperators, List<ParameterInfo> parameters);

/// <summary>A configuration asset with the formats that a <see cref="FormatValidator"/> knows.</summary>
public sealed class FormatConfig
{
    public List<FormatData> formatData = [];

    public FormatData? GetFormat(string key) => formatData.Find(format => format.key == key);
}
