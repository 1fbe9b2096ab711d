namespace Quorvel.Game.Tests.Meta;

/// <summary>Of two things for the same currency the dearer brings at least what the cheaper would for as much, in any world.</summary>
public sealed class DearerTests : GameTest
{
    private const int Buys = 2000;

    [Theory]
    [InlineData(1), InlineData(5), InlineData(20), InlineData(43)]
    public void A_dearer_chest_brings_its_best_no_less_often(int world)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7 * world);
        var screen = PopupRoom.Open().GetPopup<PopupLuckyBox2024>()!.ShowPopup2();
        World.Run(0.5);
        var (mystic, engines, golden, diamonds) = (Page<UIMysticChest2024>(), Page<UIEngineChest2024>(), Page<UIGoldenChest2024>(), Page<UIDiamondChest2024>());

        Chest usual = new(engines, UIEngineChest2024.gemPrice, engines.GetRandomRewardEngine),
            rare = new(engines, UIEngineChest2024.gemNewPrice, engines.GetRandomEByRarity),
            starry = new(engines, UIEngineChest2024.gemNewPrice, engines.GetRandomEByStar),
            cards = new(mystic, UIMysticChest2024.numGemPrice, mystic.GetRandomRewardKey),
            grand = new(mystic, UIMysticChest2024.numGemPrice2, mystic.GetRandomRewardGem2),
            drones = new(golden, UIGoldenChest2024.numGemPrice, golden.GetRandomRewardGem),
            diamond = new(diamonds, UIDiamondChest2024.gemPrice, diamonds.GetRewardChest);
        (string Name, Chest Cheap, Chest Dear, Func<IEnumerable<IReward>, float> Worth)[] deals =
        [
            ("an Epic engine", usual, rare, got => got.Any(one => one is BaseEngine { Rarity: >= EngineRarity.Epic }) ? 1 : 0),
            ("a Legendary engine", usual, rare, got => got.Any(one => one is BaseEngine { Rarity: >= EngineRarity.Legendary }) ? 1 : 0),
            ("an engine with seven stars", usual, starry, got => got.Any(one => one is BaseEngine { StarLevel: >= 7 }) ? 1 : 0),
            ("cards", cards, grand, CountCards), ("cards instead of drones'", drones, diamond, CountCards), ("the most cards", grand, diamond, CountCards),
        ];
        Assert.Empty(deals
            .Select(deal => (deal.Name, Cheap: MeanOf(deal.Cheap, deal.Dear.Price / deal.Cheap.Price, deal.Worth), Dear: MeanOf(deal.Dear, 1, deal.Worth)))
            .Where(deal => deal.Dear < 0.95 * deal.Cheap).Select(deal => $"{deal.Name}: {deal.Dear:0.00} instead of {deal.Cheap:0.00}"));

        T Page<T>() where T : ALuckyBox => screen.listChests.OfType<T>().Single();

        static float CountCards(IEnumerable<IReward> got) =>
            got.OfType<RewardInfo>().Where(one => one.rs.Contains("Card", StringComparison.Ordinal)).Sum(one => one.ra);
    }

    /// <summary>What one unit of the price buys never falls from one row of a shop to the next.</summary>
    [Fact]
    public void Who_buys_more_at_once_gets_more_for_his_money()
    {
        int[] stars = [3, 4, 6, 8, 10, 12, 14];
        IEnumerable<(string Name, (decimal Price, decimal Amount)[] Rows)> shops =
        [
            .. stars.Select(star => ($"gold at {star} stars", Enumerable.Range(1, 3).Select(row =>
                ((decimal)GoldShopSheetSource.Get(row).gem_exchange, (decimal)GemExchange.GetExchangeGoldTier1(row, star))).ToArray())),
            .. stars.Select(star => ($"energy at {star} stars", Enumerable.Range(1, 3).Select(row =>
                ((decimal)EnergyShopSheetSource.Get(row).gem_exchange, (decimal)GemExchange.GetExchangeEneryTier1(row, star))).ToArray())),
            ("gems", Gems(row => row.product_id)), ("gems in a sale", Gems(row => row.product_id_sale)),
            .. Products.Memberships.GroupBy(one => (one.Value.Kind, one.Key.Contains("_sub") || one.Key.EndsWith("_pack"))).Select(kind => ($"{kind.Key}",
                kind.OrderBy(one => one.Value.Days).Select(one => (Products.PriceOf(one.Key)!.Value, (decimal)one.Value.Days)).ToArray())),
            ("pilots", [(WrapperRecruitPilot.GEM_PER_SPIN, 1), (WrapperRecruitPilot.GEM_PER_TEN_SPIN, 10)]),
        ];
        Assert.Empty(shops.Where(shop => shop.Rows.Zip(shop.Rows.Skip(1)).Any(pair => PerUnit(pair.Second) < 0.99m * PerUnit(pair.First)))
            .Select(shop => shop.Name));

        static decimal PerUnit((decimal Price, decimal Amount) row) => row.Amount / row.Price;

        static (decimal, decimal)[] Gems(Func<TabGemShopSheetSource, string> product) =>
            [.. TabGemShopSheetSource.GetDictionary().Values.OrderBy(row => row.index)
                .Select(row => (Products.PriceOf(product(row))!.Value, (decimal)row.gem_receive))];
    }

    private static double MeanOf(Chest chest, int openings, Func<IEnumerable<IReward>, float> worth)
    {
        Rng.Play.Seed(7);
        var sum = 0.0;
        for (var buy = 0; buy < Buys; buy++)
        {
            chest.Page.listReward.Clear();
            for (var i = 0; i < openings; i++) chest.Draw();
            sum += worth(chest.Page.listReward);
        }
        return sum / Buys;
    }

    private sealed record Chest(ALuckyBox Page, int Price, Action Draw);
}
