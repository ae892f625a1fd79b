using System.Reflection;
using System.Runtime.CompilerServices;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Server;

namespace Vivevu.Play;

/// <summary>
/// Compiles the program's methods while the player looks at the title. Left until each is first called, that holds up
/// the first visit to a scene, the first shot and the first burst.
/// </summary>
internal static class CodeWarmUp
{
    private const BindingFlags Declared
        = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    public static void Start()
    {
        Type[] projects = [typeof(GameApp), typeof(PazzleManager), typeof(GameServer), typeof(Node)];

        foreach (var project in projects)
            new Thread(() => Compile(project.Assembly)) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = "Warm-up" }.Start();
    }

    private static void Compile(Assembly assembly)
    {
        // The puzzle first, where a late frame is felt most.
        var types = assembly.GetTypes().OrderByDescending(type => type.Namespace?.Contains(".Puzzle") == true);

        foreach (var method in types.SelectMany(MethodsOf).Where(HasOwnCode))
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    private static IEnumerable<MethodBase> MethodsOf(Type type) => [.. type.GetConstructors(Declared), .. type.GetMethods(Declared)];

    // What the compiler adds to each record is much, and nearly never called.
    private static bool HasOwnCode(MethodBase method)
        => method is { IsAbstract: false, ContainsGenericParameters: false }
            && method.Name is not ("PrintMembers" or nameof(ToString) or nameof(Equals) or nameof(GetHashCode) or "Deconstruct")
            && method.GetMethodBody() is not null;
}
