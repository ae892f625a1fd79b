/*
 * Builds a board with a list that folds out under a heading, a ring of stars that turns past a
 * slot, and a dropdown. Update turns the ring and then lights the stars whose fitter overlaps
 * `gate`, the fitter inside the slot. Folding makes the accordion's parts one by one and hands
 * them to it; a choice then only sets the caption and closes it.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>Views that fold out, stand in a ring or take their size from others.</summary>
[Scene("Layouts")]
public sealed class LayoutsScene : Node
{
    private static readonly string[] sweets = ["りんごあめ", "わたあめ", "やきとうもろこし", "かきごおり", "たこやき", "ラムネ"];

    private readonly RingGrid ring = new() { Size = new(600, 280), radius = 100, scale = new(2.2f, 1) };
    private readonly UITriggerSizeFitter gate = new();

    public LayoutsScene()
    {
        // One entry for each of the seven stars added below, so the list and the loop's bound
        // belong together.
        ring.radiusOffsets.AddRange([1, 1, 1, 1, 1, 1, 0.4f]);

        for (var i = 0; i < 7; i++)
            ring.Add(new Sprite("icon_star") { Size = new(64), Children = [new UITriggerSizeFitter()] });

        var target = new Sprite("slot_empty") { Anchor = Corner.Right, Position = new(-80, 0), Size = new(110), Children = [gate] };

        Add(new BenchSheet(
            ("Accordion, AccordionSizeFitter", Folding()),
            ("RingGrid, UITriggerSizeFitter", new Node { Size = ring.Size, Children = [target, ring] }),
            ("Dropdown", new Dropdown(sweets, 520) { value = 3 })));
    }

    public override void Update(float seconds)
    {
        // Scaled by the frame's length, so the ring turns by 30 a second at any frame rate.
        ring.angle += 30 * seconds;

        // Each child of the ring has to be a Sprite with a fitter in it, or the cast or the lookup
        // fails here.
        foreach (var star in ring.Children)
            ((Sprite)star).Source = star.Find<UITriggerSizeFitter>()!.Overlaps(gate) ? "icon_star" : "icon_star_off";
    }

    private static Node Folding()
    {
        var arrow = new Node
        {
            Anchor = Corner.Right,
            Position = new(-44, 2),
            Children = [new Sprite("arrow_right") { Size = new(34), Fit = Fit.Inside, Rotation = -90 }],
        };
        // The height is that of the two buttons added below and the gap between them: 68 + 4 + 68
        // = 140. A third button would need 212.
        var contents = new Column { Spacing = 4, Size = new(560, 140) };
        // The lower edge lies 216 under the top of the whole. With a height of 140, the upper edge
        // is at 76, which leaves 4 below the heading of 72.
        var viewport = new ClipFrame
        {
            Anchor = Corner.Top,
            Pivot = Corner.Bottom,
            Position = new(0, -216),
            Size = contents.Size,
            Children = [contents],
        };
        var following = new Label("すきなものを えらぼう", TextStyles.Note) { Anchor = Corner.Top, Pivot = Corner.Top, Size = new(560, 44) };
        var caption = new Label("おやつ", TextStyles.Body);

        var accordion = new Accordion
        {
            Anchor = Corner.Top,
            Pivot = Corner.Top,
            Size = new(560, 72),
            contents = contents,
            viewport = viewport,
            following = following,
            arrowIcon = arrow,
            Children = [new Sprite("input") { FillsParent = true }, caption, arrow],
        };

        // This has to stay below the accordion, as Choose captures it and the compiler wants it
        // assigned before a lambda uses it.
        foreach (var sweet in sweets[..2])
            contents.Add(new OptionButton(sweet, () => Choose(sweet)) { Size = new(520, 68) });

        var rest = new Sprite("slot")
        {
            Anchor = Corner.Bottom,
            Pivot = Corner.Bottom,
            Size = new(560, 70),
            Children = [new AccordionSizeFitter(accordion)],
        };
        return new Node { Size = new(560, 330), Children = [rest, following, viewport, accordion] };

        void Choose(string sweet)
        {
            caption.Text = sweet;
            accordion.Close();
        }
    }
}
