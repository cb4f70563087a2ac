namespace Kite;

/// <summary>An invisible rectangle that catches the pointer.</summary>
public sealed class PointerArea : Element
{
    public PointerArea() => CatchesPointer = true;

    protected internal override bool IsBlank => true;

    protected override void Draw(Painter painter, in Brush brush) { }
}
