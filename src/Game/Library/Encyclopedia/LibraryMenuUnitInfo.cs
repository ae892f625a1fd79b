/*
 * Shows the encyclopedia page of the unit that UnitResources.lastSelectedUnit names, so that id
 * must be set before the page opens. The constructor lays out empty nodes, and IEOnLoading fills
 * them from the unit's row and its character's row. OnMenuStart then sets off the picture's click
 * by itself.
 */
using System.Collections;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>A page of the encyclopedia: a unit's picture, its catch phrase, its name and its profile.</summary>
[Template("Prefab/LibraryMenu/Menu/Library_04_CharaInfo", NeedsSetup = true)]
public sealed class LibraryMenuUnitInfo : LibraryMenuBase
{
    /// <summary>
    /// Height above the screen's foot where the unit stands. The spotlight (440 + 290 = 730) and
    /// the balloon (440 + 640 = 1080) are placed from it, so a change moves all three together, but
    /// not the sheet below.
    /// </summary>
    private const float Ground = 440;

    private readonly UnitMainImage imgChara;
    private readonly Balloon labelSerif;
    private readonly Chip number;
    private readonly TiledImage stars;
    private readonly Label labelName;
    private readonly Label labelProfile;

    public LibraryMenuUnitInfo()
    {
        AddRoom(shade: 0.55f);
        Add(new Spotlight { Anchor = Corner.Bottom, Position = new(0, Ground + 290) });
        imgChara = Add(new UnitMainImage { Anchor = Corner.Bottom, Position = new(0, Ground), Scale = new(1.36f) });
        labelSerif = Add(new Balloon(maxWidth: 600) { Anchor = Corner.Bottom, Pivot = Corner.Bottom, Position = new(0, Ground + 640) });

        Add(new Sprite("sheet")
        {
            Anchor = Corner.Bottom,
            Position = new(0, 212),
            Size = new(714, 376),
            Children =
            [
                number = new Chip("", fontSize: TextStyles.Note.Size)
                {
                    Anchor = Corner.TopLeft,
                    Pivot = Corner.Left,
                    Position = new(34, -50),
                },
                stars = new TiledImage("icon_rarity") { Anchor = Corner.Top, Position = new(0, -50), Size = new(42) },
                labelName = new Label("", TextStyles.Large) { Anchor = Corner.Top, Position = new(0, -112), Size = new(640, 52) },
                new Panel { Anchor = Corner.Top, Position = new(0, -152), Size = new(620, 3), Tint = Palette.Gold },
                labelProfile = new Label("", TextStyles.Body)
                {
                    Anchor = Corner.Top,
                    Position = new(0, -256),
                    Size = new(640, 180),
                    LineSpacing = 1.6f,
                },
            ],
        });

        Add(new TitleBar("仲間図鑑", () => SceneInitializeLibrary.OpenMenu(SceneInitializeLibrary.MenuIndex.Library_03_UnitSelect)));
    }

    public override IEnumerator IEOnLoading()
    {
        // In the encyclopedia a unit's unique id is its kind.
        var unit = UnitTableManager.instance!.GetUnit((int)UnitResources.instance!.lastSelectedUnit)!;
        // The unit's row brings number, rarity and title; the character's row brings name, profile
        // and catch phrase. The lookups are taken as found: a null from either throws at its first
        // use.
        var character = UnitTableManager.instance.GetChara(unit.id_chara)!;

        number.Text = $"No.{unit.id_unit}";
        // The rarity is the tile count, so a rare of 4 makes a row of four stars.
        stars.tileCountX = unit.rare;
        labelName.Text = $"{character.name}\u3000{unit.Title}";
        labelProfile.Text = character.profile;
        labelSerif.Text = $"「{character.serif}」";
        // Yielding the picture's routine keeps the loading open until that routine ends. The texts
        // are set before it and don't wait.
        yield return imgChara.Show(unit.id_chara, unit.id_skin);
    }

    public override void OnMenuStart()
    {
        // The base call starts the first-visit tutorial, which this override would otherwise drop.
        base.OnMenuStart();
        imgChara.imageClick();
    }
}
