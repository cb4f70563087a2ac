using Dozir;
using Lyr.Net.Interceptor;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The chooser of borders, banners and board backgrounds. A choice counts once the server has taken it.</summary>
public sealed class DecoUI : Component
{
    const float PreviewHeight = 258, BannerRadius = 64, Gap = 24, Spacing = 30;

    readonly List<DecoItem> decoItems = [];
    RawImage profileBanner = null!;

    /// <summary>Around the player's picture, wherever the page shows it.</summary>
    BannerBorderSetup[] borders = [];

    /// <summary>Beside the form in a landscape window. It gives way to a card, on which all that is chosen can be seen.</summary>
    Vista picture = null!;
    Shape card = null!;

    Label playerName = null!;
    UITextLocalize playerLevel = null!;

    /// <summary>The player's row as the boards show it.</summary>
    LeaderBoardItem board = null!;

    Node lists = null!;
    DecoResponse? decoRes;

    /// <summary>Something is chosen that is not in use.</summary>
    public bool IsChangedSelection => decoItems.Exists(item => item.IsSelected && item.Address != InUse(item.decoImagesType));

    /// <param name="parent">Takes the lists.</param>
    /// <param name="name">Theirs.</param>
    /// <param name="picture">Beside the form in a landscape window.</param>
    /// <param name="player">Stands in it.</param>
    public static DecoUI AddTo(Node parent, string name, Vista picture, OwnPortrait player)
    {
        var view = parent.ScrollList(name, Spacing);
        view.Content!.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 0, Places.Margin, Spacing);
        var preview = view.Content.AddChild("Preview").Prefer(height: PreviewHeight);
        var deco = new DecoUI { lists = view.Content, profileBanner = preview.Art("ChosenBanner", BannerRadius) };
        var portrait = preview.Portrait("Portrait", 180);
        deco.borders = [OwnPortrait.AddTo(portrait).border];
        deco.TryOn(picture, player);
        return view.Node.Add(deco);
    }

    /// <summary>In a landscape window the player beside the form tries the choice on, as others will see it.</summary>
    void TryOn(Vista picture, OwnPortrait player)
    {
        const float NameTop = 345, NameHeight = 110, LevelHeight = 64, BoardTop = 580, Air = 64, LeastRow = 900, MostLarger = 1.4f;
        const float Outline = 4.5f;
        this.picture = picture;
        card = picture.Node.Panel("Card", picture.Radius).Hidden();
        card.Node.MoveToBack();
        playerName = card.Node.Text("Name", "", TextStyle.Title.Sized(88).ForNames);
        playerLevel = card.Node.Words("Level", "", TextStyle.Name.Sized(50).In(Palette.SoftText));
        board = LeaderBoardItem.AddTo(card.Node, "Board");
        borders = [.. borders, player.border, board.setup];
        // A border would melt into a banner of its own colours.
        var outline = player.portrait.Decoration.Node.Box("Outline", Color.Clear, Picture.Round).Edged(Outline, Color.Hex(0x1B0D3F))
            .Stretch(-Outline, -Outline, -Outline, -Outline);
        var preview = profileBanner.Node.Parent!;
        picture.Node.Parent!.Arranged(() =>
        {
            preview.Active = !Page.IsWide;
            outline.Enabled = Page.IsWide;
            profileBanner.Node.SetParent(Page.IsWide ? card.Node : preview);
            profileBanner.Node.MoveToBack();
            profileBanner.Radius = Page.IsWide ? picture.Radius : BannerRadius;
            if (!Page.IsWide)
            {
                profileBanner.Stretch();
                return;
            }
            float foot = picture.Sun * (picture.Rect.Height - picture.Words);
            profileBanner.Band(Anchor.Top, 0, foot);
            playerName.Band(Anchor.Top, -foot - NameTop, NameHeight, Air);
            playerLevel.Band(Anchor.Top, -foot - NameTop - NameHeight, LevelHeight, Air);
            float room = picture.Rect.Width - 2 * Air, larger = Math.Min(MostLarger, room / LeastRow);
            board.Place(Anchor.Top, 0, -foot - BoardTop, room / larger, board.Node.Rect.Height).Node.LocalScale = new Vector3(larger);
        });
    }

    /// <summary>Sends the choice, and marks what is in use then: if it is refused, the old one.</summary>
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
            if (answer.Succeeded) Adopt(request);
            else Constants.ShowError(answer, null);
            if (this == null) return;
            ClearSelection();
            done(answer.Succeeded);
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
            if (!answer.Succeeded) return;
            MenuSceneHandler.OnDecoItemResponse(answer);
            decoRes = answer;
            if (ActiveAndEnabled) ShowAll();
        });
    }

    protected override void OnDisabled()
    {
        ShowCard(false);
        foreach (var border in borders) border.SetOwnBorder();
    }

    void ShowCard(bool on)
    {
        (card.Node.Active, picture.Enabled) = (on, !on);
        if (!on) return;
        var profile = UserStates.Read<UserProfileState>();
        playerName.Text = profile.userName;
        playerLevel.Show("ID_JOURNEY_LEVEL", profile.userVenue);
        board.AssignOwn(new() { userId = AppNetController.Getuserid, rank = profile.globalRank, topPercentage = 100 });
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
            SpawnElements(DecoImagesType.PROFILEBORDER, "ID_DECO_BORDERS", decoRes!.allProfileBorders, new(202, 202), 0.4f);
            SpawnElements(DecoImagesType.PROFILEBANNER, "ID_DECO_BANNERS", decoRes.allProfileBanners, new(412, 178), 0.34f);
            SpawnElements(DecoImagesType.LEADERBOARDBANNER, "ID_DECO_BOARD", decoRes.allLeaderboardBackgrounds, new(492, 122), 0.26f);
        }
        decoItems.ForEach(item => item.ShowPlayer());
        ClearSelection();
    }

    /// <param name="type">The kind of decoration.</param>
    /// <param name="title">Names them.</param>
    /// <param name="all">Those that there are.</param>
    /// <param name="size">Of each, in a portrait window.</param>
    /// <param name="share">What they get of the height in a landscape one, where all kinds are seen at once.</param>
    void SpawnElements(DecoImagesType type, string title, List<DecoImagesInfo>? all, Vector2 size, float share)
    {
        if (all is not { Count: > 0 }) return;
        Template.Build(() =>
        {
            var row = lists.SideList($"{type}", title, size.Y);
            row.View.Fades = false;
            var cells = row.Content.AddChild("Cells").Add(new GridLayout { Spacing = new Vector2(Gap), Alignment = Anchor.TopLeft });
            List<DecoItem> items = [.. all.Select(info => DecoItem.AddTo(cells.Node, type, info, OnSelect, ShowPreview))];
            decoItems.AddRange(items);
            float head = row.Node.Rect.Height - row.View.Node.Rect.Height;
            row.Node.Arranged(() => Arrange(row, cells, items, size, share, head));
            return row;
        });
    }

    /// <summary>
    /// One line, which goes on beyond the edge of a portrait window. In a landscape one the column ends amid the page: it is filled
    /// from side to side, by as few lines as there can be.
    /// </summary>
    static void Arrange(SideList row, GridLayout cells, List<DecoItem> items, Vector2 size, float share, float head)
    {
        const float LeastWidth = 160, Air = 12;
        const int Kinds = 3;
        int lines = 1, columns = items.Count;
        float foot = DecoItem.LevelHeight;
        if (Page.IsWide)
        {
            var list = row.Node.Parent!;
            float room = list.Rect.Width - 2 * Places.Margin;
            foot += Air;
            float height = list.Parent!.Rect.Height - Kinds * (head + foot + Spacing);
            lines = (int)MathF.Ceiling(items.Count * (LeastWidth + Gap) / (room + Gap));
            columns = (items.Count + lines - 1) / lines;
            size = new((room + Gap) / columns - Gap, share * height);
        }
        (cells.Columns, cells.CellSize) = (columns, size + new Vector2(0, foot));
        foreach (var item in items) item.Arrange(size);
        float all = lines * (cells.CellSize.Y + Gap) - Gap;
        row.Node.Prefer(height: head + all);
        row.View.Node.Band(Anchor.Bottom, 0, all, -Places.Margin);
        row.Content.Place(Anchor.Left, 0, 0, 0, all);
    }

    /// <summary>Marks what is in use.</summary>
    void ClearSelection()
    {
        foreach (var item in decoItems)
        {
            bool isUsed = item.Address == InUse(item.decoImagesType);
            item.IsUsed = isUsed;
            item.ChangeSelection(isUsed);
        }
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
        var chosen = GetSelectedItem(DecoImagesType.PROFILEBORDER)?.downloadedImage;
        foreach (var border in borders) border.SetBorderTexture(chosen, atRuntime: false);
        if (GetSelectedItem(DecoImagesType.PROFILEBANNER)?.downloadedImage is { } banner) profileBanner.Texture = banner;
        if (GetSelectedItem(DecoImagesType.LEADERBOARDBANNER)?.downloadedImage is { } background) board.ShowOwnGround(background);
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
