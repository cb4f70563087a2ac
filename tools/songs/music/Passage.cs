namespace Quillon.SongTool;

/// <summary>What a player needs to know of a section: its size and its chords. Beats count from its start.</summary>
public sealed class Passage(string chords, int beatsPerBar)
{
    readonly List<Symbol> changes = Notation.Read(chords, beatsPerBar, Notation.CountBars(chords));

    public int Bars { get; } = Notation.CountBars(chords);

    public int BeatsPerBar => beatsPerBar;

    public int Beats => Bars * beatsPerBar;

    public Chord ChordAt(double beat) => Chord.Parse(changes.Last(change => change.Beat <= Math.Max(beat, 0) + 1e-6).Text);

    public List<Symbol> Read(string text) => Notation.Read(text, beatsPerBar, Bars);

    /// <summary>The symbol, struck anew wherever the chord changes under it.</summary>
    public IEnumerable<Symbol> SplitAtChanges(Symbol symbol)
    {
        foreach (var change in changes)
        {
            var from = Math.Max(symbol.Beat, change.Beat);
            var to = Math.Min(symbol.Beat + symbol.Length, change.Beat + change.Length);
            if (to - from > 1e-6) yield return new Symbol(symbol.Text, from, to - from);
        }
    }
}
