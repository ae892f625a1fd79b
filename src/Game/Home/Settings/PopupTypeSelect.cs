/*
 * Lets the player pick one of two ways to shoot. When the popup is enabled, the stored choice goes
 * through the same method as a tap, so row, picture and help text agree from the start. A tap
 * changes only what is shown and the field behind it. The file is written in the disabling step,
 * so the back button just has to close the popup.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>Chooses how bubbles are thrown, and shows each way. The choice is written as soon as the popup goes.</summary>
[Template("Config_TypeSelect")]
public sealed class PopupTypeSelect : ColumnPopup
{
    /// <summary>
    /// The place in this array is the number that is stored, so a new order would change what saved
    /// files mean.
    /// </summary>
    private static readonly (string Name, string Help)[] types =
    [
        ("指を はなす", "画面を なぞって ねらい\n指を はなすと うちます"),
        ("ボタン", "画面を なぞって ねらい\nボタンを おすと うちます"),
    ];

    private readonly ChoiceRow btnTypes;
    private readonly ControlTypePicture iType;
    private readonly Label help;
    private int type;

    public PopupTypeSelect()
        : base("うちかた")
    {
        btnTypes = Body.Add(new ChoiceRow([.. types.Select(way => way.Name)], BodyWidth) { Chosen = OnButtonType });
        iType = Body.Add(new ControlTypePicture());
        help = AddText();
        Buttons.AddBack("決定", Close);
    }

    /// <summary>What the way is called that the player has chosen.</summary>
    public static string StoredName => types[Stored].Name;

    /// <summary>
    /// Any number but 0 counts as 1, so the index fits the two entries: a stored 7 reads as 1.
    /// </summary>
    private static int Stored => SystemFileConfig.instance.GetData<int>(SystemFileConfig.Keys.PlayerCtrl) == 0 ? 0 : 1;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnButtonType(Stored);
    }

    protected override void OnDisabled()
    {
        CloseTypeSelect();
        base.OnDisabled();
    }

    private void OnButtonType(int chosen)
    {
        type = chosen;
        btnTypes.SelectOnly(type);
        iType.Show(hasButton: type != 0);
        help.Text = types[type].Help;
    }

    private void CloseTypeSelect()
    {
        SystemFileConfig.instance.SetData(SystemFileConfig.Keys.PlayerCtrl, type);
        SystemFileConfig.instance.Save();
    }
}
