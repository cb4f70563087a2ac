/*
 * Builds a play button that carries a bolt and the energy price, and keeps both in step with the
 * song last given to Show. A press hands that song and its price to whoever has set
 * VenueUnlocked.OnPlayClicked; no energy is spent here.
 */
namespace Quillon;

/// <summary>Plays a song of the tournament, and says what that costs.</summary>
public sealed class EnergyButton : Component
{
    Button button = null!;
    Label cost = null!;
    Image bolt = null!;
    SongDetails? song;

    public static EnergyButton AddTo(Node parent, string name)
    {
        var button = parent.PrimaryButton(name, "ID_PLAY", "play");
        var content = button.Node.Get<ButtonBody>()!.Rim.Node.At("Content")!;
        var play = new EnergyButton
        {
            button = button,
            bolt = content.Icon("Bolt", "lightning", 56, Palette.DarkText),
            cost = content.Text("Cost", "", TextStyle.Title.Sized(56).In(Palette.DarkText)),
        };
        // The song is read at the press, so this one handler serves whatever Show sets later.
        // While nobody listens, the press does nothing.
        button.Reacts(-1, () => VenueUnlocked.OnPlayClicked?.Invoke(VenueUnlocked.instance!.CostOf(play.song), play.song!));
        return button.Node.Add(play);
    }

    /// <param name="shown">None while there are no songs.</param>
    /// <param name="energy">What the player has.</param>
    public void Show(SongDetails? shown, int energy)
    {
        song = shown;
        int needed = VenueUnlocked.instance!.CostOf(song);
        cost.SetNumber(needed);
        // Without a song the button stays locked, so the handler can count on having one.
        button.Interactable = energy >= needed && song is not null;
        bolt.Color = cost.Color = button.Interactable ? Palette.DarkText : Palette.FaintText;
    }
}
