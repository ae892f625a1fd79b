/*
 * Adds a coloured bubble with a face and a row of rarity stars for each known unit; the nodes are
 * placed at once, while their pictures are requested separately and arrive through LatePicture.
 * Show adds to what is there and clears nothing.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>The four characters whose bubbles come in a stage, in the colours of this play.</summary>
public sealed class StageFaces : Node
{
    /// <summary>
    /// Four units are centred at x -117, -39, 39 and 117; a skipped unit leaves its gap, because
    /// the index sets the place.
    /// </summary>
    private const float Distance = 78;

    /// <param name="units">Unit ids; an unknown one leaves its place empty.</param>
    public void Show(IReadOnlyList<int> units, IReadOnlyList<string> colours)
    {
        for (var i = 0; i < units.Count; i++)
        {
            if (!LoadedTables.Unit.dataMaster.TryGetValue(units[i], out var unit)
                || UnitResources.instance?.getUnitData(units[i]) is not { } data)
                continue;

            var bubble = new Sprite { Position = new((i - 1.5f) * Distance, 8), Size = new(74) };
            var face = bubble.Add(new Sprite { FillsParent = true });
            Add(bubble);
            Add(new TiledImage("icon_rarity")
            {
                Position = new((i - 1.5f) * Distance, -38),
                Size = new(16),
                tileCountX = unit.rare,
                space = new(-3, 0),
            });

            // Colours go by the unit's index, so the list must reach as far as the last known
            // unit.
            if (AssetBundleManager.instance is { } assets)
                assets.GetAssetBundle<Picture>(assets, LatePicture.For(bubble), AB_Category.Chara, colours[i]);

            UnitResources.instance?.getSpriteUnit(data.characterNumber, data.bubbleImage, LatePicture.For(face));
        }
    }
}
