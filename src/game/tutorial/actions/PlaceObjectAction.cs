using Quillon;

namespace Lyr;

/// <summary>The kind of label that a text goes to; both are the same here.</summary>
public enum PlaceObjectKey { Text, RichText }

/// <summary>A text, or a text's id, and the name of the label in the placed object that shows it.</summary>
public sealed record PlaceObjectInfo(string childName, PlaceObjectKey key, string value1);

/// <summary>Darkens the screen and puts a template at the target: a pointer, or a popup that says what to do.</summary>
public sealed class PlaceObjectAction : BaseAction
{
    /// <summary>In front of raised targets and message boxes.</summary>
    const int Order = 102;

    const float GlideSeconds = 0.25f;

    public AssetID? asset;
    public Vector3 offset;
    public TargetGUID? targetObj;
    public string childName = "";
    public List<PlaceObjectInfo> keyPairs = [];

    /// <summary>Above the target, or below one near the top, and not beyond the screen's sides.</summary>
    public bool isObjectAutoPosition = true;

    Node? objectToBePlaced, anchor;
    Rect seenAt;

    public PlaceObjectAction() => showTint = true;

    static TutorialCanvas Canvas => TutorialManager.Instance.GetCanvas()!;

    static Node Overlay => Canvas.Node;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        (asset, targetObj) = (new(row.Asset), new(row.TargetID));
        offset = TutorialManager.StringToVector3(row.Offset);
        keyPairs.Add(new(row.Title, PlaceObjectKey.RichText, row.Message));
        isObjectAutoPosition = TutorialManager.StringToBool(row.SpecialFlag);
        childName = attributes.GetValueOrDefault("childname", "");
    }

    public override void OnEnter()
    {
        objectToBePlaced = TutorialManager.Instance.FindPrefabById(asset?.id)?.Make(Overlay);
        if (objectToBePlaced is not null)
        {
            ApplyKeyPairs(objectToBePlaced);
            objectToBePlaced.Find(TutorialContent.GoOn)?.Active = TutorialManager.Instance.GoesOnAnywhere;
            objectToBePlaced.Active = false;
        }
        FindTarget(targetObj);
    }

    public override void OnTargetFound(TutorialTarget target)
    {
        anchor = FindChild(target.Node, childName);
        if (objectToBePlaced is null || anchor is null) return;
        objectToBePlaced.Active = true;
        objectToBePlaced.Get<TutorialTarget>()?.SetLayer(Order);
        Place(objectToBePlaced, anchor);

        // From step to step a popup glides on, where it would else vanish and come again.
        if (Canvas.LastLeft.Frame != Time.Frame || !objectToBePlaced.HasRect) return;
        var (rect, end) = (objectToBePlaced.Rect, objectToBePlaced.Rect.AnchoredPosition);
        rect.AnchoredPosition = Canvas.LastLeft.Place;
        rect.MoveTo(end, GlideSeconds).InRealTime();
    }

    /// <summary>Keeps to a target that moves, and leaves with one that is hidden.</summary>
    public override void Update()
    {
        if (objectToBePlaced is null || anchor is null) return;
        objectToBePlaced.Active = anchor != null && anchor.ActiveInHierarchy;
        if (objectToBePlaced.Active && anchor!.HasRect && anchor.ScreenBox() != seenAt) Place(objectToBePlaced, anchor);
    }

    public override void OnExit()
    {
        if (objectToBePlaced.OrNull() is { Active: true, HasRect: true } placed)
            Canvas.LastLeft = (Time.Frame, placed.Rect.AnchoredPosition);
        objectToBePlaced.OrNull()?.Destroy();
        objectToBePlaced = anchor = null;
    }

    void ApplyKeyPairs(Node placed)
    {
        foreach (var pair in keyPairs)
        {
            if (placed.Find(pair.childName)?.Get<Label>() is not { } label) continue;
            if (label.Node.Get<UITextLocalize>() is { } words) words.Show(pair.value1);
            else label.Text = pair.value1;
        }
    }

    void Place(Node placed, Node at)
    {
        if (!at.HasRect)
        {
            PlaceAtThing(placed, at);
            return;
        }
        seenAt = at.ScreenBox();
        if (!placed.HasRect)
        {
            placed.Position = at.Position;
            return;
        }

        // The canvas may stand elsewhere than the target's, but both are seen on the same screen.
        var middle = Overlay.FromScreen(seenAt.Center);
        var pushed = isObjectAutoPosition ? AutoPosition(placed, middle) : Vector2.Zero;
        placed.LocalPosition = new Vector3(middle + pushed + offset.XY(), 0);
        placed.Get<TutorialArrowAutoPosition>()?.AutoPosition(offset.X + pushed.X, offset.Y + pushed.Y);
    }

    /// <summary>How far the object has to stand off the target's middle.</summary>
    Vector2 AutoPosition(Node placed, Vector2 middle)
    {
        Layout.Now(placed);
        var (screen, size) = (Overlay.Rect.Size, placed.Rect.Size);
        float away = (size.Y + seenAt.Height / Overlay.Get<Canvas>()!.Scale) / 2;
        bool below = middle.Y > screen.Y / 4 || middle.Y + away + size.Y / 2 > screen.Y / 2;
        var (room, side) = (Page.Around(seenAt.Center), size.X / 2 + Places.Margin);
        float x = Math.Clamp(middle.X, Overlay.FromScreen(room.Min).X + side, Overlay.FromScreen(room.Max).X - side);
        return new(x - middle.X, below ? -away : away);
    }

    static void PlaceAtThing(Node placed, Node thing)
    {
        if (Camera.Main is not { } eye) return;
        if (placed.HasRect) placed.LocalPosition = new Vector3(Overlay.FromScreen(eye.WorldToScreen(thing.Position).XY()), 0);
        else placed.Position = thing.Position;
    }
}
