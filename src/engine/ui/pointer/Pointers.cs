/*
 * Step runs the pointers for a frame: each touch goes through Follow, which moves its pointer and
 * then presses, drags or releases it, and the mouse's own position and wheel come after. What a
 * press began is kept in the PointerEvent until Release, so later events reach the nodes chosen at
 * the press. Nodes are found by Look, which refills the shared Hits, and events leave through
 * PointerDelivery.
 */
using static Kite.PointerDelivery;

namespace Kite;

/// <summary>Turns the mouse and fingers into events on the nodes that are drawn under them.</summary>
public static class Pointers
{
    /// <summary>How many pixels a press may move and still be a click.</summary>
    public const float DragThreshold = 10;

    static readonly PointerEvent Mouse = new();
    /// <summary>
    /// The mouse stays in the list with id 0, so a touch with that id drives the same object.
    /// </summary>
    static readonly List<PointerEvent> All = [Mouse];
    static readonly DrawList Drawn = new();
    static readonly List<Element> Hits = [];

    /// <summary>The control that was pressed last; a press on anything else clears it.</summary>
    public static Node? Selected
    {
        get => field.OrNull();
        set
        {
            // The new value is stored before either event goes out, so handlers that read Selected
            // already see it.
            if (ReferenceEquals(field, value)) return;
            var former = field;
            field = value;
            Send(former, PointerKind.Deselect, Mouse);
            Send(value, PointerKind.Select, Mouse);
        }
    }

    /// <summary>Whether a click of the mouse would press something.</summary>
    internal static bool CanClick => Handler(Mouse.Over, PointerKind.Click)?.Get<Control>() is { IsUsable: true };

    /// <summary>Every element that catches the pointer at a screen point, front first.</summary>
    public static List<Element> Under(Vector2 point)
    {
        Look(point);
        // A copy, because the next look-up clears Hits.
        return [.. Hits];
    }

    /// <summary>Whether the mouse, or the finger with that id, is over something that catches it.</summary>
    public static bool IsOverInterface(int id = 0) => Find(id) is { } pointer && FrontAt(pointer.Position) is not null;

    internal static void Step()
    {
        bool mouseMoved = false;
        foreach (var touch in Input.Touches)
        {
            mouseMoved |= touch.Id == Mouse.Id;
            Follow(Find(touch.Id) ?? Take(touch.Id), touch);
        }
        // A touch with the mouse's id has moved it already, and a second Move would overwrite its
        // Movement. A turned wheel forces a Move even at rest, so that Over is fresh when the
        // scroll is sent below.
        if (!mouseMoved && (Input.PointerPosition != Mouse.Position || Input.Wheel != default))
            Move(Mouse, Input.PointerPosition);
        else if (!Mouse.IsDown && Mouse.Position != default && CanvasRenderer.Shown is { } shown)
            // The mouse rests, but what lies below it may have moved.
            Hover(Mouse, FrontAt(Mouse.Position, shown));

        if (Input.Wheel == default) return;
        // With shift the wheel turns sideways. Some systems see to that themselves.
        Mouse.Wheel = Input.IsHeld(Key.Shift) && Input.Wheel.X == 0 ? new Vector2(-Input.Wheel.Y, 0) : Input.Wheel;
        Send(Handler(Mouse.Over, PointerKind.Scroll), PointerKind.Scroll, Mouse);
    }

    static void Follow(PointerEvent pointer, Touch touch)
    {
        bool began = touch.Phase == TouchPhase.Began;
        // A new touch on a pointer that is still down first ends the old press, so its nodes get
        // Up and EndDrag before Press overwrites them.
        if (began && pointer.IsDown) Release(pointer, mayClick: false);
        if (!began && !touch.IsOver && touch.Position == pointer.Position) return;

        Move(pointer, touch.Position);
        if (began) Press(pointer);
        else if (pointer.IsDown && pointer.Movement != default) Drag(pointer);
        // An end in a phase other than Ended still sends Up, but no click.
        if (touch.IsOver && pointer.IsDown) Release(pointer, mayClick: touch.Phase == TouchPhase.Ended);
    }

    static void Move(PointerEvent pointer, Vector2 position)
    {
        pointer.Movement = position - pointer.Position;
        pointer.Position = position;
        Hover(pointer, FrontAt(position));
    }

