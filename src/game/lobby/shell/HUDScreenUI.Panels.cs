namespace Quillon;

// What the frame shows over the lobby for a moment.
public sealed partial class HUDScreenUI
{
    const int CoinTipShown = 2;

    const float FadeSeconds = 0.15f;

    /// <summary>A song that is there sooner needs no sign that it is being fetched.</summary>
    const float DownloadPatience = 0.3f;

    const float BubbleSeconds = 3;

    /// <summary>Shows how many songs there are, where a frame has room for it.</summary>
    public Label? songsCountText;

    Speech? PopUp;
    Node? tutorialCoins, AfterLoginPopup;

    public bool IsLoadingPanelActive { get; private set; }

    public bool LoginPopupActive => AfterLoginPopup != null;

    /// <summary>
    /// Covers the lobby while a song is fetched without which there is nothing to do. Music that starts uncovers it. Nobody asks for
    /// it: the first songs travel with the game, so the lobby can be used from the start, and a pill tells of a download.
    /// </summary>
    public void ShowLoadingBar(bool visible)
    {
        if (IsLoadingPanelActive == visible) return;
        IsLoadingPanelActive = visible;
        var (node, group) = (loadingPanel.Node, loadingPanel.Node.Get<CanvasGroup>()!);
        Tween.KillAll(group);
        if (visible) (node.Active, group.Alpha) = (true, 1);
        else group.FadeTo(0, FadeSeconds).OnComplete(() => node.Active = false);
    }

    public void SetLoadingProgress(float fraction) => loadingPanel.SetFill(fraction);

    /// <summary>The cover on the loading panel; none for the game's own.</summary>
    public void SetLoadigScreenLogo(Texture? cover) =>
        loadingPanel.SetSongImage(cover.OrNull() ?? Content.Load<Sprite>("App_icon_CIRCLE")?.Texture);

    /// <summary>Shows that a song is being downloaded. The sign goes by itself.</summary>
    public void ServerClipLoadPopup(bool visible)
    {
        if (!visible) return;
        SetServerClipProgress(0);
        if (songdownloader.Active) return;
        var group = songdownloader.Get<CanvasGroup>()!;
        (songdownloader.Active, group.Alpha) = (true, 0);
        group.FadeTo(1, FadeSeconds).Delayed(DownloadPatience);
    }

    public void SetServerClipProgress(float fraction)
    {
        fraction = Maths.Clamp01(fraction);
        songprogress.Value = fraction;
        songpercent.Text = $"{(int)(100 * fraction)} %";
        if (fraction >= 1) HideDownload();
    }

    public void SetTotalSongsCount(string text) => songsCountText?.Text = text;

    /// <summary>Says something for a moment.</summary>
    /// <param name="target">What it speaks of.</param>
    /// <param name="message">An id.</param>
    /// <param name="hangs">Stands below it in any case.</param>
    public void ShowComingSoonPopUp(Node target, string message, bool hangs = false)
    {
        PopUp ??= Node.Bubble("ComingSoon", message);
        var bubble = PopUp.Node;
        Tween.KillAll(bubble);
        bubble.Active = true;
        PopUp.Text.Show(message);
        PopUp.PointAt(target, hangs: hangs);
        bubble.LocalScale = new Vector3(0.7f);
        bubble.ScaleTo(1, FadeSeconds).Eased(Ease.OutBack);
        CancelCalls(HideBubble);
        After(BubbleSeconds, HideBubble);
    }

    /// <summary>The panel with the rewards for signing in. It comes with its template.</summary>
    public void ShowAfterLoginPopup(bool visible)
    {
        if (visible == LoginPopupActive) return;
        if (visible)
        {
            Constants.GetPrefab(LoginPanel.TemplatePath, template => AfterLoginPopup = template?.Make(Node));
            return;
        }
        AfterLoginPopup!.Destroy();
        AfterLoginPopup = null;
    }

    /// <summary>Has the lobby explain once what coins are good for, when the first have come in.</summary>
    public void QueueCoinTip()
    {
        if (Constants.CanShowCoinTip == CoinTipShown) return;
        SequenceOrganizer.Initialize?.Invoke(SequenceOrganizer.SequenceOrder.Tutorial, () =>
        {
            ShowCoinTip(true);
            Constants.CanShowCoinTip = CoinTipShown;
        }, (int)SequenceOrganizer.SequenceOrder.Tutorial);
    }

    public void ShowCoinTip(bool visible)
    {
        Afterimage.Show();
        tutorialCoins.OrNull()?.Destroy();
        tutorialCoins = null;
        if (!visible) return;

        var firstCase = RewardManager.instance.OrNull()?.TotalRewards[0];
        bool isFull = firstCase?.currentrewardstate is RewardStatus.UNLOCKED or RewardStatus.CLAIM;
        string text = isFull ? "ID_COINTIP_FULL" : "ID_COINTIP";
        Constants.GetPrefab(TutorialCoins.TemplatePath, template =>
            tutorialCoins = AddChild(nameof(TutorialCoins), template, Node.Parent!));
        if (tutorialCoins?.Get<TutorialCoins>() is not { } tip) return;
        tip.PointAt(firstCase?.Node ?? HomeScreenbutton!.Node, text);
        tip.Closed = OnCloseTutCoins;
        ReassignListenersToButtons(tip.closebtn);
    }

    void ShowComingSoon(Node target) => ShowComingSoonPopUp(target, "ID_COMINGSOON");

    void HideBubble() => PopUp?.Node.Active = false;

    void HideDownload() => songdownloader.Active = false;

    // A download that fails reaches no 100 per cent.
    void HideIdleDownload()
    {
        if (songdownloader.Active && APIManager.instance.isSongUrlProcessing == "") HideDownload();
    }

    void OnCloseTutCoins()
    {
        ShowCoinTip(false);
        SequenceOrganizer.SequenceComplete?.Invoke(SequenceOrganizer.SequenceOrder.Tutorial);
    }

    void OnCloseLogin()
    {
        ShowAfterLoginPopup(false);
        Constants.ShowLoginPopup = false;
        SequenceOrganizer.SequenceComplete?.Invoke(SequenceOrganizer.SequenceOrder.DiamondsAdded);
    }
}
