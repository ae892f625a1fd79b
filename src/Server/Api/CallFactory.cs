namespace Vivevu.Server.Api;

/// <summary>
/// Finds all calls by reflection and injects what their constructors ask for, so that a new call needs no registration.
/// Each type is created once and shared.
/// </summary>
public sealed class CallFactory(params IEnumerable<object> known)
{
    private readonly Dictionary<Type, object> made = known.ToDictionary(thing => thing.GetType());

    public IReadOnlyList<ICall> Calls()
        => [.. typeof(CallFactory).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(ICall)))
            .Select(type => (ICall)Get(type))];

    public T Get<T>() => (T)Get(typeof(T));

    private object Get(Type type)
    {
        if (made.TryGetValue(type, out var thing))
            return thing;

        // Only the server's own classes are created here; anything else must have been passed in.
        if (type.Assembly != typeof(CallFactory).Assembly || type.GetConstructors() is not [var constructor])
            throw new InvalidOperationException($"Nobody knows how to make {type}.");

        return made[type] = constructor.Invoke([.. constructor.GetParameters().Select(parameter => Get(parameter.ParameterType))]);
    }
}
