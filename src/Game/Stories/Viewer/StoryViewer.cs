/*
 * Wires up the parts of a story viewer in its constructor. One StoryFiles serves both the player
 * and its sounds, and finds assets through two lookups. Callers then work through Player and
 * Selecter.
 */
using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>Everything that one story needs: its player, with the files, the sounds and the controls round it.</summary>
[Template(Usual, NeedsSetup = true)]
[Template(ForPrologues, NeedsSetup = true)]
public sealed class StoryViewer : Node
{
    public const string Usual = "adv_viewer";
    public const string ForPrologues = "adv_viewer_prog";

    public StoryViewer()
    {
        Fill();
        var files = Add(new StoryFiles());
        var host = Add(new StorySoundHost { MakeSource = SoundManager.MakeSource, EnableFadeOnData = false });
        files.Lookups.AddRange([StoryFileManager.FindAsset, host.FindAsset]);

        var back = Add(new Panel { Name = "back", FillsParent = true, Tint = Color.Black });
        Player = Add(new ScenarioPlayer(files, new StorySounds(host.OnCreateSoundSystem(), files)));
        // The controls are the player's child, and the only node that SetSimple switches off; back
        // is what SetTransparentBG hides.
        Selecter = new StoryUISelecter([Player.Add(new StoryControls(Player))], back);
    }

    public ScenarioPlayer Player { get; }

    public StoryUISelecter Selecter { get; }
}
