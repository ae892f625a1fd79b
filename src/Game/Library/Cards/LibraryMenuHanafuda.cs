/*
 * Leads from the host's greeting to the list of card sets. Loading hides all three parts, fetches
 * the sets and item pictures, and makes the host ready. Once the menu starts, the tutorial, the
 * talk and the fade follow one another, and only then do the list and its toggle appear. The
 * toggle opens a popup whose answer comes back through isViewAll, which keeps the button's text
 * and the list's filter in step.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>The flower cards: a greeting of their host, then the sets. The menu list hosts it too.</summary>
[Template("Prefab/LibraryMenu/Menu/Library_07_Hanafuda")]
public sealed class LibraryMenuHanafuda : LibraryMenuBase
{
    private readonly CardHost host;
    private readonly ReuseScrollLibraryHanafuda scroll;
    private readonly GameButton toggle;

    public LibraryMenuHanafuda()
    {
        AddRoom();
        host = Add(new CardHost());
        scroll = AddList(new ReuseScrollLibraryHanafuda());

        toggle = Add(new TitleBar("花札", OnBackMenu)).Add(new GameButton("", ButtonTone.Jade, OnOpenSort)
        {
            Anchor = Corner.TopRight,
            Position = new(-98, -44),
            Size = new(172, 64),
        });
    }

    /// <summary>All sets are listed, not only the complete ones.</summary>
    public bool isViewAll
    {
        get;
        set
        {
            field = value;
            toggle.Text = value ? "すべての組" : "そろった組";
            scroll.SetViewAll(value);
        }
    }

    public override IEnumerator IEOnLoading()
    {
        scroll.IsActive = toggle.IsActive = host.IsActive = false;
        var itemPictures = ItemResources.LoadItemSprites();
        // InitScroll just stores the rows that the request brings.
        yield return StaticAPI.IEGetHanafudaList(this, scroll.InitScroll);
        yield return itemPictures;

        // Must follow the request, because setting this is what puts the stored rows on show.
        isViewAll = true;
        yield return host.IELoad();
    }

    public override void OnMenuStart() => Run(IEGreet());

    protected override IEnumerator IETutorial() => Tutorial.IEFirstVisit(Tutorial.MenuID.Hanafuda);

    private static void OnBackMenu()
    {
        // The host may still be speaking when the player leaves.
        SoundManager.VoiceStop();

        // Without a library scene the menu list is the host, so the way back leads there.
        if (scene is null)
            NextMenu("MenuList_00_Top");
        else
            OpenTop();
    }

    private IEnumerator IEGreet()
    {
        // The host stays hidden until the tutorial is over.
        yield return IETutorial();

        (host.IsActive, host.Alpha) = (true, 1);
        yield return host.IECharaTalk();
        yield return host.FadeTo(0, 0.15f);

        (host.IsActive, scroll.IsActive, toggle.IsActive, scroll.Alpha) = (false, true, true, 0);
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_PAGE);
        scroll.FadeTo(1, 0.2f);
    }

    private void OnOpenSort() => PopupManager.Show<PopupHanafudaSort>().SetCloseAction(SetIsAllView, isViewAll);

    private void SetIsAllView(bool isAll) => isViewAll = isAll;
}
