/*
 * Passes reads and writes through to static fields of Constants, to the loaded PlayerConfiguration
 * and to the window, and stores no tuning value of its own. OnStartup makes the instance and hands
 * it to DebugPanel.Make, which finds rows and buttons by reflection, so a public instance property
 * or parameterless method added here appears there without further wiring. Properties have to be
 * bool, int or float: the panel casts any other value to float, which throws on a press. Several
 * setters clamp, and the panel reads back after a press, so going past a limit shows the limit.
 */
using Lyr.Net;
using Quillon;
using GameManager = Quillon.GameManager;

/// <summary>
/// The game's tuning values, for whoever tries them out while it runs. <see cref="DebugPanel"/> shows every property as a row and
/// every method without arguments as a button.
/// </summary>
public sealed class DebugOptions
{
    const float LeastContentScroll = 900;
    const int FrameRate = 60;

    /// <summary>
    /// Names below Device.DataFolder. ClearLocalFiles deletes these folders with all they contain,
    /// so nothing that has to outlive a reset may be kept in them.
    /// </summary>
    static readonly string[] SongFolders = ["Encrypted", "Encryptedsongsjsondata"];

    /// <summary>
    /// Null until OnStartup has run. Being static, it gets no row in the panel, which asks for
    /// instance properties.
    /// </summary>
    public static DebugOptions? Current { get; private set; }

    // What finds the beats of imported songs
    public float averagemultiplier { get => Constants.averagemultiplier; set => Constants.averagemultiplier = value; }
    public float beat_sync { get => Constants.beat_sync; set => Constants.beat_sync = value; }
    public int NUMBER_CUTS_PER_BEAT { get => Constants.NUMBER_CUTS_PER_BEAT; set => Constants.NUMBER_CUTS_PER_BEAT = value; }
    public int SAMPLE_SIZE_IN_DOZIR { get => Constants.SAMPLE_SIZE_IN_DOZIR; set => Constants.SAMPLE_SIZE_IN_DOZIR = value; }
    /// <summary>
    /// Steps by 0.05, as the usual 0.1 of a float would be too coarse here.
    /// </summary>
    [Increment(0.05)] public float minimumGap { get => Constants.minimumGap; set => Constants.minimumGap = value; }

    public float MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES
    {
        get => Constants.MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES;
        set => Constants.MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES = value;
    }

    public float FRAME_WINDOW_PERCENTAGE
    {
        get => Constants.FRAME_WINDOW_PERCENTAGE;
        set => Constants.FRAME_WINDOW_PERCENTAGE = value;
    }

    [Increment(0.05)]
    public float NEAR_TILE_OFFSET
    {
        get => Constants.NEAR_TILE_OFFSET;
        set => Constants.NEAR_TILE_OFFSET = value;
    }

    // Menus
    public float MainMenuScrollSpeed { get => Constants.MainMenuScrollSpeed; set => Constants.MainMenuScrollSpeed = value; }

    [Increment(100)]
    public float MaxSongContentScroll
    {
        // The floor holds for reading too, as the field may have been set lower elsewhere. With
        // 500 stored the row shows 900, and a press on plus stores 1000, not 600.
        get => Math.Max(LeastContentScroll, Constants.maxSongContentScroll);
        set => Constants.maxSongContentScroll = Math.Max(LeastContentScroll, value);
    }

    // Results that were not earned. The server hears of them too.
    public bool CheatMode { get => Constants.enableCheatMode; set => Constants.enableCheatMode = value; }
    public bool MaxCoins { get => Constants.alwaysMaxCoins; set => Constants.alwaysMaxCoins = value; }
    public bool FullStars { get => Constants.alwaysFullStars; set => Constants.alwaysFullStars = value; }
    public bool FullScore { get => Constants.alwaysMaxScore; set => Constants.alwaysMaxScore = value; }
    public bool isSongplayedCompletly
    {
        get => Constants.isSongplayedCompletly;
        set => Constants.isSongplayedCompletly = value;
    }

    public bool DisableLogs { get => Constants.DisableLogs; set => Constants.DisableLogs = value; }
    [Increment(100)]
    public float MaxScrollVelocity
    {
        get => Constants.MaxScrollVelocity;
        set => Constants.MaxScrollVelocity = value;
    }

    // The ball
    public float Sensitivity
    {
        get => Constants.SensitivityVal;
        set
        {
            // Listeners are called before the value is stored, so they have to use the argument:
            // Constants.SensitivityVal still holds the former one at this point.
            BasePlayerController.SensitivityAction?.Invoke(value);
            Constants.SensitivityVal = value;
        }
    }

    [Increment(1)]
    public float LerpValue
    {
        get => Constants.SenstivityLerpValue;
        set => Constants.SenstivityLerpValue = value;
    }
    /// <summary>
    /// The range is applied on writing only. At 3, plus asks for 3.1 and 3 is stored; a value that
    /// the configuration brings along is shown as it is.
    /// </summary>
    public float MaxHopHeight { get => Ball.maxHopHeight; set => Ball.maxHopHeight = Math.Clamp(value, 0.1f, 3); }
    public float MinHopHeight { get => Ball.minHopHeight; set => Ball.minHopHeight = Math.Clamp(value, 0.05f, 2); }

    /// <summary>Whatever is asked for, the game runs at 60 frames a second.</summary>
    public int TargetFrameRate { get => FrameRate; set { } }

    public bool VerticalSync { get => Window.VerticalSync; set => Window.VerticalSync = value; }

