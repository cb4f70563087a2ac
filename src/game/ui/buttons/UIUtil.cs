using System.Collections;

namespace Lyr.UI;

/// <summary>Wires buttons to the press animation, and holds small helpers for buttons and rectangles.</summary>
public static partial class UIUtil
{
    const float LongestPress = 500;

    /// <summary>The names of the buttons that are held down, each with the real time of its press.</summary>
    static readonly Dictionary<string, double> processingButtons = [];

    static IButtonAnimator? buttonAnimator;

    public static void SetCustomButtonAnimator(IButtonAnimator? animator) => buttonAnimator = animator;

    /// <summary>Adds a reaction that runs when the button has sprung back after a click. Each call adds one.</summary>
    public static void AddButtonListener(Button? button, Action<Button>? reaction)
    {
        if (button == null) return;
        var initialScale = button.Node.LocalScale;
        if (buttonAnimator is not null && button.Node.GetOrAdd<PointerTrigger>() is var trigger && !trigger.Has(PointerKind.Down))
        {
            trigger.Add(PointerKind.Down, _ => Press(button));
            trigger.Add(PointerKind.Exit, _ => Leave(button, initialScale));

            // A drag takes the press away while the pointer stays on the button, as it does in every list.
            trigger.Add(PointerKind.Up, _ => Leave(button, initialScale));
        }
        button.OnClick.Add(() =>
        {
            processingButtons.Remove(button.Node.Name);
            if (buttonAnimator is null) reaction?.Invoke(button);
            else buttonAnimator.OnButtonRelease(button, initialScale, reaction);
        });
    }

    /// <summary>Forgets a press whose end never comes, because the button went away under the pointer.</summary>
    public static void RemoveProcessingButtons(string name, int intervalMilliseconds)
    {
        IEnumerator Guard()
        {
            var interval = Wait.RealSeconds(intervalMilliseconds / 1000f);
            while (processingButtons.TryGetValue(name, out double since) && Time.Real - since < LongestPress)
                yield return interval;
            processingButtons.Remove(name);
        }

        Routine.Start(Guard());
    }

    public static void SetAlpha(Button button, float alpha, bool includeText, float duration, bool ignoreTimeScale)
    {
        void Fade(Element? element)
        {
            var fade = element?.FadeTo(alpha, duration);
            if (ignoreTimeScale) fade?.InRealTime();
        }

        Fade(button.Target ?? button.Node.InChildren<Image>());
        if (includeText) Fade(button.Node.InChildren<Label>());
    }

    public static void ChangeButtonText(Button button, string text) => button.Node.InChildren<Label>()?.Text = text;

    public static void ChaneButtonNameAndText(Button? button, string name, string text)
    {
        if (button == null) return;
        button.Node.Name = name;
        ChangeButtonText(button, text);
    }

    /// <summary>Locks the button for some seconds, while the visual's image empties and its text counts down.</summary>
    public static IEnumerator CoolDown(Button button, float duration, Node visual, bool dispImage = true, bool dispTimer = true)
    {
        button.Interactable = false;
        visual.Active = true;
        var image = visual.Get<Image>();
        var text = visual.InChildren<Label>();
        image?.Enabled = dispImage;
        text?.Node.Active = dispTimer;
        for (float left = duration; left > 0;)
        {
            left -= Time.Delta;
            image?.FillAmount = left / duration;
            text?.SetNumber((long)MathF.Round(MathF.Max(0, left), MidpointRounding.AwayFromZero), "00");
            yield return null;
        }
        button.Interactable = true;
        visual.Active = false;
    }

    static void Press(Button button)
    {
        if (!button.Interactable || !processingButtons.TryAdd(button.Node.Name, Time.Real)) return;
        RemoveProcessingButtons(button.Node.Name, 10);
        buttonAnimator?.OnButtonPressed(button);
    }

    static void Leave(Button button, Vector3 initialScale)
    {
        if (!button.Interactable) return;
        processingButtons.Remove(button.Node.Name);
        buttonAnimator?.OnPointerExit(button, initialScale);
    }
}
