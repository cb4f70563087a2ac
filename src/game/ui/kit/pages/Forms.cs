namespace Quillon.UI.Kit;

/// <summary>
/// Pages on which something is to be filled in or chosen. In a landscape window a picture stands beside that, which shows in the sun's
/// place what the page is about.
/// </summary>
public static class Forms
{
    /// <summary>A form needs no larger print.</summary>
    const float MostLarger = 1.6f;

    /// <summary>Of the page's width. What a form does not fill, it takes for wider fields.</summary>
    const float LeastPicture = 0.36f, MostPicture = 0.5f;

    const float Gap = 48, SunSize = 340;

    /// <summary>Adds the picture, which shows only in a landscape window.</summary>
    /// <param name="page">Has a title at its upper edge.</param>
    /// <param name="form">
    /// Fills a portrait page. Beside the picture it keeps its layout, and is as large as there is room for.
    /// </param>
    /// <param name="height">What is on the form needs so much.</param>
    /// <param name="top">So much lies above that in a portrait page.</param>
    /// <param name="foot">And so much below.</param>
    public static Vista PictureBeside(this Node page, Node form, float height, float top, float foot = 0)
    {
        var picture = page.Scene(new Vista { Size = SunSize, Sun = 0.36f, Horizon = 0.6f }).OnlyWide();
        page.Arranged(() =>
        {
            form.LocalScale = Vector3.One;
            if (!Page.IsWide)
            {
                form.Stretch();
                return;
            }
            var room = new Vector2(page.Rect.Width - 2 * Places.Margin, Screen.Height - Heads.BelowTitle - Heads.WideFoot);
            float scale = Math.Min(Math.Min(MostLarger, room.Y / height), (1 - LeastPicture) * room.X / Tiles.WidthOf(1));
            float width = Math.Max(scale * Tiles.WidthOf(1), (1 - MostPicture) * room.X);
            picture.Place(Anchor.TopLeft, Places.Margin, -Heads.BelowTitle, room.X - width - Gap, room.Y);
            form.Place(Anchor.TopRight, Places.Margin * (scale - 1), scale * top - Heads.BelowTitle, width / scale + 2 * Places.Margin,
                top + room.Y / scale + foot).LocalScale = new Vector3(scale);
        });
        return picture;
    }

    /// <summary>An evening with an edge, since its ground is as dark as the page's.</summary>
    public static Vista Scene(this Node page, Vista evening)
    {
        evening.Radius = 80;
        var node = page.AddChild("Scene");
        node.Box("Edge", Color.Clear, evening.Radius).Edged();
        return node.Add(evening);
    }

    /// <summary>Puts an icon in the sun's place, and gives the picture its colours.</summary>
    public static Vista About(this Vista picture, string icon, Candy colors)
    {
        picture.In(colors).Node.Icon("Foot", icon, 1.4f * picture.Size, colors.Foot).InSunOf(picture).Rect.AnchoredPosition -= new Vector2(0, 20);
        picture.Node.Icon("Sign", icon, 1.4f * picture.Size).InSunOf(picture);
        return picture;
    }

    public static Vista In(this Vista picture, Candy colors)
    {
        (picture.High, picture.Low) = (Color.Lerp(colors.Foot, colors.Rim * colors.Rim, 0.86f), colors.Foot);
        return picture;
    }

    /// <summary>Moves a thing of the picture to where its sun is, in the size it has.</summary>
    public static T InSunOf<T>(this T thing, Vista picture) where T : Component
    {
        var place = new Vector2(0.5f, 1 - picture.Sun);
        thing.Node.Rect.Set(place, place, new(0.5f), new(0, picture.Sun * picture.Words), thing.Node.Rect.Size);
        return thing;
    }
}
