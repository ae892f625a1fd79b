/*
 * Checks that accounts survive what can happen to their database: a change of format, damaged
 * bytes and careless SQL by the host, while a deliberate deletion lasts. Work on the files is
 * often passed to server.Restart, which does it while the server is down; Run opens a connection
 * of its own. Stopping the server also renews the copy, server.db.old, from which damage is
 * mended, so what a test has played before a restart can come back. Load puts a dump of an older
 * version in place, and WriteDump makes the next one.
 */
using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using Vivevu.Content;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Server;

public class StoreTests
{
    /// <summary>
    /// This and the key must match player 1 in the dump of version 0, as the login test below uses
    /// them to get into that account.
    /// </summary>
    private const string FirstDevice = "device-of-the-first";
    private const string FirstKey = "4fb951be616e5b9368b0a2cec696f4ce";

    /// <summary>
    /// The name holds today's version, so after a raise of AccountFormat.Version the file is
    /// missing until a new dump is put there.
    /// </summary>
    private static string DumpName => $"server-version-{AccountFormat.Version}.sql";

    private static string DumpFolder => Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "tests", "Server");

    /// <summary>
    /// Each stored state is upgraded and read here, and loaded by the server too. What the upgraded
    /// text holds must be in the server's account under the same path and value. The reverse is not
    /// asked, since newer properties may add values.
    /// </summary>
    [Test]
    public void DatabaseOfEveryVersionLoadsWhole()
    {
        const string Hint = "a renamed or removed property needs a step in AccountFormat";
        using var server = new TestServer();
        HashSet<string> known = [];

        foreach (var dump in Directory.GetFiles(DumpFolder, "server-version-*.sql"))
        {
            List<string> states = [];
            server.Restart(() => states = Load(server, dump));
            Assert.That(states, Is.Not.Empty);

            foreach (var stored in states.Select(AccountFormat.Upgrade))
            {
                Assert.That(() => AccountFormat.Read(stored.ToJsonString()), Throws.Nothing, Hint);
                var loaded = JsonNode.Parse(AccountFormat.Write(server.Running.Accounts.Read((long)stored["Id"]!)));
                Assert.That(Values(stored).Except(Values(loaded)), Is.Empty, Hint);
                known.UnionWith(Values(loaded).Select(NameOf));
            }
        }

        // Names that a filled account writes and no loaded account had. If today's version already
        // has its dump, the format needs a further step; if not, a dump is written and has to be
        // moved.
        var added = string.Join(", ", Values(JsonNode.Parse(AccountFormat.Write(FilledAccount.Make()))).Select(NameOf).Except(known));

        if (added.Length == 0)
            return;

        // An older server can't read what it doesn't know, and the next change of a name would go unnoticed.
        Assert.Fail(File.Exists(Path.Combine(DumpFolder, DumpName))
            ? $"{added}: what is new needs a step in AccountFormat, even if that does nothing."
            : $"No dump has {added}. A new one is due: move {WriteDump(server)} to {DumpFolder}.");

        static string NameOf(string value) => value[..value.IndexOf(" = ", StringComparison.Ordinal)];
    }

    [Test]
    public void PlayerOfTheFirstVersionLogsInAndHasNoSecretLeftInTheClear()
    {
        using var server = new TestServer();
        server.Restart(() => Load(server, Path.Combine(DumpFolder, "server-version-0.sql")));
        using var player = new Caller(server.Address) { Id = 1, Key = FirstKey };
        using var former = new Caller(server.Address) { Id = 1, Key = "key-of-a-former-device" };

        Assert.That((string)player.Data(CallNames.Login)["user"]!["user_name"]!, Is.EqualTo("コハゼ"));
        Assert.That(former.Code(CallNames.Login), Is.EqualTo((int)LoginCode.MovedAway));

        using var again = Caller.Begin(server, FirstDevice);
        Assert.That((again.Id, again.Code(CallNames.Login)), Is.EqualTo((1, 0)));

        // The files are read with the server down. Latin1 turns each byte into one character, so
        // plain text is found even inside a binary file.
        server.Restart(() => Assert.That(
            Directory.GetFiles(server.DataFolder).Select(file => File.ReadAllText(file, Encoding.Latin1)),
            Has.None.Contains(FirstKey).And.None.Contains(FirstDevice).And.None.Contains(again.Key)));
    }

    [Test]
    public void ClaimedMissionsStayClaimedUnderTheirNewNumbers()
    {
        using var server = new TestServer();
        var missions = server.Running.Accounts.Tables.Missions;
        // The old numbers 301 to 318, 321 to 347 and 351 to 356, 18 + 27 + 6 = 51 in all. After
        // the upgrade there must still be 51, each a mission of tab 2.
        int[] once = [.. Enumerable.Range(301, 18), .. Enumerable.Range(321, 27), .. Enumerable.Range(351, 6)];

        var counters = AccountFormat.Read(AccountFormat.Upgrade($$"""
            { "Version": 5, "Deeds": { "Ever": { "Claimed": [{{string.Join(',', once)}}] }, "Today": { "Claimed": [101, 106] } } }
            """).ToJsonString()).Counters;

        var lasting = missions.Values.Where(mission => mission.Tab == 2).Select(mission => mission.Id);
        Assert.That(counters.Ever.Claimed, Has.Count.EqualTo(once.Length).And.SubsetOf(lasting));
        Assert.That(counters.Today.Claimed.Select(id => (MissionGoal)missions[id].MissionType), Is.EqualTo(new[] { MissionGoal.ClearStage, MissionGoal.Login }));
    }

    /// <summary>
    /// Without this error a renamed property would be dropped silently, and the check in the dump
    /// test that reading throws nothing would say little.
    /// </summary>
    [Test]
    public void StoredValueThatNoPropertyTakesIsAnError()
        => Assert.That(() => AccountFormat.Read("""{ "Purse": { "Pearls": 5 } }"""), Throws.InstanceOf<JsonException>());

    [Test]
    public void DatabaseOfALaterVersionIsLeftAlone()
    {
        using var server = new TestServer();

        // The version is put back before the callback ends, as the server could not open the
        // database at its start otherwise.
        server.Restart(() =>
        {
            Run(server, "PRAGMA user_version = 1000");
            Assert.That(() => new Store(server.Database), Throws.InstanceOf<NewerDatabaseException>());
            Run(server, $"PRAGMA user_version = {AccountFormat.Version}");
        });
    }

    private static IEnumerable<TestCaseData> Damages()
    {
        yield return Damage("overwritten", bytes => [.. bytes.Select(_ => (byte)'x')]);
        yield return Damage("emptied", _ => []);
        yield return Damage("cut off", bytes => bytes[..(bytes.Length / 2)]);
        // SQLite stores a row's columns in order, so the byte before the state's opening brace is
        // the last of the device. Changing it in the row but not in the index makes the two
        // disagree. Latin1 carries all bytes there and back unchanged.
        yield return Damage(
            "column that its index contradicts",
            bytes => Encoding.Latin1.GetBytes(Regex.Replace(Encoding.Latin1.GetString(bytes), """.(?=\{"Version")""", "x")));

        static TestCaseData Damage(string name, Func<byte[], byte[]> damage) => new TestCaseData(damage).SetArgDisplayNames(name);
    }

    [TestCaseSource(nameof(Damages))]
    public void DamagedDatabaseIsSetAsideAndItsCopyGoesOn(Func<byte[], byte[]> damage)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        player.ClearStage(1);

        // The stop has written the copy by the time the bytes are damaged, so stage 1 can come
        // back from it.
        server.Restart(() => File.WriteAllBytes(server.Database, damage(File.ReadAllBytes(server.Database))));

        Assert.That(server.Read(player).Stages.Cleared, Contains.Key(1));
        Assert.That(player.ClearStage(2)["returnCode"]!.GetValue<int>(), Is.Zero);
        Assert.That(server.Database + ".damaged-1", Does.Exist);
    }

    [Test]
    public void CopyThatIsBrokenOffLeavesNoHalf()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        // hex makes 200,000 digits of 100,000 bytes, enough to take the 50,000 bytes that are
        // overwritten at the end of the file, so that the accounts are not what is hit.
        server.Restart(() => Run(server, "CREATE TABLE last AS SELECT hex(zeroblob(100000)) AS digits"));
        player.ClearStage(1);

        using (var file = File.OpenWrite(server.Database))
        {
            file.Seek(-50000, SeekOrigin.End);
            file.Write([.. Enumerable.Repeat((byte)'x', 50000)]);
        }

        // Listed before the next start: after the failed copying only the database and the former
        // copy may be there.
        server.Restart(() => Assert.That(
            Directory.GetFiles(server.DataFolder).Select(Path.GetFileName), Is.EquivalentTo(new[] { "server.db", "server.db.old" })));
    }

    /// <summary>
    /// Each slip is an SQL expression for the new state: JSON null, broken JSON, an unknown
    /// property, a null, a wrong type, and a valid state of someone else. SQLite takes the
    /// subquery's first row, here the highest id.
    /// </summary>
    [TestCase("'null'")]
    [TestCase("replace(state, '\"Purse\"', '?Purse?')")]
    [TestCase("replace(state, 'Purse', 'Ptrse')")]
    [TestCase("json_set(state, '$.Purse', null)")]
    [TestCase("json_set(state, '$.RankExp', 'many')")]
    [TestCase("(SELECT state FROM accounts ORDER BY id DESC)", Description = "another player's")]
    public void OnlyAnAccountThatCannotBeReadComesFromTheCopy(string slip)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server, "a");
        using var other = Caller.Begin(server, "b");
        player.ClearStage(1);

        // With the hashes dropped, damage has to be seen from the state itself. The 777 is set
        // after the copy was made, so finding it later shows that the other account was not taken
        // from the copy.
        server.Restart(() => Run(server, $"""
            UPDATE accounts SET state = json_set(state, '$.RankExp', 777) WHERE id = {other.Id};
            UPDATE accounts SET state = {slip} WHERE id = {player.Id};
            DROP TABLE hashes;
            """));

        Assert.That(server.Read(player).Stages.Cleared, Contains.Key(1));
        Assert.That(server.Read(other).RankExp, Is.EqualTo(777));
    }

    [Test]
    public void UnreadableAccountsStopNeitherTheOtherPlayersNorTheCopies()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server, "a");
        using var other = Caller.Begin(server, "b");
        player.ClearStage(1);
        server.Restart();
        using var newcomer = Caller.Begin(server, "not in the copy yet");

        Run(server, $"UPDATE accounts SET state = 'x' WHERE id <> {other.Id}");

        Assert.That(other.ClearStage(1)["returnCode"]!.GetValue<int>(), Is.Zero);
        Assert.That(other.Data(CallNames.FriendSearch, new() { ["search_id"] = newcomer.Id })["list"]!.AsArray(), Is.Empty);
        Assert.That(newcomer.Code(CallNames.Login), Is.EqualTo((int)LoginCode.UnknownPlayer));

        // With the database gone, everything comes from the copy. The other player cleared the
        // stage after the first copy, so finding it proves that a new one was made in spite of the
        // unreadable rows.
        server.Restart(() => File.Delete(server.Database));
        Assert.That(server.Read(player).Stages.Cleared, Contains.Key(1));
        Assert.That(server.Read(other).Stages.Cleared, Contains.Key(1));
    }

    /// <summary>As when a property was renamed without a step for it.</summary>
    [Test]
    public void UndamagedAccountThatThisVersionCannotReadWaitsForOneThatCan()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server, "a");
        using var other = Caller.Begin(server, "b");
        player.ClearStage(1);

        server.Restart(() =>
        {
            Rename("Purse", "Pouch");
            Run(server, "PRAGMA user_version = 5");
        });

        LoggedErrors.Expect($"Account {player.Id} is undamaged");
        Assert.That(player.Send(CallNames.Login).Status, Is.EqualTo(HttpStatusCode.InternalServerError), "so that the game offers another try");
        Assert.That(() => Caller.Begin(server, "a"), Throws.InstanceOf<AssertionException>(), "nobody begins anew on this device");
        Assert.That(other.Code(CallNames.FriendSearch, new() { ["search_id"] = player.Id }), Is.Zero);

        server.Restart(() => Rename("Pouch", "Purse"));
        Assert.That(player.Code(CallNames.Login), Is.Zero);
        Assert.That(server.Read(player).Stages.Cleared, Contains.Key(1));

        // The hash is written anew with the state, otherwise the change would pass for damage and
        // the copy would be used. The state goes between quotes as it is, so it must hold no
        // single quote.
        void Rename(string property, string name)
        {
            var state = Run(server, $"SELECT state FROM accounts WHERE id = {player.Id}")[0].Replace(property, name);
            Run(server, $"""
                UPDATE accounts SET state = '{state}' WHERE id = {player.Id};
                UPDATE hashes SET hash = '{Credentials.Hash(state)}' WHERE account = {player.Id};
                """);
        }
    }

    /// <summary>
    /// Without WHERE each statement hits all accounts. The last one gives them all the device of
    /// the highest id.
    /// </summary>
    [TestCase("DELETE FROM accounts")]
    [TestCase("UPDATE accounts SET id = id + 1000")]
    [TestCase("UPDATE accounts SET device = ''")]
    [TestCase("UPDATE accounts SET device = (SELECT device FROM accounts ORDER BY id DESC)")]
    public void SlipWithoutWhereTakesNobodysAccount(string slip)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server, "a");
        using var other = Caller.Begin(server, "b");

        server.Restart(() => Run(server, slip));

        using var again = Caller.Begin(server, "a");
        Assert.That((again.Id, player.Code(CallNames.Login), other.Code(CallNames.Login)), Is.EqualTo((player.Id, 0, 0)));
    }

    [Test]
    public void TableThatTheHostHasCopiedKeepsWhatIsPlayedAndMendsItsDamage()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        // CREATE TABLE AS takes over columns and rows but no primary key, constraint or index, so
        // saving and mending must work without them.
        server.Restart(() => Run(server, """
            CREATE TABLE copied AS SELECT * FROM accounts;
            DROP TABLE accounts;
            ALTER TABLE copied RENAME TO accounts;
            """));

        player.ClearStage(1);
        Assert.That(server.Read(player).Stages.Cleared, Contains.Key(1));

        server.Restart();
        Run(server, "UPDATE accounts SET state = 'x'");
        server.Restart();
        Assert.That(server.Read(player).Stages.Cleared, Contains.Key(1));
    }

    [Test]
    public void AccountThatTheHostDeletesStaysDeletedLeavesNoRequestsAndNobodyGetsItsId()
    {
        using var server = new TestServer();
        using var asked = Caller.Begin(server, "asked");
        using var deleted = Caller.Begin(server, "deleted");
        deleted.Ask(CallNames.FriendChange, new() { ["friend_id"] = asked.Id, ["type"] = (int)FriendChange.Apply });
        Assert.That(Requests(), Is.EqualTo(1));

        // A bare DELETE is undone, as SlipWithoutWhereTakesNobodysAccount shows. This one changes
        // the account's hash as well and so counts as meant.
        server.Restart(() => Run(
            server, $"UPDATE hashes SET hash = '' WHERE account = {deleted.Id}; DELETE FROM accounts WHERE id = {deleted.Id}"));
        Assert.That(Requests(), Is.Zero);
        Assert.That(deleted.Code(CallNames.Login), Is.EqualTo((int)LoginCode.UnknownPlayer));

        // The deleted account had the highest id, which a plain maximum + 1 would hand out again.
        using var next = Caller.Begin(server, "next");
        Assert.That(next.Id, Is.GreaterThan(deleted.Id));

        int Requests() => (int)asked.Data(CallNames.NewMyPage)[MyPageKey.Page]![MyPageKey.FriendRequests]!;
    }

    [Test]
    public void NewPlayerNeverGetsTheIdOfASimulatedOne()
    {
        using var server = new TestServer();
        using var first = Caller.Begin(server, "first");
        var taken = server.Running.Accounts.Tables.SimulatedPlayers.Keys.ToList();
        // Puts the only account just below the simulated ids. Were these 100 to 120, it would get
        // 99 and the next player 121, past the whole range.
        server.Restart(() => Run(server, $"UPDATE accounts SET id = {taken.Min() - 1}"));

        using var next = Caller.Begin(server, "next");

        Assert.That(next.Id, Is.EqualTo(taken.Max() + 1));
    }

    /// <summary>Puts a database of an earlier version in the place of the server's.</summary>
    /// <returns>The stored accounts.</returns>
    private static List<string> Load(TestServer server, string dump)
    {
        // The copy goes too, otherwise the server could restore accounts from it.
        foreach (var file in Directory.GetFiles(server.DataFolder))
            File.Delete(file);

        Run(server, File.ReadAllText(dump));
        return Run(server, "SELECT state FROM accounts");
    }

    /// <summary>Writes a database of today's version, with a value in every property.</summary>
    private static string WriteDump(TestServer server)
    {
        var file = Path.Combine(Path.GetTempPath(), DumpName);

        server.Restart(() =>
        {
            Run(server, "DELETE FROM accounts; DELETE FROM hashes; DELETE FROM replies");

            using (var store = new Store(server.Database))
            using (var transaction = store.Begin())
            {
                transaction.Save(FilledAccount.Make());
                transaction.Commit();
            }

            // The script has to rebuild the database from nothing, so it sets the version too.
            // Descending by type puts tables before their indexes; indexes that SQLite makes
            // itself have no sql and are left out. %Q quotes a text and doubles the quotes in it.
            File.WriteAllLines(file,
            [
                "-- Written by StoreTests, which tells when a new one is due. Never edit it.",
                $"PRAGMA user_version = {AccountFormat.Version};",
                .. Run(server, "SELECT sql || ';' FROM sqlite_master WHERE sql IS NOT NULL ORDER BY type DESC"),
                .. Run(server, "SELECT format('INSERT INTO accounts VALUES(%d, %Q, %Q);', id, device, state) FROM accounts"),
                .. Run(server, "SELECT format('INSERT INTO hashes VALUES(%d, %Q);', account, hash) FROM hashes"),
            ]);
        });

        return file;
    }

    /// <summary>
    /// Without pooling the file is released with the connection, so that tests can delete or
    /// overwrite it. The result is the first column of each row, which must be text; SQL without
    /// rows gives an empty list.
    /// </summary>
    private static List<string> Run(TestServer server, string sql)
    {
        using var connection = new SqliteConnection($"Data Source={server.Database};Pooling=false");
        connection.Open();
        using var command = new SqliteCommand(sql, connection);
        using var reader = command.ExecuteReader();
        List<string> texts = [];

        while (reader.Read())
            texts.Add(reader.GetString(0));

        return texts;
    }

    /// <summary>
    /// Flattens JSON to its leaves: {"Purse":{"Coins":5}} gives $.Purse.Coins = 5. List entries
    /// carry their index in the path, so their order counts. Null and empty objects or lists give
    /// nothing.
    /// </summary>
    private static IEnumerable<string> Values(JsonNode? node) => node switch
    {
        JsonObject record => record.SelectMany(entry => Values(entry.Value)),
        JsonArray list => list.SelectMany(Values),
        _ => node is null ? [] : [$"{node.GetPath()} = {node}"],
    };
}
