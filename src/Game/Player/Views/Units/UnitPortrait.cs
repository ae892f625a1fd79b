using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>A player's unit on a panel, with its stars and names. The lower right is left free for a button.</summary>
public sealed class UnitPortrait : Sprite
{
    /// <summary>The middle of the texts, from the left edge.</summary>
    public const float TextColumn = 516;

    private readonly LoadedFigure charaImage;
    private readonly Sprite rare;
    private readonly Label unitName;
    private readonly Label charName;
    private readonly Label unitLv;

    public UnitPortrait()
        : base("panel_dusk")
    {
        Size = new(682, 404);

        Children =
        [
            new Sprite("soft_light") { Size = new(390), Tint = new(255, 233, 160), Alpha = 0.7f }.At(200, 200),
            new Sprite("soft_light") { Size = new(270, 44), Tint = Palette.Ink * 0.6f }.At(196, 374),
            charaImage = new LoadedFigure { Scale = new(0.8f) }.At(196, 374),
            rare = new Sprite { Scale = new(1.2f) }.At(TextColumn, 54),
            unitName = new Label("", TextStyles.BodyOutlined.In(new(255, 233, 138))) { Size = new(290, 40) }.At(TextColumn, 106),
            charName = new Label("", TextStyles.Title) { Size = new(290, 62) }.At(TextColumn, 152),
            unitLv = new Label("", TextStyles.BodyOutlined).At(TextColumn, 204),
        ];

        Touch.Clicked = _ =>
        {
            UiSound.Play(UiSound.Hop);
            charaImage.Figure?.Hop();
        };
    }

    /// <summary>Ends when the figure shows. A unit that the table doesn't know leaves the place empty.</summary>
    public IEnumerator Show(int unitId, string level = "")
    {
        var unit = LoadedTables.Unit.dataMaster.GetValueOrDefault(unitId);
        charaImage.IsActive = unit is not null;
        rare.Source = unit is null ? null : $"rare_{unit.rare}";
        unitLv.Text = level;
        charName.Text = unit?.CharacterName ?? "";
        unitName.Text = unit?.Title ?? "";

        if (unit is not null)
            yield return charaImage.Show(unit.id_chara, unit.id_skin_shooter);
    }
}
