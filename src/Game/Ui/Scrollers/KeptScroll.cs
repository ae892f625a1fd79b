using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Keeps a list's place over a reload: as far from its head as before, if it is still that long.</summary>
public readonly struct KeptScroll(float fromHead)
{
    public KeptScroll(ScrollView list)
        : this((1 - list.VerticalPosition) * Hidden(list))
    {
    }

    public void Restore(ScrollView list)
    {
        if (Hidden(list) > 0)
            list.VerticalPosition = 1 - Math.Clamp(fromHead / Hidden(list), 0, 1);
    }

    private static float Hidden(ScrollView list) => Math.Max(list.Content.Size.Y - list.Size.Y, 0);
}
