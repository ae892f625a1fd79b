/*
 * Builds the plate of one featured unit from its UnitRate. The constructor does all the work: it
 * collects the texts through BonusText and DetailText, lays out the children, and then asks for
 * the pictures, which go into sprites that are already in place. Missing story, skill or event
 * data leads to a substitute text or a hidden row.
 */
using System.Globalization;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>A featured unit: its face and bubble, its chance, story and skill, and what running events pay extra for it.</summary>
public sealed class GachaPickupItem : Sprite
{
    private const string Nothing = "なし";

    public GachaPickupItem(UnitRate rate)
        : base("plate")
    {
        var (unit, bonus) = (rate.Unit, BonusText(rate.Unit.id_unit));
        var face = new UnitCell(150) { Anchor = Corner.Left, Position = new(100, 0), IsTouchable = false };
        // Both start without a picture; LatePicture fills them below, the bubble in one and the
        // unit in the other.
        var (glass, inside) = (new Sprite { Size = new(72) }, new Sprite { Size = new(72) });

        (Size, Tint) = (new(GachaMenuPickup.RowWidth, 236), Palette.Night);
        Children =
        [
            face,
            new Node { Anchor = Corner.Left, Position = new(166, 66), Children = [glass, inside] },
            new Label(DetailText(rate), TextStyles.Reading.In(Color.White))
            {
                Anchor = Corner.Left,
                Pivot = Corner.Left,
                Align = Corner.Left,
                Position = new(208, 0),
                Size = new(440, 146),
            },
            new Row
            {
                Anchor = Corner.BottomLeft,
                Position = new(100, 24),
                Spacing = 6,
                IsActive = bonus.Length > 0,

                // A bare factor would be taken for that of the chance.
                Children = [new Label("イベント", TextStyles.Small.In(Palette.Gold)), new Chip(bonus, Palette.Red)],
            },
        ];

        face.Show(unit.id_unit, unit.CharacterName);
        UnitResources.instance?.getSpriteBubble(unit.id_unit, LatePicture.For(glass));
        UnitResources.instance?.getSpriteUnit(unit.id_chara, unit.id_skin, LatePicture.For(inside));
    }

    /// <summary>
    /// Joins the factors of the three event kinds in the order listed. A missing event gives null,
    /// which fails the comparison just as a factor of 1 does. Factors of 2 and 3 give "2倍3倍"; with
    /// none above 1 the text is empty and the constructor hides the row.
    /// </summary>
    private static string BonusText(int unitId) => string.Concat(
        from kind in new[] { EventType.MiniMap, EventType.DropExchange, EventType.ClearLoop }
        let factor = EventResources.instance?.GetEventData(kind)?.GetCharaPointRate(unitId)
        where factor > 1
        select $"{factor}倍");

    private static string DetailText(UnitRate rate)
    {
        var unit = rate.Unit;
        var story = StoryTableManager.GetStory(StoryType.Chara, unit.id_unit, 1)?.name ?? Nothing;
        // The skill text is a format string that takes the two level-one parameters. Its own line
        // breaks are removed, so the skill stays one paragraph of the label.
        var skill = LoadedTables.Skill.GetData(unit.key_skill, unit.id_skill) is { } found
            ? string.Format(CultureInfo.InvariantCulture, found.skillText, found.param0_lv1, found.param1_lv1).ReplaceLineEndings("")
            : Nothing;

        // Non-breaking spaces keep the label from wrapping at a space. The replacement runs over
        // the tags too, so a tag added here must not contain a space.
        return $"<color=yellow>{unit.name}</color>\n排出確率 : <color=red>{rate.Rate}</color>\n小噺 : {story}\nスキル : {skill}"
            .Replace(' ', '\u00a0');
    }
}
