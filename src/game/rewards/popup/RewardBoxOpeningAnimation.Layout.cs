/*
 * Builds the scene in which a chest opens and a won song rises from it, and holds the clip that
 * moves it. Build creates the nodes and registers the clip under OpeningClip, the key that Open
 * plays. The clip finds its targets by path, so node names in Build and track names in Opening
 * must change together. Reveal makes an instance from the template, fills in song and singer, and
 * Open shows the continue button once the clip has ended.
 */
using Quillon.UI;

namespace Quillon;

public sealed partial class RewardBoxOpeningAnimation
{
    const string TemplatePath = "uiprefabs/BoxOpeningPopup";
    /// <summary>
    /// Shared by Build and the clip, so that things come to rest where they were placed. The chest
    /// falls to -350, hops to -260 and then to -324, and the song starts at -290 on its way up to
    /// 536.
    /// </summary>
    const float ChestY = -350, CoverY = 536, CoverSize = 533;

    RawImage songCover = null!;
    UITextLocalize songName = null!;
    Label singerName = null!;
    Button continueButton = null!;
    ClipPlayer BoxOpeningAnim = null!;

    /// <summary>The chest drops in and hops twice, the lid flies open, and the song rises in a beam of light.</summary>
    static MotionClip Opening { get; } = new MotionClip()
        .Track("Chest", Channel.AnchoredY, (0, 1300), (0.28f, ChestY, Ease.InQuad), (0.4f, ChestY + 90, Ease.OutQuad),
            (0.52f, ChestY, Ease.InQuad), (0.58f, ChestY + 26, Ease.OutQuad), (0.64f, ChestY, Ease.InQuad))
        .Track("Chest", Channel.ScaleY, (0.28f, 1), (0.33f, 0.88f), (0.42f, 1), (0.72f, 1), (0.82f, 0.84f), (0.92f, 1, Ease.OutBack))
        .Track("Chest/Lid", Channel.ScaleY, (0.82f, 1), (0.9f, 0, Ease.InQuad))
        .Track("Chest/OpenLid", Channel.ScaleY, (0.86f, 0), (1.04f, 1, Ease.OutBack))
        .Track("Rays", Channel.Alpha, (0.86f, 0), (1.3f, 0.45f))
        .Track("Beam", Channel.Alpha, (0.86f, 0), (1.1f, 0.42f))
        .Track("Song", Channel.AnchoredY, (0.9f, ChestY + 60), (1.45f, CoverY, Ease.OutBack))
        .Track("Song", Channel.Scale, (0.9f, 0), (1.45f, 1, Ease.OutBack))
        .Track("Confetti", Channel.Active, (0, 0), (1.1f, 0), (1.11f, 1))
        .Track("Name", Channel.Alpha, (1.45f, 0), (1.7f, 1))
        .Track("Singer", Channel.Alpha, (1.6f, 0), (1.85f, 1));

    public static void Register() => Content.RegisterTemplate(TemplatePath, Build);

    static Node Build()
    {
        var root = new Node(nameof(RewardBoxOpeningAnimation));
        root.Add(new Canvas { Order = CanvasOrders.Reward });
        root.Backdrop();
        root.Rays("Rays").Place(Anchor.Centre, 0, 300);
        root.Trapezoid("Beam", Color.Hex(0xFFF1D6), 0.5f).Place(Anchor.Centre, 0, 60, 800, 620).UpperAlpha = 0;
        var chest = root.Chest("Chest");
        // Place takes a size too, so the chest's own is passed back unchanged.
        chest.Place(Anchor.Centre, 0, ChestY, chest.Rect.Width, chest.Rect.Height);

        var song = root.AddChild("Song").Place(Anchor.Centre, 0, CoverY, CoverSize, CoverSize);
        // Tilts frame and cover together; no track of the clip touches the angle.
        song.LocalAngles = new Vector3(0, 0, 3);
        // Negative insets let the frame stand out by 12 on each side, 557 against the cover's 533.
        song.Box("Frame", Color.White, 112).Shadowed().Stretch(-12, -12, -12, -12);
        var box = new RewardBoxOpeningAnimation
        {
            songCover = song.Art("Cover", 100),
            songName = root.Words("Name", "", TextStyle.Title.Sized(88)).Place(Anchor.Centre, 0, 160, 960, 110),
            singerName = root.Text("Singer", "", TextStyle.Name.Sized(40).ForNames.In(Palette.WarmText))
                .Place(Anchor.Centre, 0, 78, 960, 60),
            continueButton = root.PrimaryButton("Continue", "ID_CONTINUE", textSize: 64).Place(Anchor.Centre, 0, -723, 800, 176),
            BoxOpeningAnim = root.Add(new ClipPlayer { Clips = { [OpeningClip] = Opening } }),
        };
        // Hidden from the start, as in the clip, which switches it on only at 1.11.
        root.Confetti("Confetti").Hidden();
        return root.Add(box).Node;
    }
}
