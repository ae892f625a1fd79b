using System.Globalization;
using System.Text;
using Vivevu.Content;
using Vivevu.Content.Pictures;
using Vivevu.Content.Sound;

// Drawings and scores are read and written with decimal points, whatever language the machine speaks.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// Faults quote Japanese texts, which the code page of a Windows console may lack.
Console.OutputEncoding = Encoding.UTF8;

switch (args)
{
    case ["build", var output]:
        return BuildCommand.Run(output);

    case ["pictures", var output]:
        PicturesCommand.Build("content", output);
        return 0;

    case ["sheet", var output, var pattern, .. var scale]:
        PicturesCommand.Sheet("content", output, pattern, scale.FirstOrDefault("1"));
        return 0;

    case ["sound", var output, .. var name]:
        return SoundCommand.Run(output, name.FirstOrDefault(""));

    default:
        Console.Error.WriteLine("""
            build FOLDER                   makes everything that the asset server hands out, and only what has changed
            pictures FOLDER                writes all texture atlases into a folder
            sheet FILE.png NAMES [SCALE]   draws pictures on one sheet, to look at; NAMES such as "piece_*"
            sound FOLDER [NAME]            writes all sounds whose names hold NAME as Ogg files, to listen to
            """);
        return 1;
}
