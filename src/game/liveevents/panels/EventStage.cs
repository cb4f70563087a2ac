namespace Lyr.LiveEvents;

/// <summary>
/// The parts of an event's page. They scroll below one another, or in a landscape window stand side by side: there they reach the
/// page's foot, and are as large as it has room.
/// </summary>
sealed class EventStage
{
    /// <summary>How much larger they become at most.</summary>
    const float Most = 1.6f;

    const float Foot = 70;

    readonly Node stage;
    readonly RowLayout row;

    /// <param name="page">Holds nothing else.</param>
    /// <param name="gap">What is free between two parts.</param>
    public EventStage(Node page, float gap)
    {
        List = page.PageList(gap);
        stage = page.AddChild("Stage");
        row = stage.Row("Parts", gap);
        row.StretchAcross = true;
    }

    public ScrollView List { get; }

    /// <param name="parts">Those that stand side by side, from the left.</param>
    /// <param name="least">The room that they need there.</param>
    /// <param name="prize">What stands below them there, and in a portrait window first.</param>
    /// <returns>The room that they have side by side.</returns>
    public Vector2 Arrange(IEnumerable<Node> parts, Vector2 least, Node? prize = null)
    {
        (List.Node.Active, stage.Active) = (!Page.IsWide, Page.IsWide);
        foreach (var part in parts)
        {
            part.SetParent(Page.IsWide ? row.Node : List.Content);
            part.Flex(Page.IsWide ? 1 : 0).MoveToFront();
        }
        var page = stage.Parent!.Rect.Size - new Vector2(2 * Places.Margin, EventPage.Top + Foot);
        float scale = Math.Min(Most, Math.Min(page.X / least.X, page.Y / least.Y)), below = 0;
        var room = page / scale;
        stage.Place(Anchor.TopLeft, Places.Margin, -EventPage.Top, room.X, room.Y);
        stage.LocalScale = new Vector3(scale);
        if (prize is not null)
        {
            float height = Layout.PreferredHeight(prize, 0);
            prize.SetParent(Page.IsWide ? stage : List.Content);
            prize.MoveToBack();
            if (Page.IsWide) prize.Band(Anchor.Bottom, 0, height);
            below = height + row.Spacing;
        }
        row.Stretch(bottom: below);
        return room - new Vector2(0, below);
    }
}
