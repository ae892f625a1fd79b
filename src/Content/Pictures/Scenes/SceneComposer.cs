/*
 * Turns the scene texts in the "scenes" folder into atlas sources that hold SVG pictures. The
 * public Paint reads the scenes and draws them in parallel; for each one, Draw paints the layers
 * in their order, joins the SVG pieces and hands them to Frame if the scene is framed. A layer's
 * first word decides whether it becomes a light, a shade, words, a lamp, a figure or an existing
 * drawing. Parallel scenes share the two dictionaries, which are only read once the composer is
 * built.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Vivevu.Content.Pictures.Board;
using Vivevu.Content.Pictures.Drawing;
using Vivevu.Content.Pictures.Figures;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Scenes;

/// <summary>Puts scenes together from the cast, from every drawn picture and from those that were painted before.</summary>
public sealed partial class SceneComposer(IReadOnlyList<CastMember> cast, string pictures, IEnumerable<PictureSource> painted)
{
    /// <summary>
    /// Keyed by file name without folder or extension, so two drawings of one name, even in
    /// different folders or among the painted ones, make the constructor throw. Lazy puts off
    /// making an SVG until a scene first asks for it, and lets parallel scenes share the one
    /// result.
    /// </summary>
    private readonly Dictionary<string, Lazy<string>> drawings = Directory.EnumerateFiles(pictures, "*.svg", SearchOption.AllDirectories)
        .Select(file => (Name: Path.GetFileNameWithoutExtension(file), Svg: new Lazy<string>(() => DrawnPictures.Svg(file))))
        .Concat(painted.Select(picture => (picture.Name, Svg: new Lazy<string>(picture.Svg))))
        .ToDictionary(picture => picture.Name, picture => picture.Svg);

    private readonly Dictionary<string, CastMember> people = cast.ToDictionary(member => member.Key);

    public IEnumerable<AtlasSource> Paint()
    {
        var folder = Path.Combine(pictures, "scenes");
        // The files are listed at once, but read and drawn only while the result is enumerated.
        // Ordinal order and AsOrdered keep the output in the same order from build to build,
        // whichever scene is finished first.
        return (Directory.Exists(folder) ? Directory.GetFiles(folder, "*.txt") : [])
            .Order(StringComparer.Ordinal)
            .SelectMany(Scene.Read)
            .AsParallel()
            .AsOrdered()
            .SelectMany(scene => CardName().Match(scene.Name) is { Success: true } card
                ? [AtlasSource.Of(Paint(scene)), new AtlasSource("atlas_item_hanahuda", [Small(scene, card.Groups[1].Value)])]
                : (AtlasSource[])[AtlasSource.Of(Paint(scene))]);
    }

    /// <summary>The card as it lies in lists.</summary>
    private PictureSource Small(Scene scene, string name)
        => new(name, Canvas.Svg(scene.Width / 6.0, scene.Height / 6.0, new Pen(4), p => At(0, 0, Draw(p, scene), size: 1 / 6.0)));

    private PictureSource Paint(Scene scene)
        => new(scene.Name, Canvas.Svg(scene.Width, scene.Height, new Pen(4), p => Draw(p, scene))) { Density = scene.Density };

    private string Draw(Pen p, Scene scene)
    {
        var drawing = string.Concat(scene.Layers.Select(layer => Paint(p, scene, layer)));
        return scene.IsFramed ? Frame(p, scene, drawing) : drawing;
    }

    private string Paint(Pen p, Scene scene, Layer layer)
    {
        // The first case that fits wins, so a cast member hides a drawing of the same name. A
        // shade has only one number, which Layer.Parse puts into X: "shade 0.4" arrives here as X
        // = 0.4.
        var drawing = layer.What switch
        {
            "glow" => p.Glow(layer.X, layer.Y, layer.Size, layer.Colour ?? "#ffd772"),
            "shade" => p.Plain($"M0 0H{scene.Width}V{scene.Height}H0Z", layer.Colour ?? "#1b1038", layer.X),
            "words" => Lettering.Words(
                layer.X, layer.Y, layer.Size, layer.Text, layer.Colour ?? White, w: layer.Details is ["plain"] ? 0 : null, black: true),
            _ when layer.What.StartsWith("lamp.", StringComparison.Ordinal) => Place(layer, 48, 48, Lamp(p, scene, layer)),
            _ when people.TryGetValue(layer.What.Split('.')[0], out var member)
                => Place(layer, 210, 444, Look(member, scene, layer).Standing(p.Thick(5), MoodOf(layer.Details.FirstOrDefault()))),
            _ => Picture(p, scene, layer),
        };

        return layer.Opacity < 1 ? Faded(layer.Opacity, drawing) : drawing;
    }

    private string Lamp(Pen p, Scene scene, Layer layer)
    {
        var number = int.Parse(layer.What.AsSpan("lamp.".Length), CultureInfo.InvariantCulture);
        if (layer.Details is not [var who, ..])
            return Bubbles.Draw(p, number);

        if (!people.TryGetValue(who, out var member))
            throw new InvalidDataException($"The picture \"{scene.Name}\" shows \"{who}\", whom nobody knows.");

        // The words after the lamp are the member's key and then the mood; the face comes from the
        // member's first skin.
        var face = new Figure(member.Skins[0]).Icon(p.Thick(7.5), MoodOf(layer.Details.ElementAtOrDefault(1)));
        return Bubbles.Draw(p, number) + Bubbles.Face(p, face);
    }

    private static Figure Look(CastMember member, Scene scene, Layer layer)
    {
        // Scenes count skins from 1 and the list from 0: "kohaze.3" takes Skins[2], and plain
        // "kohaze" takes Skins[0].
        var skin = layer.What.Split('.') is [_, var number] ? int.Parse(number, CultureInfo.InvariantCulture) : 1;
        return skin <= member.Skins.Count
            ? new Figure(member.Skins[skin - 1])
            : throw new InvalidDataException(
                $"The picture \"{scene.Name}\" wants skin {skin} of {member.Key}, who has {member.Skins.Count}.");
    }

    private string Picture(Pen p, Scene scene, Layer layer)
    {
        if (!drawings.TryGetValue(layer.What, out var drawing))
            throw new InvalidDataException($"The picture \"{scene.Name}\" shows \"{layer.What}\", which nobody has drawn.");

        var svg = drawing.Value;
        var box = ViewBox().Match(svg);
        var (left, top, width, height) = (Number("left"), Number("top"), Number("width"), Number("height"));

        // Each drawing counts its gradients from zero, so they get another beginning here.
        var prefix = p.Id() + "_";
        // Keeps only what lies between the first ">" and the last "</svg>", so the text must begin
        // with its svg tag. Ids and the url(#...) that point to them get the same prefix, or fills
        // would lose their gradients.
        var inner = Names()
            .Replace(svg[(svg.IndexOf('>') + 1)..svg.LastIndexOf("</svg>", StringComparison.Ordinal)], match => match.Value + prefix);
        // Tints wherever the exact text of White occurs; white spelt in another way keeps its
        // colour.
        if (layer.Colour is { } colour)
            inner = inner.Replace(White, colour, StringComparison.Ordinal);

        // With a viewBox of "0 0 200 100", a placed drawing is held at 100, 100. One without a
        // place is scaled by width alone: in a scene 800 wide it grows by 800 / 200 = 4, whatever
        // the scene's height.
        return layer.IsPlaced ? Place(layer, left + width / 2, top + height, inner) : At(0, 0, inner, size: scene.Width / width);

        double Number(string name) => double.Parse(box.Groups[name].ValueSpan, CultureInfo.InvariantCulture);
    }

    /// <summary>Puts a drawing's own point x, y to the layer's place.</summary>
    private static string Place(Layer layer, double x, double y, string drawing)
        => At(layer.X, layer.Y, Flip(layer.IsFlipped ? -1 : 1, At(-x, -y, drawing)), layer.Turn, layer.Size);

    /// <summary>
    /// Layer.Parse lets details begin only with a small letter, hence ignoreCase. A word that is no
    /// mood throws.
    /// </summary>
    private static Mood MoodOf(string? name) => name is null ? Mood.Calm : Enum.Parse<Mood>(name, ignoreCase: true);

    /// <summary>Round corners with a golden edge, as banners have.</summary>
    private static string Frame(Pen p, Scene scene, string drawing)
        => p.Clip(Box(3, 3, scene.Width - 6, scene.Height - 6, 24), drawing)
            + p.Stroke(Box(5, 5, scene.Width - 10, scene.Height - 10, 22), Ink, 2.5)
            + p.Stroke(Box(8, 8, scene.Width - 16, scene.Height - 16, 19), "#ffcf57", 1);

    /// <summary>
    /// "hanahuda_12_l" matches, and its group "hanahuda_12" becomes the name of the small card.
    /// </summary>
    [GeneratedRegex("^(hanahuda_\\d+)_l$")]
    private static partial Regex CardName();

    [GeneratedRegex("viewBox=\"(?<left>[-\\d.]+) (?<top>[-\\d.]+) (?<width>[\\d.]+) (?<height>[\\d.]+)\"")]
    private static partial Regex ViewBox();

    /// <summary>
    /// Both alternatives match an empty place just before the name, so Replace inserts the prefix
    /// and removes nothing.
    /// </summary>
    [GeneratedRegex("(?<= id=\")|(?<=url\\(#)")]
    private static partial Regex Names();
}
