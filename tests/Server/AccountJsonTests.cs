/*
 * Checks that an account stored under other property names, such as BornAt, Passage, Deeds and
 * Souls, is still read into the present properties.
 */
using System.Text.Json;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.StageSelect;

namespace Vivevu.Tests.Server;

public class AccountJsonTests
{
    [Test]
    public void AccountOfAnEarlierVersionKeepsItsProgress()
    {
        // Accounts saved with these names depend on their mapping in AccountJson; without it the
        // values would be missing after loading. The key "3" under Counts must stay the number of
        // MissionGoal.ClearStage.
        const string Stored =
            """
            {
              "BornAt": 1700000000,
              "Passage": { "Code": "7-ABCD" },
              "Deeds": { "Ever": { "Counts": { "3": 12 } } },
              "Stages": { "Cleared": { "1": { "Souls": 3, "Score": 9000 } } }
            }
            """;

        var account = JsonSerializer.Deserialize(Stored, AccountJson.Default.Account)!;

        Assert.That(account.CreatedAt, Is.EqualTo(1700000000));
        Assert.That(account.Transfer.Code, Is.EqualTo("7-ABCD"));
        Assert.That(account.Counters.Ever.Count(MissionGoal.ClearStage), Is.EqualTo(12));
        Assert.That(account.Stages.Cleared[1], Is.EqualTo(new StageResult(Stars: 3, Score: 9000)));
    }
}
