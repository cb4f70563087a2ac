using Lyr;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// A small shop that links lead to: the song of the day, the day's gems, the album of the week, packs of gems, and chests with a
/// song.
/// </summary>
[Screen(MainMenuScreenType.MusicLibrary)]
public sealed class MusicLibraryUIScreen : LobbyPage
{
    const float Top = 176;

    /// <summary>Seconds after which an answer counts as lost: the line tells nobody.</summary>
    const float Patience = 8;

    ScrollView contentSpawner = null!;
    MLFeatures features = null!;
    MLSpecials specials = null!;
    MLGems gems = null!;
    MLSongBoxes songBoxes = null!;
    FeatureAndGemsPopUp purchases = null!;
    Node waiting = null!;
    Empty failure = null!;

    public override void Build()
    {
        Node.Backdrop();
        contentSpawner = Node.ScrollList("Content", 36).Stretch(top: Top);
        // However wide a landscape window is, two columns fill its height when all in them is 1.3 times as large.
        contentSpawner.Node.Arranged(() => Enlarged.Fold(contentSpawner, Page.IsWide ? Page.Room / (2 * 1.3f) : Tiles.WidthOf(1)));
        failure = Node.Empty("Failure", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY").Hidden();
        var head = Node.ScreenHead("Head", "ID_LIBRARY");
        head.Balance("Coins", EconomyType.COINS);
        CurrencyController.AddTo(head);
        head.HeadButton("CloseBtn", "x");

        waiting = Node.AddChild("Waiting").Stretch(Places.Margin, Top, Places.Margin, 0);
        waiting.Plate("Song", 80).Band(Anchor.Top, 0, 440);
        waiting.Plate("Gift").Band(Anchor.Top, -476, MLDailyReward.Height);
        waiting.Plate("Special", 84).Band(Anchor.Top, -680, StoreBannerPanel.Size.Y);
        float width = Tiles.WidthOf(MLGems.Columns);
        for (int i = 0; i < MLGems.Columns; i++)
        {
            waiting.Plate($"Pack{i}")
                .Place(Anchor.TopLeft, i * (width + Tiles.Gap), -1148, width, LibraryShelves.BoxHeight);
        }

        purchases = FeatureAndGemsPopUp.AddTo(Node);
        var content = contentSpawner.Content!;
        features = MLFeatures.AddTo(content, purchases);
        specials = MLSpecials.AddTo(content, purchases);
        gems = MLGems.AddTo(content, purchases);
        songBoxes = MLSongBoxes.AddTo(content, purchases);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Name == "CloseBtn") OnBackKeyPressed();
        if (button.Node.Name == "Action") Fetch();
    }

    protected override void OnWake()
    {
        base.OnWake();
        purchases.Settled = Fetch;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.CallUserSession(nameof(EventScreen.MusicLibrary));
        contentSpawner.ScrollToTop();
        PopulateMusicLibraryData(null);
        Utils.EventAsync(new GetMusicLibraryDetailsEvent(PopulateMusicLibraryData));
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
            if (library.Succeeded) PopulateMusicLibraryData(library);
            StopWaiting();
        });
    }

    void StopWaiting()
    {
        waiting.StandIn(false);
        failure.Node.Active = !contentSpawner.Node.Active;
    }

    void PopulateMusicLibraryData(MusicLibraryResponse? library)
    {
        contentSpawner.Node.Active = library is not null;
        waiting.StandIn(library is null);
        if (library is null) return;

        features.SetDataForFeaturedSongs(library.featuredSongsDetails);
        specials.SetData(library);
        gems.SetDataForGems(library);
        songBoxes.SetDataForOpenChest(library);
    }
}
