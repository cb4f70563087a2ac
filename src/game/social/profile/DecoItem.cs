using Dozir;

namespace Quillon;

/// <summary>A decoration to choose; one that the player's level has not reached says when it will.</summary>
public sealed class DecoItem : Component
{
    public DecoImagesType decoImagesType;

    public DecoImagesInfo imagesInfo = null!;

    /// <summary>None until it has come.</summary>
    public Texture? downloadedImage;

    Shape selectedCircle = null!;
    RawImage frame = null!;
    Button button = null!;

    /// <summary>Over what was out of reach when the list was made.</summary>
    Node? lockedPanel;

    /// <summary>By which a decoration is known.</summary>
    public string? Address => imagesInfo.imageUrl;

    public bool IsSelected { get; private set; }

    public static DecoItem AddTo(
        Node row, DecoImagesType type, DecoImagesInfo info, Vector2 size, Action<DecoItem> onSelect, Action onShown)
    {
        bool isBorder = type == DecoImagesType.PROFILEBORDER;
        float radius = isBorder ? Picture.Round : 40;
        var node = row.AddChild($"{type}{info.unlocksLevel}").Prefer(size.X + 12, size.Y + 12);
        node.Rect.Size = size + new Vector2(12);
        node.PivotAt(Anchor.Centre);
        if (isBorder)
        {
            var picture = node.Art("Picture", Picture.Round, Portraits.Face).Stretch(28, 28, 28, 28);
            Lyr.Utils.EventAsync(new AppEvents.GetProfilePicEvent(own => picture.Texture = own.OrNull() ?? Portraits.Face));
        }
        var item = new DecoItem
        {
            decoImagesType = type,
            imagesInfo = info,
            frame = isBorder
                ? node.AddChild("Frame").Stretch(8, 8, 8, 8).Add(new RawImage { Enabled = false })
                : node.Art("Frame", radius).Stretch(8, 8, 8, 8),
            selectedCircle = node.Box("Selected", Color.Clear, radius + 8).Edged(8, Palette.Gold),
        };
        if (info.isLocked)
        {
            item.lockedPanel = node.Box("Locked", Palette.Night.WithAlpha(0.3f), radius).Stretch(8, 8, 8, 8).Node;
            var level = item.lockedPanel.Badge("Level", "", Palette.Text, height: 50).Place(Anchor.Centre);
            level.Label.Node.Get<UITextLocalize>()!.Show("ID_JOURNEY_LEVEL", info.unlocksLevel);
        }
        item.button = node.Pressable();
        item.button.OnClick.AddFixed(() => onSelect(item));
        MenuSceneHandler.DownLoadImage(info.imageUrl, picture => item.ShowPicture(picture, onShown));
        return node.Add(item);
    }

    /// <summary>The list is from the sign-in, and the player may have come to a higher level since.</summary>
    public void ShowLock()
    {
        bool isLocked = imagesInfo.isLocked && UserStates.Read<UserProfileState>().userVenue < imagesInfo.unlocksLevel;
        lockedPanel?.Active = isLocked;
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
