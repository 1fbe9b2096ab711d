using System.Collections;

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
    ];

    /// <summary>These are for a climb or a collection under way, and never wait for a later one.</summary>
    private static readonly ItemTypeEnum[] NeedsARunningEvent =
    [
        ItemTypeEnum.PieceCollection, ItemTypeEnum.ItemBuffClimb, ItemTypeEnum.ItemBuffClimbRandom, ItemTypeEnum.ItemDeBuffClimbRandom,
        ItemTypeEnum.ItemRemoveDeBuffClimbRandom,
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
    public void Every_kind_is_granted_once_and_can_be_named_described_and_drawn()
    {
        var kinds = Enum.GetValues<ItemTypeEnum>();
        Assert.Equal(198, kinds.Length);
        var room = PopupRoom.Open();
        var slot = Templates.Spawn("ItemSlot", room.Object).Need<UIItemAdapter>();
        using var errors = new LoggedErrors();
        foreach (var type in kinds.Where(type => type != ItemTypeEnum.None))
        {
            var (kind, reward) = (RewardKinds.Of(type), SampleOf(type));
            Assert.Equal((type, true), (type, IsText(kind.Name) && IsText(kind.Description("2"))));
            foreach (var shown in new[] { reward, VondraGeneralExtension.CastToDisplay(null, reward) })
            {
                slot.Create(shown);
                Assert.Equal((type, ""),
                    (type, string.Join(' ',
                        slot.Object.GetAll<Picture>().Where(picture => !Sprites.Has(picture.Sprite)).Select(picture => picture.Sprite + "?"))));
            }

            Prefs.DeleteAll();
            Claim(reward);
            var waiting = WaitingItems.All.Sum(item => item.rewardAmount);
            var isKept = Table.Any(row => (ItemTypeEnum)row.Reward == type) || CardManager.AllCard.Contains(type);
            var hasWay = isKept || kind.IsTaken || kind.IsOnlyShown || ItemScriptObject.CheckInDictionary(type) || NeedsARunningEvent.Contains(type);
            var waits = CardBoxes.IsBox(reward) || type == ItemTypeEnum.BattleCoin;
            Assert.Equal((type, true, waits ? 1 : 0), (type, hasWay, waiting));
        }
        Assert.Empty(errors.Lines);

        static bool IsText(string text) => text.Length > 1 && text is not ("-1" or "Time to") && !text.Contains("%{") && !text.Contains('_');
    }

    [Theory]
    [InlineData("Nonsense", 5, "")]
    [InlineData("8", 5, "")]
    [InlineData("Gold", -300, "")]
    [InlineData("Gold", 0, "much-more")]
    [InlineData("RareEngineBox", -1, "3")]
    [InlineData("RareEngineBox", 1, "three")]
    [InlineData("Engine", 1, "broken")]
    [InlineData("Engine", 1, "a_b_c_d")]
    [InlineData("Aircraft", 99, "30")]
    [InlineData("Pilot", 2, "999")]
    [InlineData("PieceCollection", 1, "Halloween")]
    [InlineData("ItemSelectBoxWingCard", 1, "many")]
    public void A_bad_reward_grants_nothing_is_logged_and_stops_no_other(string name, int amount, string data)
    {
        using var errors = new LoggedErrors();
        RewardInfo[] list = [new(ItemTypeEnum.Gem, 1), new(name, amount, data), new(ItemTypeEnum.Gem, 2)];
        var got = new BaseCollector().Claim(list, typeof(GrantTests), Where_SourceSink.Home, Why_SourceSink.Mail);
        Assert.Equal(["1 Gem", "2 Gem"], got.Select(reward => $"{reward}"));
        Assert.Equal((3, 1000, 0, 0, 0),
            (CacheGame.GetTotalGem(), CacheGame.GetTotalCoin(), OrrinCacheGame.ListEngine.Count, QuibCacheGame.GetPilotQuantity(), WaitingItems.All.Length));
        Assert.Contains(errors.Lines, line => line.Contains(name));
    }

    [Fact]
    public void A_list_of_all_classes_raises_the_sequence_once_unless_its_feature_sends_by_itself()
    {
        object[] list = [new KeyValueItem(2, 5), "a text", new PromotionItem { itemIndex = 2, volume = 10 }, new KeyValueItem(57, 4),
            new DroneReward { type = (WingmanTypeEnum)5 }, (WingTypeEnum)3];
        ((IClaim<IEnumerable>)new BaseCollector()).Claim(list, typeof(GrantTests), Where_SourceSink.Home, Why_SourceSink.Mail);
        Assert.Equal((15, 1, 1, 1),
            (CacheGame.GetTotalGem(), Engines(EngineRarity.Epic, star: 4), CacheGame.GetWingManIsUnlocked(5), CacheGame.GetWingIsUnlocked(3)));

        var sequence = CachePvp.sequence;
        Claim(new RewardInfo(ItemTypeEnum.Gold, 5));
        BaseCollector.isUpdatePlayer = false;
        Claim(new RewardInfo(ItemTypeEnum.Gold, 5));
        BaseCollector.isUpdatePlayer = true;
        Assert.Equal((1010, sequence + 1), (CacheGame.GetTotalCoin(), CachePvp.sequence));
    }

    [Fact]
    public void What_waited_is_handed_over_once_when_its_feature_can_take_it()
    {
        WaitingItems.Add(new RewardInfo(ItemTypeEnum.ItemCandy, 6));
        WaitingItems.Add(new RewardInfo(ItemTypeEnum.ItemCandy, 4));
        using var candy = RewardKinds.Register(RewardKind.KeptBy<CandyJar>(ItemTypeEnum.ItemCandy, (jar, grant) => jar.Count += grant.Amount));
        Assert.Empty(Claim(new RewardInfo(ItemTypeEnum.ItemCandy, 100)));
        Assert.Equal(10, WaitingItems.All.Single().rewardAmount);

        var running = new CandyJar();
        Simple.Center.Instance.Add(running);
        RewardKinds.HandOverWaiting();
        RewardKinds.HandOverWaiting();
        Simple.Center.Instance.Remove<CandyJar>();
        Assert.Equal((10, 0), (running.Count, WaitingItems.All.Length));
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

    private static RewardInfo SampleOf(ItemTypeEnum type) => new(type, 1, type switch
    {
        ItemTypeEnum.Engine => "7_3_4_0_1",
        ItemTypeEnum.PieceCollection => "Halloween_6",
        ItemTypeEnum.Pilot or ItemTypeEnum.ItemBuffClimb or ItemTypeEnum.Egg or ItemTypeEnum.TicketThanksgiving => "2",
        _ => "",
    });

    private static IEnumerable<RewardInfo> Gifts(int level, string difficulty, GameContext.LevelCampaignMode mode) =>
        FirstClear.GiftsOf(level, difficulty, mode).Select(gift => new RewardInfo(gift.Type, gift.Amount));

    private static IReadOnlyList<IReward> Claim(RewardInfo reward) =>
        new BaseCollector().Claim(new[] { reward }, typeof(GrantTests), Where_SourceSink.Home, Why_SourceSink.Mail);

    private static int Keys(KeyOpenLuckyBox kind) => WexoCacheGame.GetKeyOpenLuckyBox(kind);

    private static long AllCards() => OrrinCacheGame.GetTotalZizurShipCard() + OrrinCacheGame.GetTotalWingmanCard() + OrrinCacheGame.GetTotalWingCard();

    private static long Engines(EngineRarity rarity, int star) =>
        OrrinCacheGame.ListEngine.Count(engine => engine.Rarity == rarity && engine.StarLevel == star);

    private static long Pilots(int star) => QuibCacheGame.LoadPilot().Count(pilot => pilot.star == star);

    private static long PowerUps(powerupName kind) => PUDataAdapter.GetPUOutgame(kind)?.totalbyLevel["1"] ?? 0;

    /// <summary>Rounded, since the clock runs on.</summary>
    private static long Minutes(long end) => Math.Max(0, (end - TimeServer.totalSeconds + 30) / 60);

    private sealed class CandyJar
    {
        public int Count;
    }
}
