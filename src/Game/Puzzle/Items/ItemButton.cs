/*
 * Builds and runs one button of the item bar from a PazzleItem, which holds the count and the
 * state. Update runs every frame: it opens or closes the button for taps, drives the glow, and
 * calls UpdateUI when what was last drawn no longer matches the item. A tap goes through OnClicked
 * to the item's own OnClick, and the button learns of the outcome by reading the item again in the
 * next Update.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Items;

/// <summary>An item in the bar. It tells whether it is ready, loaded, in force or used up.</summary>
public sealed class ItemButton : SoundButton
{
    private static readonly Color spent = new(180, 180, 180);

    private readonly PazzleItem item;
    private readonly PazzleView view;
    private readonly Sprite glow = new("item_glow") { Alpha = 0 };
    private readonly Sprite face = new("item_button");
    private readonly Sprite picture;
    private readonly Label txtNum = new("", TextStyles.NoteOutlined) { Position = new(0, -50), Pivot = Corner.Bottom };
    private readonly Badge uses = new() { Anchor = Corner.BottomRight, Position = new(-14, 14) };
    /// <summary>
    /// The state that UpdateUI drew last. Update compares against it, so whatever changes the look
    /// of the button has to be part of this tuple.
    /// </summary>
    private (int Uses, int Turns, bool IsActing) shown;
    private float age;

    public ItemButton(PazzleItem item, PazzleView view)
    {
        (this.item, this.view) = (item, view);
        (Name, Size) = ($"item{item.Slot + 1}", new(110, 104));
        picture = new Sprite(ItemLooks.GetSpriteItem(item.itemId)) { Size = new(90, 90), Position = new(0, 2), Fit = Fit.Inside };
        Children = [glow, face, picture, txtNum, uses];
        UpdateUI();
    }

    private bool IsActing => item.IsInForce || item.IsLoaded || item.IsCounting;

    public override void Update(float seconds)
    {
        base.Update(seconds);
        age += seconds;
        IsEnabled = view.Play.IsPlayersMove && !view.IsStopped;
        // Swings between 0.5 and 1 while the item acts, and faster for a loaded one (7 against
        // 2.5), which can still be put back.
        glow.Alpha = IsActing ? 0.75f + (0.25f * MathF.Sin(age * (item.IsLoaded ? 7 : 2.5f))) : 0;

        // An item that has nothing to work on just now steps back.
        if (IsEnabled)
            picture.Alpha = item.itemNum > 0 && !item.ItemCanUse ? 0.5f : 1;

        if (shown == (item.itemNum, item.EffectRest, IsActing))
            return;

        UpdateUI();
        picture.Change(0.3f, share => picture.Scale = new Vector2(1 + (0.3f * Ease.Punch(share))), Ease.Linear);
    }

    protected override void OnClicked()
    {
        // Stands before everything else, so a tap that the tutorial forbids makes no sound and
        // leaves the aim alone.
        if (!PazzleTutorial.Allows(PazzleTutorial.Phase.Item))
            return;

        Sound = item.playSE ? UiSound.Button : null;
        base.OnClicked();
        view.Aim.ResetInputTypeB();

        // The head shakes for a refused tap, except on a buff.
        if (!item.OnClick() && !item.isBuff)
            picture.ShakeHead();
    }

    private void UpdateUI()
    {
        shown = (item.itemNum, item.EffectRest, IsActing);
        // Having none left doesn't grey the whole button at once: with itemNum 0 and the last one
        // loaded, the picture is tinted, but the face stays white and Grey stays 0 because
        // IsActing holds.
        var isSpent = item.itemNum == 0 && !item.IsInForce;
        picture.Tint = isSpent ? spent : Color.White;
        face.Tint = isSpent && !IsActing ? spent : Color.White;
        picture.Grey = face.Grey = isSpent && !IsActing ? 0.8f : 0;
        uses.Count = item.itemNum;

        // The order decides: being in force hides the count of turns, and turns left hide the
        // offer to put the item back.
        txtNum.Text = item.IsInForce ? "発動中"
            : item.EffectRest > 0 ? $"x{item.EffectRest}\n発動中"
            : item.IsLoaded ? "もどす"
            : "";
    }
}
