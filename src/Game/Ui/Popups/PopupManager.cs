using System.Reflection;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// Shows every popup of the game, by the name of its template. A closed popup is kept and shown again at the next
/// request for its name.
/// </summary>
public sealed partial class PopupManager : Singleton<PopupManager>
{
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

    /// <summary>The colour behind popups that ask for a shadow.</summary>
    public Color filterColor { get; set; } = Palette.Night * 0.6f;

    public Templates Templates { get; init; } = new(typeof(PopupManager).Assembly);

    /// <summary>A guarded routine runs; see <see cref="TapGuard"/>.</summary>
    public bool IsGuarded => Shows(static node => node is TapShield);

    /// <summary>A popup is open under which a running game should rest. The scene that has one sets the time scale by it.</summary>
    public bool IsHalting => Shows(static node => node is PopupBase { HaltsScene: true });

    /// <summary>
    /// Shows a popup by its class, to be filled in the same frame: <c>PopupManager.Show&lt;PopupShop&gt;().Setup(goods)</c>.
    /// A class with several templates opens as its first, unless another is named.
    /// </summary>
    public static T Show<T>(string? template = null, bool isSrcShadow = true, bool isCritical = false)
        where T : PopupBase
    {
        var name = template ?? typeof(T).GetCustomAttributes<TemplateAttribute>().FirstOrDefault()?.Name ?? typeof(T).Name;

        return instance?.Open<T>(name, isSrcShadow, isCritical)
            ?? throw new InvalidOperationException($"No {typeof(T).Name} can be shown as \"{name}\".");
    }

    /// <summary>Shows a popup in front of the others and hands it out, to be filled in the same frame.</summary>
    public void Open(string name, out PopupBase? popup, bool isSrcShadow = true, bool isCritical = false, bool isSendLog = true)
    {
        popup = FindParked(name) ?? Make(name, isSendLog);

        if (popup is null)
            return;

        Layer(isCritical).Add(popup);
        popup.Fill();
        popup.Scale = Vector2.One;
        popup.Rotation = 0;
        popup.IsActive = true;
        popup.SetFilterColor(isSrcShadow ? filterColor : Color.Transparent);
    }

    public void Open(string name) => Open(name, out _);

    /// <summary>
    /// Shows a popup by name, or none if the template is missing; for one of another feature. Otherwise use <see cref="Show"/>.
    /// </summary>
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
    /// Throws away all ordinary popups, open and kept, without closing them. A scene that ends takes its popups with it,
    /// and all guards: one whose routine runs on a lasting manager may be waiting for a call that the player has given up.
    /// </summary>
    public void DropAll()
    {
        foreach (var popup in rtView.Children.Concat(rtKeep.Children).OfType<PopupBase>().ToArray())
            popup.Destroy();

        foreach (var shield in rtView.Children.Concat(Layer(isCritical: true).Children).OfType<TapShield>().ToArray())
            shield.Destroy();
    }

    /// <summary>Whether a popup is there, even if it is just closing.</summary>
    public bool IsOpen() => Shows(static node => node is PopupBase);

    internal Node AddShield(bool isCritical) => Layer(isCritical).Add(new TapShield());

    private static bool Shows(Node layer, Predicate<Node> isWanted)
    {
        foreach (var child in layer.Children)
        {
            if (child.IsActive && isWanted(child))
                return true;
        }

        return false;
    }

    private bool Shows(Predicate<Node> isWanted) => Shows(rtView, isWanted) || Shows(Layer(isCritical: true), isWanted);

    private Node Layer(bool isCritical) => isCritical && PopupCriticalParent.instance is { } critical ? critical.rt : rtView;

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
            Faults.Report($"ポップアップ \"{name}\" は指定パス内に存在しません");

        return null;
    }
}
