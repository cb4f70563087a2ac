namespace Quillon.SongTool;

/// <summary>A short sound of the game, by its path in the sounds folder, at its loudest in LUFS.</summary>
public sealed record Effect(string Name, double Lufs, Func<Sound> Make)
{
    const double CeilingDb = -5;

    public Sound Render()
    {
        var sound = Make().FadeOut(0.01);
        var loudest = Loudness.Momentary(Sound.Silence(sound.Seconds + 0.4).Add(sound)).Max();
        return sound.Amplify(Math.Min(Lufs - loudest, CeilingDb - sound.PeakDb));
    }
}

/// <summary>
/// The effects and stingers, all from the pentatonic scale C D E G A. Those that sound over a song leave out the C, so
/// that they also fit the songs in D. What sounds at any moment of one keeps to E and A, which lie in the key of every song.
/// </summary>
public static class Effects
{
    public static readonly Effect[] All =
    [
        new("logo", -19, Logo),
        new("sfx/ButtonClick_1", -27, () => Wood("G5", 0.03)),
        new("sfx/ButtonClick_2", -27, () => Wood("D5", 0.03)),
        new("sfx/BeatTap_1", -25, () => Wood("A4", 0.06)),
        new("sfx/BeatTap_2", -23, () => Run(Marimba, 0.06, "D5 A5")),
        new("sfx/TileTap_1", -26, () => Wood("D4", 0.06)),
        new("sfx/TileTap_2", -30, () => Tap(0.012)),
        new("sfx/PerfectTap", -28, () => Run(Chime, 0.008, "A6 E7").Add(Tap(0.006), gain: 0.7)),
        new("sfx/AudioSync", -22, () => Wood("A5", 0.04)),
        new("sfx/StarsProgress", -24, () => Run(Marimba, 0.075, "C4 D4 E4 G4 A4 C5 D5 E5 G5 A5")),
        new("sfx/DiamondCollected", -21, () => Run(Glass, 0.055, "G5 C6 E6 A6 G6")),
        new("sfx/SongPurchase", -19, () => Run(Bell, 0.09, "G4 C5 E5 C5+G5+C6")),
        new("sfx/CoinsCollected", -22, () => Run(Glass, 0.05, "E6 A6 E6 A6 E6 A6")),
        new("sfx/CollectCollectable", -22, () => Run(Glass, 0.07, "D6 G6")),
        new("sfx/StarEarned1", -20, () => Run(Bell, 0.05, "G4 C5+G5")),
        new("sfx/StarEarned2", -19, () => Run(Bell, 0.05, "C5 E5+C6")),
        new("sfx/StarEarned3", -18, () => Run(Bell, 0.05, "E5 G5 C5+C6+E6")),
        new("voice/LevelComplete_1", -16, Flourish),
        new("voice/Streak", -23, () => Run(Marimba, 0.05, "A5 D6 E6")),
        new("voice/CountDown_1", -21, () => Run(Marimba, 0.08, "D5 A4+A5")),
        new("voice/Rewind", -24, Rewind),
        new("voice/SongSelect", -28, () => Run(Marimba, 0.045, "E5 A5")),
        new("voice/DiamondsCollect", -21, () => Run(Glass, 0.045, "C6 E6 D6 G6 E6 A6 G6 C7")),
        new("voice/UnlockItem", -19, () => Run(Bell, 0.07, "A4 . C5 E5 A5 E5+C6")),
        new("voice/ConfettiEffect", -22, Confetti),
        new("voice/BallMiss", -20, Fall),
        new("voice/Milestone", -17, Gong),
        new("voice/OnDiamondCollected", -24, () => Run(Glass, 0.05, "E6 A6")),
        new("voice/OnStarCollected", -22, () => Run(Glass, 0.045, "A5 D6 E6 A6 D7 E7+A7")),
        new("voice/NextRound", -13, Rise),
        new("voice/PowerUp", -18, PowerUp),
        new("voice/PowerDown", -21, PowerDown),
    ];

    static Sound Marimba(double hertz) => Percussion.Ring(hertz, 0.08, (1, 1), (4, 0.16));

    static Sound Bell(double hertz) => Percussion.Ring(hertz, 0.17, (1, 1), (2, 0.35), (3, 0.1), (4, 0.07));

    static Sound Glass(double hertz) => Percussion.Ring(hertz, 0.09, (1, 1), (2, 0.12), (3, 0.04));

    /// <summary>Gone before the next landing, which in a fast round comes within a fifth of a second.</summary>
    static Sound Chime(double hertz) => Percussion.Ring(hertz, 0.045, (1, 1), (2, 0.12));

    static Sound Wood(string note, double decay) => Percussion.Ring(Hertz(note), decay, (1, 1), (2, 0.2), (4, 0.08))
        .Add(Percussion.Noise(new Random(1), 0.002, 2500), gain: 0.4);

    /// <summary>Notes one after the other, a step in seconds apart; "+" joins a chord and "." rests.</summary>
    static Sound Run(Func<double, Sound> strike, double step, string notes)
    {
        var places = notes.Split(' ');
        var run = Sound.Silence((places.Length - 1) * step + strike(440).Seconds);
        foreach (var (index, place) in places.Index().Where(place => place.Item != "."))
        {
            foreach (var note in place.Split('+'))
                run.Add(strike(Hertz(note)).FadeOut(0.05), index * step, 0.7 + 0.3 * index / places.Length);
        }
        return run;
    }

