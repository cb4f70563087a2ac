/*
 * Plays a day's tournament through the game's own screens against a server whose clock the test
 * holds. Both tests hang a StoppedClock on the next midnight and hand it to the server in the
 * options, so the server's day turns when clock.Now is set. The first test is one long chain in
 * which each stage needs what the last one left: the stars open the lock, the runs bring a rank,
 * and the turned day brings the prize. The second stays on the waiting screen until the server
 * lets the player in. Open leads both there from the menu.
 */
using Lyr;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server;

namespace Quillon.Journeys.Rewards;

/// <summary>The day's tournament, from its lock to the stars that it brings.</summary>
public sealed class TournamentJourney
{
    /// <summary>
    /// Read from the content folder, so that stars, prizes, rest and energy in the checks follow
    /// the content and need no change when it does.
    /// </summary>
    static readonly TournamentRule Rule = new Economy(ContentFiles.FindFolder()).Tournament;

    [Fact]
    public void A_tournament_is_found_entered_played_over_its_end_and_paid_once()
    {
        // The start of the day after the journey's own. The clock starts five hours before it, at
        // 19:00, which leaves the tournament running until the test moves on.
        var midnight = JourneyClock.Now.Date.AddDays(1);
        var clock = new StoppedClock { Now = midnight.AddHours(-5) };
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Open(game);
            game.Until(() => game.Shows("VenueLocked"));
            // Kept to go back to after the two pictures, since the rest of the journey expects the
            // usual window.
            int[] usual = new JourneyOptions().Window;
            Headless.Resize(1080, 1920);
            game.Wait(0.5);
            game.Picture("tournament-locked-upright");
            Headless.Resize(1920, 1080);
            game.Until(() => game.Shows("VenueLocked/Prizes"));
            game.Wait(0.5);
            game.Picture("tournament-locked");
            // Compares whole sequences, so the number of winners and their order count as well as
            // the amounts.
            Assert.Equal(Rule.Prizes.Select(stars => $"+{stars}"),
                game.Find("VenueLocked/Prizes").AllInChildren<VenueLBItem>().Select(winner => winner.rewardObtained.Text));
            Headless.Resize(usual[0], usual[1]);
            game.PressBack();
            game.WinStars(Rule.Stars);

            Open(game);
            game.Find("Enter");
            game.Wait(1);
            game.Picture("tournament-open");
            // The position says something only once the clip is the tournament's song, so this
            // wait comes before the measuring.
            game.Until(() => game.Music.Clip?.Name == VenueUnlocked.instance!.CurrentSong!.songId);
            // The moment at which the clip would have started. It stays the same while the music
            // runs on: 12 - 3 gives 9, and a second later 13 - 4 does too. A restart on entering
            // would move it, and the check below would fail.
            double begun = Time.Now - game.Music.Position;
            game.Tap("Enter");
            game.Find("PlayTournament");
            game.Wait(1);
            Assert.Equal(begun, Time.Now - game.Music.Position, 0.1);
            game.Picture("tournament-running");

            // Who has not played yet is on the board, without a place.
            game.Tap("Place");
            game.Until(() => Scenes.FindAll<VenueLBItem>().Any(item => item.player.Row.Score.Text == "-"));
            game.Wait(0.5);
            game.Picture("tournament-board-unplayed");
            game.PressBack();
            game.Until(() => !game.Shows("OverallLeaderBoard"));
            game.Wait(0.3);

            game.Tap("PlayTournament");
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            game.ReadResults();
            game.Until(() => game.TextOf("News/Event/Detail").StartsWith("Rank "));
            game.Picture("results-tournament");
            game.Tap("News/Event");
            game.Until(() => game.Sees("Rank "));
            game.Wait(0.5);
            game.Picture("tournament-placed");
            game.Tap("Place");
            game.Wait(1);
            game.Picture("tournament-board");
            game.PressBack();
            game.Until(() => !game.Shows("OverallLeaderBoard"));
            game.Wait(0.3);
            // Single also demands that exactly one cover shows the current song.
            var cover = Scenes.FindAll<SongCover>().Single(each => each.songDetail == VenueUnlocked.instance!.CurrentSong);
            game.Tap(cover.Node);
            // While there is no board the count is null, and null > 10 is false, so the wait
            // simply goes on.
            game.Until(() => Scenes.Find<VenueSongBoard>()?.GetItemCount() > 10);
            game.Wait(0.6);
            game.Picture("tournament-song");
            game.Tap("PlaySong");
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            game.ReadResults();
            game.LeaveBy("Retrybutton");
            game.Until(() => game.Sees("Rank "));
            game.Wait(1);
            game.PressBack();
            game.ReachMenu();
            game.Wait(1);
            game.Picture("lobby-after-tournament");
            game.Until(() => HUDScreenUI.instance!.audioSource.IsPlaying);
            Assert.Contains(DailyMissions.Read()[DailyMissions.Today].taskData, mission => mission.progress > 0);

            // One mark is too little for a song that the player does not have, until time brings the next.
            Prefs.SetInt("CurrentEnergy", 1);
            Open(game);
            Assert.False(game.Find("PlayTournament").Get<Button>()!.Interactable);
            game.Wait(1);
            game.Picture("tournament-tired");
            game.PressBack();
            game.ReachMenu();
            // Puts the timer back by one mark's time and a minute more, so that a mark is due when
            // the screen opens again. With the one left above, the player then has two.
            ExtensionMethod.SaveDateTime("EnergyTimer", NetworkUtils.Getglobaltime.AddMinutes(-Rule.MinutesPerEnergy - 1));
            Open(game);
            game.Until(() => game.Find("PlayTournament").Get<Button>()!.Interactable);

            // Short runs win nothing. What was played on another device does.
            foreach (string? song in Scenes.FindAll<SongCover>().Select(each => each.songDetail?.songId).Distinct())
            {
                // Distinct, because several covers may show the same song. The score goes to the
                // tournament last entered, which makes the player one of its winners without long
                // runs.
                game.AskLive<UpdateScoreResponse>(new UpdateScoreRequest
                {
                    songId = song,
                    isCompleted = true,
                    scoreEarned = 100_000,
                    tournamentId = VenueUnlocked.LastEntered,
                });
            }

            // The last run starts in the old day, and its results are read in the new one. The
            // clock has to move between Quit and ReadResults for the run to straddle the end.
            clock.Now = midnight.AddMinutes(-1);
            game.Drag("SongCover", new(-300, 0));
            game.Wait(0.5);
            game.Tap("PlayTournament");
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            clock.Now = midnight.AddMinutes(10);
            game.ReadResults();
            game.LeaveBy("Retrybutton");

            game.Find("ClaimPrize");
            game.Wait(1);
            game.Picture("tournament-over");
            // Read after the last run and right before the claim, so that the difference below
            // holds the prize and not what the runs brought.
            long stars = game.BalanceOnTheServer(Goods.Stars);
            game.Tap("ClaimPrize");
            game.Wait(0.6);
            game.Picture("tournament-claimed");
            game.Find("VenueNotStarted");
            game.Wait(1);
            game.Picture("tournament-soon");
            // The place is not fixed here, so any prize from one star up to the first one will do.
            Assert.InRange(game.BalanceOnTheServer(Goods.Stars) - stars, 1, Rule.Prizes[0]);
            Assert.False(game.Shows("Enter"));
            game.Tap("LastBoard");
            game.Wait(1);
            game.Picture("tournament-last-board");
        }, new() { Server = server => server with { Clock = clock } }));
    }

    [Fact]
    public void It_opens_under_the_eyes_of_a_waiting_player()
    {
        // The tournament opens when the rest after midnight is over. The server's clock stands 40
        // seconds before that and stays there until the test moves it.
        var opening = JourneyClock.Now.Date.AddDays(1).AddHours(Rule.RestHours);
        var clock = new StoppedClock { Now = opening.AddSeconds(-40) };
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.WinStars(Rule.Stars);
            Open(game);
            game.Find("VenueNotStarted");
            Assert.False(game.Shows("Enter"));

            // The server's clock is behind, and is not besieged meanwhile.
            int questions = 0;
            game.OnTheLine = (request, send) =>
            {
                // Interlocked keeps the count right even if requests overlap.
                if (request.Is(GamePacketType.TournamentDetails, clock.Now)) Interlocked.Increment(ref questions);
                return send();
            };
            // The game's time runs on while the server's stands still, so the game is soon 20
            // seconds past the opening that the server has not reached.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > opening.AddSeconds(20));
            // At least one question shows that the game asks by itself, and no more than four that
            // it leaves time between them.
            Assert.InRange(questions, 1, 4);
            Assert.False(game.Shows("Enter"));
            // The test neither leaves nor reopens the screen, so the button has to come from the
            // game's own asking.
            clock.Now = opening;
            game.Tap("Enter");
            game.Find("PlayTournament");
        }, new() { Server = server => server with { Clock = clock } }));
    }

    /// <summary>
    /// Starts from the menu, so callers must have closed the tournament's screen before they call
    /// it again.
    /// </summary>
    static void Open(Journey game)
    {
        game.Tap("Goals");
        game.Wait(0.5);
        game.Picture("goals-tournament");
        game.Tap("GoalsSheet/VenueScreen");
    }
}
