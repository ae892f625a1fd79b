using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>Something that a finger can reach right now.</summary>
/// <param name="Name">Tells it from others, and is the same each time that its screen shows.</param>
internal sealed record Target(string Name, string Words, Vector2 Place, bool Answers = false)
{
    private static readonly string[] leaving = ["ホーム", "もどる", "戻る", "あきらめる", "リタイア", "スキップ"];

    public bool Leaves => Name.StartsWith(nameof(FotterUI), StringComparison.Ordinal) || leaving.Any(Words.Contains);

    /// <summary>The control with a text or a name, if it would answer a tap now.</summary>
    public static Target? Named(TestGame game, string name)
    {
        foreach (var node in game.Driver.Sight.Find(name))
        {
            var place = node.ToWorld(node.Rect.Centre);

            if (game.World.Input.FindAt(place) is { } touched and not Button { IsEnabled: false }
                && (touched.IsAtOrAbove(node) || node.IsAtOrAbove(touched)) && TakesTaps(touched))
                return new Target(name, name, place, Answers: true);
        }

        return null;
    }

    public static List<Target> On(TestGame game)
    {
        List<Target> targets = [];

        foreach (var node in game.Driver.Sight.Visible())
        {
            if (!node.CatchesTouch || node is Button { IsEnabled: false })
                continue;

            var place = node.ToWorld(node.Rect.Centre);

            if (game.World.Input.FindAt(place) != node)
                continue;

            var words = node is Button ? node.All<Label>().FirstOrDefault(label => label.IsLive)?.Words ?? "" : "";
            var kind = string.Concat($"{node.Name} {words}".Where(letter => !char.IsDigit(letter) && letter != '\n'));
            targets.Add(new Target($"{node.Above<PopupBase>()?.Name ?? node.Parent!.Name}/{kind}", words, place, TakesTaps(node)));
        }

        return targets;
    }

    private static bool TakesTaps(Node node) => (node.Touch.Clicked ?? node.Touch.Down) is not null && node.Name != "shade";
}
