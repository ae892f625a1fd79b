/*
 * StoryTable casts each row's type number to these, so order counts.
 */
namespace Vivevu.Rules.Tables;

public enum StoryType
{
    Main,
    Event,
    Chara,
    Tutorial,
    Test,
}
