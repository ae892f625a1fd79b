/*
 * Lists skins by character, starting from the roster's Met list, so that a unit counts even after
 * it was exchanged. Within a character a skin shared by several kinds is named once.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>The skins that a player can choose: those of every unit ever owned, each character once.</summary>
public sealed class UserSkinCall(GameTables tables) : ICall
{
    public string Name => CallNames.UserSkin;

    public Reply Answer(Request request)
    {
        // Groups keep the order of first meeting: if the kinds met belong to characters 5, 2, 5,
        // then 5 comes first with the skins of both its kinds.
        var skins = request.Account.Units.Met.Select(kind => tables.Unit.dataMaster[kind]).GroupBy(unit => unit.id_chara);

        return Reply.Done(new JsonObject
        {
            [ReplyKey.List] = new JsonArray([.. skins.Select(character => new JsonObject
            {
                [GrowthKey.Character] = character.Key,
                [GrowthKey.Skins] = new JsonArray([.. character.Select(unit => unit.id_skin).Distinct().Select(skin => new JsonObject
                {
                    [GrowthKey.Skin] = skin,
                    [GrowthKey.IsNew] = 0,
                    [GrowthKey.GetDate] = $"{request.Account.CreatedAt}",
                })]),
            })]),
        });
    }
}
