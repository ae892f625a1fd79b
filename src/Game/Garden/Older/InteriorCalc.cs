namespace Vivevu.Garden;

/// <summary>What a decoration would add to a stat. Decorations are only for looks, so the garden never asks.</summary>
public static class InteriorCalc
{
    private const int Effects = 5;

    public enum InteriorEffectType
    {
        None, Mul_Eye, Mul_Size, Mul_Color, Mul_Cry, Mul_Luster, Add_Eye, Add_Size, Add_Color, Add_Cry, Add_Luster, Max,
    }

    public enum CalcType
    {
        None, Mul, Add,
    }

    public enum CalcEffect
    {
        None, Eye, Size, Color, Cry, Luster,
    }

    public static (CalcType Type, CalcEffect Effect) CalcDecision(InteriorEffectType type)
        => type is > InteriorEffectType.None and < InteriorEffectType.Max
            ? (type < InteriorEffectType.Add_Eye ? CalcType.Mul : CalcType.Add, (CalcEffect)((((int)type - 1) % Effects) + 1))
            : (CalcType.None, CalcEffect.None);

    /// <summary>A multiplying effect counts in whole hundreds of percent.</summary>
    public static int GetCalcResult(CalcType type, int effect, int param, int basis) => basis + param + type switch
    {
        CalcType.Mul => param * (effect / 100),
        CalcType.Add => effect,
        _ => 0,
    };
}
