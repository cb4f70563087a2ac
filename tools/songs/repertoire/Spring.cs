/*
 * Assembles a rock arrangement as static data, from short phrases up to whole sections. Constant
 * strings are nested into longer tunes, players turn them into parts, and Song sets the parts over
 * chords in nine sections. The main phrases are three bars long, not four, so chords and tune must
 * be changed together. Tunes that sound in the same section have to agree bar for bar.
 */
namespace Quillon.SongTool;

/// <summary>Rock: the ritornello on guitars, the birds on the organ, and the thunderstorm as the solo.</summary>
public static class Spring
{
    const string Call = "B4 B4 B4 [A4 G4] D5 - - [D5 C5]";
    /// <summary>
    /// What stands before &gt; is an upbeat and adds no bar, so this is three bars long, like
    /// QuestionChords. The upbeat falls in the section before, and StepPicker.Pace looks one beat
    /// ahead, so G4 is judged at the theme's pace of 0.5.
    /// </summary>
    const string Question = $". . . [. G4] > {Call} | {Call} | B4 [C5 D5] C5 B4 A4 F#4 D4 G4";
    const string Echo = $"{Call} | {Call} | B4 [C5 D5] C5 B4 A4 - . .";
    /// <summary>
    /// Six bars, to match QuestionChords and EchoChords joined. Echo can follow a plain | because
    /// it has no upbeat of its own; the last G4 of Question leads into it.
    /// </summary>
    const string Theme = $"{Question} | {Echo}";
    const string Reply = "D5 [C5 B4] C5 D5 E5 D5 - G4 | D5 [C5 B4] C5 D5 E5 D5 - G4 | E5 D5 - C5 B4 [A4 G4] A4 -";
    /// <summary>
    /// Each Reply is three bars and gets a fourth to close it, eight in all, as in AnswerChords.
    /// The second upbeat sits inside bar four, since &gt; is needed only ahead of the first bar.
    /// </summary>
    const string Answer = $". . . [. G4] > {Reply} | G4 - . [. G4] | {Reply} | G4 - . .";

    // At the end no note is left standing.
    const string LastReply = "D5 [C5 B4] C5 D5 E5 D5 D5 G4 | D5 [C5 B4] C5 D5 E5 D5 D5 G4 | E5 D5 D5 C5 B4 [A4 G4] A4 A4";
    /// <summary>
    /// Same bars and slots as Answer, with held slots struck again, because violins and organ play
    /// Answer against it in the finale. Only the closing G4 is still held.
    /// </summary>
    const string LastAnswer = $". . . [. G4] > {LastReply} | G4 G4 . [. G4] | {LastReply} | G4 - . .";
    const string Birds = """
        [D5 E5 D5 -] D5 [D5 E5 D5 -] D5 | D5 D5 D5 D5 D5 E5 F#5 G5 | [G5 A5 G5 -] G5 [G5 A5 G5 -] E5 | D5 - - .
        """;
    /// <summary>
    /// Eight bars over Em, C, Am, B7, Em, C, D, D; the D#5 that ends bar four belongs to B7. Four
    /// notes in a bracket are a quarter of a beat each, so at a pace of 0.5 only the first and
    /// third can become steps.
    /// </summary>
    const string Storm = """
        [E4 F#4 G4 A4] [B4 C5 D5 E5] E5 B4 | [C4 D4 E4 F#4] [G4 A4 B4 C5] E5 C5 |
        [A5 E5 C5 E5] [A5 E5 C5 E5] [A5 E5 C5 E5] [A5 E5 C5 E5] | B5 - - - A5 G5 F#5 D#5 |
        [G5 E5 B4 E5] [G5 E5 B4 E5] [B5 G5 E5 G5] [B5 G5 E5 G5] | C6 - G5 E5 | [A4 B4] [C5 D5] [E5 F#5] [G5 A5] | A5 - - .
        """;

    const string QuestionChords = "G | G | G D", EchoChords = "G | Em7 | G D";
    const string AnswerChords = "G | G | C [G D] | G | Em7 | Em7 | C [G D] | G";
    const string Eighths = "1 1 1 1 1 1 1 1";
    const string Chug = "p p p p p p p p";

    const string Straight = "Kick x...xx..; Snare .X.X; Hat xXxXxXxX";
    /// <summary>
    /// The kick pattern takes two bars and the other drums one. The sections that use it have
    /// eight, six and eight bars, so the kick always completes its pair.
    /// </summary>
    const string Open = "Kick x..xxx..|x...xx.x; Snare .X.X; Ride xxxxxxxx; Tambourine .X.X.X.X";
    /// <summary>
    /// One roll runs down the drums without a gap: snare in slots 6 to 8, high tom in 9 to 11, low
    /// tom in 12 to 15.
    /// </summary>
    const string Fill = "Kick x.x.; Snare ....X.xxx.......; HighTom .........xxx....; LowTom ............xxxx; Hat XXXX....";

