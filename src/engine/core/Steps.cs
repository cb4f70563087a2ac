/*
 * Sorts components into step lists by their traits, and holds newcomers in a queue that gives them
 * out by step order, then arrival.
 */
namespace Kite;

/// <summary>Who is stepped each frame, and who still has to start.</summary>
static class Steps
{
    /// <summary>
    /// The number picks the component's entry in Slots, so no two lists may share one.
    /// </summary>
    public static readonly StepList Frame = new(0, static c => c.OnStep());
    public static readonly StepList Physics = new(1, static c => c.OnPhysicsStep());
    public static readonly StepList Late = new(2, static c => c.OnLateStep());

    /// <summary>
    /// PriorityQueue keeps no order among equal priorities; the arrival number settles ties.
    /// </summary>
    static readonly PriorityQueue<Component, (int Order, long Arrival)> Starting = new();
    static long arrivals;

    public static void AwaitStart(Component component) => Starting.Enqueue(component, (component.Traits.Order, arrivals++));

    /// <summary>
    /// Whatever is queued during a start is still taken in this call.
    /// </summary>
    public static void StartNewcomers()
    {
        while (Starting.TryDequeue(out var component, out _)) component.StartIfNew();
    }

    public static void Join(Component component)
    {
        if (component.Traits.Steps) Frame.Add(component);
        if (component.Traits.PhysicsSteps) Physics.Add(component);
        if (component.Traits.LateSteps) Late.Add(component);
    }

    /// <summary>
    /// Needs an earlier Join, since Remove clears the place noted in Slots.
    /// </summary>
    public static void Leave(Component component)
    {
        if (component.Traits.Steps) Frame.Remove(component);
        if (component.Traits.PhysicsSteps) Physics.Remove(component);
        if (component.Traits.LateSteps) Late.Remove(component);
    }
}
