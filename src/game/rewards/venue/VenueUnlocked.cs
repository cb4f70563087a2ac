using Quillon.AppEvents;
using Quillon.UI;

namespace Quillon;

/// <summary>The tournament of the day: its songs, and below them a way in or what the player has reached.</summary>
public sealed partial class VenueUnlocked : Component
{
    // Spelt as they are stored, with their blanks.
    public const string Starttimekey = "Starttime", Endtimekey = "Endtime", Roomidkey = "Roomidkey ",
        Tournamentidkey = "Tournamentidkey  ", Playabletimekey = "Playabletimekey ", Participatingkey = "Participatingkey ";

    /// <summary>Seconds until the server is asked what comes after a countdown.</summary>
    const float Lag = 1;

    public static VenueUnlocked? instance;

    /// <summary>Plays a song of the tournament for so much energy.</summary>
    public static Action<int, SongDetails>? OnPlayClicked;

    /// <summary>The places as the server last told them.</summary>
    public List<PlayerLeaderboardData> venueParticipants = [];

    VenueScreenUI screen = null!;
    VenueNotStarted venueNotStarted = null!;
    VenueStarted venueStarted = null!;
    OverallLeaderBoard board = null!;
    VenueSongBoard songBoard = null!;
    Countdown venueTimer = null!;
    DateTime? start, end;

    /// <summary>Longer each time that the server still names a moment that has passed: then its clock is behind.</summary>
    float lag = Lag;

    public int Currenttournamentid { get; private set; }
    public int Ownedeneryvalue { get; private set; }
    public int Unownedeneryvalue { get; private set; }

    public bool isParticipating
    {
        get => Prefs.GetInt(Participatingkey) > 0;
        private set => Prefs.SetInt(Participatingkey, value ? 1 : 0);
    }

    /// <summary>The tournament has begun.</summary>
    public bool isVenueArrived => start is null;

    /// <summary>The tournament that the player entered last; 0 before the first.</summary>
    public static int LastEntered => Prefs.GetInt(Tournamentidkey);

    public static VenueUnlocked AddTo(Node parent, VenueScreenUI screen)
    {
        var node = parent.AddChild("VenueUnlocked");
        node.Arranged(() => Fit(node));
        var time = node.Pill("Time", "clock", Palette.SoftText, "", 76).Place(Anchor.Top, 0, -186);
        var area = node.AddChild("Songs").Band(Anchor.Top, -290, SongCover.Height);
        area.Add<PointerArea>();
        area.Add<SelectSong>();
        var venue = node.Add(new VenueUnlocked
        {
            screen = screen,
            songCoverParent = area,
            dots = node.Dots("Dots").Place(Anchor.Top, 0, -982, 400, 16),
            venueTimer = time.Label.Node.Add<Countdown>(),
        });
        instance = venue;
        venue.venueNotStarted = VenueNotStarted.AddTo(node, venue);
        venue.venueStarted = VenueStarted.AddTo(node, venue);
        venue.board = OverallLeaderBoard.AddTo(parent);
        venue.songBoard = VenueSongBoard.AddTo(parent);
        return venue;
    }

    /// <summary>Takes over what the server says of the tournament.</summary>
    public void Initializedata(TournmentStartResponse details)
    {
        Currenttournamentid = details.tournamentId;
        if (SaveManager.instance is { } run)
            (run.tounamentid, run.isTournamentGamePlayStars) = (details.tournamentId, details.isTournamentGamePlayStars);
        if (details.energyConfig is { } energy)
        {
            (Ownedeneryvalue, Unownedeneryvalue) = (energy.ownedSongEnergy, energy.unownedSongEnergy);
            venueStarted.energyRecoverTimeMins = Math.Max(1, energy.energyCollectTime);
        }
        Utils.EventAsync(new Setvenusongslist(details.songList));

        // Another day, another tournament.
        if (LastEntered != details.tournamentId) isParticipating = false;
        start = VenueTimes.Keep(Starttimekey, details.tournamentStartIn);
        end = isParticipating ? VenueTimes.Stored(Playabletimekey) : null;
        end ??= VenueTimes.Keep(Endtimekey, details.timeToAllow);
    }

    public void Entertournamentnow(Action<bool> onAnswer) => this.CallApi<TournamentBeginResponse>(
        new TournamentBeginRequest { tournamentId = Currenttournamentid }, answer =>
        {
            onAnswer(answer.Succeeded);
            if (answer.Succeeded) Tournamentbegincallback(answer);
            else Constants.ShowError(answer, null);
        });

    /// <summary>The energy that a run of the song takes.</summary>
    public int CostOf(SongDetails? song) => song is { owned: false } ? Unownedeneryvalue : Ownedeneryvalue;

    public void ShowBoard() => board.Showtournament(LastEntered);

    /// <summary>Asks for the places, and hands over the player's own. Without a finished run there its place is 0.</summary>
    public void SendTournamentleaderboard(Action<PlayerLeaderboardData?> show) =>
        OverallLeaderBoard.Fetch(LastEntered, isOver: false, places =>
        {
            if (this == null || places is null) return;
            venueParticipants = places;
            show(OverallLeaderBoard.OwnPlace(places));
        });

    protected override void OnEnabled() => Populatedata();

    protected override void OnDisabled()
    {
        ScreenController.instance.OrNull()?.StopAudio();
        venueTimer.Stop();
    }

    protected override void OnStep() => TurnByItself();

    /// <summary>
    /// In a landscape window all is so large that it reaches from the page's head to its foot, the time level with the title. All
    /// three covers stay in view.
    /// </summary>
    static void Fit(Node node)
    {
        const float Time = 224, Last = 1668, Title = TopLine.Top + Heads.LineHeight / 2, Foot = 64;
        const float Covers = 2 * Distance + SongCover.Width;
        float larger = Math.Min((Screen.Height - Foot - Title) / (Last - Time), Page.Area.Width / Covers);
        float scale = Page.IsWide ? larger : 1;
        node.Place(Anchor.Top, 0, Page.IsWide ? larger * Time - Title : 0, Page.Area.Width / scale, Screen.Height);
        node.LocalScale = new Vector3(scale);
    }

    void Tournamentbegincallback(TournamentBeginResponse answer)
    {
        venueParticipants = answer.tournamentLeaderboard ?? [];
        Prefs.SetInt(Roomidkey, answer.roomId);
        Prefs.SetInt(Tournamentidkey, Currenttournamentid);
        Prefs.Delete(Playabletimekey);
        end = VenueTimes.Keep(Playabletimekey, answer.playableTime) ?? end;
        isParticipating = true;
        if (ActiveAndEnabled) Populatedata();
    }

    void Populatedata()
    {
        venueNotStarted.Node.Active = venueStarted.Node.Active = false;
        if (isParticipating) venueStarted.Node.Active = true;
        else venueNotStarted.Show(isVenueArrived);

        venueTimer.Words = isParticipating ? "ID_VENUE_ENDSIN" : isVenueArrived ? "ID_VENUE_CLOSESIN" : "ID_VENUE_STARTSIN";
        venueTimer.Form = isParticipating ? VenueTimes.Roughly : VenueTimes.Exactly;
        if ((isVenueArrived ? end : start) is { } moment)
        {
            venueTimer.CountTo(moment, () => After(lag, screen.SendVenueRequestToServer));
            lag = venueTimer.SecondsLeft < 0 ? 2 * lag : Lag;
        }

        List<SongDetails>? songs = null;
        Utils.EventAsync(new Getvenusongslist(list => songs = list));
        SpawnSongCovers(songs ?? [], isParticipating);
    }
}
