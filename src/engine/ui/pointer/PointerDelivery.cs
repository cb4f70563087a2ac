/*
 * Routes a pointer event in two steps: Handler finds the node that takes a kind, and Send calls
 * the components of exactly the node it is given, without climbing to parents. Both rest on
 * Handles, so they agree on who listens. Handler may return null and Send ignores null, so the
 * calls chain without a check.
 */
namespace Kite;

/// <summary>Finds the node that handles a kind of pointer event and calls its components.</summary>
internal static class PointerDelivery
{
    /// <summary>The node itself or the nearest of its parents that handles the kind.</summary>
    public static Node? Handler(Node? node, PointerKind kind)
    {
        for (; node != null; node = node.Parent)
        {
            foreach (var component in node.Components)
                if (Handles(component, kind)) return node;
        }
        return null;
    }

    public static void Send(Node? node, PointerKind kind, PointerEvent pointer)
    {
        if (node == null) return;
        foreach (var component in node.Components)
        {
            // Asked again right before each call, because an earlier component may have switched
            // this one off. It also guarantees that the cast in Call succeeds.
            if (!Handles(component, kind)) continue;
            // The try stands inside the loop, so a component that throws is logged while the next
            // still gets the event, and the caller finishes its own bookkeeping.
            try
            {
                Call(component, kind, pointer);
            }
            catch (Exception error)
            {
                Journal.Error($"{kind} of {component}", error);
            }
        }
    }

    /// <summary>
    /// The first arm judges a trigger by its entries alone, whatever the kind. The last arm stands
    /// for Deselect, and would also catch a new kind that got no arm of its own.
    /// </summary>
    static bool Handles(Component component, PointerKind kind) => component.ActiveAndEnabled && kind switch
    {
        _ when component is PointerTrigger trigger => trigger.Has(kind),
        PointerKind.Enter => component is IPointerEnter,
        PointerKind.Exit => component is IPointerExit,
        PointerKind.Down => component is IPointerDown,
        PointerKind.Up => component is IPointerUp,
        PointerKind.Click => component is IPointerClick,
        PointerKind.PrepareDrag => component is IPrepareDrag,
        PointerKind.BeginDrag => component is IBeginDrag,
        PointerKind.Drag => component is IDrag,
        PointerKind.EndDrag => component is IEndDrag,
        PointerKind.Scroll => component is IScroll,
        PointerKind.Select => component is ISelect,
        _ => component is IDeselect,
    };

    static void Call(Component component, PointerKind kind, PointerEvent pointer)
    {
        switch (kind)
        {
            // Has to come first: a trigger implements none of the interfaces, so the casts below
            // would throw for it.
            case var _ when component is PointerTrigger trigger: trigger.Raise(kind, pointer); break;
            case PointerKind.Enter: ((IPointerEnter)component).OnPointerEnter(pointer); break;
            case PointerKind.Exit: ((IPointerExit)component).OnPointerExit(pointer); break;
            case PointerKind.Down: ((IPointerDown)component).OnPointerDown(pointer); break;
            case PointerKind.Up: ((IPointerUp)component).OnPointerUp(pointer); break;
            case PointerKind.Click: ((IPointerClick)component).OnPointerClick(pointer); break;
            case PointerKind.PrepareDrag: ((IPrepareDrag)component).OnPrepareDrag(pointer); break;
            case PointerKind.BeginDrag: ((IBeginDrag)component).OnBeginDrag(pointer); break;
            case PointerKind.Drag: ((IDrag)component).OnDrag(pointer); break;
            case PointerKind.EndDrag: ((IEndDrag)component).OnEndDrag(pointer); break;
            case PointerKind.Scroll: ((IScroll)component).OnScroll(pointer); break;
            case PointerKind.Select: ((ISelect)component).OnSelected(); break;
            case PointerKind.Deselect: ((IDeselect)component).OnDeselected(); break;
        }
    }
}
