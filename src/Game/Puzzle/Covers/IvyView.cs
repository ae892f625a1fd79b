using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>The vines over the board. Their buds hide bubbles, sway, and burst into flower when the vine is cut.</summary>
public sealed class IvyView(PazzleManager play) : Node
{
    private readonly Dictionary<PazzleIvy, Vine> vines = [];

    public override void Update(float seconds)
    {
        Position = (Vector2)play.pazzle.Position * PieceView.Unit;

        foreach (var ivy in play.pazzle.Ivies)
        {
            if (!vines.ContainsKey(ivy))
                vines[ivy] = Add(new Vine(play.pazzle, ivy));
        }

        foreach (var (ivy, vine) in vines)
        {
            if (play.pazzle.Ivies.Contains(ivy))
                continue;

            vine.Wither();
            vines.Remove(ivy);
        }
    }

    private sealed class Vine : Node
    {
        private readonly PazzleIvy ivy;
        private readonly Vector2 home;
        private readonly List<PazzleBub> buds = [];
        private float age;
        private float push;
        private float lastBack;

        public Vine(PazzleArray board, PazzleIvy ivy)
        {
            this.ivy = ivy;

            // From the wall to the middle of the cells that it covers.
            var way = ivy.IsRight ? -1 : 1;
            var first = ivy.IsRight ? board.RowLength(ivy.PosY) - 1 : 0;
            var middle = first + (way * (PazzleIvy.Length / 2));
            home = (Vector2)board.MathPosition(middle, ivy.PosY) * PieceView.Unit;
            Scale = new(board.BubbleScale);
            Add(new Sprite("piece_ivy") { IsFlippedX = ivy.IsRight });

            foreach (var bud in ivy.Buds)
            {
                var place = (bud - (PazzleIvy.Length / 2)) * way * Const.bubbleSizeX * PieceView.Unit;
                buds.Add(Add(new PazzleBub { Position = new(place, 0) }));
            }

            Settle();
        }

        public void Wither()
        {
            foreach (var bud in buds)
                bud.SetBreakAnim();

            After(0.4f, () => this.FadeTo(0, 0.6f).Then(Destroy));
        }

        public override void Update(float seconds)
        {
            age += seconds;

            // Buds lean against the motion of their vine.
            push += ((Math.Clamp((ivy.Back - lastBack) * 300, -25, 25)) - push) * Math.Min(1, seconds * 10);
            lastBack = ivy.Back;

            for (var i = 0; i < buds.Count; i++)
                buds[i].Rotation = (MathF.Sin((age * 1.7f) + (i * 1.3f)) * 5) + (ivy.IsRight ? push : -push);

            Settle();
        }

        private void Settle()
            => Position = home + new Vector2(ivy.Back * PieceView.Unit * (ivy.IsRight ? 1 : -1), 0);
    }
}
