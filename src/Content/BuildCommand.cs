/*
 * Builds all content into one output folder and turns the outcome into an exit code. Run takes the
 * folder's lock, brings in the fonts, lets a Builder work through the sources, and last writes the
 * window icon and the summary. The Builder calls CheckTables back only once its products are made
 * without a fault, to learn which names the tables ask for.
 */
using System.Diagnostics;
using Vivevu.Content.Dialogs;
using Vivevu.Content.Fonts;
using Vivevu.Content.Motions;
using Vivevu.Content.Pages;
using Vivevu.Content.Pictures;
using Vivevu.Content.Sound;
using Vivevu.Content.Stages;
using Vivevu.Content.Stories;
using Vivevu.Content.Tables;

namespace Vivevu.Content;

/// <summary>The command "build": all content into one folder.</summary>
public static class BuildCommand
{
    // What takes longest comes first, so that the small ones fill the gaps at the end.
    private static readonly IProductSource[] sources =
    [
        new SoundProducts(),
        new PictureProducts(),
        new StageProducts(),
        new StoryProducts(),
        new TableProducts(),
        new PageProducts(),
        new BannerProducts(),
        new MotionProducts(),
        new MovieProducts(),
        new DialogProducts(),
    ];

    public static int Run(string output)
    {
        var clock = Stopwatch.StartNew();
        // Disposed when Run returns, on whichever path, so the fonts and the icon are written
        // under the lock too.
        using var turn = WaitForTurn(output);

        // The fonts may have to be fetched with npm, so a failure there ends the command before
        // any product is made.
        try
        {
            FontFiles.CopyTo(Path.Combine(output, "fonts"));
        }
        catch (Exception error) when (error is FaultException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }

        var root = Project.FindRoot(Environment.CurrentDirectory);
        var report = Build(root, output);
        var icon = Path.Combine(output, "icon.png");

        // It takes a moment, so only when a picture may have changed.
        if (report.Faults.Count == 0 && (report.Made > 0 || !File.Exists(icon)))
            WindowIcon.Write(Path.Combine(root, "content"), icon);

        foreach (var fault in report.Faults)
            Console.Error.WriteLine(fault);

        // Files taken from the cache count as new too, since they are written to the output; an
        // unchanged project gives 0.
        Console.WriteLine(
            $"{report.Files} files, {report.Made} of them new, {report.Faults.Count} faults, {clock.Elapsed.TotalSeconds:0.0} s");
        return report.Faults.Count > 0 ? 1 : 0;
    }

    private static BuildReport Build(string root, string output)
    {
        // Disposed on leaving this method, before Run prints the faults and the summary.
        using var progress = new ProgressLine();
        var builder = new Builder(root, Path.GetFullPath(output), sources, CheckTables, new BuildCache(UserCache.Folder("content")))
        {
            Progress = progress.Show,
        };
        return builder.Build();
    }

    /// <summary>Two builds into one folder would delete each other's unfinished files, so the second waits.</summary>
    private static FileStream WaitForTurn(string output)
    {
        Directory.CreateDirectory(output);
        var path = Path.Combine(output, "lock");

        while (true)
        {
            try
            {
                // The open handle is the lock, not the file's existence, so a "lock" left behind
                // by a stopped build holds nobody up.
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(path))
            {
                // Reached only if the file exists, which is taken to mean that another build has
                // it open; any other IOException goes to the caller instead of repeating forever.
                Thread.Sleep(200);
            }
        }
    }

    /// <summary>
    /// Runs inside the Builder's Guard, so a FaultException thrown here becomes faults of the
    /// report.
    /// </summary>
    private static IEnumerable<Need> CheckTables(Project project)
    {
        var tables = TableSet.Read(project);
        ItemCheck.Check(project);
        return NeededNames.Of(tables);
    }
}
