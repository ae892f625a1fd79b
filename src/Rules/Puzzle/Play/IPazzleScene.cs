using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>
/// What a play reports to its scene, and what it asks of it. A scene shows the events and plays their sounds;
/// a play without one runs all the same, since every answer has a plain default.
/// </summary>
public interface IPazzleScene
{
    /// <summary>A popup holds the game.</summary>
    bool IsPaused => false;

    // The play

    void OnPhase(Phase phase) { }

    void OnSound(string cue) { }

    void OnVoice(int number) { }

    void OnFigure(FigureMove move) { }

    void OnCombo(int count) { }

    void OnBonus(int points) { }

    /// <summary>The turn is over and goes to the server's log.</summary>
    void OnTurnLog() { }

    /// <summary>The camera rises to this height over its usual place.</summary>
    void OnLook(float height) { }

    // The pieces

    void OnCreated(PazzleBubble piece) { }

    void OnChanged(PazzleBubble piece, BubbleType before) { }

    void OnTrigger(PazzleBubble piece, string trigger) { }

    /// <summary>The shot flies off along its way.</summary>
    void OnThrow(PazzleBubble shot, ShotPath path) { }

    void OnBounce(PazzleBubble shot, bool isWall) { }

    /// <summary>A piece has a new cell and comes from this place of the board.</summary>
    void OnSlide(PazzleBubble piece, Vector2 from) { }

    /// <summary>A waiting bubble has a new place in the queue, and flies there on an arc that begins at this angle.</summary>
    void OnHop(PazzleBubble piece, Vector2 from, float degrees) { }

    void OnShake(PazzleBubble piece, Vector2 direction, float power) { }

    /// <summary>A piece bursts in the ring of this number round the landed shot.</summary>
    void OnWave(PazzleBubble piece, int ring) { }

    void OnBreak(PazzleBubble piece, BreakEffect effect) { }

    /// <summary>A breaking piece takes so many times its size within so many seconds.</summary>
    void OnResize(PazzleBubble piece, float times, float seconds) { }

    /// <summary>A broken piece has shrunk and fades now.</summary>
    void OnVanish(PazzleBubble piece, BreakEffect effect) { }

    void OnFall(PazzleBubble piece) { }

    void OnPoints(PazzleBubble piece, int points) { }

    void OnRescue(PazzleBubble piece) { }

    void OnGone(PazzleBubble piece) { }

    /// <summary>A tunnel swallows the shot, which will fly out of another one.</summary>
    void OnSwallow(PazzleBubble shot, PazzleBubble entrance) { }

    /// <summary>A swallowed shot has been put before an exit, and flies on after so many seconds.</summary>
    void OnSpit(PazzleBubble shot, PazzleBubble exit, float seconds) { }

    /// <summary>The bee that throws does something; it comes out of a honeycomb.</summary>
    void OnBee(BeeMove move, PazzleBubble? honeycomb) { }

    // What takes its time, and what others decide

    /// <summary>The opening of the play: the look over the board, the rules.</summary>
    IEnumerator IEGameStart() => PlayClock.Nothing;

    /// <summary>The start caption, after the start buffs have been shown.</summary>
    IEnumerator IECallStart() => PlayClock.Nothing;

    /// <summary>The player may aim for the first time; what is new on the board is explained now.</summary>
    void PlayTurorial() { }

    /// <summary>The goal is reached, and the final score not yet counted.</summary>
    IEnumerator IEClearStart() => PlayClock.Nothing;

    /// <summary>
    /// Counts down what is left of the limit; it pays for the last time. An empty board whose points won't suffice even so
    /// isn't won.
    /// </summary>
    IEnumerator IECountRest(int rest, bool isWon) => PlayClock.Nothing;

    /// <summary>Counts the gauge up to the final score.</summary>
    IEnumerator IECountScore() => PlayClock.Nothing;

    /// <summary>The stage is won: cheers, the report to the server, the result.</summary>
    IEnumerator IEGameClear(PazzleManager play) => PlayClock.Nothing;

    /// <summary>
    /// The limit is used up. The scene answers with <see cref="PazzleManager.OnContinue"/> or <see cref="PazzleManager.GiveUp"/>.
    /// </summary>
    void AskContinue(PazzleManager play) => play.GiveUp();

    /// <summary>
    /// The board is empty, but the score has missed its target. The scene offers to begin anew, or answers with the phase
    /// <see cref="Phase._Max"/>.
    /// </summary>
    void AskRetry(PazzleManager play) => play.SetPhase(Phase._Max);

    /// <summary>The play has ended; <see cref="PazzleManager.isClear"/> tells how.</summary>
    void OnEnd(PazzleManager play) { }
}
