using Dozir;
using Lyr.Net.Interceptor;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The chooser of borders, banners and board backgrounds. A choice counts once the server has taken it.</summary>
public sealed class DecoUI : Component
{
    const float PreviewHeight = 318, BannerRadius = 64, BorderSize = 190, Gap = 24;
    static readonly Vector2 BannerSize = new(400, 166), BoardSize = new(480, 110);

    readonly List<DecoItem> decoItems = [];
    RawImage profileBanner = null!;
    BannerBorderSetup profileBorder = null!;

    /// <summary>Of the portrait that the page itself has.</summary>
    BannerBorderSetup ownBorder = null!;

    /// <summary>Beside the form in a landscape window. It gives way to a card, on which all that is chosen can be seen.</summary>
    Vista picture = null!;
    Shape card = null!;

    /// <summary>The background of the player's row on the boards, with the name on it.</summary>
    RawImage board = null!;
    Label playerName = null!;

    Node lists = null!;
    DecoResponse? decoRes;

    /// <summary>Something is chosen that is not in use.</summary>
    public bool IsChangedSelection => decoItems.Exists(item => item.IsSelected && item.Address != InUse(item.decoImagesType));

    public static DecoUI AddTo(Node parent, string name)
    {
        var view = parent.ScrollList(name, 30);
        view.Content!.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 0, Places.Margin, 48);
        var preview = view.Content.AddChild("Preview").Prefer(height: PreviewHeight);
        var deco = new DecoUI { lists = view.Content, profileBanner = preview.Art("ChosenBanner", BannerRadius) };
        var portrait = preview.Portrait("Portrait", 200);
        OwnPortrait.AddTo(portrait);
        deco.profileBorder = portrait.Node.Get<BannerBorderSetup>()!;
        return view.Node.Add(deco);
    }

    /// <summary>In a landscape window the player beside the form tries the choice on.</summary>
    internal void TryOn(Vista picture, OwnPortrait player)
    {
        const float BoardTop = 510, BoardHeight = 170, Air = 110;
        (this.picture, ownBorder) = (picture, player.border);
        card = picture.Node.Box("Card", Palette.LightGlass, picture.Radius).Hidden();
        card.Node.MoveToBack();
        board = card.Node.Art("Board", 56);
        board.Color = LeaderBoardItem.OwnTint;
        playerName = board.Node.Text("Name", "", TextStyle.Title.ForNames).Stretch(40, 0, 40);
        var preview = profileBanner.Node.Parent!;
        picture.Node.Parent!.Arranged(() =>
        {
            preview.Active = !Page.IsWide;
            profileBanner.Node.SetParent(Page.IsWide ? card.Node : preview);
            profileBanner.Node.MoveToBack();
            float foot = picture.Sun * (picture.Rect.Height - picture.Words);
            board.Band(Anchor.Top, -foot - BoardTop, BoardHeight, Air);
            profileBanner.Radius = Page.IsWide ? picture.Radius : BannerRadius;
            if (Page.IsWide) profileBanner.Band(Anchor.Top, 0, foot);
            else profileBanner.Stretch();
        });
    }

    /// <summary>Sends the choice. If it is refused, the old one is marked again.</summary>
    public void OnSave(Action<bool> done)
    {
        var request = new DecoUpdateRequest
        {
            profileBorder = GetSelectedItem(DecoImagesType.PROFILEBORDER)?.Address,
            profileBanner = GetSelectedItem(DecoImagesType.PROFILEBANNER)?.Address,
            leaderboardBackground = GetSelectedItem(DecoImagesType.LEADERBOARDBANNER)?.Address,
        };
        Constants.CallApi<EmptyResponse>(request, answer =>
        {
            bool succeeded = answer is { HasResponseSucceeded: true };
            if (succeeded) Adopt(request);
            else if (answer is null) Constants.ShowNetworkError(null);
            else Constants.ShowError(answer, null);
            if (this == null) return;
            if (!succeeded) ClearSelection();
            done(succeeded);
        });
    }

    protected override void OnEnabled()
    {
        ShowCard(true);
        Constants.CallApi(new UserSessionRequest(EventScreen.Decopage));
        Utils.EventAsync(new GetDecoRes(known => decoRes = known));
        if (decoRes is { IsOffline: false }) ShowAll();
        else Constants.CallApi<DecoResponse>(new DecoImagesRequest(), answer =>
        {
            if (answer is not { HasResponseSucceeded: true }) return;
            MenuSceneHandler.OnDecoItemResponse(answer);
            decoRes = answer;
            if (this != null && ActiveAndEnabled) ShowAll();
        });
    }

    protected override void OnDisabled()
    {
        ShowCard(false);
        ownBorder.SetOwnBorder();
    }

    void ShowCard(bool on)
    {
        (card.Node.Active, picture.Enabled) = (on, !on);
        playerName.Text = UserStates.Read<UserProfileState>().userName;
    }

    DecoItem? GetSelectedItem(DecoImagesType type) => decoItems.Find(item => item.decoImagesType == type && item.IsSelected);

    string? InUse(DecoImagesType type) => type switch
    {
        DecoImagesType.PROFILEBORDER => decoRes?.profileBorder,
        DecoImagesType.PROFILEBANNER => decoRes?.profileBanner,
        _ => decoRes?.leaderboardBackground,
    };

    void ShowAll()
    {
        if (decoItems.Count == 0)
        {
            SpawnElements(DecoImagesType.PROFILEBORDER, "ID_DECO_BORDERS", decoRes!.allProfileBorders, new Vector2(BorderSize));
            SpawnElements(DecoImagesType.PROFILEBANNER, "ID_DECO_BANNERS", decoRes.allProfileBanners, BannerSize);
            SpawnElements(DecoImagesType.LEADERBOARDBANNER, "ID_DECO_BOARD", decoRes.allLeaderboardBackgrounds, BoardSize);
        }
        decoItems.ForEach(item => item.ShowLock());
        ClearSelection();
    }

    void SpawnElements(DecoImagesType type, string title, List<DecoImagesInfo>? all, Vector2 size)
    {
        if (all is not { Count: > 0 }) return;
        Template.Build(() =>
        {
            var row = lists.SideList($"{type}", title, size.Y + 12);
            row.View.Fades = false;
            var cells = row.Content.AddChild("Cells").Add(new GridLayout { Spacing = new Vector2(Gap), Alignment = Anchor.TopLeft });
            decoItems.AddRange(all.Select(info => DecoItem.AddTo(cells.Node, type, info, size, OnSelect, ShowPreview)));
            float head = row.Node.Rect.Height - row.View.Node.Rect.Height;
            row.Node.Arranged(() => Arrange(row, cells, size + new Vector2(12), all.Count, head));
            return row;
        });
    }

    /// <summary>
    /// One line, which goes on beyond the edge of a portrait window. In a landscape one the column ends amid the page, and what
    /// does not fit stands below.
    /// </summary>
    static void Arrange(SideList row, GridLayout cells, Vector2 size, int count, float head)
    {
        // A lock and its level stand in each.
        const float LeastHeight = 110;
        int columns = count;
        if (Page.IsWide)
        {
            float room = row.Node.Parent!.Rect.Width - 2 * Places.Margin;
            columns = (int)MathF.Ceiling(room / size.X);
            float width = (room + Gap) / columns - Gap;
            size = new Vector2(width, Math.Max(LeastHeight, width * size.Y / size.X));
        }
        (cells.Columns, cells.CellSize) = (columns, size);
        float height = (count + columns - 1) / columns * (size.Y + Gap) - Gap;
        row.Node.Prefer(height: head + height);
        row.View.Node.Band(Anchor.Bottom, 0, height, -Places.Margin);
        row.Content.Place(Anchor.Left, 0, 0, 0, height);
    }

    /// <summary>Marks what is in use.</summary>
    void ClearSelection()
    {
        foreach (var item in decoItems) item.ChangeSelection(item.Address == InUse(item.decoImagesType));
        ShowPreview();
    }

    void OnSelect(DecoItem chosen)
    {
        foreach (var item in decoItems)
            if (item.decoImagesType == chosen.decoImagesType) item.ChangeSelection(item == chosen);
        ShowPreview();
    }

    void ShowPreview()
    {
        var border = GetSelectedItem(DecoImagesType.PROFILEBORDER)?.downloadedImage;
        profileBorder.SetBorderTexture(border, atRuntime: false);
        ownBorder.SetBorderTexture(border, atRuntime: false);
        if (GetSelectedItem(DecoImagesType.PROFILEBANNER)?.downloadedImage is { } banner) profileBanner.Texture = banner;
        if (GetSelectedItem(DecoImagesType.LEADERBOARDBANNER)?.downloadedImage is { } background) board.Texture = background;
    }

    /// <summary>The shared answer and the pictures in use change for all screens, and for a start without a connection.</summary>
    void Adopt(DecoUpdateRequest saved)
    {
        decoRes!.profileBorder = saved.profileBorder ?? decoRes.profileBorder;
        decoRes.profileBanner = saved.profileBanner ?? decoRes.profileBanner;
        decoRes.leaderboardBackground = saved.leaderboardBackground ?? decoRes.leaderboardBackground;
        ResponseInterceptor.instance?.Store(new DecoImagesRequest(), decoRes);
        foreach (var type in Enum.GetValues<DecoImagesType>())
            MenuSceneHandler.DownLoadImage(InUse(type), picture => Utils.EventAsync(new SetDecoData(type, picture)));
    }
}
