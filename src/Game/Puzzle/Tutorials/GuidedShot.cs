/*
 * Marks one board cell with a button that can be held, and shows the aiming way and a line of
 * advice with it. ShowAt puts it over a cell and turns it on; from then on Update reacts only when
 * a press begins or ends. PazzleTutorial waits for the tap and fires the shot itself, so nothing
 * here throws a bubble.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Puzzle.Guide;
using Vivevu.Puzzle.Play;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Tutorials;

/// <summary>The cell that a guided shot goes to. As in free play, the way shows while it is held, and letting go throws.</summary>
public sealed class GuidedShot : Node
{
    private const string BeforePress = "ここを おさえて ねらい、\nはなして うとう！";
    private const string WhilePressed = "ねらいは ばっちり。\nはなすと 飛ぶよ！";
    private const float AdviceHeight = 1120;

    private readonly PazzleView view;
    private readonly Button cell = new() { Name = "target", Size = new(150), Touch = { CanBeHeld = true } };
    private readonly Label advice = new("", TextStyles.Speech);
    private readonly Sprite plate;
    private readonly GuideView way;
    private System.Numerics.Vector2 place;

    public GuidedShot(PazzleView view)
    {
        this.view = view;
        IsActive = false;
        Children =
        [
            way = new PazzleGuideNormal(view.Play) { IsActive = false },
            plate = new Sprite("balloon") { Size = new(480, 124), Children = [advice] },
            cell,
        ];
        cell.Add(new Sprite("soft_light") { Size = new(190), Tint = Palette.Gold, IsLight = true });
        cell.Add(new Sprite("guide_ring") { Size = new(92) });
        Highlight = TutorialTargetUI.On(this);
        Highlight.WantsHold = true;
    }

    public TutorialTargetUI Highlight { get; }

    public void ShowAt(int x, int y)
    {
        place = view.Play.pazzle.GetWorldPos(x, y);
        WorldPosition = view.ToScreen(place);
        // Comes after this node has been moved: the way is its child, but has to line up with the
        // field and not with the cell.
        way.WorldPosition = view.FieldNode.WorldPosition;
        plate.WorldPosition = view.ToWorld(new Vector2(view.Rect.Centre.X, view.Rect.Bottom + AdviceHeight));
        (advice.Text, way.IsActive, IsActive) = (BeforePress, false, true);
    }

    public override void Update(float seconds)
    {
        // The way is lit just while the cell is pressed, so its state doubles as the memory of the
        // last press seen.
        if (way.IsActive == cell.IsPressed)
            return;

        way.IsActive = cell.IsPressed;
        advice.Text = cell.IsPressed ? WhilePressed : BeforePress;
        view.Aim.Lead(cell.IsPressed ? place : null);
    }
}
