using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The two buttons that give the units their own skins back, or leave the choice to chance. Both ask first.</summary>
public sealed class SkinTools : Row
{
    public SkinTools(Action onReset, Action<Random> onRandom)
    {
        Spacing = 20;
        Children =
        [
            new GameButton("リセット", ButtonTone.Cream, () => UnitVartial.SendSkinReset(onReset)) { Size = new(280, 80) },
            new GameButton("おまかせ", ButtonTone.Jade, AskForRandom) { Size = new(280, 80) },
        ];

        void AskForRandom() => UnitVartial.SendSkinRandom(World!.Random, () => onRandom(World.Random));
    }
}
