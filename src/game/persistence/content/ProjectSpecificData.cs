namespace Game.Data;

/// <summary>Which devices get the finer variants of assets, and how those are named.</summary>
public sealed class ProjectSpecificData
{
    public bool assetsBasedOnGraphicType;

    /// <summary>Megabytes; a device needs more than this to count as HD.</summary>
    public float lowEndphoneMemorySize = 2;

    public string? graphicTypeSuffix = "";
}
