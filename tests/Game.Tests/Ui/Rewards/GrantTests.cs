namespace Quorvel.Game.Tests.Ui;

public class GrantTests : GameTest
{
    /// <summary>A reward, where it is kept, and what is there before and after.</summary>
    private static readonly (RewardInfo Reward, Func<long> Kept, long Before, long After)[] Table =
    [
        (new(ItemTypeEnum.Gold, 500), () => CacheGame.GetTotalCoin(), 1000, 1500),
        (new(ItemTypeEnum.Gem, 5), () => CacheGame.GetTotalGem(), 0, 5),
        (new(ItemTypeEnum.Energy, 40), () => CacheGame.GetTotalEnergy(), 0, 40),
        (new(ItemTypeEnum.PowerUp, 2), () => CacheGame.GetTotalItemPowerUp(), 0, 2),
        (new(ItemTypeEnum.EMP, 2), () => CacheGame.GetTotalItemActiveSkill(), 0, 2),
        (new(ItemTypeEnum.Life, 2), () => CacheGame.GetTotalItemLife(), 0, 2),
        (new(ItemTypeEnum.VipPoint, 30), () => CachePvp.myVipPoint, 0, 30),
        (new(ItemTypeEnum.TicketLuckyWheel, 3), () => OrrinCacheGame.GetSpinTickets(), 1, 4),
        (new(ItemTypeEnum.ResourceTrialMode, 7), () => AnticheatCache.GetNumberResourceModeTrial(), 0, 7),
        (new(ItemTypeEnum.ExpPilot, 90), () => QuibCacheGame.GetTotalExp(), 0, 90),
        (new(ItemTypeEnum.KeyMystic, 2), () => Keys(KeyOpenLuckyBox.mysticChest), 0, 2),
        (new(ItemTypeEnum.KeyEngine, 2), () => Keys(KeyOpenLuckyBox.engineChest), 0, 2),
        (new(ItemTypeEnum.KeyGolden, 2), () => Keys(KeyOpenLuckyBox.goldenChest), 0, 2),
        (new(ItemTypeEnum.DiamondChest, 2), () => Keys(KeyOpenLuckyBox.diamondChest), 0, 2),

        (new(ItemTypeEnum.AircraftGeneralCard, 4), () => OrrinCacheGame.GetZizurShipGeneralCards(), 0, 4),
        (new(ItemTypeEnum.DroneGeneralCard, 4), () => OrrinCacheGame.GetWingmanGeneralCards(), 0, 4),
        (new(ItemTypeEnum.WingGeneralCard, 4), () => OrrinCacheGame.GetWingGeneralCards(), 0, 4),
        (new(ItemTypeEnum.ItemSelectBoxAircraftCard, 1, "20"), () => OrrinCacheGame.GetZizurShipGeneralCards(), 0, 20),
        (new(ItemTypeEnum.ItemSelectBoxDroneCard, 1, "20"), () => OrrinCacheGame.GetWingmanGeneralCards(), 0, 20),
        (new(ItemTypeEnum.ItemSelectBoxWingCard, 1, "20"), () => OrrinCacheGame.GetWingGeneralCards(), 0, 20),
        (new(ItemTypeEnum.BoxCard1, 9), AllCards, 0, 9),
        (new(ItemTypeEnum.BoxCard2, 9), AllCards, 0, 9),
        (new(ItemTypeEnum.BoxCard3, 9), AllCards, 0, 9),
        (new(ItemTypeEnum.BoxCard4, 9), AllCards, 0, 9),
        (new(ItemTypeEnum.AircraftRandomCard, 1001), () => OrrinCacheGame.GetTotalZizurShipCard(), 0, 1001),
        (new(ItemTypeEnum.DroneRandomCard, 301), () => OrrinCacheGame.GetTotalWingmanCard(), 0, 301),
        (new(ItemTypeEnum.WingRandomCard, 8), () => OrrinCacheGame.GetTotalWingCard(), 0, 8),

        (new(ItemTypeEnum.Aircraft, 2, "30"), () => CacheGame.GetZizurShipIsUnlocked(2), 0, 1),
        (new(ItemTypeEnum.Aircraft, 1, "30"), () => OrrinCacheGame.GetZizurShipCards(1), 0, 30),
        (new(ItemTypeEnum.Aircraft, 1), () => OrrinCacheGame.GetZizurShipCards(1), 0, 100),
        (new(ItemTypeEnum.Drone, 5), () => CacheGame.GetWingManIsUnlocked(5), 0, 1),
        (new(ItemTypeEnum.Wing, 5), () => CacheGame.GetWingIsUnlocked(5), 0, 1),
        (new(ItemTypeEnum.Avatar, 12, "-1"), () => CacheGame.my_list_avatar_status[12], 0, -1),
        (new(ItemTypeEnum.Avatar, 0, "-1"), () => CacheGame.my_list_avatar_status[0], 0, -1),
        (new(ItemTypeEnum.Frame, 2, "10"), () => Minutes(CacheGame.my_list_frame_time[2]), 0, 14_400),

        (new(ItemTypeEnum.Engine, 1, "7_3_4_0_1"), () => Engines(EngineRarity.Epic, star: 3), 0, 1),
        (new(ItemTypeEnum.CommonEngineBox, 3, "2"), () => Engines(EngineRarity.Common, star: 2), 0, 3),
        (new(ItemTypeEnum.UnCommonEngineBox, 3, "2"), () => Engines(EngineRarity.Uncommon, star: 2), 0, 3),
        (new(ItemTypeEnum.RareEngineBox, 3, "10"), () => Engines(EngineRarity.Rare, star: 10), 0, 3),
        (new(ItemTypeEnum.EpicEngineBox, 3), () => Engines(EngineRarity.Epic, star: 1), 0, 3),
        (new(ItemTypeEnum.LegendaryEngineBox, 1, "4:4"), () => Engines(EngineRarity.Legendary, star: 4), 0, 1),
        (new(ItemTypeEnum.ImmortalEngineBox, 1, "5"), () => Engines(EngineRarity.Immortal, star: 5), 0, 1),
        (new(ItemTypeEnum.HolyEngineBox, 1, "5"), () => Engines(EngineRarity.Holy, star: 5), 0, 1),
        (new(ItemTypeEnum.RandomEngineBox, 2, "1"), () => Engines(EngineRarity.Rare, star: 1), 0, 2),
        (new(ItemTypeEnum.RandomEngineChestRate, 4), () => OrrinCacheGame.ListEngine.Count, 0, 4),

        (new(ItemTypeEnum.Pilot, 2, "7"), () => QuibCacheGame.LoadPilot().Count(pilot => pilot.id == 7), 0, 2),
        (new(ItemTypeEnum.RandomPilot, 3), () => QuibCacheGame.LoadPilot().Length, 0, 3),
        (new(ItemTypeEnum.Random3StarPilot, 2), () => Pilots(star: 3), 0, 2),
        (new(ItemTypeEnum.Random4StarPilot, 2), () => Pilots(star: 4), 0, 2),
        (new(ItemTypeEnum.Random5StarPilot, 2), () => Pilots(star: 5), 0, 2),

        (new(ItemTypeEnum.CardATKup, 600), () => Minutes(OrrinCacheGame.GetBoosterTimer()[0]), 0, 10),
        (new(ItemTypeEnum.CardSPDup, 600), () => Minutes(OrrinCacheGame.GetBoosterTimer()[1]), 0, 10),
        (new(ItemTypeEnum.CardCDRup, 600), () => Minutes(OrrinCacheGame.GetBoosterTimer()[2]), 0, 10),
        (new(ItemTypeEnum.CardHPup, 600), () => Minutes(OrrinCacheGame.GetBoosterTimer()[3]), 0, 10),
        (new(ItemTypeEnum.CardX2Gold, 600), () => Minutes(PelloCacheGame.GetX2GoldTimeEnd()), 0, 10),
        (new(ItemTypeEnum.CardX2Energy, 600), () => Minutes(PelloCacheGame.GetX2EnergyTimeEnd()), 0, 10),
        (new(ItemTypeEnum.CardX2Gem, 600), () => Minutes(PelloCacheGame.GetX2GemTimeEnd()), 0, 10),
        (new(ItemTypeEnum.CardX2Card, 600), () => Minutes(PelloCacheGame.GetX2CardTimeEnd()), 0, 10),
        (new(ItemTypeEnum.CardUnlimitedGold, 600), () => Minutes(PelloCacheGame.GetUnlimitedGoldEnd()), 0, 10),
        (new(ItemTypeEnum.SmallBoosterBox, 1), () => OrrinCacheGame.GetBoosterQuantity().Sum(), 0, 3),
        (new(ItemTypeEnum.NormalBoosterBox, 1), () => OrrinCacheGame.GetBoosterQuantity().Sum(), 0, 6),
        (new(ItemTypeEnum.BigBoosterBox, 2), () => OrrinCacheGame.GetBoosterQuantity().Sum(), 0, 24),

        (new(ItemTypeEnum.ItemPowerAtkUp, 3), () => PowerUps(powerupName.atkUp), 0, 3),
        (new(ItemTypeEnum.ItemPowerSpeedUp, 3), () => PowerUps(powerupName.spdUp), 0, 3),
        (new(ItemTypeEnum.ItemPowerGoldUp, 3), () => PowerUps(powerupName.goldUp), 0, 3),
        (new(ItemTypeEnum.ItemPowerShieldUp, 3), () => PowerUps(powerupName.shield), 0, 3),
        (new(ItemTypeEnum.ItemPowerHPUp, 3), () => PowerUps(powerupName.hpUp), 0, 3),
        (new(ItemTypeEnum.ItemPowerCDRUp, 3), () => PowerUps(powerupName.cdrUp), 0, 3),
        (new(ItemTypeEnum.ItemPowerExtraHeart, 3), () => PowerUps(powerupName.heart), 0, 3),
        (new(ItemTypeEnum.ItemPowerDefUp, 3), () => PowerUps(powerupName.defUp), 0, 3),
        (new(ItemTypeEnum.ItemPowerMinionDefDown, 3), () => PowerUps(powerupName.minionDefDown), 0, 3),
        (new(ItemTypeEnum.ItemPowerMinibossDefDown, 3), () => PowerUps(powerupName.minionBossDefDown), 0, 3),
        (new(ItemTypeEnum.ItemPowerBossDefDown, 3), () => PowerUps(powerupName.bossDefDown), 0, 3),

        (new(ItemTypeEnum.PremiumPack, 1), () => OrrinCacheGame.IsAlreadyPurchasePremiumPack() ? 1 : 0, 0, 1),
        (new(ItemTypeEnum.InfinityPack, 1), () => CacheGame.GetBuyInfinityPack(), 0, 1),
        (new(ItemTypeEnum.PieceHLWRandom, 4), () => CacheGame.GetTotalCoin(), 1000, 3000),
        (new(ItemTypeEnum.PieceTGVRandom, 4), () => CacheGame.GetTotalCoin(), 1000, 3000),

        // No event runs that would take these.
        (new(ItemTypeEnum.ItemCandy, 6), () => WaitingItems.All.Sum(item => item.rewardAmount), 0, 6),
        (new("SomethingNew", 6), () => WaitingItems.All.Sum(item => item.rewardAmount), 0, 6),
    ];

