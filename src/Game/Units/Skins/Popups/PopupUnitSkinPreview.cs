/*
 * Shows one skin large, with its name and stars. The unit and the part come from UnitVartial, so
 * they have to be set before Setup is called.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One skin of the part that is being edited, large.</summary>
[Template("Unit_Skin_Preview")]
public sealed class PopupUnitSkinPreview : ColumnPopup
{
    private readonly SkinPicture standing;
    private readonly SkinPicture face;
    private readonly UnitRareImage stars;

    public PopupUnitSkinPreview()
        : base("")
    {
        ClosesOutside = true;
        standing = Body.Add(new SkinPicture(new(525, 600)));
        face = Body.Add(new SkinPicture(new(560, 340)));
        stars = Body.Add(new UnitRareImage(44));
        Buttons.AddBack("閉じる", Close);
    }

    /// <param name="id">0 for the unit's own skin.</param>
    public void Setup(int id)
    {
        var (unit, part) = (UnitVartial.select_skin_unit, UnitVartial.select_skin_parts);
        // Swaps 0 for the id of the unit's own skin, so that the name, stars and picture all use a
        // real id.
        id = id > 0 ? id : Outfit.DefaultOf(unit)[part];
        Title = UnitVartial.GetSkinName(id);
        stars.setImage(UnitVartial.GetRare(id));
        // Bubbles and cut-ins use the wide frame, the standing picture and SD the tall one; just
        // one of them is visible.
        face.IsActive = part is Skin_Parts.Bubble or Skin_Parts.Cutin;
        standing.IsActive = !face.IsActive;
        (face.IsActive ? face : standing).SetSkinGraphic(unit, part, id);
    }
}
