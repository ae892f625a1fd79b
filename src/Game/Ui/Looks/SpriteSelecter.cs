using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Shows one picture of a few.</summary>
public sealed class SpriteSelecter(params IReadOnlyList<string> sprite) : Sprite(sprite.Count > 0 ? sprite[0] : null)
{
    public string? GetSprite() => Source;

    public void SetSprite(int arrayId) => Source = sprite[arrayId];
}
