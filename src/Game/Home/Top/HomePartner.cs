using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The player's partner. Its position is the ground under its feet.</summary>
public sealed class HomePartner : Node
{
    private const float FigureScale = 1.36f;

    private Figure? figure;
    private string look = "";

    public HomePartner()
    {
        Pivot = Corner.Bottom;
        Size = new(400, 560);
        Add(new Sprite("soft_light") { Anchor = Corner.Bottom, Position = new(0, 4), Size = new(420, 76), Tint = Palette.Ink * 0.6f });
        Touch.Clicked = _ => OnTapped();
    }

    /// <summary>Raised when the player taps the partner.</summary>
    public Action? Tapped { get; set; }

    /// <summary>Loads a unit in its chosen skin, and ends when it shows.</summary>
    public IEnumerator Show(UnitBubbleData unit)
    {
        var wanted = LookOf(unit.getUnitCharacterID(), unit.getSelectUnitSDImageNumber());

        // The same look is not loaded twice, and without an asset manager the partner stays as it
        // is.
        if (AssetBundleManager.instance is not { } assets || (wanted == look && figure is not null))
            yield break;

        yield return assets.IECachAssetBundle(null, AB_Category.Chara, wanted);

        if (Pictures.Shared.Find($"{wanted}_body") is null)
        {
            wanted = LookOf(UnitResources.Emp_CharaId, UnitResources.Emp_SkinId);
            yield return assets.IECachAssetBundle(null, AB_Category.Chara, wanted);
        }

        // Keeps the look really shown. After a fallback it differs from the wanted one, so the
        // next call tries that again.
        look = wanted;
        figure?.Destroy();
        figure = Add(new Figure(look) { Anchor = Corner.Bottom, Scale = new(FigureScale), IsTouchable = false });
    }

    public void Cheer() => figure?.Hop();

    private static string LookOf(int character, int skin) => string.Format(null, UnitResources.AbName.SD, character, skin);

    private void OnTapped()
    {
        Cheer();
        Tapped?.Invoke();
    }
}
