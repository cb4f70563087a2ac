/*
 * Sends game messages and taps to the sound controllers and checks what reaches the speaker. Begin
 * sets up the game with a playlist of steady levels and a stepped output that stores the last
 * sample in heard; Expect sends a message, steps time and compares heard with the expected level.
 * Sounds that play together add up, so a sum tells which ones are heard. Tests on packed logs and
 * Bluetooth headsets share the class.
 */
using System.IO.Compression;
using Lyr;
using Lyr.Audio;
using Lyr.GameEvents;
using Quillon.AppEvents;
using static Quillon.SFXController;

namespace Quillon.Tests;

/// <summary>Each sound of the test's playlist is a steady level of its own, so the speaker's level tells what plays.</summary>
public class SoundEffectTests
{
    const float MusicLevel = 0.4f;

    /// <summary>
    /// Written by the speaker's Played handler and read after stepping. It keeps its last value
    /// until more is played, so time must be stepped before it is read.
    /// </summary>
    static float heard;

    [Fact]
    public void Messages_are_answered_with_their_sounds() => Isolated.Run(() =>
    {
        using var folder = Begin();
        Expect(0, seconds: 0.3);
        (GameEvent Message, float Level)[] table =
        [
            (new GameStartedEvent(), Level(SpecialType.CountDown_1) + Level(SFXType.TileTap_1)),
            (new StageCompletedEvent(), Level(SFXType.BeatTap_2) + Level(SpecialType.LevelComplete_1)),
            (new UpdateStreakEvent(2), Level(SpecialType.Streak)),
            (new BallMissMPFEvent(), Level(SpecialType.BallMiss)), (new MileStoneHitMPFEvent(), Level(SpecialType.Milestone)),
            (new OnStarCollectedSFX(), Level(SpecialType.OnStarCollected)),
            (new OnDiamondCollectedSFX(), Level(SpecialType.OnDiamondCollected)),
            (new RoundComingEvent(0), Level(SpecialType.NextRound)),
            (new PoweredEvent(IsOn: true), Level(SpecialType.PowerUp)), (new PoweredEvent(IsOn: false), Level(SpecialType.PowerDown)),
            (new FileSelectEvent(), Level(SpecialType.SongSelect)), (new UnlockItemEvent(), Level(SpecialType.UnlockItem)),
            (new SettingSyncAudioPlayEvent(), Level(SFXType.AudioSync)), (new SongPurchasedEvent(), Level(SFXType.SongPurchase)),
            (new CoinsCollectedEvent(), Level(SFXType.CollectCollectable)),
            (new DiamondsCollectEvent(), Level(SFXType.DiamondCollected)),
            (new ResultScreenStarsEvent(1), Level(SFXType.StarEarned1)),
            (new ResultScreenStarsEvent(3), Level(SFXType.StarEarned3)),
            (new ResultScreenStarsEvent(0), 0), (new ResultScreenStarsEvent(4), 0), (new ResultsVFXStartEvent(false), 0),
            (new ResultsVFXStartEvent(true), Level(SpecialType.ConfettiEffect) + Level(SFXType.StarsProgress)),
            (new GetPlayFXActionEvent(play => play(Steady(0.7f))), 0.7f),
        ];
        Assert.All(table, row =>
        {
            Expect(row.Level, row.Message);
            // The clips last 0.2 s, so after 0.3 s the row is silent. Without this wait its level
            // would add to that of the next row.
            Expect(0, seconds: 0.3);
        });
    });

    [Fact]
    public void What_happens_at_once_is_heard_once() => Isolated.Run(() =>
    {
        using var folder = Begin();
        // Sent in the same moment as the equal message in the next line. Two sounds would give
        // twice the level.
        Utils.EventAsync(new DiamondsCollectEvent());
        Expect(Level(SFXType.DiamondCollected), new DiamondsCollectEvent());
    });

