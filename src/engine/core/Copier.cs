using System.Collections;
using System.Runtime.CompilerServices;

namespace Kite;

/// <summary>
/// Makes one deep copy of a tree. Each component is constructed anew and gets its settings: public fields, public
/// auto-properties, the settable properties of the engine's own components, and members marked <see cref="CopiedAttribute"/>.
/// Lists, and records that refer to nodes, are copied; references into the tree point into the copy; delegates stay behind.
/// </summary>
public sealed class Copier
{
    internal const string Suffix = "(Clone)";

    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component Original, Component Copy)> components = [];

    internal Copier() { }

    /// <summary>Gives one component the settings of another of the same class.</summary>
    public static void CopySettings(Component from, Component to) => new Copier().Transfer(from, to);

    /// <summary>What stands for the value in the copy.</summary>
    public T Map<T>(T value) => (T)MapValue(value)!;

    /// <summary>
    /// The same listeners, speaking to the copy wherever they spoke to the original, through captured variables too.
    /// </summary>
    public T? Rebind<T>(T? listeners) where T : Delegate =>
        (T?)Delegate.Combine([.. listeners?.GetInvocationList().Select(RebindOne) ?? []]);

    internal Node CopyTree(Node original, Node? parent)
    {
        var copy = CopyNode(original, null);
        copy.Name += Suffix;
        copy.SetParent(parent);
        foreach (var (from, to) in components) Transfer(from, to);
        return copy;
    }

    Node CopyNode(Node original, Node? parent)
    {
        var copy = new Node(original.Name, parent)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            Active = original.Active,
            LocalPosition = original.LocalPosition,
            LocalRotation = original.LocalRotation,
            LocalScale = original.LocalScale,
        };
        copies[original] = copy;
        if (original.HasRect)
        {
            var rect = original.Rect;
            copy.Rect.Set(rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.AnchoredPosition, rect.ExtraSize);
            copies[rect] = copy.Rect;
        }
        foreach (var component in original.Components)
        {
            var twin = copy.Add((Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!);
            copies[component] = twin;
            components.Add((component, twin));
        }
        foreach (var child in original.Children) CopyNode(child, copy);
        return copy;
    }

    void Transfer(Component from, Component to)
    {
        foreach (var setting in CopyPlan.Of(from.GetType())) setting.Transfer(from, to, this);
        to.Enabled = from.Enabled;
        to.OnCopied(from, this);
    }

    object? MapValue(object? value)
    {
        if (value is null or string) return value;
        if (copies.TryGetValue(value, out object? known)) return known;
        return value switch
        {
            EngineObject or NodeRect => value,
            Array array => MapItems(array, (Array)array.Clone()),
            IList list when value.GetType() is { IsGenericType: true } type
                && type.GetGenericTypeDefinition() == typeof(List<>) =>
                MapItems(list, (IList)Activator.CreateInstance(type, list)!),
            IDictionary map when value.GetType().GetConstructor(Type.EmptyTypes) is { } make =>
                MapEntries(map, (IDictionary)make.Invoke(null)),
            _ => CopyPlan.RefersToNodes(value.GetType()) ? MapFields(value) : value,
        };
    }

    IList MapItems(IList original, IList copy)
    {
        copies[original] = copy;
        if (original is Array array && (array.Rank > 1 || array.GetType().GetElementType()!.IsPrimitive)) return copy;
        for (int i = 0; i < copy.Count; i++) copy[i] = MapValue(copy[i]);
        return copy;
    }

    IDictionary MapEntries(IDictionary original, IDictionary copy)
    {
        copies[original] = copy;
        foreach (DictionaryEntry entry in original) copy[MapValue(entry.Key)!] = MapValue(entry.Value);
        return copy;
    }

    object MapFields(object original)
    {
        object copy = copies[original] = RuntimeHelpers.GetUninitializedObject(original.GetType());
        foreach (var field in CopyPlan.FieldsOf(original.GetType()))
        {
            object? value = field.GetValue(original);
            field.SetValue(copy, value is Delegate listeners ? Rebind(listeners) : MapValue(value));
        }
        return copy;
    }

    Delegate RebindOne(Delegate listener)
    {
        object? target = MapValue(listener.Target);
        return ReferenceEquals(target, listener.Target) ? listener : listener.Method.CreateDelegate(listener.GetType(), target);
    }
}