    /// <summary>The pointer is inside the node under it and inside all of that node's parents.</summary>
    static void Hover(PointerEvent pointer, Node? over)
    {
        pointer.Over = over;
        // Goes backwards because entries are removed on the way. From button A to button B in one
        // panel, A gets Exit and B gets Enter, while the panel stays entered and hears nothing.
        for (int i = pointer.Entered.Count - 1; i >= 0; i--)
        {
            var entered = pointer.Entered[i];
            if (over is not null && over.IsWithin(entered)) continue;
            pointer.Entered.RemoveAt(i);
            Send(entered, PointerKind.Exit, pointer);
        }
        for (var node = over; node != null; node = node.Parent)
        {
            if (pointer.Entered.Contains(node)) continue;
            pointer.Entered.Add(node);
            Send(node, PointerKind.Enter, pointer);
        }
    }

    static void Press(PointerEvent pointer)
    {
        pointer.IsDown = true;
        pointer.IsDragging = pointer.DragsAtOnce = false;
        // Move measured this from the pointer's last place, which for a reused object may be where
        // another finger was.
        pointer.Movement = default;
        pointer.PressPosition = pointer.Position;
        pointer.Clickable = Handler(pointer.Over, PointerKind.Click);
        // The three nodes are chosen separately and before any event, so a child may take the
        // press while its parent gets the click or the drag.
        pointer.Pressed = Handler(pointer.Over, PointerKind.Down) ?? pointer.Clickable ?? Handler(pointer.Over, PointerKind.Up);
        pointer.Dragged = Handler(pointer.Over, PointerKind.Drag);

        Selected = NearestUsableControl(pointer.Over);
        Send(pointer.Pressed, PointerKind.Down, pointer);
        Send(pointer.Dragged, PointerKind.PrepareDrag, pointer);
    }

    static void Drag(PointerEvent pointer)
    {
        if (pointer.Dragged == null) return;
        if (!pointer.IsDragging)
        {
            // Measured straight from the press, not along the path: 6 across and 8 up make 10 and
            // start the drag, 6 and 7 make about 9.2 and do not.
            if (!pointer.DragsAtOnce && Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold) return;
            pointer.IsDragging = true;
            pointer.Clickable = null;
            Send(pointer.Dragged, PointerKind.BeginDrag, pointer);
            // A button inside a dragged list gets its Up now and is forgotten, so Release does not
            // send a second one. A node that has both roles keeps its Up until the release.
            if (pointer.Pressed != pointer.Dragged)
            {
                Send(pointer.Pressed, PointerKind.Up, pointer);
                pointer.Pressed = null;
            }
        }
        Send(pointer.Dragged, PointerKind.Drag, pointer);
    }

    static void Release(PointerEvent pointer, bool mayClick)
    {
        pointer.IsDown = false;
        Send(pointer.Pressed, PointerKind.Up, pointer);
        // Clicks only if the release finds the same click handler as the press. After a drag
        // Clickable is null, so nothing is clicked.
        if (mayClick && pointer.Clickable == Handler(pointer.Over, PointerKind.Click))
            Send(pointer.Clickable, PointerKind.Click, pointer);
        if (pointer.IsDragging) Send(pointer.Dragged, PointerKind.EndDrag, pointer);

        // Cleared only after the events, so handlers of Up and EndDrag can still see that it was a
        // drag.
        pointer.IsDragging = false;
        pointer.Pressed = pointer.Clickable = pointer.Dragged = null;
        // A lifted finger is over nothing, which also empties Entered before the object is reused;
        // the mouse goes on hovering.
        if (pointer != Mouse) Hover(pointer, null);
    }

    static Node? NearestUsableControl(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<Control>() is { IsUsable: true }) return node;
        return null;
    }

    static Node? FrontAt(Vector2 point, DrawList? known = null)
    {
        Look(point, known);
        return Hits.Count > 0 ? Hits[0].Node : null;
    }

    static void Look(Vector2 point, DrawList? known = null)
    {
        Hits.Clear();
        // Without a known list the drawn elements are gathered anew for this look-up.
        if (known is null) Drawn.Gather();
        (known ?? Drawn).Hit(point, Hits);
    }

    static PointerEvent? Find(int id)
    {
        foreach (var pointer in All)
            if (pointer.Id == id) return pointer;
        return null;
    }

    static PointerEvent Take(int id)
    {
        // Reuses a finger's object that is not down, so the list grows only when more fingers are
        // down at once than before.
        var free = All.Find(pointer => pointer != Mouse && !pointer.IsDown);
        if (free is null) All.Add(free = new PointerEvent());
        free.Id = id;
        return free;
    }
}