    [Fact]
    public void Every_press_clicks_once_unless_it_has_a_sound_of_its_own() => Isolated.Run(() =>
    {
        using var folder = Begin();
        var canvas = new Node("Canvas").Add(new Canvas()).Node;
        // Made before the table because another button presses it from its own reaction, where one
        // tap causes two presses and must still click once.
        var inner = ButtonThat(() => { });
        var locked = ButtonThat(() => { });
        // A locked button takes the tap without a sound.
        locked.Interactable = false;
        (ClickControl Pressed, float Level)[] table =
        [
            (inner, Level(SFXType.ButtonClick_1)), (locked, 0),
            (Shown<Toggle>(), Level(SFXType.ButtonClick_1)), (Shown<Dropdown>(), Level(SFXType.ButtonClick_1)),
            (ButtonThat(inner.Press), Level(SFXType.ButtonClick_1)),
            (ButtonThat(() => Utils.EventAsync(new UIEvent(1, "Play"))), Level(SFXType.ButtonClick_1)),
            (ButtonThat(() => Utils.EventAsync(new GamePausedEvent(true, true))), Level(SFXType.ButtonClick_1)),
            (ButtonThat(() => Utils.EventAsync(new FileSelectEvent())), Level(SpecialType.SongSelect)),
        ];
        Assert.All(table, row =>
        {
            // The controls all fill the canvas, so the others are switched off to let the tap at
            // (50, 50) reach the one of this row.
            foreach (var (control, _) in table) control.Node.Active = control == row.Pressed;
            Headless.Tap(new(50, 50));
            Expect(row.Level);
            Expect(0, seconds: 0.3);
        });

        T Shown<T>() where T : ClickControl, new() =>
            canvas.AddChild(typeof(T).Name).Stretch().Add<PointerArea>().Node.Add<T>();

        // The reaction runs when the button is pressed. If it sends a message with a sound of its
        // own, like FileSelectEvent, that sound replaces the click.
        Button ButtonThat(Action reacts)
        {
            var button = Shown<Button>();
            button.OnClick.Add(reacts);
            return button;
        }
    });

    [Fact]
    public void The_rewind_loops_until_it_ends_or_another_voice_cuts_in() => Isolated.Run(() =>
    {
        using var folder = Begin();
        // The clip is 0.2 s long, so hearing it after a whole second shows that it loops.
        Expect(Level(SpecialType.Rewind), new OnRewindEvent(true), seconds: 1);
        Expect(0, new OnRewindEvent(false));

        Expect(Level(SpecialType.Rewind), new OnRewindEvent(true), seconds: 1);
        // After 0.3 s the miss has ended too. Silence means that the rewind was cut off and did
        // not come back behind it.
        Expect(0, new BallMissMPFEvent(), seconds: 0.3);
    });

    [Fact]
    public void Channels_follow_the_pause_and_the_settings() => Isolated.Run(() =>
    {
        using var folder = Begin();
        // Setting a clip does not start it; the state message in the next line does.
        Expect(0, new SetMusicClip(Steady(MusicLevel, seconds: 10)));
        Expect(MusicLevel, new SetMusicStateEvent(isPaused: false, 0), seconds: 0.3);

        // What is pressed meanwhile is heard.
        Expect(0, new GamePausedEvent(true, true), seconds: 0.3);
        Expect(Level(SpecialType.SongSelect), new FileSelectEvent());
        Expect(MusicLevel, new GamePausedEvent(false, true), seconds: 0.3);

        // A run that goes on tells so by a message of its own.
        Expect(0, new GamePausedEvent(true, true), seconds: 0.3);
        Expect(MusicLevel, new GameResumeEvent(true, true), seconds: 0.3);

        // The same song, read anew, does not break off.
        Expect(MusicLevel, new SetMusicClip(Steady(MusicLevel, seconds: 10)));

        (Constants.MusicVolume, Constants.SFXVolume) = (0.5f, 0.25f);
        // The music gives 0.5 * 0.4 = 0.2. The streak comes from the Voice list and still follows
        // SFXVolume.
        Expect(0.5f * MusicLevel + 0.25f * Level(SpecialType.Streak), new UpdateStreakEvent(0));
        Expect(0, new StopAudioChannel(AudioChannelType.Music), seconds: 0.3);
    });

