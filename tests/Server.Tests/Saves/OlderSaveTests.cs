using Quorvel.Game.Data;

namespace Quorvel.Server.Tests;

/// <summary>The save of a player who passed twenty levels with the first version. Its files are never made anew.</summary>
public sealed class OlderSaveTests
{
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
}
