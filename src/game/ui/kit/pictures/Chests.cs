/*
 * Builds a treasure chest from flat coloured shapes, with the closed and the open lid both there
 * from the start. Chest adds the parts from back to front, since later children cover earlier
 * ones: shadow, open lid, body, closed lid, lock. Straps lays the same two bands on the body and
 * the closed lid.
 */
namespace Quillon.UI.Kit;

/// <summary>The treasure chest in which large prizes wait.</summary>
public static class Chests
{
    const float Width = 453, BodyHeight = 245, LidHeight = 128, StrapWidth = 40;

    static readonly ShapeFill Gold = ShapeFill.Vertical(Color.Hex(0xFFD964), Color.Hex(0xFF9F2C));
    static readonly ShapeFill LightGold = ShapeFill.Vertical(Color.Hex(0xFFE79A), Color.Hex(0xFFC94F));
    static readonly Color Strap = Color.Hex(0x8B4FE0), Edge = Color.Hex(0xC9781A), Wood = Color.Hex(0x8A4B14);

    /// <summary>
    /// It is closed. A clip opens it by the scale in y of its parts "Lid", which goes, and "OpenLid", which comes.
    /// </summary>
    public static Node Chest(this Node parent, string name)
    {
        var chest = parent.AddChild(name).Place(Anchor.Centre, 0, 0, Width, BodyHeight);
        chest.Box("Shadow", Palette.Night.WithAlpha(0.55f), Picture.Round).Place(Anchor.Bottom, 0, -34, Width + 56, 66);

        var open = chest.AddChild("OpenLid").Place(Anchor.Top, 0, 112, Width + 32, 124).PivotAt(Anchor.Bottom);
        open.Trapezoid("Wood", Wood, 0.88f).Rounding = 22;
        open.Trapezoid("Light", Color.Hex(0xFFF5DC), 0.87f).Place(Anchor.Bottom, 0, 0, 412, 86);
        // Flat until a clip raises it; with the pivot at its lower edge it grows upwards out of
        // the body.
        open.LocalScale = new Vector3(1, 0, 1);

        var body = chest.Box("Body", Edge, 38);
        // Ends 18 above the bottom, where the darker edge stays visible as a rim. The straps take
        // the same 18 to stop level with it.
        body.Node.Box("Face", Color.White, 38).Stretch(bottom: 18).Fill = Gold;
        Straps(body.Node, 18);
        body.Node.Box("Band", Color.Hex(0xB06A35, 0.5f), 0).Band(Anchor.Top, -48, 29);

        // 98 of its 128 stand above the body, so the other 30 overlap it and leave no gap.
        var lid = chest.AddChild("Lid").Place(Anchor.Top, 0, LidHeight - 30, Width + 20, LidHeight).PivotAt(Anchor.Bottom);
        lid.Box("Edge", Edge, 48);
        lid.Box("Face", Color.White, 48).Stretch(bottom: 14).Fill = LightGold;
        Straps(lid, 14);

        var hasp = chest.Box("Lock", Color.Hex(0x6A3BE0), 20).Place(Anchor.Top, 0, -26, 91, 101);
        hasp.Node.Box("Face", Color.Hex(0xA078F5), 20).Stretch(bottom: 8);
        hasp.Node.Box("Hole", Palette.Dusk, Picture.Round).Place(Anchor.Centre, 0, 14, 26, 26);
        hasp.Node.Box("Slit", Palette.Dusk, 6).Place(Anchor.Centre, 0, -8, 12, 34);
        return chest;
    }

    public static Trapezoid Trapezoid(this Node parent, string name, Color color, float lowerWidth) =>
        parent.AddChild(name).Stretch().Add(new Trapezoid { Color = color, LowerWidth = lowerWidth });

    /// <summary>
    /// The part must have its size by now, as the straps' height comes from it: 245 - 18 = 227 on
    /// the body.
    /// </summary>
    static void Straps(Node part, float foot)
    {
        foreach (int side in (int[])[-1, 1])
            part.Box("Strap", Strap, 0).Place(Anchor.Bottom, 135 * side, foot, StrapWidth, part.Rect.Height - foot);
    }
}
