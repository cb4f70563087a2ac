namespace Kite;

/// <summary>Which characters a text input takes from the player.</summary>
public enum InputKind
{
    Any,
    Digits,
}
