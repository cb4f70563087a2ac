using Quillon.UI;

namespace Quillon;

/// <summary>A carousel for a handful of songs. It goes round, so that there is one to either side from the beginning.</summary>
public sealed class CustomScrollHandler : CustomScrollSnap
{
    /// <summary>With fewer, a song would be in sight twice.</summary>
    const int Fewest = 4;

    /// <summary>In an upright window it ends at the first and the last song.</summary>
    public bool EndsUpright;

    int Songs => lobbysongcardvisiblehandlers.Count;

    bool GoesRound => Songs >= Fewest && (Page.IsWide || !EndsUpright);

    /// <summary>There a song changes from one end of the round to the other.</summary>
    protected override float Farthest => GoesRound ? Math.Min(base.Farthest, Songs / 2f) : base.Farthest;

    public override void Initialize(int last)
    {
        base.Initialize(last);
        currentscrollrect.Ends = GoesRound ? ScrollEnds.Free : ScrollEnds.Elastic;
    }

    protected override int Within(int i) => GoesRound ? i : base.Within(i);

    // Also where it ends: the window may just have been turned, after some rounds.
    protected override int CardAt(int i) => Songs > 0 ? (i % Songs + Songs) % Songs : i;

    /// <summary>Each song has many places, and stands at the one that is nearest to the middle.</summary>
    protected override Lobbysongcardvisiblehandler? PlaceAt(int i) =>
        !GoesRound ? base.PlaceAt(i) : Math.Abs(i - Middle) > Songs / 2f ? null : base.PlaceAt(CardAt(i));
}
