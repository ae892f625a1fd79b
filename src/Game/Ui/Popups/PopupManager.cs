using System.Diagnostics;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// Shows every popup of the game, by the name of its template. A closed popup is kept and shown again at the next
/// request for its name.
/// </summary>
public sealed partial class PopupManager : Singleton<PopupManager>
{
    private const string PausePopup = "Pazzle_Pause";

    private readonly Node rtView;
    private readonly Node rtKeep;

    public PopupManager()
    {
        isDontDestroy = true;
        Order = 100;
        Fill();
        rtView = Add(new Node { Name = "view", FillsParent = true });
        rtKeep = Add(new Node { Name = "keep", FillsParent = true, IsActive = false });
        Add(new WideHorizontalLayoutAdjuster());
    }

    /// <summary>Says whether the puzzle stands still for a reason of its own when a popup closes over it.</summary>
    public static Func<bool>? MustPuzzleRest { get; set; }

    /// <summary>Says whether the pause popup has to wait, because the stage's clock is halted already.</summary>
    public static Func<bool>? IsPauseBlocked { get; set; }

    /// <summary>The colour behind popups that ask for a shadow.</summary>
    public Color filterColor { get; set; } = Palette.Night * 0.6f;

    public Templates Templates { get; init; } = new(typeof(PopupManager).Assembly);

    /// <summary>Shows a popup in front of the others and hands it out, to be filled in the same frame.</summary>
    public void Open(string name, out PopupBase? popup, bool isSrcShadow = true, bool isCritical = false, bool isSendLog = true)
    {
        popup = FindParked(name) ?? Make(name, isSendLog);

        if (popup is null)
            return;

        var layer = isCritical && PopupCriticalParent.instance is { } critical ? critical.rt : rtView;
        layer.Add(popup);
        popup.Fill();
        popup.Scale = Vector2.One;
        popup.Rotation = 0;
        popup.IsActive = true;
        popup.SetFilterColor(isSrcShadow ? filterColor : Color.Transparent);
    }

    public void Open(string name)
    {
        if (name != PausePopup || IsPauseBlocked?.Invoke() != true)
            Open(name, out _);
    }

    /// <summary>Shows a popup of a known class: <c>Open&lt;PopupShop&gt;("Shop_Top")?.Fill(goods)</c></summary>
    public T? Open<T>(string name, bool isSrcShadow = true, bool isCritical = false)
        where T : PopupBase
    {
        Open(name, out var popup, isSrcShadow, isCritical);
        return popup as T;
    }

    /// <summary>Makes a popup ahead of its first use.</summary>
    public void PreLoad(string name)
    {
        if (FindParked(name) is null && Make(name, isSendLog: true) is { } popup)
            Close(popup);
    }

    /// <summary>Brings an open popup's figures up to date, if it shows any that change by themselves.</summary>
    public void TextUpdate(string name)
    {
        foreach (var child in rtView.Children)
        {
            if (child.Name == name)
                (child as PopupBase)?.TextUpdate();
        }
    }

    /// <summary>Puts a closed popup away. Popups call it themselves; screens close a popup with its own Close.</summary>
    public void Close(PopupBase tgt)
    {
        rtKeep.Add(tgt);
        tgt.IsActive = false;
    }

    /// <summary>Closes all ordinary popups that aren't busy.</summary>
    public void CloseAll()
    {
        for (var i = rtView.Children.Count - 1; i >= 0; i--)
        {
            if (rtView.Children[i] is PopupBase popup)
                popup.Close();
        }
    }

    /// <summary>
    /// Throws away all ordinary popups, open and kept, without closing them. A scene that ends takes its popups with it.
    /// </summary>
    public void DropAll()
    {
        foreach (var popup in rtView.Children.Concat(rtKeep.Children).ToArray())
            popup.Destroy();
    }

    /// <summary>Whether a popup is there, even if it is just closing.</summary>
    public bool IsOpen()
        => PopupCriticalParent.instance?.Children.Any(static child => child.IsActive) == true || rtView.Children.Count > 0;

    internal static bool IsInPuzzle(World world) => world.Scenes.Current == SceneName.Puzzle;

    private PopupBase? FindParked(string name)
    {
        foreach (var child in rtKeep.Children)
        {
            // Some popups end themselves when they close, and are put away in the same frame.
            if (!child.IsDying && string.Equals(child.Name, name, StringComparison.OrdinalIgnoreCase))
                return (PopupBase)child;
        }

        return null;
    }

    private PopupBase? Make(string name, bool isSendLog)
    {
        if (Templates.Make(name) is PopupBase popup)
        {
            popup.Name = name;
            return popup;
        }

        if (isSendLog)
            Trace.TraceError($"ポップアップ \"{name}\" は指定パス内に存在しません");

        return null;
    }
}
