using Lyr;

namespace Quillon;

/// <summary>Offers a guest to keep the game with an account. Who has one does not see it.</summary>
public sealed class LinkOffer : Component
{
    public const float Height = 312;

    Button facebook = null!, google = null!;

    /// <summary>Adds the offer, hidden or shown as the player's account has it.</summary>
    /// <param name="parent">Takes it.</param>
    /// <param name="name">Its node's name.</param>
    public static LinkOffer AddTo(Node parent, string name)
    {
        var strip = parent.OfferStrip(name, "user", "ID_LINK_TITLE", "ID_LINK_DES", "ID_SIGNIN_FACEBOOK", Candy.Violet);
        strip.Place(Anchor.Centre, 0, 0, 1000, Height);
        strip.Icon.Place(Anchor.TopLeft, 44, -28, 96, 96);
        strip.Title.Node.Parent!.Stretch(170, 0, 40, Height - 160);
        strip.Action.Node.Name = "FbLogin";
        var offer = strip.Node.Add(new LinkOffer
        {
            facebook = strip.Action,
            google = strip.Node.CandyButton("GoogleLogin", Candy.Violet, "ID_SIGNIN_GOOGLE", null, TextStyle.Button.Sized(46)),
        });
        // Each has half of the width.
        offer.facebook.Node.Rect.Set(Vector2.Zero, new(0.5f, 0), new(0.5f), new(10, 92), new(-52, 124));
        offer.google.Node.Rect.Set(new(0.5f, 0), Vector2.UnitX, new(0.5f), new(-10, 92), new(-52, 124));
        offer.facebook.OnClick.AddFixed(() => offer.Choose(offer.facebook, LoginType.Facebook));
        offer.google.OnClick.AddFixed(() => offer.Choose(offer.google, LoginType.Google));
        offer.Node.Active = AccountLink.IsOpen;
        return offer;
    }

    /// <summary>The menu loads anew with the account, so this is a way out of the screen too.</summary>
    void Choose(Button pressed, LoginType kind)
    {
        if (Node.InParents<IMonoState>() is { } screen) screen.LetGo(() => Link(pressed, kind));
        else Link(pressed, kind);
    }

    void Link(Button pressed, LoginType kind)
    {
        facebook.Interactable = google.Interactable = false;
        pressed.Wait();
        AccountLink.SocialLogIn(kind, () =>
        {
            if (this == null) return;
            pressed.Wait(false);
            facebook.Interactable = google.Interactable = true;
        });
    }
}
