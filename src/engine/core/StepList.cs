using System.Runtime.CompilerServices;

namespace Kite;

/// <summary>
/// The components that get one kind of step, by order and then as they joined. They may come and go during a pass.
/// </summary>
sealed class StepList(int slot, Action<Component> hook)
{
    readonly List<Group> groups = [];

    public void Add(Component component)
    {
        var members = GroupOf(component).Members;
        component.Slots[slot] = members.Count;
        members.Add(component);
    }

    public void Remove(Component component)
    {
        var group = GroupOf(component);
        group.Members[component.Slots[slot]] = null;
        group.HasGaps = true;
    }

    public void Run()
    {
        for (int g = 0; g < groups.Count; g++)
        {
            var group = groups[g];
            if (group.HasGaps) CloseGaps(group);

            // Counted before the pass: a component that is switched off and on again must not step twice.
            for (int i = 0, count = group.Members.Count; i < count; i++)
                group.Members[i]?.Guarded(hook);

            while (groups[g] != group) g++;
        }
    }

    Group GroupOf(Component component)
    {
        int order = component.Traits.Order, index = 0;
        while (index < groups.Count && groups[index].Order < order) index++;
        if (index == groups.Count || groups[index].Order != order) groups.Insert(index, new Group(order));
        return groups[index];
    }

    void CloseGaps(Group group)
    {
        group.HasGaps = false;
        group.Members.RemoveAll(static member => member is null);
        for (int i = 0; i < group.Members.Count; i++) group.Members[i]!.Slots[slot] = i;
    }

    [InlineArray(3)]
    public struct Slots
    {
        int first;
    }

    sealed class Group(int order)
    {
        public readonly int Order = order;
        public readonly List<Component?> Members = [];
        public bool HasGaps;
    }
}
