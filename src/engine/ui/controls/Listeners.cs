namespace Kite;

/// <summary>
/// The reactions to a control's notice: first those fixed by its template, then those added by code, each in order.
/// </summary>
public abstract class ListenersOf<TAction> where TAction : Delegate
{
    private protected TAction? Fixed;
    private protected TAction? Added;

    public void Add(TAction listener) => Added = (TAction)Delegate.Combine(Added, listener);

    /// <summary>Adds a listener as part of the template: <see cref="RemoveAll"/> spares it.</summary>
    public void AddFixed(TAction listener) => Fixed = (TAction)Delegate.Combine(Fixed, listener);

    public void Remove(TAction listener) => Added = (TAction?)Delegate.RemoveAll(Added, listener);

    /// <summary>Removes the listeners that code added.</summary>
    public void RemoveAll() => Added = null;

    /// <summary>For the copy of a control: takes over the fixed listeners, which then speak to the copied tree.</summary>
    public void CopyFixed(ListenersOf<TAction> original, Copier copier) => Fixed = copier.Rebind(original.Fixed);
}

public sealed class Listeners : ListenersOf<Action>
{
    public void Raise()
    {
        var added = Added;
        Fixed?.Invoke();
        added?.Invoke();
    }
}

public sealed class Listeners<T> : ListenersOf<Action<T>>
{
    public void Raise(T value)
    {
        var added = Added;
        Fixed?.Invoke(value);
        added?.Invoke(value);
    }
}
