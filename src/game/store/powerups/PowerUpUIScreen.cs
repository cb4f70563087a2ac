using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// What helps in a run: before it the player may choose a shield, during it press a booster. Which of the two a power-up is
/// for, its kind says. The server tells with the answer to the opening report what the player owns, and takes what the reports
/// say was used.
/// </summary>
public sealed partial class PowerUpUIScreen : Component, IBackKeyTarget
{
    /// <summary>A shield was chosen.</summary>
    public static Action? OnShieldUse;

    /// <summary>With true when a booster starts, with false when it has run out.</summary>
    public static Action<bool>? OnBoosterUse;

    readonly List<ShieldItem> allshieldItems = [];

    ShieldItem? currentSheildItem;
    Booster? boost;
    bool isBoosterRunning;

    static InputHandler Judge => GameManager.Instance!.inputHandler;

    public void OnBackKeyPressed()
    {
        if (Constants.IsPowerUpScreenActive) CloseShields();
    }

    protected override void OnWake()
    {
        Constants.IsPowerUpScreenActive = false;
        UIUtil.AddButtonListener(closeButton, _ => CloseShields());
        UIUtil.AddButtonListener(activateButton, _ => ActivateShieldNow());
    }

    protected override void OnStart() => Run(SetUp());

    protected override void OnStep()
    {
        // The results lie over the run, but not over what stands beside its display.
        if (GameManager.Instance is { gameMode: GameModes.Completed }) Node.Active = false;
        ReportShield();
        boost?.currentButton1.Interactable = GameManager.Instance is { gameMode: GameModes.Playing, trackPlayer.isGameBegin: true };
        if (!isBoosterRunning) return;
        float left = Judge.scoreSystem.GetBoosterFillValue();
        boost!.UpdateBoosterFill(left);
        if (left > 0) return;
        isBoosterRunning = false;
        boost.BoosterIsAvaialble();
        Announce(false);
    }

    protected override void OnDestroyed()
    {
        Constants.IsPowerUpScreenActive = false;
        TutorialPanelUIScreen.OnTutorialCompleted = null;
    }

    IEnumerator SetUp()
    {
        yield return Wait.Until(() => GameManager.Instance.OrNull() is { isGameinitilaized: true }
            && APIManager.instance.GetUpdateScoreResponseStatus);
        if (!NetworkUtils.IsConnected || !Constants.IsTutorialCompleted) yield break;

        UpdateScoreResponse? answer = null;
        Utils.EventAsync(new GetUpdateScoreEvent(last => answer = last));
        CatergorizePowerUpData(UserStates.Read<PowerupState>().powerupList, answer?.powerups ?? []);

        // What the sheet will cover would only flash up before it.
        if (Constants.IsPowerUpScreenActive) GameHUDScreen.Instance!.ShowStartHelp(false);

        // The start tiles come after all explanations, and wait for the choice.
        yield return Wait.Until(() => GameHUDScreen.Instance!.lt != null && !GameManager.Instance!.isLoadingActive);
        boost?.Node.Active = true;
        TutorialPanelUIScreen.OnTutorialCompleted = () =>
        {
            if (!isBoosterRunning) boost.OrNull()?.EnableBoosterAnim();
        };
        if (Constants.IsPowerUpScreenActive) ShowShields(true);
    }

    /// <summary>Tells the score system what each power-up does, and offers those that can be used.</summary>
    void CatergorizePowerUpData(List<Powerup> catalogue, Dictionary<int, PowerUpInfo> owned)
    {
        var (shields, boosters) = (new ShieldConfig(), new BoosterConfig());
        foreach (var powerup in catalogue)
        {
            if (Named.Find<PowerupKind>(powerup.type) is not { } kind) continue;

            string name = powerup.name ?? "";
            var info = owned.GetValueOrDefault(powerup.id);
            bool isReady = info is { availableAt: PowerUpInfo.Now, count: > 0 };
            var traits = kind.Traits();
            if (!traits.IsTakenAlong && info is not null)
            {
                boosters.scoreMultiplierconfig[name] = kind.ScoreFactor(powerup.count);
                boosters.boosterDurationConfig[name] = powerup.availableSecs;
                if (isReady && boost is null) AddBooster(powerup, traits, info.count);
            }
            if (traits.IsTakenAlong && shields.shielfConfig.TryAdd(name, kind.SavedFalls(powerup.count)))
            {
                AddShield(powerup, traits, info?.count ?? 0, isReady);
                Constants.IsPowerUpScreenActive |= isReady;
            }
        }
        Judge.scoreSystem.InitializeShieldConfigData(shields);
        Judge.scoreSystem.InitializeBoosterConfigData(boosters);
    }

