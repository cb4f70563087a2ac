/// <summary>A press effect for buttons in a scroll view: a drag that starts on the button scrolls and does not click.</summary>
public static class ButtonClickEffect
{
    const float scaleDown = 0.95f, scaleUp = 1, duration = 0.1f;

    public static Node? lastObj { get; private set; }

    public static void AddclickEffect(Node node, ScrollView? scrollView, Action? onClick)
    {
        lastObj = node;
        var button = node.Get<Button>();
        var trigger = node.GetOrAdd<PointerTrigger>();
        // A node that already hears presses is left as it is: a second call adds no second click,
        // and its onClick is dropped.
        if (trigger.Has(PointerKind.Down)) return;

        // Each call has its own flag, shared by the handlers below. Down clears it, so movement
        // before the press does not count.
        bool dragging = false;
        void Become(bool dragged, float scale)
        {
            dragging = dragged;
            node.ScaleTo(scale, duration);
        }

        trigger.Add(PointerKind.Down, _ => Become(dragged: false, scaleDown));
        trigger.Add(PointerKind.Up, _ =>
        {
            // Passes the flag through unchanged, because the click test that follows still reads
            // it.
            Become(dragging, scaleUp);
            if (Pointers.Selected == node && !dragging && button is { Interactable: true }) onClick?.Invoke();
        });
        trigger.Add(PointerKind.BeginDrag, _ => Become(dragged: true, scaleUp));
        trigger.Add(PointerKind.Drag, _ => dragging = true);
        trigger.Add(PointerKind.EndDrag, _ => dragging = false);
        // Scrolling during a press cancels the click too, even without a drag.
        trigger.Add(PointerKind.Scroll, _ => dragging = true);
        if (scrollView == null) return;

        // Hands the same gestures on to the list, so that it moves although they began on the
        // button.
        trigger.Add(PointerKind.PrepareDrag, scrollView.OnPrepareDrag);
        trigger.Add(PointerKind.BeginDrag, scrollView.OnBeginDrag);
        trigger.Add(PointerKind.Drag, scrollView.OnDrag);
        trigger.Add(PointerKind.EndDrag, scrollView.OnEndDrag);
        trigger.Add(PointerKind.Scroll, scrollView.OnScroll);
    }
}
