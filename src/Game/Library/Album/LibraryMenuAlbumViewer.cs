/*
 * Shows the still that the album left in the scene's selectItem, over a dark ground with its
 * chapter and story on a plate. Loading reads the selection anew, sets the title and then waits
 * for the picture's bundle. Going back opens the album menu again.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>One still on the whole screen.</summary>
[Template("Prefab/LibraryMenu/Menu/Library_06_AlbumViewer")]
public sealed class LibraryMenuAlbumViewer : LibraryMenuBase
{
    private readonly Sprite imgStill;
    private readonly Label labelTitle;

    public LibraryMenuAlbumViewer()
    {
        Add(new Panel { FillsParent = true, Tint = Palette.Night });
        imgStill = Add(new Sprite { Name = "still", FillsParent = true, Fit = Fit.Inside });
        var plate = Add(new Sprite("panel_violet") { Anchor = Corner.Bottom, Position = new(0, 92), Size = new(620, 128) });
        labelTitle = plate.Add(new Label("", TextStyles.BodyOutlined) { Size = new(560, 90) });

        Add(new ScreenBackButton(OnBackMenu));
    }

    public override IEnumerator IEOnLoading()
    {
        // Covers a missing scene, an empty selection and an item of another kind alike: the title
        // and picture then stay as they were.
        if (scene?.selectItem is not ReuseScrollLibraryAlbumDataOnce still)
            yield break;

        labelTitle.Text = $"「{still.Story.chapter_name}」\n{still.Story.story_name}";
        yield return AssetBundleManager.instance!.IEGetAssetBundle(LatePicture.For(imgStill), AB_Category.Main, still.event_stil);
    }

    private static void OnBackMenu() => SceneInitializeLibrary.OpenMenu(SceneInitializeLibrary.MenuIndex.Library_05_Album);
}
