/*
 * Exercises the stores for cards, engines, boosters, keys, chests, events and remote values
 * through their static methods. A test writes with a setter and reads back with a getter, looking
 * chiefly at limits: full inventories, amounts too large to take, places out of range and
 * malformed text. Time comes from TimeServer.totalSeconds or WallClock, which the tests set and
 * put back at their end.
 */
namespace Quorvel.Game.Tests;

public class FeatureStoreTests : GameTest
{
    private readonly List<object?> _heard = [];

    [Fact]
    public void Cards_tell_their_new_count()
    {
        Messages.Add(MessageID.ON_CHANGE_SPECIFIC_CARD, m => _heard.Add(m.Data));
        OrrinCacheGame.SetWingmanCards(2, 10, Why_SourceSink.CardShop, Where_SourceSink.BuyItem);
        // Setting the same count again sends no message, hence two entries for three calls.
        OrrinCacheGame.SetWingmanCards(2, 10, Why_SourceSink.CardShop, Where_SourceSink.BuyItem);
        OrrinCacheGame.SetWingmanCards(5, 3, Why_SourceSink.CardShop, Where_SourceSink.BuyItem);
        Assert.Equal([(HangarType.Drone, 2, 10), (HangarType.Drone, 5, 3)], _heard);
        Assert.Equal(13, OrrinCacheGame.GetTotalWingmanCard());
    }

    [Fact]
    public void A_full_inventory_refuses_an_engine_or_gives_up_its_worst()
    {
        const EngineTypeEnum type = EngineTypeEnum.SecondGunDamage;
        // One hundred engines fill the inventory for this type. Numbers 40 and 60 have one star
        // and are the worst.
        for (var i = 1; i <= 100; i++)
            Assert.True(OrrinCacheGame.AddEngineToInventory(type, "2", i is 40 or 60 ? 1 : 2, EngineRarity.Rare, EngineAction.CLAIM));
        Assert.False(OrrinCacheGame.AddEngineToInventory(type, "8", 5, EngineRarity.Epic, EngineAction.CLAIM));
        // Of the two equally bad engines the first gives way, and the new one takes over its index
        // 40.
        OrrinCacheGame.AddEngineToInventoryOverride(type, "8", 5, EngineRarity.Epic, EngineAction.CLAIM);
        Assert.Equal("8_5_4_40_2", $"{OrrinCacheGame.GetEngineFromList100(type, 40)}");
        OrrinCacheGame.RemoveEngineFromInventory(OrrinCacheGame.GetEngineFromList100(type, 7)!, EngineAction.SELL);
        Assert.Null(OrrinCacheGame.GetEngineFromList100(type, 7));
        // The freed index 7 is used again, so the quantity is back at 100 and the other engines
        // keep their indexes.
        OrrinCacheGame.AddEngineToInventory(type, "2", 9, EngineRarity.Rare, EngineAction.CLAIM);
        Assert.Equal((100, 9), (OrrinCacheGame.GetEngineQuantity(type), OrrinCacheGame.GetEngineFromList100(type, 7)!.StarLevel));
    }

    [Fact]
    public void Timed_boosters_are_lengthened_or_start_now()
    {
        TimeServer.totalSeconds = 1000;
        Assert.Equal(1, CacheGameStatic.ratioGoldInGame);
        // The first call starts from now, 1000 + 60 = 1060, and the second adds to that end, which
        // gives 1120. The gold ratio doubles while the time runs.
        PelloCacheGame.SetX2GoldTimeEnd(60, append: true);
        PelloCacheGame.SetX2GoldTimeEnd(60, append: true);
        Assert.Equal((1120L, 2f), (PelloCacheGame.GetX2GoldTimeEnd(), CacheGameStatic.ratioGoldInGame));
        OrrinCacheGame.AddBoosterTimer(BoosterType.HPup, 30);
        OrrinCacheGame.AddBooster(BoosterType.HPup, 2);
        // Taking 5 from 2 stops at 0 and does not go negative.
        OrrinCacheGame.SubtractBooster(BoosterType.HPup, 5);
        Assert.Equal((1030L, 0), (OrrinCacheGame.GetBoosterTimer()[3], OrrinCacheGame.GetBoosterQuantity()[3]));
        TimeServer.totalSeconds = 0;
    }

    [Fact]
    public void Keys_chests_and_plays_keep_to_their_places()
    {
        WexoCacheGame.AddKeyOpenLuckyBox(KeyOpenLuckyBox.diamondChest, 3, Why_SourceSink.CardShop, Where_SourceSink.BuyItem, Currency_SourceSink.KeyMystic);
        // Ten keys cannot be taken from three: the call returns false and leaves the three.
        Assert.False(WexoCacheGame.SubtractKeyOpenLuckyBox(KeyOpenLuckyBox.diamondChest, 10, Why_SourceSink.CardShop, Where_SourceSink.BuyItem,
            Currency_SourceSink.KeyMystic));
        Assert.Equal(3, WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.diamondChest));