    [Fact]
    public void Each_reward_is_in_the_save_after_its_grant()
    {
        foreach (var (reward, kept, before, after) in Table)
        {
            Prefs.DeleteAll();
            Assert.Equal((reward, before), (reward, kept()));
            Assert.NotEmpty(Claim(reward));
            Assert.Equal((reward, after), (reward, kept()));
        }
    }

    [Fact]
    public void Cards_of_each_ship_drone_and_wing_are_kept_apart()
    {
        foreach (var card in CardManager.AllCard) Claim(new RewardInfo(card, 2));
        Assert.Equal((16, 16, 16), (
            CardManager.AircraftTypeEnumsTier1.Count(type => OrrinCacheGame.GetZizurShipCards((int)type) == 2),
            CardManager.WingmanTypeEnumsTier1.Count(type => OrrinCacheGame.GetWingmanCards((int)type) == 2),
            CardManager.WingTypeEnumsTier1.Count(type => OrrinCacheGame.GetWingCards((int)type) == 2)));
    }

    [Fact]
    public void The_popup_shows_what_was_in_the_box()
    {
        var popup = PopupRoom.Open().GetPopup<PopupRewardItem>()!;
        popup.SetRewards(new[] { new RewardInfo(ItemTypeEnum.EpicEngineBox, 2, "3") }).ShowPopup();
        Assert.Equal(2, Engines(EngineRarity.Epic, star: 3));
        World.Step();
        Assert.Equal(["3★", "3★"], popup.tableContent.Object.Children.Select(slot => slot.Need<UIItemReward>().amount.Text));
    }

