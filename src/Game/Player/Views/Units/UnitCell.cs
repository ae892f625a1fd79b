using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>
/// A unit as all lists show it: its face on its bubble's colour, an edge and stars by its rarity, a line of text, and marks.
/// <c>Show</c> puts everything back, so set the rest after it. One that is only to be looked at isn't <c>IsTouchable</c>.
/// </summary>
public class UnitCell : SoundButton
{
    /// <summary>The size in which five fill a row. Other sizes are this one, scaled.</summary>
    public const float UsualSize = 136;

    private const int SparklingRarity = 4;
    private const float TwinkleTime = 2.6f;

    private static readonly string[] frames = ["frame_rare_1", "frame_rare_2", "frame_rare_3", "frame_rare_4", "frame_rare_5"];

    // A list binds cells while it scrolls, and shouldn't put each name together again.
    private static readonly Dictionary<(int Character, int Skin), string> faceNames = [];

    private readonly Sprite glow;
    private readonly Sprite back;
    private readonly Sprite face;
    private readonly Sprite frame;
    private readonly Sprite spark;
    private readonly TiledImage stars;
    private readonly Sprite veil;
    private readonly Node choice;
    private readonly Sprite tick;
    private (int Character, int Skin) shownLook;
    private bool hasFace;
    private float age;

    public UnitCell(float size = UsualSize, Action? clicked = null)
        : base(clicked)
    {
        Size = new(size);

        Add(new Node
        {
            Name = "body",
            Size = new(UsualSize),
            Scale = new(size / UsualSize),
            Children =
            [
                glow = new Sprite("cell_glow"),
                back = new Sprite("cell_back"),
                face = new Sprite { Name = "face", Size = new(94), Position = new(0, 17) },
                new Sprite("cell_foot") { Size = new(128, 43), Position = new(0, -42) },
                frame = new Sprite { Size = new(UsualSize + 4) },
                stars = new TiledImage("icon_rarity") { Size = new(21), space = new(-1, 0), Position = new(0, -27) },
                spark = new Sprite("cell_spark") { Position = new(57, 26) },
                Caption = new Label("", TextStyles.Note.In(Color.White)) { Size = new(106, 28), Position = new(0, -48), HasMarks = false },
                SortCaption = new Label("", TextStyles.Note.In(Palette.Gold)) { Size = new(106, 28), Position = new(0, -48) },
                veil = new Sprite("cell_veil"),
                choice = new Sprite("cell_chosen") { Children = [tick = new Sprite("tick") { Size = new(44) }] },
                Marks = new UnitMarks { FillsParent = true },
            ],
        });

        Clear();
    }

    /// <summary>The kind of unit that shows; 0 for none.</summary>
    public int UnitId { get; private set; }

    /// <summary>The line under the stars: the level, a number or a name.</summary>
    public Label Caption { get; }

    /// <summary>A second line in the same place, unseen until a list fades between the two.</summary>
    public Label SortCaption { get; }

    public UnitMarks Marks { get; }

    /// <summary>An orange edge, a glow and a tick.</summary>
    public bool IsChosen
    {
        get => choice.Alpha > 0;
        set => choice.Alpha = glow.Alpha = value ? 1 : 0;
    }

    /// <summary>Veiled, as one that can't be chosen now. It still takes taps unless it is switched off too.</summary>
    public bool IsDimmed
    {
        get => veil.Alpha > 0;
        set => veil.Alpha = value ? 1 : 0;
    }

    /// <summary>Never obtained: only its shadow shows, and it takes no taps.</summary>
    public bool IsUnknown { get; private set; }

    /// <summary>Loads the faces of some kinds of units ahead, so that a list which is flung shows no stand-ins.</summary>
    public static void FetchFaces(IEnumerable<int> unitIds)
    {
        foreach (var unit in unitIds.Distinct().Select(id => LoadedTables.Unit.dataMaster[id]))
        {
            if (Pictures.Shared.Find(FaceName((unit.id_chara, unit.id_skin))) is null)
                UnitResources.instance?.getSpriteMainIcon(unit.id_chara, unit.id_skin, static _ => { });
        }
    }

