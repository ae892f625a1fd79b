/*
 * Plays the effects named by the unit's table at places in the field, and tells the caller how
 * long to wait for them. Play looks up the name, starts the motion and its sound, and for some
 * main effects darkens the board. The sub effect has a longer life: Charge ties it to the loaded
 * bubble, LateUpdate carries it along, and it is hidden once that bubble is set or gone. FilesOf
 * lists the same names, so that they can be loaded before the constructor uses them.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;
using static Vivevu.Rules.Puzzle.PazzleSkillManager;

namespace Vivevu.Puzzle.Skills;

/// <summary>The effects that the unit table names for the partner's skill, played in the field with their sounds.</summary>
public sealed class SkillEffects : Node
{
    private const float BlastSize = 0.42f;

    private readonly PazzleManager play;
    private readonly UnitBubbleData unit;
    private readonly PazzleSoundManager sound;
    private readonly EffectPlayers players;

    // Dims the board behind an effect that takes the whole of it.
    private readonly Panel skillBackGround = new() { Size = new(900, 1700), Tint = Palette.Night, Alpha = 0 };
    /// <summary>
    /// What sounded last and at which clock step, by which Sound drops repeats.
    /// </summary>
    private (string Name, long Step) lastSound;

    // The bubble on which the sub effect rides.
    private PazzleBubble? charged;

    public SkillEffects(PazzleManager play, UnitBubbleData unit)
    {
        (this.play, this.unit, sound) = (play, unit, new PazzleSoundManager(play));
        Add(skillBackGround);
        players = Add(new EffectPlayers());

        foreach (var name in FilesOf(unit))
            players.Hide(name);

        // The type pattern binds before the &&, so both skill types also need a main effect to
        // carry the number.
        if (play.player.skillId is SkillType.AddBubble or SkillType.AddTime && unit.getUnitEffectName().Length > 0)
            ShowNumber(play.unit.SkillParam0);
    }

    public bool IsDark => skillBackGround.Alpha > 0;

    public static IEnumerable<string> FilesOf(UnitBubbleData unit)
        => Enum.GetValues<SkillEffect>().Select(effect => NameOf(unit, effect)).Where(name => name.Length > 0);

    /// <summary>Returns the seconds until the effect has done its work: its first state, if it has states.</summary>
    public float Play(SkillEffect effect, Vector2 place)
    {
        // An effect without a name or a player takes no time, so the caller goes straight on.
        if (NameOf(unit, effect) is not { Length: > 0 } name || players.PlayerOf(name) is not { } player)
            return 0;

        player.IsActive = true;

        // Effects on single pieces are scaled with the bubbles; the rest go through Start, which
        // places their parts and may turn them.
        if (effect is SkillEffect.Break or SkillEffect.Change)
            player.Burst(place, size: play.pazzle.BubbleScale);
        else
            Start(player, place);

        Sound(name);
        // With states of 0.8 and 1.2 seconds this gives 0.8; without states it is the length of
        // the whole motion.
        var seconds = player.Sheet.States is [var first, ..] ? first.Length : player.Sheet.Length;

        // Doubling the wave and capping it holds the dark level: a wave of 0.2 gives 0.4, and from
        // 0.275 on it stays at 0.55. A skill that works through a special bubble leaves the board
        // bright.
        if (effect == SkillEffect.Main && play.skill.SkillBubble is null)
            skillBackGround.Change(seconds, share => skillBackGround.Alpha = Math.Min(0.55f, 2 * Ease.Wave(share)), Ease.Linear);

        return seconds;
    }

    /// <summary>
    /// Expects a bubble to be loaded already if the unit has a sub effect.
    /// </summary>
    public void Charge()
    {
        if (unit.getUnitEffectSubName().Length == 0)
            return;

        charged = play.player.bubble;
        Play(SkillEffect.Sub, PieceEffects.Place(charged!));
    }

    /// <summary>
    /// Ends only the sound. The effect itself stays on the flying bubble until LateUpdate lets go
    /// of it.
    /// </summary>
    public void Release() => sound.StopSkillSE(charged is null ? null : unit.getUnitEffectSubName());

    public void Blast(PazzleBubble piece)
        => players.Burst("eff_skill_bomb_a", PieceEffects.Place(piece), BlastSize * play.pazzle.BubbleScale);

    public override void LateUpdate(float seconds)
    {
        if (charged is null)
            return;

        players.PlayerOf(unit.getUnitEffectSubName())?.Position = PieceEffects.Place(charged);

        // Keeps riding while the bubble is neither set in the board nor gone.
        if (charged is { isPazzleSet: false, IsGone: false })
            return;

        players.Hide(unit.getUnitEffectSubName());
        charged = null;
    }

    private static string NameOf(UnitBubbleData unit, SkillEffect effect) => effect switch
    {
        SkillEffect.Main => unit.getUnitEffectName(),
        SkillEffect.Sub => unit.getUnitEffectSubName(),
        SkillEffect.Break => unit.getUnitEffectBreakName(),
        SkillEffect.Change => unit.getUnitEffectChangeName(),
        _ => unit.getUnitEffectBubbleChangeName(),
    };

    // Effects are drawn for the right side. Of one in several parts, "_sub" covers the whole board and "_black" the whole row.
    private void Start(MotionPlayer player, Vector2 place)
    {
        // Swaps the prefix: a motion "eff_skill_x" has parts that begin with "PB_skill_x".
        var parts = "PB" + player.Name["eff".Length..];
        // The parts are placed relative to the player, so its own place is subtracted to get to
        // the middle of the board.
        player.Find($"{parts}_sub")?.Position = Field.BoardMiddle.ToPixels() - place;
        player.Find($"{parts}_black")?.Position = new Vector2(-place.X, 0);
        players.Play(player.Name, place, turn: play.player.skillId == SkillType.BreakBubble_Left ? 180 : 0);
    }

    // Thirty pieces that break together sound once.
    private void Sound(string name)
    {
        // Only the latest name is remembered, so two effects in the same step each get their
        // sound.
        if (lastSound != (name, play.clock.Steps))
            play.clock.Start(sound.IEPlaySkillSE(name));

        lastSound = (name, play.clock.Steps);
    }

    private void ShowNumber(int number)
    {
        var (ones, tens) = play.player.skillId == SkillType.AddTime
            ? ("PB_skill_timer_number_ones", "PB_skill_timer_number_tens")
            : ("PB_skill_bubble_num_one", "PB_skill_bubble_num_ten");

        var effect = players.PlayerOf(unit.getUnitEffectName());
        // The number 27 shows 7 here and 2 in the tens; 5 shows as 05, and hundreds are dropped.
        effect?.Find<Sprite>(ones)?.Source = $"RB_skill_timer_number_{number % 10}";
        effect?.Find<Sprite>(tens)?.Source = $"RB_skill_timer_number_{number / 10 % 10}";
    }
}
