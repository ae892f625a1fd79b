using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What the skin menus share: who is being dressed, the skins to choose from, their order, and the choice so far.</summary>
public static partial class UnitVartial
{
    private static readonly string[] stylists = ["ズィンバ", "ゴルメル", "ヘストリム"];

    private static Dictionary<Skin_Parts, List<SkinEntry>> chara_skins = [];
    private static long dressedId;
    private static bool isEdited;

    public enum Skin_Sort
    {
        GetDate,
        Rare,
    }

    public static Skin_Parts select_skin_parts { get; set; }

    /// <summary>It is looked up each time, since a new list from the server replaces all records.</summary>
    public static UnitBubbleData select_skin_unit
        => UnitResources.getUserUnitData().GetValueOrDefault(dressedId) ?? UnitResources.instance!.getUserLikeUnitData()!;

    public static Skin_Sort select_skin_sort { get; set; }

    /// <summary>Older and commoner skins come first.</summary>
    public static bool select_skin_sort_down { get; set; } = true;

    public static Outfit select_skin_ids { get; private set; }

    /// <summary>The choice was edited since it was begun, loaded or saved.</summary>
    public static bool select_skin_ids_change { get; private set; }

    /// <summary>Runs once, after the next sort.</summary>
    public static Action? act_skin_sort { get; set; }

    /// <summary>The skins for the part that is being edited.</summary>
    public static IReadOnlyList<SkinEntry> CurrentSkins => chara_skins.GetValueOrDefault(select_skin_parts) ?? [];

    private static int Character => select_skin_unit.getUnitCharacterID();

    private static int SortSign => select_skin_sort_down ? 1 : -1;

    /// <summary>Each visit to the unit scene begins in the usual order.</summary>
    public static void ResetSkinSort() => (select_skin_sort, select_skin_sort_down, act_skin_sort) = (Skin_Sort.GetDate, true, null);

    /// <summary>Begins to dress a unit's character, from what the unit wears.</summary>
    public static void InitSelectSkinId(UnitBubbleData unit)
        => (dressedId, select_skin_ids, select_skin_ids_change, isEdited) = (unit.getUnitBubbleID(), Outfit.WornBy(unit), false, false);

    /// <summary>Gathers the skins of the character's units, each dated by its first unit, and the others that the player owns.</summary>
    public static void DevCreateSkinDatas()
    {
        var character = Character;
        var units = UnitResources.getUserUnitData().Values.Where(unit => unit.getUnitCharacterID() == character).ToList();

        chara_skins = Enum.GetValues<Skin_Parts>().ToDictionary(part => part, part => units
            .GroupBy(unit => Outfit.DefaultOf(unit)[part], unit => unit.getUnitCreateDate())
            .Select(dates => new SkinEntry(dates.Key, dates.Min()))
            .Concat(OwnedSkins.Of(character))
            .DistinctBy(skin => skin.Id)
            .ToList());
    }

    public static int GetCurrentSkinCount() => CurrentSkins.Count;

    public static void ExcuteSkinSort()
    {
        var (byDate, byRarity) = (Comparer<SkinEntry>.Create(SkinSortDate), Comparer<SkinEntry>.Create(SkinSortRare));
        var (first, second) = select_skin_sort == Skin_Sort.Rare ? (byRarity, byDate) : (byDate, byRarity);
        chara_skins[select_skin_parts] = [.. CurrentSkins.Order(first).ThenBy(skin => skin, second)];

        (var sorted, act_skin_sort) = (act_skin_sort, null);
        sorted?.Invoke();
    }

    public static int SkinSortDate(SkinEntry a, SkinEntry b) => SortSign * a.GetDate.CompareTo(b.GetDate);

    public static int SkinSortRare(SkinEntry a, SkinEntry b) => SortSign * (GetRare(a.Id) - GetRare(b.Id));

    /// <summary>0 for a skin that no table knows.</summary>
    public static int GetRare(int id) => UnitResources.instance?.getSkinData(Character, id)?.rare ?? 0;

    public static string GetSkinName(int id) => UnitResources.instance?.getSkinData(Character, id)?.skin.name ?? "";

    public static int GetRandomSkinId(Skin_Parts parts, Random random)
        => chara_skins.GetValueOrDefault(parts) is { Count: > 0 } skins ? skins[random.Next(skins.Count)].Id : 0;

    public static void Choose(Outfit outfit) => (select_skin_ids, select_skin_ids_change, isEdited) = (outfit, true, true);

    /// <summary>A preset that was never saved holds the units' own skins.</summary>
    public static Outfit ReadPreset(int preset) => Outfit.Load(Character, preset) ?? default;

    public static void LoadPreset(int preset) => (select_skin_ids, select_skin_ids_change, isEdited) = (ReadPreset(preset), false, true);

    public static void SavePreset(int preset)
    {
        select_skin_ids.Save(Character, preset);
        select_skin_ids_change = false;
    }

    /// <summary>Dresses all units of the character. A mere look changes nothing: they would all put on the first one's skin.</summary>
    public static void SetUnitSkins()
    {
        if (isEdited)
            ChosenSkins.Keep(Character, select_skin_ids);
    }

    public static void SendSkinRandom(Random random, Action act) => Ask(
        $"「{stylists[random.Next(stylists.Length)]}」にお任せしてスキンを\n設定してもらいます。\n\n編集中のスキンは保存されません。\nよろしいですか？",
        "変更確認", act);

    public static void SendSkinReset(Action act) => Ask("設定中のスキンをデフォルトに戻します。\nよろしいですか？", "リセット確認", act);

    public static void SendPresetLoad(int preset, Action act)
    {
        var warning = select_skin_ids_change ? "編集中のスキンの内容は保存されません。\n" : "";
        Ask($"「プリセット{preset}」を読み込みます。\n\n{warning}よろしいですか？", "プリセット読み込み確認", act);
    }

    private static void Ask(string text, string title, Action act)
        => PopupManager.instance?.OpenSelectable(text, title, "はい", "いいえ", okAction: act);
}
