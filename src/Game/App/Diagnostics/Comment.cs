using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>Marks a place in a view for whoever reads its tree. It shows nothing and does nothing.</summary>
public sealed class Comment : Node;
