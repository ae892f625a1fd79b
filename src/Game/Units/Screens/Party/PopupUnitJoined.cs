using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Tells that a unit has become the partner or a sub unit.</summary>
[Template("Unit_Like")]
[Template("Unit_Sub")]
public sealed class PopupUnitJoined : ColumnPopup
{
    private readonly UnitMainImage picture;
    private readonly Label text;

    public PopupUnitJoined()
        : base("")
    {
        picture = new UnitMainImage { Anchor = Corner.Bottom, Position = new(0, 14), Scale = new(0.66f) };
        Body.Add(new Node
        {
            Size = new(BodyWidth, 310),
            Children = [new LightRays(420) { Alpha = 0.6f }, picture],
        });
        text = AddText();
        Buttons.AddBack("閉じる", Close);
        ClosesOutside = true;
    }

    private bool IsPartner => Name == "Unit_Like";

    /// <param name="place">0 for the partner, 1 and 2 for the subs.</param>
    public void Show(UnitBubbleData unit, int place)
    {
        Title = place == 0 ? "お供 変更" : "控え 変更";
        text.Text = $"<color=red>{unit.getUnitName()}</color>を\n{(place == 0 ? "お供" : $"控え{place}")}に しました";
        picture.setImage(unit);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var place = IsPartner ? 0 : 1;

        if (UnitInfoControl.UnitIn(place) is { } unit)
            Show(unit, place);
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        picture.imageClick();

        // A new partner has greeted with this chime already.
        if (!IsPartner)
            UiSound.Play(SE_PACK00.Cue.SK_TIME);
    }
}
