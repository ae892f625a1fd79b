using static Vivevu.Rules.Puzzle.BubbleType;

namespace Vivevu.Rules.Puzzle;

/// <summary>What a piece's kind tells of it.</summary>
public static class BubbleKinds
{
    extension(BubbleType type)
    {
        /// <summary>The first of the kinds that differ from it only in colour, or in the side that they face.</summary>
        public BubbleType Family => type switch
        {
            <= Chara_4 => Chara_1,
            <= Plus_Color_4 => Plus_Color_1,
            <= Minus_Color_4 => Minus_Color_1,
            <= Key_Color_4 => Key_Color_1,
            RotateFulcrumR => RotateFulcrumL,
            AutoRotateFulcrumR => AutoRotateFulcrumL,
            >= TimerBomb_Color_1 and <= TimerBomb_Color_4 => TimerBomb_Color_1,
            >= Chameleon_Color_1 and <= Chameleon_Color_4 => Chameleon_Color_1,
            >= Balloon_Color_1 and <= Balloon_Color_4 => Balloon_Color_1,
            >= BalloonLeftUp and <= BalloonRightDown => BalloonLeftUp,
            >= Snake_Color_1 and <= Snake_Color_4 => Snake_Color_1,
            >= TunnelOutLeftUp and <= TunnelOutRightDown => TunnelOutLeftUp,
            >= Help_Color1 and <= Help_Color4 => Help_Color1,
            _ => type,
        };

        public bool IsHookOrGear => type is >= Fulcrum and <= AutoRotateFulcrumR;

        public bool IsTunnelExit => type.Family == TunnelOutLeftUp;

        /// <summary>The bubble of a skill or an item.</summary>
        public bool IsSpecial => type is >= Skill_Bomb and <= Skill_BackLight;
    }
}
