using Quillon;

public sealed partial class BeatDataGenerator
{
    /// <summary>For a row something must begin so many times as hard as the average around it, on a beat and between.</summary>
    const float StandsOut = 1.6f, StandsOutBetween = 2;

    /// <summary>Less than this share of what begins at the song's usual place is silence, as after the last note.</summary>
    const float Silence = 0.18f;

    /// <summary>In a break even so little is enough for a row, once in so many beats.</summary>
    const float Hush = 0.02f;
    const int BeatsOfABreath = 4;

    /// <summary>So many other places sound within a passage of a row, before it or after it. Drums alone may beat more seldom.</summary>
    const int Company = 4, CompanyOfDrums = 3;

    /// <summary>With this share of what begins at the song's usual place, a drum stands out from the waves of a sea.</summary>
    const float DrumAlone = 0.3f;

    /// <summary>Beats that are judged together, and how many rows they get between them: few in calm music, more in loud.</summary>
    const int BeatsOfAPassage = 8, FewestBetween = 1, MostBetween = 5;

    /// <summary>Rows a second that slow, loud music is filled up to. Quick music has as many by its beats alone.</summary>
    const double MostRows = 2.6;

    /// <summary>Seconds between two rows that a hand can still tell apart: half a beat at the quickest tempo.</summary>
    const double ClosestRows = 0.185;

    /// <summary>A beat can rest if less begins on it than this share of what its neighbours have.</summary>
    const float Weak = 0.85f;

    /// <summary>Seconds from the run's start to its first row, at least.</summary>
    const double Approach = 1.5;

    /// <summary>
    /// Between beats new notes go first, as those of the tune do; their share of the sound is 0.1 to 0.3. So much is added for a usual
    /// attack, and for a row at the same place when this part of the song came before.
    /// </summary>
    const float WorthOfAttack = 0.15f, WorthOfReturn = 0.1f;

    /// <summary>The frames of the accepted beats.</summary>
    int[] accepted = [];

    /// <summary>Accepts the whole beats on which something sounds, and in each passage places between them where notes begin.</summary>
    public void GetBeats()
    {
        float usual = Mean(0, waveform.Length);
        bool[] sounds = [.. Enumerable.Range(0, waveform.Length).Select(frame => Sounds(frame, usual))];
        sounds = [.. sounds.Select((each, frame) => each && HasCompany(frame, usual, sounds))];

        var isRow = new bool[waveform.Length];
        for (int from = 0; from < waveform.Length; from += BeatsOfAPassage * Constants.NUMBER_CUTS_PER_BEAT)
            FillPassage(from, usual, sounds, isRow);
        FillBreaks(usual, isRow);

        accepted = [.. Enumerable.Range(0, waveform.Length).Where(frame => isRow[frame])];
        SkipSilence();
        var numberOf = Numbering();
        beatpositions.AddRange(accepted.Select(frame => numberOf(waveform[frame].duration) + Constants.beat_sync));
    }

    void FillPassage(int from, float usual, bool[] sounds, bool[] isRow)
    {
        int length = Math.Min(BeatsOfAPassage * Constants.NUMBER_CUTS_PER_BEAT, waveform.Length - from);
        float mean = Mean(from, length);
        int[] wanted = [.. Enumerable.Range(from, length).Where(frame => sounds[frame])];
        int[] beats = [.. wanted.Where(IsBeat)];
        int[] between = [.. wanted.Where(frame => !IsBeat(frame) && IsApart(frame))
            .OrderByDescending(frame => heard!.NoteAt(waveform[frame].duration) + WorthOfAttack * waveform[frame].amplitude / mean
                + (isRow[OriginalOf(frame)] ? WorthOfReturn : 0))
            .Take(RowsIn(from, length, mean / usual) - beats.Length)];
        foreach (int frame in (int[])[.. beats, .. between]) isRow[frame] = true;

        // Where nothing sounds between the beats, the weakest of them rests.
        if (between.Length > 0 || beats.Length < BeatsOfAPassage) return;
        int weakest = beats.MinBy(frame => waveform[frame].amplitude);
        if (waveform[weakest].amplitude < Weak * beats.Average(frame => waveform[frame].amplitude)) isRow[weakest] = false;
    }

    /// <summary>Soft sounds that come and go in the middle of a song leave the ball some tiles to rest on; silence does not.</summary>
    void FillBreaks(float usual, bool[] isRow)
    {
        int last = Array.LastIndexOf(isRow, true), length = BeatsOfABreath * Constants.NUMBER_CUTS_PER_BEAT;
        for (int from = Math.Max(0, Array.IndexOf(isRow, true)); from + length < last; from += length)
        {
            if (isRow.AsSpan(from, length).Contains(true)) continue;
            int strongest = Enumerable.Range(from, length).Where(IsBeat).MaxBy(frame => waveform[frame].amplitude);
            isRow[strongest] = waveform[strongest].amplitude > Hush * usual;
        }
    }

    /// <summary>Whether something begins here. Soft strings swell everywhere, but seldom begin a note.</summary>
    bool Sounds(int frame, float usual)
    {
        var (attack, _, beat) = waveform[frame];
        float reach = Constants.SAMPLE_SIZE_IN_DOZIR / 2f;
        float around = heard!.MeanAttack(SecondOf(beat - reach), SecondOf(beat + reach));
        return attack >= around * (IsBeat(frame) ? StandsOut : StandsOutBetween * Constants.averagemultiplier) && attack > Silence * usual;
    }

    /// <summary>A wave of the sea before the music is no row, but the first note is, and the last.</summary>
    bool HasCompany(int frame, float usual, bool[] sounds)
    {
        int reach = BeatsOfAPassage * Constants.NUMBER_CUTS_PER_BEAT;
        int before = sounds.AsSpan(Math.Max(0, frame - reach)..frame).Count(true);
        int after = sounds.AsSpan((frame + 1)..Math.Min(sounds.Length, frame + 1 + reach)).Count(true);
        return Math.Max(before, after) >= (waveform[frame].amplitude > DrumAlone * usual ? CompanyOfDrums : Company);
    }

    /// <param name="from">The first frame.</param>
    /// <param name="length">How many frames.</param>
    /// <param name="loudness">1 is usual in this song. A quarter less gets the fewest rows, a quarter more the most.</param>
    int RowsIn(int from, int length, float loudness)
    {
        double cutSeconds = (waveform[from + length - 1].duration - waveform[from].duration) / Math.Max(1, length - 1);
        int passage = BeatsOfAPassage * Constants.NUMBER_CUTS_PER_BEAT;
        float most = (float)Math.Clamp(MostRows * cutSeconds * passage - BeatsOfAPassage, FewestBetween, MostBetween);
        return (int)MathF.Round((BeatsOfAPassage + Maths.Lerp(FewestBetween, most, 2 * loudness - 1.5f)) * length / passage);
    }

    bool IsApart(int frame) => frame > 0 && frame < waveform.Length - 1
        && waveform[frame].beatNumber - waveform[frame - 1].beatNumber >= Constants.minimumGap
        && waveform[frame].duration - waveform[frame - 1].duration >= ClosestRows
        && waveform[frame + 1].duration - waveform[frame].duration >= ClosestRows;

    /// <summary>Lets the run begin on a beat shortly before its first row, if that lies behind the template's start.</summary>
    void SkipSilence()
    {
        if (accepted.Length == 0) return;
        var first = waveform[accepted[0]];
        double beat = Math.Floor(first.beatNumber);
        while (SecondOf(beat) > first.duration - Approach) beat--;
        start = Math.Max(start, SecondOf(beat));
    }
}
