using Quorvel.Game.Flow;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarRankingTests : GameTest
{
    [Fact]
    public void The_answer_for_a_tab_that_was_left_does_not_show_in_the_other()
    {
        var screen = Templates.Spawn(nameof(PopupLeaderboardClanWar), PopupRoom.Open().Object).Need<PopupLeaderboardClanWar>();
        screen.Object.Active = false;
        screen.Active(typeof(PopupLeaderboardClanWar), null);
        World.Run(0.5);
        Answer(CSClanWarRanking.LOCAL, "Night Owls");
        screen.ClickBtnWorld();
        screen.ClickBtnLocal();
        Answer(CSClanWarRanking.WORLD, "Iron Halo");
        var list = screen.Object.GetInChildren<InfiniteListWorldClanWar>()!;
        Assert.Equal(("Night Owls", "Night Owls"), (screen.lTop1.Text, list.listClan.Single().name));
        screen.ClickBtnWorld();
        Assert.Equal(("Iron Halo", "Iron Halo"), (screen.lTop1.Text, list.listClan.Single().name));
    }

    private static void Answer(int type, string first)
    {
        new SCClanWarRanking { type = type, clans = [new() { name = first }] }.OnData();
        World.Run(0.2);
    }
}
