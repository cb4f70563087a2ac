namespace Kite;

/// <summary>What a pointer can do to a node. A component hears of a kind by implementing the interface of that name.</summary>
public enum PointerKind
{
    Enter,
    Exit,
    Down,
    Up,
    Click,
    PrepareDrag,
    BeginDrag,
    Drag,
    EndDrag,
    Scroll,
    Select,
    Deselect,
}

public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }

public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }

/// <summary>Goes to whoever took the press, wherever the pointer is by then, or when a drag takes the press away.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }

public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>At the press, to the node that would get the drag.</summary>
public interface IPrepareDrag { void OnPrepareDrag(PointerEvent pointer); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }

/// <summary>Only a node with this handler gets the other drag events.</summary>
public interface IDrag { void OnDrag(PointerEvent pointer); }

public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }

public interface IScroll { void OnScroll(PointerEvent pointer); }

public interface ISelect { void OnSelected(); }

public interface IDeselect { void OnDeselected(); }
