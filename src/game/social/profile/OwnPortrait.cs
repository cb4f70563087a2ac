/*
 * Shows the player's picture and border on a portrait and follows changes through events while
 * enabled. OnEnabled subscribes, then asks for the present picture, which comes back through Show;
 * OnDisabled unsubscribes.
 */
using Quillon.AppEvents;

namespace Quillon;

/// <summary>Keeps a portrait the player's own: with the present picture and border, whoever changes them.</summary>
public sealed class OwnPortrait : Component
{
    public Portrait portrait = null!;
    public BannerBorderSetup border = null!;

    public static OwnPortrait AddTo(Portrait portrait) =>
        portrait.Node.Add(new OwnPortrait { portrait = portrait, border = BannerBorderSetup.AddTo(portrait) });

    protected override void OnEnabled()
    {
        Listen(on: true);
        Utils.EventAsync(new GetProfilePicEvent(Show));
        border.SetOwnBorder();
    }

    protected override void OnDisabled() => Listen(on: false);

    void Listen(bool on)
    {
        Utils.EM.Listen<SetProfilePicEvent>(OnPicture, on);
        Utils.EM.Listen<SetDecoData>(OnDecoration, on);
    }

    void OnPicture(SetProfilePicEvent message) => Show(message.profilePic);

    void OnDecoration(SetDecoData message)
    {
        // Decorations of other types are announced by the same event and must not land on the
        // border.
        if (message.decoType == DecoImagesType.PROFILEBORDER) border.SetBorderTexture(message.Image, atRuntime: true);
    }

    /// <summary>
    /// Without a picture the portrait shows the stock face.
    /// </summary>
    void Show(Texture? picture) => portrait.Art.Texture = picture.OrNull() ?? Portraits.Face;
}
