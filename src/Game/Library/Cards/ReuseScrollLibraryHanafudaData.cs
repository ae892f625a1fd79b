using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Wire;

namespace Vivevu.Library;

/// <summary>A set of cards, and what it is exchanged for.</summary>
public sealed record ReuseScrollLibraryHanafudaData(int yaku_id, string name, IReadOnlyList<int> cards, RewardItem Reward) : IPresentIcon
{
    public const int Slots = 6;

    private static readonly string[] cardKeys = [CardKey.Card1, CardKey.Card2, CardKey.Card3, CardKey.Card4, CardKey.Card5, CardKey.Card6];

    /// <summary>How often the set can be exchanged; below 1 without a limit.</summary>
    public int change_num { get; init; }

    /// <summary>How often it was exchanged.</summary>
    public int change_co { get; init; }

    /// <summary>The exchanges that are left; -1 without a limit.</summary>
    public int change_rest => change_num < 1 ? -1 : Math.Max(change_num - change_co, 0);

    /// <summary>The cards without the empty slots.</summary>
    public IEnumerable<int> Members => cards.Where(card => card > 0);

    public int MissingCards => Members.Count(card => !IsOwned(card));

    public bool CanExchange => MissingCards == 0 && change_rest != 0;

    public static bool IsOwned(int card) => ItemResources.instance!.GetItemNum(ItemResources.Type.Hanahuda, card) > 0;

    /// <summary>The sets of the server's list, by their ids.</summary>
    public static List<ReuseScrollLibraryHanafudaData> ReadAll(List<object?> rows)
        => [.. rows.OfType<Dictionary<string, object?>>().Select(Read).OrderBy(set => set.yaku_id)];

    public PresentType GetPresentType() => Reward.Type;

    public int GetTableId() => Reward.Id;

    public int GetNum() => Reward.Count;

    public string GetName() => name;

    public IReadOnlyList<IPresentIcon> GetItems() => [];

    public void SetSprite(Sprite icon, Sprite? rareIcon) => PresentIconUtil.SetSprite(icon, Reward.Type, Reward.Id);

    private static ReuseScrollLibraryHanafudaData Read(Dictionary<string, object?> row)
    {
        var reward = new RewardItem((PresentType)row.Int(ItemKey.Type), row.Int(ItemKey.Id), row.Int(ItemKey.Count));

        return new(row.Int(CardKey.Set), row.Text(CardKey.Name), [.. cardKeys.Select(key => row.Int(key))], reward)
        {
            change_num = row.Int(CardKey.Limit),
            change_co = row.Int(CardKey.Exchanged),
        };
    }
}
