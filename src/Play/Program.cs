/*
 * Takes the program from its arguments to its exit code: prepares the process, reads the options,
 * checks content and data folder, plays one Session, and starts over through NextRun if the
 * session names a Next. A check that fails goes through Refuse, which tells the console and
 * perhaps a message box.
 */
using Vivevu.App;
using Vivevu.Play;
using Vivevu.Play.Bench;
using Vivevu.Rules;
using Vivevu.Server;

GameCulture.Set();
StandardStreams.UseUtf8();
Console.SetError(new ForgivingWriter(Console.Error));
NativeHeap.ReturnLargeBlocks();
HttpClient.DefaultProxy = new LoopbackBypass(HttpClient.DefaultProxy);
Options options;

try
{
    options = Options.Read(args);
}
catch (OptionException error)
{
    Refuse(error.Message, "起動オプションが まちがっています。", error.Message);
    return 2;
}
catch (InvalidDataException error)
{
    return Refuse(error.Message, Installation.BrokenText, Settings.UsualFile);
}

if (options.IsBench)
    return Measures.Print(options);

if (Installation.FindMissing(options) is { } missing)
    return Refuse($"The game is incomplete: {missing} is missing or cut short.", Installation.BrokenText, missing);

IDisposable? dataLock;

try
{
    dataLock = DataFolder.Lock(options.Data);

    if (dataLock is null)
        return Refuse($"The game is already running on {options.Data}.", "ゲームは すでに起動しています。", options.Data);

    // Emptied only under the lock, so a running game doesn't lose its files.
    if (options.BeginsAnew)
        DataFolder.Empty(options.Data);

    DataFolder.DeleteUnfinishedCopy(options.ServerData);

    if (!DataFolder.HasRoom(options.Data))
        return Refuse($"The disk of {options.Data} is full.", "ディスクに 空きが ありません。", options.Data);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    return Refuse($"The data folder {options.Data} can't be used: {error.Message}", "データフォルダを 使えません。", options.Data);
}

Options? next;

using (var session = new Session(options, Console.Out))
{
    session.Play();
    // Read before the session is disposed, as Next takes the time from its clock.
    next = session.Next;

    if (next is null)
        return session.HasFailed ? 1 : 0;
}

// The session has been disposed by now, so the folder can be left to the next run.
dataLock.Dispose();
return NextRun.Play(args, next);

// Whoever started the game from a desktop has no console.
int Refuse(string reason, string message, string details)
{
    Console.Error.WriteLine(reason);

    // Looks at the arguments, since the options may have failed to be read.
    if (!args.Contains("--drive") && !args.Contains("--no-window"))
        Sdl.ShowMessage(GameApp.Title, $"{message}\n{details}");

    return 1;
}
