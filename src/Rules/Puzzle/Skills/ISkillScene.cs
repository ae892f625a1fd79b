using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>What skills and special bubbles show and ask of their scene. Without one they act at once.</summary>
public interface ISkillScene
{
    /// <summary>The gauge has gained or lost energy.</summary>
    void OnGauge(int change) { }

    /// <summary>Energy leaves a burst bubble; it arrives after <see cref="PazzleSkillManager.OrbTime"/>.</summary>
    void OnOrb(PazzleBubble from, int energy) { }

    /// <summary>Tells the server of the use, and waits for its answer.</summary>
    IEnumerator IELog() => PlayClock.Nothing;

    IEnumerator IECutin() => PlayClock.Nothing;

    /// <summary>Plays one of the unit's effects at a place of the field; returns its seconds, 0 if the unit has none.</summary>
    float Play(SkillEffect effect, Vector2 place) => 0;

    /// <summary>An effect that takes the whole board has darkened it.</summary>
    bool IsDark => false;

    /// <summary>The sub effect rides on the loaded bubble until that has landed.</summary>
    void OnCharged() { }

    /// <summary>A shot leaves while a skill's effect holds.</summary>
    void OnChargedShot() { }

    /// <summary>A piece that is no bomb bubble bursts in a blast.</summary>
    void OnBlasted(PazzleBubble piece) { }

    /// <summary>The camera jolts; nobody waits for it.</summary>
    void OnQuake() { }
}

/// <summary>The effects that a unit can bring to its skill.</summary>
public enum SkillEffect
{
    Main,
    Sub,

    /// <summary>Over each piece that the skill breaks.</summary>
    Break,

    /// <summary>Over each piece that the skill changes.</summary>
    Change,

    /// <summary>At the launcher, as the skill's bubble arrives.</summary>
    BubbleChange,
}
