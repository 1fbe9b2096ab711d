using Quorvel.Game.Data;
using Quorvel.Game.Sdk;

namespace Quorvel.Server.Tests;

/// <summary>
/// "first" is the save of a player who passed twenty levels with the first version. The others flew at home and then on a host; the command "heirloom" leaves
/// one more with each version. None is ever made anew.
/// </summary>
public sealed class OlderSaveTests
{
    private static readonly string[] Versions =
        [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Saves"), "*.zip").Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

    public static TheoryData<string> Heirlooms => [.. Versions];

    public static TheoryData<string, bool> HeirloomsAtBoth
    {
        get
        {
            var rows = new TheoryData<string, bool>();
            foreach (var version in Versions)
            {
                rows.Add(version, true);
                rows.Add(version, false);
            }
            return rows;
        }
    }

    [Theory]
    [InlineData(false, "prefs.json", "prefs.key", "server.db")]
    [InlineData(false, "prefs.json", "prefs.key")]
    [InlineData(true, "prefs.json", "prefs.key", "server.db")]
    [InlineData(false, "server.db")] // moved to another folder, and the save lost on the way
    public void The_first_versions_save_is_whole_from_either_copy(bool isOwnCopyLost, params string[] files)
    {
        Log.On = false;
        using var game = new Installation();
        game.Inherit("first", files);

        // The machine that made the save would find its own ids again.
        if (isOwnCopyLost) Prefs.DeleteAll(key => key is not ("pvp_deviceId" or "pvp_uniqueId"));
        using (var link = game.LinkToOwnServer())
        {
            game.Start(link);
            Installation.WaitUntil(() => CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) > 1);
            game.Quit();
        }

        Assert.Equal((402, 63), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
        Assert.Equal((21, 7), (CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL), CacheGame.GetMaxLevel(GameContext.DIFFICULT_HARD)));
        Assert.Equal([40, 11, 0, 0, 0, 0], CacheGame.TotalStar());
        Assert.Equal((37, 3, 58, 2),
            (CacheGame.GetZizurShipLevel(1), CacheGame.GetZizurShipRank(1), CacheGame.GetWingmanLevel(1), CacheGame.GetWingmanRank(1)));
        Assert.True(CacheGame.GetSquadData(0) is { AircraftType: 1, LeftDroneType: 1, WingType: 1 });
        Assert.True(OrrinCacheGame.GetEngineFromList100((EngineTypeEnum)1, 1) is { StarLevel: 3 });
        Assert.True(QuibCacheGame.GetOnePilotFromList(0) is { id: 6, star: 5 });
        Assert.Equal((750, 4, 3),
            (QuibCacheGame.GetTotalExp(), OrrinCacheGame.GetSpinTickets(), WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.goldenChest)));
    }

    /// <summary>There is one line of progress: the copy of whoever he visits is older, and nothing has to be asked.</summary>
    [Theory]
    [MemberData(nameof(HeirloomsAtBoth))]
    public void An_older_save_goes_on_where_it_lay_at_home_and_at_its_host(string version, bool beginsAtHome)
    {
        using var game = new Installation();
        game.InheritHeirloom(version);
        var (has, isHome) = (File.ReadAllText(Path.Combine(Prefs.Folder!, Heirloom.Standing)), beginsAtHome);
        Assert.Equal((has, false), (Heirloom.Now, DeviceIdentity.IsInNewPlace));
        using var host = HostBeside();
        for (var start = 0; start < 4; start++, isHome = !isHome)
        {
            using var link = isHome ? game.LinkToOwnServer() : null;
            Start(game, link ?? (IServerLink)new BreakingLink(host));
            Assert.Equal((has, "100001", false), (Heirloom.Now, CachePvp.Code, KeptSaves.HasAny));
            game.Quit();
        }
    }

    [Theory]
    [MemberData(nameof(Heirlooms))]
    public void A_folder_that_was_copied_before_the_update_asks_whose_it_is(string version)
    {
        using var game = new Installation();
        game.InheritHeirloom(version);
        using var host = HostBeside();
        using var friends = game.Copy();
        var has = Heirloom.Now;
        DeviceIdentity.Elsewhere = Heirloom.Place with { Folder = "/home/friend/quorvel" };
        friends.StartAlone();
        Assert.True(DeviceIdentity.IsInNewPlace);
        DeviceIdentity.BecomeAnother();
        Start(friends, new BreakingLink(host));
        Assert.Equal((has, false), (Heirloom.Now, CachePvp.Code == "100001"));
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        for (var change = 0; change < 50; change++) PvpUtil.SendUpdatePlayer("Test", "");
        friends.Quit();

        DeviceIdentity.Elsewhere = Heirloom.Place;
        Start(game, new BreakingLink(host));
        Assert.Equal((has, "100001", false), (Heirloom.Now, CachePvp.Code, DeviceIdentity.IsInNewPlace));
    }

    /// <summary>Its calendar had that sale a week earlier than today's.</summary>
    [Fact]
    public void The_new_years_sale_of_30_December_plays_out_after_the_update()
    {
        using var game = new Installation();
        game.InheritHeirloom("2026-12-30");
        WallClock.Set(() => new DateTime(2027, 1, 2, 12, 0, 0, DateTimeKind.Utc));
        try
        {
            using var host = HostBeside();
            var calendar = host.Get<EventCalendar>();
            var sale = calendar.Rows.Single(row => row.Name == "log_in_sale_new_year");
            var starts = ((int[])[2, 4, 5]).Select(day => calendar.RunAt(sale, new DateTime(2027, 1, day, 12, 0, 0, DateTimeKind.Utc))!.Start);
            Assert.Equal([(12, 29), (12, 29), (1, 5)], starts.Select(start => (start.Month, start.Day)));
        }
        finally { WallClock.Set(null); }
    }

    [Fact]
    public void A_save_is_not_replaced_by_a_strangers_copy_in_its_folder()
    {
        using var game = new Installation();
        game.Inherit("first", "server.db");
        CacheGame.SetTotalCoinRuvoQB(77);
        CachePvp.sequence = 3;
        Prefs.Flush();
        game.Start(game.LinkToOwnServer());
        Assert.Equal(77, CacheGame.GetTotalCoin());
        Assert.NotEqual("100001", CachePvp.Code);
    }

    /// <summary>On a host it was given another token, and the folder was moved before.</summary>
    [Fact]
    public void A_save_that_comes_from_a_host_is_that_of_its_folders_player()
    {
        using var game = new Installation();
        game.Inherit("first", "prefs.json", "prefs.key", "server.db");
        var code = CachePvp.Code;
        (CachePvp.Token, CachePvp.deviceId) = ("of a host", "moved-to-another-place");
        CachePvp.sequence += 5;
        Prefs.Flush();
        game.Start(game.LinkToOwnServer());
        Assert.Equal((402, code), (CacheGame.GetTotalCoin(), CachePvp.Code));
    }

    [Fact]
    public void What_no_member_of_the_record_names_comes_back_from_the_server()
    {
        using var server = new GameServer(PlayerStore.InMemory());
        using var game = new Installation();
        game.Start(new BreakingLink(server));
        Prefs.SetSecureText("of_a_later_feature", "läuft");
        CacheGame.SetTotalCoinRuvoQB(2000);
        CachePvp.sequence++;
        PvpUtil.SendUpdatePlayer("Test", "");
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.player?.gold == 2000);
        game.Quit();

        game.LoseSave();
        game.Start(new BreakingLink(server));
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 2000);
        Assert.Equal("läuft", Prefs.GetSecureText("of_a_later_feature"));
    }

    private static GameServer HostBeside() => new(PlayerStore.Open(Path.Combine(Prefs.Folder!, Heirloom.Host)));

    private static void Start(Installation game, IServerLink link)
    {
        game.Start(link, () =>
        {
            Outside.HasWindow = true;
            QuorvelThreadUtils.StayInline();
        });
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
    }
}
