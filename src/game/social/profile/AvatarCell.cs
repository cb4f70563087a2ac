/*
 * Draws one avatar in the chooser's list, with a ring and a tick when it is chosen. The list
 * reuses cells, so Show may be called many times with different avatars; it fetches a picture only
 * when the number changes. A press hands the number and picture to the owning AvatarSetup.
 */
namespace Quillon;

/// <summary>One of the drawn avatars.</summary>
public sealed class AvatarCell : Component
{
    const float Size = 226;

    public RawImage Art = null!;
    public Shape Ring = null!;
    public Node Tick = null!;

    int number = -1;
    Texture? picture;
    AvatarSetup? owner;

    public static AvatarCell AddTo(Node parent)
    {
        var node = parent.AddChild("Avatar").Place(Anchor.Centre, 0, 0, Size, Size);
        // The ring is a full gold disc under the art. The art is 226 - 24 = 202 across, which
        // leaves a rim of 12 all round.
        var (ring, art) = (node.Box("Ring", Palette.Gold, Picture.Round), node.Art("Art", Picture.Round));
        var tick = node.Box("Tick", Palette.Gold, Picture.Round).Edged(6, Color.Hex(0x1B0D40))
            .Place(Anchor.BottomRight, 0, 0, 68, 68);
        tick.Node.Icon("Icon", "check", 38, Palette.DarkText);
        var cell = new AvatarCell
        {
            Ring = ring.Place(Anchor.Centre, 0, 0, Size, Size),
            Art = art.Place(Anchor.Centre, 0, 0, Size - 24, Size - 24),
            Tick = tick.Node,
        };
        // OnWake looks up this button, so it has to be on the node before the cell.
        node.Pressable();
        return node.Add(cell);
    }

    public void Show(int avatar, bool isChosen, string address, AvatarSetup setup)
    {
        owner = setup;
        (Ring.Node.Active, Tick.Active) = (isChosen, isChosen);
        // The marks above are updated even for the same avatar, because a reload after a choice
        // changes only those. The initial -1 lets avatar 0 load the first time.
        if (number == avatar) return;
        (number, picture) = (avatar, null);
        Art.Texture = null;
        Art.Color = Palette.Plum;
        Node.Name = $"Avatar{avatar}";
        APIManager.instance.DownloadAndSaveInLocalImage(address, "/Avatar/", found =>
        {
            // A late picture must not land in a reused cell: if 5 was asked for and the cell now
            // shows 12, the answer for 5 is ignored.
            if (this == null || number != avatar) return;
            if (found == null)
            {
                setup.Forget(avatar);
                return;
            }
            (picture, Art.Texture, Art.Color) = (found, found, Color.White);
        });
    }

    protected override void OnWake() => Node.Get<Button>()!.OnClick.Add(() => owner?.selectAvatar(number, picture));
}
