/*
 * Draws an outfit as four cards, for the dressing menu and, at a smaller scale, for the popup that
 * asks before a preset is overwritten. SetSprite gives each card the skin of its own part, and can
 * be called again whenever the outfit changes. Bind is a separate step that only the menu takes;
 * without it the cards have no actions and no edit icons.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

public sealed partial class UnitMainMenuSkinSetMain
{
    /// <summary>
    /// The four parts of an outfit, each on a card with its skin's name: the standing picture large, the others beside it.
    /// </summary>
    public sealed class Graphics : Node
    {
        private readonly Card[] cards;

        public Graphics()
        {
            Size = new(690, 690);
            // Positions are the centres of the cards in the 690 by 690 area. The large card spans
            // 0 to 428 across and the small ones 436 to 690, which leaves a gap of 8. The small
            // ones span 0 to 226, 232 to 458 and 464 to 690 down, with gaps of 6.
            cards =
            [
                new Card(Skin_Parts.Main, "立ち絵", new(428, 690)).At(214, 345),
                new Card(Skin_Parts.Bubble, "バブル", new(254, 226)).At(563, 113),
                new Card(Skin_Parts.Cutin, "カットイン", new(254, 226)).At(563, 345),
                new Card(Skin_Parts.SD, "SD", new(254, 226)).At(563, 577),
            ];
            Children = [.. cards];
        }

        /// <summary>Lets the cards answer a tap and a long press.</summary>
        public void Bind(Action<Skin_Parts> tapped, Action<Skin_Parts> held)
        {
            // Meant to be called once: a second call would replace Clicked, but add another long
            // press and another icon to each card.
            foreach (var card in cards)
            {
                card.Clicked = () => tapped(card.Part);
                card.Add(new LongPressUI { onLongPress = () => held(card.Part) });
                card.Add(new Sprite("icon_edit") { Anchor = Corner.TopRight, Position = new(-32, -32), Size = new(42) });
            }
        }

        public void SetSprite(UnitBubbleData unit, Outfit outfit)
        {
            foreach (var card in cards)
                card.Show(unit, outfit[card.Part]);
        }

        private sealed class Card : SoundButton
        {
            private readonly SkinPicture picture;
            private readonly Label skinName;

            public Card(Skin_Parts part, string title, Vector2 size)
            {
                (Part, Name, Size) = (part, $"part_{part}", size);
                Add(new Sprite("slot") { FillsParent = true });

                if (part == Skin_Parts.Main)
                    Add(new Sprite("soft_light") { Size = new(size.X, 520), Tint = Palette.Gold, Alpha = 0.6f });

                // Smaller than the card by 30 across and 64 down, which leaves room for the title
                // and the name: a card of 254 by 226 gets a picture of 224 by 162.
                picture = Add(new SkinPicture(size - new Vector2(30, 64)) { Position = new(0, 2) });
                Add(new Chip(title) { Pivot = Corner.Left }.At(12, 27));
                skinName = Add(new Label("", part == Skin_Parts.Main ? TextStyles.Large : TextStyles.Small) { Anchor = Corner.Bottom });
                // Rises with the font size, so the large and the small name both clear the bottom
                // edge.
                skinName.Position = new(0, skinName.FontSize * 1.3f);
            }

            public Skin_Parts Part { get; }

            public void Show(UnitBubbleData unit, int skin)
            {
                picture.SetSkinGraphic(unit, Part, skin);
                // 0 stands for the unit's own skin and is no id to look a name up by.
                skinName.Text = skin > 0 ? UnitVartial.GetSkinName(skin) : "デフォルト";
                // Runs on each call, so all four cards bounce even when only one part has changed.
                picture.Scale = new(0.85f);
                picture.ScaleTo(1, 0.3f, Ease.OutBack);
            }
        }
    }
}
