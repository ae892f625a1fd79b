/*
 * Draws one album row as two clickable cards. The list hands a row to UpdateContent, which passes
 * its left and right still to the two cards, and a click hands the still on to the callback given
 * at construction.
 */
using Vivevu.Engine;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>Two stills side by side, each on a card with its story's title.</summary>
public sealed class ReuseScrollLibraryAlbumItem : BaseCell<ReuseScrollLibraryAlbumData>
{
    private readonly Photograph left;
    private readonly Photograph right;

    public ReuseScrollLibraryAlbumItem(Action<ReuseScrollLibraryAlbumDataOnce> selected) => Children =
    [
        left = new Photograph(selected) { Position = new(-171, 0) },
        right = new Photograph(selected) { Position = new(171, 0) },
    ];

    public override void UpdateContent(ReuseScrollLibraryAlbumData item)
    {
        left.Show(item.dataL);
        // The right still is null in the last row of an odd number.
        right.Show(item.dataR);
    }

    private sealed class Photograph : SoundButton
    {
        private readonly FramedPicture picture;
        private readonly Label title;

        private ReuseScrollLibraryAlbumDataOnce? still;

        public Photograph(Action<ReuseScrollLibraryAlbumDataOnce> selected)
        {
            Size = new(326, 472);
            // Reads the field at the time of the click, so a reused card hands over the still it
            // shows now, not an earlier one.
            Clicked = () => selected(still!);

            Children =
            [
                new Sprite("row") { FillsParent = true },
                picture = new FramedPicture { Position = new(0, 24), Size = new(290, 388) },
                title = new Label("", TextStyles.Note) { Anchor = Corner.Bottom, Position = new(0, 40), Size = new(280, 34) },
            ];
        }

        public void Show(ReuseScrollLibraryAlbumDataOnce? shown)
        {
            still = shown;
            // A card without a still is switched off, which is why the click can count on one
            // being there.
            IsActive = shown is not null;
            Name = shown?.event_stil ?? "";
            picture.Show(shown?.event_stil);
            title.Text = shown?.Story.story_name ?? "";
        }
    }
}
