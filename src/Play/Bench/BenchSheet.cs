using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>The paper of a bench page: samples one below the other, each group under a heading.</summary>
public sealed class BenchSheet : Node
{
    public BenchSheet(params IEnumerable<(string Heading, Node Sample)> groups)
    {
        Fill();
        Children =
        [
            new Backdrop("background_menu"),
            new Sprite("sheet") { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -24), Size = new(722, 1286) },
            new Column
            {
                Anchor = Corner.Top,
                Pivot = Corner.Top,
                Position = new(0, -54),
                Spacing = 14,
                Children = [.. groups.SelectMany(group => (Node[])[new Chip(group.Heading), group.Sample])],
            },
        ];
    }

    public static Row Beside(params IEnumerable<Node> samples) => new() { Spacing = 20, Children = [.. samples] };

    public static GameButton Key(string text, Action clicked) => new(text, ButtonTone.Indigo, clicked) { Size = new(150, 68) };

    /// <summary>A window in a slot, so that its edges can be seen.</summary>
    public static Sprite Framed(Node view) => new("slot") { Size = view.Size + new Vector2(28), Children = [view] };
}
