using Lyr.Net.Interceptor;

namespace Quillon;

// How far the player is with the tooltips of the lobby and the song collection.
public static partial class Constants
{
    const char Due = '1', Finished = '2';

    /// <summary>The scenes whose tooltip tutorial is running.</summary>
    public static readonly Dictionary<string, bool> progressingTutorials = [];

    /// <summary>One of the lobby's first-time tooltips was started.</summary>
    public static bool onftui;

    public static Action? OnToolTipFinish;

    /// <summary>A tooltip's place in <see cref="ToolTipData"/>.</summary>
    public enum ToolTip
    {
        playandsongslot_lobby,
        songslothelper,
        allsongs_collection,
        secondtimelobby,
        firsttimesongcollection,
        thirdtimelobby,
        masterymedal,
    }

    /// <summary>The first that is due, or −1.</summary>
    public static int GetNextToolTip() => ToolTipData.IndexOf(Due);

    public static bool IsToolTipAvailable() =>
        (ToolTip)GetNextToolTip() is ToolTip.playandsongslot_lobby or ToolTip.secondtimelobby;

    public static bool IsToolTipActive(int index) => ToolTipData.ElementAtOrDefault(index) == Due;

    public static bool IsToolTipFinish(int index) => ToolTipData.ElementAtOrDefault(index) == Finished;

    public static void SetToolTipEnable(int index) => MarkToolTip(index, Due);

    public static void SetToolTipFinish(int index, bool updateOnServer)
    {
        if (!MarkToolTip(index, Finished) || !updateOnServer) return;
        UpdateToServer(ToolTipData);
        UpdateTooltipLocalResponse(ToolTipData);
    }

    public static void UpdateToServer(string progress) =>
        CallApi(new UpdateUserDetailsRequest { attributes = [new Attributes(TutorialProgressKey, progress)] });

    /// <summary>Writes the progress into the stored sign-in answer, or a start without a connection would take it back.</summary>
    public static void UpdateTooltipLocalResponse(string progress)
    {
        if (ResponseInterceptor.instance is not { } history || history.Stored<LoginResponse>(new LoginRequest()) is not { } login)
            return;
        (login.attributes ??= []).RemoveAll(attribute => attribute.key == TutorialProgressKey);
        login.attributes.Add(new Attributes(TutorialProgressKey, progress));
        history.Store(new LoginRequest(), login);
    }

    static bool MarkToolTip(int index, char mark)
    {
        char[] marks = ToolTipData.ToCharArray();
        if (index < 0 || index >= marks.Length) return false;
        marks[index] = mark;
        ToolTipData = new string(marks);
        return true;
    }
}
