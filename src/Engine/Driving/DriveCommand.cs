using System.Collections;

namespace Vivevu.Engine;

/// <summary>A command of a drive: takes the words behind its name, and yields once for each frame that it lasts.</summary>
public delegate IEnumerable DriveCommand(IReadOnlyList<string> words);
