/*
 * Shows tutorial pages side by side in a snapping scroll, with one text label and one row of
 * buttons shared by all pages. A Setup overload stores the close action and calls Build, which
 * lays out the pictures and shows page 0. From then on the scroll reports each page change to
 * OnUpdateScrollIndex, which refreshes text, arrows and buttons. Closing destroys the popup and
 * then runs the stored action.
 */
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>Pages with a picture and a few words each. It can be closed once the last one was seen.</summary>
[Template("Tutorial")]
public sealed class PopupTutorial : ColumnPopup
{
    private const float CloseDelay = 0.35f;

    private static readonly Vector2 pageSize = new(BodyWidth, 340);
    private static readonly Vector2 pictureSize = new(560, 340);

    private readonly SnapScroll scroll;
    private readonly Label text;
    private readonly GameButton next;
    private readonly GameButton objClose;
    private IReadOnlyList<string> txts = [];
    private Action? closeAction;

    public PopupTutorial()
        : base("あそびかた")
    {
        var frame = Body.Add(new Node { Name = "pages", Size = pageSize });
        var left = new IconButton("arrow_left") { Name = "left", Anchor = Corner.Left, Size = new(72), Order = 1, Sound = null };
        var right = new IconButton("arrow_right") { Name = "right", Anchor = Corner.Right, Size = new(72), Order = 1, Sound = null };

        scroll = new SnapScroll
        {
            Size = pageSize,
            smooth = 12,
            btnLeft = frame.Add(left),
            btnRight = frame.Add(right),
            pageControll = Body.Add(new PageControll("dot", "dot_on")),
            onChangeIndex = OnUpdateScrollIndex,
        };
        frame.Add(scroll);

        text = AddText(style: TextStyles.Speech);
        text.Size = new(BodyWidth, 90);
        next = Buttons.Add("つぎへ", ButtonTone.Indigo, scroll.IndexRight);
        objClose = Buttons.AddBack("閉じる", Close, ButtonTone.Jade);

        // The page that turns is heard, not the button.
        (next.IsActive, next.Sound) = (false, null);
    }

    /// <summary>
    /// A key without data builds no pages. Tutorial.OpenPopup asks the same table before it shows
    /// the popup.
    /// </summary>
    public void Setup(string key, Action? closeAction)
    {
        this.closeAction = closeAction;

        if (TutorialTableManager.instance?.GetData(key) is { } pages)
            Build(pages.image, pages.txt_key);
    }

    /// <summary>
    /// One picture makes a single page, so the close button is there at once and "next" stays
    /// hidden.
    /// </summary>
    public void Setup(TutorialTable.ParamGim gimmick, Action? closeAction)
    {
        this.closeAction = closeAction;
        Title = "あたらしい しかけ";
        Build([gimmick.image], [gimmick.txt_key]);
    }

    public void OnUpdateScrollIndex(int index)
    {
        // Pages are counted by pictures, so a page beyond the last text shows an empty label
        // instead of failing.
        text.Text = index < txts.Count ? TextTable.Get(txts[index]) : "";
        text.Change(0.25f, share => text.Alpha = share);

        // With three pages this first holds at index 2. The close button then stays active when
        // the player turns back, and the second test keeps its delay from starting again.
        if (index >= scroll.pageCountHor - 1 && !objClose.IsActive)
            ShowClose(isAtOnce: index == 0);

        // Has to follow ShowClose, because it reads the state that call may just have changed.
        next.IsActive = !objClose.IsActive;
        scroll.btnLeft!.IsActive = index > 0;
        scroll.btnRight!.IsActive = index < scroll.pageCountHor - 1;
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        // The action is taken out and cleared before it runs, so it can't run twice. It comes
        // last, when this popup is already destroyed, and may therefore open another one.
        var action = closeAction;
        closeAction = null;
        Destroy();
        action?.Invoke();
    }

    // It takes the place of "next": a double tap on that mustn't close the last page unread.
    private void ShowClose(bool isAtOnce)
    {
        (objClose.IsActive, objClose.IsTouchable) = (true, isAtOnce);

        // Over 0.35 seconds the button brightens from half to full alpha, and only then takes a
        // tap.
        if (!isAtOnce)
            objClose.Change(CloseDelay, share => objClose.Alpha = 0.5f + (share / 2)).Then(() => objClose.IsTouchable = true);
    }

    private void Build(IReadOnlyList<string> pictures, IReadOnlyList<string> texts)
    {
        txts = texts;
        scroll.Content.Size = pageSize with { X = pageSize.X * pictures.Count };

        foreach (var (index, name) in pictures.Index())
        {
            // Half a page is added because the position is the picture's centre: page 0 sits at
            // 0.5 page widths, page 1 at 1.5.
            var page = scroll.Content.Add(new Sprite
            {
                Anchor = Corner.Left,
                Position = new((index + 0.5f) * pageSize.X, 0),
                Size = pictureSize,
            });
            // The page is already in place and gets its picture when the bundle delivers it.
            AssetBundleManager.instance?.GetAssetBundle(this, LatePicture.For(page), AB_Category.Main, name);
        }

        // The close button must be off and the page count set before the first update, which
        // decides by both whether page 0 is also the last.
        objClose.IsActive = false;
        scroll.pageCountHor = pictures.Count;
        scroll.Init();
        OnUpdateScrollIndex(0);
    }
}
