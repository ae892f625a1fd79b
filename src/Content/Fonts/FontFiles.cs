namespace Vivevu.Content.Fonts;

/// <summary>The game's font, M PLUS Rounded 1c, in its three weights.</summary>
public static class FontFiles
{
    private static readonly NpmPackage package = new(
        "@expo-google-fonts/m-plus-rounded-1c@0.4.4", UserCache.Folder("fonts"),
        new("700Bold/MPLUSRounded1c_700Bold.ttf", "700.ttf", "7cc22dbfebb98959d01f4dd86efcb8283ee9754319bfecb03e222ccfa82c65fb"),
        new("800ExtraBold/MPLUSRounded1c_800ExtraBold.ttf", "800.ttf", "c230a2d30c13324e51057071cd335f99d43bcb99ff6b1816a9455d1a86e13f39"),
        new("900Black/MPLUSRounded1c_900Black.ttf", "900.ttf", "90aa76fcfd9fe49a615c7c0475a545be91cc41e13ba9e41fe83441ff9c5604df"),
        new("LICENSE_FONT", "LICENSE.txt", "04971e3fcee60b247395150d93b3616f6a0b092572332c96187b472976553abc"));

    /// <summary>The file of a weight.</summary>
    public static string Find(int weight) => package.Find($"{weight}.ttf");

    /// <summary>Puts the font and its licence beside the rest of what ships with the game.</summary>
    public static void CopyTo(string folder)
    {
        foreach (var file in package.Files.Where(file => !file.IsIn(folder)))
            Project.WriteWhole(Path.Combine(folder, file.Name), File.ReadAllBytes(package.Find(file.Name)));
    }
}