    /// <summary>
    /// Five notes running backwards. Each swells from nothing and is cut off, so the whole loops without a click.
    /// </summary>
    static Sound Rewind()
    {
        const double Step = 0.1;
        var loop = Sound.Silence(5 * Step);
        foreach (var (index, hertz) in "A5 G5 E5 D5 A4".Split(' ').Select(Hertz).Index())
            loop.Add(Sound.Of(Step, t => Math.Sin(Math.Tau * hertz * t) * Math.Pow(t / Step, 1.5)).FadeOut(0.015), index * Step);
        return loop;
    }

    /// <summary>A landing: short enough to be a tick, and high enough to be heard beside the drums.</summary>
    static Sound Tap(double decay) =>
        Percussion.Noise(new Random(1), decay, 4500).Add(Percussion.Ring(Hertz("E6"), decay, (1, 0.3)));

    /// <summary>A new stage: one deep stroke that opens up.</summary>
    static Sound Gong() => Sound.Silence(1.1)
        .Add(Sound.Of(0.3, t => 0.6 * Percussion.Slide(t, 160, Hertz("A2"), 0.03) * Math.Exp(-t / 0.05)))
        .Add(Run(Bell, 0.02, "D4 A4 D5+A5"))
        .Add(Percussion.Sweep(new Random(1), 0.6, 700, 5000).Shape(t => Math.Pow(Math.Sin(Math.PI * t / 0.6), 2)), gain: 0.25);

    /// <summary>The end of a song: a run up into a chord that rings on, when the song has died away, until the results.</summary>
    static Sound Flourish() => Sound.Silence(2.2)
        .Add(Run(Marimba, 0.07, "E4 A4 E5 A5 E6"), gain: 0.8)
        .Add(Run(Bell, 0.012, "A3 E4 A4 E5 A5 E6"), 0.36)
        .Add(Run(hertz => Percussion.Ring(hertz, 0.7, (1, 1), (2, 0.35)), 0.012, "A3 E4 A4 E5"), 0.36, 0.6)
        .Add(Run(Glass, 0.075, "A6 E6 A6 E7 A6 E7 A7"), 0.5, 0.3);

    /// <summary>
    /// Timed to the splash: the ball hops at 0.4, 0.8 and 1.2 s, flies up, and lands as the dot of the i at 1.9 s.
    /// </summary>
    static Sound Logo() => Sound.Silence(3)
        .Add(Run(Marimba, 0.4, "C5 E5 G5"), 0.4, 1.4)
        .Add(Percussion.Sweep(new Random(1), 0.6, 500, 4000).Shape(t => Math.Pow(Math.Sin(Math.PI * t / 0.6), 2)), 1.25, 0.4)
        .Add(Run(Bell, 0.01, "C4+G4+E5+C6"), 1.9, 0.7)
        .Add(Run(Glass, 0.07, "E6 G6 A6 C7"), 2, 0.3);

    /// <summary>
    /// Leads out of an endless round's last chord, which dies away, into the next round: that begins after one second.
    /// </summary>
    static Sound Rise() => Sound.Silence(1.8)
        .Add(Percussion.Sweep(new Random(1), 1, 400, 7000).Shape(Math.Sqrt))
        .Add(Sound.Of(1, t => t * "A3 E4 A4 E5".Split(' ').Sum(note => 0.1 * Math.Sin(Math.Tau * Hertz(note) * t))).FadeOut(0.03))
        .Add(Sound.Of(0.3, t => 0.6 * Percussion.Slide(t, 160, Hertz("A2"), 0.03) * Math.Exp(-t / 0.05)), 1)
        .Add(Percussion.Sweep(new Random(2), 0.8, 7000, 4000).Shape(t => Math.Exp(-t / 0.15)), 1, 0.6);

    /// <summary>Something begins to help: air is drawn in, and a bright fifth opens on top of it.</summary>
    static Sound PowerUp() => Sound.Silence(1.2)
        .Add(Percussion.Sweep(new Random(1), 0.22, 500, 6000).Shape(t => t / 0.22), gain: 0.5)
        .Add(Run(Marimba, 0.045, "A4 E5 A5 E6"))
        .Add(Run(Bell, 0.012, "A4 E5 A5 E6"), 0.2);

    /// <summary>The same way down, and softer: the help is over.</summary>
    static Sound PowerDown() => Sound.Silence(0.8)
        .Add(Percussion.Sweep(new Random(1), 0.4, 5000, 400).Shape(t => Math.Exp(-t / 0.12)), gain: 0.3)
        .Add(Run(Marimba, 0.075, "E6 A5 E5 A4"));

    static Sound Confetti() => Sound.Silence(0.9)
        .Add(Sound.Of(0.15, t => 1.5 * Percussion.Slide(t, Hertz("C3"), Hertz("C5"), 0.015) * Math.Exp(-t / 0.025)))
        .Add(Percussion.Sweep(new Random(1), 0.8, 5000, 2000).Shape(t => Math.Min(1, t / 0.01) * Math.Exp(-t / 0.13)), gain: 0.5)
        .Add(Run(Glass, 0.06, "G6 C7 E6 A6"), 0.12, 0.25);

    /// <summary>A soft "oh no": two notes that sag.</summary>
    static Sound Fall()
    {
        static Sound Sag(string from, string to, double decay) => Sound.Of(5 * decay, t =>
            Math.Tanh(1.5 * Percussion.Slide(t, Hertz(from), Hertz(to), 0.03)) * Math.Min(1, t / 0.004) * Math.Exp(-t / decay));

        return Sound.Silence(0.75).Add(Sag("A4", "G4", 0.07).FadeOut(0.05)).Add(Sag("E4", "D4", 0.12), 0.15);
    }

    static double Hertz(string note) => Sound.Hertz(Notation.Key(note));
}
