using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>The first seconds: two panels, while the managers and the title get ready behind them.</summary>
[Scene(SceneName.Splash)]
public sealed class SplashScene : Node
{
    private const float FadeTime = 0.15f;
    private const float Gap = 0.1f;

    private readonly (Node Panel, float Seconds)[] panels;

    public SplashScene()
    {
        panels =
        [
            (new Node
            {
                Children =
                [
                    new Sprite("paper_lantern") { Position = new(0, 90), Scale = new(1.4f) },
                    new Label("よいまつり へ ようこそ", TextStyles.Title) { Position = new(0, -60) },
                ],
            }, 0.7f),
            (new Node { Children = [new Label("音を出して あそぶと\nもっと にぎやかです", TextStyles.Large.In(Palette.Cream))] }, 1),
        ];

        Children = [new Panel { FillsParent = true, Tint = Palette.Night }, .. panels.Select(panel => panel.Panel)];

        foreach (var (panel, _) in panels)
            panel.IsActive = false;
    }

    protected override void OnCreated()
    {
        Touch.Clicked = _ => OnEndSplash();
        CatchesTouch = true;
        Run(Show());
    }

    private IEnumerator Show()
    {
        // One frame first, so that the window shows something while the managers are made.
        panels[0].Panel.IsActive = true;
        yield return Wait.Frames(2);
        TitleManager.EnsureManagers(World!);

        foreach (var (panel, seconds) in panels)
        {
            panel.IsActive = true;
            panel.Alpha = panel == panels[0].Panel ? 1 : 0;
            yield return panel.FadeTo(1, FadeTime);
            yield return Wait.Seconds(seconds);
            yield return panel.FadeTo(0, FadeTime);
            panel.IsActive = false;
            yield return Wait.Seconds(Gap);
        }

        OnEndSplash();
    }

    private void OnEndSplash()
    {
        if (SequenceManager.instance is not null)
            World?.Scenes.Open(SceneName.Title);
    }
}
