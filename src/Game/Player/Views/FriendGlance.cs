/*
 * Lays out one row for another player and fills it through Show, which may be called again for a
 * different player. The texts come from the friend's data, while picture, rarity and character
 * name come from the unit tables. The waiting icon and the unit's bubble share one place, and Show
 * makes just one of them active.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>Another player at a glance: unit, name, rank, stage and last login.</summary>
public sealed class FriendGlance : Node
{
    private const float TextLeft = 134;

    private readonly UnitBubbleColorImage bubbleImage;
    private readonly Sprite waiting;
    private readonly Label nameText;
    private readonly UnitRareImage rare;
    private readonly Label character;
    private readonly Label progress;
    private readonly Label lastLogin;

    public FriendGlance()
    {
        Size = new(510, 130);

        Children =
        [
            waiting = new Sprite(AssetBundleManager.spriteLoadingIcon) { Size = new(90), Alpha = 0.5f }.At(62, 64),
            bubbleImage = new UnitBubbleColorImage(116).At(62, 64),
            nameText = Placing.Text("", TextStyles.Body, TextLeft, y: 28, width: 370),
            rare = new UnitRareImage(25) { Pivot = Corner.Left }.At(TextLeft - 2, 63),
            character = Placing.Text("", TextStyles.Small, TextLeft + 126, y: 64, width: 240),
            progress = Placing.Text("", TextStyles.Small, TextLeft, y: 99, width: 270),
            lastLogin = Placing.Text("", TextStyles.Caption, TextLeft + 272, y: 99, width: 100),
        ];

        nameText.HasMarks = false;
    }

    /// <summary>A unit that isn't known, or not yet, leaves its place waiting.</summary>
    public void Show(FriendData.FriendsData friend, int unitId)
    {
        (nameText.Text, progress.Text) = (friend.friendName, $"ランク {friend.friendRank}　ステージ {friend.friendStage}");

        // The count of days is worded: 0 is today, 1 is yesterday, and 3 gives 3日前.
        lastLogin.Text = friend.DaysAway switch
        {
            0 => "きょう",
            1 => "きのう",
            var days => $"{days}日前",
        };

        var unit = LoadedTables.Unit.dataMaster.GetValueOrDefault(unitId);
        // Set on each call in both directions, so a row that was waiting recovers when a known
        // unit comes.
        bubbleImage.IsActive = rare.IsActive = character.IsActive = unit is not null;
        waiting.IsActive = unit is null;

        // The earlier unit's picture and name stay set below this point, but they are hidden.
        if (unit is null)
            return;

        bubbleImage.setImageUnit(unit.id_unit, unit.id_chara, unit.id_skin);
        rare.setImage(unit.rare);
        // The character must have its own row in dataChara, for this lookup has no fallback as the
        // one for the unit has.
        character.Text = LoadedTables.Unit.dataChara[unit.id_chara].name;
    }
}
