using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>What the player sees between two scenes: a lantern in the night, and a tip to read.</summary>
public sealed class SequenceUI : UXAnimation
{
    private readonly Node view;
    private readonly Label tips;
    private readonly Node sinan;
    private readonly Node loadProf;
    private readonly Label loadText;
    private readonly Gauge loadGauge;

    public SequenceUI()
    {
        // It comes and goes behind the cover, where a slow fade would only cost time.
        ux = new() { animTime = 0.05f };
        Fill();
        view = Add(new Node
        {
            Name = "view",
            FillsParent = true,
            Alpha = 0,
            IsActive = false,
            Children =
            [
                new Backdrop("background_menu"),
                new Panel { FillsParent = true, Tint = Palette.Night * 0.35f, CatchesTouch = true },
                titleLogo = new Sprite("logo") { Name = "titleLogo", Anchor = Corner.Top, Position = new(0, -330), Scale = new(0.8f) },
                new Sprite("paper_lantern") { Anchor = Corner.Centre, Position = new(0, 60), Pivot = new(0.5f, 1) },
                sinan = new Node
                {
                    Name = "sinan",
                    Anchor = Corner.Bottom,
                    Position = new(0, 290),
                    Size = new(640, 200),
                    Children =
                    [
                        new Sprite("sheet") { FillsParent = true },
                        tips = new Label("", TextStyles.Body) { Size = new(580, 160), Weight = FontWeight.Bold },
                    ],
                },
                loadProf = new Node
                {
                    Name = "loadProf",
                    Anchor = Corner.Bottom,
                    Position = new(0, 130),
                    Size = new(560, 90),
                    IsActive = false,
                    Children =
                    [
                        loadText = new Label("", TextStyles.BodyOutlined) { Anchor = Corner.Top },
                        loadGauge = new Gauge { Anchor = Corner.Bottom, Size = new(540, 34) },
                    ],
                },
            ],
        });
        titleLogo.Add(new Label("よいまつりの バブルパズル", TextStyles.LargeOutlined)
        {
            Name = "subTitle",
            Anchor = Corner.Bottom,
            Position = new(0, -10),
        });
    }

    /// <summary>With its subtitle, hidden from a download's notice to its end.</summary>
    public Sprite titleLogo { get; }

    /// <summary>How much of the download is there, from 0 to 1.</summary>
    public float loadGaugeValue
    {
        get => loadGauge.Share;
        set => loadGauge.JumpTo(value);
    }

    public string loadingText
    {
        get => loadText.Text;
        set => loadText.Text = value;
    }

    /// <summary>How far the whole change has come, from 0 to 1.</summary>
    public float sceneProgressValue { get; set; }

    /// <summary>Sets the view up for another change.</summary>
    public void Prepare(string tip)
    {
        tips.Text = tip;
        titleLogo.IsActive = true;
        loadGaugeValue = sceneProgressValue = 0;
        ShowDownload(false);
    }

    /// <summary>While files come, their gauge takes the place of the tip.</summary>
    public void ShowDownload(bool isOn)
    {
        loadProf.IsActive = isOn;
        sinan.IsActive = !isOn;
    }

    /// <summary>Tells how far the download has come: in words, and from 0 to 1.</summary>
    public void TellDownload(string text, float share) => (loadingText, loadGaugeValue) = (text, share);

    public void Open()
    {
        view.IsActive = true;
        Play();
    }

    public void Close() => PlayReverse();

    protected override void UpdateOffset(float offset) => view.Alpha = isOpen ? offset : 1 - offset;

    protected override void OnClosed() => view.IsActive = false;
}
