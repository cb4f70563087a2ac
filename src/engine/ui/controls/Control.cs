namespace Kite;

/// <summary>Something to press. It is hit through any element at or below its node that catches the pointer.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelect, IDeselect
{
    bool held;

    /// <summary>Raised when the control should look different: pressed, hovered, selected or no longer interactable.</summary>
    public event Action? StateChanged;

    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>The element that is tinted with <see cref="Colors"/>, if any.</summary>
    public Element? Target;

    public ControlColors Colors
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    } = ControlColors.Default;

    public bool IsHovered { get; private set; }

    /// <summary>Held down with the pointer still on it.</summary>
    public bool IsPressed => held && IsHovered && Interactable;

    public bool IsSelected => Pointers.Selected == Node;

    /// <summary>Shown, enabled and interactable, and so are all canvas groups above it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!Interactable || !Enabled || !Node.ActiveInHierarchy) return false;
            for (var node = Node; node is not null; node = node.Parent)
                if (node.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
            return true;
        }
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        held = IsUsable;
        Hover(true);
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        held = false;
        ShowState();
    }

    public virtual void OnPointerEnter(PointerEvent pointer) => Hover(true);

    public virtual void OnPointerExit(PointerEvent pointer) => Hover(false);

    public virtual void OnSelected() => ShowState();

    public virtual void OnDeselected() => ShowState();

    protected override void OnEnabled() => ShowState();

    protected override void OnDisabled()
    {
        held = false;
        Hover(false);
    }

    void Hover(bool inside)
    {
        IsHovered = inside;
        ShowState();
    }

    void ShowState()
    {
        if (Target != null)
        {
            Target.StateTint = !Interactable ? Colors.Disabled
                : IsPressed ? Colors.Pressed
                : IsSelected ? Colors.Selected
                : IsHovered ? Colors.Hovered
                : Colors.Normal;
        }
        StateChanged?.Invoke();
    }
}
