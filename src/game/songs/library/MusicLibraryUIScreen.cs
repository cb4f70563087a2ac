using Lyr;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

/// <summary>A small shop that links lead to: the song of the day, the day's gems, chests with a song, and packs of gems.</summary>
[Screen(MainMenuScreenType.MusicLibrary)]
public sealed class MusicLibraryUIScreen : BaseScreenUI<MainMenuScreenType>
{
    const float Top = 176, PackHeight = 372;
    const int Columns = 3;

    /// <summary>Seconds after which an answer counts as lost: the line tells nobody.</summary>
    const float Patience = 8;

    readonly List<MLGemBox> boxes = [];

    ScrollView contentSpawner = null!;
    MLFeaturedSong featuredSong = null!;
    MLSongBoxes songBoxes = null!;
    GridLayout diamondGrp = null!;
    FeatureAndGemsPopUp purchases = null!;
    Node waiting = null!;
    Empty failure = null!;

    public override void Build()
    {
        Node.Backdrop();
        contentSpawner = Node.ScrollList("Content", 36).Stretch(top: Top, bottom: HUDScreenUI.BarHeight);
        var head = Node.ScreenHead("Head", "ID_LIBRARY");
        head.Balance("Coins", "coin").Counting("coin");
        CurrencyController.AddTo(head);
        head.HeadButton("CloseBtn", "x");

        waiting = Node.AddChild("Waiting").Stretch(Places.Margin, Top, Places.Margin, 0);
        waiting.Plate("Song", 80).Band(Anchor.Top, 0, 440);
        waiting.Plate("Gift").Band(Anchor.Top, -476, MLDailyReward.Height);
        float width = Tiles.WidthOf(Columns);
        for (int i = 0; i < Columns; i++)
            waiting.Plate($"Pack{i}").Place(Anchor.TopLeft, i * (width + Tiles.Gap), -784, width, PackHeight);
        failure = Node.Empty("Failure", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY").Hidden();

        purchases = FeatureAndGemsPopUp.AddTo(Node);
        var content = contentSpawner.Content!;
        featuredSong = MLFeaturedSong.AddTo(content, purchases);
        MLDailyReward.AddTo(content).Sized(-1, MLDailyReward.Height);
        content.Words("GemsTitle", "ID_PRODUCTTYPE_GEMS", TextStyle.Heading.Sized(48).Left).Sized(-1, 62);
        diamondGrp = content.AddChild("Packs").Add(new GridLayout
        {
            Columns = Columns,
            CellSize = new Vector2(width, PackHeight),
            Spacing = new Vector2(Tiles.Gap),
            Alignment = Anchor.TopLeft,
        });
        songBoxes = MLSongBoxes.AddTo(content, purchases);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Name == "CloseBtn") OnBackKeyPressed();
        if (button.Node.Name == "Action") Fetch();
    }

    public override void OnBackKeyPressed() => SwitchScreen((int)MainMenuScreenType.MainMenuPanel);

    protected override void OnWake()
    {
        base.OnWake();
        purchases.Settled = Fetch;
        featuredSong.Bought = () =>
        {
            featuredSong.Node.Active = false;
            APIManager.instance.SendSongCollectionRequest();
        };
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.CallUserSession(nameof(EventScreen.MusicLibrary));
        contentSpawner.ScrollToTop();
        Show(null);
        Utils.EventAsync(new GetMusicLibraryDetailsEvent(Show));
        Fetch();
    }

    /// <summary>The session's answer may be of another day, or from before a purchase.</summary>
    void Fetch()
    {
        failure.Node.Active = false;
        waiting.StandIn(!contentSpawner.Node.Active);
        CancelCalls(StopWaiting);
        After(Patience, StopWaiting);
        APIManager.instance.SendMusicLibraryRequest(library =>
        {
            if (this == null) return;
            if (library is { HasResponseSucceeded: true }) Show(library);
            StopWaiting();
        });
    }

    void StopWaiting()
    {
        waiting.StandIn(false);
        failure.Node.Active = !contentSpawner.Node.Active;
    }

    void Show(MusicLibraryResponse? library)
    {
        contentSpawner.Node.Active = library is not null;
        waiting.StandIn(library is null);
        if (library is null) return;

        var catalogue = UserStates.Read<SongsCollectionState>();
        var featured = library.featuredSongsDetails?.Find(offer =>
            offer is { songDetails: { owned: false, songId: { } id }, productDetails: not null } && !catalogue.IsOwned(id));
        featuredSong.Node.Active = featured is not null;
        if (featured is not null) featuredSong.AssignData(featured);

        songBoxes.SetDataForOpenChest(library);
        var packs = library.productDetails ?? [];
        while (boxes.Count < packs.Count) boxes.Add(MLGemBox.AddTo(diamondGrp.Node, purchases));
        for (int i = 0; i < boxes.Count; i++)
        {
            boxes[i].Node.Active = i < packs.Count;
            if (i < packs.Count) boxes[i].AssignData(packs[i]);
        }
    }
}
