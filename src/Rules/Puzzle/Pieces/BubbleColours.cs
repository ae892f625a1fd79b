namespace Vivevu.Rules.Puzzle;

/// <summary>
/// The glass of the eight bubbles, for drawn pictures and for the game. Any of them may meet on a board, so every two must look
/// different, also to those who see red and green alike.
/// </summary>
public static class BubbleColours
{
    private static readonly int[] all = [0xd90522, 0x2081ff, 0xffee00, 0x33db89, 0x7e21bb, 0xfa8815, 0xfd77b6, 0x14e6ff];

    public static int Count => all.Length;

    /// <param name="number">1 to 8, as in the names of the pictures.</param>
    /// <returns>Red, green and blue, a byte each.</returns>
    public static int Rgb(int number) => all[number - 1];
}
