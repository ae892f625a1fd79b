/*
 * Update remembers the last special bubble the player had loaded, so that the halo can follow it
 * once it is thrown. Each frame the halo takes over the bubble's place, tint and size, and it goes
 * out when the bubble is set, hidden or gone, or the stage is clear. Shadows are dropped only in
 * the Shooting phase, while the bubble moves.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Skills;

/// <summary>What sets a special bubble apart: a wheel of light turns behind it, and in flight it leaves shadows of itself.</summary>
public sealed class SpecialShotGlow : Node
{
    private const float Spin = 300;
    private const float ShadowGap = 0.025f;

    private readonly PazzleManager play;
    private readonly BoardLooks looks;
    private readonly Sprite halo;
    private PazzleBubble? shot;
    private float sinceShadow;

    public SpecialShotGlow(PazzleManager play, BoardLooks looks)
    {
        (this.play, this.looks) = (play, looks);
        halo = Add(new Sprite("skill_halo") { IsActive = false });
    }

    public override void Update(float seconds)
    {
        if (play.player.bubble is { isBaseBubble: false } loaded && play.phase == Phase.Player)
            shot = loaded;

        halo.IsActive = shot is { isBaseBubble: false, isPazzleSet: false, IsHidden: false, IsGone: false } && !play.isClear;

        if (!halo.IsActive)
            return;

        var place = shot!.FieldPosition.ToPixels();
        // Compares with the spot of the last lit frame, so it must be read before the next line
        // moves the halo.
        var hasMoved = place != halo.Position;
        (halo.Position, halo.Tint) = (place, TintOf(shot.Type));
        halo.Scale = new Vector2(play.pazzle.BubbleScale * SizeOf(shot.Type));
        halo.Rotation = (halo.Rotation - (Spin * seconds)) % 360;
        sinceShadow += seconds;

        if (play.phase != Phase.Shooting || !hasMoved || sinceShadow < ShadowGap)
            return;

        sinceShadow = 0;
        Add(new PazzleSkillBubbleShadow(shot, looks.Body(shot)) { Position = place, Scale = new(play.pazzle.BubbleScale) });
    }

    private static float SizeOf(BubbleType kind) => kind switch
    {
        BubbleType.Skill_Bomb => 1.2f,
        BubbleType.Skill_Bomb_Mini => 0.85f,
        _ => 1,
    };

    /// <summary>
    /// Arms are tried from the top and compare by enum order, so the first also takes every kind
    /// that ranks below Skill_Earthquake.
    /// </summary>
    private static Color TintOf(BubbleType kind) => kind switch
    {
        <= BubbleType.Skill_Earthquake or BubbleType.Skill_Fire => new(255, 150, 70),
        BubbleType.Skill_Metal or BubbleType.Skill_Ice => new(190, 235, 255),
        >= BubbleType.Skill_Change and <= BubbleType.Skill_ChangeRight => new(255, 150, 205),
        _ => Palette.Gold,
    };
}
