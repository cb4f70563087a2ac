namespace Lyr;

/// <summary>The process-wide message bus, for the main thread only. It is emptied whenever a scene with a handler ends.</summary>
public sealed class EventManager
{
    /// <summary>A listener. Two are the same when their target and their method are.</summary>
    public delegate void EventDelegate<T>(T message) where T : GameEvent;

    readonly Queue<GameEvent> queue = new();
    readonly Dictionary<Type, Chain> chains = [];

    public static EventManager Instance { get; } = new();

    /// <summary>Adds the listener behind the others of its message type, unless it is there already.</summary>
    public void AddListener<T>(EventDelegate<T> listener) where T : GameEvent
    {
        var listeners = ListenersOf<T>();
        if (!listeners.Contains(listener)) chains[typeof(T)] = new Chain<T>([.. listeners, listener]);
    }

    public void RemoveListener<T>(EventDelegate<T> listener) where T : GameEvent
    {
        var listeners = ListenersOf<T>();
        int at = Array.IndexOf(listeners, listener);
        if (at < 0) return;

        if (listeners.Length == 1) chains.Remove(typeof(T));
        else chains[typeof(T)] = new Chain<T>([.. listeners.AsSpan(0, at), .. listeners.AsSpan(at + 1)]);
    }

    /// <summary>Adds or removes the listener, so that one list of handlers serves both ends of a life.</summary>
    public void Listen<T>(EventDelegate<T> listener, bool on) where T : GameEvent
    {
        if (on) AddListener(listener);
        else RemoveListener(listener);
    }

    /// <summary>Delivers the message before it returns. A listener's error ends the delivery and reaches the sender.</summary>
    public void TriggerEvent(GameEvent? message)
    {
        if (message is not null && chains.TryGetValue(message.GetType(), out var chain)) chain.Deliver(message);
    }

    /// <summary>Keeps the message for a later frame; false, and it is dropped, when nobody listens right now.</summary>
    public bool QueueEvent(GameEvent message)
    {
        if (!chains.ContainsKey(message.GetType())) return false;
        queue.Enqueue(message);
        return true;
    }

    /// <summary>Delivers the oldest queued message, and only that: screens rely on getting one a frame.</summary>
    public void Update()
    {
        if (queue.TryDequeue(out var message)) TriggerEvent(message);
    }

    /// <summary>Forgets every listener and every queued message.</summary>
    public void Release()
    {
        chains.Clear();
        queue.Clear();
    }

    EventDelegate<T>[] ListenersOf<T>() where T : GameEvent =>
        chains.TryGetValue(typeof(T), out var chain) ? ((Chain<T>)chain).Listeners : [];

    abstract class Chain
    {
        public abstract void Deliver(GameEvent message);
    }

    // A chain never changes: listeners that come or go during a delivery count from the next message on.
    sealed class Chain<T>(EventDelegate<T>[] listeners) : Chain where T : GameEvent
    {
        public EventDelegate<T>[] Listeners => listeners;

        public override void Deliver(GameEvent message)
        {
            var typed = (T)message;
            foreach (var listener in listeners) listener(typed);
        }
    }
}
