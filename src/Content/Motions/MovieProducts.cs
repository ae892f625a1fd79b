using System.Globalization;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Motions;

/// <summary>
/// The movies: each folder of content/movies is an archive, and each file in it a clip. A clip's name begins with the
/// number by which the game asks for it, such as "1_night.txt".
/// </summary>
public sealed class MovieProducts : IProductSource
{
    private const string Folder = "content/movies";

    public IEnumerable<Product> List(Project project)
        => project.Files(Folder, "*.txt", withFolders: true)
            .GroupBy(file => Path.GetFileName(Path.GetDirectoryName(file))!)
            .Select(movie =>
                Product.File(ContentKind.Movie, movie.Key, [$"{Folder}/{movie.Key}", MotionProducts.Reader], () => Pack(project, movie)));

    private static byte[] Pack(Project project, IEnumerable<string> clips)
        => Bundle.Pack(clips.Select(file => MotionProducts.Make(project, file) with { Name = NumberOf(file) }));

    private static string NumberOf(string file)
        => int.TryParse(Path.GetFileName(file).Split('_')[0], CultureInfo.InvariantCulture, out var number)
            ? number.ToString(CultureInfo.InvariantCulture)
            : throw new FaultException(file, 0, "a clip's name begins with its number.");
}
