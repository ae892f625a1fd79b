using System.Globalization;
using System.Text;

namespace Vivevu.Engine;

/// <summary>Finds the visible nodes of a world by their texts and names.</summary>
public sealed class Sight(World world)
{
    private const int MostWords = 40;

    /// <summary>All nodes that show on the screen, from back to front.</summary>
    public List<Node> Visible()
    {
        var found = new List<Node>();
        Look(world.Root, found);
        return found;
    }

    /// <summary>
    /// What somebody means by a text: the nodes that say just this, else those of this name, else those that say it
    /// among other things; the topmost one first.
    /// </summary>
    public List<Node> Find(string what)
    {
        var visible = Visible();
        visible.Reverse();
        var wanted = Flat(what);

        var exact = visible.FindAll(node => node.Words is { } words && Flat(words) == wanted);

        if (exact.Count > 0)
            return exact;

        var named = visible.FindAll(node => string.Equals(node.Name, what, StringComparison.OrdinalIgnoreCase));
        return named.Count > 0 ? named : visible.FindAll(node => node.Words is { } words && Flat(words).Contains(wanted));
    }

    /// <summary>All that can be read, in one line.</summary>
    public string Tell()
    {
        var words = Visible().Select(static node => node.Words).Where(static words => !string.IsNullOrWhiteSpace(words));
        var told = words.Distinct().Select(words => $"\"{Flat(words!)}\"").ToList();

        if (told.Count == 0)
            return "nothing to read";

        var rest = told.Count - MostWords;
        return string.Join(", ", told.Take(MostWords)) + (rest > 0 ? $" and {rest} more" : "");
    }

    /// <summary>The visible nodes, one a line: name, words, centre and size.</summary>
    public string TellTree()
    {
        var lines = new StringBuilder();

        foreach (var node in Visible())
        {
            var centre = node.ToWorld(node.Rect.Centre);
            lines.Append(' ', Depth(node) * 2).Append(node.Name);

            if (!string.IsNullOrEmpty(node.Words))
                lines.Append($" \"{Flat(node.Words)}\"");

            lines.AppendLine(CultureInfo.InvariantCulture, $"  {centre.X:0},{centre.Y:0}  {node.Size.X:0}×{node.Size.Y:0}");
        }

        return lines.ToString();
    }

    private static int Depth(Node node) => node.Parent is { } parent ? Depth(parent) + 1 : 0;

    /// <summary>Texts are compared without their line breaks and double blanks.</summary>
    private static string Flat(string text) => string.Join(' ', text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    private void Look(Node node, List<Node> found)
    {
        if (!node.IsLive || node.Alpha < 0.01f)
            return;

        if (node != world.Root && IsInSight(node))
            found.Add(node);

        foreach (var child in node.Children.InDrawOrder())
            Look(child, found);
    }

    private bool IsInSight(Node node)
    {
        var centre = node.ToWorld(node.Rect.Centre);
        return world.Root.Rect.Contains(centre) && node.IsShownAt(centre);
    }
}
