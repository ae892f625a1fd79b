/*
 * Turns a kind number into the flags, colour and counters by which the rules judge a piece. The
 * constructor and ModifyBubble both store the kind first and then call SetBubbleType, which picks
 * a case by the kind's family. CanMatch is worked out from these flags each time it is read. A
 * changed piece can therefore carry traits of both its old and its new kind.
 */
using static Vivevu.Rules.Puzzle.BubbleType;

namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzleBubble
{
    public const int FullTimer = 9;
    public const int FullBonus = 5;
    /// <summary>
    /// Balloon_Life starts from this when a piece is made; SetBubbleType does not refill it, unlike
    /// Timer and bonus_count.
    /// </summary>
    public const int FullBalloonLife = 3;

    /// <summary>Switches on what a kind brings along. Nothing is switched off, but for what makes a plain bubble plain.</summary>
    public void SetBubbleType(int kind)
    {
        var type = (BubbleType)kind;
        // Colours count from 1 within a family: its first kind gives 1, the kind two places
        // further on gives 3.
        var ownColor = type - type.Family + 1;

        switch (type.Family)
        {
            case Chara_1:
                isBaseBubble = true;
                isTrap = false;
                color = ownColor;
                break;
            // isTrap alone would keep the piece out of colour groups; isConnect lets it back in
            // through CanMatch.
            case Plus_Color_1:
                isTrap = isConnect = isPlusBubble = true;
                color = ownColor;
                break;
            case Minus_Color_1:
                isTrap = isConnect = isMinusBubble = true;
                color = ownColor;
                break;
            case Key_Color_1:
                isKeyBubble = true;
                color = ownColor;
                break;
            case Fulcrum or Rock or TunnelOutLeftUp:
                isTrap = isNoFallTrap = true;
                break;
            case RotateFulcrumL:
                isTrap = isNoFallTrap = true;
                rotate_step = 1;
                break;
            case AutoRotateFulcrumL:
                isTrap = isNoFallTrap = isRotate = true;
                rotate_step = 1;
                break;
            case Box or Rainbow:
                isTrap = true;
                // A UFO may have made it out of a plain bubble.
                isBaseBubble = false;
                color = 0;
                break;
            case Lightning or Search or Star or Time or Coin or AirBomb or BlackHole_A or BlackHole_B or Unknown or Honeycomb or Ice:
                isTrap = isOnHitEffect = true;
                break;
            case Bonus:
                isTrap = isOnHitEffect = true;
                bonus_count = FullBonus;
                break;
            case TimerBomb:
                isTrap = isTimerBomb = true;
                // The count begins at 9 again whenever ModifyBubble turns a piece into this kind.
                Timer = FullTimer;
                break;
            case TimerBomb_Color_1:
                isTrap = isTimerBomb = isConnect = true;
                Timer = FullTimer;
                color = ownColor;
                break;
            case Chameleon_Color_1:
                isTrap = isChameleon = true;
                // The constructor reads this colour afterwards and sets random_number to one less,
                // so 3 gives 2; ModifyBubble leaves random_number alone.
                color = Chameleon_Id = ownColor;
                break;
            case Balloon_Color_1:
                isTrap = isBalloonMain = true;
                color = ownColor;
                break;
            case BalloonLeftUp:
                isTrap = isNoFallTrap = isOnHitEffect = isBalloon = true;
                break;
            case Snake_Color_1:
                isTrap = isConnect = isSnake = true;
                color = ownColor;
                break;
            case TunnelIn:
                isTrap = isNoFallTrap = isOnHitEffect = true;
                break;
            case Chain:
                isTrap = isNoFallTrap = isChain = true;
                chain_count = 1;
                break;
            case HelpRainbow or HelpBox:
                isTrap = isHelp = true;
                break;
            case Help_Color1:
                isTrap = isHelp = isConnect = true;
                color = ownColor;
                break;
            // Reached only by special kinds whose family has no case above; isTrap keeps its
            // value.
            case { IsSpecial: true }:
                isBaseBubble = false;
                color = 0;
                break;
        }
    }
}
