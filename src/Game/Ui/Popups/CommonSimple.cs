using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A notice with one button.</summary>
[Template("Common_Simple")]
public sealed class CommonSimple() : PopupCommonSelectable(ButtonTone.Jade);
