using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarLogTests : GameTest
{
    [Theory]
    [InlineData(0, 43)]
    [InlineData(10, 30)]
    public void New_fights_come_on_top_and_leave_whoever_reads_further_down_at_their_line(int line, int number)
    {
        var list = Templates.Spawn("WarLogList", PopupRoom.Open().Object).Need<InfiniteListLogClanWar>();
        Tell(40);
        list.ScrollTo(line);
        var place = list.GetItemByDataIndex(line)!.Object.Position;
        Tell(41);
        Tell(43);
        var row = list.Rows.Cast<InfiniteItemLogClanWar>().Single(row => row.m_Player!.name == $"{number}");
        Assert.Equal(place.Y, row.Object.Position.Y, 0.01f);
    }

    [Fact]
    public void After_a_night_without_a_line_the_new_days_fights_are_shown_though_they_are_as_many()
    {
        var list = Templates.Spawn("WarLogList", PopupRoom.Open().Object).Need<InfiniteListLogClanWar>();
        Tell(2);
        Tell(2, day: 1);
        Assert.Equal([1, 1], list.Rows.Cast<InfiniteItemLogClanWar>().Select(row => row.m_Player!.time));
    }

    [Theory]
    [InlineData("Night Owls", "[Night Owls] Ann")]
    [InlineData("[CPU] Blue Shift", "[CPU Blue Shift] Ann")]
    [InlineData("ff0000", "(ff0000) Ann")]
    [InlineData("[ff0000]Red", "[(ff0000)Red] Ann")]
    public void A_clan_stands_in_one_pair_of_brackets(string clan, string expected)
    {
        var list = Templates.Spawn("WarLogList", PopupRoom.Open().Object).Need<InfiniteListLogClanWar>();
        new SCClanWarGetLiveInfo { clanWarTeamInfos = [], logs = [new ClanWarDayMemberLog { name = "Ann", clanName = clan }] }.OnData();
        World.Run(0.2);
        Assert.Contains(expected, list.Rows.Cast<InfiniteItemLogClanWar>().Single().lLog.Text);
    }

    private static void Tell(int fights, int day = 0)
    {
        new SCClanWarGetLiveInfo
        {
            clanWarTeamInfos = [], logs = [.. Enumerable.Range(0, fights).Select(i => new ClanWarDayMemberLog { name = $"{fights - i}", time = day })]
        }.OnData();
        World.Run(0.2);
    }
}
