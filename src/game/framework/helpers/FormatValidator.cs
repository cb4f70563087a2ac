using System.Globalization;

namespace Lyr;

/// <summary>Checks lines of delimited text, and says in the log what is wrong with them.</summary>
public sealed class FormatValidator
{
    /// <summary>After so many parameters a line begins again with the first.</summary>
    const int MostParameters = 15;

    public FormatConfig? config;

    /// <summary>Takes the formats from a configuration asset; false if there is none at the path.</summary>
    public bool Initialize(string path) => (config = Content.Load<FormatConfig>(path)) is not null;

    public bool Validate(string key, string? data)
    {
        if (config is null) return Fail("Format Config file not found....");
        if (string.IsNullOrEmpty(data)) return Fail("Data cannot be empty or null");
        if (config.GetFormat(key) is not { seperators.Length: > 0 } format)
            return Fail($"Configure format in config file for the key : {key}");

        string[] tokens = data.Split(format.seperators[0]);
        if (tokens.Length < format.parameters.Count) return Fail("Data length is not enough to parse");
        Log.Print($"No of Tokens Length : {tokens.Length}", LogFilter.Data);

        var (isValid, reached) = ValidateByDataType(tokens, 0, tokens.Length, format, 0, MostParameters, 0);
        if (!isValid) return Fail($"Data format mismatch at element no :{reached}");
        Log.Print("Validation : SUCCESS", LogFilter.Data);
        return true;
    }

    /// <summary>Checks the tokens from one place up to another, and says where it ended or which one is wrong.</summary>
    /// <param name="startFormatIndex">The first parameter of the group that repeats.</param>
    /// <param name="maxFormatCount">How many parameters the group has; 0 if it does not repeat.</param>
    /// <param name="fid">The parameter of the first token.</param>
    public static (bool IsValid, int Reached) ValidateByDataType(
        string[] tokens, int from, int to, FormatData format, int startFormatIndex, int maxFormatCount, int fid)
    {
        while (from < to)
        {
            switch (ProcessToken(tokens[from], format, fid))
            {
                case 0:
                    return (false, from);
                case 1:
                    from++;
                    fid++;
                    break;
                default:
                    int count = int.Parse(tokens[from], CultureInfo.InvariantCulture), size = format.parameters[fid].custom;
                    long end = from + 1 + (long)count * size;
                    if (end > tokens.Length) return (false, from);
                    var (isValid, reached) = ValidateByDataType(tokens, from + 1, (int)end, format, fid + 1, size, fid + 1);
                    if (!isValid) return (false, reached);
                    from = reached;
                    fid += 1 + size;

                    // A group was measured as if each parameter took one token.
                    if (maxFormatCount > 0 && count > 0) to = Math.Min(to + count - 1, tokens.Length);
                    break;
            }
            if (maxFormatCount > 0 && fid >= startFormatIndex + maxFormatCount) fid = startFormatIndex;
        }
        return (true, from);
    }

    /// <summary>0 for a token that is not of its parameter's type, 1 for a good one, 2 for the count of a group.</summary>
    public static int ProcessToken(string token, FormatData format, int fid)
    {
        if (format.parameters.ElementAtOrDefault(fid) is not { } parameter) return 0;
        var invariant = CultureInfo.InvariantCulture;
        bool isInt = int.TryParse(token, invariant, out _);
        switch (parameter.dataType)
        {
            case DataType.STRING: return 1;
            case DataType.FLOAT: return float.TryParse(token, invariant, out _) ? 1 : 0;
            case DataType.DOUBLE: return double.TryParse(token, invariant, out _) ? 1 : 0;
            case DataType.BOOL: return isInt || bool.TryParse(token, out _) ? 1 : 0;
            case DataType.INT_FOR: return isInt ? 2 : 0;
            default:
                if (!isInt) Log.Error($"{parameter.paramName} = {token}, Type : {parameter.dataType} , FID : {fid}");
                return isInt ? 1 : 0;
        }
    }

    public static void PrintError(string error) => Log.Error($"Failed : {error}");

    static bool Fail(string error)
    {
        PrintError(error);
        return false;
    }
}