    [Fact]
    public void Music_comes_up_slowly_below_a_fanfare() => Isolated.Run(() =>
    {
        using var folder = Begin();
        Utils.EventAsync(new UnlockItemEvent());
        Quillon.AudioController.PlayAsMusic(Steady(MusicLevel, seconds: 10));
        Headless.StepSeconds(0.15);
        AssertLow();

        // So does music that was there first.
        Headless.StepSeconds(1);
        // The fanfare is over by now and the music has reached its full level, so the second case
        // starts from music that already plays.
        Expect(MusicLevel);
        Utils.EventAsync(new UnlockItemEvent());
        Headless.StepSeconds(0.2);
        AssertLow();

        // Takes the fanfare's level away, so what is left is the music. It must be audible yet no
        // louder than half of its 0.4.
        static void AssertLow() => Assert.InRange(heard - Level(SpecialType.UnlockItem), 0.01f, MusicLevel / 2);
    });

    [Fact]
    public void The_logs_of_the_wanted_days_are_packed() => Isolated.Run(() =>
    {
        using var folder = Begin();
        string logs = Directory.CreateDirectory(Constants.LogcollectionDirectory).FullName;
        // One log for each of the first four days of March, with the day before the month in the
        // name.
        for (int day = 1; day <= 4; day++) File.WriteAllText(Path.Combine(logs, $"Log_0{day}-03-2025_1.txt"), "line");
        static long At(int day, int hour) => new DateTimeOffset(2025, 3, day, hour, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

        // The range runs from the 2nd at 10:00 to the 4th at 9:00, less than two whole days. The
        // logs of the 2nd and 3rd are packed and that of the 4th is not.
        CheckAndSaveLogFile(At(2, 10), At(4, 9), 7);

        using var archive = ZipFile.OpenRead(Path.Combine(Device.DataFolder, "UPloadLogfile.zip"));
        Assert.Equal(["Log_02-03-2025_1.txt", "Log_03-03-2025_1.txt"], archive.Entries.Select(entry => entry.Name));
        Assert.Equal(7, Prefs.GetInt("LogRequestId"));
        // A range far beyond any date gives an empty list and does not throw.
        Assert.Empty(GetDatesInRange(long.MaxValue, long.MaxValue));
    });

    [Fact]
    public void A_headset_has_its_own_delay_and_is_found_when_it_comes_late() => Isolated.Run(() =>
    {
        using var folder = Begin();
        // The profile asks through a lambda over this list, so devices added later show up in its
        // next answer.
        List<BluetoothDevice> devices = [];
        var profile = new HeadsetProfile(() => devices);
        var listener = new BlueToothConnectCallback();
        // Set before the service connects, since this is the value that must be back after it
        // disconnects.
        Constants.HeadSetDelayInSec = 0.12f;
        listener.onServiceConnected(profile);
        Assert.True(APIManager.OnBtServiceConnected);

        Routine.Start(APIManager.CheckForBTDevices());
        // With no device found, the delay stays as it was while the routine goes on looking.
        Headless.StepSeconds(3.5);
        Assert.Equal(0.12f, Constants.HeadSetDelayInSec);
        // The watch offers no audio service, so the headset is what brings the delay of 0.35.
        devices.AddRange([new("Watch", 0), new("Headset", BluetoothDevice.AudioService)]);
        Headless.StepSeconds(1.5);
        Assert.Equal(0.35f, Constants.HeadSetDelayInSec);

        listener.onServiceDisconnected();
        Assert.Equal(0.12f, Constants.HeadSetDelayInSec);
    });

    [Fact]
    public void Linux_names_the_headsets_among_its_bluetooth_devices()
    {
        // Every entry but the last lacks something: the first is an adapter and no device, "Off"
        // is not connected, and "Mouse" is connected but has another class.
        const string Answer = """
            {"type":"a{oa{sa{sv}}}","data":[{
            "/hci0":{"org.bluez.Adapter1":{"Class":{"type":"u","data":2360324}}},
            "/hci0/1":{"org.bluez.Device1":
                {"Alias":{"type":"s","data":"Off"},"Class":{"type":"u","data":2360324},"Connected":{"type":"b","data":false}}},
            "/hci0/2":{"org.bluez.Device1":
                {"Alias":{"type":"s","data":"Mouse"},"Class":{"type":"u","data":9600},"Connected":{"type":"b","data":true}}},
            "/hci0/3":{"org.bluez.Device1":
                {"Alias":{"type":"s","data":"Worn"},"Class":{"type":"u","data":2360324},"Connected":{"type":"b","data":true}}}}]}
            """;
        Assert.Equal([new BluetoothDevice("Worn", 2360324)], LinuxHeadsets.Read(Answer));
        // An empty answer means no headsets, not an error.
        Assert.Empty(LinuxHeadsets.Read(""));
    }

    /// <summary>
    /// Adding 1 keeps the sound with value 0 from being silent: it gets 0.002, and value 4 gets
    /// 0.01.
    /// </summary>
    static float Level(SFXType sound) => 0.002f * (1 + (int)sound);

    /// <summary>
    /// Steps of 0.04 lie above the small SFX levels, so a sum of one sound from each enum can be
    /// told apart as long as those stay below 0.04.
    /// </summary>
    static float Level(SpecialType sound) => 0.04f * (1 + (int)sound);

    /// <summary>
    /// One channel at 8000 samples a second, so the usual 0.2 s are 1600 equal samples.
    /// </summary>
    static AudioClip Steady(float level, float seconds = 0.2f) =>
        new("steady", Pcm.From([.. Enumerable.Repeat(level, (int)(8000 * seconds))], 1, 8000));

    /// <summary>
    /// The message goes out first and is then given time to be heard. The tolerance of 0.0005 is a
    /// quarter of the smallest step between two levels, so neighbouring sounds are not confused.
    /// </summary>
    static void Expect(float level, GameEvent? message = null, double seconds = 0.05)
    {
        if (message is not null) Utils.EventAsync(message);
        Headless.StepSeconds(seconds);
        Assert.Equal(level, heard, 0.0005);
    }

    /// <summary>
    /// The caller must dispose the folder it gets, which holds the game's data during the test.
    /// </summary>
    static TempFolder Begin()
    {
        var folder = new TempFolder();
        Device.DataFolder = folder.Path;
        QuillonGame.Register();
        // Comes after Register and before MainEntry.Instance, so the game starts with these clips.
        // Enum.GetValues is ordered by value, so each clip lies at its sound's place if the values
        // run from 0 without gaps.
        Content.Register("uiprefabs/AudioPlaylist", () => new AudioPlayList(
        [
            new("Music", [Steady(MusicLevel, seconds: 10)]),
            new("SFX", [.. Enum.GetValues<SFXType>().Select(sound => Steady(Level(sound)))]),
            new("Voice", [.. Enum.GetValues<SpecialType>().Select(sound => Steady(Level(sound)))]),
        ]));
        // Read for its effect, so that the entry exists before a controller is sent to it.
        _ = MainEntry.Instance;
        Utils.EventAsync(new AddAppController(new SFXController()));

        var speaker = new SteppedOutput();
        // Keeps the first channel of the newest frame, which is enough because the clips are
        // steady.
        speaker.Played += frames => heard = frames[^1].X;
        Audio.Use(speaker);
        return folder;
    }
}
