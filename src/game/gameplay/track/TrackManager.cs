using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The track builder: it turns the song's document into tiles and moves them past the ball by the clock's time.
/// </summary>
[StepOrder(RunOrder.Track)]
public sealed partial class TrackManager : Component
{
    const int LastMarker = 95;

    /// <summary>Gems collected since the last report of this run.</summary>
    public static int gemCount;

    public TileFactory tileFactory = new();
    public Node beatContainer = null!;

    /// <summary>Materials that take the song's colour.</summary>
    public List<Material> beatviewColors = [];

    /// <summary>Width of a strip, height of a tile and depth of a beat; the song's tile gap is added to the depth.</summary>
    public Vector3 tileSize = new(0.31f, 0.1f, 0.55f);

    public int stripsCount = 3;

    /// <summary>How far ahead of the ball rows are placed.</summary>
    public float distance = 10;

    /// <summary>The depth from which new tiles slide to their places.</summary>
    public float tileSpawnPos = 10;

    /// <summary>The shares of the track, in per cent, at which a tile marks a new stage.</summary>
    public List<int> showPercentageAt = [20, 40, 60, 80, LastMarker];

    /// <summary>The shares of the track, in per cent, at which a tile carries a star.</summary>
    public List<int> _starscores = [33, 66, 100];

    public List<Color> colourList = [Color.White];
    public Color currentColour = Color.White;
    public bool isInitialized;
    public int currentStage;
    public int totalStarCount;
    public int missedTilesCount;
    public SongDetails? songDetails;
    public BasePlayerController? player;
    public SkillModifier skillModifier = new(Constants.SkillModifierData);

    GameManager gm = null!;
    List<ValueTween<Color>>? tintings;
    int colourIndex;
    int chapterIdx = -1;

    /// <summary>The most stages that were passed in any round: an endless round counts from 0 again.</summary>
    public int StagesReached { get; private set; }

    protected override void OnWake()
    {
        gm = Node.InParents<GameManager>()!;
        gemCount = 0;
        tileFactory.Initialize(beatContainer, OnProcessedView);
        initialTileSize = tileSize.Z;
        Fog.IsOn = false;
        Utils.EventAsync(new GetCurrentBallPrefab(MakeBall));
    }

    public void Initialize()
    {
        gm.trackPlayer.OnLevelChanged += GenerateTrack;
        Utils.EventAsync(new GetCurrentSongEvent(GetCurrentSongDetails));
        gm.OnColourChange += OnThemeColorChange;
    }

    protected override void OnDisabled()
    {
        if (gm.trackPlayer != null) gm.trackPlayer.OnLevelChanged -= GenerateTrack;
        Constants.isLastTileToPause = false;
        skillModifier.Store();
    }

    /// <summary>Sets the markers at equal distances; the last one a little earlier, since the last tile has a star.</summary>
    public void DivideInto(int stages) =>
        showPercentageAt = [.. Enumerable.Range(1, stages).Select(stage => Math.Min(100 * stage / stages, LastMarker))];

    /// <summary>The ball has landed on a stage marker.</summary>
    public void AdvanceStage()
    {
        currentStage++;
        StagesReached = Math.Max(StagesReached, currentStage);

        // The last marker opens no further stage: the server's lists of ranges and factors end before it.
        if (currentStage < gm.trackPlayer.noOfStages) gm.trackPlayer.OnLevelChanged?.Invoke(currentStage);
    }

    public void ShowChapterNameInStrip(int stage)
    {
        if (GameHUDScreen.Instance.OrNull() is not { } hud || hud.IsToolTipActive() || chapterIdx >= stage) return;
        chapterIdx = stage;
        gm.inputHandler.PlayLevelCompleteFX();
        hud.ShowLevelStrip(currentStage < gm.trackPlayer.noOfStages - 1 ? "ID_STAGE_NUMBER" : "ID_STAGE_FINALSTAGE", false);
        hud.UpdateChapterName(currentRowSegment?.chapterName ?? "", stage);
        bool hinted = songDetails?.tileTapHighlightConfig?.ElementAtOrDefault(stage) == 1;
        hud.FocusTutorial(gm.tileGenerator.perfectStrip, hinted, 2, ScoreMode.Null);
    }

    public void SelectNextColour()
    {
        colourIndex = (colourIndex + 1) % colourList.Count;
        currentColour = colourList[colourIndex];
    }

    /// <summary>A theme's own colours take the place of the song's.</summary>
    public void OverriteColours(IReadOnlyList<Color> colours)
    {
        if (colours.Count == 0) return;
        SetColours(colours);
        OnThemeColorChange(currentColour);
    }

    public void OnThemeColorChange(Color colour)
    {
        tintings ??= beatviewColors.ConvertAll(Tinting);
        foreach (var tinting in tintings) tinting.Redirect(colour, 1);
    }

    ValueTween<Color> Tinting(Material tile) => Tween.To(this, () => tile.Color, value => tile.Color = value, tile.Color, 0);

    void SetColours(IReadOnlyList<Color> colours) => (colourList, colourIndex, currentColour) = ([.. colours], 0, colours[0]);

    void MakeBall(Template? ball, Template? skin, string? image)
    {
        if (ball is null) return;
        player = Template.Build(() =>
        {
            var made = ball.Make(null, Vector3.Zero, Quaternion.Identity).Get<BasePlayerController>()!;
            made.Node.Name = "Player";
            if (skin is not null) made.Wear(skin);
            return made;
        });
    }

    void GetCurrentSongDetails(SongDetails? song)
    {
        if (song is null) return;
        songDetails = song;
        if (UserStates.Read<CustomSongCollectionState>().Find(song.songId) is { } imported) song.starsEarned = imported.starCount;
        if (song.color is { Length: > 0 }) SetColours(RunLook.ToldApart(song.GetColors()));
        Constants.songMaxScore = song.maxScore;
        Constants.endlessTrackMode = Constants.IsEndless(song);
    }

    void GenerateTrack(int stage)
    {
        if (stage > 0) ShowChapterNameInStrip(stage);
    }
}
