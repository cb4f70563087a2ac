/*
 * Builds the node tree of the lobby card and wires its parts into a Lobbysongcard. Register must
 * run before the template can be used by name; Build then makes one blank card, which
 * Assigndetails fills with a song. All writing hangs under Words, apart from the cover, so that
 * one CanvasGroup governs it.
 */
namespace Quillon;

public sealed partial class Lobbysongcard
{
    public const float Width = 640, Height = 698;

    const float Side = 44;

    public static void Register() => Content.RegisterTemplate("LobbyCard", Build);

    static Node Build()
    {
        var holder = new Node();
        var look = holder.Card("LobbyCard", "", "", height: Height).Place(Anchor.Centre, 0, 0, Width, Height);
        var node = look.Node;
        node.Pressable();
        var words = node.AddChild("Words").Stretch();
        look.Title.Node.SetParent(words);
        look.Detail.Node.SetParent(words);

        var top = words.Row("Top", 12, Anchor.Left).Band(Anchor.Top, -40, 56, Side).Node;
        var difficulty = top.Badge("Difficulty", "", Color.White);
        var stored = top.Icon("Stored", "stored", 40).Hidden();
        var heart = words.Icon("Heart", "heart", 60).Place(Anchor.TopRight, -38, -38);
        // The press area is larger than the heart and centred on it: 38 margin + 60 icon + 38 =
        // 136.
        var like = words.AddChild("Like").Place(Anchor.TopRight, 0, 0, 136, 136).Pressable();

        // A long name gives way to the bars beside it.
        var name = words.Row("Name", 18, Anchor.Left).Band(Anchor.Bottom, 100, 80, Side).Node;
        look.Title.Node.SetParent(name);
        var beats = Equaliser.AddTo(name, "Equaliser");

        // AddTutorialTargetToChild takes this pill's child 1, so the order of its children
        // matters.
        var medal = words.Pill("Medal", "medal", Palette.SoftText, "").Place(Anchor.BottomRight, -32, 190);
        medal.Ground.CatchesPointer = true;
        var card = node.Add(new Lobbysongcard
        {
            songcoverimg = look.Art,
            songname = look.Title,
            songScoreText = look.Detail,
            songmodetext = difficulty,
            accumulatedScore = medal,
            Masteryleaderboardbutton = medal.Node.Pressable(),
            LikeButton = like,
            stars = words.Stars("Stars", 58).Place(Anchor.BottomRight, -36, 40),
            starsToCome = words.Pill("StarsToCome", "star", Palette.Gold, "ID_LOBBY_STARSTOCOME", 64).Place(Anchor.TopLeft, Side, -112),
            equilizerCtrl = beats,
            clipAvailableIcon = stored.Node,
            Words = words.Add<CanvasGroup>(),
            heart = heart,
        });
        // Detach the card first, or it would be destroyed along with its temporary holder.
        card.Node.SetParent(null);
        holder.DestroyNow();
        return card.Node;
    }
}
