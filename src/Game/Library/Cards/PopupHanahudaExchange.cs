/*
 * Serves as both the question and the result of an exchange, told apart by Setup's isSuccess. A
 * yes closes the popup and starts the exchange on the list; when the server has answered, the
 * player's data is fetched again, the list is brought up to date and the popup opens once more as
 * the result. That second opening plays the reward scene with a voice drawn from those that suit
 * the set.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>Asks whether a set is to be exchanged; after the exchange it opens again and hands over the reward.</summary>
[Template("Hanahuda_Exchange")]
public sealed class PopupHanahudaExchange : ColumnPopup
{
    private static readonly int[] highVoice = [184, 185, 186];
    private static readonly int[] middleVoice = [187, 188, 189];
    private static readonly int[] rowVoice = [190, 191, 192, 193, 194, 195, 196];
    private static readonly int[] uniqueVoice = [197, 198];

    private readonly Label labelName;
    private readonly Grid objCheck;
    private readonly CardPicture[] icons;
    private readonly CardExchangeStage objSuccess;
    private readonly Label labelDetail;
    private readonly GameButton no;
    private readonly GameButton yes;

    private ReuseScrollLibraryHanafudaData? data;
    private ReuseScrollLibraryHanafuda? scroll;

    public PopupHanahudaExchange()
        : base("花札")
    {
        labelName = AddText(style: TextStyles.Large);
        objCheck = Body.Add(new Grid { Columns = 3, CellSize = new(190, 244), CentresLastRow = true });
        icons = [.. Enumerable.Range(0, ReuseScrollLibraryHanafudaData.Slots).Select(_ => objCheck.Add(new CardPicture(width: 170)))];
        objSuccess = Body.Add(new CardExchangeStage { IsActive = false });
        labelDetail = AddText();
        no = Buttons.AddBack("いいえ", Close);
        // The same popup is set up for either use, so Setup hides this button in the result.
        yes = Buttons.AddDecisive("はい", ButtonTone.Jade, OnButtonCheckOK);
    }

    /// <summary>What the host may say to a set: the rarer it is, the louder.</summary>
    public static IReadOnlyList<int> VoicesOf(int setId) => setId switch
    {
        402 or 403 => highVoice,
        401 or 601 or 701 or 801 => middleVoice,
        501 or 502 => uniqueVoice,
        _ => rowVoice,
    };

    /// <summary>
    /// Has to run before OnOpened, which reads the set and whether the success stage is active.
    /// </summary>
    public void Setup(ReuseScrollLibraryHanafudaData set, bool isSuccess, ReuseScrollLibraryHanafuda list)
    {
        (data, scroll) = (set, list);
        objSuccess.IsActive = isSuccess;
        // The question shows the card grid and the yes button, the result shows the stage instead.
        objCheck.IsActive = yes.IsActive = !isSuccess;
        no.Text = isSuccess ? "閉じる" : "いいえ";
        Title = isSuccess ? "交換完了" : "花札";
        labelName.Text = isSuccess ? set.name : $"{set.name} 達成！";
        labelDetail.Text = isSuccess ? RewardText(set.Reward) : $"【{set.Reward.GetName()}】と\n交換できます。\n交換しますか？";

        // Walks the raw slots with their zeros, so a card keeps its own place and an empty slot
        // switches its icon off.
        foreach (var (icon, card) in icons.Zip(set.cards))
        {
            icon.IsActive = card > 0;
            icon.Show(card);
        }

        if (isSuccess)
            objSuccess.Show(set);
    }

    protected override void OnOpened()
    {
        // The question has nothing to play.
        if (!objSuccess.IsActive)
            return;

        var voices = VoicesOf(data!.yaku_id);
        objSuccess.HanafudaExchangeAnim(voices[World!.Random.Next(voices.Count)]);
    }

    /// <summary>
    /// A currency is told by its name alone; other rewards get their count on a second line, such
    /// as ×3.
    /// </summary>
    private static string RewardText(RewardItem reward) => IsCurrency(reward)
        ? reward.GetName()
        : $"{PresentIconUtil.GetName(reward.Type, reward.Id, 0)}\n×{reward.Count}";

    private static bool IsCurrency(RewardItem reward) => reward.Type is PresentType.CurrencyGame or PresentType.CurrencyPrime;

    private static IEnumerator IEConnectionAPI(ReuseScrollLibraryHanafudaData set, ReuseScrollLibraryHanafuda list)
    {
        List<object?>? counters = null;

        yield return StaticAPI.IEExchangeHanafuda(list, set.yaku_id, answer => counters = answer);

        // Without an answer the counters stay null: nothing is fetched, the list stays as it is
        // and no result opens.
        if (counters is null)
            yield break;

        // The items come before the list's update, because SetExchangeData counts the missing
        // cards from the numbers owned.
        yield return StaticAPI.IEGetItemList(list);

        // Only what the reward touches is fetched besides: the user's data for a currency, the
        // unit list for a unit.
        if (IsCurrency(set.Reward))
            yield return StaticAPI.IEGetUserData(list);
        else if (set.Reward.Type == PresentType.Unit)
            yield return StaticAPI.IEGetUnitList(list);

        list.SetExchangeData(counters, set.yaku_id);
        PopupManager.Show<PopupHanahudaExchange>().Setup(set, isSuccess: true, list);
    }

    // The exchange begins when the popup has closed, so it belongs to the list.
    private void OnButtonCheckOK() => CloseThen(() => scroll?.RunGuarded(IEConnectionAPI(data!, scroll)));
}
