using Vivevu.Play;
using Vivevu.Play.Bench;

var options = Options.Read(args);

if (options.IsBench)
    return Measures.Print(options);

using var session = new Session(options);
session.Play();
return session.HasFailed ? 1 : 0;
