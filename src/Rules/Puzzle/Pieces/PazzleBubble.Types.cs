namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzleBubble
{
    /// <summary>Switches on what a kind brings along. Nothing is switched off, but for what makes a plain bubble plain.</summary>
    public void SetBubbleType(int kind)
    {
        switch (kind)
        {
            case >= 0 and <= 3:
                isBaseBubble = true;
                isTrap = false;
                color = kind + 1;
                break;

            case <= 7 and > 3:
                isTrap = isConnect = isPlusBubble = true;
                color = kind - 3;
                break;

            case <= 11 and > 7:
                isTrap = isConnect = isMinusBubble = true;
                color = kind - 7;
                break;

            case <= 15 and > 11:
                isKeyBubble = true;
                color = kind - 11;
                break;

            case (int)BubbleType.Fulcrum or (int)BubbleType.Rock:
                isTrap = isNoFallTrap = true;
                break;

            case (int)BubbleType.RotateFulcrumL or (int)BubbleType.RotateFulcrumR:
                isTrap = isNoFallTrap = true;
                rotate_step = 1;
                break;

            case (int)BubbleType.AutoRotateFulcrumL or (int)BubbleType.AutoRotateFulcrumR:
                isTrap = isNoFallTrap = isRotate = true;
                rotate_step = 1;
                break;

            case (int)BubbleType.Box or (int)BubbleType.Rainbow:
                isTrap = true;

                // A UFO may have made it out of a plain bubble.
                isBaseBubble = false;
                color = 0;
                break;

            case (>= 24 and <= 28) or (>= 30 and <= 33) or (int)BubbleType.Honeycomb or (int)BubbleType.Ice:
                isTrap = isOnHitEffect = true;
                break;

            case (int)BubbleType.Bonus:
                isTrap = isOnHitEffect = true;
                bonus_count = 5;
                break;

            case (int)BubbleType.TimerBomb:
                isTrap = isTimerBomb = true;
                Timer = 9;
                break;

            case >= 36 and <= 39:
                isTrap = isTimerBomb = isConnect = true;
                Timer = 9;
                color = kind - 35;
                break;

            case >= 40 and <= 43:
                isTrap = isChameleon = true;
                color = Chameleon_Id = kind - 39;
                break;

            case >= 44 and <= 47:
                isTrap = isBalloonMain = true;
                color = kind - 43;
                break;

            case >= 48 and <= 53:
                isTrap = isNoFallTrap = isOnHitEffect = isBalloon = true;
                break;

            case >= 54 and <= 57:
                isTrap = isConnect = isSnake = true;
                color = kind - 53;
                break;

            case (int)BubbleType.TunnelIn:
                isTrap = isNoFallTrap = isOnHitEffect = true;
                break;

            case >= 59 and <= 64:
                isTrap = isNoFallTrap = true;
                break;

            case (int)BubbleType.Chain:
                isTrap = isNoFallTrap = isChain = true;
                chain_count = 1;
                break;

            case (int)BubbleType.HelpRainbow or (int)BubbleType.HelpBox:
                isTrap = isHelp = true;
                break;

            case >= 69 and <= 72:
                isTrap = isHelp = isConnect = true;
                color = kind - 68;
                break;

            case >= 73 and <= 91:
                isBaseBubble = false;
                color = 0;
                break;
        }
    }
}
