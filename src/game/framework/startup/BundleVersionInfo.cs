using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Quillon;

/// <summary>What the version document says of this platform. Versions are plain numbers there: 3.12 is older than 3.2.</summary>
public sealed class BundleVersionInfo
{
    public int updateCheck;
    public float? curVersion;

    /// <summary>What is older than this may not go on.</summary>
    public float? forceUpdateVersion;

    public string updateMessage = "NEW VERSION IS AVAILABLE";
    public int loadImage;

    public int comingSoonCheck;

    /// <summary>The notice is shown once for each number.</summary>
    public int comingSoonVersionNumber = -1;

    public string comingSoonMessage = "";
    public int loadComingSoonImage;
    public string comingSoonImageURL = "";

    /// <summary>For the store and the menus, which know their form.</summary>
    public JToken? offerPeriodStoreItems, buttonsToDisableByDefaultEnabled, buttonsToEnableByDefaultDisabled;

    public enum UpdateType { FORCEUPDATE, UPDATEINFO }

    /// <summary>Whether the installed version has to be replaced or may be; null when it is the latest.</summary>
    public UpdateType? VersionCompare(string installed)
    {
        string number = string.Join('.', installed.Split('.').Take(2));
        return updateCheck == 0 || !float.TryParse(number, CultureInfo.InvariantCulture, out float version) ? null
            : curVersion is null || forceUpdateVersion is null ? null
            : version < forceUpdateVersion ? UpdateType.FORCEUPDATE
            : version < curVersion ? UpdateType.UPDATEINFO
            : null;
    }
}