    /// <summary>Shows one of the player's units, with its level and all its marks.</summary>
    public void Show(UnitBubbleData unit)
    {
        Show(unit.getUnitID(), $"LV {unit.getUnitLevel()}");
        Marks.Show(unit);
    }

    /// <summary>Shows a kind of unit, without marks; in its own skin unless another is named.</summary>
    public void Show(int unitId, string caption = "", bool isUnknown = false, int? skin = null)
    {
        var unit = LoadedTables.Unit.dataMaster[unitId];
        var look = (unit.id_chara, skin ?? unit.id_skin);
        var needsFace = unitId != UnitId || look != shownLook || !hasFace;
        Reset(unitId, isUnknown);
        Caption.Text = caption;
        back.Tint = isUnknown ? Palette.Unavailable : Palette.BehindFace(unit.id_bubble);
        frame.Source = frames[unit.rare - 1];
        stars.tileCountX = unit.rare;

        if (needsFace)
            LoadFace(shownLook = look);

        ShadeFace();
    }

    /// <summary>Shows an empty place, such as that of a sub unit which isn't chosen yet.</summary>
    public void Clear()
    {
        Reset(0, isUnknown: false);
        Caption.Text = "";
        back.Tint = Palette.Unavailable;
        frame.Source = frames[1];
        frame.Grey = 1;
        face.Source = null;
        stars.tileCountX = 0;
    }

    public override void Update(float seconds)
    {
        base.Update(seconds);
        age += GameTime.Step;

        // A flag takes the corner.
        tick.Position = new(-56, Marks.Flag == UnitFlag.None ? 57 : 24);

        // Each kind twinkles in its own time, so that a full list doesn't blink as one.
        var phase = ((age / TwinkleTime) + (UnitId * 0.37f)) % 1 * 4;
        var light = stars.tileCountX >= SparklingRarity && !IsUnknown && phase < 1 ? Ease.Wave(phase) : 0;
        spark.Alpha = light;
        spark.Scale = new(light);
        spark.Rotation = phase * 90;
    }

    private static string FaceName((int Character, int Skin) look)
    {
        if (!faceNames.TryGetValue(look, out var name))
            faceNames[look] = name = string.Format(UnitResources.AbName.MainIcon, look.Character, look.Skin);

        return name;
    }

    private void Reset(int unitId, bool isUnknown)
    {
        UnitId = unitId;
        IsUnknown = isUnknown;
        IsEnabled = !isUnknown;
        IsChosen = IsDimmed = false;
        frame.Grey = stars.Grey = isUnknown ? 1 : 0;
        Caption.Alpha = 1;
        SortCaption.Alpha = spark.Alpha = 0;
        Marks.Clear();
    }

    private void LoadFace((int Character, int Skin) look)
    {
        var name = FaceName(look);
        hasFace = Pictures.Shared.Find(name) is not null;
        face.Source = hasFace ? name : AssetBundleManager.spriteLoadingIcon;

        if (!hasFace)
            FetchFace(look.Character, look.Skin);
    }

    private void FetchFace(int character, int skin) => UnitResources.instance?.getSpriteMainIcon(character, skin, picture =>
    {
        // The cell may have gone on to another unit by now.
        if (picture is null || UnitId == 0 || shownLook != (character, skin))
            return;

        hasFace = true;
        face.Source = picture.Name;
        ShadeFace();
    });

    private void ShadeFace()
    {
        var isShadow = IsUnknown && hasFace;
        face.Alpha = hasFace ? 1 : 0.5f;
        face.Bleach = isShadow ? 1 : 0;
        face.Tint = isShadow ? Palette.Dusk : Color.White;
    }
}
