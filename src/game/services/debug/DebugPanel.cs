/*
 * Builds its rows and buttons once by reflection over the object given to Make, then works through
 * closures: AddRow leaves one per property in refreshes, and Refresh runs them to read the values
 * again. That happens twice a second, after each press and when F3 is pressed, but only while the
 * list is shown. The component sits on the root, not on the list that it hides.
 */
using System.Globalization;
using System.Reflection;
using Quillon.UI;

/// <summary>Rows of names and values at the right edge, with minus and plus, and the frame rate. F3 shows and hides them.</summary>
sealed class DebugPanel : Component
{
    const Key Switch = Key.F3;
    const float Width = 620, RowHeight = 60, RefreshSeconds = 0.5f;

    static readonly TextStyle Type = TextStyle.Small.Sized(24);

    readonly List<Action> refreshes = [];
    Node list = null!;

    public static void Make(object options)
    {
        var root = new Node("Debug");
        root.Add(new Canvas { Order = CanvasOrders.Debug });
        HUDFPS.AddTo(root);
        var glass = root.Glass("Options", 32).Place(Anchor.Right, -12, 0, Width, 1500);
        (glass.CatchesPointer, glass.Color) = (true, Palette.Night.WithAlpha(0.88f));
        var rows = glass.Node.ScrollList("Rows", 4).Stretch(0, 16, 0, 16).Content!;
        rows.Get<ColumnLayout>()!.Padding = new Insets(20, 0);

        var panel = new DebugPanel { list = glass.Node };
        foreach (var property in options.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
            panel.AddRow(rows, options, property);
        // DeclaredOnly keeps out ToString, GetHashCode and others inherited from object;
        // IsSpecialName below keeps out property getters, which take no arguments either.
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var method in options.GetType().GetMethods(own))
            if (!method.IsSpecialName && method.GetParameters().Length == 0)
                rows.CandyButton(method.Name, Candy.Red, method.Name, null, Type.Sized(30)).Sized(-1, 84)
                    .OnClick.Add(() => method.Invoke(options, null));
        glass.Hidden();
        root.Add(panel);
        root.KeepAcrossScenes();
        // Hidden like the list, so that F3 brings up both together.
        root.Find("FPS")!.Active = false;
    }

    protected override void OnStart() => Every(RefreshSeconds, Refresh);

    protected override void OnStep()
    {
        if (!Input.WasPressed(Switch)) return;
        // The list's state is inverted once and given to both, so they cannot drift apart.
        list.Active = Node.Find("FPS")!.Active = !list.Active;
        Refresh();
    }

    void AddRow(Node rows, object options, PropertyInfo property)
    {
        var row = rows.Row(property.Name, 8).Sized(-1, RowHeight).Node;
        row.Text("Name", property.Name, Type.Left).Flex();
        var value = row.Text("Value", "", Type.Right.In(Palette.Text)).Sized(110, RowHeight);
        refreshes.Add(() => value.Text = Convert.ToString(property.GetValue(options), CultureInfo.InvariantCulture)!);
        double usualStep = property.PropertyType == typeof(float) ? 0.1 : 1;
        double step = property.GetCustomAttribute<DebugOptions.IncrementAttribute>()?.Step ?? usualStep;
        row.RoundButton("Less", "minus", RowHeight - 8).Sized(RowHeight - 8, RowHeight - 8).OnClick.Add(() => Change(-step));
        row.RoundButton("More", "plus", RowHeight - 8).Sized(RowHeight - 8, RowHeight - 8).OnClick.Add(() => Change(step));

        void Change(double by)
        {
            // A bool ignores the amount: plus is on, minus is off. An int drops the fraction, so a
            // step below 1 would change nothing. Rounding to three places keeps float errors from
            // piling up in the row.
            object changed = property.GetValue(options) switch
            {
                bool => by > 0,
                int number => number + (int)by,
                var number => MathF.Round((float)number! + (float)by, 3),
            };
            property.SetValue(options, changed);
            // Reads back what the setter made of the value: Gravity at -30 less 1 is clamped, and
            // the row stays at -30.
            Refresh();
        }
    }

    void Refresh()
    {
        // While hidden no property is read, so getters with an effect, such as SongVolume, rest
        // too.
        if (list.Active) refreshes.ForEach(refresh => refresh());
    }
}
