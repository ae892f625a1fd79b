/*
 * Plays an endless typing preview of one fixed line. Each start stops the running routine and asks
 * the given function for the speeds, so two routines never write to the label together. The speeds
 * hold for that whole run; after a change, the caller has to restart the preview.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>Writes a line as fast as stories would, and again and again.</summary>
public sealed class SpeedPreview : Sprite
{
    private const string demoText = "鬼たるもの慈悲なんか持たない!!";

    private readonly Func<(int Text, int Scenario)> speeds;
    private readonly Label perviewText;

    public SpeedPreview(Func<(int Text, int Scenario)> speeds)
        : base("slot")
    {
        this.speeds = speeds;
        Size = new(610, 92);
        perviewText = Add(Placing.RowText("", TextStyles.Body, x: 34, y: 0, width: 550));
    }

    /// <summary>Begins anew with the speeds as they are now.</summary>
    public void Restart()
    {
        StopRoutines();

        // A call before the node is live starts nothing; enabling it calls this method again.
        if (IsLive)
            Run(IEUpdatePerView());
    }

    protected override void OnEnabled() => Restart();

    private IEnumerator IEUpdatePerView()
    {
        var (text, scenario) = speeds();
        var letterTime = ReadingSpeed.LetterTime(text);

        while (true)
        {
            // Ends one letter short, since the full line is set below. A letter time of 0 skips
            // the typing.
            for (var count = 1; count < demoText.Length && letterTime > 0; count++)
            {
                perviewText.Text = demoText[..count];
                yield return Wait.Seconds(letterTime);
            }

            perviewText.Text = demoText;
            yield return Wait.Seconds(ReadingSpeed.LineTime(scenario));
            perviewText.Text = "";
            yield return Wait.Seconds(0.01f);
        }
    }
}
