using Vivevu.Play;
using Vivevu.Play.Bench;

GameCulture.Set();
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

using var session = new Session(options, Console.Out);
session.Play();
return session.HasFailed ? 1 : 0;
