using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.MixingShop;

/// <summary>One of the shop's people, with a shadow. Its position is the ground under its feet.</summary>
public sealed class HostFigure : Node
{
    private readonly LoadedFigure figure;

    public HostFigure(int character)
    {
        Character = character;
        (Pivot, Size) = (Corner.Bottom, new(280, 400));
        Children = [new Sprite("mix_shadow") { Anchor = Corner.Bottom }, figure = new LoadedFigure { Anchor = Corner.Bottom }];
    }

    public int Character { get; }

    public IEnumerator Load() => figure.Show(Character, skin: 1);

    /// <summary>Takes a pose such as "body02_face04"; none is the calm one. The figures have one body, so only the face counts.</summary>
    public void ShowFace(string? pose) => Play(pose?[^2..] switch
    {
        "02" or "03" => "face_joy",
        "04" or "05" => "face_blink",
        "06" or "07" => "face_wow",
        _ => "01_wait_common",
    });

    /// <summary>Plays a state of the motion "figure".</summary>
    public void Play(string state) => figure.Figure?.Play(state, fade: 0.15f);

    /// <summary>Gives way for a moment, keeping its face.</summary>
    public void Nudge()
    {
        figure.StopMotions();
        figure.Change(0.35f, share => figure.Scale = Vector2.One + (new Vector2(0.07f, -0.09f) * Ease.Punch(share)));
    }
}
