/*
 * Holds the event's top and its shop, inactive at first, and lets the scene above switch between
 * them. Opening hands the shop's ListInit to the switch, and only when that has ended is the shop
 * asked to leave if it is empty.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The drop exchange: its top, its shop, and the way between them.</summary>
public sealed class EventDropExchangeManager : Singleton<EventDropExchangeManager>
{
    private readonly EventDropExchangeTop Top;
    private readonly EventExchange Exchange;

    public EventDropExchangeManager(EventTable.EventData data)
    {
        Fill();
        Top = Add(new EventDropExchangeTop(data, OnClickOpenExchange));
        Exchange = Add(new EventExchange(data, OnClickReturnTop) { IsActive = false });
    }

    /// <summary>
    /// Looked up at each use, because this node has nothing above it yet while its constructor
    /// runs.
    /// </summary>
    private SceneInitializeEvent Scene => Above<SceneInitializeEvent>()!;

    public void OnClickOpenExchange() => this.RunGuarded(IEOpenExchange());

    public void OnClickReturnTop() => this.RunGuarded(IEReturnTop());

    private IEnumerator IEReturnTop() => Scene.IESwitch(Exchange, Top, isTop: true);

    private IEnumerator IEOpenExchange()
    {
        yield return Scene.IESwitch(Top, Exchange, isTop: false, Exchange.ListInit());
        Exchange.LeaveIfEmpty();
    }
}
