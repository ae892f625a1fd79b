using System.Collections;
using System.Globalization;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The day's login gifts, set by set. A tap anywhere goes on to the next.</summary>
[Template("Home_LoginBounus", NeedsSetup = true)]
public sealed class PopupLoginBounus : PopupBase
{
    private const string DispTime = "yyyy/MM/dd";
    private const float GridTop = 70;
    private const int Columns = 4;

    private static readonly int[] loginVoiceId = [3, 4];

    // The usual layout, and that of an event's gifts, whose title stands lower and leaves room for its period.
    private static readonly Layout[] layouts =
    [
        new(Title: "popup_ribbon", TitleDrop: 0, Frame: Color.White, PresentFrame: "panel_violet"),
        new(Title: "popup_ribbon_red", TitleDrop: 8, Frame: new(255, 226, 214), PresentFrame: "panel_red"),
    ];

    private static readonly int[] lanternPlaces = [-290, -190, 190, 290];
    private static readonly Color eventTint = new(255, 170, 190);
    private static readonly Vector2 cell = new(148, 200);
    private static readonly Vector2 grandCell = new(306, 200);
    private static readonly Vector2 gap = new(10, 14);

    // Between two sets only the sheet goes and comes; the background stays.
    private static readonly MotionSheet motion = MotionReader.Read("login", """
        state Open
          shade.alpha  0:0  0.2:1
          back.alpha   0:0  0.2:1
          paper.scale  0:0.8  0.17:1.05 outQuad  0.28:1 inOutSine
          paper.alpha  0:0  0.1:1

        state Leave
          paper.scale  0:1  0.16:0.9 inQuad
          paper.alpha  0:1  0.06:1  0.16:0

        state Return
          paper.scale  0:0.8  0.17:1.05 outQuad  0.28:1 inOutSine
          paper.alpha  0:0  0.1:1

        state Close
          shade.alpha  0:1  0.2:0
          back.alpha   0:1  0.2:0
          paper.scale  0:1  0.16:0.9 inQuad
          paper.alpha  0:1  0.06:1  0.16:0
        """);

    private readonly Queue<LoginbounusData> _loginbounsData = new();
    private readonly PopupPaper objBase;
    private readonly PartnerFigure partner;
    private readonly Node _iconParent;
    private readonly Label _bounusLimitedTxt;
    private readonly Sprite[] backgroundImage;
    private readonly float titlePosY;
    private readonly Sprite presentFrameImage;
    private readonly Sprite nextIcon;
    private readonly Label _nextBounusTxt;
    private readonly Label _cautionTxt;
    private readonly Label prompt;
    private PartsLoginBounusIcon? _nowGetIcon;
    private bool mayGoOn;

    public PopupLoginBounus()
    {
        backgroundImage = [BackgroundPicture(Color.White), BackgroundPicture(eventTint, [.. lanternPlaces.Select(LanternAt)])];
        prompt = new Label("タップで つぎへ", TextStyles.BodyOutlined) { Anchor = Corner.Bottom, Position = new(0, 146) };
        Add(new Node { Name = "back", FillsParent = true, Children = [.. backgroundImage, Glow(), new Motes(), prompt] });

        objBase = Add(new PopupPaper("", new(690, 790), close: null) { Position = new(0, -58) });
        objBase.TitleBar.SendToBack();
        titlePosY = objBase.TitleBar.Position.Y;
        partner = objBase.Add(new PartnerFigure { Anchor = Corner.Top, Position = new(0, 26), Scale = new(0.42f) });
        _bounusLimitedTxt = objBase.Add(new Label("", TextStyles.Note) { Anchor = Corner.Top, Position = new(0, -66) });
        _iconParent = objBase.Add(new Node { Name = "days", Anchor = Corner.Top });

        presentFrameImage = objBase.Add(new Sprite("panel_violet")
        {
            Anchor = Corner.Top,
            Position = new(0, -572),
            Size = new(626, 92),
            Children =
            [
                Placing.RowText("あしたは", TextStyles.BodyOutlined.In(Palette.Gold), x: 30, y: 0, width: 120),
                nextIcon = new Sprite { Anchor = Corner.Left, Position = new(182, 0), Size = new(58), Fit = Fit.Inside },
                _nextBounusTxt = Placing.RowText("", TextStyles.BodyOutlined, x: 224, y: 0, width: 380),
            ],
        });
        _cautionTxt = objBase.Add(new Label("", TextStyles.Small)
        {
            Anchor = Corner.Bottom,
            Position = new(0, 116),
            Size = new(630, 64),
            Weight = FontWeight.Bold,
        });

        Add(new Button(OnTap) { Name = "screen", FillsParent = true, Children = [new AndroidBackTarget()] });
    }

    protected override MotionSheet Motion => motion;

    /// <summary>Shows all sets of a reply, one after the other.</summary>
    public void StartLoginBouns(IEnumerable<LoginbounusData> sets)
    {
        _loginbounsData.Clear();

        foreach (var set in sets)
            _loginbounsData.Enqueue(set);

        if (_loginbounsData.TryDequeue(out var first))
            Show(first);

        if (UnitResources.instance?.getUserLikeUnitData() is { } unit)
            Run(partner.Show(unit));
    }

