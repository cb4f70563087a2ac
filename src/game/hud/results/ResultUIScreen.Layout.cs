using Lyr;
using Quillon;

public sealed partial class ResultUIScreen
{
    const float Side = 140, CoverRadius = 68;

    SongGround ground = null!;
    RawImage songCoverImage = null!;
    UITextLocalize songnameText = null!, localizeScoretitle = null!, bestText = null!;
    Label singerName = null!, playerscoreText = null!;
    ResultStar[] starHits = [];
    Bar score_FillMeter = null!;
    CollectablePanel CollectablePanel = null!;
    Pill earnedRewardCoins = null!;
    Confetti confetti = null!;
    CanvasGroup rewards = null!, exitButtonParent = null!;
    Button retryButton = null!;

    internal static void Build(Node root)
    {
        var screen = root.AddScreen<ResultUIScreen>("Results", GameScreenType.ResultsUIPanel);
        screen.ground = SongGround.AddTo(screen.Node);
        screen.confetti = screen.Node.Confetti("Confetti").Hidden();
        screen.AddSong(screen.Node);
        screen.AddScore(screen.Node);
        screen.AddButtons(screen.Node);
    }

    void AddSong(Node screen)
    {
        screen.Box("CoverShadow", Color.Clear, CoverRadius).Place(Anchor.Top, 0, -114, 316, 316).Shadowed();
        songCoverImage = screen.Art("Cover", CoverRadius).Place(Anchor.Top, 0, -112, 320, 320);
        songnameText = screen.Words("Title", "", TextStyle.Heading.Capitals).Band(Anchor.Top, -460, 84, 80);
        singerName = screen.Text("Singer", "", TextStyle.Small.Sized(36).In(Palette.WarmText)).Band(Anchor.Top, -550, 48, 80);
        starHits =
        [
            ResultStar.AddTo(screen, "Star1", new Vector2(-266, -786), 208, angle: 12),
            ResultStar.AddTo(screen, "Star2", new Vector2(0, -762), 264, angle: 0),
            ResultStar.AddTo(screen, "Star3", new Vector2(266, -786), 208, angle: -12),
        ];
    }

    void AddScore(Node screen)
    {
        localizeScoretitle = screen.Words("ScoreTitle", "ID_YOURSCORE", TextStyle.Number.Sized(44))
            .Band(Anchor.Top, -936, 64, 80);
        localizeScoretitle.Node.PivotAt(Anchor.Centre);
        playerscoreText = screen.Text("Score", "0", TextStyle.Score.Sized(172)).Band(Anchor.Top, -984, 190, 80);
        score_FillMeter = screen.Bar("ScoreBar").Band(Anchor.Top, -1192, 28, Side);
        bestText = screen.Words("Best", "", TextStyle.Small.Sized(36).In(Palette.WarmText)).Band(Anchor.Top, -1234, 52, Side);

        var row = screen.Row("Rewards", 28).Band(Anchor.Top, -1312, CollectableHolder.Height).Node;
        rewards = row.Add(new CanvasGroup { Alpha = 0 });
        CollectablePanel = row.Row("Collectables", 28).Node.Add<CollectablePanel>();
        earnedRewardCoins = row.Pill("Coins", "coin", Palette.Gold, "", CollectableHolder.Height).Hidden();
    }

    void AddButtons(Node screen)
    {
        var buttons = screen.AddChild("Buttons").Band(Anchor.Bottom, 0, 440, Side);
        buttons.PrimaryButton("NextSongBtn", "ID_NEXT_SONG", textSize: 68).Band(Anchor.Bottom, 244, 188);
        buttons.Find("Caption")!.Get<Label>()!.Style = FontStyle.UpperCase;
        retryButton = buttons.SecondaryButton("Retrybutton", "ID_AGAIN", "arrow-counter-clockwise", 48)
            .Place(Anchor.BottomLeft, 0, 64, 380, 144);
        buttons.SecondaryButton("nextBtn", "ID_LOBBY", "house", 48).Place(Anchor.BottomRight, 0, 64, 380, 144);
        exitButtonParent = buttons.Add(new CanvasGroup { Alpha = 0 }).Hidden();
    }

    void ShowSong(Texture? cover)
    {
        ground.Show(songDetail);
        songCoverImage.Texture = cover.OrNull() ?? songDetail.PlainArt();
        songnameText.ShowTitleOf(songDetail);
        singerName.Text = songDetail.singerName ?? "";
        if (previousBest > 0) ShowBest(previousBest);
        foreach (var star in starHits.Take(previousWonStars)) star.Light();
    }

    void ShowBest(int score) => bestText.UpdateKeyword("ID_BEST", true, Constants.FormatNumbers(score));

    void CelebrateNewBest()
    {
        localizeScoretitle.UpdateKeyword("ID_NEWHIGHSCORE", true);
        localizeScoretitle.textMeshpro!.Color = Palette.Gold;
        localizeScoretitle.Node.LocalScale = new Vector3(0.4f);
        localizeScoretitle.Node.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
        ShowBest(currentGameScoreData.currentScore);
    }

    void ShowCoins(int coins) => (earnedRewardCoins.Node.Active, earnedRewardCoins.Label.Text) = (coins > 0, $"+{coins}");

    void ShowExitButtons()
    {
        // A song that has been played through goes on in rounds from now on, and the button says so.
        if (Constants.IsEndless(songDetail)) retryButton.Node.Get<ButtonBody>()!.Icon!.Sprite = Icon.Named("infinity");

        exitButtonParent.Node.Active = true;
        exitButtonParent.FadeTo(1, 0.15f);
        exitButtonParent.Node.Rect.AnchoredPosition = new Vector2(0, -120);
        exitButtonParent.Node.Rect.MoveTo(Axis.Y, 0, 0.25f).Eased(Ease.OutBack);
    }
}
