/*
 * Turns notes into timed messages and these into the bytes of a multi-track file. Write puts a
 * tempo track first, then one for each player, with SetUp's messages before Play's. Encode sorts a
 * track and turns seconds into ticks by the beat length that the tempo also states.
 */
using System.Buffers.Binary;

namespace Quillon.SongTool;

/// <summary>Writes notes of a score as a standard MIDI file, a track for each player.</summary>
public static class MidiFile
{
    const int TicksPerBeat = 960;
    const int DrumChannel = 9;
    const int BendRange = 12;
    const double GlideSeconds = 0.11;
    const int GlideSteps = 16;

    /// <summary>
    /// Encode keeps the low eight bits of each int, so a tempo of 500000 microseconds goes out as
    /// hex 07 A1 20.
    /// </summary>
    readonly record struct Message(double Seconds, params int[] Bytes);

    public static void Write(string path, Score score, IEnumerable<Note> notes)
    {
        // Fifteen channels serve the players without a kit; Dequeue throws when they run out.
        var free = new Queue<int>(Enumerable.Range(0, 16).Where(channel => channel != DrumChannel));
        var microseconds = (int)Math.Round(score.Song.BeatSeconds * 1e6);
        List<List<Message>> tracks = [[new(0, 0xFF, 0x51, 3, microseconds >> 16, microseconds >> 8, microseconds)]];
        foreach (var part in notes.GroupBy(note => note.Player))
        {
            // A bend moves a whole channel, so a player who glides takes turns on two and spares the note before.
            int[] channels = part.Key.Instrument.IsKit ? [DrumChannel]
                : part.Any(note => note.Glide != 0) ? [free.Dequeue(), free.Dequeue()] : [free.Dequeue()];
            tracks.Add([
                .. channels.SelectMany(channel => SetUp(part.Key.Instrument, channel)),
                .. part.SelectMany((note, index) => Play(score, note, Again(part, note), channels[index % channels.Length]))]);
        }

        using var file = File.Create(path);
        WriteChunk(file, "MThd"u8, [0, 1, 0, (byte)tracks.Count, TicksPerBeat >> 8, TicksPerBeat & 0xFF]);
        foreach (var track in tracks)
            WriteChunk(file, "MTrk"u8, Encode([.. track, new(score.Seconds, 0xFF, 0x2F, 0)], score.Song));
    }

    /// <summary>
    /// Bank comes before program, which puts it into effect; controllers 101 and 100 choose the
    /// bend range, which 6 then sets.
    /// </summary>
    static Message[] SetUp(Instrument instrument, int channel) =>
    [
        new(0, 0xB0 | channel, 0, instrument.Bank), new(0, 0xC0 | channel, instrument.Program),
        new(0, 0xB0 | channel, 101, 0), new(0, 0xB0 | channel, 100, 0), new(0, 0xB0 | channel, 6, BendRange),
    ];

    /// <summary>
    /// The first match wins, so this is the next strike only if the part is in beat order.
    /// </summary>
    static Note? Again(IEnumerable<Note> part, Note note) =>
        part.FirstOrDefault(other => other.Key == note.Key && other.Beat > note.Beat);

    static IEnumerable<Message> Play(Score score, Note note, Note? again, int channel)
    {
        var (start, length) = score.Timing(note);
        // A key must be up before it is struck again, or its release would silence the new note.
        if (again != null) length = Math.Min(length, score.Timing(again).Start - start - 0.002);
        for (var step = 0; note.Glide != 0 && step <= GlideSteps; step++)
        {
            var done = (double)step / GlideSteps;
            // Falls from the full glide to the centre, 8192: a Glide of 2 starts at 9557, sent as
            // 85 and 74. Beyond 12 it overflows 14 bits.
            var bend = 8192 + (int)(8191.0 * note.Glide / BendRange * (1 + Math.Cos(Math.PI * done)) / 2);
            yield return new(start + done * Math.Min(GlideSeconds, length), 0xE0 | channel, bend & 0x7F, bend >> 7);
        }
        yield return new(start, 0x90 | channel, note.Key, (int)(127 * note.Force));
        yield return new(start + length, 0x80 | channel, note.Key, 0);
    }

    static byte[] Encode(List<Message> messages, Song song)
    {
        var bytes = new List<byte>();
        var before = 0;
        // The sort is stable, so at equal times set-up stays before notes and a bend before its
        // strike.
        foreach (var message in messages.OrderBy(message => message.Seconds))
        {
            // Rounding the time itself, not the gap, keeps errors from adding up.
            var tick = (int)Math.Round(message.Seconds / song.BeatSeconds * TicksPerBeat);
            var wait = tick - before;
            before = tick;
            // Seven bits a byte, highest first, all but the last with the top bit set: 960 becomes
            // hex 87 40.
            for (var shift = 21; shift > 0; shift -= 7)
                if (wait >> shift > 0) bytes.Add((byte)(wait >> shift | 0x80));
            bytes.Add((byte)(wait & 0x7F));
            bytes.AddRange(message.Bytes.Select(value => (byte)value));
        }
        return [.. bytes];
    }

    static void WriteChunk(Stream file, ReadOnlySpan<byte> name, byte[] body)
    {
        Span<byte> length = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, body.Length);
        file.Write(name);
        file.Write(length);
        file.Write(body);
    }
}
