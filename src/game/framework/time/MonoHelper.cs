using System.Collections;
using Lyr.GameEvents;

namespace Lyr.Engine;

/// <summary>
/// Runs routines and delayed actions for whoever is no scene object, and puts focus and quit on the bus.
/// It counts game time: everything here stands still while the time scale is 0.
/// </summary>
[StepOrder(MainEntry.Order + 1)]
public sealed class MonoHelper : Component
{
    readonly List<ActionInfo> callbacks = [];
    readonly List<(IEnumerator Steps, Routine Routine)> routines = [];

    // By index: an action that another one asks for is stepped in the same pass.
    protected override void OnStep()
    {
        for (int i = 0; i < callbacks.Count; i++) callbacks[i].Update();
        callbacks.RemoveAll(static entry => entry.completed);
        routines.RemoveAll(static entry => entry.Routine.IsDone);
    }

    protected override void OnFocusChanged(bool hasFocus) => Utils.EventAsync(new ApplicationFocusEvent(hasFocus));

    protected override void OnQuitting()
    {
        Utils.EventAsync(new ChangeGameState(GameConsts.GameState.Quitting));
        Utils.EventAsync(new ApplicationQuitEvent());
    }

    public void StartRoutine(IEnumerator steps) => routines.Add((steps, Run(steps)));

    public void StopRoutine(IEnumerator steps) => routines.Find(entry => entry.Steps == steps).Routine?.Stop();

    public void InvokeCallback(Action action, float duration, string? key, bool repeat) =>
        callbacks.Add(new ActionInfo(action, duration, key, repeat));

    public void ClearAllActions() => callbacks.ForEach(entry => entry.StopAction());

    /// <summary>An empty key is no key: it takes back nothing.</summary>
    public void CancelInvokeWithKey(string? key)
    {
        if (string.IsNullOrEmpty(key)) return;
        foreach (var entry in callbacks)
            if (entry.Key == key) entry.StopAction();
    }

    sealed class ActionInfo(Action action, float duration, string? key, bool canRepeate)
    {
        // Thirty frames are half a second, although their sum in binary may fall just short of it.
        const double Tolerance = 1e-6;

        public bool completed { get; private set; }

        double elapsed;

        public string? Key => key;

        public void StopAction() => completed = true;

        public void Update()
        {
            if (completed || (elapsed += Time.Delta) < duration - Tolerance) return;

            // Settled before the call, and guarded: an action that fails would run again every frame and starve the rest.
            (elapsed, completed) = (0, !canRepeate);
            try
            {
                action();
            }
            catch (Exception error)
            {
                Log.Error(error);
            }
        }
    }
}
