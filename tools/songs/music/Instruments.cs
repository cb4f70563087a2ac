/*
 * Holds the palette of instruments as shared, immutable records that songs wrap in a Player.
 * Sampled programs come first, then drum kits, then sounds that carry a Synth; the small factories
 * at the end fill in what a group has in common. Nothing is parsed here: MusicRules reads the
 * range through Instrument.Reaches, and Score.Timing takes Early off a note's start. A badly
 * written range limit therefore only throws when a score is proof-read.
 */
namespace Quillon.SongTool;

/// <summary>Everything that the songs are played on.</summary>
public static class Instruments
{
    /// <summary>
    /// Range limits become MIDI keys through Notation.Key: the bassoon's "Bb1" is 11 - 1 + 12 * 2 =
    /// 34. Early should not exceed Score.LeadIn, or a note on beat 0 would start before the audio
    /// does; slow strings use all of it, starting at 0.05 + 0 - 0.05 = 0 seconds.
    /// </summary>
    public static readonly Instrument
        Piano = new("piano", 0, "A0", "C8"),
        MellowPiano = new("mellow piano", 0, "A0", "C8") { Bank = 8 },
        ElectricPiano = new("electric piano", 4, "E1", "E7"),
        Celesta = new("celesta", 8, "C4", "C8"),
        Glockenspiel = new("glockenspiel", 9, "G4", "C8") { Early = 0.006 },
        Vibraphone = new("vibraphone", 11, "F3", "F6"),
        Marimba = new("marimba", 12, "C2", "C7"),
        Santoor = new("santoor", 15, "C3", "E6"),
        RockOrgan = new("rock organ", 18, "C2", "C7") { Early = 0.005 },
        Harmonium = new("harmonium", 20, "C3", "C6") { Early = 0.02 },
        NylonGuitar = new("nylon guitar", 24, "E2", "B5") { Early = 0.006 },
        SteelGuitar = new("steel guitar", 25, "E2", "B5") { Early = 0.009 },
        JazzGuitar = new("jazz guitar", 26, "E2", "D6") { Early = 0.006 },
        FunkGuitar = new("funk guitar", 27, "E2", "D6") { Early = 0.009 },
        LeadGuitar = new("lead guitar", 29, "E2", "E6") { Early = 0.026 },
        RhythmGuitar = new("rhythm guitar", 30, "E2", "E6") { Early = 0.021 },
        UprightBass = new("upright bass", 32, "E1", "G3") { Early = 0.008 },
        PickedBass = new("picked bass", 34, "E1", "G3") { Early = 0.022 },
        Cello = new("cello", 42, "C2", "A5") { Early = 0.03 },
        Pizzicato = new("pizzicato", 45, "E1", "C6") { Early = 0.012 },
        Harp = new("harp", 46, "C1", "G7"),
        Timpani = new("timpani", 47, "D2", "A3") { Early = 0.005 },
        Strings = new("strings", 48, "E1", "A6") { Early = 0.032 },
        SlowStrings = new("slow strings", 49, "E1", "A6") { Early = 0.05 },
        Choir = new("choir", 52, "E2", "A5") { Early = 0.04 },
        MutedTrumpet = new("muted trumpet", 59, "F#3", "C6") { Early = 0.012 },
        Horns = new("horns", 60, "B1", "F5") { Early = 0.027 },
        Brass = new("brass", 61, "E2", "C6") { Early = 0.016 },
        Bassoon = new("bassoon", 70, "Bb1", "Eb5") { Early = 0.015 },
        Clarinet = new("clarinet", 71, "D3", "G6") { Early = 0.016 },
        Flute = new("flute", 73, "C4", "C7") { Early = 0.026 },
        Recorder = new("recorder", 74, "C4", "D6") { Early = 0.022 },
        Sitar = new("sitar", 104, "C3", "G5") { Early = 0.007 };

    /// <summary>
    /// IsKit makes Note.IsDrum true, so the keys of these notes count as Drum values: Score does
    /// not transpose them, and MusicRules.Faults skips them.
    /// </summary>
    public static readonly Instrument
        StudioKit = Kit("studio kit", 0),
        RockKit = Kit("rock kit", 16),
        MachineKit = Kit("drum machine", 25),
        JazzKit = Kit("jazz kit", 32);

    /// <summary>
    /// Programs may repeat, as with 81 for PopLead and Supersaw, since the Synth tells the sounds
    /// apart. Tanpura adds IsDrone to what Made returns; Faults then spares it the chord test but
    /// still checks its range.
    /// </summary>
    public static readonly Instrument
        PopLead = Made("pop lead", 81, new(Wave.Saw, Voices: 3, Detune: 9, Cutoff: 2400, Bite: 5000, Vibrato: 12)),
        Supersaw = Made("supersaw", 81, new(Wave.Saw, Voices: 7, Detune: 22, Cutoff: 4500, Bite: 6000, Release: 0.12)),
        Pluck = Made("pluck", 84, new(Wave.Saw, Voices: 2, Detune: 7, Cutoff: 600, Bite: 6000, Decay: 0.09, Sustain: 0.15)),
        Pad = Made("pad", 89, new(Wave.Saw, Voices: 5, Detune: 15, Cutoff: 2000, Attack: 0.12, Sustain: 1, Release: 0.3)),
        Tanpura = Made("tanpura", 104, new(Wave.Thin, Voices: 2, Detune: 2, Cutoff: 1500, Bite: 2500, Attack: 0.02,
            Decay: 0.9, Sustain: 0.1, Release: 2)) with
        { IsDrone = true },
        Square = Made("square", 80, new(Wave.Square, Cutoff: 8000, Sustain: 0.55, Release: 0.02, Vibrato: 18)),
        ThinPulse = Made("thin pulse", 80, new(Wave.Thin, Cutoff: 7000, Sustain: 0.4, Release: 0.02)),
        WidePulse = Made("wide pulse", 80, new(Wave.Thin, Voices: 2, Detune: 8, Cutoff: 7000, Sustain: 0.4, Release: 0.02)),
        TriangleBass = MadeBass("triangle bass", new(Wave.Triangle, Cutoff: 6000, Sustain: 1, Release: 0.015)),
        SawBass = MadeBass("saw bass", new(Wave.Saw, Cutoff: 380, Bite: 1800, Decay: 0.08, Release: 0.03, Body: 0.7)),
        GrowlBass = MadeBass("growl bass", new(Wave.Saw, Voices: 3, Detune: 20, Cutoff: 650, Bite: 900, Sustain: 1,
            Release: 0.04, Body: 0.8)),
        FunkBass = MadeBass("funk bass", new(Wave.Square, Cutoff: 300, Bite: 1500, Decay: 0.06, Sustain: 0.5, Release: 0.03)),
        RoundBass = MadeBass("round bass", new(Wave.Saw, Cutoff: 240, Bite: 260, Decay: 0.35, Sustain: 0.45, Body: 0.3));

    /// <summary>
    /// The range, keys 35 to 81, is not tested by Faults, which passes over drum notes.
    /// </summary>
    static Instrument Kit(string name, int program) => new(name, program, "B1", "A5") { IsKit = true };

    /// <summary>
    /// The range is keys 36 to 100. Early stays 0, so these notes start right on the beat.
    /// </summary>
    static Instrument Made(string name, int program, Synth synth) => new(name, program, "C2", "E7") { Synth = synth };

    /// <summary>
    /// All basses share program 38 and keys 28 to 60. Player.Bass sets its floor at A1, key 33,
    /// which lies inside that range.
    /// </summary>
    static Instrument MadeBass(string name, Synth synth) => new(name, 38, "E1", "C4") { Synth = synth };
}
