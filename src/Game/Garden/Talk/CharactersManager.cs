using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A resident who happens to be in the garden when the player comes, says a line, and leaves at a tap.</summary>
public sealed class CharactersManager : Node
{
    private const float FigureScale = 0.56f;
    private const float StaysAtLeast = 2;

    private static readonly GoldFishCharaID[] charaList =
        [GoldFishCharaID.Vivevu, GoldFishCharaID.Quorrin, GoldFishCharaID.Brennix_1_2, GoldFishCharaID.Drumvole, GoldFishCharaID.Fenst];

    private bool iscanClose;

    public CharactersManager()
    {
        // Places count from the middle of the design's screen, which stands on the lower edge like the garden itself.
        (Anchor, Position, IsActive) = (Corner.Bottom, new(-44, 667), false);
        Touch.Clicked = _ => OnClickCharacter();
    }

    public enum GoldFishCharaID
    {
        Vivevu,
        Quorrin,
        Brennix_1_2,
        Pokwel,
        Drumvole,
        Fenst,
        Hestrim_Golmer,
        Yelt,
    }

    public void InitCharaTalk() => InitCharaTalk(charaList[World!.Random.Next(charaList.Length)]);

    public void InitCharaTalk(GoldFishCharaID chara_id)
    {
        var guests = GuestsOf(chara_id);
        IsActive = IsTouchable = true;

        foreach (var (character, place) in guests)
        {
            ShippedPictures.Use($"skin_sd_{character:D4}_0001");
            Add(new Figure(character) { Position = place, Scale = new(FigureScale), CatchesTouch = true }).Hop();
        }

        var txtBalloon = Add(new BalloonText(480) { Position = new(30, (guests is [var first, ..] ? first.Place.Y : 0) + 270) });
        txtBalloon.Open(TextTable.Get($"gold_fish_chara_talk_{(int)chara_id}"), BalloonText.Point.BottomRight);

        foreach (var balloon in txtBalloon.Children)
            balloon.CatchesTouch = true;

        After(StaysAtLeast, () => iscanClose = true);
    }

    public void Leave()
    {
        if (!IsActive || !IsTouchable)
            return;

        IsTouchable = false;
        this.FadeTo(0, 0.2f).Then(() => IsActive = false);
    }

    private static (int Character, Vector2 Place)[] GuestsOf(GoldFishCharaID id) => id switch
    {
        GoldFishCharaID.Vivevu => [(1, new(200, -85))],
        GoldFishCharaID.Quorrin => [(30, new(200, -100))],
        GoldFishCharaID.Brennix_1_2 => [(10, new(200, -200)), (24, new(-200, -200))],
        GoldFishCharaID.Drumvole => [(3, new(200, -300))],
        GoldFishCharaID.Fenst => [(6, new(200, -300))],
        GoldFishCharaID.Hestrim_Golmer => [(28, new(200, -100))],
        _ => [],
    };

    private void OnClickCharacter()
    {
        if (iscanClose)
            Leave();
    }
}
