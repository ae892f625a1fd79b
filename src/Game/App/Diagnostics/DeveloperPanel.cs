using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>A developer's sheet of paper in front of all scenes and popups. It is hidden until it is opened by its name.</summary>
public abstract class DeveloperPanel : Node
{
    protected DeveloperPanel(string title, float height)
    {
        (IsRealTime, Order) = (true, 280);
        Fill();
        obj = Add(new PopupPaper(title, new(690, height), Close) { IsActive = false });
        Body = obj.Add(new Column { Spacing = 20, Position = new(0, -14) });
    }

    public bool IsOpen => obj.IsActive;

    protected PopupPaper obj { get; }

    protected Column Body { get; }

    public virtual void Open() => obj.IsActive = true;

    public virtual void Close() => obj.IsActive = false;

    protected override void OnCreated()
    {
        if (Parent != World!.Scenes.Lasting)
            World.Scenes.Lasting.Add(this);
    }

    protected ButtonRow AddButtons() => Body.Add(new ButtonRow(ColumnPopup.BodyWidth));
}
