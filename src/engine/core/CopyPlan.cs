/*
 * Decides by reflection which members the Copier transfers between components and which other
 * objects it copies instead of sharing. Of lists a class's settings, those of base classes first,
 * and each Setting moves one member, passing references through the Copier. RefersToNodes judges
 * records, and FieldsOf gives the fields that are then copied. Settings and verdicts are cached by
 * type.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Kite;

/// <summary>What the <see cref="Copier"/> has found out about classes, each looked at once.</summary>
static class CopyPlan
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, Setting[]> ByComponent = [];
    static readonly Dictionary<Type, bool> Referring = [];

    public static Setting[] Of(Type component)
    {
        if (ByComponent.TryGetValue(component, out var known)) return known;
        // Own covers only what a class declares itself, so the recursion gathers the rest, ending
        // below Component. The argument must therefore be a class derived from Component.
        Setting[] inherited = component.BaseType == typeof(Component) ? [] : Of(component.BaseType!);
        return ByComponent[component] =
        [
            .. inherited,
            .. component.GetFields(Own).Where(IsSetting).Select(field => new FieldSetting(field)),
            .. component.GetProperties(Own).Where(IsSetting).Select(ForProperty),
        ];
    }

    /// <summary>
    /// Climbs the base classes because reflection on a derived type leaves out their private
    /// fields.
    /// </summary>
    public static IEnumerable<FieldInfo> FieldsOf(Type? type) =>
        type is null ? [] : type.GetFields(Own).Concat(FieldsOf(type.BaseType));

    /// <summary>
    /// Whether a record can hold a node or component, however deep; such records are copied, all others shared.
    /// </summary>
    public static bool RefersToNodes(Type type) =>
        Referring.TryGetValue(type, out bool known) ? known : Referring[type] = RefersToNodes(type, []);

    /// <summary>
    /// The set ends cycles: in a class with a public field of its own type and one of type Node,
    /// the first gives false as already seen, the second true. Such an inner false is provisional,
    /// so only the outermost answer is cached.
    /// </summary>
    static bool RefersToNodes(Type type, HashSet<Type> seen)
    {
        if (type == typeof(Node) || type == typeof(NodeRect) || type.IsAssignableTo(typeof(Component))) return true;
        if (!seen.Add(type) || type.IsAssignableTo(typeof(EngineObject)) || type.IsAssignableTo(typeof(Delegate))) return false;
        if (type.IsArray) return RefersToNodes(type.GetElementType()!, seen);
        // Judged by type arguments: a dictionary from string to Node counts, a string, having
        // none, does not.
        if (type.IsAssignableTo(typeof(IEnumerable))) return type.GenericTypeArguments.Any(item => RefersToNodes(item, seen));
        return FieldsOf(type).Any(field => IsVisible(field) && RefersToNodes(field.FieldType, seen));
    }

    static bool IsVisible(FieldInfo field) => field.IsPublic || field.IsDefined(typeof(CompilerGeneratedAttribute));

    static bool IsSetting(FieldInfo field) => ComesAlong(field, field.FieldType, field.IsPublic);

    /// <summary>
    /// Indexers are out. A public setter counts if the engine's assembly declares the property or
    /// the compiler wrote the setter, as in an auto-property.
    /// </summary>
    static bool IsSetting(PropertyInfo property) =>
        property is { GetMethod: { } getter, SetMethod: { } setter } && getter.GetParameters().Length == 0
        && ComesAlong(property, property.PropertyType, setter.IsPublic
            && (property.Module == typeof(Component).Module || setter.IsDefined(typeof(CompilerGeneratedAttribute))));

    /// <summary>
    /// Where the attribute is present it decides alone, so it can also bring in a private member or
    /// a delegate.
    /// </summary>
    static bool ComesAlong(MemberInfo member, Type type, bool usually) =>
        member.GetCustomAttribute<CopiedAttribute>()?.ComesAlong ?? (usually && !type.IsAssignableTo(typeof(Delegate)));

    static Setting ForProperty(PropertyInfo property) => (Setting)Activator.CreateInstance(
        typeof(PropertySetting<,>).MakeGenericType(property.DeclaringType!, property.PropertyType), property)!;

    public abstract class Setting
    {
        public abstract void Transfer(Component from, Component to, Copier copier);
    }

    sealed class FieldSetting(FieldInfo field) : Setting
    {
        public override void Transfer(Component from, Component to, Copier copier)
        {
            object? value = field.GetValue(from);
            field.SetValue(to, value is Delegate listeners ? copier.Rebind(listeners) : copier.Map(value));
        }
    }

    // Typed accessors: widgets have a dozen properties each, and boxing them all would triple the cost of a copy.
    sealed class PropertySetting<TOwner, TValue>(PropertyInfo property) : Setting where TOwner : Component
    {
        readonly Func<TOwner, TValue> get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
        readonly Action<TOwner, TValue> set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

        public override void Transfer(Component from, Component to, Copier copier)
        {
            var value = get((TOwner)from);
            // A value that holds no references, such as a float, is assigned as it is; others are
            // mapped, so a Node inside the copied tree becomes its twin.
            if (RuntimeHelpers.IsReferenceOrContainsReferences<TValue>())
                value = value is Delegate listeners ? (TValue)(object)copier.Rebind(listeners)! : copier.Map(value);
            set((TOwner)to, value);
        }
    }
}
