/*
 * Runs the chosen jobs for the named songs, or for the whole repertoire when none is named. Every
 * chosen score is first checked against the music and track rules, and a single fault keeps Work
 * from starting at all; only the rows are printed regardless. Faults from the rules, from failed
 * file work and from measuring gather in one list, which is printed at the end and decides between
 * exit codes 0 and 1.
 */
using Quillon.SongTool;

const string Usage = """
    Usage, from the root of the repository: songs JOB... [SONG ID...] [--content FOLDER]
      audio    render and master the MP3s (needs fluidsynth and ffmpeg)
      sounds   make the effects and the start-up music (needs the same)
      tracks   write the track documents
      covers   draw the covers
      rows     print how much of each section's tune can be tapped, and how fast its rows come
      balance  print how loud every voice is in each section (needs fluidsynth)
      measure  print the figures of the made files and draw their pictures into artifacts/songs
    """;

var words = args.ToList();
var content = "content";
if (words.IndexOf("--content") is >= 0 and var option && option + 1 < words.Count)
{
    content = words[option + 1];
    words.RemoveRange(option, 2);
}

string[] jobs = ["audio", "sounds", "tracks", "covers", "rows", "balance", "measure"];
// Remove both tests for the id and takes it out, and ToArray makes that happen now, before the
// words left over are checked against the jobs. The songs come in the order of the repertoire, not
// in the order typed.
var named = Repertoire.Songs.Where(song => words.Remove($"{song.Id}")).ToArray();
if (words.Count == 0 || words.Except(jobs).Any() || !Directory.Exists(content))
{
    Console.Error.WriteLine(Usage);
    return 2;
}

var scores = (named.Length > 0 ? named : Repertoire.Songs).Select(song => new Score(song)).ToArray();
var faults = scores.SelectMany(score => MusicRules.Faults(score)
    .Concat(TrackRules.Faults(TrackDocument.Of(score), score.Song.Difficulty))
    .Select(fault => $"{score.Song.Title}: {fault}")).ToList();
if (words.Contains("rows")) foreach (var line in scores.SelectMany(Density.Lines)) Console.WriteLine(line);
try
{
    if (faults.Count == 0) Work(new Workshop(content, Path.Combine("artifacts", "songs")));
}
catch (Exception error) when (error is IOException or AggregateException { InnerException: IOException })
{
    // Parallel work wraps what it throws in an AggregateException, whose own message says little,
    // so the first inner one is reported.
    faults.Add((error is AggregateException ? error.InnerException! : error).Message);
}
faults.ForEach(Console.Error.WriteLine);
return faults.Count == 0 ? 0 : 1;

void Work(Workshop workshop)
{
    // A song in the works holds several hundred megabytes of samples.
    const int AtOnce = 3;

    // The jobs run in this order whatever the order of the words, so measuring sees the files that
    // the same run has just made.
    if (words.Contains("sounds")) workshop.MakeSounds();
    if (words.Intersect(["audio", "tracks", "covers"]).Any())
    {
        workshop.UpdateCatalogue(() => Parallel.ForEach(scores, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, score =>
        {
            if (words.Contains("audio")) workshop.MakeAudio(score);
            if (words.Contains("tracks")) workshop.MakeTrack(score);
            if (words.Contains("covers")) workshop.MakeCovers(score.Song);
        }));
    }
    if (words.Contains("balance")) foreach (var line in scores.SelectMany(Balance.Lines)) Console.WriteLine(line);
    if (!words.Contains("measure")) return;

    Console.WriteLine("| Song | Class | Tempo | Seconds | Rows | Tune tapped | Rows a second, start / middle / end "
        + "| LUFS, high / mid | Peak, dB | Farthest octave, dB | Worst row, ms |");
    Console.WriteLine("|---|---|---|---|---|---|---|---|---|---|---|");
    // Without AsOrdered the results could come in another order, and Zip would pair a song with
    // the faults of another. ToArray waits for all of them, so the rows appear together at the
    // end.
    var results = scores.AsParallel().AsOrdered().WithDegreeOfParallelism(AtOnce).Select(score => workshop.Measure(score.Song));
    foreach (var (score, (line, found)) in scores.Zip(results.ToArray()))
    {
        Console.WriteLine(line);
        faults.AddRange(found.Select(fault => $"{score.Song.Title}, {fault}"));
    }
}
