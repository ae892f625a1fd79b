namespace Vivevu.App;

/// <summary>Stands for a device's store of secrets. The game keeps nothing there; its own lie in <see cref="SystemFileUser"/>.</summary>
public sealed class KeyChain;
