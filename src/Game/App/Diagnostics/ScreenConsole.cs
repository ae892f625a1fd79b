using System.Collections.Concurrent;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>Shows the newest lines of the log on the screen.</summary>
[Template("Debug_Console")]
public sealed class ScreenConsole : DeveloperPanel
{
    private const int max = 127;
    private const int LongestText = 16249;
    private const float Height = 600;
    private const float Shift = 305;

    // The server logs on threads of its own.
    private readonly ConcurrentQueue<string> arrived = [];
    private readonly Queue<string> entries = [];
    private readonly Label text;
    private readonly ScrollView scroll;
    private IDisposable? listening;

    public ScreenConsole()
        : base("ログ", Height)
    {
        const float Width = ColumnPopup.BodyWidth - 20;
        text = new Label("", TextStyles.Small.In(Palette.Cream)) { MaxWidth = Width, Align = Corner.TopLeft, Weight = FontWeight.Bold };

        scroll = new ScrollView
        {
            Size = new(Width, 340),
            Content = new Column { Size = new(Width, 0), FitsHeight = true, Alignment = Corner.TopLeft, Children = [text] },
        };
        Body.Add(new Panel { Size = new(ColumnPopup.BodyWidth, 356), Tint = Palette.Night, Children = [scroll] });

        var buttons = AddButtons();
        buttons.Add("消去", ButtonTone.Cream, OnButtonClear);
        buttons.Add("移動", ButtonTone.Indigo, OnButtonReposition);
        obj.Position = new(0, -Shift);
    }

    public enum LogType
    {
        Error,
        Assert,
        Warning,
        Log,
        Exception,
    }

    public string Text => text.Text;

    /// <summary>Takes a message from any thread; it shows in the next frame.</summary>
    public void Write(string message, LogType type) => arrived.Enqueue(type switch
    {
        LogType.Error => $"<color=#ff0000>{message}\n{Environment.StackTrace}</color>\n\n",
        LogType.Exception => $"<color=#ff5fff>{message}\n{Environment.StackTrace}</color>\n\n",
        LogType.Warning => $"<color=#ffff00>{message}</color>\n\n",
        _ => $"{message}\n\n",
    });

    public void OnButtonClose() => Close();

    public void OnButtonClear()
    {
        entries.Clear();
        ShowEntries();
    }

    /// <summary>Moves the console to the other half of the screen.</summary>
    public void OnButtonReposition() => obj.Position = -obj.Position;

    public override void Update(float seconds)
    {
        if (arrived.IsEmpty)
            return;

        while (arrived.TryDequeue(out var entry))
            entries.Enqueue(entry);

        while (entries.Count > max)
            entries.Dequeue();

        ShowEntries();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        listening = Faults.Listen(error => Write(error, LogType.Error), warning => Write(warning, LogType.Warning));
        World!.Failed += WriteException;
    }

    protected override void OnDestroyed()
    {
        listening?.Dispose();
        World?.Failed -= WriteException;
    }

    private void WriteException(Exception error) => Write(error.Message, LogType.Exception);

    private void ShowEntries()
    {
        var all = string.Concat(entries);
        text.Text = all.Length > LongestText ? "<color=#00ff00>※文字列表示領域超過※</color>" : all;
        ((Column)scroll.Content).Arrange();
        scroll.VerticalPosition = 0;
        scroll.Velocity = new(0, 5000);
    }
}
