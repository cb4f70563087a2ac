using System.Reflection;
using System.Runtime.CompilerServices;
using Kite;
using Lyr.Net.Transactions;

namespace Quillon;

/// <summary>
/// Compiles the game's methods while the logo plays, and the runtime's generic ones for the types with which the game uses them.
/// Each would otherwise be compiled at its first call, which adds up to several frames when a scene or a screen opens. The first
/// request of a kind would also hold its screen up, until the members are found that are to be written.
/// </summary>
/// <remarks>
/// It cannot find the iterators behind a LINQ query over tuples or other value types, which take up to 10 ms. What makes a screen
/// has a loop there.
/// </remarks>
static class EarlyCompiling
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Where an assembly's lists begin of the members of other types that it uses, and of the generic methods.</summary>
    const int Foreign = 0x0A000001, Generic = 0x2B000001;

    static readonly Assembly[] Ours = [typeof(QuillonGame).Assembly, typeof(Engine).Assembly, typeof(Json).Assembly];

    public static void Start() => Task.Run(() =>
    {
        foreach (var type in Ours.SelectMany(assembly => assembly.GetTypes()))
            if (!type.ContainsGenericParameters) Compile(type);
        foreach (var type in typeof(Json).Assembly.GetTypes())
            if (type.IsAssignableTo(typeof(IBaseRequestDefination)) && !type.ContainsGenericParameters) Json.Prepare(type);

        var known = new HashSet<Type>();
        foreach (var method in Ours.SelectMany(assembly => Used(assembly, Generic).Concat(Used(assembly, Foreign))))
        {
            if (method.IsGenericMethod) Compile(method);
            if (method.DeclaringType is { IsGenericType: true } type && known.Add(type)) Compile(type);
        }
    });

    static void Compile(Type type)
    {
        // The runtime itself provides the methods of delegates.
        if (type.IsSubclassOf(typeof(Delegate))) return;
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.IsGenericMethod) Compile(method);

        // The lambdas and routines of a generic class of ours stand in classes of their own, which take the same types.
        if (!type.IsConstructedGenericType || !Ours.Contains(type.Assembly)) return;
        foreach (var nested in type.GetNestedTypes(Own))
            if (nested.GetGenericArguments().Length == type.GenericTypeArguments.Length)
                Compile(nested.MakeGenericType(type.GenericTypeArguments));
    }

    static void Compile(MethodBase method)
    {
        Type[] types = [.. method.DeclaringType!.GetGenericArguments(), .. method.IsGenericMethod ? method.GetGenericArguments() : []];
        if (method.IsAbstract || method.ContainsGenericParameters) return;
        // For classes alone the runtime has its own generic methods ready.
        if (types.Length > 0 && !types.Any(type => type.IsValueType) && !Ours.Contains(method.Module.Assembly)) return;

        // Else a method that overrides none and was never called would be passed over.
        method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. types.Select(type => type.TypeHandle)]);
    }

    static IEnumerable<MethodBase> Used(Assembly assembly, int token)
    {
        // In our own generic code a type is still open; most stand for classes, which share their code.
        Type[] open = [typeof(object), typeof(object), typeof(object), typeof(object)];
        for (; ; token++)
        {
            MemberInfo? member;
            try
            {
                member = assembly.ManifestModule.ResolveMember(token, open, open);
            }
            catch (ArgumentOutOfRangeException)
            {
                yield break;
            }
            catch (Exception)
            {
                // An open type that must be something more special: such methods are compiled when they are called.
                continue;
            }
            if (member is MethodBase method) yield return method;
        }
    }
}
