namespace Vivevu.Content.Pictures;

/// <summary>A painted picture without its empty edges: premultiplied RGBA, and where it lies in the whole picture, in pixels.</summary>
public sealed record Painting(PictureSource Source, int FullWidth, int FullHeight, int X, int Y, int Width, int Height, byte[] Pixels);
