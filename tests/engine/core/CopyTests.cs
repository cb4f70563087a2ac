/*
 * Checks what Node.Copy carries over. Card is a component with fields of many kinds, and the tests
 * fill one, copy its node and compare the twin. References to nodes and components inside the
 * copied tree must point to their copies, and those to the outside must stay as they are.
 */
namespace Kite.Tests;

public class CopyTests
{
    sealed record Slot(Node Node, string Word);

    sealed class Card : Component
    {
        public Node? Inside, Outside;
        public List<Card> Neighbours = [];
        public Dictionary<string, Slot> Places = [];
        public int[] Numbers = [];
        public Action? Listener;

        /// <summary>
        /// The twin must report 1, so this count is not carried over: a copied 1 and the twin's own
        /// wake would make 2.
        /// </summary>
        int wakes;

        public string Title { get; set; } = "";

        public int Wakes => wakes;

        public string TitleAtWake { get; private set; } = "";

        /// <summary>
        /// Keeps the title seen on waking, which shows that the values are in place before the copy
        /// wakes.
        /// </summary>
        protected override void OnWake() => (wakes, TitleAtWake) = (wakes + 1, Title);
    }

    [Fact]
    public void A_copy_has_the_present_values_and_refers_to_itself() => Isolated.Run(() =>
    {
        var (root, outside) = (new Node("Row"), new Node("Elsewhere"));
        var child = root.AddChild("Child");
        child.Rect.Stretch(left: 10);
        var (card, inner) = (root.Add<Card>(), child.Add<Card>());
        (card.Title, card.Inside, card.Outside, card.Numbers, card.Listener) = ("changed", child, outside, [1, 2], () => { });
        (card.Neighbours, inner.Neighbours, inner.Enabled) = ([inner], [card], false);
        // A record in a dictionary: the copy needs a new Slot, as the old one refers to the
        // original child.
        card.Places["a"] = new Slot(child, "word");

        // The node outside is also the copy's parent, yet it is not part of the copied tree.
        var copy = root.Copy(outside);
        var (twin, innerTwin) = (copy.Get<Card>()!, copy.Child(0).Get<Card>()!);
        Assert.Equal(("Row(Clone)", outside, 1, "changed"), (copy.Name, copy.Parent, twin.Wakes, twin.TitleAtWake));
        Assert.Equal((copy.Child(0), outside), (twin.Inside, twin.Outside));
        Assert.Equal((innerTwin, twin), (twin.Neighbours[0], innerTwin.Neighbours[0]));
        Assert.Equal(new Slot(copy.Child(0), "word"), twin.Places["a"]);
        Assert.Equal(child.Rect.OffsetMin, copy.Child(0).Rect.OffsetMin);
        Assert.False(innerTwin.Enabled);
        Assert.Null(twin.Listener);

        // Writing to the twin's array shows that it does not share the original's.
        twin.Numbers[0] = 9;
        Assert.Equal([1, 2], card.Numbers);
        Assert.Same(inner, card.Neighbours[0]);
    });

    [Fact]
    public void A_copied_button_keeps_its_fixed_listeners_and_they_speak_to_the_copy() => Isolated.Run(() =>
    {
        var original = Template.Build(() =>
        {
            var card = new Node("Card").Add<Card>();
            card.Node.Add<Button>().OnClick.AddFixed(() => card.Title += "fixed ");
            return card;
        });
        // Added after the template was built and not fixed, so the copy must not have it.
        original.Node.Get<Button>()!.OnClick.Add(() => original.Title += "added ");

        var copy = original.Node.Copy();
        copy.Get<Button>()!.Press();
        // The fixed listener captured the original card, yet it must change the copy's title and
        // leave the original's empty.
        Assert.Equal(("fixed ", ""), (copy.Get<Card>()!.Title, original.Title));
    });
}
