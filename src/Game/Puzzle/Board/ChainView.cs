using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Board;

/// <summary>All chains and keyholes over the board: links that tremble, and rattle down one after the other when their chain breaks.</summary>
public sealed class ChainView(PazzleManager play) : Node
{
    private readonly Dictionary<PazzleChainMain, Link[]> chains = [];
    private readonly Dictionary<PazzleBubble, Keyhole> keyholes = [];

    public override void Update(float seconds)
    {
        if (play.order.Stage.chain.Count == 0)
            return;

        Position = (Vector2)play.pazzle.Position * PieceView.Unit;

        foreach (var chain in play.pazzle.Chains)
        {
            if (!chains.ContainsKey(chain))
                chains[chain] = [.. chain.Cells.Select((cell, i) => Add(new Link(play, chain.chainmainType, cell, i)))];
        }

        foreach (var (chain, links) in chains)
        {
            if (play.pazzle.Chains.Contains(chain))
                continue;

            foreach (var link in links)
                link.Break();

            chains.Remove(chain);
        }

        ShowKeyholes();
    }

    private void ShowKeyholes()
    {
        foreach (var piece in play.pazzle.FromAbove())
        {
            if (piece.isChainLock && !keyholes.ContainsKey(piece))
                keyholes[piece] = Add(new Keyhole(play, piece) { Order = 1 });
        }

        foreach (var (piece, keyhole) in keyholes)
        {
            if (piece.isChainLock && !piece.IsGone)
                continue;

            // After an undo another one hangs in its place.
            if (piece.IsGone)
                keyhole.Destroy();
            else
                keyhole.Open();

            keyholes.Remove(piece);
        }
    }

    private sealed class Link : Sprite
    {
        private const float Slant = 60;
        private const float OpenTime = 0.2f;
        private const float RippleTime = 0.04f;
        private const float FallTime = 0.8f;
        private const float Gravity = 1500;

        private readonly PazzleManager play;
        private readonly Rules.Puzzle.Point cell;
        private readonly Vector2 home;
        private readonly int number;
        private float age;
        private float? broken;

        public Link(PazzleManager play, ChainMainType way, Rules.Puzzle.Point cell, int number)
            : base("piece_chain")
        {
            (this.play, this.cell, this.number) = (play, cell, number);
            home = Position = (Vector2)play.pazzle.MathPosition(cell.x, cell.y) * PieceView.Unit;
            Scale = new(play.pazzle.BubbleScale);
            Rotation = way == ChainMainType.ChainLeftDown ? Slant : way == ChainMainType.ChainRightDown ? -Slant : 0;
        }

        /// <summary>Waits for the keyhole to spring open, and for its turn.</summary>
        public void Break() => broken = -OpenTime - (RippleTime * number);

        public override void Update(float seconds)
        {
            age += seconds;

            if (broken is not { } time)
            {
                // A keyhole takes the place of the link under it.
                Alpha = play.pazzle[cell] is { isChainLock: true } ? 0 : 1;
                Position = home + new Vector2(0, MathF.Sin((age * 2.4f) + number) * 1.5f);
                return;
            }

            broken = time += seconds;

            if (time < 0)
                return;

            Source = "piece_chain_broken";
            Alpha = Math.Min(1, 2 * (1 - (time / FallTime)));
            Rotation += (number % 2 == 0 ? 400 : -400) * seconds;
            Position = home + new Vector2((number % 3 - 1) * 90 * time, (260 * time) - (Gravity * time * time / 2));

            if (time >= FallTime)
                Destroy();
        }
    }

    private sealed class Keyhole(PazzleManager play, PazzleBubble piece) : Sprite("piece_keyhole")
    {
        private const float RattleEvery = 5;
        private const float OpenTime = 0.5f;

        private Spring swing = new(speed: 4, softness: 0.12f);
        private float rest = RattleEvery;

        /// <summary>Springs open, and drops off its bubble.</summary>
        public void Open()
        {
            Source = "piece_keyhole_open";
            this.ScaleTo(1.35f, 0.12f, Ease.OutBack).Then(() =>
            {
                this.MoveTo(Position - new Vector2(0, 60), OpenTime, Ease.InBack);
                this.FadeTo(0, OpenTime).Then(Destroy);
            });
        }

        public override void Update(float seconds)
        {
            swing.Update(seconds);
            Rotation = swing.Value.X;

            if (Source != "piece_keyhole")
                return;

            // It falls along with its bubble.
            Position = (Vector2)(piece.FieldPosition - play.pazzle.Position) * PieceView.Unit;
            rest -= seconds;

            if (rest > 0)
                return;

            swing.Push(new Vector2(260, 0));
            rest = RattleEvery * (1 + World!.LookRandom.NextSingle());
        }
    }
}
