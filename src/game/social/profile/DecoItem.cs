using Dozir;

namespace Quillon;

/// <summary>A decoration to choose; one that the player's level has not reached says when it will.</summary>
public sealed class DecoItem : Component
{
    public DecoImagesType decoImagesType;

    public DecoImagesInfo imagesInfo = null!;

    /// <summary>None until it has come.</summary>
    public Texture? downloadedImage;

    /// <summary>What the level that unlocks it takes below a decoration.</summary>
    public const float LevelHeight = 40;

    /// <summary>Beyond the decoration, for the mark of the chosen one.</summary>
    const float Rim = 8;

    /// <summary>What locked ones keep of their light in a landscape window.</summary>
    const float Locked = 0.7f;

    Node look = null!, level = null!;
    CanvasGroup light = null!;
    UITextLocalize use = null!;

    /// <summary>On a ground for boards, the player's picture, as on a board. There is room for it in a landscape window.</summary>
    Node? player;

    bool isLocked;
    Shape selectedCircle = null!;
    RawImage frame = null!;
    Button button = null!;

    /// <summary>By which a decoration is known.</summary>
    public string? Address => imagesInfo.imageUrl;

    public bool IsSelected { get; private set; }

    public bool IsUsed { set => use.Show(value ? "ID_INUSE" : "ID_USE"); }

    public static DecoItem AddTo(Node row, DecoImagesType type, DecoImagesInfo info, Action<DecoItem> onSelect, Action onShown)
    {
        bool isBorder = type == DecoImagesType.PROFILEBORDER;
        float radius = isBorder ? Picture.Round : 40;
        var node = row.AddChild($"{type}{info.unlocksLevel}").PivotAt(Anchor.Centre);
        var look = node.AddChild("Look");
        if (isBorder)
        {
            const float Within = 0.14f;
            AddFace(look).Node.Rect.Set(new(Within), new(1 - Within), new(0.5f), default, default);
        }
        var frame = isBorder ? look.AddChild("Frame").Add(new RawImage { Enabled = false }) : look.Art("Frame", radius);
        Node? player = null;
        if (type == DecoImagesType.LEADERBOARDBANNER)
        {
            player = look.AddChild("Player").Stretch();
            AddFace(player).Place(Anchor.Left, 20, 0, 70, 70);
        }
        var level = node.Row("Level", 8).Band(Anchor.Bottom, 0, LevelHeight).Node;
        level.Icon("Lock", "lock", 28, Palette.SoftText);
        level.Words("Text", "", TextStyle.Name.Sized(30).In(Palette.SoftText)).Show("ID_JOURNEY_LEVEL", info.unlocksLevel);
        var item = new DecoItem
        {
            decoImagesType = type,
            imagesInfo = info,
            look = look,
            light = look.Add(new CanvasGroup()),
            player = player,
            level = level,
            use = node.Words("Use", "", TextStyle.Name.Sized(30).In(Palette.SoftText)).Band(Anchor.Bottom, 0, LevelHeight),
            frame = frame.Stretch(Rim, Rim, Rim, Rim),
            selectedCircle = look.Box("Selected", Color.Clear, radius + Rim).Edged(Rim, Palette.Gold),
            button = node.Pressable(),
        };
        item.button.OnClick.AddFixed(() => onSelect(item));
        MenuSceneHandler.DownLoadImage(info.imageUrl, picture => item.ShowPicture(picture, onShown));
        return node.Add(item);
    }

    /// <summary>Fits the decoration into that room, above its level. A border stays round.</summary>
    public void Arrange(Vector2 room)
    {
        if (decoImagesType == DecoImagesType.PROFILEBORDER) room = new(Math.Min(room.X, room.Y));
        look.Place(Anchor.Top, 0, 0, room.X, room.Y);
        if (player is not null) frame.Color = Page.IsWide ? LeaderBoardItem.OwnTint : Color.White;
        player?.Active = Page.IsWide;
        ShowState();
    }

    /// <summary>The list is from the sign-in, and the player may have come to a higher level since.</summary>
    public void ShowPlayer()
    {
        var profile = UserStates.Read<UserProfileState>();
        isLocked = imagesInfo.isLocked && profile.userVenue < imagesInfo.unlocksLevel;
        button.Interactable = !isLocked;
        ShowState();
    }

    public void ChangeSelection(bool on)
    {
        IsSelected = on;
        selectedCircle.Node.Active = on;
    }

    static RawImage AddFace(Node place)
    {
        var picture = place.Art("Picture", Picture.Round, Portraits.Face);
        Lyr.Utils.EventAsync(new AppEvents.GetProfilePicEvent(own => picture.Texture = own.OrNull() ?? Portraits.Face));
        return picture;
    }

    void ShowState()
    {
        level.Active = isLocked;
        use.Node.Active = Page.IsWide && !isLocked;
        light.Alpha = Page.IsWide && isLocked ? Locked : 1;
    }

    void ShowPicture(Texture? picture, Action onShown)
    {
        if (picture == null || frame == null) return;
        (frame.Enabled, downloadedImage) = (true, frame.Texture = picture);
        if (IsSelected) onShown();
    }
}
