namespace Quillon;

/// <summary>The two usual ways of sending <see cref="AccessUserStateHandle{T}"/>.</summary>
public static class UserStates
{
    /// <summary>The record itself, not a copy; a fresh one while no store listens.</summary>
    public static T Read<T>() where T : UserBaseState, new()
    {
        T? record = null;
        Utils.EventAsync(new AccessUserStateHandle<T>((ref T state) => record = state, canSave: false));
        return record ?? new T();
    }

    /// <summary>Changes the record and saves it.</summary>
    public static void Change<T>(Action<T> change) where T : UserBaseState =>
        Utils.EventAsync(new AccessUserStateHandle<T>((ref T state) => change(state), canSave: true));
}
