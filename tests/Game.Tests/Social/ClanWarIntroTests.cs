using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarIntroTests : GameTest
{
    [Fact]
    public void The_seasons_end_is_told_only_while_no_war_is_to_come()
    {
        var now = new DateTime(2027, 1, 9, 10, 0, 0, DateTimeKind.Utc);
        WallClock.Set(() => now);
        CachePvp.clanwarInfo = new() { info = new() { timeToNextWar = 5000, timeToEndSeason = 200_000 } };
        var intro = Templates.Spawn("WarIntro", PopupRoom.Open().Object).Need<Intro>();
        intro.Object.Active = true;
        World.Run(0.1);
        Assert.EndsWith("01:23:20", intro.lNextWar.Text);
        Assert.False(intro.lSeasonEnd.InPlay);

        now = now.AddSeconds(5001);
        World.Run(2.1);
        Assert.Equal("00:00:00", intro.lNextWar.Text);
        Assert.True(intro.lSeasonEnd.InPlay);
    }

    [Theory]
    [InlineData(CachePvp.CLAN_MEMBER)]
    [InlineData(CachePvp.CLAN_VICE_MASTER)]
    public void Who_joined_during_the_war_is_told_that_he_flies_in_the_next_one(int role)
    {
        (CachePvp.TypeMemberClan, CachePvp.clanwarInfo) = (role, new() { info = new() { teamJoined = true, timeToEndWar = 5000 } });
        var intro = Templates.Spawn("WarIntro", PopupRoom.Open().Object).Need<Intro>();
        intro.Object.Active = true;
        World.Run(0.1);
        Assert.Equal(ScriptLocalization.clan_war_fly_next, intro.lStatus.Text);
    }

    public override void Dispose()
    {
        base.Dispose();
        WallClock.Set(null);
    }
}
