using Vivevu.Content.Pictures.Board;
using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>All pictures of the cast: each character in each skin.</summary>
public static class FigurePictures
{
    private const double IconLine = 7.5;

    /// <param name="cast">Everybody.</param>
    /// <param name="sayings">
    /// What the characters say when they are drawn from a gacha, by id. Who says nothing there is only a passer-by.
    /// </param>
    public static IEnumerable<AtlasSource> Paint(IReadOnlyList<CastMember> cast, IReadOnlyDictionary<int, string> sayings)
        => cast.Where(member => sayings.ContainsKey(member.Id)).AsParallel()
            .AsOrdered().SelectMany(member => Paint(member, sayings[member.Id]));

    private static IEnumerable<AtlasSource> Paint(CastMember member, string saying)
    {
        yield return AtlasSource.Of(
            Picture($"unit_name_{member.Id:D4}", 320, 80, 4, _ => Lettering.Words(160, 56, 50, member.Name, within: 300, black: true)));

        for (var i = 0; i < member.Skins.Count; i++)
        {
            var id = $"{member.Id:D4}_{i + 1:D4}";
            var figure = new Figure(member.Skins[i]);
            foreach (var atlas in Paint(figure, id).Concat(CutinPictures.Paint(figure, id)))
                yield return atlas;

            yield return AtlasSource.Of(Picture($"skin_serif_{id}", 640, 120, 4, p => Saying(p, saying)));
        }
    }

    private static string Saying(Pen p, string text)
        => p.Plain("M20 96Q320 60 620 84L600 108Q320 84 40 116Z", "#e8463c", 0.9)
            + At(320, 74, Lettering.Words(0, 0, 46, text, within: 580, black: true), turn: -2);

    private static IEnumerable<AtlasSource> Paint(Figure figure, string id)
    {
        yield return AtlasSource.Of(Picture($"skin_main_{id}", Figure.Width, Figure.Height, 5, p => figure.Standing(p)));
        yield return AtlasSource.Of(Picture($"skin_icon_main_{id}", 128, 128, IconLine, p => figure.Icon(p)));
        yield return AtlasSource.Of(Picture($"skin_icon_cutin_{id}", 128, 128, IconLine, p => figure.Icon(p, Mood.Aim)));
        yield return AtlasSource.Of(Picture($"skin_bubble_{id}", 96, 96, IconLine, p => Bubbles.Face(p, figure.Icon(p))));
        yield return AtlasSource.Of(Picture($"unit_skin_bubble_{id}", 160, 160, IconLine, p => Portrait(p, figure)));
        yield return Rig(figure, $"skin_sd_{id}");
    }

    private static string Portrait(Pen p, Figure figure) => At(0, 0, Bubbles.Portrait(p, figure.Icon(p)), size: 160 / 96.0);

    /// <summary>The moving parts, each on the canvas of the whole figure, so that they fit together without offsets.</summary>
    private static AtlasSource Rig(Figure figure, string name)
    {
        var parts = figure.Joints.Select(joint => Part(joint.Name, joint, Mood.Calm));
        var head = figure.Joints.Single(joint => joint.Name == "head");
        var moods = Enum.GetValues<Mood>().Where(mood => mood != Mood.Calm)
            .Select(mood => Part($"head_{mood.ToString().ToLowerInvariant()}", head, mood));
        return new AtlasSource(name, [.. parts, .. moods]);

        PictureSource Part(string part, (string Name, double X, double Y) joint, Mood mood)
            => Picture($"{name}_{part}", Figure.Width, Figure.Height, 5, p => figure.Part(p, joint.Name, mood)) with
            {
                Density = 1.5f,
                Pivot = ((float)(joint.X / Figure.Width), (float)(1 - joint.Y / Figure.Height)),
            };
    }

    internal static PictureSource Picture(string name, double width, double height, double line, Func<Pen, string> draw)
        => new(name, Canvas.Svg(width, height, new Pen(line), draw));
}
