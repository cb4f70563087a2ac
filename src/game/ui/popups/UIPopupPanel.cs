using System.Collections;
using Lyr.GameEvents;
using Quillon.UI;
using static Lyr.GameConsts;

namespace Lyr.UI;

/// <summary>
/// One popup. It gives one answer, however often its buttons or the back key are pressed, and goes when it has closed.
/// </summary>
public sealed partial class UIPopupPanel : Component, IBackKeyTarget
{
    const int PopupScreenId = -1;

    public Label title = null!;
    public Label message = null!;
    public Image icon = null!;
    public Label timeLeft = null!;
    public Node bottomPanel = null!;
    public Node messagePanel = null!;
    public Button? yesButton, noButton, closeButton;
    public Action? destroyCallback;

    Animator? _animator;
    Button? quietCloseButton;
    BaseUILocalization? titleuiLocalization, messageuiLocalization;

    /// <summary>The button that the back key presses.</summary>
    Button? wayOut;

    bool isClosing;

    public bool IsOpen
    {
        get => _animator != null && _animator.GetBool(nameof(IsOpen));
        private set
        {
            _animator.OrNull()?.SetBool(nameof(IsOpen), value);
            ClearStage();
        }
    }

    public bool IsAnswered { get; private set; }

    public bool CheckForLocalization() => titleuiLocalization != null && messageuiLocalization != null;

    /// <summary>Fills the basic layout and opens it.</summary>
    public void Setup(string titleText, string? messageText, Sprite? sprite, UIPopupType type, Action? onYes, Action? onNo,
        Action? onClose, float seconds, bool localize, object?[]? titleArguments = null, object?[]? messageArguments = null)
    {
        Open(sprite, titleText, messageText, titleArguments, messageArguments, localize);
        bottomPanel.Active = type == UIPopupType.Prompt;
        closeButton?.Node.Active = type == UIPopupType.Info;
        switch (type)
        {
            case UIPopupType.Info:
                AnswerWith(wayOut = closeButton, onClose);
                break;
            case UIPopupType.Prompt:
                if (onYes is null)
                    Log.Print("There is no event provided for YES button in popup, IGNORE IF INTENSIONAL</color>",
                        LogFilter.Error);
                AnswerWith(yesButton, onYes);
                AnswerWith(wayOut = noButton, onNo);
                if (sprite?.Name == "door-open") FavourNo();
                break;
            case UIPopupType.Timed:
                Run(UpdateTimer(seconds));
                break;
        }
    }

    /// <summary>Fills the extended layout and opens it. Its yes button shows only when it has something to do.</summary>
    public void Setup_Extended(Sprite? sprite, string titleText, string? messageText, Action? onYes, Action? onClose,
        object?[]? titleArguments = null, object?[]? messageArguments = null, bool localize = true)
    {
        Open(sprite, titleText, messageText, titleArguments, messageArguments, localize);
        if (onYes is not null) ShowYesButton();
        AnswerWith(yesButton, onYes);
        AnswerWith(wayOut = closeButton, onClose);
    }

    /// <summary>Has the buttons announce their clicks.</summary>
    public void UpdateButtonListener()
    {
        foreach (var button in (ReadOnlySpan<Button?>)[yesButton, noButton, closeButton])
            UIUtil.AddButtonListener(button,
                static b => Utils.EventSync(new UIEvent(PopupScreenId, b.Node.Name, b.Node.Position)));
    }

    public void OnBackKeyPressed() => ClosePopUp();

    /// <summary>Answers no, or presses the close button.</summary>
    public void ClosePopUp()
    {
        if (isClosing) return;
        isClosing = true;
        if (wayOut != null) wayOut.Press();
        else DoDestroyPopup();
    }

    /// <summary>Closes the popup without an answer.</summary>
    public void DoDestroyPopup()
    {
        isClosing = IsAnswered = true;
        IsOpen = false;
        // Closed in the frame in which it was opened, it has no closing to play.
        if (_animator == null || _animator.State == ShutState) DestroyPopup();
    }

    public void DestroyPopup() => Node.Destroy();

    protected override void OnWake()
    {
        _animator = Node.Get<Animator>();
        titleuiLocalization = title.Node.Get<BaseUILocalization>();
        messageuiLocalization = message.Node.Get<BaseUILocalization>();
    }

    protected override void OnEnabled() => timeLeft.Node.Active = false;

    protected override void OnStep()
    {
        if (!IsOpen && _animator.OrNull() is { State: CloseState, NormalizedTime: > 0.95f }) DestroyPopup();
    }

    protected override void OnDestroyed() => destroyCallback?.Invoke();

    static void Show(Label label, BaseUILocalization? words, string text, object?[]? arguments, bool localize)
    {
        // Some senders pass plain words as if they were ids; what the table does not know stays as it is.
        label.Text = text;
        words?.UpdateKeyword(text, localize, arguments);
    }

    /// <summary>
    /// Open dialogs make room for popups: their edges would stick out behind one, and two veils leave the screen nearly black.
    /// </summary>
    static void ClearStage()
    {
        const float Seconds = 0.14f;
        bool isTaken = Scenes.FindAll<UIPopupPanel>().Exists(static popup => popup.IsOpen);
        foreach (var dialog in Scenes.FindAll<SelfClosingDialog>())
            if (dialog.IsOpen) dialog.Node.Get<CanvasGroup>()!.FadeTo(isTaken ? 0 : 1, Seconds);
    }

    void Open(Sprite? sprite, string titleText, string? messageText, object?[]? titleArguments, object?[]? messageArguments,
        bool localize)
    {
        Node.MoveToFront();
        if (sprite != null) icon.Sprite = sprite;
        if (!CheckForLocalization()) Journal.Warning("Commponent Reference is Missing in the prefab");
        Show(title, titleuiLocalization, titleText, titleArguments, localize);
        if (string.IsNullOrEmpty(messageText)) messagePanel.Active = false;
        else Show(message, messageuiLocalization, messageText, messageArguments, localize);
        IsOpen = true;
    }

    void AnswerWith(Button? button, Action? answer) => UIUtil.AddButtonListener(button, _ =>
    {
        if (IsAnswered) return;
        IsAnswered = true;
        try
        {
            answer?.Invoke();
        }
        finally
        {
            DoDestroyPopup();
        }
    });

    IEnumerator UpdateTimer(float seconds)
    {
        timeLeft.Node.Active = true;
        string pattern = LocalizationManager.Instance.GetMultiLangText(CountdownId, "")
            ?? "This pop-up will be closed automatically in {0} secs.";
        string? shown = null;
        for (float left = seconds; left > 0;)
        {
            left -= Time.Delta;
            string digits = MathF.Max(0, left).ToString("00");
            if (digits != shown) timeLeft.Text = pattern.Replace("{0}", shown = digits);
            yield return null;
        }
        timeLeft.Node.Active = false;
        DoDestroyPopup();
    }
}
