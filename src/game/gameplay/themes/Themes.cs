/*
 * Describes the themes of the track and registers functions that build their node trees. Register
 * publishes one configuration, one road shared by all themes, and a background and a foreground
 * for each entry in Looks. Each build function starts a Piece, which joins a theme element, a tint
 * material and the drawables under one root. The configuration refers to templates by name, so the
 * names in Look serve both for registering and for describing.
 */
using Lyr.Data;

namespace Quillon;

/// <summary>The game's four themes, and the templates that they are made of.</summary>
public static class Themes
{
    /// <summary>The sky and land of a sunset.</summary>
    public const string Evening = "/Themes/Sunset/Background";

    const string RoadName = "/Themes/Road";

    /// <summary>
    /// Each entry holds functions and not finished scenery, so every build gets drawables of its
    /// own to put under its nodes.
    /// </summary>
    static readonly Look[] Looks =
    [
        new("Sunset", 262, Sunset, () => new Palms()),
        new("City", 238, City, () => new StreetLamps()),
        new("Sea", 214, Sea, () => new Corals()),
        new("Festival", 272, Festival, () => new FloatingLamps()),
    ];

    public static void Register()
    {
        Content.Register(TrackThemeConfig.Path, () => new TrackThemeConfig { trackThemes = [.. Looks.Select(Describe)] });
        // The hue of 0 is only a filler unless the road is Scenery, since Add hands the hue to
        // nothing else.
        Register(RoadName, () => new Piece(new TrackThemeElement(), 0).With(new Road(), DrawOrder.Road));
        foreach (var look in Looks)
        {
            // Background and foreground get the same hue, so the two halves of a theme agree.
            Register(look.Background, () => look.BuildBackground(look.NightHue));
            Register(look.Foreground, () =>
                new Piece(new TrackThemeElement(), look.NightHue).With(look.MakeRoadside(), DrawOrder.Roadside));
        }
    }

    /// <summary>
    /// The bundle prefix is added only here; the names in the configuration go without it.
    /// </summary>
    static void Register(string name, Func<Piece> build) =>
        Content.RegisterTemplate(TrackThemeManager.Bundle + name, () => build().Root);

    static TrackTheme Describe(Look look) => new()
    {
        trackID = look.Id,
        trackElementSpeed = 1,
        foregroundTrackSize = Roadside.Length,
        tileSpawnPos = RunLook.RoadEnd,
        background = look.Background,
        foreground = [look.Foreground],
        track = [RoadName],
    };

    static Piece Sunset(float hue) => new Piece(new TrackThemeElement(), hue)
        .With(new SunsetSky(), DrawOrder.Sky).WithCorona(SunsetSky.SunRadius).With(new SunsetLand(), DrawOrder.Land);

    /// <summary>
    /// The land is added last, yet the lower wave still sorts in front of it, because its order is
    /// Land + 1.
    /// </summary>
    static Piece City(float hue) => new Piece(new TrackThemeElement(), hue)
        .With(new CitySky(), DrawOrder.Sky).WithWaves(470, 1010).WithCorona(CitySky.MoonRadius)
        .With(new CityLand(), DrawOrder.Land);

    static Piece Sea(float hue) => new Piece(new TrackThemeElement(), hue)
        .With(new SeaWater(), DrawOrder.Sky).WithWaves(440, 1040).WithCorona(SeaWater.BellRadius - 12, sweep: 0.5f)
        .With(new SeaFloor(), DrawOrder.Land);

    /// <summary>
    /// The element gets the palaces as its versions, one of which is shown at a time. Sky and river
    /// stay outside that list and so remain through every change.
    /// </summary>
    static Piece Festival(float hue)
    {
        var element = new TajMahalThemeElement();
        var piece = new Piece(element, hue).With(new FestivalSky(), DrawOrder.Sky).WithCorona(FestivalSky.FlowerRadius);
        // The palaces start at alpha 0 because the element fades its current version in to 1. They
        // must be in the list when it wakes, as that is when it hides them and shows the first.
        for (int style = 0; style < 3; style++)
            element.themeVersions.Add(piece.Add(new Palace { Style = style, Alpha = 0 }, DrawOrder.Land).Node);
        return piece.With(new FestivalRiver(), DrawOrder.Land + 1);
    }

    sealed record Look(string Id, float NightHue, Func<float, Piece> BuildBackground, Func<Roadside> MakeRoadside)
    {
        /// <summary>
        /// For the id Sunset this must give the same text as Evening, so a change of the pattern
        /// has to be made there too.
        /// </summary>
        public string Background => $"/Themes/{Id}/Background";

        public string Foreground => $"/Themes/{Id}/Foreground";
    }

    /// <summary>A theme element in the making: all that is added to it shares the material that takes the run's colour.</summary>
    sealed class Piece
    {
        readonly Material tint = new() { Color = Constants.currentSongColor };
        readonly float nightHue;

        public Piece(TrackThemeElement element, float nightHue)
        {
            this.nightHue = nightHue;
            // Through this list the element reaches the material, and with it each drawable that
            // shares it.
            Root.Add(element).materials.Add(tint);
        }

        public Node Root { get; } = new("Theme");

        /// <summary>
        /// Material, order and hue are set before the drawable joins the tree. It is returned with
        /// its own type, so callers can take its node or hand it to an effect.
        /// </summary>
        public T Add<T>(T drawable, int order) where T : Drawable
        {
            (drawable.SharedMaterial, drawable.SortingOrder) = (tint, order);
            (drawable as Scenery)?.NightHue = nightHue;
            return Root.AddChild(drawable.GetType().Name).Add(drawable);
        }

        public Piece With(Drawable drawable, int order)
        {
            Add(drawable, order);
            return this;
        }

        // The bands of corona and waves have the same names, so the corona needs a material of its own.
        public Piece WithCorona(float radius, float sweep = 0.64f)
        {
            // Add has already given the corona the shared tint, so the copy has to be assigned
            // after it.
            var corona = Add(new Corona { Radius = radius, Sweep = sweep }, DrawOrder.SkyLights);
            corona.SharedMaterial = tint.Clone();
            // One index for each band of the corona, from 0 to BandCount - 1.
            Root.Add(new CWaveEffect { equalizer = corona, bandIndices = [.. Enumerable.Range(0, Corona.BandCount)] });
            return this;
        }

        public Piece WithWaves(float inSky, float onLand)
        {
            Root.Add(new GameWaveFX
            {
                topWave = Add(new WaveStrip { Level = inSky, Reach = 70, Alpha = 0.3f }, DrawOrder.SkyLights),
                bottomWave = Add(new WaveStrip { Level = onLand, Reach = 30, Alpha = 0.2f }, DrawOrder.Land + 1),
                decrementSpeedForBand1 = 3,
            });
            return this;
        }
    }
}
