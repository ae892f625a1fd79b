using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Garden;

/// <summary>The welcome of a new fry: the gardener's two lines, then the fry comes up in a shower of leaves.</summary>
public sealed class GoldfishEffects : Node
{
    private readonly GetGoldFish_CharacterTalk objTalk;
    private readonly GardenSign objGet;

    public GoldfishEffects()
    {
        Fill();
        Children = [objTalk = new GetGoldFish_CharacterTalk(), objGet = new GardenSign("goldfish_get") { Anchor = Corner.Bottom }];
    }

    /// <summary>The screen behind takes no taps meanwhile.</summary>
    public IEnumerator IEGetNewFishAnim(PlantRoom room)
    {
        CatchesTouch = true;
        yield return objTalk.IECharacterTalk();
        objGet.Position = room.HeadPlace;
        room.Figure.Cheer(3);
        yield return objGet.IEPlay("ようこそ！");
        CatchesTouch = false;
    }
}
