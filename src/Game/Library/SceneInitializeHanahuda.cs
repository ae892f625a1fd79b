using Vivevu.App;

namespace Vivevu.Library;

/// <summary>A scene for the cards alone. It adds nothing to any scene: the cards are a menu of the library and of the menu list.</summary>
public sealed class SceneInitializeHanahuda : SceneInitializeBase;
