/*
 * Plays an effect whenever the button that is this node's parent is clicked. The node subscribes
 * when it is created, and each click then picks the cue by type: the shared button cue, or one of
 * the three cue properties. Under a parent that is no button it stays idle.
 */
using Vivevu.Engine;

namespace Vivevu.Assets.Sound;

/// <summary>A child of a button that lets its clicks be heard. Nothing has one; the game uses <see cref="Ui.SoundButton"/>.</summary>
public sealed class ButtonSound : Node
{
    public enum Type
    {
        Yes,
        No,
        Other,
        Other_Pack1,
        Other_String,
    }

    public Type type { get; init; }
    public SE_PACK00.Cue cue { get; init; }
    public SE_PACK01.Cue cuePack1 { get; init; }
    public string cueString { get; init; } = "";

    protected override void OnCreated()
    {
        if (Parent is Button button)
            button.Clicked += SendSE;
    }

    private void SendSE()
    {
        switch (type)
        {
            case Type.Yes or Type.No:
                SoundManager.PlaySe(SoundManager.ButtonSECue);
                break;
            // A cue left at silence fails this guard and matches no other case, so nothing is
            // played.
            case Type.Other when cue != SoundManager.DummySECue:
                SoundManager.PlaySe(cue);
                break;
            case Type.Other_Pack1 when cuePack1 != SE_PACK01.Cue.SILENCE:
                SoundManager.PlaySe(cuePack1);
                break;
            // No guard is needed here, as PlaySe drops null and empty names itself.
            case Type.Other_String:
                SoundManager.PlaySe(cueString);
                break;
        }
    }
}
