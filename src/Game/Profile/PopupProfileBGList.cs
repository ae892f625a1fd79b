/*
 * Offers the profile scene's backgrounds as a grid of buttons. A tap only moves the mark; the
 * choice is sent when the player confirms, and then the scene redraws its background. Closing by
 * either button ends in OnClosed, which tells the opener.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Profile;

/// <summary>The backgrounds for home, of which the player chooses one.</summary>
[Template("Profile_BGList")]
public sealed class PopupProfileBGList : ColumnPopup
{
    private const int NonSetItem = -1;
    private const int SideBySideItemNum_Max = 3;

    private readonly ProfileBgListButton[] itemBtnList;
    private int bgNum = NonSetItem;
    private Action? closeAction;

    public PopupProfileBGList()
        : base("ホームの 背景")
    {
        // A button's index equals its background number, which SetBackGroundNumber relies on.
        itemBtnList =
        [
            .. SceneInitializeProfile.GetSpriteBG()
                .Select((picture, number) => new ProfileBgListButton(number, picture, () => SetBackGroundNumber(number))),
        ];

        var btnParent = new Grid { Columns = SideBySideItemNum_Max, CellSize = new(204, 330), Children = [.. itemBtnList] };
        Body.Add(new ScrollColumn(width: 630, maxHeight: 760)).Items.Add(btnParent);
        Buttons.AddBack("やめる", Close);
        Buttons.Add("決定", ButtonTone.Jade, OnClickChange);
    }

    public void SetCloseAction(Action action) => closeAction = action;

    protected override void OnEnabled()
    {
        // Each opening starts from the saved background, so an abandoned choice is forgotten.
        base.OnEnabled();
        SetBackGroundNumber(UserData.home_bg);
    }

    protected override void OnClosed() => closeAction?.Invoke();

    private void SetBackGroundNumber(int num)
    {
        // A number outside the list, such as 6 among six buttons, marks none.
        bgNum = num >= 0 && num < itemBtnList.Length ? num : NonSetItem;

        for (var i = 0; i < itemBtnList.Length; i++)
            itemBtnList[i].SetButtonActive(i != bgNum);
    }

    private void OnClickChange()
    {
        if (bgNum == NonSetItem || bgNum == UserData.home_bg)
            Close();
        else
            SceneInitializeBase.instance!.RunGuarded(APIAction());
    }

    private IEnumerator APIAction()
    {
        // Close comes last because it triggers closeAction, which should find the change done.
        yield return StaticAPI.IESetProfileHomeBg(this, bgNum);
        SceneInitializeProfile.ChangeBG();
        Close();
    }
}
