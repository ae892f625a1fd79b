/*
 * Draws one card of the drum roll for the unit at the card's index in the list's active units. The
 * roll drives it: OnUpdate looks the unit up and fills the card, and OnCenter and OnNotCenter
 * switch the frame, the texts and the drawing order. While in the middle it reports its unit
 * through Centred. A tap opens the unit only when its card is in the middle and the roll is at
 * rest.
 */
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A card of the drum roll. The one in the middle is framed, and tells its names and levels.</summary>
public sealed class UnitListContent : ListItemBase, IUnitRollItem
{
    private const float CardSize = 196;

    private readonly UnitListControl list;
    private readonly Node card;
    private readonly Sprite back;
    private readonly Sprite image;
    private readonly Sprite edge;
    private readonly UnitRareImage rare;
    private readonly UnitBubbleColorImage bubbleImage;
    /// <summary>
    /// Laid out at 196 / 1.25 = 156.8 and scaled by 1.25, so the marks cover exactly the card.
    /// </summary>
    private readonly UnitMarks marks;
    private readonly Sprite frame;
    private readonly Node texts;
    private readonly Label name;
    private readonly Label subName;
    private readonly Label levelText;
    private readonly Label skillLevelText;
    private bool isCenter;

    public UnitListContent(UnitListControl list)
    {
        this.list = list;
        Size = new(CardSize);
        card = Add(new Node
        {
            FillsParent = true,
            Children =
            [
                frame = new Sprite("cell_glow") { Size = new(CardSize * 1.7f) },
                back = new Sprite("cell_back") { Size = new(CardSize - 16) },
                image = new Sprite { Size = new(146), Position = new(0, 16) },
                new Sprite("cell_foot") { Size = new(CardSize - 14, 43), Position = new(0, -69) },
                edge = new Sprite { Size = new(CardSize) },
                rare = new UnitRareImage(27) { Position = new(0, -66) },
                bubbleImage = new UnitBubbleColorImage(60) { Position = new(-72, -24) },
                marks = new UnitMarks { Size = new(CardSize / 1.25f), Scale = new(1.25f) },
            ],
        });
        texts = Add(new Node
        {
            Position = new(0, -134),
            Children =
            [
                name = new Label("", TextStyles.LargeOutlined) { Size = new(540, 50) },
                new Row
                {
                    Position = new(0, -50),
                    Spacing = 10,
                    Children =
                    [
                        subName = new Label("", TextStyles.NoteOutlined),
                        new Chip("レベル"),
                        levelText = new Label("", TextStyles.BodyOutlined.In(Palette.Gold)),
                        new Chip("スキル"),
                        skillLevelText = new Label("", TextStyles.BodyOutlined.In(Palette.Gold)),
                    ],
                },
            ],
        });

        // Before the roll's own answer, which sets it moving.
        Touch.Clicked += _ => OnClick();
    }

    /// <summary>Told again and again which unit is in the middle, while the roll moves.</summary>
    public required Action<UnitBubbleData> Centred { get; init; }

    /// <summary>
    /// Null when the index lies outside the active units, for instance after a filter has shortened
    /// them. The card is then hidden, and taps, reports and quick actions do nothing.
    /// </summary>
    public UnitBubbleData? nowUnit { get; private set; }

    public bool GetIsCenter() => isCenter;

    public override void OnUpdate()
    {
        // Looked up anew on each update, since the list behind the index can be sorted, filtered
        // or reloaded. The card therefore shows a change only after its next update.
        nowUnit = list.getUserActiveBubbleList().ElementAtOrDefault(id);
        card.IsActive = nowUnit is not null;

        if (nowUnit is { } unit)
            Show(unit);

        ShowCentred();
    }

    public override void OnCenter()
    {
        (isCenter, Order) = (true, 1);
        // Shown again here because OnUpdate may have run while the card was still off centre.
        ShowCentred();

        if (nowUnit is not null)
            Centred(nowUnit);
    }

    public override void OnNotCenter()
    {
        // Gets the indices of the two neighbours of the middle. Those keep order 0, the middle
        // card has 1, and cards further out get −1 and so lie behind; only the far ones are handed
        // back to the roll for their condition.
        var (before, after) = parent!.GetNextItem();
        var isFar = id != before && id != after;

        if (isFar)
            parent.SetConditionOtherItem(this);

        (isCenter, Order) = (false, isFar ? -1 : 0);
        ShowCentred();
    }

    public override void SetColor(Color col) => image.Tint = col;

    public void OnClick()
    {
        // This handler runs before the roll's own, so isMove still tells the state before this
        // tap. A tap on a side card at rest thus gets its scroll sound here, and the roll does the
        // turning.
        if (parent!.isMove)
            return;

        if (!isCenter)
        {
            UiSound.Play(UiSound.Scroll);
        }
        else if (nowUnit is not null)
        {
            UiSound.Play(UiSound.Button);
            OpenInfo();
        }
    }

    /// <summary>Does what a tap on the unit does in the list.</summary>
    public void OpenInfo()
    {
        if (nowUnit is not null)
            list.bubbleClick(nowUnit.getUnitBubbleID());
    }

    public void OnSelectQuickLike()
    {
        // Needs a roll that is set up and at rest, this card in the middle, and a unit that is not
        // yet the partner; otherwise the call does nothing.
        if (parent is { isInit: true, isMove: false } && isCenter && nowUnit is { } unit && unit.getUnitBubbleID() != UserData.my_unit_id)
            UnitInfoControl.instance?.SetQuickLike(unit);
    }

    public void OnClickMissionTree()
    {
        if (isCenter && nowUnit is not null)
            DeliveryDataManager.instance?.SetMissionTreeUnit(nowUnit);
    }

    private void Show(UnitBubbleData unit)
    {
        var character = unit.getUnitCharacterID();
        // Comes before marks.Show and before ShowCentred asks the unit about a mission prize.
        unit.LoadMissionFrag();

        back.Tint = Palette.BehindFace(unit.getBubbleColor());
        edge.Source = $"frame_rare_{unit.getUnitRare()}";
        rare.setImage(unit.getUnitRare());
        bubbleImage.setImage(unit.getUnitID(), character, unit.getUnitBubbleImageNumber());
        // The loading icon must go in before the request: set afterwards, it would cover a picture
        // that is delivered at once. It also removes the former unit's face when the card gets
        // another unit.
        image.Source = AssetBundleManager.spriteLoadingIcon;
        UnitResources.instance?.getSpriteCutinUnitIcon(character, unit.getSelectUnitMainImageNumber(), LatePicture.For(image));
        marks.Show(unit);

        name.Text = unit.getUnitName();
        subName.Text = unit.CharacterName;
        levelText.Text = $"{unit.getUnitLevel()}";
        skillLevelText.Text = $"{unit.getUnitSkillLevel()}";
    }

    private void ShowCentred()
    {
        texts.IsActive = frame.IsActive = isCenter && nowUnit is not null;
        // The comparison with true turns the null of a missing unit into false. The prize mark
        // shows only on the middle card, so it has to be set again whenever isCenter or the unit
        // changes.
        marks.HasPrize = isCenter && nowUnit?.IsMissionNoGetPrice() == true;
    }
}
