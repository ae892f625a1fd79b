/*
 * Builds a row of evenly spaced tabs from the places table, in its order, when the node is
 * created. The scene name given to the constructor decides which tab is lit and where dividers are
 * left out, while a tap is checked against the scene that is current at that moment.
 */
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The bar below the main screens, with a tab for each of them.</summary>
public sealed class FotterUI : BottomBar
{
    private static readonly (string Scene, string Icon, string Text)[] places =
    [
        (SceneName.Home, "icon_home", "ホーム"),
        (SceneName.Quest, "icon_star", "ステージ"),
        (SceneName.Unit, "icon_unit", "仲間"),
        (SceneName.Gacha, "icon_gacha", "ガチャ"),
        (SceneName.Shop, "icon_shop", "商店"),
        (SceneName.MenuList, "icon_menu", "メニュー"),
    ];

    private readonly string here;

    /// <param name="here">The scene whose tab is lit.</param>
    public FotterUI(string here)
        : base(Placing.FooterHeight)
        => this.here = here;

    protected override void OnCreated()
    {
        for (var i = 0; i < places.Length; i++)
        {
            var (scene, icon, text) = places[i];
            var isHere = scene == here;

            // The line stands on the left edge of tab i, unless the lit tab is on either side of
            // it: with the second of six lit, only i = 3, 4 and 5 get one.
            if (i > 0 && !isHere && places[i - 1].Scene != here)
                Add(new Panel
                {
                    Anchor = new((float)i / places.Length, 0),
                    Position = new(0, 56),
                    Size = new(3, 74),
                    Tint = new(138, 102, 208),
                });

            var tab = Add(new FooterTab(icon, text, isHere, () => Go(scene)));
            (tab.Name, tab.Anchor) = ($"tab_{scene}", new((i + 0.5f) / places.Length, 0));

            if (scene == SceneName.Gacha)
                TutorialTargetUI.On(tab);
        }
    }

    private void Go(string scene)
    {
        if (scene != World!.Scenes.Current)
            StaticFunctions.NextMainScene(scene);
    }
}
