using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;
using Vivevu.Tests.Play;
using Vivevu.Units;

namespace Vivevu.Tests.Units;

/// <summary>Kinds 1 to 4 are the first character in its skins 1 to 4, with three, two, four and five stars.</summary>
public class SkinTests
{
    private const string Unsaved = "編集中のスキンの内容は保存されません。";

    [Test]
    public void EachPartShowsInItsPlaceAfterARestart()
    {
        using var game = Dressing(3, 4);
        Wear(game, Skin_Parts.Main, 2);
        Wear(game, Skin_Parts.Cutin, 3);
        Wear(game, Skin_Parts.SD, 4);
        game.Tap("part_Bubble").Tap("skin_3").Tap("もどる").Tap("これに する").Until("いちらん");
        Assert.That(Worn(4), Is.EqualTo(new Outfit(2, 1, 3, 4)), "the bubble wasn't agreed to");

        game.Restart().Until(() => Pictures(game).Contains("skin_sd_0001_0002_body"));
        game.Stage(3).Do("turn").Do("gauge");
        Assert.That(Pictures(game), Has.Member("skin_sd_0001_0004_body"));

        game.Tap("skill").Tap("つかう！").Until(() => Pictures(game).Any(name => name.Contains("cutin") && name.Contains("0001_0003")));
    }

    [Test]
    public void ALookOrAResetLeavesEachUnitItsOwnSkin()
    {
        using var game = Dressing();
        game.Tap("もどる").Tap("この子に する").Until("プリセット");
        Assert.That(Worn(2), Is.EqualTo(new Outfit(2, 2, 2, 2)));

        Wear(game, Skin_Parts.Main, 1);
        game.Settle().Back().Tap("この子に する").Until("プリセット");
        Assert.That(Worn(2).Main, Is.EqualTo(1));

        game.Tap("リセット").Tap("はい").Tap("これに する").Restart(SceneName.Unit);
        Assert.That((Worn(1), Worn(2)), Is.EqualTo((new Outfit(1, 1, 1, 1), new Outfit(2, 2, 2, 2))));
    }

    [Test]
    public void PresetsKeepAnOutfitAndWarnOfUnsavedEdits()
    {
        using var game = Dressing(3);
        Wear(game, Skin_Parts.Bubble, 3);
        game.Tap("2").Tap("保存する").Until("「プリセット2」には").Tap("はい").Tap("3").Tap("読みこむ").Until("「プリセット3」を");
        Assert.That(game.Sees(Unsaved), Is.False);

        game.Tap("はい").Wait(0.5f);
        Assert.That(UnitVartial.select_skin_ids, Is.Default, "never saved");

        game.Tap("おまかせ").Until("お任せ").Tap("はい").Tap("2").Tap("保存する").Tap("いいえ").Tap("読みこむ").Until(Unsaved).Tap("はい");
        game.Tap("これに する").Until("いちらん");
        Assert.That(Worn(1), Is.EqualTo(new Outfit(1, 3, 1, 1)));
    }

    [Test]
    public void ListHoldsEachSkinOnceAlsoThatOfAUnitThatLeft()
    {
        using var game = new TestGame(SceneName.Unit, account =>
        {
            UnitScene.Give(account, [4, 3, 4]);
            account.Units.List.RemoveAll(unit => unit.Kind == 3);
        });
        game.Tap("着せかえ").Tap("この子に する").Tap("part_Main").Until("入手順");
        Assert.That(Listed(), Is.EqualTo([2, 1, 3, 4]));
        Assert.That(game.Sees("next"), Is.False, "four fill one page");

        game.Tap("sort").Tap("レアリティ").Tap("決定").Wait(0.5f).Tap("reverse");
        Assert.That(Listed(), Is.EqualTo([4, 3, 1, 2]));

        game.Hold("skin_3", 0.7f).Until("閉じる");
        Assert.That(game.Find<UnitMainMenuSkinSetSub>().selectId, Is.EqualTo(1), "a long press only looks");

        game.Wait(0.5f).Tap("閉じる").Wait(0.25f).Hold("345,380", 1).Until("閉じる");

        static IEnumerable<int> Listed() => UnitVartial.CurrentSkins.Select(skin => skin.Id);
    }

    [Test]
    public void PickerOffersOnlyCharactersWithTwoUnits()
    {
        using var game = UnitScene.With(7, 5);
        game.ServerSlow().Tap("着せかえ").Until("灯もち コハゼ").Tap("next").Until("風車").Wait(0.5f).Tap("この子に する").Until("プリセット");
        Assert.That(UnitVartial.select_skin_unit.getUnitID(), Is.EqualTo(6));

        game.Change(account => account.Units.List.RemoveAll(unit => unit.Kind is 2 or 7)).Restart(SceneName.Unit);
        game.Tap("着せかえ").Until("まだ いません").Settle().Back().Until("いちらん");
    }

    [Test]
    public void LastUnitOfACharacterCanTakeOffTheSkinOfOneThatLeft()
    {
        using var game = Dressing();
        Wear(game, Skin_Parts.Main, 2);
        game.Tap("これに する").Tap("交換").TapUnit(2).Tap("交換する").Until("もどりません").Tap("交換する").Until("結果").Tap("閉じる").Tap("もどる");

        game.Tap("着せかえ").Tap("この子に する").Tap("リセット").Tap("はい").Tap("これに する").Until("いちらん");

        Assert.That(Worn(1), Is.EqualTo(new Outfit(1, 1, 1, 1)));
    }

    [Test]
    public void FifthSkinIsOnTheNextPageAndLosesItsMarkInAllParts()
    {
        // No character has five skins yet, so this one comes without pictures.
        LoggedErrors.Expect("_0001_0005");
        using var game = UnitScene.With(3, 4).Tap("着せかえ").Until("この子に する").Settle();
        Dictionary<string, object?> skin = new() { [GrowthKey.Skin] = 5, [GrowthKey.IsNew] = 1, [GrowthKey.GetDate] = $"{long.MaxValue}" };
        OwnedSkins.SetUserSkinToAPI([new() { [GrowthKey.Character] = 1, [GrowthKey.Skins] = new List<object?> { skin } }]);

        game.Tap("この子に する").Tap("part_Main").Until("入手順").Settle();
        Assert.That(game.Sees("skin_5"), Is.False);

        game.Tap("next").Wait(1).Expect("N").Tap("skin_5").Tap("決定").Tap("part_Bubble").Tap("next").Wait(1).Expect("skin_5");
        Assert.That((UnitVartial.select_skin_ids.Main, game.Sees("N")), Is.EqualTo((5, false)));
    }

    private static TestGame Dressing(params int[] kinds) => UnitScene.With(kinds).Tap("着せかえ").Tap("この子に する").Until("プリセット");

    private static void Wear(TestGame game, Skin_Parts part, int skin)
        => game.Tap($"part_{part}").Tap($"skin_{skin}").Tap("決定").Until("プリセット");

    private static Outfit Worn(int kind) => Outfit.WornBy(UnitResources.instance!.FindUnitToUnitId(kind)!);

    private static IEnumerable<string> Pictures(TestGame game)
        => game.World.Scenes.Stage.All<Sprite>().Where(sprite => sprite.IsLive).Select(sprite => sprite.Source ?? "");
}
