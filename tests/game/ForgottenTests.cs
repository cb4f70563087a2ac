/*
 * Compares lists that must agree but are kept in different places: classes found by reflection,
 * templates that are built, and the text of source and content files. Each test gathers what one
 * side has, takes away what the other side knows, and hands a sentence for each leftover to
 * Faults.None, which fails with all of them at once. FileOf supplies the file to edit. Tests that
 * need the game's databases or templates run inside Isolated.Run and BareGame.Play.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Lyr;
using Lyr.Data;
using Lyr.UI;
using Newtonsoft.Json;
using Quillon.UI;

namespace Quillon.Tests;

/// <summary>Says in words what was forgotten when something new was added, and in which file it goes.</summary>
public class ForgottenTests
{
    /// <summary>
    /// DeclaredOnly leaves out inherited members, so a lookup with these flags tells what a class
    /// itself declares.
    /// </summary>
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>
    /// The src folder beside the content folder. Content.Folder must not end in a separator, or
    /// GetDirectoryName would strip just that and src would be sought inside the content.
    /// </summary>
    static readonly string Sources = Path.Combine(Path.GetDirectoryName(Content.Folder)!, "src");

    /// <summary>
    /// A handler counts if it derives from BaseStateHandler closed over that very record, however
    /// many classes lie between.
    /// </summary>
    [Fact]
    public void A_stored_record_has_a_handler() => Faults.None(
        from record in Kinds.Of<UserBaseState>()
        where !Kinds.Of<IUserStateHandler>().Any(typeof(BaseStateHandler<>).MakeGenericType(record).IsAssignableFrom)
        select $"{record.Name} is never stored. In {FileOf(record)} it needs the line "
            + $"\"public sealed class {record.Name}Handler : BaseStateHandler<{record.Name}>;\".");

    /// <summary>
    /// The compiler keeps the value of an auto-property X in a private field named
    /// &lt;X&gt;k__BackingField. Private fields are not found through a subclass, so the lookup
    /// goes to the declaring type. A property that computes its value has no such field and passes.
    /// </summary>
    [Fact]
    public void A_record_does_not_mix_fields_with_properties_that_hold_a_value() => Faults.None(
        from record in typeof(Json).Assembly.GetTypes().Concat(Kinds.Of<UserBaseState>())
        where record.GetFields(BindingFlags.Public | BindingFlags.Instance).Length > 0
        from property in record.GetProperties(BindingFlags.Public | BindingFlags.Instance)
        where property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", Own) is not null
        where !property.IsDefined(typeof(JsonPropertyAttribute)) && !property.IsDefined(typeof(JsonIgnoreAttribute))
        select $"{record.Name}.{property.Name} is lost when the record is written, since that has fields. "
            + $"In {FileOf(record)} make it a field, or mark it [JsonIgnore].");

    [Fact]
    public void A_kind_of_tile_has_a_code_in_the_tracks_and_a_template_in_the_scene() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Tries the codes -10 to 10, since the second argument of Range is a count. A kind whose
        // code lies outside would be reported as missing, so widen this along with the codes.
        var coded = Enumerable.Range(-10, 21).Select(code => TileFactory.GetTypeByLength(code)).ToHashSet();
        var made = TileDatabase.GetDatabase()!.tiles.Select(kind => kind.type).ToHashSet();
        Faults.None(Enum.GetValues<TileType>().Except(coded).Select(type =>
            $"No song can ask for a {type}: {FileOf(typeof(TileFactory))} gives each kind its code, in GetTypeByLength."));
        Faults.None(Enum.GetValues<TileType>().Except(made).Select(type =>
            $"No run has a {type}: {FileOf(typeof(GameScene))} lists how each kind is made, in Register."));
    }));

    [Fact]
    public void A_ball_is_painted_and_sold()
    {
        // The file is searched as text and not parsed, so the patterns depend on its spacing, with
        // one blank after the colon, and a product that is commented out still counts as sold.
        string shelves = File.ReadAllText(Path.Combine(Content.Folder, "economy/store.jsonc"));
        var sold = Regex.Matches(shelves, "\"card\": \"(Ball_[^\"]+)\"").Select(card => card.Groups[1].Value).ToHashSet();
        Faults.None(sold.Except(BallDesign.Names).Select(name =>
            $"{name} looks like the plain ball: {FileOf(typeof(BallDesign))} lists how each is painted."));
        // The other direction, reached when the first comparison finds nothing, because
        // Faults.None throws.
        Faults.None(BallDesign.Names.Except(sold).Select(name =>
            $"Nobody can get {name}: it needs a product on the shelf BALL in content/economy/store.jsonc."));
    }

    [Fact]
    public void A_shelf_names_a_kind_of_card()
    {
        string shelves = File.ReadAllText(Path.Combine(Content.Folder, "economy/store.jsonc"));
        var kinds = Kinds.Of<StoreItem>().Select(kind => kind.Name).ToHashSet();
        // The lookahead skips cards that start with Ball_, which are matched against the ball
        // designs instead. What remains must equal the name of a StoreItem class, letter for
        // letter.
        Faults.None(Regex.Matches(shelves, "\"card\": \"(?!Ball_)([^\"]+)\"").Select(card => card.Groups[1].Value).Except(kinds)
            .Select(name => $"The store leaves out what has the card {name}: no class in src/game/store/cards has that name."));
    }

    [Fact]
    public void A_mission_counts_what_runs_report()
    {
        string run = File.ReadAllText(Path.Combine(Sources, "game/gameplay/input/InputHandler.Statistics.cs"));
        // A count is known if Statistics.Of has it as a key, even for an empty report, or if it
        // stands as a whole word in the source read above. The word boundaries keep a name from
        // passing as a piece of a longer one.
        Faults.None(Missions.Week.SelectMany(day => day).Select(mission => mission.Counts).Distinct()
            .Except(Statistics.Of(new(), 0, 0).Keys).Where(counts => !Regex.IsMatch(run, $@"\b{counts}\b"))
            .Select(counts => $"No run counts {counts}, so that mission can never be done: {FileOf(typeof(Statistics))} "
                + "reads it off a run's report, or src/game/gameplay/input/InputHandler.Statistics.cs counts it in the run."));
    }

    [Fact]
    public void What_is_read_off_a_report_can_be_in_one() => Isolated.Run(() => BareGame.Play(() =>
    {
        APIManager.instance = new();
        // InputHandler.Judge knows these two classes of landings and no others.
        var run = new CurrentGameScoreData { currentScore = 1, perfectCount = 1, greatCount = 1, isAllStagesCompleted = true };
        // The run has a score, one landing of each class and all stages done, and the other
        // arguments are 1. A statistic that is still 0 has nothing here to feed it.
        Faults.None(Statistics.Of(run.ToReport(new() { songId = "101" }), 1, 1).Where(each => each.Value == 0)
            .Select(each => $"No run reports {each.Key}, so that what counts it can never be done: see {FileOf(typeof(Statistics))}."));
    }));

    [Fact]
    public void A_guided_tour_has_its_turn_and_something_to_point_at()
    {
        // Relative to the folder above src, and also quoted in the message.
        const string Turns = "src/game/persistence/settings/Constants.ToolTips.cs";
        // All sources joined into one text. A target counts as present when its id stands there in
        // quotes, so an id put together while running would be reported.
        string code = string.Concat(Directory.EnumerateFiles(Sources, "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText));
        string turns = File.ReadAllText(Path.Combine(Path.GetDirectoryName(Sources)!, Turns));
        // Each tour file can give two kinds of fault: targets that no source names, and a tour
        // that is absent from the list of turns.
        Faults.None(
            from file in Directory.EnumerateFiles(Path.Combine(Content.Folder, "uiprefabs/Tooltips"))
            let tour = Path.GetFileNameWithoutExtension(file)
            let table = File.ReadAllText(file)
            // On Windows and Macs the built-in track lies in the same folder.
            where table.Contains("TutorialID")
            let targets = Regex.Matches(table, "\"TargetID\": \"([^\"]+)\"").Select(match => match.Groups[1].Value)
            from fault in targets.Distinct().Where(target => !code.Contains($"\"{target}\""))
                .Select(target => $"{tour} points at \"{target}\", and no TutorialTarget has that id.")
                .Concat(turns.Contains($"\"{tour}\"") ? [] : [$"{tour} is never shown: {Turns} lists the tours."])
            select fault);
    }

    [Fact]
    public void A_theme_is_seen_in_some_runs() => Isolated.Run(() => BareGame.Play(() =>
    {
        string shares = File.ReadAllText(Path.Combine(Content.Folder, "economy/globals.jsonc"));
        // A share must begin with 1 to 9. For the theme 3, "3:20" passes and "3:0" does not, and
        // the word boundary keeps "13:20" from being taken for it. The dot does not cross lines,
        // so key and shares must stand on one line.
        Faults.None(
            from theme in TrackThemeConfig.GetDatabase()!.trackThemes
            where !Regex.IsMatch(shares, $"\"THEME_CONFIG\": \".*\\b{theme.trackID}:[1-9]")
            select $"No run draws the theme {theme.trackID}: it needs a share in THEME_CONFIG in content/economy/globals.jsonc.");
    }));

    [Fact]
    public void A_screen_is_part_of_its_scene_under_an_id_of_its_own_and_can_be_left() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Gathers the screen classes of all scenes. The last check needs it complete, so it comes
        // after the loop.
        HashSet<Type> found = [];
        foreach (var scene in AllTemplates().Where(template => template.Get<DynamicScreenContainer>() is not null))
        {
            var screens = scene.AllInChildren<IMonoState>();
            found.UnionWith(screens.Select(screen => screen.GetType()));

            // The enum that the ids come from is part of the key, so equal numbers from two enums
            // do not clash.
            Faults.None(screens.GroupBy(screen => (IdsOf(screen.GetType()), screen.GetStateID())).Where(same => same.Count() > 1)
                .Select(same => $"{string.Join(" and ", same.Select(screen => screen.GetType().Name))} share the id {same.Key}: "
                    + "only the first is ever shown. Give each its own, by [Screen(...)] or screenID."));
            // A screen that can go back needs its own OnBackKeyPressed or another screen in the
            // scene that is put on the stack and cannot go back itself. Without such an end the
            // way back leads nowhere.
            Faults.None(
                from screen in screens
                where screen.canGoBack && !Overrides(screen.GetType(), nameof(IBackKeyTarget.OnBackKeyPressed))
                    && !screens.Exists(other => other is { addToPreviousStack: true, canGoBack: false })
                select $"{screen.GetType().Name} has nowhere to go back to: {scene.Name} has no screen with addToPreviousStack "
                    + "on which the way back ends.");
        }

        // Classes without an id type or a layout are passed over, as are those made when they are
        // opened.
        Faults.None(
            from screen in Kinds.Of<IMonoState>().Except(found)
            where IdsOf(screen) is not null && HasLayout(screen) && !MadeWhenOpened.Any(screen.IsAssignableTo)
            select $"No scene has {screen.Name}. In {FileOf(screen)} mark the class [Screen({IdsOf(screen)!.Name}....)] "
                + "and override Build.");
    }));

    [Fact]
    public void A_dialog_says_how_the_back_key_closes_it() => Isolated.Run(() => BareGame.Play(() =>
    {
        // The name alone does not connect a method to the back key; the interface does. Own limits
        // this to the class that declares the method, so its subclasses are not reported again.
        Faults.None(
            from type in Kinds.Of<Component>().Except(Kinds.Of<IBackKeyTarget>())
            where type.GetMethod(nameof(IBackKeyTarget.OnBackKeyPressed), Own, []) is not null
            select $"The back key never reaches {type.Name}.OnBackKeyPressed. "
                + $"In {FileOf(type)} make the class an IBackKeyTarget.");

        // Nodes on a canvas of order Lowest or above are exempt. Without a canvas the order is
        // null, the comparison is false, and the node is still checked.
        Faults.None(
            from template in AllTemplates()
            from node in Everything(template)
            where BackKeyController.IsDialog(node) && node.Get<IBackKeyTarget>() is null
            where !(node.InParents<Canvas>()?.Order >= CanvasOrders.Lowest)
            select $"{node.Path} lies over its screen and does not say how it closes: put an IBackKeyTarget on it.");
    }));

    [Fact]
    public void A_caption_can_be_translated() => Isolated.Run(() => BareGame.Play(() =>
    {
        var table = LocalizationManager.Instance;
        // The rows must be read first, or every caption would seem to lack a translation.
        table.ReadLocalFile();
        // Labels without a letter, such as a bare number, need no row and are skipped.
        Faults.None(
            from template in AllTemplates()
            from words in template.AllInChildren<UITextLocalize>()
            where words.KeyWord is { } text && text.Any(char.IsLetter) && table.GetMultiLangText(text) is null
            select $"\"{words.KeyWord}\" on {words.Node.Path} is the same in every language. Give it a row in content/texts, "
                + "and the row's id to the label.");
    }));

    /// <summary>One of each, with all screens of the scenes. None of them wakes.</summary>
    static List<Node> AllTemplates()
    {
        var unseen = new Node("Unseen") { Active = false };
        // The paths are copied to a list first, so that registrations made while a template loads
        // would not disturb the walk.
        List<Node> made = [.. Content.Registered<Template>().ToList().Select(path => Content.Load<Template>(path)!.Make(unseen))];
        // Screens are made below the root of their scene, where AllInChildren finds them. They are
        // not added to the list, since they are reached through that root.
        foreach (var root in made)
            foreach (var screen in root.Get<DynamicScreenContainer>()?.dynamicScreens ?? []) screen.template.Make(root);
        return made;
    }

    /// <summary>
    /// Climbs the base classes to the first generic one and returns its first type argument. A
    /// class derived from Base&lt;Ids&gt; gives Ids; one with no generic ancestor gives null.
    /// </summary>
    static Type? IdsOf(Type? screen) =>
        screen is null or { IsGenericType: true } ? screen?.GenericTypeArguments[0] : IdsOf(screen.BaseType);

    /// <summary>
    /// The default lies in a generic base class, so a method declared by a class that is not
    /// generic counts as overridden. The type must have a public method of that name without
    /// parameters.
    /// </summary>
    static bool Overrides(Type type, string method) => type.GetMethod(method, [])!.DeclaringType is { IsGenericType: false };

    /// <summary>
    /// Subclasses are exempt too, because the check asks IsAssignableTo.
    /// </summary>
    static readonly Type[] MadeWhenOpened = [typeof(Lyr.LiveEvents.BaseEventDialog)];

    /// <summary>A class that is only declared for its callers has none yet.</summary>
    static bool HasLayout(Type screen) => screen.GetMethods(Own)
        .Any(method => method.Name == "Build" || method.ReturnType == typeof(Node) && method.IsStatic);

    /// <summary>
    /// The node itself comes first, then each child with all that is below it.
    /// </summary>
    static IEnumerable<Node> Everything(Node node) => node.Children.SelectMany(Everything).Prepend(node);

    /// <summary>The file that declares a class, or the first of its files.</summary>
    static string FileOf(Type type)
    {
        // Reflection names a generic class like Name`1, while the source has Name<T>, so the part
        // from the backtick on is cut off.
        var declaration = new Regex($@"\b(class|record|struct|enum) {type.Name.Split('`')[0]}\b");
        // Length is that of the path, so of InputHandler.cs and InputHandler.Statistics.cs in one
        // folder the first wins. Every call reads the sources again, which stays cheap because
        // callers ask just for faults they have found.
        string? file = Directory.EnumerateFiles(Sources, "*.cs", SearchOption.AllDirectories)
            .Where(file => declaration.IsMatch(File.ReadAllText(file))).OrderBy(file => file.Length).FirstOrDefault();
        // Without a match the sentence still reads well.
        return file is null ? "its file" : Path.GetRelativePath(Path.GetDirectoryName(Sources)!, file);
    }
}
