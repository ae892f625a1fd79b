using Vivevu.App;
using Vivevu.Play;
using Vivevu.Play.Bench;

GameCulture.Set();
StandardStreams.UseUtf8();
NativeHeap.ReturnLargeBlocks();
HttpClient.DefaultProxy = new LoopbackBypass(HttpClient.DefaultProxy);
Options options;

try
{
    options = Options.Read(args);
}
catch (OptionException error)
{
    Console.Error.WriteLine($"{error.Message}\n{Options.Help}");
    return 2;
}

if (options.IsBench)
    return Measures.Print(options);

IDisposable? dataLock;

try
{
    dataLock = DataFolderLock.Take(options.Data);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    return Refuse($"The data folder {options.Data} can't be used: {error.Message}", "データフォルダを 使えません。");
}

if (dataLock is null)
    return Refuse($"The game is already running on {options.Data}.", "ゲームは すでに起動しています。");

Options? next;

using (var session = new Session(options, Console.Out))
{
    session.Play();
    next = session.Next;

    if (next is null)
        return session.HasFailed ? 1 : 0;
}

dataLock.Dispose();
return NextRun.Play(args, next);

// Whoever started the game from a desktop has no console.
int Refuse(string reason, string message)
{
    Console.Error.WriteLine(reason);

    if (options is { HasWindow: true, Drive: null })
        Sdl.ShowMessage(GameApp.Title, $"{message}\n{options.Data}");

    return 1;
}
