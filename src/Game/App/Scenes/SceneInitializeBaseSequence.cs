using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>A scene of several screens. Each is made when it is first opened and only hidden afterwards.</summary>
/// <param name="path">The templates' names, with {0} for the screen's.</param>
public abstract class SceneInitializeBaseSequence(string path) : SceneInitializeBase
{
    private const int FramesBeforeOpening = 4;

    private readonly Dictionary<string, Node> keep_menu = [];

    public string currentMenu { get; private set; } = "";

    /// <summary>The screen that was opened last has loaded, and nothing covers it.</summary>
    public bool IsMenuReady { get; private set; }

    /// <summary>The parent of the screens.</summary>
    protected Node? parentMenu { get; set; }

    protected Node? header { get; set; }

    protected Node? fotter { get; set; }

    /// <summary>Opens a screen of the current scene; quickly without a fade.</summary>
    public static Routine OpenMenu(string menu, bool isQuick = false)
    {
        if (instance is not SceneInitializeBaseSequence scene)
            throw new InvalidOperationException($"The current scene has no screen \"{menu}\".");

        return scene.RunGuarded(scene.IEOpenMenu(menu, isQuick));
    }

    public bool HasMenu(string menu) => PopupManager.instance?.Templates.Has(PathOf(menu)) == true;

    /// <summary>The template of a screen; scenes that borrow one from another scene name it here.</summary>
    protected virtual string PathOf(string menu) => string.Format(null, path, menu);

    /// <summary>What the error says when a screen's template is missing.</summary>
    protected virtual string LoadFailure(string template) => "サブメニュー読み込み失敗";

    protected IEnumerator IEOpenMenu(string menu, bool isQuick)
    {
        var cover = SequenceManager.instance?.fadeUI;
        IsMenuReady = false;

        if (!isQuick && cover is not null)
        {
            cover.Play(0);
            yield return Wait.While(() => cover.isPlay);
        }

        yield return Wait.Until(() => PopupManager.instance is not null);
        PopupManager.instance!.CloseAll();

        if (keep_menu.TryGetValue(currentMenu, out var old))
            old.IsActive = false;

        if (!keep_menu.TryGetValue(menu, out var screen))
        {
            screen = PopupManager.instance.Templates.Make(PathOf(menu))
                ?? throw new InvalidOperationException(LoadFailure(PathOf(menu)));

            (parentMenu ?? this).Add(screen);
            keep_menu.Add(menu, screen);
        }

        screen.IsActive = true;
        currentMenu = menu;
        var menuBase = screen as SceneSubMenuBase;

        if (screen is ISceneSubMenu loading)
            yield return loading.IEOnLoading();

        if (header is not null)
            header.IsActive = menuBase?.isViewHeader ?? true;

        if (fotter is not null)
            fotter.IsActive = menuBase?.isViewFotter ?? true;

        if (!isQuick && cover is not null)
        {
            cover.PlayReverse(FramesBeforeOpening);
            yield return Wait.While(() => cover.isPlay);
        }

        IsMenuReady = true;
        (screen as ISceneSubMenu)?.OnMenuStart();
    }
}
