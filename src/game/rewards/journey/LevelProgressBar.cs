namespace Quillon;

/// <summary>
/// A cell that shows the next level, and how many of its stars the player has. Its disc is the one that the journey has for it.
/// </summary>
public sealed class LevelProgressBar : Component
{
    ProgressCell cell = null!;
    ButtonBody disc = null!;
    Label nextLeveltxt = null!;

    public static LevelProgressBar AddTo(Node row)
    {
        var cell = row.ProgressCell("Level", "star", Palette.Gold);
        cell.Icon.Node.Active = false;
        var disc = cell.Node.Medallion("Number", "star", Candy.Violet, 72).Place(Anchor.Right, -26);
        disc.Icon!.Node.Active = disc.Node.At("Collar")!.Active = false;
        disc.Caption = disc.Rim.Node.Text("Text", "", TextStyle.Number);
        cell.Bar.Node.Band(Anchor.Bottom, 34, 18);
        cell.Bar.Node.Rect.SetOffsets(new Vector2(36, 34), new Vector2(-122, 52));
        cell.Node.PivotAt(Anchor.Centre).Pressable();
        return cell.Node.Add(new LevelProgressBar
        {
            cell = cell,
            disc = disc,
            nextLeveltxt = disc.Caption,
        });
    }

    /// <summary>Once all levels are reached, the last one stays.</summary>
    /// <param name="journey">The levels, the first level first.</param>
    /// <param name="total">The player's stars.</param>
    /// <param name="isReady">Gives the cell a gold edge: something waits on the journey.</param>
    public void SetLevelProgress(List<JourneyDetails> journey, int total, bool isReady)
    {
        var level = journey.Find(each => each.countForLevelUp > total) ?? journey.LastOrDefault();
        Node.Active = level is not null;
        if (level is null) return;
        nextLeveltxt.SetNumber(level.venueId);
        disc.Candy = total >= level.countForLevelUp ? Candy.Gold : Candy.Violet;
        cell.ShowProgress(Math.Min(total, level.countForLevelUp), level.countForLevelUp, isReady);
        cell.Text.Stretch(36, 0, 104, 40);
    }
}
