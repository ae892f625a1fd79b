using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>When the selected event ends; on its last day, a countdown.</summary>
public sealed class EventDateLabel() : Label("", TextStyles.SmallOutlined)
{
    private readonly long enddate = EventResources.Current?.end_date ?? UnixDatetime.Now;
    private long shownAt;

    public static string TextFor(long end, long now) => end - now >= UnixDatetime.DayToSec
        ? $"このイベントは{UnixDatetime.ToDateTime(end):yyyy年MM月dd日 H時}に終了します。"
        : $"<color=red>残り時間 {UnixDatetime.ToCountdown(Math.Max(0, end - now))}</color>";

    public override void Update(float seconds)
    {
        if (shownAt == UnixDatetime.Now)
            return;

        shownAt = UnixDatetime.Now;
        Text = TextFor(enddate, shownAt);

        // Red needs a light edge to be read on the night sky.
        if (enddate - shownAt < UnixDatetime.DayToSec)
            (Outline, FontSize) = (Palette.Cream, TextStyles.Body.Size);
    }
}
