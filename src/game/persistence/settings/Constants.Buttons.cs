namespace Quillon;

// Two ways of making a button answer.
public static partial class Constants
{
    public const float scaleDown = 0.75f, scaleUp = 1, duration = 0.1f;

    const float ButtonLock = 0.25f;

    /// <summary>The object that was last given the press effect.</summary>
    public static Node? lastObj;

    /// <summary>
    /// Lets the object shrink while it is pressed, and click when it is released without a drag. Installed once.
    /// </summary>
    public static void OnButtonEffect(Node target, Action? onClick)
    {
        lastObj = target;
        var trigger = target.GetOrAdd<PointerTrigger>();
        if (trigger.Has(PointerKind.Down)) return;

        bool dragging = false;
        Tween? scaling = null;
        trigger.Add(PointerKind.Down, _ => Scale(scaleDown, drags: false));
        trigger.Add(PointerKind.Up, _ =>
        {
            Scale(scaleUp, dragging);
            if (!dragging && Pointers.Selected == target && target.Get<Button>() is { Interactable: true }) onClick?.Invoke();
        });
        trigger.Add(PointerKind.BeginDrag, _ => Scale(scaleUp, drags: true));
        trigger.Add(PointerKind.Drag, _ => dragging = true);
        trigger.Add(PointerKind.EndDrag, _ => dragging = false);
        trigger.Add(PointerKind.PrepareDrag, _ => { });
        trigger.Add(PointerKind.Scroll, _ => dragging = true);

        void Scale(float size, bool drags)
        {
            dragging = drags;
            scaling?.Kill();
            scaling = target.ScaleTo(new Vector3(size), duration);
        }
    }

    /// <summary>A click locks the button for a quarter of a second and acts after that, so a double tap acts once.</summary>
    public static void AddButtonListnerWithPunchAnimation(
        Button? button, Action<Button>? callback, Action? noDelayCallback = null)
    {
        if (button == null) return;
        button.OnClick.Add(() =>
        {
            button.Interactable = false;
            noDelayCallback?.Invoke();
            button.AfterRealTime(ButtonLock, () =>
            {
                button.Interactable = true;
                callback?.Invoke(button);
            });
        });
    }
}