    /// <summary>
    /// Stays below zero: at -0.1, plus asks for 0 and gets -0.05. Minus makes it deeper, down to
    /// -2.
    /// </summary>
    public float FailDepth { get => Ball.failDepth; set => Ball.failDepth = Math.Clamp(value, -2, -0.05f); }
    public float TimeToPeak { get => Ball.timeToPeak; set => Ball.timeToPeak = Math.Clamp(value, 0.1f, 2); }
    public float TimeToLand { get => Ball.timeToLand; set => Ball.timeToLand = Math.Clamp(value, 0.1f, 2); }
    /// <summary>
    /// Stays negative, so plus weakens it and minus strengthens it. At -1, plus asks for 0 and -1
    /// remains.
    /// </summary>
    [Increment(1)] public float Gravity { get => Ball.gravity; set => Ball.gravity = Math.Clamp(value, -30, -1); }
    [Increment(0.05)]
    public float HeightOffset
    {
        get => Ball.heightOffset;
        set => Ball.heightOffset = Math.Clamp(value, -2, 2);
    }
    [Increment(0.05)]
    public float LandTolerance
    {
        get => Ball.landTolerance;
        set => Ball.landTolerance = Math.Clamp(value, -2, 2);
    }
    [Increment(1)]
    public float LateralMoveSpeed
    {
        get => Ball.lateralMoveSpeed;
        set => Ball.lateralMoveSpeed = Math.Clamp(value, 0, 100);
    }
    [Increment(1)]
    public float RotationSpeed
    {
        get => Ball.rotationSpeed;
        set => Ball.rotationSpeed = Math.Clamp(value, 1, 50);
    }
    /// <summary>
    /// The lower limit keeps the radius above zero: from 0.05, minus asks for 0 and gets 0.01, and
    /// the next plus leads to 0.06.
    /// </summary>
    [Increment(0.05)]
    public float CollisionRadius
    {
        get => Ball.collisionRadius;
        set => Ball.collisionRadius = Math.Clamp(value, 0.01f, 10);
    }

    public float closeDistanceThreshold
    {
        get => Constants.closeDistanceThreshold;
        set => Constants.closeDistanceThreshold = Math.Clamp(value, 0.1f, 1);
    }

    public float ballFallingSpeed { get => Constants.speed; set => Constants.speed = value; }
    public bool IsPowerUpEnabled { get => Constants.IsPowerUpOwned; set => Constants.IsPowerUpOwned = value; }
    public float CamLerpSpeed { get => Constants.camLerpSpeedVal; set => Constants.camLerpSpeedVal = value; }
    public float tileOffsetValue { get => Constants.tileOffset; set => Constants.tileOffset = Math.Clamp(value, 0, 1); }
    public float ballHopHeightVal { get => Constants.ballHopHeightVal; set => Constants.ballHopHeightVal = value; }

    /// <summary>The volume of the run's song; 0 while there is no run.</summary>
    public float SongVolume
    {
        // Reading has an effect: it copies the stored volume to the playing source and returns it.
        // The setter only stores, so a change is heard when the panel next reads the row, which it
        // does right after the press.
        get => Song is { } song ? song.Volume = Constants.SongVolume : 0;
        set
        {
            // Without a run the row shows 0, and a press would count from there and replace the
            // stored volume with 0.1 or -0.1. The write is therefore dropped.
            if (Song is not null) Constants.SongVolume = value;
        }
    }

    /// <summary>
    /// Loaded anew at each access, so a setter reaches the game only if Load returns the object
    /// that the game uses. A missing configuration throws in the ball's rows.
    /// </summary>
    static PlayerConfiguration Ball => Content.Load<PlayerConfiguration>(PlayerConfiguration.Path)!;

    /// <summary>
    /// Null as soon as the manager, its audio controller or the source is missing, which SongVolume
    /// takes as no run.
    /// </summary>
    static AudioSource? Song => GameManager.Instance.OrNull()?.audioController.OrNull()?.audioSource;

    /// <summary>Has the panel show the options.</summary>
    public static void OnStartup()
    {
        // One call is enough: another would replace Current and build a second panel beside the
        // first.
        Current = new DebugOptions();
        Constants.showDeveloperSwitches = Quillon.SaveManager.enablePerformaceTuner = true;
        DebugPanel.Make(Current);
    }

    /// <summary>Forgets downloaded songs and stored states, as if this were the first start with this account.</summary>
    public void ClearJsonData()
    {
        // The files go first, then the lobby counts as not visited.
        ClearLocalFiles();
        Prefs.SetInt("visitlobby", 0);
    }

    /// <summary>
    /// Static and internal, so it can be called without an instance and gets no button of its own.
    /// </summary>
    internal static void ClearLocalFiles()
    {
        foreach (string folder in SongFolders)
        {
            string path = Path.Combine(Device.DataFolder, folder);
            // Delete throws for a folder that does not exist, as before the first download.
            if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
        }
        SavingSystemConfigSO.Instance.DeleteAllFile();
    }

    /// <summary>What one press on minus or plus changes, where a tenth is too much or too little.</summary>
    [AttributeUsage(AttributeTargets.Property)]
    public sealed class IncrementAttribute(double step) : Attribute
    {
        /// <summary>
        /// Read by DebugPanel.AddRow, which falls back to 0.1 for a float and 1 for the rest where
        /// the attribute is missing.
        /// </summary>
        public double Step => step;
    }
}
