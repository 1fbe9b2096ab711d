using Quorvel.Game.Social;
using Quorvel.Game.Tests.Ui;

namespace Quorvel.Game.Tests.Social;

public sealed class BoardScreenTests : InterfaceTest
{
    public override void Dispose()
    {
        (SCLeaderboard.leaderboardArea, SCLeaderboard.leaderboardMode) = (default, default);
        base.Dispose();
    }

    [Fact]
    public void A_kept_list_is_shown_again_for_a_minute_after_its_answer_and_no_longer()
    {
        var popup = Room.GetPopup<PopupLeaderboard>()!.ShowPopup2();
        World.Run(1);
        new SCLeaderboard { leaderboard = new(4, [new Player { code = "1", name = "Ann" }]) }.OnData();
        foreach (var shown in (string[])["Ann", "No.1"])
        {
            World.Run(31);
            popup.ClickWorld();
            popup.ClickLocal();
            Assert.Equal(shown, popup.lNameTop[0].Text);
        }
    }

    [Theory]
    [InlineData(50, 57, 51)]
    [InlineData(50, 12, 50)]
    [InlineData(0, 0, 1)]
    public void The_own_entry_follows_a_top_that_lacks_it(int listed, int own, int rows) =>
        Assert.Equal(rows, new SCLeaderBoardBase { topRanking = [.. Enumerable.Range(1, listed).Select(rank => new LeaderBoardEventPlayerInfo { rank = rank })], player = new() { rank = own } }.Entries().Count);

    [Fact]
    public void A_live_row_pulls_its_bars_by_score_and_bonus_and_keeps_empty_seats_in_place()
    {
        var row = Templates.Spawn("LiveScoreRow", Room.Object).Need<InfiniteItemLiveScore>();
        var room = new RoomInfo { timeRemaining = 125, playerResults = [new() { code = "a", score = 250, scoreBonus = 50, spaceship = 999 }, new() { code = "b", score = 100 }] };
        row.SetData(room);
        Assert.Equal((373, 313, "02:05"), (row.pvp1v1.sHealthBarP1.Size.X, row.pvp1v1.sHealthBarP2.Size.X, row.pvp1v1.lTimeRemaining.Text));
        room.state = RoomInfo.END;
        row.UpdateData(room);
        Assert.Equal(("End", true), (row.pvp1v1.lTimeRemaining.Text, row.pvp1v1.gDraw.Active));

        row.SetData2v2(new() { teams = [new() { members = [new() { player = new() { code = "a" } }] }, new() { members = [new() { player = new() { code = "c" } }] }] });
        Assert.Equal(["a", null, "c", null], row.pvp2v2.Seats.Select(seat => seat.code));
    }
}
