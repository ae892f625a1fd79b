/*
 * Shows the tree and turns strokes into reports of touched peaches. Show deals the peaches out to
 * fixed places; a touch or drag goes through Stroke, which bursts a trail and hands the ripe
 * places near it to the callback, where the picking is done. LateUpdate watches whether any place
 * is ripe, and changes the hint, the keeper's face and the line in the balloon only when that
 * answer changes.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The tree with its places, and ボンテ below it. It tells which places a finger passes.</summary>
public sealed class PeachOrchard : Node
{
    private const string Trail = "eff_peach_trail";
    private const float Reach = 72;
    private const float StrokeStep = 24;

    private static readonly Vector2[] spots =
    [
        new(-259, 77), new(-3, -33), new(235, 181), new(-105, 127), new(185, 17),
        new(-199, 247), new(-45, 323), new(119, 289), new(55, 127), new(-179, -49),
    ];

    private readonly Action<PickupAnimController> touched;
    private readonly PickupAnimController[] peachBaseObject;
    private readonly Node tree;
    private readonly EffectPlayers effects;
    private readonly HostFigure keeper;
    private readonly BalloonText balloon;
    private readonly Label hint;
    /// <summary>
    /// Null until LateUpdate has spoken for the current peaches; Show resets it, so the keeper
    /// speaks again even when the answer is the same.
    /// </summary>
    private bool? hasRipe;

    public PeachOrchard(Action<PickupAnimController> touched)
    {
        this.touched = touched;
        Fill();
        ShippedPictures.Use("peach_fruit", Trail);

        Children =
        [
            new Backdrop("bg_menu_gokuraku_peach"),
            new Motes { FillsParent = true },
            keeper = new HostFigure(HostTalk.Bonte) { Anchor = Corner.Bottom, Position = new(-236, 190), Scale = new(0.78f) },
            balloon = new BalloonText { Anchor = Corner.Bottom, Position = new(-200, 500), Scale = new(0.85f) },
            hint = new Label("", TextStyles.BodyOutlined) { Anchor = Corner.Bottom, Position = new(110, 206) },
            tree = new Node(),
            effects = new EffectPlayers(),
        ];

        hint.Add(new MixTextFadeInOut());
        peachBaseObject = [.. spots.Select(spot => tree.Add(new PickupAnimController { Position = spot }))];
        Touch.Down = pointer => Stroke(pointer.Place, pointer.Place);
        Touch.Dragged = pointer => Stroke(pointer.Place - pointer.Travel, pointer.Place);
    }

    public IEnumerator Load() => keeper.Load();

    public void Show(IReadOnlyList<ItemPickupManager.PeachParam> peaches)
    {
        // A place past the end of the list gets null, and a list longer than the ten places is
        // shown only as far as they go.
        for (var i = 0; i < peachBaseObject.Length; i++)
            peachBaseObject[i].ApplyGlowingStatus(peaches.ElementAtOrDefault(i));

        hasRipe = null;
    }

    public override void LateUpdate(float seconds)
    {
        var isAnyRipe = Array.Exists(peachBaseObject, static place => place.IsRipe);

        if (isAnyRipe == hasRipe)
            return;

        // Must be read before hasRipe is overwritten. Only a change from true to false brings the
        // praise for picking; from null to false the peaches merely sleep.
        var hasJustPicked = hasRipe == true;
        hasRipe = isAnyRipe;
        hint.Text = isAnyRipe ? "★の 桃を ゆびで なぞって つもう" : "★が ついたら つみごろです";
        keeper.Play(isAnyRipe || hasJustPicked ? "face_joy" : "face_blink");

        var line = isAnyRipe ? "いちばん 上の 桃…\nもちより あまい。" : hasJustPicked ? "…おみごと。\nまた、実る。" : "桃、ねてる。\n…また、あとで。";
        balloon.Open(line, BalloonText.Point.BottomLeft);
    }

    // On a tall screen the picture of the tree grows, and the peaches stay on their branches.
    protected override void OnEnabled() => tree.Scale = new(Math.Max(Size.Y / Screen.Height, Size.X / Screen.Width));

    /// <summary>Looks along the whole way, so that a quick stroke passes over no peach.</summary>
    private void Stroke(Vector2 from, Vector2 to)
    {
        // Keeps the points less than 24 apart: a way of 100 gives 5 steps of 20, and a plain touch
        // gives one step, at the finger.
        var steps = (int)(Vector2.Distance(from, to) / StrokeStep) + 1;

        for (var step = 1; step <= steps; step++)
        {
            var point = Vector2.Lerp(from, to, step / (float)steps);
            effects.Burst(Trail, effects.ToLocal(point));

            // Distance is measured in the place's own space, so the reach of 72 grows with the
            // scaled tree.
            foreach (var place in peachBaseObject.Where(place => place.IsRipe && place.ToLocal(point).Length() < Reach))
                touched(place);
        }
    }
}
