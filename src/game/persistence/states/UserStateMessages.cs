using Lyr;

namespace Quillon;

/// <summary>Gets the record by reference, so it may change or replace it.</summary>
public delegate void AccessUserStateDelegate<T>(ref T state) where T : UserBaseState;

/// <summary>Runs the callback on the one record of its kind, then, if it may save, tells the watchers and saves.</summary>
public sealed record AccessUserStateHandle<T>(AccessUserStateDelegate<T>? dataCallback, bool canSave) : GameEvent
    where T : UserBaseState;

/// <summary>Has the callback run at every saving access to the kind, for the rest of the run.</summary>
public sealed record RegisterOnUserStateUpdateHandle<T>(AccessUserStateDelegate<T> dataCallback) : GameEvent
    where T : UserBaseState;

/// <summary>Queued at every save of any kind.</summary>
public sealed record UserStateUpdatedHandle : GameEvent;

/// <summary>
/// Another player is coming. The records of the former one leave the memory too, or the next save would bring them back.
/// </summary>
/// <param name="spared">The kinds that stay.</param>
public sealed record ForgetPlayerHandle(IEnumerable<string> spared) : GameEvent;