    /// <summary>A test finds out which booster players like better to look at.</summary>
    static Booster.BoosterType InitializeABTesting() => ABTestingService.Instance.GetConfig("BP")?.value == "1"
        ? Booster.BoosterType.twodimensional
        : Booster.BoosterType.threedimensional;

    static void Announce(bool isBoosted)
    {
        Utils.EventAsync(new PoweredEvent(isBoosted));
        OnBoosterUse?.Invoke(isBoosted);
        GameHUDScreen.Instance.OrNull()?.ShowBooster(isBoosted);
    }

    void AddBooster(Powerup powerup, PowerupTraits traits, int count)
    {
        boost = Booster.AddTo(Node, powerup, traits, count, InitializeABTesting()).Hidden();
        UIUtil.AddButtonListener(boost.currentButton1, _ => ApplyBooster());
    }

    void AddShield(Powerup powerup, PowerupTraits traits, int count, bool isReady)
    {
        var shield = ShieldItem.AddTo(ShieldContent, powerup, traits);
        shield.ShowTotalShieldCount(count, isReady);
        allshieldItems.Add(shield);
        UIUtil.AddButtonListener(shield.Node.Get<Button>()!, _ => ApplyShield(shield));
    }

    void ApplyBooster()
    {
        Tell(boost!.currentButton1);
        Constants.SelectedBooster = boost.currentBoosterName;
        Judge.OnApplyBooster();
        boost.BoosterUsed();
        isBoosterRunning = true;
        StorePowrupUsedTimeStamp(boost.powerup.id);
        Announce(true);
    }

    void ApplyShield(ShieldItem shield)
    {
        currentSheildItem = shield;
        foreach (var each in allshieldItems) each.OutlineStatus(each == shield);
        activateButton.Interactable = true;
        title.Show(shield.traits.Title);
        saves.Show(shield.traits.Promise, shield.powerup.count);
        Tell(shield.Node.Get<Button>()!);
    }

    void ActivateShieldNow()
    {
        if (!Constants.IsPowerUpScreenActive || currentSheildItem is not { } shield) return;
        Constants.SelectedShield = shield.currentShieldName;
        Judge.OnApplyShield();
        ShowShields(false);
        Tell(activateButton);
        if (!Judge.scoreSystem.IsShiledEnabled()) return;
        Utils.EventAsync(new PoweredEvent(IsOn: true));
        OnShieldUse?.Invoke();
    }

    /// <summary>A chosen shield is used up once the run begins: who leaves before keeps it.</summary>
    void ReportShield()
    {
        if (currentSheildItem is not { } shield || Constants.IsPowerUpScreenActive
            || GameManager.Instance is not { trackPlayer.isGameBegin: true }) return;
        currentSheildItem = null;
        StorePowrupUsedTimeStamp(shield.powerup.id);
    }

    void CloseShields()
    {
        (currentSheildItem, Constants.SelectedShield) = (null, "");
        ShowShields(false);
        Tell(closeButton);
    }

    /// <summary>The server knows each use by its time, and so takes none twice.</summary>
    static void StorePowrupUsedTimeStamp(int id) => Judge.UpdateTimeStampForPowerUps(
        $"{id}:{new DateTimeOffset(NetworkUtils.Getglobaltime.ToUniversalTime()).ToUnixTimeMilliseconds()},");

    static void Tell(Button button) => Utils.EventSync(new UIEvent(-1, button.Node.Name, button.Node.Position));
}
