/*
 * Shows a card with a picture, two texts and one or two buttons, and runs the callback of the
 * button that was pressed. Create gets the card through Make, which refuses while another one
 * stands, and UpdateInfo fills it and binds the buttons. Both buttons lead to Answer, which takes
 * the first press, waits, destroys the card and then calls back. The static popup field ties these
 * calls together and lets UpdateBG reach the open card.
 */
using Lyr;
using Lyr.UI;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// Asks the player for something before the system does, such as access to pictures. There is one at a time, beside the
/// queue of the game's other popups.
/// </summary>
public sealed class UPopup : Component, IBackKeyTarget
{
    public const string TemplatePath = "uiprefabs/AccessRequest";

    const float PictureSize = 256;

    public UITextLocalize title = null!, descript = null!;
    public Button bt1 = null!, bt2 = null!;

    /// <summary>A round picture on the card's rim. Its first child stands in for it.</summary>
    public Image bgimg = null!;

    /// <summary>
    /// When true, the back key does nothing and the player has to press a button.
    /// </summary>
    public bool dontDestroyOnBack;

    /// <summary>Seconds from the press to the answer.</summary>
    public float delayTime = 0.5f;

    static UPopup? popup;
    bool isAnswered;

    public static bool Isexists => popup != null;

    /// <summary>Asks with one button.</summary>
    public static void Create(string title, string description, string label, Action? callback, Sprite? background = null) =>
        Make()?.UpdateInfo(title, description, label, callback, background);

    /// <summary>Asks with two buttons.</summary>
    public static void Create(string title, string description, string firstLabel, Action? firstCallback, string secondLabel,
        Action? secondCallback) =>
        Make()?.UpdateInfo(title, description, firstLabel, secondLabel, firstCallback, secondCallback);

    /// <summary>For a picture that arrives late.</summary>
    public static void UpdateBG(Sprite sprite) => popup.OrNull()?.Updatebg(sprite);

    public void UpdateInfo(string titleText, string description, string label, Action? callback, Sprite? background)
    {
        // The shared overload also labels and binds the second button, which is therefore hidden
        // only afterwards.
        UpdateInfo(titleText, description, label, "", callback, null);
        bt2.Node.Active = false;
        if (background is not null) Updatebg(background);
    }

    public void UpdateInfo(string titleText, string description, string firstLabel, string secondLabel, Action? firstCallback,
        Action? secondCallback)
    {
        title.Show(titleText);
        descript.Show(description);
        bt1.Show(firstLabel);
        bt2.Show(secondLabel);
        // A null callback is allowed: the button then just closes the card.
        UIUtil.AddButtonListener(bt1, _ => Answer(firstCallback));
        UIUtil.AddButtonListener(bt2, _ => Answer(secondCallback));
    }

    public void Updatebg(Sprite sprite)
    {
        (bgimg.Enabled, bgimg.Sprite) = (true, sprite);
        // Counts on Build adding the medallion as the picture's first child; a child put before it
        // would be hidden in its place.
        bgimg.Node.Child(0).Active = false;
    }

    public void OnBackKeyPressed()
    {
        // Goes at once, without delayTime, and calls neither callback from here.
        if (!dontDestroyOnBack) Node.Destroy();
    }

    internal static Node Build()
    {
        var root = new Node("AccessRequest");
        root.Add(new Canvas { Order = CanvasOrders.Popup });
        root.Add(new Animator { Chart = Dialogs.Motion, InRealTime = true });
        var card = root.Dialog();
        // Starts disabled so that only the medallion shows until Updatebg brings a sprite and
        // enables the image.
        var picture = card.AddChild("Picture").Add(new Image { Radius = Picture.Round, Enabled = false })
            .Place(Anchor.Top, 0, 0, PictureSize, PictureSize).OnTheRim();
        picture.Node.Medallion("Default", "shield-check", Candy.Mint, PictureSize);
        var (title, description) = (card.Words("Title", "", TextStyle.Title.Wrapped), card.Words("Text", "", TextStyle.Body));
        card.AddChild("Gap").Prefer(height: 0);
        var popup = root.Add(new UPopup
        {
            bgimg = picture,
            title = title,
            descript = description,
            bt1 = card.PrimaryButton("Allow", ""),
            bt2 = card.SecondaryButton("Deny", ""),
        });
        root.Add(new AccessRequest { allowButton = popup.bt1, denyButton = popup.bt2 });
        return root;
    }

    /// <summary>
    /// Null when a card is already open or the template can't be had. Create then does nothing, so
    /// its callbacks are dropped with the request.
    /// </summary>
    static UPopup? Make() =>
        Isexists ? null : popup = InterfaceTemplates.Request(TemplatePath)?.Make().Get<UPopup>();

    void Answer(Action? callback)
    {
        // One flag serves both buttons: with a delay of 0.5, a press on the second button 0.2
        // seconds after the first is ignored.
        if (isAnswered) return;
        isAnswered = true;
        After(delayTime, () =>
        {
            // Destruction is asked for before the callback runs, so the card goes even if the
            // callback throws.
            Node.Destroy();
            callback?.Invoke();
        });
    }
}
