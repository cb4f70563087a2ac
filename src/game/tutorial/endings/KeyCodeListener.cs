/*
 * Checks one key in each Update and completes the step on its release or its press, as the row's
 * flag says. The message must be the exact name of a Key, or Fill throws.
 */
namespace Lyr;

/// <summary>Waits for a key.</summary>
public sealed class KeyCodeListener : EndActionListener
{
    public Key key;
    public bool isKeyReleased = true;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        key = Enum.Parse<Key>(row.Message);
        isKeyReleased = TutorialManager.StringToBool(row.SpecialFlag);
    }

    public override void Update()
    {
        if (isKeyReleased ? Input.WasReleased(key) : Input.WasPressed(key)) CompleteAction();
    }
}
