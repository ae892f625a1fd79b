using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Events;
using Vivevu.Server.Tables;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Events;

/// <summary>Steps that the tests of all events share.</summary>
internal static class EventGame
{
    extension(TestGame game)
    {
        public PazzleManager Play => game.Find<PazzleView>().Play;

        public EventRow Event(EventType type) => game.Tables.Events.Single(row => row.Type == type);

        public EventRecord Record(EventType type) => game.Account.Events.Records[game.Event(type).Id];

        /// <summary>Changes the player's record in the first run of an event.</summary>
        public TestGame ChangeRecord(EventType type, Action<EventRecord> change)
            => game.Change(account => change(account.Events.For(game.Event(type).Id, run: 0)));

        /// <summary>Waits on the home page for an event's banner, and taps it.</summary>
        public TestGame Enter(EventType type)
        {
            var banner = game.Event(type).Banner;
            game.Until(() => game.Driver.Sight.Visible().OfType<Sprite>()
                .Any(sprite => sprite.Source == banner && Math.Abs(sprite.WorldPosition.X - 375) < 0.5f), 60);
            return game.Wait(0.3f).Tap("375,1132").UntilScene(type == EventType.MiniMap ? SceneName.Quest : SceneName.Event);
        }

        /// <summary>Starts the stage whose popup is open.</summary>
        public TestGame Start() => game.Tap("あそぶ").UntilScene(SceneName.Puzzle);

        /// <summary>Wins the running play, with shots to spare, and leaves its result.</summary>
        public TestGame Win()
        {
            game.Play.rule.bubbleRest += 60;
            game.Play.rule.timeLimit += 120;
            game.Autoplay().Until("つぎへ", 120).Wait(10).Tap("つぎへ");
            return game.UntilScene(EventResources.Selected == EventType.MiniMap ? SceneName.Quest : SceneName.Event);
        }
    }
}
