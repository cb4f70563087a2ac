using System.Collections;
using Lyr;
using Lyr.Events;
using Lyr.GameEvents;

namespace Quillon;

/// <summary>Tells the player what has become of the saved data, as soon as the menu is there to tell it in.</summary>
static class SavingNotices
{
    const string Damaged = "ID_POP_SAVEDAMAGED";

    static readonly Queue<UIPopUPEvent> notices = [];

    static bool hasToldOfSettings, hasToldOfDisk, hasToldOfServer, isTelling, isAsking;

    public static void TellRestored(string? copied)
    {
        if (!long.TryParse(copied, out long time)) return;
        notices.Enqueue(new UIPopUPEvent(Damaged, "ID_POP_SAVERESTORED",
            messageParam: [$"{DateTimeUtils.UnixTimeStampToDateTime(time):dd/MM/yyyy HH:mm}"]));
        if (Constants.IsMainMenuLoaded) TellInMenu();
    }

    /// <summary>
    /// The game goes on from memory when the server cannot save, and nobody would notice. Told is who can do something about it, and
    /// has not been told already that the game itself cannot save either.
    /// </summary>
    public static void TellOfServer(string? trouble)
    {
        if (trouble is not (SavingTrouble.NoRoom or SavingTrouble.NoAccess) || hasToldOfServer || KeptFile.CannotWrite) return;
        hasToldOfServer = true;
        notices.Enqueue(new UIPopUPEvent("ID_POP_SOMETHINGWENTWRONG", trouble));
        if (Constants.IsMainMenuLoaded) TellInMenu();
    }

    /// <summary>Every request of such a player gets this answer, but one question is enough.</summary>
    public static void AskToStartOver()
    {
        if (isAsking) return;
        isAsking = true;
        Constants.AskUntilAnswered(Damaged, KnownRefusals.LostPlayer, InfoIconType.fileNotSupported, () =>
        {
            isAsking = false;
            Constants.StartOver();
        }, Engine.Quit);
    }

    public static void TellInMenu()
    {
        if (Prefs.AreLost && !hasToldOfSettings) notices.Enqueue(new UIPopUPEvent(Damaged, "ID_POP_SETTINGSLOST"));
        KeptFile.CatchUp();
        if (KeptFile.CannotWrite && !hasToldOfDisk)
            notices.Enqueue(new UIPopUPEvent("ID_POP_SOMETHINGWENTWRONG", SavingTrouble.In(Device.DataFolder)));
        (hasToldOfSettings, hasToldOfDisk) = (true, KeptFile.CannotWrite);
        if (notices.Count > 0 && !isTelling) Utils.EventAsync(new StartCoroutineEvent(TellAll()));
    }

    static IEnumerator TellAll()
    {
        isTelling = true;
        while (notices.TryPeek(out var notice) && Scenes.ActiveName == nameof(SceneType.MainMenu))
        {
            // Asked for again and again: a request is dropped while another popup is open.
            notice.cancelEvent ??= () => notices.Dequeue();
            Constants.ShowError(notice, InfoIconType.fileNotSupported);
            yield return Wait.Seconds(0.5f);
        }
        isTelling = false;
    }
}
