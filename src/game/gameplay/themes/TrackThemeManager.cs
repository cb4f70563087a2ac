/*
 * Turns a theme into scene nodes once, in Initialize, and then keeps the foreground passing in
 * OnLateStep. Foreground elements are pooled: unusedTrackElement holds the hidden ones and
 * usedTrackElement the visible ones in order of depth, while foregroundTrackPool keeps them all,
 * so that a colour reaches hidden ones too. Scroll sends the rearmost element back to the unused
 * list and SpawnNewTrack draws another from there. Initialize must run first, since Track reads gm
 * and the placing of elements reads TrackSelected.
 */
using Lyr.Data;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Chooses the run's theme, builds its scenery, lets the foreground pass by and hands on every change of colour.
/// </summary>
[StepOrder(RunOrder.Followers)]
public sealed class TrackThemeManager : Component
{
    public const string Bundle = "GameContent";

    public Node foregroundTrackTransform = null!, trackBackgroundTransform = null!, trackTransform = null!;

    /// <summary>The copies that are made of each foreground template.</summary>
    public int foregroundTrackPoolSize = 2;

    public bool moveTrack;
    public float trackElementSpeed = 1;

    readonly List<TrackThemeElement> foregroundTrackPool = [], unusedTrackElement = [];

    // From the one furthest back to the one furthest ahead.
    readonly Queue<TrackThemeElement> usedTrackElement = [];

    GameManager gm = null!;
    TrackThemeElement? trackBackgoundObj, trackObject;
    Node? trackGUIObj;

    /// <summary>A theme that is set before the manager is initialised stays.</summary>
    public TrackTheme? TrackSelected { get; set; }

    TrackManager Track => gm.trackPlayer.trackManager;

    public void Initialize(GameManager manager)
    {
        gm = manager;
        gm.OnColourChange += OnColourChange;
        var theme = TrackSelected ??= Choose(TrackThemeConfig.GetDatabase()!);
        CreateBackground(theme);
        CreateTrack(theme);
        CreateForeground(theme);

        // The scenery exists and the handler is subscribed by now, so this one Invoke also colours
        // the new elements.
        Track.OverriteColours(theme.themeColours);
        gm.OnColourChange?.Invoke(gm.trackPlayer.SongColor);
        Track.distance = Track.tileSpawnPos = theme.tileSpawnPos;
    }

    public void OnColourChange(Color color)
    {
        foreach (var element in foregroundTrackPool) element.SetColor(color);
        trackBackgoundObj?.SetColor(color);
        trackObject?.SetColor(color);
    }

    protected override void OnLateStep()
    {
        if (moveTrack && usedTrackElement.Count > 0) Scroll(Track.trackSpeed * trackElementSpeed);
    }

    static Node? Make(string name, Node? parent)
    {
        Node? made = null;
        // The result is returned directly after the event, so a node comes back only if the
        // callback has run by then. Otherwise it is null, which the callers pass over.
        Utils.EventAsync(new LoadPrefabEvent(Bundle, Bundle + name, template => made = template?.Make(parent)));
        return made;
    }

    TrackTheme Choose(TrackThemeConfig config)
    {
        string? wish = null;
        Utils.EventAsync(new GetCurrentSongEvent(song => wish = song?.theme));
        // The song's wish comes before the draw and does not look at enable, so a theme kept out
        // of the draw can still belong to a song.
        if (config.trackThemes.Find(theme => theme.trackID == wish) is { } songsOwn) return songsOwn;

        var drawn = config.Draw(UserStates.Read<GlobalConfigState>().themePercentageKeyPair);
        trackElementSpeed = drawn.trackElementSpeed;
        return drawn;
    }

    void CreateBackground(TrackTheme theme)
    {
        trackBackgoundObj = Make(theme.background, trackBackgroundTransform)?.Get<TrackThemeElement>();
        trackGUIObj.OrNull()?.Destroy();
        trackGUIObj = theme.GUIContent.Length == 0 ? null : Make(theme.GUIContent, GameHUDScreen.Instance.OrNull()?.themeContent);
    }

    void CreateTrack(TrackTheme theme)
    {
        foreach (string name in theme.track) trackObject = Make(name, trackTransform)?.Get<TrackThemeElement>();
    }

    void CreateForeground(TrackTheme theme)
    {
        // Two names and a pool size of 2 give A, A, B, B. A copy without a TrackThemeElement is
        // left out of the pool.
        foreach (string name in theme.foreground.SelectMany(name => Enumerable.Repeat(name, foregroundTrackPoolSize)))
        {
            if (Make(name, foregroundTrackTransform)?.Get<TrackThemeElement>() is not { } element) continue;
            element.Node.Active = false;
            foregroundTrackPool.Add(element);
        }
        unusedTrackElement.AddRange(foregroundTrackPool);
        for (int i = 0; i < (moveTrack ? foregroundTrackPoolSize : 1) && unusedTrackElement.Count > 0; i++) SpawnNewTrack();
    }

    void SpawnNewTrack()
    {
        var element = Dice.Pick(unusedTrackElement);
        unusedTrackElement.Remove(element);
        // The count is read before the element joins the queue. With a size of 10 the first stands
        // at -5 and the second at 5; a replacement that finds one left in the queue also goes to
        // 5.
        element.Node.Position = new(0, 0, TrackSelected!.foregroundTrackSize * (usedTrackElement.Count - 0.5f));
        element.Node.Active = true;
        usedTrackElement.Enqueue(element);
    }

    void Scroll(float distance)
    {
        foreach (var element in usedTrackElement)
        {
            element.Node.Position -= Vector3.UnitZ * distance;
            // The front of the queue is visited first and lies furthest back, so it is the one to
            // cross the limit, -15 at a size of 10, and Dequeue removes this same element.
            if (element.Node.Position.Z >= -1.5f * TrackSelected!.foregroundTrackSize) continue;
            element.Node.Active = false;
            // It goes back before the draw, so there is something to pick even when the pool holds
            // a single element.
            unusedTrackElement.Add(usedTrackElement.Dequeue());
            SpawnNewTrack();
            // The queue has changed, and going on with the foreach would throw.
            return;
        }
    }
}
