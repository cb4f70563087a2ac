/*
 * Groups option enums of the interface, whose defaults are Switch, Info and Basic.
 */
namespace Lyr;

public static partial class GameConsts
{
    public enum UIScreenEventType { Switch, Add }

    public enum UIPopupType { Info, Prompt, Timed, Static }

    public enum UIPopUpPrefabType { Basic, Extended }
}
