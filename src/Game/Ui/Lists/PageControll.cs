using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A dot for each page, and a marker on the dot of the page that shows.</summary>
public sealed class PageControll : TiledImage
{
    public PageControll(string dot, string marker)
        : base(dot) => child = Add(new Sprite(marker));

    /// <summary>The marker.</summary>
    public Sprite child { get; }

    public int pageCount
    {
        get => tileCountX;
        set
        {
            tileCountY = 1;
            tileCountX = value;
            OnChangePage();
        }
    }

    public int page
    {
        get;
        set
        {
            field = value;
            OnChangePage();
        }
    }

    public void OnChangePage()
    {
        child.IsActive = page >= 0 && page < pageCount;
        child.LocalPosition = new Vector2(CentreOf(new(page, 0)).X, Rect.Centre.Y);
    }

    protected override void OnEnabled() => OnChangePage();
}
