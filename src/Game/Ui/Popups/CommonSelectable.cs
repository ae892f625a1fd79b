using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A question with two answers: the first agrees and stands at the right.</summary>
[Template("Common_Selectable")]
public sealed class CommonSelectable() : PopupCommonSelectable(ButtonTone.Jade, ButtonTone.Cream);
