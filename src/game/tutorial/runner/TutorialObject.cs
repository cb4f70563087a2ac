using Newtonsoft.Json;

/// <summary>
/// One row of a tutorial's table. Its columns are texts, whatever the file holds, and empty where it holds null; which of them
/// count is up to the kind of action or listener that the row makes.
/// </summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class TutorialObject
{
    public string TutorialID = "", EnableSkipButton = "", IsFirstStep = "", Step = "", ActionListenerType = "";

    /// <summary>A remark for whoever writes the table.</summary>
    public string TargetName = "";

    public string TargetID = "", Message = "", EnableTarget = "", DisableAllButtons = "", SpecialFlag = "", Asset = "";
    public string Offset = "", Title = "", Attributes = "";

    /// <summary>A remark for whoever writes the table.</summary>
    public string CameraName = "";

    public string CameraID = "", ExitStep = "";
}
