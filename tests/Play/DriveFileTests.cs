using Vivevu.Content;
using Vivevu.Play;

namespace Vivevu.Tests.Play;

/// <summary>Every drive below the tests' folder plays to its end without a window, with the options that it states.</summary>
public class DriveFileTests
{
    private static readonly string folder = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "tests");

    private static IEnumerable<string> Drives
        => Directory.GetFiles(folder, "*.drive", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)).Order();

    [TestCaseSource(nameof(Drives))]
    public void DriveReachesItsEnd(string name)
    {
        var data = Directory.CreateTempSubdirectory("drive");
        var file = Path.Combine(folder, name);
        var steps = new StringWriter();

        try
        {
            for (var options = TestGame.Usual(data.FullName).WithThoseOf(file) with { Drive = file }; options is not null;)
            {
                StaticState.OfGame.Restore();
                using var session = new Session(options, steps);
                session.Play();
                Assert.That(session.HasFailed, Is.False, steps.ToString());
                options = session.Next;
            }
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
