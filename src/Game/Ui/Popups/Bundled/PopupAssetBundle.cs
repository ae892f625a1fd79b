using System.Globalization;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Rules.Dialogs;

namespace Vivevu.Ui;

/// <summary>The body of a dialog out of a bundle: its pictures and texts, and what its buttons say and do.</summary>
public sealed class PopupAssetBundle : Column
{
    private const string LabelKey = "txt";
    private const float PictureHeight = 220;

    private readonly DialogBody data;
    private readonly List<Label> labels = [];
    private MessageTarget? msgTgt;
    private string? okArg;
    private string? noArg;
    private string? msgOk;
    private string? msgNo;

    public PopupAssetBundle(DialogBody data)
    {
        this.data = data;
        Size = new(ColumnPopup.BodyWidth, 0);
        FitsHeight = true;
        Spacing = 18;

        foreach (var row in data.Rows)
        {
            if (row.Kind == DialogBody.RowKind.Picture)
                AddPicture(row);
            else if (row.Kind != DialogBody.RowKind.Unknown)
                AddLabel(row.Kind == DialogBody.RowKind.Heading ? TextStyles.Large : TextStyles.Body);
        }
    }

    public bool isOkClose { get; private set; } = true;

    public bool isNoClose { get; private set; } = true;

    /// <summary>Applies the commands in their order, up to the first switch that is neither true nor false.</summary>
    public void DecodeCommands(PopupAssetBundleParent popup)
    {
        // Without commands there are no buttons, and the player still needs a way out.
        if (data.Commands.Count == 0)
        {
            popup.isEnbableOut = true;
            return;
        }

        popup.isSelectable = false;

        foreach (var (key, value) in data.Commands)
        {
            if (SwitchOf(key, popup) is not { } set)
                Apply(key, value, popup);
            else if (bool.TryParse(value, out var isOn))
                set(isOn);
            else
                return;
        }
    }

    /// <summary>A button that closes the dialog speaks after the close; one that leaves it open, at the click.</summary>
    public void OnButtonMsgOk(bool isClick) => Send(isClick != isOkClose, msgOk, okArg);

    /// <inheritdoc cref="OnButtonMsgOk"/>
    public void OnButtonMsgNo(bool isClick) => Send(isClick != isNoClose, msgNo, noArg);

    public void Release() => Destroy();

    private void AddPicture(DialogBody.Row row) => Add(new AssetBundleContents_Image
    {
        Size = new(ColumnPopup.BodyWidth, PictureHeight),
        Fit = Fit.Inside,
        Contents = { fileName = row.File, dataName = row.Name, isDestroyRelease = false },
    });

    private void AddLabel(TextStyle style) => labels.Add(Add(new Label("", style) { MaxWidth = ColumnPopup.BodyWidth }));

    private Action<bool>? SwitchOf(string key, PopupAssetBundleParent popup) => key switch
    {
        "select" => isOn => popup.isSelectable = isOn,
        "outclose" => isOn => popup.isEnbableOut = isOn,
        "okclose" => isOn => isOkClose = isOn,
        "noclose" => isOn => isNoClose = isOn,
        _ => null,
    };

    private void Apply(string key, string value, PopupAssetBundleParent popup)
    {
        switch (key)
        {
            case "okname":
                popup.textBtnOk = value;
                break;
            case "noname":
                popup.textBtnNo = value;
                break;
            case "msgtgt":
                msgTgt = MessageTarget.Named(popup.World!, value);
                break;
            case "okarg":
                okArg = value;
                break;
            case "noarg":
                noArg = value;
                break;
            case "okmsg":
                msgOk = value;
                break;
            case "nomsg":
                msgNo = value;
                break;
            case var _ when key.Contains(LabelKey):
                // What is no number counts as the first label.
                _ = int.TryParse(key.Replace(LabelKey, ""), CultureInfo.InvariantCulture, out var number);
                labels.ElementAtOrDefault(number)?.Text = value;
                break;
        }
    }

    private void Send(bool isDue, string? method, string? argument)
    {
        if (isDue && !string.IsNullOrEmpty(method))
            msgTgt?.Send(method, argument);
    }
}
