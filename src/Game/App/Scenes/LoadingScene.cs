using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>The empty room between two scenes.</summary>
[Scene("99_Loading")]
public sealed class LoadingScene : Node;
