/*
 * Keeps the player's tournament energy and shows it with their place, their profile and a play
 * button. The energy lives in Prefs, not in the component: a count, and the time from which the
 * next mark is reckoned. OnEnabled takes over VenueUnlocked.OnPlayClicked, has Refill add what
 * time has brought, and asks for the player's place. A press comes back through PlayClicked, which
 * starts the song, and Spend takes the energy once the run has opened.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>What stands below the songs while the player takes part: energy, own place, play, and who the player is.</summary>
public sealed class VenueStarted : Component
{
    const int maxEnergyAllowed = TournamentEnergy.Most;
    const string EnergyKey = "CurrentEnergy", HasPlayedKey = "HasParticipated";

    /// <summary>When the refilling of the next mark began. Not set while all are full.</summary>
    const string TimerKey = "EnergyTimer";

    /// <summary>Minutes until a mark is full again.</summary>
    public int energyRecoverTimeMins = 20;

    VenueUnlocked venue = null!;
    Image[] energyMarks = [];
    OptionRow place = null!;
    EnergyButton play = null!;
    Countdown nextMark = null!;
    Label playerName = null!, rank = null!, reward = null!;
    /// <summary>
    /// Holds what SongPlay.Start returned. While it is true further presses are ignored, until the
    /// panel is enabled again.
    /// </summary>
    bool isStarting;

    internal static int currentEnergy
    {
        // Energy is full until a count has been stored. After that the stored number is kept in
        // range, so -2 would read as 0.
        get => Prefs.Has(HasPlayedKey) ? Math.Clamp(Prefs.GetInt(EnergyKey), 0, maxEnergyAllowed) : maxEnergyAllowed;
        private set
        {
            // Marks that a count exists, so that a stored 0 is read as 0 and not as a full supply.
            Prefs.SetInt(HasPlayedKey, 1);
            Prefs.SetInt(EnergyKey, value);
        }
    }

    public static VenueStarted AddTo(Node parent, VenueUnlocked venue)
    {
        var node = parent.AddChild("VenueStarted").Stretch();
        var energy = node.Row("Energy", 18).Band(Anchor.Top, -1026, 72).Node;
        var marks = Enumerable.Range(0, maxEnergyAllowed).Select(i => energy.Icon($"Mark{i + 1}", "lightning", 68)).ToArray();
        var place = node.OptionRow("Place", "ranking", Candy.Sky, "", "").Place(Anchor.Top, 0, -1130);
        place.Node.PivotAt(Anchor.Centre).Pressable().Reacts(0, venue.ShowBoard);
        var wait = node.Words("Wait", "", TextStyle.Small.Sized(36)).Band(Anchor.Top, -1548, 56, Places.Margin);
        var player = node.Row("Player", 36).Band(Anchor.Top, -1620, 48).Node;
        var style = TextStyle.Small.Sized(36);
        var panel = node.Add(new VenueStarted
        {
            venue = venue,
            energyMarks = marks,
            place = place,
            play = EnergyButton.AddTo(node, "PlayTournament").Place(Anchor.Top, 0, -1334, 640, 190),
            playerName = player.Text("Name", "", style.ForNames),
            rank = Number("Rank", "globe"),
            reward = Number("Gems", "diamond"),
            nextMark = wait.Node.Add(new Countdown { Words = "ID_VENUE_ENERGY" }),
        });
        return panel.Hidden();

        Label Number(string name, string icon)
        {
            var pair = player.Row(name, 12).Node;
            pair.Icon("Icon", icon, 40, Palette.SoftText);
            return pair.Text("Number", "", style);
        }
    }

    /// <summary>Shows what a run of the song in the middle costs, and whether there is energy for it.</summary>
    public void ShowCost()
    {
        // A hidden panel is not redrawn. It catches up when it is enabled, as Refill ends here.
        if (!Node.Active) return;
        int energy = currentEnergy;
        foreach (var (i, mark) in energyMarks.Index()) mark.Color = i < energy ? Palette.Gold : Palette.Unlit;
        play.Show(venue.CurrentSong, energy);
    }

    protected override void OnEnabled()
    {
        isStarting = false;
        // Assigned rather than added, so there is one listener at a time. The play button on a
        // song's board reaches PlayClicked by this field too.
        VenueUnlocked.OnPlayClicked = PlayClicked;
        Refill();
        UpdateData();
        // Shows the words for "no place" until the answer comes, so that the place from an earlier
        // visit does not linger.
        ShowPlace(null);
        venue.SendTournamentleaderboard(ShowPlace);
    }

    protected override void OnDisabled() => VenueUnlocked.OnPlayClicked = null;

    void UpdateData()
    {
        var profile = UserStates.Read<UserProfileState>();
        playerName.Text = profile.userName ?? "";
        rank.Text = $"{profile.globalRank}";
        reward.Text = NumberDescriptor.ShortenValue(profile.Diamonds);
    }

    void ShowPlace(PlayerLeaderboardData? own)
    {
        // Fails for null as well as for a rank of 0, so both get the words for "no place".
        if (own is { leaderboardRank: > 0 })
        {
            place.Title.Show("ID_EVENTSHELP_REAWARDTXT1", own.leaderboardRank);
            place.Detail.Show(own.stars > 0 ? "ID_VENUE_PRIZE" : "ID_VENUE_NOPRIZE", own.stars);
        }
        else
        {
            place.Title.Show("ID_VENUE_NOPLACE");
            place.Detail.Show("ID_VENUE_NOPLACE_TEXT");
        }
    }

    /// <summary>Adds the marks that have become full since the last time, by the server's clock.</summary>
    void Refill()
    {
        // Also runs when the countdown ends, so while the panel stays open it comes back for each
        // mark until all are full.
        int energy = currentEnergy;
        nextMark.Stop();
        if (energy < maxEnergyAllowed)
        {
            var since = ExtensionMethod.GetDateTime(TimerKey);
            // Only whole marks count: at 20 minutes each, 50 minutes give 2. The limit is applied
            // before the cast, so that even a very long absence fits into an int.
            int full = (int)Math.Min(maxEnergyAllowed, (NetworkUtils.Getglobaltime - since).TotalMinutes / energyRecoverTimeMins);
            currentEnergy = energy = Math.Min(maxEnergyAllowed, energy + full);
            // Moves the start on by whole marks and not to the present. In the example 10 minutes
            // are left over, so the next mark is full in 10 minutes instead of 20.
            since = since.AddMinutes(full * energyRecoverTimeMins);
            ExtensionMethod.SaveDateTime(TimerKey, since);
            nextMark.CountTo(since.AddMinutes(energyRecoverTimeMins), Refill);
        }
        nextMark.Node.Active = energy < maxEnergyAllowed;
        // Nothing is refilling now, so the time just saved goes too. Spend sets a new one when
        // energy is next taken from a full supply.
        if (energy == maxEnergyAllowed) Prefs.Delete(TimerKey);
        ShowCost();
    }

    void PlayClicked(int energyReq, SongDetails selectedSong)
    {
        // Checks the stored energy again at the press, whatever the button showed.
        if (isStarting || currentEnergy < energyReq) return;
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        // The energy is not taken here but in onOpened, so until then the stored count is
        // unchanged.
        isStarting = SongPlay.Start(selectedSong, isTournament: true, onOpened: () => Spend(energyReq));
    }

    /// <summary>Runs when the server has opened the run. A run that fails to start costs nothing.</summary>
    static void Spend(int energy)
    {
        // Has to come before the energy is lowered, as only a full supply starts the clock. If it
        // is already running, it is left alone: a second run 15 minutes after the first does not
        // cost the 15 minutes already waited.
        if (currentEnergy == maxEnergyAllowed) ExtensionMethod.SaveDateTime(TimerKey, NetworkUtils.Getglobaltime);
        currentEnergy = Math.Max(0, currentEnergy - energy);
    }
}