    [Fact]
    public void All_that_levels_and_their_chests_hold_can_be_kept()
    {
        var gifts = Enumerable.Range(1, 301).SelectMany(MiniChestLevelCaimPaign.RewardsOf).ToList();
        Assert.Equal(26, gifts.Count);
        foreach (var difficulty in new[] { "Normal", "Hard", "Hell" })
        {
            for (var level = 1; level <= 301; level++)
            {
                gifts.AddRange(Gifts(level, difficulty, GameContext.LevelCampaignMode.Normal));
                if (level >= 22) gifts.AddRange(Gifts(level, difficulty, GameContext.LevelCampaignMode.Extra));
            }
            for (var world = 1; world <= 43; world++)
                for (var chest = 1; chest <= 4; chest++) gifts.AddRange(StarChests.RewardsOf(world, difficulty, chest));
        }
        Assert.Empty(gifts.Where(gift => gift.rewardAmount <= 0).Select(gift => gift.rewardString).Distinct());
        foreach (var gift in gifts.DistinctBy(gift => gift.rewardString)) Claim(gift);
        Assert.Empty(WaitingItems.All.Select(item => item.rewardString));
    }

    private static IEnumerable<RewardInfo> Gifts(int level, string difficulty, GameContext.LevelCampaignMode mode) =>
        FirstClear.GiftsOf(level, difficulty, mode).Select(gift => new RewardInfo(gift.Type, gift.Amount));

    private static IReadOnlyList<object> Claim(RewardInfo reward) => new BaseCollector().Claim(new[] { reward }, typeof(GrantTests), Where_SourceSink.Home, Why_SourceSink.Mail);

    private static int Keys(KeyOpenLuckyBox kind) => WexoCacheGame.GetKeyOpenLuckyBox(kind);

    private static long AllCards() => OrrinCacheGame.GetTotalZizurShipCard() + OrrinCacheGame.GetTotalWingmanCard() + OrrinCacheGame.GetTotalWingCard();

    private static long Engines(EngineRarity rarity, int star) => OrrinCacheGame.ListEngine.Count(engine => engine.Rarity == rarity && engine.StarLevel == star);

    private static long Pilots(int star) => QuibCacheGame.LoadPilot().Count(pilot => pilot.star == star);

    private static long PowerUps(powerupName kind) => PUDataAdapter.GetPUOutgame(kind)?.totalbyLevel["1"] ?? 0;

    /// <summary>Rounded, since the clock runs on.</summary>
    private static long Minutes(long end) => Math.Max(0, (end - TimeServer.totalSeconds + 30) / 60);
}
