using Quillon;

/// <summary>The border around a player's picture: the one that the player has chosen, or the plain ring of the screen.</summary>
public sealed class BannerBorderSetup : Component
{
    /// <summary>The chosen border.</summary>
    public RawImage borderImage = null!;

    /// <summary>The plain ring, which makes room for it.</summary>
    public Element defaultBorderImage = null!;

    /// <summary>The player's picture, which fills the chosen border and stands within the plain ring.</summary>
    public RawImage picture = null!;

    /// <summary>What the plain ring takes of the picture at each side.</summary>
    public float ringWidth;

    /// <summary>The address that is awaited. In a list, the row may be another player's by the time it comes.</summary>
    string? awaited;

    public static BannerBorderSetup AddTo(Portrait portrait) =>
        portrait.Node.Add(new BannerBorderSetup
        {
            borderImage = portrait.Decoration,
            defaultBorderImage = portrait.Border,
            picture = portrait.Art,
            ringWidth = -portrait.Art.Node.Rect.ExtraSize.X / 2,
        });

    /// <param name="border">The picture; none at all changes nothing, unless <paramref name="atRuntime"/> is set.</param>
    /// <param name="atRuntime">Without a picture the plain ring comes back.</param>
    public void SetBorderTexture(Texture? border, bool atRuntime)
    {
        if (border == null && !atRuntime) return;
        if (border != null) borderImage.Texture = border;
        (borderImage.Node.Active, defaultBorderImage.Node.Active) = (border != null, border == null);
        float inset = border == null ? ringWidth : 0;
        picture.Stretch(inset, inset, inset, inset);
    }

    /// <summary>Shows another player's border as soon as it has come.</summary>
    public void SetBorder(string? address)
    {
        awaited = address;
        SetBorderTexture(null, atRuntime: true);
        APIManager.instance.GetTextureForLeaderBoardUsers(address, border =>
        {
            if (this != null && awaited == address) SetBorderTexture(border, atRuntime: true);
        });
    }

    /// <summary>Shows the border that the player in front of the screen has chosen.</summary>
    public void SetOwnBorder()
    {
        awaited = null;
        Lyr.Utils.EventAsync(new Quillon.AppEvents.GetDecoData(
            DecoImagesType.PROFILEBORDER, border => SetBorderTexture(border, atRuntime: true)));
    }
}
