using System.Collections;

namespace Lyr.GameEvents;

/// <summary>Runs the routine on the root object, where it outlives its sender and every scene change.</summary>
public sealed record StartCoroutineEvent(IEnumerator routine) : GameEvent;

public sealed record StopCoroutineEvent(IEnumerator routine) : GameEvent;

/// <summary>Calls the action once, after so many seconds of game time.</summary>
public sealed record InvokeActionEvent(Action action, float duration, string? actionKey = "") : GameEvent;

/// <summary>Calls the action every <paramref name="repeateWait"/> seconds of game time, the first time too.</summary>
public sealed record InvokeRepeateActionEvent(Action action, float repeateWait, float startWait, string? actionKey = "")
    : GameEvent;

/// <summary>Takes back every call that was asked for under the key.</summary>
public sealed record CancelInvokeActionEvent(string? key) : GameEvent;
