namespace Quillon.SongTool;

/// <summary>
/// Records every player, and every drum, alone and sets it to its level by measurement. The balance is thus what the
/// arrangement says, however loud a sample of the sound font happens to be.
/// </summary>
public sealed class Mixer(Score score, Studio studio)
{
    const double MelodyLufs = -24;

    /// <summary>
    /// Loudness counts the power of low notes like that of others, but on records they have about three times as much. So
    /// that a level means the same for a bass and a flute, what lies below 250 Hz is measured 5 dB softer.
    /// </summary>
    static readonly Biquad Ear = Biquad.HighShelf(250, 5);

    public Sound Mix()
    {
        var (dry, send) = (Sound.Silence(score.Seconds), Sound.Silence(score.Seconds));
        foreach (var (note, stem) in Stems())
        {
            dry.Add(stem);
            send.Add(stem, gain: note.Player.Reverb * PlaceOf(DrumOf(note)).Reverb);
        }

        var wet = studio.Process("[0]highpass=150[send];[send][1]afir=gtype=none", send, Room(score.Song.Room));
        return dry.Add(wet.Amplify(Loudness.Integrated(send) - Loudness.Integrated(wet) + 3));
    }

    /// <summary>Every voice of the mix before the reverb, with its first note, which tells whose it is.</summary>
    public IEnumerable<(Note First, Sound Stem)> Stems()
    {
        foreach (var take in score.Notes.GroupBy(note => (note.Player, note.IsTune, note.Gain, Drum: DrumOf(note))))
        {
            var (player, leads, gain, drum) = take.Key;
            var (level, pan, _) = PlaceOf(drum);
            var stem = Record(player, drum, take).Filter(Biquad.HighPass(player.LowCut)).Filter(Biquad.LowPass(player.HighCut));
            if (player.Echo > 0) AddEchoes(stem, player.Echo);
            if (player.Duck > 0) Duck(stem, player.Duck);
            Centre(stem).Pan(player.Pan + pan);
            var wanted = MelodyLufs + (leads ? player.Solo : player.Level) + gain + level + Dynamics(take);
            stem.Amplify(wanted - Loudness.WhilePlaying(stem.Copy().Filter(Ear)));
            yield return (take.First(), stem);
        }
    }

    static Drum? DrumOf(Note note) => note.IsDrum ? (Drum)note.Key : null;

    /// <summary>The dB by which a take is written softer or louder than normal, which levelling it must not undo.</summary>
    static double Dynamics(IEnumerable<Note> take)
    {
        var forces = take.Select(note => note.Force).Order().ToArray();
        return 25 * Math.Log10(forces[(forces.Length / 2)..].Average() / 0.8);
    }

    /// <summary>A drum's level in dB, its side and its share of the reverb, within the kit.</summary>
    static (double Level, double Pan, double Reverb) PlaceOf(Drum? drum) => drum switch
    {
        null => (0, 0, 1),
        Drum.Kick or Drum.Thump or Drum.Ge => (-3, 0, 0),
        Drum.Snare or Drum.NoiseSnare => (-5, 0, 1.5),
        Drum.Clap or Drum.Na => (-6, 0.1, 2),
        Drum.LowTom => (-6, -0.3, 1),
        Drum.HighTom or Drum.Tin => (-7, 0.25, 1),
        Drum.Crash or Drum.Riser => (-9, -0.15, 2),
        Drum.Rim or Drum.Ke => (-11, -0.1, 2),
        Drum.OpenHat or Drum.Ride or Drum.Tambourine => (-13, -0.3, 1),
        _ => (-15, 0.35, 1),
    };

    Sound Record(Player player, Drum? drum, IEnumerable<Note> notes)
    {
        var synth = player.Instrument.Synth;
        if (synth == null && !(drum is { } own && Percussion.Makes(own))) return studio.Record(score, notes);

        var stem = Sound.Silence(score.Seconds);
        var random = new Random(score.Song.Id);
        foreach (var note in notes)
        {
            var (start, length) = score.Timing(note);
            if (synth != null) stem.Add(synth.Play(note.Key, length, note.Force, random), start);
            else stem.Add(Percussion.Play((Drum)note.Key, length, random), start, note.Force * note.Force);
        }
        return stem;
    }

    /// <summary>Some samples were recorded at their seat in the orchestra; this brings them to the middle.</summary>
    static Sound Centre(Sound stem)
    {
        double left = 0, right = 0;
        for (var i = 0; i < stem.Samples.Length; i += 2)
        {
            left += stem.Samples[i] * stem.Samples[i];
            right += stem.Samples[i + 1] * stem.Samples[i + 1];
        }
        return left + right > 0 ? stem.Pan((left - right) / (left + right)) : throw new IOException("A player stayed silent.");
    }

    void AddEchoes(Sound stem, double strength)
    {
        var dull = stem.Copy().Filter(Biquad.LowPass(3000));
        var wait = 0.75 * score.Song.BeatSeconds;
        stem.Add(dull.Copy().Pan(-0.8), wait, strength).Add(dull.Pan(0.8), 2 * wait, strength / 2);
    }

    /// <summary>The side chain: down within 4 ms at every kick, and back over half a beat.</summary>
    void Duck(Sound stem, double depth)
    {
        const double Fall = 0.004;
        var recovery = 0.55 * score.Song.BeatSeconds;
        var kicks = score.Notes.Where(note => note.IsDrum && (Drum)note.Key is Drum.Kick or Drum.Thump)
            .Select(note => score.Timing(note).Start).ToArray();
        var next = 0;
        stem.Shape(time =>
        {
            while (next < kicks.Length && kicks[next] <= time) next++;
            var coming = next < kicks.Length ? 1 - (kicks[next] - time) / Fall : 0;
            var going = next > 0 ? 1 - Math.Pow((time - kicks[next - 1]) / recovery, 2) : 0;
            return 1 - depth * Math.Max(0, Math.Max(coming, going));
        });
    }

    /// <summary>The answer of a hall to a click: noise that dies away and darkens, different on each side.</summary>
    static Sound Room(double seconds)
    {
        const double FirstReflection = 0.025;
        var room = Sound.Silence(seconds);
        var random = new Random(1);
        SweptFilter[] sides = [new(), new()];
        for (var i = 2 * Sound.FrameAt(FirstReflection); i < room.Samples.Length; i++)
        {
            var done = (double)i / room.Samples.Length;
            var noise = sides[i % 2].Next(2 * random.NextDouble() - 1, 7000 * Math.Pow(0.2, done), 1.4).Low;
            room.Samples[i] = (float)(0.03 * noise * Sound.Gain(-60 * done));
        }
        return room;
    }
}
