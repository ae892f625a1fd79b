/*
 * Numbers the kinds of piece by their place in the list, starting at 0. BubbleKinds sorts them
 * into families by comparing ranges of these numbers, so each group must stay together and in
 * order.
 */
namespace Vivevu.Rules.Puzzle;

/// <summary>Every kind of piece. Stages, saves and the server know the kinds by these numbers.</summary>
public enum BubbleType
{
    /// <summary>
    /// The value is the colour less 1: a rainbow struck by colour 3 becomes number 2, Chara_3.
    /// </summary>
    Chara_1, Chara_2, Chara_3, Chara_4,
    Plus_Color_1, Plus_Color_2, Plus_Color_3, Plus_Color_4,
    Minus_Color_1, Minus_Color_2, Minus_Color_3, Minus_Color_4,
    Key_Color_1, Key_Color_2, Key_Color_3, Key_Color_4,
    /// <summary>
    /// IsHookOrGear spans from here to AutoRotateFulcrumR.
    /// </summary>
    Fulcrum,
    RotateFulcrumL, RotateFulcrumR, AutoRotateFulcrumL, AutoRotateFulcrumR,
    Box, Rainbow, Rock, Lightning, Search, Star, Time, Coin, Bonus, AirBomb,
    BlackHole_A, BlackHole_B, Unknown, TimerBomb, Grow,
    TimerBomb_Color_1, TimerBomb_Color_2, TimerBomb_Color_3, TimerBomb_Color_4,
    Chameleon_Color_1, Chameleon_Color_2, Chameleon_Color_3, Chameleon_Color_4,
    Balloon_Color_1, Balloon_Color_2, Balloon_Color_3, Balloon_Color_4,
    BalloonLeftUp, BalloonRightUP, BalloonLeft, BalloonRight, BalloonLeftDown, BalloonRightDown,
    Snake_Color_1, Snake_Color_2, Snake_Color_3, Snake_Color_4,
    TunnelIn,
    TunnelOutLeftUp, TunnelOutUp, TunnelOutRightUp, TunnelOutLeftDown, TunnelOutDown, TunnelOutRightDown,
    Chain, Honeycomb,
    /// <summary>
    /// A HelpRainbow finds its new kind by counting from Help_Color1, so the four colours must
    /// follow each other.
    /// </summary>
    HelpRainbow, HelpBox, Help_Color1, Help_Color2, Help_Color3, Help_Color4,
    /// <summary>
    /// IsSpecial spans from here to Skill_BackLight, which leaves Ice out.
    /// </summary>
    Skill_Bomb, Skill_Bomb_Middle, Skill_Bomb_Mini, Skill_Earthquake, Skill_Unlimited, Skill_Metal, Skill_Water,
    Skill_BreakUp, Skill_BreakUpDown, Skill_BreakLeft, Skill_BreakRight, Skill_BreakLeftRight,
    Skill_Change, Skill_ChangeUp, Skill_ChangeLeft, Skill_ChangeRight,
    Skill_Ice, Skill_Fire, Skill_BackLight,
    Ice,
}