        OrrinCacheGame.SetStarChestClaimed(2, "Hard", 3);
        // Chests lie three to a group: (2 - 1) * 3 + (3 - 1) = 5.
        Assert.Equal(5, Array.IndexOf(OrrinCacheGame.LoadStarChestClaimed("Hard"), 1));
        // A group past the end reads as not claimed instead of throwing.
        Assert.False(OrrinCacheGame.IsStarChestClaimed(44, "Hard", 1));

        // Plays counted for level 400 are read back at 301, so both share one place, while level 0
        // reads 0.
        WexoCacheGame.UpdateTimePlayLevel(400, "Hard", 2);
        Assert.Equal((2, 0), (WexoCacheGame.GetTimePlayLevel(301, "Hard"), WexoCacheGame.GetTimePlayLevel(0, "Hard")));
        WexoCacheGame.ClearAllTimePlayLevel();
        Assert.Equal(0, WexoCacheGame.GetTimePlayLevel(301, "Hard"));

        AnticheatCache.SetMiniChestLevel(5, 5);
        Assert.True(AnticheatCache.GetMiniChestLevel(5));
        Assert.True(AnticheatCache.GetEmojiOwn(1));
    }

    [Theory]
    [InlineData("01/06/2026 00:00:00", "07/06/2026 23:59:59", true)]
    [InlineData("1/6/2026 00:00:00", "07/06/2026 23:59:59", false)]     // a date in another form counts as none
    [InlineData("01/06/2026 00:00:00", "07/06/2026 23:59:58", false)]
    public void An_event_runs_between_its_dates(string start, string end, bool runs)
    {
        // Now is the last second of 7 June. An end at that very second still counts, and an end
        // one second earlier does not.
        WallClock.Set(() => new DateTime(2026, 6, 7, 23, 59, 59, DateTimeKind.Utc));
        AnticheatCache.SetDayStartEvent(2, start);
        AnticheatCache.SetDayEndEvent(2, end);
        Assert.Equal(runs, AnticheatCache.IsInEvent(2));
        WallClock.Set(null);
    }

    [Fact]
    public void Remote_values_hold_until_the_server_sends_others()
    {
        Assert.Equal((35, 24), (RemoteConfigManager.Config.levelRequireInternet, RemoteConfigManager.Config.coeffHPBossByWorld.Count));
        Assert.Equal((0f, 0.15f), (WexoCacheGame.GetCoeffEnemyNewWorld(32), WexoCacheGame.GetCoeffEnemyNewWorld(33)));
        Log.On = false;
        // One entry may hold several pairs parted by semicolons, and empty or unreadable parts are
        // skipped. World 2 keeps its first value 3 against the later 9, and world 3, which is not
        // named, gets 1.
        RemoteConfigManager.Config = new RemoteConfigData { coeffHPBossByWorld = ["world1-2;;world2-3", "world5-4", "nonsense", "world2-9"] };
        Assert.Equal([2, 3, 1, 4], new[] { 1, 2, 3, 5 }.Select(WexoCacheGame.GetHpEnemyByWorld));
        NetManager.Instance.Stop();
        Assert.False(NetworkUtil.IsConnectionAvailable(showText: false));
        // With ignoreByRemoteConfig the check passes even though the network has been stopped.
        Assert.True(NetworkUtil.IsConnectionAvailable(ignoreByRemoteConfig: true));
    }

    [Fact]
    public void Purchases_offers_and_squad_power_read_as_new_and_come_back()
    {
        Assert.Equal(default, CacheGame.GetLastBuyIAPDate());
        CacheGame.SetLastBuyIAPDate();
        Assert.Equal(CachePvp.dateTime.Date, CacheGame.GetLastBuyIAPDate().Date);
        CacheGame.DataPopupTrigger = new DataPopupTrigger { time = { [3] = 4 }, time_Play = 2 };
        Assert.Equal((4, 2), (CacheGame.DataPopupTrigger.time[3], CacheGame.DataPopupTrigger.time_Play));

        // The squad stores which ship flies, while the level is stored by ship, so both are needed
        // before the power can be computed.
        foreach (var (squad, ship, level) in new[] { (0, 1, 50), (1, 15, 10), (2, 16, 30) })
        {
            CacheGame.SetSquadData(squad, new SquadData { AircraftType = ship });
            CacheGame.SetZizurShipLevelRuvoQB(ship, level);
        }
        Assert.Equal((450, 2), CacheGame.GetPowerOfSquad());
    }
}
