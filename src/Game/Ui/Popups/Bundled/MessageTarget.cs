using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// Lets a dialog out of a bundle call into a screen, for as long as this node is switched on. Content can reach nothing
/// but what is registered here: <c>Add(new MessageTarget("Shop").On("OpenTab", OpenTab))</c>
/// </summary>
public sealed class MessageTarget : Node
{
    private readonly Dictionary<string, Action<string?>> methods = [];

    public MessageTarget(string name) => Name = name;

    public static MessageTarget? Named(World world, string name)
        => world.Root.All<MessageTarget>().FirstOrDefault(target => target.IsLive && target.Name == name);

    /// <param name="act">Gets the dialog's argument, or none if it has none.</param>
    public MessageTarget On(string method, Action<string?> act)
    {
        methods[method] = act;
        return this;
    }

    public void Send(string method, string? argument)
    {
        if (!IsLive)
            return;

        if (methods.TryGetValue(method, out var act))
            act(argument);
        else
            Faults.Unknown($"method of {Name}", method);
    }
}
