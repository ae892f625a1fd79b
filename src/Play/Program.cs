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

using var dataLock = DataFolderLock.Take(options.Data);

if (dataLock is null)
{
    Console.Error.WriteLine($"The game is already running on {options.Data}.");

    if (options is { HasWindow: true, Drive: null })
        Sdl.ShowMessage(GameApp.Title, "ゲームは すでに起動しています。");

    return 1;
}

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
