/*
 * Gives the wire names for the growth of units as constants. C# names and texts often differ here,
 * so look up the text before searching a message for it.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Training, exchange, skins and mission trees of units.</summary>
public static class GrowthKey
{
    public const string Items = "item_list";
    public const string Unit = "unit_data";
    public const string Units = "unit_list";
    public const string Kinds = "unit_id_list";
    public const string Exchanged = "list_ivent";
    /// <summary>
    /// The text is the general "num", which other key classes also use for other things.
    /// </summary>
    public const string Places = "num";
    public const string Mode = "mode";
    public const string Mission = "stage_no";
    public const string State = "state";
    public const string States = "clear_data";
    /// <summary>
    /// The text is "level", the same as UnitKey.LevelShort, though this constant stands for a
    /// rarity. Reading one as the other compiles without a warning.
    /// </summary>
    public const string Rarity = "level";
    /// <summary>
    /// Not to be confused with Mission, which is "stage_no".
    /// </summary>
    public const string ItemMission = "stage";
    public const string Character = "character_id";
    public const string Skins = "skin_datas";
    public const string Skin = "skin_id";
    public const string IsNew = "get_new";
    public const string GetDate = "get_date";
}
