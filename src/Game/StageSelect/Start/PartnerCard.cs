using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>The partner for a stage, with the buttons that change it.</summary>
public sealed class PartnerCard : Sprite
{
    private const string DefaultBubble = "unit_bubble_color_0001";

    private readonly Sprite imgBubble;
    private readonly Sprite imgChara;
    private readonly TiledImage imgRare;
    private readonly Label name;
    private readonly Label labelLevel;
    private readonly Label skill;
    private readonly Label noEnergy;

    public PartnerCard(Action change, Action choose)
        : base("sheet")
    {
        Size = new(626, 160);
        Children =
        [
            imgBubble = new Sprite { Anchor = Corner.Left, Position = new(84, 0), Size = new(132) },
            imgChara = new Sprite { Anchor = Corner.Left, Position = new(84, 0), Size = new(132) },
            new Chip("お供", Palette.Red) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(160, -30) },
            name = Line(160, 12, 186, TextStyles.Large),
            labelLevel = Line(354, 9, 62, TextStyles.Small.In(Palette.Red)),
            skill = Line(160, -24, 246, TextStyles.Small),
            noEnergy = Line(160, -24, 246, TextStyles.Small.In(Palette.Red)),
            imgRare = new TiledImage("icon_rarity")
            {
                Anchor = Corner.Left,
                Pivot = Corner.Left,
                Position = new(158, -54),
                Size = new(27),
                space = new(-3, 0),
            },
            unitButton = SideButton("お供を かえる", ButtonTone.Jade, 36, change),
            unitButtonAuto = SideButton("おまかせ", ButtonTone.Indigo, -34, choose),
        ];
    }

    public GameButton unitButton { get; }

    public GameButton unitButtonAuto { get; }

    /// <param name="colour">The colour in which the partner's bubbles come in this stage, or none.</param>
    /// <param name="hasRelative">Bubbles of the stage show the same character, if only in another unit's clothes.</param>
    public void Show(UnitBubbleData unit, string? colour, bool hasRelative)
    {
        name.Text = unit.getUnitName();
        labelLevel.Text = $"Lv {unit.getUnitLevel()}";
        skill.Text = $"スキル「{unit.GetSkillName()}」";

        // Only its own face fills the gauge well.
        noEnergy.Text = hasRelative ? "スキルが たまりにくいです" : "ここでは スキルは お休み";
        (skill.IsActive, noEnergy.IsActive) = (colour is not null, colour is null);
        imgRare.tileCountX = unit.getUnitRare();

        var glass = colour is null ? DefaultBubble : $"unit_{colour}";

        // The card isn't in the scene yet, so the asset manager owns the load.
        if (AssetBundleManager.instance is { } assets)
            assets.GetAssetBundle<Picture>(assets, LatePicture.For(imgBubble), AB_Category.Chara, glass);

        UnitResources.instance?.getSpriteUnit(
            unit.getUnitCharacterID(), unit.getSelectUnitBubbleImageNumber(), LatePicture.For(imgChara), unitdetail: true);
    }

    private static Label Line(float x, float y, float width, TextStyle style) => new("", style)
    {
        Anchor = Corner.Left,
        Pivot = Corner.Left,
        Position = new(x, y),
        Size = new(width, style.Size * 1.4f),
        Align = Corner.Left,
    };

    private static GameButton SideButton(string text, ButtonTone tone, float y, Action clicked)
        => new(text, tone, clicked) { Anchor = Corner.Right, Position = new(-114, y), Size = new(196, 66) };
}
