/*
 * Draws one group of stories as a banner, with a different face for each kind. The constructor
 * builds all the faces at once, and UpdateContent then shows, hides and fills them from a record:
 * a main chapter gets a picture and a title plate, an event only a picture, a unit a violet panel
 * with icon and name. Until UpdateContent has run, data is null. A tap hands the item itself to
 * the callback, which can then read data to learn what was chosen.
 */
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>The banner of a chapter, an event or a unit: a row of the chapter list, and the heading of the story list.</summary>
public sealed class ReuseScrollLibraryCapterItem : BaseCell<ReuseScrollLibraryCapterData>
{
    private readonly PictureButton button;
    private readonly FramedPicture banner;
    private readonly Node objQuest;
    private readonly Label labelTitle;
    private readonly Node objChara;
    private readonly Sprite imgCharaIcon;
    private readonly Label charaName;
    private readonly Chip count;
    private readonly Sprite locked;

    /// <summary>
    /// Without a callback the button takes no touch, so the same banner can stand as a mere
    /// heading.
    /// </summary>
    public ReuseScrollLibraryCapterItem(Action<ReuseScrollLibraryCapterItem>? selected = null)
    {
        button = Add(new PictureButton(() => selected?.Invoke(this)) { FillsParent = true, IsTouchable = selected is not null });
        banner = button.Add(new FramedPicture(hasFrame: false) { FillsParent = true });
        objQuest = button.Add(new Sprite("plate")
        {
            Anchor = Corner.Left,
            Position = new(200, 22),
            Size = new(364, 68),
            Tint = Palette.Night * 0.7f,
        });
        labelTitle = objQuest.Add(new Label("", TextStyles.LargeOutlined) { Size = new(330, 52) });
        objChara = button.Add(new Sprite("panel_violet") { FillsParent = true });
        imgCharaIcon = objChara.Add(new Sprite { Anchor = Corner.Left, Position = new(104, 0), Size = new(128) });
        charaName = objChara.Add(new Label("", TextStyles.Title) { Position = new(76, 0), Size = new(470, 64), Align = Corner.Left });
        count = button.Add(new Chip("") { Anchor = Corner.BottomLeft, Pivot = Corner.Left, Position = new(26, 36) });
        locked = button.Add(new Sprite("icon_lock") { Anchor = Corner.Right, Position = new(-150, 0), Size = new(84) });
    }

    public ReuseScrollLibraryCapterData? data { get; private set; }

    public static float HeightOf(StoryType mode) => mode == StoryType.Event ? 203 : 166;

    public override void UpdateContent(ReuseScrollLibraryCapterData item)
    {
        var stories = item.Stories();
        var isChara = item.mode == StoryType.Chara;

        data = item;
        button.Name = $"chapter_{item.chapter_id}";
        button.IsEnabled = !item.is_dimmer;
        objQuest.IsActive = item.mode == StoryType.Main;
        objChara.IsActive = isChara;
        banner.IsActive = count.IsActive = !isChara;
        // OfUnit makes its record with is_dimmer set, so such a unit's button is disabled; leaving
        // Chara out here keeps the lock off its panel all the same.
        banner.IsGrey = locked.IsActive = item.is_dimmer && !isChara;
        // Counts the open stories against all of them: five stories with two dimmed give "3 / 5話".
        count.Text = $"{stories.Count(story => !story.isDimmer)} / {stories.Count}話";

        // An event's banner has a line of its own at the lower left.
        count.Position = new(item.mode == StoryType.Event ? 580 : 26, 36);

        if (item.mode == StoryType.Event)
        {
            banner.Show($"event_banner_{item.event_banner}", AB_Category.Gacha);
        }
        else if (item.Unit is { } unit)
        {
            // The first tale's name up to its last hyphen serves for the whole group: "title-1"
            // gives "title", and a name without a hyphen stays whole. A unit without stories shows
            // its own name from the unit table.
            charaName.Text = stories is [var first, ..]
                ? WithoutNumber(first.story_name)
                : LoadedTables.Unit.dataMaster[unit.getUnitID()].name;
            UnitResources.instance!.getSpriteMainIcon(
                unit.getUnitCharacterID(), unit.getSelectUnitMainImageNumber(), LatePicture.For(imgCharaIcon));
        }
        else if (StageTableManager.instance!.GetChapter(item.chapter_id) is { } chapter)
        {
            labelTitle.Text = chapter.chapter_name;
            banner.Show(chapter.bundle_name_library);
        }
    }

    /// <summary>The parts of a tale are named "title-1", "title-2".</summary>
    private static string WithoutNumber(string name) => name.LastIndexOf('-') is >= 0 and var end ? name[..end] : name;
}
