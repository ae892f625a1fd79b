using System.Runtime.CompilerServices;
using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>
/// Pictures arrive some frames after they were asked for. A cell of a list may show another row by then,
/// so only the answer to the last question counts.
/// </summary>
public static class LatePicture
{
    private static readonly ConditionalWeakTable<Sprite, object> questions = [];

    /// <summary>
    /// The callback that fills a sprite when its picture comes, unless the sprite was asked to show something else meanwhile.
    /// </summary>
    public static Action<Picture?> For(Sprite sprite, Action<Picture>? shown = null)
    {
        var question = new object();
        questions.AddOrUpdate(sprite, question);

        return picture =>
        {
            if (sprite.IsDestroyed || !questions.TryGetValue(sprite, out var last) || last != question)
                return;

            sprite.Source = picture?.Name;

            if (picture is not null)
                shown?.Invoke(picture);
        };
    }
}
