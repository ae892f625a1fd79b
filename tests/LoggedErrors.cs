using System.Collections.Concurrent;
using NUnit.Framework.Interfaces;
using Vivevu.Engine;

[assembly: Vivevu.Tests.LoggedErrors]

namespace Vivevu.Tests;

/// <summary>
/// Fails every test during which the game or a server logs an error, from its set-up to its tear-down.
/// A test that provokes one says so: <c>LoggedErrors.Expect("There is no picture");</c>
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class LoggedErrors : Attribute, ITestAction
{
    private const string Expected = "ExpectedError";

    private static readonly ConcurrentQueue<string> logged = new();

    static LoggedErrors() => Faults.Listen(logged.Enqueue);

    public ActionTargets Targets => ActionTargets.Test;

    /// <summary>This test must log an error with these words, before or after this call; it may do so more than once.</summary>
    public static void Expect(string words)
        => NUnit.Framework.Internal.TestExecutionContext.CurrentContext.CurrentTest.Properties.Add(Expected, words);

    /// <summary>The errors since the test began or last asked. They no longer fail it.</summary>
    public static List<string> Take()
    {
        List<string> errors = [];

        while (logged.TryDequeue(out var error))
            errors.Add(error);

        return errors;
    }

    public void BeforeTest(ITest test)
    {
    }

    public void AfterTest(ITest test)
    {
        var errors = Take();
        string[] expected = [.. test.Properties[Expected].Cast<string>()];

        string[] complaints =
        [
            .. errors.Distinct().Where(error => !expected.Any(error.Contains)).Select(error => $"Logged: {error}"),
            .. expected.Where(words => !errors.Any(error => error.Contains(words))).Select(words => $"Expected, but not logged: {words}"),
        ];

        if (complaints.Length > 0)
            Assert.Fail($"{string.Join('\n', complaints)}\n{TestContext.CurrentContext.Result.Message}");
    }
}
