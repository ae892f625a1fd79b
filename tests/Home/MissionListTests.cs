using Vivevu.Api;
using Vivevu.Home.Missions;

namespace Vivevu.Tests.Home;

public class MissionListTests
{
    [TestCase(7, 5, "0", "5/5", true)]
    [TestCase(4, 5, "0", "4/5", false)]
    [TestCase(5, 5, "2", "5/5", false)]
    [TestCase(5, 5, "null", "5/5", false)]
    public void AFinishedMissionCanBeClaimedOnce(int count, int goal, string status, string progress, bool canBeClaimed)
    {
        var mission = Read(Row(1, count, goal, status)).Single();
        Assert.That(($"{mission.progress_now}/{mission.progress_max}", mission.CanBeClaimed), Is.EqualTo((progress, canBeClaimed)));
    }

    [Test]
    public void WhatWasClaimedOrIsOverStandsBelow()
        => Assert.That(
            Read(Row(1, 5, 5, "2"), Row(2, 0, 5, "0", "1999-01-01 00:00:00"), Row(4, 0, 5), Row(3, 0, 5))
                .Select(mission => mission.mission_id),
            Is.EqualTo(new[] { 3, 4, 2, 1 }));

    [Test]
    public void TheJoinedListGoesTabByTabAndOffersNoClaim()
    {
        var lists = new MissionLists(JsonDictMapper.ToDictionary(
            $$"""{ "daily_tbl": [{{Row(1, 5, 5, "2")}}, {{Row(9, 5, 5)}}], "time_tbl": [{{Row(2, 0, 5)}}] }"""));

        Assert.That(lists[TabId.All].Select(mission => mission.mission_id), Is.EqualTo(new[] { 9, 2, 1 }));
        Assert.That((lists.IsTabGetItem(TabId.All), lists.IsTabGetItem(TabId.Daily)), Is.EqualTo((false, true)));
    }

    private static List<ReuseScrollMissionData> Read(params string[] rows)
        => new MissionLists(
            JsonDictMapper.ToDictionary($$"""{ "daily_tbl": [{{string.Join(',', rows)}}], "week_tbl": "none" }"""))[TabId.Daily];

    private static string Row(int id, int count, int goal, string status = "0", string end = "2099-01-01 00:00:00") => $$"""
        {
          "id": {{id}}, "mission_type": "3", "mission_table_id": 0, "item_type": 0, "item_id": 0, "item_num": "500",
          "count": {{count}}, "mission_value": {{goal}}, "status": {{status}}, "event_end": "{{end}}"
        }
        """;
}
