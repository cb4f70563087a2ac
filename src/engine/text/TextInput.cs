using System.Diagnostics.CodeAnalysis;

namespace Kite;

/// <summary>
/// A line that the player types into while it is selected. A text longer than its label slides under the caret.
/// </summary>
public sealed class TextInput : Control, IDrag
{
    const float CaretWidth = 4;
    const double BlinkSeconds = 1;

    static readonly TextBlock Ruler = new();

    readonly LineEditor editor = new();
    double litAt;
    float slide;

    /// <summary>Shows the text. It fills its parent, which should be a mask.</summary>
    public Label? Label;

    /// <summary>Shown while the text is empty.</summary>
    public Node? Placeholder;

    /// <summary>A child of the label, which is placed as the caret or stretched over the selection.</summary>
    public Element? Caret;

    /// <summary>0 is no limit.</summary>
    public int CharacterLimit;

    public InputKind Accepts;

    /// <summary>Pressed by Enter, where the field is there for one thing.</summary>
    public ClickControl? Submits;

    public Listeners<string> OnValueChanged { get; } = new();

    /// <summary>Raised when the player leaves the field, with Enter or by pressing elsewhere.</summary>
    public Listeners<string> OnEditEnded { get; } = new();

    public bool IsEditing { get; private set; }

    /// <summary>Setting another text raises <see cref="OnValueChanged"/>.</summary>
    [AllowNull]
    public string Text
    {
        get => editor.Text;
        set
        {
            string before = Text;
            SetSilently(value);
            if (Text != before) OnValueChanged.Raise(Text);
        }
    }

    public void SetSilently(string? text)
    {
        text ??= "";
        if (CharacterLimit > 0 && text.Length > CharacterLimit) text = text[..CharacterLimit];
        if (text == Text) return;
        editor.Reset(text);
        Show();
    }

    /// <summary>Gives the field the caret, as a press would.</summary>
    public void Focus() => Pointers.Selected = Node;

    public override void OnSelected()
    {
        base.OnSelected();
        Input.WantsText = IsEditing = true;
        Show();
    }

    public override void OnDeselected()
    {
        base.OnDeselected();
        if (!IsEditing) return;
        Input.WantsText = IsEditing = false;
        Show();
        OnEditEnded.Raise(Text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        PointAt(pointer.Position, IsWith(Key.Shift));
    }

    public void OnDrag(PointerEvent pointer) => PointAt(pointer.Position, selecting: true);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    protected internal override void OnStep()
    {
        if (!IsEditing) return;
        var before = (Text, editor.Caret, editor.Mark);
        ReadKeys();
        if (before != (Text, editor.Caret, editor.Mark)) Show();
        if (Caret != null) Caret.Enabled = editor.HasSelection || (Time.Real - litAt) % BlinkSeconds < BlinkSeconds / 2;
        if (before.Text != Text) OnValueChanged.Raise(Text);
        if (Input.WasPressed(Key.Enter))
        {
            Leave();
            if (Submits is { IsUsable: true }) Submits.Press();
        }
        else if (!IsUsable) Leave();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Leave();
    }

    protected internal override void OnCopied(Component original, Copier copier)
    {
        OnValueChanged.CopyFixed(((TextInput)original).OnValueChanged, copier);
        OnEditEnded.CopyFixed(((TextInput)original).OnEditEnded, copier);
    }

    void Leave()
    {
        if (!IsEditing) return;
        OnDeselected();
        if (IsSelected) Pointers.Selected = null;
    }

    // A quick hand, or a slow frame: the modifier may be up again before we look.
    static bool IsWith(Key modifier) => Input.IsHeld(modifier) || Input.WasReleased(modifier);

    void ReadKeys()
    {
        if (Input.TypedText.Length > 0) editor.Insert(Input.TypedText, Accepts, CharacterLimit);
        bool selecting = IsWith(Key.Shift), collapses = editor.HasSelection && !selecting;
        if (Input.WasTyped(Key.Left)) editor.MoveTo(collapses ? editor.Start : editor.Previous, selecting);
        if (Input.WasTyped(Key.Right)) editor.MoveTo(collapses ? editor.End : editor.Next, selecting);
        if (Input.WasTyped(Key.Home)) editor.MoveTo(0, selecting);
        if (Input.WasTyped(Key.End)) editor.MoveTo(Text.Length, selecting);
        if (Input.WasTyped(Key.Backspace)) editor.Erase(editor.Previous);
        if (Input.WasTyped(Key.Delete)) editor.Erase(editor.Next);

        // Some keyboards report the key for their third level as Control with Alt.
        if (!(IsWith(Key.Control) || IsWith(Key.Command)) || IsWith(Key.Alt)) return;
        if (Input.WasPressed(Key.A)) editor.SelectAll();
        if (editor.HasSelection && (Input.WasPressed(Key.C) || Input.WasPressed(Key.X))) Clipboard.Text = editor.Selection;
        if (Input.WasPressed(Key.X)) editor.Erase(editor.Caret);
        if (Input.WasTyped(Key.V)) editor.Insert(Clipboard.Text, Accepts, CharacterLimit);
    }

    void PointAt(Vector2 screenPoint, bool selecting)
    {
        if (Label == null || !IsUsable) return;
        float x = Label.Node.FromScreen(screenPoint).X - Label.Rect.Bounds.Left;
        editor.MoveTo(editor.Stops().MinBy(stop => MathF.Abs(XOf(Label, stop) - x)), selecting);
        Show();
    }

    void Show()
    {
        litAt = Time.Real;
        if (Placeholder != null) Placeholder.Active = Text.Length == 0;
        if (Label == null) return;
        Label.Format = Label.Format with { Rich = false, Wrap = false, AutoSize = false, Ellipsis = false };
        Label.Text = Text;
        if (Caret != null) Caret.Node.Active = IsEditing;

        float caret = XOf(Label, editor.Caret), room = MathF.Max(0, Label.Rect.Width - CaretWidth);
        slide = IsEditing ? Math.Clamp(slide, caret - room, caret) : 0;
        slide = Math.Clamp(slide, 0, MathF.Max(0, Advance(Label, Text.Length) - room));
        Label.Rect.AnchoredPosition = Label.Rect.AnchoredPosition with { X = -slide };

        if (Caret == null || !IsEditing) return;
        float start = XOf(Label, editor.Start), width = MathF.Max(CaretWidth, XOf(Label, editor.End) - start);
        Caret.Node.Place(Anchor.Left, start, 0, width, LineBreaker.LineHeight * Label.FontSize);
        Caret.Alpha = editor.HasSelection ? 0.35f : 1;
    }

    /// <summary>How far from the label's left side a place in the text is drawn.</summary>
    float XOf(Label label, int place) =>
        MathF.Max(0, label.Rect.Width - label.PreferredWidth) * label.Align.Fraction().X + Advance(label, place);

    float Advance(Label label, int length)
    {
        Ruler.SetFormat(label.Format);
        Ruler.SetText(Text.AsSpan(0, length));
        return Ruler.Advance();
    }
}
