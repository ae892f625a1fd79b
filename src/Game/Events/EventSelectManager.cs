/*
 * Shows the running events as cards, of which one is visible at a time, and leads into the scene
 * of the chosen one. IELoad fetches the banners and adds the cards in the order of running, so
 * nowSelect serves as the index into both lists. The arrows go through Turn, while the red button
 * and the card itself both go through Enter.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The running events, one at a time, each with what it is about and the way into it.</summary>
public sealed class EventSelectManager : EventPage
{
    /// <summary>
    /// Taken once, when the page is made. Events without a banner are left out, since the card is
    /// built round it.
    /// </summary>
    private readonly EventTable.EventData[] running = [.. EventResources.instance!.Running.Where(data => data.banner.Length > 0)];
    private readonly List<Node> btnList = [];
    private readonly PageControll dots;
    private int nowSelect;

    public EventSelectManager()
    {
        // Without a running event there is nothing to turn to or enter, so the whole page stays
        // hidden.
        IsActive = running.Length > 0;
        Add(new Motes { FillsParent = true });
        Put(new PopupTitleBer("ひらいている イベント"), 375, 190);
        Put(new IconButton("arrow_left", OnClickPrev) { Name = "previous" }, 48, 1076);
        Put(new IconButton("arrow_right", OnClickNext) { Name = "next" }, 702, 1076);
        Put(new GameButton("この イベントへ", ButtonTone.Red, Enter) { Size = new(460, 120) }, 375, 1076);
        dots = Put(new PageControll("dot", "dot_on") { space = new(6, 0), pageCount = running.Length }, 375, 984);
    }

    public IEnumerator IELoad()
    {
        foreach (var data in running)
        {
            yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Gacha, data.banner);
            btnList.Add(Put(CardOf(data), 375, 608));
            // The count is 1 only just after the first card was added, so that one starts visible
            // and the others hidden.
            btnList[^1].IsActive = btnList.Count == 1;
        }
    }

    public void OnClickNext() => Turn(1);

    public void OnClickPrev() => Turn(-1);

    private Button CardOf(EventTable.EventData data) => new(Enter)
    {
        Size = new(690, 530),
        Children =
        [
            new Sprite("popup_frame") { FillsParent = true },
            new Sprite(data.banner) { Position = new(0, 122), Size = new(616, 176) },
            new Label(EventGuide.For(data.type)[0].Text, TextStyles.Body) { Position = new(0, -52), LineSpacing = 1.45f },
            new Chip($"{UnixDatetime.ToDateTime(data.end_date):M月d日}まで", fontSize: TextStyles.Note.Size) { Position = new(0, -168) },
        ],
    };

    private void Turn(int step)
    {
        btnList[nowSelect].IsActive = false;
        // Adding the count before the remainder keeps the index from going negative: with three
        // cards, going back from 0 gives 2. It counts cards rather than events, so only those
        // already loaded can be reached.
        dots.page = nowSelect = (nowSelect + step + btnList.Count) % btnList.Count;

        var card = btnList[nowSelect];
        card.IsActive = true;
        // The new card slides in from the side the player turned to: going forward it starts at
        // 535, going back at 215, and both end at 375.
        card.Change(0.3f, share => card.Position = card.Position with { X = 375 + (step * 160 * (1 - share)) }, Ease.OutBack);
    }

    private void Enter()
    {
        var type = running[nowSelect].type;
        // The type is set before the scene changes, so that it is in place when the event's scene
        // starts.
        StaticFunctions.SetEventType((int)type);
        StaticFunctions.NextScene(EventResources.SceneOf(type));
    }
}
