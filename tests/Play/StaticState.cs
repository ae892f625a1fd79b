using System.Reflection;
using System.Runtime.CompilerServices;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Tests.Play;

/// <summary>
/// Every static field of an assembly as it was at one moment, with the contents of the collections and objects that it holds.
/// Fields are found by reflection, so that new ones need no entry anywhere.
/// </summary>
internal sealed class StaticState
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly List<(FieldInfo Field, object? Owner, object? Value)> fields = [];
    private readonly List<(Array Array, Array Copy)> arrays = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private readonly Assembly assembly;

    public StaticState(Assembly assembly, IEnumerable<Type> types)
    {
        this.assembly = assembly;

        // A generic base such as Singleton<T> has fields of its own for each class that stands on it.
        var holders = types.SelectMany(WithBases).Distinct()
            .Where(type => type.Assembly == assembly && !type.ContainsGenericParameters && !IsGenerated(type));

        foreach (var field in holders.SelectMany(type => type.GetFields(Own | BindingFlags.Static)))
        {
            if (!field.IsLiteral && !field.IsDefined(typeof(ProcessCacheAttribute)))
                Remember(field, null);
        }
    }

    /// <summary>The game as it is when the program starts.</summary>
    public static StaticState OfGame { get; } = new(typeof(GameApp).Assembly, typeof(GameApp).Assembly.GetTypes());

    /// <summary>The engine's stores of pictures and motions; its other static fields only cache glyphs and fonts.</summary>
    public static StaticState OfEngine { get; } = new(typeof(Node).Assembly, [typeof(Pictures), typeof(Motions)]);

    public void Restore()
    {
        foreach (var (field, owner, value) in fields)
            field.SetValue(owner, value);

        foreach (var (array, copy) in arrays)
            Array.Copy(copy, array, copy.Length);
    }

    private static IEnumerable<Type> WithBases(Type type) => type.BaseType is { } parent ? [type, .. WithBases(parent)] : [type];

    private static bool IsGenerated(Type type)
        => type.IsDefined(typeof(CompilerGeneratedAttribute)) || (type.DeclaringType is { } outer && IsGenerated(outer));

    private void Remember(FieldInfo field, object? owner)
    {
        var value = field.GetValue(owner);

        // The fields of a struct come back with the struct.
        if (!field.IsInitOnly && owner is not ValueType)
            fields.Add((field, owner, value));

        RememberContents(value);
    }

    private void RememberContents(object? value)
    {
        if (value is null or Delegate or Enum || !seen.Add(value))
            return;

        if (value is Array array)
        {
            arrays.Add((array, (Array)array.Clone()));

            foreach (var item in array)
                RememberContents(item);
        }
        else if (IsPlainData(value.GetType()))
        {
            foreach (var field in WithBases(value.GetType()).SelectMany(type => type.GetFields(Own | BindingFlags.Instance)))
                Remember(field, value);
        }
    }

    // Other objects, an HttpClient for one, keep their own state.
    private bool IsPlainData(Type type) => type.Assembly == assembly || type.Namespace == "System.Collections.Generic";
}
