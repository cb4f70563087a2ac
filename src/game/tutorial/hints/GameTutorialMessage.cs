/// <summary>A card that explains something and stays until its button is pressed.</summary>
public sealed class GameTutorialMessage : Component, Lyr.IBackKeyTarget
{
    public Button button = null!;

    public void OnBackKeyPressed() => button.Press();
}
