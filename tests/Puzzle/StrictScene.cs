using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

/// <summary>Fails where the real view would: when it hears of a piece that it doesn't show.</summary>
internal sealed class StrictScene(int seed) : ContinuesOnce, IPazzleScene
{
    private readonly HashSet<PazzleBubble> shown = [];

    public void OnCreated(PazzleBubble piece) => shown.Add(piece);

    public void OnGone(PazzleBubble piece) => shown.Remove(piece);

    public void OnChanged(PazzleBubble piece, BubbleType before) => Need(piece);

    public void OnTrigger(PazzleBubble piece, string trigger) => Need(piece);

    public void OnThrow(PazzleBubble shot, ShotPath path) => Need(shot);

    public void OnBounce(PazzleBubble shot, bool isWall) => Need(shot);

    public void OnSwallow(PazzleBubble shot, PazzleBubble entrance) => Need(shot);

    public void OnSpit(PazzleBubble shot, PazzleBubble exit, float seconds) => Need(shot);

    public void OnSlide(PazzleBubble piece, System.Numerics.Vector2 from) => Need(piece);

    public void OnHop(PazzleBubble piece, System.Numerics.Vector2 from, float degrees) => Need(piece);

    public void OnShake(PazzleBubble piece, System.Numerics.Vector2 direction, float power) => Need(piece);

    public void OnBreak(PazzleBubble piece, BreakEffect effect) => Need(piece);

    public void OnResize(PazzleBubble piece, float times, float seconds) => Need(piece);

    public void OnVanish(PazzleBubble piece, BreakEffect effect) => Need(piece);

    public void OnFall(PazzleBubble piece) => Need(piece);

    public void OnPoints(PazzleBubble piece, int points) => Need(piece);

    public void OnRescue(PazzleBubble piece) => Need(piece);

    private void Need(PazzleBubble piece)
    {
        if (!shown.Contains(piece))
            Assert.Fail($"seed {seed}: {piece} is not shown");
    }
}
