/*
 * Turns each setting into a message for whatever listens on the bus, so no property here touches
 * the store itself. A getter goes through a typed Read to Reading<T>.Ask, which sends a message
 * carrying a callback and then returns what the callback left behind. A setter goes through Write,
 * which sends a message with a key and a value and expects no reply. Reads therefore work only
 * while listeners answer during the EventAsync call.
 */
using Lyr.GameEvents.Save;

namespace Quillon;

// The player's settings. They go over the bus, so that others hear of a change: the volume follows its slider at once.
public static partial class Constants
{
    /// <summary>
    /// Passed as the default for a delay, so that an answer above 9999 means nothing is stored. A
    /// real delay must stay below that.
    /// </summary>
    const float NoStoredDelay = 10000;

    /// <summary>The delay that was last read or written.</summary>
    public static float headSetDelayInSec;

    public static bool IsTutorialCompleted { get => Read(TutorialKey, false); set => Write(TutorialKey, value); }

    public static float MusicVolume { get => Read(MusicVolumeKey, 1f); set => Write(MusicVolumeKey, value); }

    /// <summary>
    /// Clamped on writing only: 1.4 is sent as 1, but a read returns whatever the listener answers.
    /// </summary>
    public static float SFXVolume { get => Read(SFXVolumeKey, 1f); set => Write(SFXVolumeKey, Math.Clamp(value, 0, 1)); }

    public static bool CanVibrate { get => Read(vibrateKey, true); set => Write(vibrateKey, value); }

    public static bool IsEndlessModeActive { get => Read(endlessModeKey, true); set => Write(endlessModeKey, value); }

    public static float SensitivityVal
    {
        // This default is a field that can change while the program runs, so Ask compares it at
        // each read.
        get => Read(SensitivityKey, defaultSensitivityVal);
        set => Write(SensitivityKey, value);
    }

    public static float lateralMoveSpeedVal { get => Read(lateralKey, 12f); set => Write(lateralKey, value); }

    public static float ballHopHeightVal { get => Read(ballHopHeightKey, 1.9f); set => Write(ballHopHeightKey, value); }

    public static float camLerpSpeedVal { get => Read(camLerpSpeedKey, 2f); set => Write(camLerpSpeedKey, value); }

    /// <summary>Seconds by which the sound is late, kept apart for wired and wireless headsets.</summary>
    public static float HeadSetDelayInSec
    {
        get
        {
            // With nothing stored, 10000 comes back and exceeds 9999: a wireless headset then gets
            // defaultBluetoothHeadsetDelay, a wired one 0. A stored 0 counts as measured and is
            // kept. The substitute is not written back.
            float stored = Read(DelayKey, NoStoredDelay);
            float unmeasured = IsBluetoothHeadsetConnected ? defaultBluetoothHeadsetDelay : 0;
            return headSetDelayInSec = stored > NoStoredDelay - 1 ? unmeasured : stored;
        }
        set => Write(DelayKey, headSetDelayInSec = value);
    }

    public static bool isInstructionsOpenedVal
    {
        get => Read(isInstructionsOpenedKey, false);
        set => Write(isInstructionsOpenedKey, value);
    }

    public static bool isResultScreenFromTut
    {
        get => Read(isResultScreenFromTukey, false);
        set => Write(isResultScreenFromTukey, value);
    }

    public static bool isTutorialToMain { get => Read(isTutorialToMainkey, true); set => Write(isTutorialToMainkey, value); }

    public static string SongPlayedID { get => Read(SongPlayedIDKey, ""); set => Write(SongPlayedIDKey, value); }

    public static bool IsSingleTileThumbCompleted
    {
        get => Read(SingleTileThumbKey, false);
        set => Write(SingleTileThumbKey, value);
    }

    public static bool IsDoubleTileThumbCompleted
    {
        get => Read(DoubleTileThumbKey, false);
        set => Write(DoubleTileThumbKey, value);
    }

    public static bool IsLongTileThumbCompleted { get => Read(LongTileThumbKey, false); set => Write(LongTileThumbKey, value); }

    public static bool IsSwipeTileTipCompleted { get => Read(SwipeTileTipKey, false); set => Write(SwipeTileTipKey, value); }

    public static bool IsSwipeLongTileTipCompleted
    {
        get => Read(SwipeLongTileTipKey, false);
        set => Write(SwipeLongTileTipKey, value);
    }

    /// <summary>0: not yet, 2: shown.</summary>
    public static int CanShowCoinTip { get => Read(canShowCoinTipKey, 0); set => Write(canShowCoinTipKey, value); }

    /// <summary>
    /// Chosen anew at each access, so a delay is filed under the kind of headset connected at that
    /// moment.
    /// </summary>
    static string DelayKey => IsBluetoothHeadsetConnected ? bluetoothHeadsetDelayKey : headsetDelayKey;

    static bool Read(string key, bool otherwise) =>
        Reading<bool>.Ask(key, otherwise, static (take, key, value) => new SaveManagerEventBool(take, key, value));

    static int Read(string key, int otherwise) =>
        Reading<int>.Ask(key, otherwise, static (take, key, value) => new SaveManagerEventInt(take, key, value));

    /// <summary>
    /// The default's type picks the overload: 1f asks with a float message, a plain 1 would ask
    /// with an int one.
    /// </summary>
    static float Read(string key, float otherwise) =>
        Reading<float>.Ask(key, otherwise, static (take, key, value) => new SaveManagerEventFloat(take, key, value));

    static string Read(string key, string otherwise) =>
        Reading<string>.Ask(key, otherwise, static (take, key, value) => new SaveManagerEventString(take, key, value));

    static void Write(string key, bool value) => Utils.EventAsync(new SaveManagerEventBool(key, value));

    static void Write(string key, int value) => Utils.EventAsync(new SaveManagerEventInt(key, value));

    static void Write(string key, float value) => Utils.EventAsync(new SaveManagerEventFloat(key, value));

    static void Write(string key, string value) => Utils.EventAsync(new SaveManagerEventString(key, value));

    /// <summary>Keeps each key's read message: a run reads settings every frame, and must not allocate for it.</summary>
    static class Reading<T> where T : IEquatable<T>
    {
        static readonly Dictionary<string, SaveManagerBaseEvent<T>> Questions = [];
        /// <summary>
        /// One slot for all keys of a type. A listener that reads another setting of the same type
        /// after replying would overwrite the reply.
        /// </summary>
        static T answer = default!;

        public static T Ask(string key, T otherwise, Func<Action<T>, string, T, SaveManagerBaseEvent<T>> makeQuestion)
        {
            // The message carries the default, so it is reused only while that is unchanged. If
            // the sensitivity default goes from 1 to 1.5, the next read builds a new message and
            // replaces the old one.
            if (!Questions.TryGetValue(key, out var question) || !question.val.Equals(otherwise))
                Questions[key] = question = makeQuestion(static stored => answer = stored, key, otherwise);

            // When nobody listens, the default stands.
            answer = otherwise;
            // A reply after this call returns would miss this read, and the next one resets the
            // slot first.
            Utils.EventAsync(question);
            return answer;
        }
    }
}
