/*
 * Fills a popup with the partner's pictures, names and skill text, and explains why the skill
 * can't be used if that is so. Setup has to run first, as it stores the skill manager and sets
 * every text and the button. CheckOnly may follow it to strip the popup down to the description. A
 * tap on the red button goes through CloseThen to the manager's OnSkill, while Update makes that
 * button pulse as long as it is enabled.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Skills;

/// <summary>Describes the partner's skill, and offers to use it when it is ready.</summary>
[Template("Pazzle_Skill")]
public sealed class PopupPazzleSkill : ColumnPopup
{
    private const float PulseTime = 0.8f;

    private readonly Sprite IconImage = new() { Position = new(-200, 0), Size = new(164, 164), Fit = Fit.Inside };
    private readonly Sprite rareImage = new() { Position = new(-96, 54), Pivot = Corner.Left };
    private readonly Label subNameText = new("", TextStyles.NoteOutlined) { Position = new(-96, 4), Pivot = Corner.Left };
    private readonly Label nameText = new("", TextStyles.LargeOutlined) { Position = new(-96, -42), Pivot = Corner.Left };
    private readonly Label skillName;
    private readonly Label skillText;
    private readonly Label obstacle;
    private readonly Label tips;
    private readonly GameButton button;
    private PazzleSkillManager? skill;
    /// <summary>
    /// Seconds of pulsing so far, held at zero while the button is disabled.
    /// </summary>
    private float age;

    public PopupPazzleSkill()
        : base("スキル", hasClose: true)
    {
        Body.Add(new Sprite("panel_sky") { Size = new(BodyWidth, 196), Children = [IconImage, rareImage, subNameText, nameText] });
        skillName = AddText(style: TextStyles.Large.In(Palette.Red));
        skillText = AddText();
        obstacle = AddText(style: TextStyles.Warning);
        tips = AddText(TextTable.Get("skill_check_tips"), TextStyles.Small);
        Buttons.Add("もどる", ButtonTone.Cream, OnTapClose);
        button = Buttons.Add("つかう！", ButtonTone.Red, OnTapSkill);
    }

    /// <summary>The player likes to be asked before a skill is used.</summary>
    public static bool IsWanted => SystemFileConfig.instance.GetData<int>(SystemFileConfig.Keys.Skill_Check) == 0;

    public PopupPazzleSkill Setup(UnitBubbleData unit, PazzleSkillManager skill)
    {
        (this.skill, age) = (skill, 0);
        UnitResources.instance?.getSpriteMainIcon(unit.getUnitCharacterID(), unit.getUnitMainImageNumber(), LatePicture.For(IconImage));
        rareImage.Source = $"rare_{unit.getUnitRare()}";
        // A table or character that is missing leaves just the stars, since null adds nothing to
        // the text.
        nameText.Text = $"★{unit.getUnitRare()} {UnitTableManager.instance?.GetChara(unit.getUnitCharacterID())?.name}";
        subNameText.Text = unit.getUnitName();
        skillName.Text = unit.GetSkillName();
        skillText.Text = unit.GetSkillText();

        // The first reason that applies wins: an unsuitable stage, then a full gauge that an item
        // bubble holds up, then how well the gauge can fill here. The last case also gives a text
        // when the skill is ready, but the label is hidden then.
        obstacle.Text = !skill.SuitsStage ? "この ステージでは 使えません"
            : skill.IsFull ? $"アイテムの玉を {(skill.WaitsForItem ? "もどす" : "投げる")}と 使えます"
            : skill.BestEnergy switch
            {
                0 => "この ステージには お供の バブルが 出ません",
                < Const.addSkillGaugeBubble => "ちがう 姿の バブルでは なかなか たまりません",
                _ => "お供の バブルを わると たまります",
            };

        // Readiness is taken once, here; Update only reads the button's state and does not ask the
        // skill again.
        button.IsEnabled = skill.IsPlaySkill;
        obstacle.IsActive = !skill.IsPlaySkill;
        tips.IsActive = Buttons.IsActive = true;
        return this;
    }

    /// <summary>Only the description, as the pause menu shows it.</summary>
    public PopupPazzleSkill CheckOnly()
    {
        // Belongs after Setup, which switches all three on again.
        tips.IsActive = obstacle.IsActive = Buttons.IsActive = false;
        return this;
    }

    // The game's time stands still under the popup.
    public override void Update(float seconds)
    {
        base.Update(seconds);
        age = button.IsEnabled ? age + GameTime.Step : 0;
        // The sine is 0 at age 0, so a disabled button rests at its normal size. An enabled one
        // reaches 1.1 after 0.2 seconds and 0.9 after 0.6.
        button.Scale = new Vector2(1 + (0.1f * MathF.Sin(age / PulseTime * MathF.Tau)));
    }

    protected override void OnOpened()
    {
        if (!PazzleTutorial.IsFreePlay)
            Tutorial.PointWithin(button);
    }

    /// <summary>
    /// Skill is null until Setup has run, and then the tap only closes the popup.
    /// </summary>
    private void OnTapSkill() => CloseThen(() => skill?.OnSkill());

    private void OnTapClose() => CloseThen(null);
}
