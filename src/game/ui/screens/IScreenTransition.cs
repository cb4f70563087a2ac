namespace Lyr.UI;

/// <summary>Opens and closes a screen over time; when it has closed, it hides the screen itself.</summary>
public interface IScreenTransition
{
    bool IsOpen { get; set; }

    void OnInitialize(Node screen, bool requireAnimation);

    void Update(Node screen, CanvasGroup canvasGroup);

    bool IsOpening();

    bool IsClosing();
}
