namespace Quillon.Journeys;

// The player's eyes, ears and fingers. Places are pixels of the 1080 × 1920 picture, from its bottom left.
public sealed partial class Journey
{
    /// <summary>The source of all music that is not a run's.</summary>
    public AudioSource Music => Find("AudioSystem").Get<AudioSource>()!;

    /// <summary>What all shown labels say, also those behind a popup.</summary>
    public IEnumerable<string> Texts =>
        Scenes.FindAll<Label>().Where(label => label.Enabled && label.Text != "").Select(label => label.Text);

    /// <summary>Whether a shown label contains the text, in any case.</summary>
    public bool Sees(string text) => Texts.Any(shown => shown.Contains(text, StringComparison.OrdinalIgnoreCase));

    public void UntilSeen(string text, double seconds = Patience) => Until(() => Sees(text), seconds, $"the text \"{text}\"");

    /// <summary>Whether a node of this name is shown. A name may be narrowed by those of nodes above it: "Popup/Close".</summary>
    public bool Shows(string name) => Named(name).Any();

    /// <summary>Waits for a shown node of this name.</summary>
    public Node Find(string name)
    {
        Until(() => Shows(name), what: $"a node \"{name}\"");
        return Named(name).First();
    }

    /// <summary>Waits for the named node and reads the first label on or below it.</summary>
    public string TextOf(string name) => Find(name).InChildren<Label>(hiddenToo: false) is { } label
        ? label.Format.Rich ? label.Text : label.Text.Replace("<", "a visible <")
        : "";

    /// <summary>Where a press reaches a node of this name, if one does now.</summary>
    public Vector2? PlaceOf(string name) => PlaceIn(Named(name));

    /// <summary>Waits until a node of this name stands still, uncovered and usable, and taps it where it is drawn.</summary>
    public void Tap(string name, double seconds = Patience) => Tap(name, () => Named(name), seconds);

    /// <summary>The same for a node that shares its name with others.</summary>
    public void Tap(Node node) => Tap(node.Path, () => [node], Patience);

    public void Tap(Vector2 place) => Drag(place, place, frames: 0);

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Headless.Drag(from, to, frames);
        CheckErrors();
    }

    /// <summary>Drags from the middle of the named node.</summary>
    public void Drag(string name, Vector2 by, int frames = 10)
    {
        var from = Find(name).ScreenBox().Center;
        Drag(from, from + by, frames);
    }

    /// <summary>Drags the lobby up until something of its list can be pressed. In a landscape window all of it may be in view.</summary>
    public void ScrollTo(string name)
    {
        if (!Comes(() => PlaceOf(name) is not null, seconds: 1)) Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
    }

    public void PressBack()
    {
        Headless.PressKey(Key.Escape);
        CheckErrors();
    }

    /// <summary>Saves what is on the screen in artifacts/pictures, and returns the file's path.</summary>
    public string Picture(string name)
    {
        string path = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../pictures", $"{name}.png"));
        Headless.SavePng(path);
        return path;
    }

    void Tap(string name, Func<IEnumerable<Node>> nodes, double seconds)
    {
        Vector2? place = null;
        bool reached = Comes(() =>
        {
            var before = place;
            place = PlaceIn(nodes());
            return place is { } now && before is { } then && Vector2.Distance(now, then) < 2;
        }, seconds);
        if (!reached) throw new TimeoutException($"\"{name}\" cannot be tapped: {Obstacle(nodes().FirstOrDefault())}.");
        Tap(place!.Value);
    }

    static Vector2? PlaceIn(IEnumerable<Node> nodes) => nodes.FirstOrDefault(CanBePressed)?.ScreenBox().Center;

    static IEnumerable<Node> Named(string name)
    {
        IEnumerable<Node> found = Scenes.Roots;
        foreach (string part in name.Split('/')) found = found.SelectMany(Shown).Where(node => node.Name == part);
        return found;
    }

    static IEnumerable<Node> Shown(Node node) => node.Active ? node.Children.SelectMany(Shown).Prepend(node) : [];

    static bool CanBePressed(Node node) =>
        node.Get<Control>() is not { IsUsable: false } && InFront(node) is { } front && front.IsWithin(node);

    static Node? InFront(Node node) => Pointers.Under(node.ScreenBox().Center).FirstOrDefault()?.Node;

    static string Obstacle(Node? node) =>
        node is null ? "it is not shown"
        : node.Get<Control>() is { IsUsable: false } ? "it is locked"
        : CanBePressed(node) ? "it keeps moving"
        : $"a press there reaches {InFront(node)?.Path ?? "nothing"}";
}
