using Microsoft.Xna.Framework.Graphics;
using Vivevu.Engine;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Vivevu.Play.Bench;

/// <summary>
/// The sprites of a painted frame, to be drawn again by MonoGame's own SpriteBatch alone: the same pictures at the same places,
/// in the order that the canvas has found, with no tree, logic or clipping.
/// </summary>
internal sealed class BareFrame : IDisposable
{
    private readonly SpriteBatch batch;
    private readonly List<BareSprite> sprites = [];

    public BareFrame(Canvas canvas, GraphicsDevice device)
    {
        batch = new SpriteBatch(device);

        foreach (var run in canvas.Batch.Runs)
        {
            var texture = run.Sheet.TextureOn(device) ?? throw new InvalidOperationException("A picture of the frame has no pixels.");

            for (var quad = run.Start; quad < run.Start + run.Count; quad++)
                sprites.Add(BareSprite.Of(texture, canvas.Batch.Corners.AsSpan(quad * 4, 4)));
        }
    }

    public void Draw()
    {
        // The same view as the game's, so that both leave the same work to the graphics card.
        var target = batch.GraphicsDevice.Viewport;
        batch.Begin(transformMatrix: Matrix.CreateScale(target.Width / Screen.Width, target.Height / Screen.Height, 1));

        foreach (var (texture, source, place, angle, scale, tint) in sprites)
            batch.Draw(texture, place, source, tint, angle, Vector2.Zero, scale, SpriteEffects.None, 0);

        batch.End();
    }

    public void Dispose() => batch.Dispose();

    private readonly record struct BareSprite(Texture2D Texture, Rectangle Source, Vector2 Place, float Angle, Vector2 Scale, Color Tint)
    {
        /// <summary>SpriteBatch begins at the top left corner, and its y goes down.</summary>
        public static BareSprite Of(Texture2D texture, ReadOnlySpan<QuadCorner> corners)
        {
            var (topLeft, topRight, bottomRight) = (corners[1], corners[2], corners[3]);
            var pixels = new Vector2(texture.Width, texture.Height);
            var part = Vector2.Max((bottomRight.Texel - topLeft.Texel) * pixels, Vector2.One);
            var along = topRight.Place - topLeft.Place;
            var size = new Vector2(along.Length(), Vector2.Distance(topRight.Place, bottomRight.Place));

            return new BareSprite(
                texture,
                new Rectangle((topLeft.Texel * pixels).ToPoint(), part.ToPoint()),
                new Vector2(topLeft.Place.X, Screen.Height - topLeft.Place.Y),
                MathF.Atan2(-along.Y, along.X),
                size / part,
                topLeft.Tint);
        }
    }
}
