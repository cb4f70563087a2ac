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

    Node look = null!, level = null!;
    Shape selectedCircle = null!;
    RawImage frame = null!;
    Button button = null!;

    /// <summary>By which a decoration is known.</summary>
    public string? Address => imagesInfo.imageUrl;

    public bool IsSelected { get; private set; }

    public static DecoItem AddTo(Node row, DecoImagesType type, DecoImagesInfo info, Action<DecoItem> onSelect, Action onShown)
    {
        bool isBorder = type == DecoImagesType.PROFILEBORDER;
        float radius = isBorder ? Picture.Round : 40;
        var node = row.AddChild($"{type}{info.unlocksLevel}").PivotAt(Anchor.Centre);
        var look = node.AddChild("Look");
        if (isBorder)
        {
            const float Within = 0.14f;
            var picture = look.Art("Picture", Picture.Round, Portraits.Face);
            picture.Node.Rect.Set(new(Within), new(1 - Within), new(0.5f), default, default);
            Lyr.Utils.EventAsync(new AppEvents.GetProfilePicEvent(own => picture.Texture = own.OrNull() ?? Portraits.Face));
        }
        var frame = isBorder ? look.AddChild("Frame").Add(new RawImage { Enabled = false }) : look.Art("Frame", radius);
        var level = node.Row("Level", 8).Band(Anchor.Bottom, 0, LevelHeight).Node;
        level.Icon("Lock", "lock", 28, Palette.SoftText);
        level.Words("Text", "", TextStyle.Name.Sized(30).In(Palette.SoftText)).Show("ID_JOURNEY_LEVEL", info.unlocksLevel);
        var item = new DecoItem
        {
            decoImagesType = type,
            imagesInfo = info,
            look = look,
            level = level,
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
    }

    /// <summary>The list is from the sign-in, and the player may have come to a higher level since.</summary>
    public void ShowLock()
    {
        bool isLocked = imagesInfo.isLocked && UserStates.Read<UserProfileState>().userVenue < imagesInfo.unlocksLevel;
        level.Active = isLocked;
        button.Interactable = !isLocked;
    }

    public void ChangeSelection(bool on)
    {
        IsSelected = on;
        selectedCircle.Node.Active = on;
    }

    void ShowPicture(Texture? picture, Action onShown)
    {
        if (picture == null || frame == null) return;
        (frame.Enabled, downloadedImage) = (true, frame.Texture = picture);
        if (IsSelected) onShown();
    }
}
