using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarWeekTests : GameTest
{
    [Theory]
    [InlineData(1, 3, "Clear Level 2 first.")]
    [InlineData(1, 1, "You have already won this level.")]
    [InlineData(3, 1, "No fights left. Wait for the next round.")]
    public void A_level_that_cannot_be_flown_says_why(int won, int chosen, string words)
    {
        CachePvp.clanwarInfo = new() { info = new() { phase = ClanWarInfo.Collection, levelCompleted = [.. Enumerable.Range(1, won)] } };
        var week = Templates.Spawn("WarWeek", PopupRoom.Open().Object).Need<DayCollection>();
        week.Object.Active = true;
        World.Run(0.1);
        if (chosen == 1) week.ButtonLevel1();
        else week.ButtonLevel3();
        week.ButtonFightDeactive();
        Assert.Equal(words, Notifier.Instance!.lNotification.Text);
    }

    [Fact]
    public void Who_overtakes_another_clan_has_its_points_at_once()
    {
        Tell(new SCClanWarInfo { info = new()
        {
            phase = ClanWarInfo.WarDays, round = 4, bosses = [1, 1, 1, 1], listBossHps = [900, 900, 900, 900], listBossDamage = [0, 0, 0, 0],
            clanWarTeamInfos = [Clan(1, 100, 1), Clan(2, 300, 2)]
        } });
        var week = Templates.Spawn("WarWeek", PopupRoom.Open().Object).Need<DayCollection>();
        week.Object.Active = true;
        World.Run(0.1);
        Tell(new SCClanWarGetLiveInfo { clanWarTeamInfos = [Clan(1, 400, 2), Clan(2, 300, 1)] });
        Assert.Equal([("400", "2"), ("300", "1")], week.clans.Take(2).Select(clan => (clan.lDamage.Text, clan.lPoint.Text)));

        static ClanWarTeamInfo Clan(long id, long damage, int points) => new() { clanId = id, bossDamages = [damage], points = [points] };
    }

    private static void Tell(SCMessage answer)
    {
        answer.OnData();
        World.Run(0.1);
    }
}
