using System.Reflection;

namespace Kite;

/// <summary>What the frame must know of a component class. A hook that the class does not override costs nothing.</summary>
sealed class ComponentKind(Type type)
{
    static readonly Dictionary<Type, ComponentKind> Known = [];

    public int Order { get; } = type.GetCustomAttribute<StepOrderAttribute>()?.Order ?? 0;

    public bool Steps { get; } = Overrides(type, nameof(Component.OnStep));

    public bool PhysicsSteps { get; } = Overrides(type, nameof(Component.OnPhysicsStep));

    public bool LateSteps { get; } = Overrides(type, nameof(Component.OnLateStep));

    public static ComponentKind Of(Type type) =>
        Known.TryGetValue(type, out var kind) ? kind : Known[type] = new ComponentKind(type);

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
