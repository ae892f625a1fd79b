using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>The empty scene between two scenes.</summary>
[Scene(SceneName.Loading)]
public sealed class LoadingScene : Node;
