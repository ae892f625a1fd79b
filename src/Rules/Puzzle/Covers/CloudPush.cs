/*
 * Names the side a struck cloud tries first for its escape.
 */
namespace Vivevu.Rules.Puzzle;

internal enum CloudPush
{
    Right,
    Left,
    Up,
}
