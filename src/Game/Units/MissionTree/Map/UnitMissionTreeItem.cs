/*
 * Draws one mission of the tree and keeps the state its look depends on. Setup reads the unit's
 * flag and the mission, and from these sets badges, pictures and dimming. UnitMissionTreeMap then
 * joins neighbours with Connect and may change anim to NextMission. SetColor and PlayAnim come
 * last because both read anim. The flag is compared by order as well as by equality: whatever is
 * below Achieved counts as still open.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>One node of a mission tree: a ground with its first prize on it. Its look tells how far the unit is with it.</summary>
public sealed class UnitMissionTreeItem : SoundButton
{
    private const string roadLength = "tree_road_length";
    private const string roadWidth = "tree_road_width";
    private const float RoadBreadth = 40;

    private static readonly Color dimmed = new(0.76f, 0.7f, 0.9f);

    private readonly Sprite glow;
    private readonly Sprite imgEffectMass;
    private readonly Sprite imgMass;
    private readonly Sprite imgBg;
    private readonly Sprite imgPrice;
    private readonly Sprite imgEffectPrice;
    private readonly Label label;
    private readonly Badge objPrice;
    private readonly Sprite objClear;
    private readonly MotionPlayer effectAnimator;
    private bool hasTale;

    public UnitMissionTreeItem(MissionTreeMap.Point point, Action<UnitMissionTreeItem> tapped)
    {
        (line, pos) = point;
        Name = $"node_{line}_{pos}";
        Size = new(136, 124);
        Clicked = () => tapped(this);
        Children =
        [
            glow = new Sprite("soft_light") { Size = new(310, 280), IsLight = true },
            imgEffectMass = new Sprite { Name = "effect_ground", Bleach = 1, Tint = Palette.Cream, Alpha = 0 },
            imgMass = new Sprite(),
            imgBg = new Sprite(),
            imgPrice = new Sprite { Name = "prize", Position = new(0, 14), Size = new(82), Fit = Fit.Inside },
            label = new Label("", TextStyles.NoteOutlined) { Position = new(0, -24), Size = new(124, 32) },
            objClear = new Sprite("tick") { Position = new(-46, 32) },
            objPrice = new Badge("!") { Position = new(-20, -22) },
        ];
        imgEffectPrice = imgPrice.Add(new Sprite
        {
            Name = "effect_prize",
            FillsParent = true,
            Fit = Fit.Inside,
            IsLight = true,
            Alpha = 0,
        });
        effectAnimator = Add(new MotionPlayer(LastingMotions.Find("mission-node"), this));
    }

    /// <summary>
    /// PlayAnim uses the number of the value as the trigger name, "0" to "2", so the order has to
    /// match the triggers of the motion.
    /// </summary>
    public enum AnimType
    {
        Stay,
        StoryPos,
        NextMission,
    }

    public int line { get; }

    public int pos { get; }

    /// <summary>The unit's <see cref="MissionTreeFlag"/> for this node.</summary>
    public int frag { get; private set; } = MissionTreeFlag.NoMission;

    /// <summary>
    /// Set when the way to this node is not cleared. SetColor ignores it for the node that is next
    /// on the trunk.
    /// </summary>
    public bool dimerFlag { get; private set; }

    public AnimType anim { get; set; }

    public Mission? Mission { get; private set; }

    public void Setup(MissionTreeMap tree, UnitBubbleData unit)
    {
        frag = unit.GetMissionTreeFrag(line, pos);
        Mission = LoadedTables.Trees.GetMission(unit.getUnitRare(), line, pos);
        // Looks through all prizes of the mission, though the first alone is drawn. Without a
        // mission the result is false.
        hasTale = Mission?.price.Any(prize => prize.type_price == PriceType.Story) == true;
        // A story node draws attention to itself until its prize is claimed. This is a first
        // choice, which the map overrides for the next trunk node.
        anim = hasTale && frag != MissionTreeFlag.Claimed ? AnimType.StoryPos : AnimType.Stay;
        dimerFlag = IsDimmed(tree, unit);
        objClear.IsActive = frag == MissionTreeFlag.Claimed;
        objPrice.IsActive = frag == MissionTreeFlag.Achieved;

        if (Mission?.price is [var first, ..])
            ShowPrize(first);

        // Ground and prize pictures have to be set before the two effect sprites copy their
        // sources below, or the effects would show the wrong shape.
        UnitMissionResources.GetSpriteMassBg(Mission, imgBg);
        UnitMissionResources.GetSpriteMass(hasTale ? 1 : 0, imgMass);
        (imgEffectMass.Source, imgEffectPrice.Source) = (imgMass.Source, imgPrice.Source);
    }

    /// <summary>Lays a road from here to a neighbour. It is lit once this node is cleared.</summary>
    public void Connect(UnitMissionTreeItem target, Sprite link)
    {
        // Runs from centre to centre, with the sprite placed halfway. On the map's grid a
        // neighbour above is (0, 160) away and gets a road of 40 x 160; one beside it is (229, 0)
        // away and gets 229 x 40. Both nodes need their final positions by now.
        var way = target.Position - Position;
        var isVertical = Math.Abs(way.X) < 1;

        link.Source = (isVertical ? roadLength : roadWidth) + (frag == MissionTreeFlag.Claimed ? "_lit" : "");
        link.Position = Position + (way / 2);
        link.Size = isVertical ? new Vector2(RoadBreadth, way.Length()) : new Vector2(way.Length(), RoadBreadth);
    }

    public void SetColor()
    {
        var (isNext, isOpen) = (anim == AnimType.NextMission, frag < MissionTreeFlag.Achieved);

        imgMass.Tint = imgPrice.Tint = imgBg.Tint = dimerFlag && !isNext ? dimmed : Color.White;
        // The next node glows red while its mission is open, and a node with a waiting prize glows
        // gold. The rest have no glow.
        glow.IsActive = isNext || frag == MissionTreeFlag.Achieved;
        glow.Tint = isOpen ? Palette.Red : Palette.Gold;

        // Story nodes keep the ground given in Setup, and so do open nodes that aren't next. The
        // others change to the "next" or the "done" ground.
        if (!hasTale && (isNext || !isOpen))
            imgMass.Source = isOpen ? "tree_ground_next" : "tree_ground_done";
    }

    public void PlayAnim() => effectAnimator.Trigger($"{(int)anim}");

    /// <summary>A branch lights up as soon as the way to it is cleared, the trunk only with its own mission.</summary>
    private bool IsDimmed(MissionTreeMap tree, UnitBubbleData unit)
    {
        var isOpen = frag < MissionTreeFlag.Achieved;

        if (line == MissionTreeMap.Trunk || (line == MissionTreeMap.UpperBranch && !isOpen))
            return isOpen;

        // Looks at the node that leads here. For position 3 of a branch that is position 2 of the
        // same branch; if there is no mission there, or no link onward from it, the branch leaves
        // the trunk here and the trunk's position 3 decides. LeadsTo in the map follows the same
        // links for its roads.
        var before = unit.GetMissionTreeFrag(line, pos - 1);

        if (before == MissionTreeFlag.NoMission || tree.GetData(line, pos - 1) is not { isNodeNext: true })
            before = unit.GetMissionTreeFrag(MissionTreeMap.Trunk, pos);

        return before != MissionTreeFlag.Claimed;
    }

    private void ShowPrize(Teams prize)
    {
        // Sets the general picture for the type first; for an item, the next step then replaces it
        // with the item's own.
        UnitMissionResources.GetHousePriceIconSprite(prize.type_price, imgPrice);

        if (prize.type_price == PriceType.Item)
            UnitMissionResources.GetItemSprite(prize, imgPrice);

        // These three share one arrow.
        label.Text = prize.type_price switch
        {
            PriceType.LevelcapRelease or PriceType.SkillLevelcapRelease => UnitMissionTexts.PrizeAmount(prize),
            PriceType.ScoreUp => UnitMissionTexts.PrizeName(prize) + UnitMissionTexts.PrizeAmount(prize),
            _ => "",
        };
    }
}