    static readonly Player Lead = new(LeadGuitar, 0) { Echo = 0.12, HighCut = 1900, Hold = 0.85 };
    static readonly Player Keys = new(Piano, -2) { Pan = -0.15, Hold = 0.8 };
    static readonly Player Violins = new(Strings, -6) { Pan = 0.2, Reverb = 0.3, Hold = 0.85 };
    static readonly Player Organ = new(RockOrgan, -7) { Pan = 0.15, Hold = 0.85 };
    static readonly Player Left = new(RhythmGuitar, -5)
    {
        Pan = -0.75,
        Floor = "E2",
        LowCut = 90,
        HighCut = 2800,
        Reverb = 0.08,
        Hold = 0.7,
        Duck = 0.2,
    };
    /// <summary>
    /// Copies Left, so Floor, both cuts, Reverb and Duck follow any change made there. It must stay
    /// below Left, as static fields are set in textual order.
    /// </summary>
    static readonly Player Right = Left with { Instrument = LeadGuitar, Level = -6, Pan = 0.75, Hold = 0.94 };
    static readonly Player Clean = new(FunkGuitar, -7) { Pan = -0.4, Echo = 0.25, Hold = 1.6, Floor = "C3" };
    static readonly Player Bass = Player.Bass(PickedBass, -4) with { Floor = "E1" };
    static readonly Player Kit = Player.Drums(RockKit, 1.5);

    /// <summary>
    /// At 135 beats a minute half a beat is 0.222 seconds, just above Closest for Hard (0.2). A
    /// faster tempo, from 150 up, would bring neighbouring half-beat notes to that limit and then
    /// cost steps.
    /// </summary>
    public static readonly Song Song = new(107, "Spring", "Antonio Vivaldi", "Rock", 135, Difficulty.Hard)
    {
        Colors = ["9BE15D", "0F8070"],
        Cover = Motif.Flower,
        Categories = ["Classics", "Rock"],
        Moods = ["guitar", "the four seasons"],
        Room = 1.3,
        Sections =
        [
            new("intro", "G | C D", Left.Follows(Chug), Bass.Follows(Eighths).From(1), Kit.Beats("Kick xxxx; Hat xxxx", Fill))
            { Energy = 0.92 },
            new("theme", QuestionChords, Lead.Leads(Question), Keys.Plays(Question), Left.Follows(Chug), Bass.Follows(Eighths),
                Kit.Beats(Straight), Kit.Opens())
            { Energy = 0.88, Pace = 0.5 },
            new("echo", EchoChords, Lead.Leads(Echo), Keys.Plays(Echo), Violins.Plays(Echo, 1), Left.Follows(Chug),
                Bass.Follows(Eighths), Kit.Beats(Straight, Fill), Kit.Opens())
            { Energy = 0.92, Pace = 0.5 },
            new("answer", AnswerChords, Lead.Leads(Answer), Keys.Plays(Answer), Violins.Plays(Answer, 1),
                Left.Follows("p - - p - - p p"), Right.Follows("p"), Bass.Follows("1 - 1 1 - 1 1 8"), Kit.Beats(Open, Fill),
                Kit.Opens())
            { Pace = 0.5 },
            new("birds", "G | G | C | D", Organ.Leads(Birds), Keys.Plays(Birds, 1), Clean.Follows("1 5 8 5 10 5 8 5"),
                Bass.Follows("1"), Kit.Beats("Rim .x.x; Hat xxxxxxxx", "LowTom ooooxxxxxxxxXXXX"), Kit.Opens())
            { Energy = 0.9 },
            new("storm", "Em | C | Am | B7 | Em | C | D | D", Lead.Leads(Storm).Louder(1), Keys.Plays(Storm),
                Violins.Follows("x").Swelling(), Left.Follows("p [p p] p [p p] p [p p] p [p p]"), Bass.Follows(Eighths),
                Kit.Opens(), Kit.Rises(),
                Kit.Beats("Kick xxxx; LowTom x.xxx.xxx.xxx.xx; Snare .X.X; Hat XXXXXXXX", "Kick xxxx; Snare ooooxxxxXXXX...."))
            { Pace = 0.5, Stop = 1 },
            new("return", $"{QuestionChords} | {EchoChords}", Lead.Leads(Theme, 1).Louder(2), Keys.Plays(Theme),
                Violins.Plays(Theme), Organ.Seconds(Theme), Left.Follows(Chug), Right.Follows("p"), Bass.Follows(Eighths),
                Kit.Beats(Open, Fill), Kit.Opens())
            { Energy = 1.05, Pace = 0.5 },
            new("finale", AnswerChords, Lead.Leads(LastAnswer, 1).Louder(2), Keys.Plays(LastAnswer), Violins.Plays(Answer),
                Organ.Seconds(Answer), Left.Follows(Chug), Right.Follows("p - - p - - p -"), Bass.Follows("1 1 8 1 1 8 1 8"),
                Kit.Beats($"{Open}; Crash x|.", Fill))
            { Energy = 1.07, Pace = 0.5 },
            new("end", "G", Lead.Leads("G5"), Organ.Follows("x"), Left.Follows("p"), Right.Follows("p"), Bass.Follows("1"),
                Kit.Opens(), Kit.Opens(Drum.Kick))
            { Stop = 3 },
        ],
    };
}
