/*
 * Shows one part of one skin with nodes that the constructor builds once and that are afterwards
 * only switched on, filled and switched off. SetSkinGraphic clears what was there, turns on what
 * the chosen part needs and asks the unit store for the pictures. For a part without a case of its
 * own, a routine also loads a figure that moves and puts it in the small picture's place.
 * OnDisabled clears everything again, so SetSkinGraphic has to be called anew before there is
 * something to see.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One part of one skin, as it looks in the game, as large as fits into the given room.</summary>
public sealed class SkinPicture : Node
{
    private static readonly Vector2 figureSize = new(420, 480);

    // On the band of a cut-in, in shares of its size.
    private static readonly Vector2[] sparks =
        [new(-0.36f, 0.2f), new(-0.3f, -0.24f), new(0.36f, 0.02f), new(0.3f, -0.28f), new(0.32f, 0.3f)];

    private readonly Sprite objCutin;
    private readonly Sprite band;
    private readonly Sprite imgBack;
    private readonly Sprite imgMain;
    private readonly LoadedFigure figure;

    public SkinPicture(Vector2 room)
    {
        (Size, IsTouchable) = (room, false);
        var side = Math.Min(room.X, room.Y);
        // The tighter direction decides, so the figure keeps its proportions. A room of 280 by 290
        // gives the smaller of 0.667 and 0.604, and the figure then sits about 123 below the
        // middle.
        var scale = Math.Min(room.X / figureSize.X, room.Y / figureSize.Y);
        Children =
        [
            objCutin = new Sprite("plate") { Size = new(room.X, side * 0.6f), Rotation = 6, Tint = Palette.Ink },
            imgBack = new Sprite { Size = new(side * 0.8f) },
            imgMain = new Sprite { Fit = Fit.Inside },
            figure = new LoadedFigure { Position = new(0, -204 * scale), Scale = new(scale) },
        ];

        band = objCutin.Add(new Sprite("plate") { Size = objCutin.Size - new Vector2(8) });

        foreach (var place in sparks)
            objCutin.Add(new Sprite("spark") { Position = objCutin.Size * place, Size = new(side * 0.13f), Tint = Palette.Cream });

        ResetSprite();
    }

    /// <param name="unit">Gives the character and the colour.</param>
    /// <param name="part">Which picture.</param>
    /// <param name="skin">0 for the unit's own.</param>
    public void SetSkinGraphic(UnitBubbleData unit, Skin_Parts part, int skin)
    {
        var (store, character) = (UnitResources.instance!, unit.getUnitCharacterID());
        // Zero or less falls back to the skin that the unit's outfit has for this very part.
        skin = skin > 0 ? skin : Outfit.DefaultOf(unit)[part];
        // This must come before the new routine starts: it stops a figure that is still loading
        // from an earlier call, which would otherwise take the place of the new picture.
        ResetSprite();
        imgMain.IsActive = true;
        // The main picture gets the whole room, the others the square of the bubble: 224 by 224 in
        // a room of 280 by 290.
        imgMain.Size = part == Skin_Parts.Main ? Size : imgBack.Size;

        switch (part)
        {
            case Skin_Parts.Main:
                store.getSpriteMainUnit(character, skin, LatePicture.For(imgMain));
                break;
            case Skin_Parts.Bubble:
                imgBack.IsActive = true;
                store.getSpriteUnit(character, skin, LatePicture.For(imgMain), unitdetail: true);
                store.getSpriteBubble(unit.getUnitID(), LatePicture.For(imgBack), unitdetail: true);
                break;
            case Skin_Parts.Cutin:
                (objCutin.IsActive, band.Tint) = (true, Color.Lerp(Palette.OfBubble(unit.getBubbleColor()), Palette.Cream, 0.2f));
                store.getSpriteCutinUnitIcon(character, skin, LatePicture.For(imgMain));
                break;
            default:
                store.getSpriteSDUnit(character, skin, LatePicture.For(imgMain));
                Run(IEShowFigure(character, skin));
                break;
        }
    }

    protected override void OnDisabled() => ResetSprite();

    private void ResetSprite()
    {
        StopRoutines();
        imgMain.Source = imgBack.Source = null;
        objCutin.IsActive = imgBack.IsActive = imgMain.IsActive = figure.IsActive = false;
    }

    // The small picture stands in until the figure that shoots has come.
    private IEnumerator IEShowFigure(int character, int skin)
    {
        yield return figure.Show(character, skin);

        // Without a figure the routine ends here, and the small picture simply stays.
        if (figure.Figure is not { } living)
            yield break;

        (imgMain.IsActive, figure.IsActive) = (false, true);
        living.Play("02_kamae_common");
    }
}
