using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>A whole screen of an event, laid out from its upper left corner.</summary>
public class EventPage : Node
{
    public EventPage() => Size = new(Screen.Width, Screen.Height);

    /// <summary>Adds a view with its pivot so far to the right and so far down.</summary>
    public T Put<T>(T view, float x, float y)
        where T : Node => Add(view.At(x, y));
}
