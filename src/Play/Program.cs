using Vivevu.Play;

using var window = new PlayWindow(Options.Read(args));
window.Run();