    public override void Update(float seconds)
        => prompt.Alpha = mayGoOn ? 0.75f + (0.25f * MathF.Sin((float)World!.Time.RealSeconds * 4)) : 0;

    protected override void OnOpened()
    {
        if (_nowGetIcon is null)
            Close();
        else
            Run(Stamp());
    }

    protected override void OnDisabled()
    {
        (mayGoOn, _nowGetIcon) = (false, null);
        base.OnDisabled();
    }

    private void OnTap()
    {
        if (!mayGoOn)
            return;

        mayGoOn = false;
        UiSound.Play(UiSound.Button);

        if (_loginbounsData.Count == 0)
            Close();
        else
            Run(TurnTo(_loginbounsData.Dequeue()));
    }

    private IEnumerator TurnTo(LoginbounusData set)
    {
        yield return anim.Play("Leave");
        Show(set);
        yield return anim.Play("Return");
        yield return Stamp();
    }

    private IEnumerator Stamp()
    {
        if (UnitResources.instance?.getUserLikeUnitData() is { } unit)
            SoundManager.PlayVoice(unit.getUnitCharacterID(), loginVoiceId[World!.Random.Next(loginVoiceId.Length)]);

        yield return _nowGetIcon!.StartAcquiredAnim();
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_TAP);
        partner.Cheer();
        yield return Wait.Seconds(0.3f);
        mayGoOn = true;
    }

    private void Show(LoginbounusData set)
    {
        var isEvent = set._type == LoginbounusData.Type.Event;
        objBase.TitleBar.Title = set._name;
        ShowLayout(isEvent ? 1 : 0);
        _bounusLimitedTxt.Text = isEvent ? $"期間：{DateOf(set._startTime)} ～ {DateOf(set._endTime)}" : "";
        _cautionTxt.Text = $"{set._name}は、現世時間の0:00にリセットされます。";

        presentFrameImage.IsActive = set.Next is not null;

        if (set.Next is { } gift)
        {
            _nextBounusTxt.Text = PresentIconUtil.GetName(gift._type, gift._id, gift._num);
            PresentIconUtil.SetSprite(nextIcon, gift._type, gift._id);
        }

        SetupIcon(set);
    }

    private void ShowLayout(int number)
    {
        var layout = layouts[number];
        (backgroundImage[number].IsActive, backgroundImage[1 - number].IsActive) = (true, false);
        objBase.TitleBar.Source = layout.Title;
        objBase.TitleBar.Position = objBase.TitleBar.Position with { Y = titlePosY - layout.TitleDrop };
        objBase.Tint = layout.Frame;
        presentFrameImage.Source = layout.PresentFrame;
    }

    /// <summary>Rows of four. The last gift is the grand one, and takes two places if its row has room.</summary>
    private void SetupIcon(LoginbounusData set)
    {
        _iconParent.DestroyChildren();

        var count = set._itemData.Count;
        var isGrand = count % Columns != 0;
        var rows = (count + Columns - 1) / Columns;
        var top = -GridTop - (cell.Y / 2) - (rows == 1 ? (cell.Y + gap.Y) / 2 : 0) - 20;

        for (var i = 0; i < count; i++)
        {
            var first = i / Columns * Columns;
            var inRow = Math.Min(Columns, count - first);
            var hasGrand = isGrand && first + inRow == count;
            var width = (inRow * (cell.X + gap.X)) - gap.X + (hasGrand ? grandCell.X - cell.X : 0);
            var size = hasGrand && i == count - 1 ? grandCell : cell;
            var left = ((i - first) * (cell.X + gap.X)) - (width / 2);

            var icon = _iconParent.Add(new PartsLoginBounusIcon(size, i == set._targetDay, size == grandCell)
            {
                Position = new(left + (size.X / 2), top - (i / Columns * (cell.Y + gap.Y))),
            });
            icon.SetupParmater(new(set._itemData[i], _isAcquired: i < set._targetDay));

            if (i == set._targetDay)
                _nowGetIcon = icon;
        }

        // The glow of today's day lies over its neighbours.
        _nowGetIcon!.BringToFront();
    }

    private static string DateOf(long time) => UnixDatetime.ToDateTime(time).ToString(DispTime, CultureInfo.InvariantCulture);

    private static Sprite BackgroundPicture(Color tint, params Node[] decorations)
        => new("bg_popup_loginbonus") { FillsParent = true, Fit = Fit.Cover, Tint = tint, Children = [.. decorations] };

    private static Sprite Glow() => new("soft_light")
    {
        Anchor = Corner.Top,
        Position = new(0, -260),
        Size = new(900, 620),
        Tint = Palette.Gold * 0.5f,
        IsLight = true,
    };

    private static Lantern LanternAt(int x) => new() { Anchor = Corner.Top, Position = new(x, 0), Scale = new(Math.Abs(x) / 300f) };

    private sealed record Layout(string Title, float TitleDrop, Color Frame, string PresentFrame);
}
