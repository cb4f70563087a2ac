using Lyr;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>The lobby's top bar: the player's picture, free gifts, stars, gems and the settings.</summary>
public sealed partial class TopHUD : Component
{
    /// <summary>Seconds until the gift shakes, and between two shakes.</summary>
    const float ShakeDelay = 2, ShakeInterval = 4;

    /// <summary>Seconds between two looks for gifts.</summary>
    const float GiftInterval = 60;

    /// <summary>Seconds until coins have landed and their sum has been read.</summary>
    const float CoinsSeconds = 3;

    /// <summary>Fetches the balances again. Whoever changes them calls it.</summary>
    public static Action? OnUpdateTopHUD;

    public void UpdateTopHud() => UserProfileState.Fetch(answer =>
    {
        if (!answer.Succeeded) Log.Warning($"UserProfile Response is {answer?.status}");
    });

    /// <summary>In the store coins buy something, and stars nothing.</summary>
    public void ShowCoins(bool shown)
    {
        CancelCalls(ShowStars);
        (coins.Active, stars.Active) = (shown, !shown);
    }

    /// <summary>Coins that fly in where nothing else counts them take the stars' place for a moment.</summary>
    public void MakeRoomForCoins()
    {
        if (!ActiveAndEnabled || BalanceCounter.Of(EconomyType.COINS) is not null) return;
        ShowCoins(true);
        After(CoinsSeconds, ShowStars);
    }

    public void UpdateStarCount(int stars) => starText.Show(stars);

    /// <summary>Without a picture the old one stays.</summary>
    public void UpdateProfilePic(Texture? picture)
    {
        if (picture != null) userImage.Texture = picture;
    }

    /// <summary>
    /// Marks the way to the gifts while one of them can be had for nothing. They fall due with time, and are taken where this bar
    /// does not show, so each screen below it asks anew, and then every minute.
    /// </summary>
    public void CheckGifts()
    {
        if (!ActiveAndEnabled) return;
        After(GiftInterval, CheckGifts);
        if (!NetworkUtils.IsConnected || !HUDScreenUI.Has(MainMenuScreenType.FreeGifts)) return;
        this.CallApi<LobbyRewardsResponse>(new LobbyRewardsRequest(), answer =>
        {
            if (answer is not { HasResponseSucceeded: true, isdailyRewardActive: var isWaiting }) return;
            gifts.ShowDot(isWaiting);
            if (isWaiting) TutorialChecker.MakeDue(TutorialMode.ClaimReward);
            After(ShakeDelay, () => Utils.EventAsync(new OnButtonShakeEvent(isWaiting, ShakeInterval)));
        });
    }

    public void OnClick(Button button)
    {
        string name = button.Node.Name;
        switch (name)
        {
            case "DiamondButton": HUDScreenUI.instance!.Open(MainMenuScreenType.Store, button); break;
            case "OptionsButton": HUDScreenUI.instance!.Open(MainMenuScreenType.OptionsPanel, button); break;
            case "FreeGiftButton": HUDScreenUI.instance!.Open(MainMenuScreenType.FreeGifts, button); break;
            case "LevelButton": HUDScreenUI.instance!.Open(MainMenuScreenType.JourneyScreen, button); break;
            case "ProfileButton": HUDScreenUI.instance!.Open(MainMenuScreenType.ProfileUI, button); break;
        }
        Utils.EventAsync(new UIEvent(-1, name, button.Node.Position));
    }

    protected override void OnWake()
    {
        foreach (var button in Node.AllInChildren<Button>()) Lyr.UI.UIUtil.AddButtonListener(button, OnClick);
    }

    protected override void OnEnabled()
    {
        OnUpdateTopHUD += UpdateTopHud;
        Utils.EM.AddListener<SetUserDetailsEvent>(OnProfile);
        giftShake.Enabled = HUDScreenUI.Has(MainMenuScreenType.FreeGifts);
        OnProfile(null);
        UpdateTopHud();
    }

    protected override void OnDisabled()
    {
        OnUpdateTopHUD -= UpdateTopHud;
        Utils.EM.RemoveListener<SetUserDetailsEvent>(OnProfile);
    }

    void ShowStars() => ShowCoins(false);

    /// <summary>The server says from which level on there are gifts.</summary>
    void OnProfile(SetUserDetailsEvent? message)
    {
        dailyRewardsObj.Active = UserStates.Read<UserProfileState>().userVenue >= Constants.dailyRewards_DisplayUnlockLevel;
        ProfilePicture.SetProfileUsingUrl();
    }
}
