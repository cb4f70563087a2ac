using Lyr;
using Lyr.GameEvents;
using Lyr.UI;

namespace Quillon.Journeys;

/// <summary>
/// Presses every button of the menu that a player can reach, and remembers the way to those that a press took out of sight.
/// Buttons whose paths differ only in numbers are of one kind: two of each are pressed.
/// </summary>
sealed class Explorer(Journey game)
{
    const int OfOneKind = 2;

    /// <summary>Where the back key alone does not lead to the lobby.</summary>
    static readonly string[] WaysOut = ["Quit", "Skip", "Button_TaptoContinue", "Button_Done", "DiscardBtn"];

    /// <summary>Known buttons that are not pressed yet, each with the presses that lead to it from the lobby.</summary>
    readonly Dictionary<string, List<string>> waiting = [];

    readonly HashSet<string> known = [];
    readonly Dictionary<string, int> kinds = [];
    List<string> trail = [];

    /// <summary>The names of buttons after whose press nothing was different on the screen.</summary>
    public HashSet<string> Dead { get; } = [];

    /// <summary>The screens that have been open.</summary>
    public HashSet<MainMenuScreenType> Screens { get; } = [];

    public int Pressed { get; private set; }

    /// <summary>Called after each press that stays in the menu, with the names of what was pressed.</summary>
    public Action<string>? Arrived { get; init; }

    /// <summary>Buttons that are left alone. Deleting the account ends the walk.</summary>
    public List<string> Avoided { get; } = ["DeleteAccount"];

    static MainMenuScreenType Screen => (MainMenuScreenType)(Scenes.Find<HUDScreenUI>()?.CurrentScreen() ?? 0);

    /// <summary>In the lobby, with nothing over it.</summary>
    static bool IsAtHome => Newcomer.IsInLobby && Screen == MainMenuScreenType.MainMenuPanel
        && Scenes.Find("Home_grp") is { } home && Front(home) is { } front && front.IsWithin(home);

    /// <summary>Usable buttons that nothing covers, those that came last first.</summary>
    static List<Button> InSight => [.. Scenes.FindAll<Button>().Where(IsInReach).Reverse()];

    public void Explore()
    {
        GoHome();
        while (true)
        {
            Look();
            if (InSight.Find(button => waiting.ContainsKey(button.Node.Path)) is { } next) Press(next);
            else if (waiting.Count == 0) return;
            else GoTo(waiting.MinBy(way => way.Value.Count));
        }
    }

    /// <summary>A button outside the picture counts if the player could drag it there.</summary>
    static bool IsInReach(Button button)
    {
        if (!button.IsUsable) return false;
        if (Front(button.Node) is { } front && front.IsWithin(button.Node)) return true;
        return button.Node.InParents<ScrollView>() is { } list && !list.Viewport.ScreenBox().Contains(button.Node.ScreenBox().Center)
            && Front(list.Viewport) is { } shown && shown.IsWithin(list.Node);
    }

    static Node? Front(Node node) => Pointers.Under(node.ScreenBox().Center).FirstOrDefault()?.Node;

    static string Seen() => string.Join('\n', Scenes.FindAll<Element>().Where(each => each.Enabled)
        .Select(each => $"{each.Node.Path} {each.Color} {(each as Label)?.Text} {each.Node.ScreenBox()}"));

    void Look()
    {
        Screens.Add(Screen);
        foreach (var button in InSight)
        {
            string path = button.Node.Path;
            if (Avoided.Exists(path.Contains) || !known.Add(path)) continue;
            string kind = string.Concat(path.Select(letter => char.IsDigit(letter) ? '#' : letter));
            int count = kinds[kind] = kinds.GetValueOrDefault(kind) + 1;
            if (count <= OfOneKind) waiting[path] = [.. trail];
        }
    }

    void GoTo(KeyValuePair<string, List<string>> goal)
    {
        GoHome();
        foreach (string step in goal.Value.Append(goal.Key))
        {
            Look();
            if (InSight.Find(button => button.Node.Path == step) is { } button)
            {
                Press(button);
                continue;
            }

            // What was bought, played or collected meanwhile has gone.
            waiting.Remove(goal.Key);
            return;
        }
    }

    void Press(Button button)
    {
        string path = button.Node.Path, before = Seen();
        int opened = game.OpenedAddresses.Count;
        waiting.Remove(path);
        trail.Add(path);
        Pressed++;
        Console.WriteLine($"{Time.Real:0} s: {path}");
        if (Front(button.Node) is { } front && front.IsWithin(button.Node)) game.Tap(button.Node.ScreenBox().Center);
        else button.Press();

        // What says the same as before in the same place only hops.
        game.Wait(0.1);
        bool isDead = Seen() == before;
        game.Wait(0.4);
        isDead = isDead && Seen() == before;
        game.Wait(0.7);
        if (isDead && Seen() == before && game.OpenedAddresses.Count == opened) Dead.Add(button.Node.Name);
        // A run is on its way from the press on: the menu's scene stays until the curtain has closed.
        if (Constants.isGamePlayBtnClicked || Scenes.ActiveName != nameof(SceneType.MainMenu))
        {
            GoHome();
            return;
        }
        Arrived?.Invoke(string.Join('/', path.Split('/')[^2..]));
        if (IsAtHome) trail = [];
    }

    /// <summary>Leaves whatever is open, as a player would, until nothing covers the lobby.</summary>
    public void GoHome()
    {
        trail = [];
        for (int tries = 0; !IsAtHome; tries++)
        {
            if (tries == 60) throw new TimeoutException($"No way back to the lobby from {Screen}.");
            if (WaysOut.FirstOrDefault(game.Shows) is { } way) game.Tap(game.Find(way).ScreenBox().Center);
            else game.PressBack();
            game.Wait(1);
        }
    }
}
