namespace Quorvel.Game.Tests.Ui;

public sealed class PlayerRowTests : InterfaceTest
{
    public override void Dispose()
    {
        SCLeaderboard.leaderboardMode = LeaderboardMode.home;
        LocalizationManager.CurrentLanguage = "English";
        base.Dispose();
    }

    [Theory]
    [InlineData(5000, 0.945f)]
    [InlineData(1000, 0.396f)]
    [InlineData(200, 0.709f)]
    [InlineData(199, 1)] // level 6, in a row that showed a golden name before
    public void A_name_takes_the_colour_of_its_own_VIP_level(int points, float red)
    {
        var info = Make<PlayerRow>("PlayerRow").generalInfo;
        info.SetInfo(new Player { name = "Before", vip = 15000 });
        info.SetInfo(new Player { name = "Now", vip = points });
        Assert.Equal((red, points >= 200), (info.lName.Tint.R, info.lName.Outline > 0));
    }

    [Theory]
    [InlineData("English", 25 * 3600, "[c][828283]ID: AbC", "Offline 1d")]
    [InlineData("English", 59, "[c][828283]ID: AbC", "Offline 1m")]
    [InlineData("Japanese", 7300, "ID：AbC", "オフライン 2時間")]
    public void A_player_without_a_name_goes_by_the_code(string language, int secondsAway, string id, string away)
    {
        LocalizationManager.CurrentLanguage = language;
        var info = Make<PlayerRow>("PlayerRow").generalInfo;
        info.SetInfo(new Player
        {
            code = "AbC", offline = true, lastUpdate = (TimeServer.totalSeconds - secondsAway) * 1000, playerClan = new() { name = "[FF0000]x" }
        });
        Assert.Equal(("abc ", id, away), (info.lName.Text, info.lIdAndTeam.Text, info.lOffline.Text));
        Assert.EndsWith("(FF0000)x", info.lTeamExtra.Text);
    }

    [Fact]
    public void A_board_row_keeps_nothing_of_the_player_and_the_board_before()
    {
        var row = Make<InfiniteItemBehavior>("BoardRow");
        SCLeaderboard.leaderboardMode = LeaderboardMode.pvp;
        row.SetData(new Player { ranking = 2, vip = 5, playerLevel = new() { code = "SILVER", name = "II", medal = 2, elo = 900 } });
        Assert.Equal(("Rating: 900", "Silver II", "1100", 704, 145),
            (row.lElo.Text, row.lRankPvp.Text, Pips(), row.sBigFrame.Size.X, row.otherItemPvp1.LocalPosition.X));
        row.SetData(new Player { ranking = 4 });
        Assert.Equal(("", "", "000", "4", false), (row.lElo.Text, row.lRankPvp.Text, Pips(), row.lNumber.Text, row.sBigFrame.Object.Active));

        SCLeaderboard.leaderboardMode = LeaderboardMode.home;
        row.SetData(new Player { levelValueData = "004000001200000000000000800009", playerLevel = new() { code = "GOLD" } });
        Assert.Equal((301, 12, 0, 7), (row.lLevelNormal.Number, row.lStarNormal.Number, row.lLevelHard.Number, row.lLevelHell.Number));
        Assert.Equal((true, false, true), (row.item.Active, row.itemPVP.Active, row.generalInfo.rankvip.sRank.InPlay));

        string Pips() => string.Concat(row.sMedals.Where(pip => pip.Object.Active).Select(pip => pip.Sprite[^1]));
    }

    [Fact]
    public void The_worlds_board_names_its_first_three_and_asks_for_the_profile_of_whom_one_taps()
    {
        var (list, head, asked) = (Make<InfiniteListPopulator>("BoardList"), new Head(), new List<string?>());
        list.popupLeaderboard = head;
        Messages.Add(PlayerRow.ProfileAsked, message => asked.Add(message.Data.code));
        Messages.Send(SCLeaderboard.Heard, Enumerable.Range(0, 50).Select(i => new Player { code = $"c{i}", name = i == 1 ? "Ann" : "" }).ToList());
        Tap(list.RowAt(4)!.Body!);
        Assert.Equal(["c0", "Ann", "c2", "c4"], head.Names.Concat(asked));
    }

    [Fact]
    public void Local_rows_come_in_one_after_another_and_a_known_board_is_loaded_again_only_when_forced()
    {
        var list = Make<InfiniteListPopulatorLocal>("LocalBoardList");
        list.listLocalPlayerPVP = [.. Enumerable.Range(0, 6).Select(_ => new Player())];
        list.OnLoadedCacheLocalMegaRank(new News<int>("").Carrying(0));
        World.Run(0.4);
        Assert.Equal((0, -150), (list.Rows[0].Object.LocalPosition.X, list.Rows[5].Object.LocalPosition.X));
        list.listLocalPlayerPVP.Add(new Player());
        list.OnLoadedCacheLocalMegaRank(new News<int>("").Carrying(0));
        Assert.Equal(6, list.Count);
        list.OnLoadedCacheLocalMegaRank(new News<int>("").Carrying(1));
        Assert.Equal(7, list.Count);
    }

    [Fact]
    public void A_war_is_ranked_by_damage_and_a_day_without_members_shows_none()
    {
        var list = Make<InfiniteListWarResult>("WarResultList");
        Announce(new() { code = "a", damages = [5] }, new() { code = "b", damages = [1, 1, 1, 4], runeUsed = ["might"] },
            new() { code = "c", damages = [2, 3] });
        var best = list.GetItemByDataIndex(0)!;
        Assert.Equal(["b", "a", "c"], list.Rows.Select(row => ((InfiniteItemWarResult)row).m_Player!.code));
        Assert.Equal(("7", "ClanWar_Item_Rune_Purple", "ClanWar_Item_Empty"), (best.totalDamage.Text, best.sRunes[0].Sprite, best.sRunes[1].Sprite));
        var heightOfAll = Height();
        best.Week.Turn();
        Assert.Equal((true, false), (best.Week.Rounds.Active, ((InfiniteItemWarResult)list.Rows[1]).Week.Rounds.Active));
        Assert.True(Height() > heightOfAll, "The rows below make room for the rounds");
        Announce();
        Assert.Equal((0, true), (list.Rows.Count, list.lWardayHasntComeYet.Active));

        float Height() => list.Rows[0].Object.LocalPosition.Y - list.Rows[^1].Object.LocalPosition.Y;

        static void Announce(params ClanWarHistoryMemberInfo[] members) => new SCClanWarHistoryDetail { members = [.. members] }.OnData();
    }

    private T Make<T>(string template) where T : class => Templates.Spawn(template, Room.Object).Need<T>();

    private sealed class Head : ITopThree
    {
        public List<string?> Names { get; } = [];

        public void SetTopInfo(int index, string? avatar, string? name, string? code) => Names.Add(name);
    }
}
