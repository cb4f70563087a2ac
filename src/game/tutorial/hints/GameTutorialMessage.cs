/// <summary>A card that explains something and stays until its button is pressed.</summary>
public sealed class GameTutorialMessage : Component
{
    public Button button = null!;
}
