using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>A living figure whose pictures are fetched first. Its position is the ground between its feet.</summary>
public sealed class LoadedFigure : Node
{
    private string look = "";

    // Counts the requests, so that a slow one doesn't replace the figure of a later one.
    private int requests;

    public LoadedFigure() => IsTouchable = false;

    public Figure? Figure { get; private set; }

    /// <summary>
    /// Ends when the figure shows, or when another was asked for. One whose pictures can't be had is replaced by the stand-in,
    /// or stays away.
    /// </summary>
    public IEnumerator Show(int character, int skin)
    {
        var request = ++requests;

        foreach (var wanted in new[] { LookOf(character, skin), LookOf(UnitResources.Emp_CharaId, UnitResources.Emp_SkinId) })
        {
            if (wanted == look || AssetBundleManager.instance is not { } assets)
                yield break;

            yield return assets.IECachAssetBundle(null, AB_Category.Chara, wanted);

            if (request != requests)
                yield break;

            if (Pictures.Shared.Find($"{wanted}_body") is null)
                continue;

            look = wanted;
            Figure?.Destroy();
            Figure = Add(new Figure(look));
            yield break;
        }
    }

    private static string LookOf(int character, int skin) => string.Format(null, UnitResources.AbName.SD, character, skin);
}
