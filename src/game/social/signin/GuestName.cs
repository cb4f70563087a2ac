namespace Quillon;

/// <summary>
/// What a new player is called until he gives himself another name: "Lucky Tabla". It is the same for all who see it, in any
/// language, and keeps to the rules of <see cref="UserNameValidator"/>.
/// </summary>
public static class GuestName
{
    internal static readonly string[] Moods =
    [
        "Brave", "Breezy", "Bright", "Cheery", "Clever", "Cosy", "Dancing", "Daring", "Dreamy", "Fancy", "Funky", "Gentle",
        "Golden", "Happy", "Humming", "Jolly", "Jumpy", "Lively", "Lucky", "Magic", "Mellow", "Merry", "Mighty", "Nimble",
        "Playful", "Rolling", "Shiny", "Singing", "Smiling", "Sunny", "Swift", "Velvet",
    ];

    internal static readonly string[] Things =
    [
        "Banjo", "Bansuri", "Bongo", "Cello", "Chorus", "Clarinet", "Comet", "Cymbal", "Dhol", "Dholak", "Drum", "Encore",
        "Fiddle", "Flute", "Guitar", "Harp", "Lute", "Maraca", "Mango", "Melody", "Oboe", "Otter", "Panda", "Parrot",
        "Piano", "Sarangi", "Sitar", "Sparrow", "Tabla", "Tiger", "Trumpet", "Veena",
    ];

    public static string Make() => $"{Dice.Pick(Moods)} {Dice.Pick(Things)}";
}
