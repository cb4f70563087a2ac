using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quillon;

/// <summary>
/// Compiles the game's methods while the logo plays. Each would otherwise be compiled at its first call, which adds up to
/// several frames when a scene opens.
/// </summary>
static class EarlyCompiling
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    public static void Start(params Assembly[] assemblies) => Task.Run(() =>
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            // The runtime itself provides the methods of delegates.
            if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate))) continue;
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
                if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    });
}
