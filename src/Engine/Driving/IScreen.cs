namespace Vivevu.Engine;

/// <summary>A screen of which pictures can be taken.</summary>
public interface IScreen
{
    /// <summary>Draws what the world shows now, all of its pictures included, and saves it as a PNG file.</summary>
    void Save(string path);
}
