/*
 * Builds the profile card with empty texts, which IEMyProfiile then fills from UserData, the
 * tables and the player's units. Name and message are copied from UserData on every update, so an
 * edit appears without a callback. The background's name is refreshed when its popup closes, and
 * the partner is changed in the unit scene.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;
using Vivevu.Units;

namespace Vivevu.Profile;

/// <summary>The player's card: partner, name, message, background and figures, with the buttons that change them.</summary>
public sealed class UserInfo : Sprite
{
    private const string NameOfNobody = "タムソル";

    private readonly UnitPortrait portrait;
    private readonly CaptionedText userName;
    private readonly CaptionedText userMessage;
    private readonly CaptionedText userBG;
    private readonly StatTile rankText;
    private readonly StatTile stageText;
    private readonly StatTile totalLoginText;
    private readonly StatTile unitCount;
    private readonly Label demonDiaCompensation;
    private readonly Label demonDiaFree;
    private readonly Label userID;

    public UserInfo()
        : base("sheet")
    {
        Size = new(726, 1086);

        portrait = Add(new UnitPortrait().At(363, 226));
        portrait.Add(new GameButton("お供を かえる", ButtonTone.Jade, CharaButton) { Size = new(272, 88) }.At(UnitPortrait.TextColumn, 330));

        userName = AddField("なまえ", 508, "change", "かえる", () => PopupManager.Show<PopupProfileInput>().OpenChangeFrame(isTutorial: false));
        userMessage = AddField("ひとこと", 616, "ediot", "かえる", () => PopupManager.Show<PopupProfileInput>().OpenEditFrame());
        userBG = AddField("ホームの 背景", 724, "backGroundChange", "えらぶ", onClickPopupOpenBG);

        rankText = AddTile("ランク", 0);
        stageText = AddTile("ステージ", 1);
        totalLoginText = AddTile("ログイン", 2);
        unitCount = AddTile("仲間", 3);

        var purse = Add(new Sprite("panel_violet") { Size = new(678, 92) }.At(363, 942));
        purse.Add(new Sprite("icon_gem") { Size = new(56) }.At(52, 46));
        demonDiaCompensation = AddAmount(purse, "有償", 94);
        demonDiaFree = AddAmount(purse, "無償", 392);

        userID = Add(Placing.Text("", TextStyles.Note, x: 34, y: 1028, width: 480));
        Add(new GameButton("コピー", ButtonTone.Cream, CopyId) { Size = new(160, 70) }.At(620, 1028));
    }

    public IEnumerator IEMyProfiile()
    {
        // The fallbacks are stored in UserData, not just shown, since Update copies from there and
        // the input form starts with the same text.
        if (UserData.user_name.Length == 0)
            UserData.user_name = NameOfNobody;

        if (UserData.user_message.Length == 0)
            UserData.user_message = ProfileRules.DefaultMessage;

        // Shows at least one login day, even if the stored count is 0.
        UserData.user_total_login = Math.Max(UserData.user_total_login, 1);

        userID.Text = $"ID {UserData.user_id}";
        demonDiaCompensation.Text = $"{UserData.currency_prime_buy:#,0}";
        demonDiaFree.Text = $"{UserData.currency_prime_free:#,0}";
        unitCount.Text = $"{UnitResources.getUserUnitData().Count} / {UserData.unit_capacity}";
        rankText.Text = $"{UserData.rank}";
        // Progress can run past the last stage, so it is capped: 301 with 300 stages shows 300.
        stageText.Text = $"{Math.Min(UserData.GetLatestStageProgress(), LoadedTables.Stage.dataStage.Count)}";
        totalLoginText.Text = $"{UserData.user_total_login}日";
        UpdateBGName();

        // Comes last because it waits for the figure; the texts are already in place by then.
        // Without a partner the portrait is left as it is.
        if (UnitResources.instance?.getUserLikeUnitData() is { } unit)
            yield return portrait.Show(unit.getUnitID(), $"Lv.{unit.getUnitLevel()}");
    }

    public override void Update(float seconds) => (userName.Text, userMessage.Text) = (UserData.user_name, UserData.user_message);

    private static void CharaButton()
    {
        // The menu is chosen before the scene change, so that the unit scene can open at the
        // partner list.
        DeliveryDataManager.instance?.SetUnitMenu((int)SceneInitializeUnit.MenuIndex.Unit_Favorite);
        StaticFunctions.LockBGM();
        SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Unit);
    }

    /// <summary>
    /// The amount starts where the 70 wide caption ends: x = 94 puts it at 164. It is aligned
    /// right, so digits line up at the far edge whatever their number.
    /// </summary>
    private static Label AddAmount(Node purse, string caption, float x)
    {
        purse.Add(Placing.Text(caption, TextStyles.Body.In(Palette.Gold), x, y: 46, width: 70));
        var amount = purse.Add(Placing.Text("", TextStyles.Large.In(Color.White), x + 70, y: 46, width: 180));
        amount.Align = Corner.Right;
        return amount;
    }

    /// <summary>
    /// The name goes to the button, not to the text; the returned text stays empty until it is
    /// filled.
    /// </summary>
    private CaptionedText AddField(string caption, float y, string name, string action, Action clicked)
    {
        Add(new GameButton(action, ButtonTone.Indigo, clicked) { Name = name, Size = new(160, 78) }.At(620, y));
        return Add(new CaptionedText(caption, new(504, 70)).At(278, y));
    }

    /// <summary>
    /// Places 0 to 3 give x = 108, 278, 448 and 618; tiles 168 wide at steps of 170 leave a gap of
    /// 2.
    /// </summary>
    private StatTile AddTile(string caption, int place) => Add(new StatTile(caption, width: 168).At(108 + (place * 170), 834));

    /// <summary>
    /// The action also runs after a cancel, where it just writes the same name again.
    /// </summary>
    private void onClickPopupOpenBG() => PopupManager.Show<PopupProfileBGList>().SetCloseAction(UpdateBGName);

    private void UpdateBGName()
    {
        var key = $"home_bg_{UserData.home_bg}";
        // A background without an entry in the text table shows an empty name rather than its key.
        userBG.Text = TextTable.Has(key) ? TextTable.Get(key) : "";
    }

    private void CopyId()
    {
        // Copies the bare number, without the "ID " shown on the card, so it can be pasted as it
        // is.
        World!.Input.Clipboard.Text = $"{UserData.user_id}";
        PopupManager.instance?.OpenSimple("IDをコピーしました", "プロフィール", "OK");
    }
}
