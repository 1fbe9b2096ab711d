/*
 * Draws from the chests, the engine rates, the lucky wheel, the video box and the card boxes
 * thousands of times under a fixed seed, and holds the counts against the expected weights. Count
 * tallies the outcomes of a draw, and AssertShare and AssertPercents allow for the scatter that
 * chance leaves. Tests that need a screen go through Show, which opens one PopupRoom per test and
 * keeps it in _room. Other tests check exact rules: the promise counters, the contents panels and
 * what a card box leaves behind.
 */
using Simple;

namespace Quorvel.Game.Tests.Meta;

public sealed class ChestDrawTests : GameTest
{
    /// <summary>
    /// The allowed scatter grows only with the square root of the count, so many draws make the
    /// check sharp: a share of 1% expects 600 hits here, give or take 98.
    /// </summary>
    private const int Draws = 60_000;

    private PopupRoom? _room;

    /// <summary>
    /// The test framework builds a new instance for each case, so each one starts from the same
    /// seed and gives the same counts on every run.
    /// </summary>
    public ChestDrawTests() => Rng.Play.Seed(7);

    public override void Dispose()
    {
        // The perk lives in the shared Center and would raise the odds in later tests if it stayed
        // there.
        Center.Instance.Remove<WrapperUpgrade>();
        base.Dispose();
    }

    /// <summary>
    /// The plain weights are seven of 300, five of 200 and four of 50, together 3300. A wish adds
    /// 231, which is 7% of that, and the perk adds 66 (2%) at level 10 and 165 (5%) at level 30. In
    /// the third row the last card has both: 50 + 231 + 165 = 446. A wish of -1 adds nothing.
    /// </summary>
    [Theory]
    [InlineData(10, 38, 1, 531, 431, 50)]
    [InlineData(10, 10, 10, 531, 200, 116)] // a card that is wished twice is raised once
    [InlineData(183, -1, 30, 300, 200, 446)] // wish and perk add up
    public void Wishes_and_the_perk_raise_the_odds_of_their_cards(int wish, int otherWish, int perkLevel, float first, float eighth, float last)
    {
        WexoCacheGame.SetItemWishList(0, 0, wish);
        WexoCacheGame.SetItemWishList(0, 1, otherWish);
        CacheGame.SetZizurShipLevelRuvoQB(25, perkLevel);
        Center.Instance.GetOrCreate<WrapperUpgrade>()!.Initialize(new(), new() { forceUpdate = true, remainTimeEndEvent = 100 });
        var wishes = Templates.Spawn("WishList", Canvas.Create().Object).Need<WishListLuckyBox>();

        var drawn = Count(() => ExtensionLuckyBox.GetRandomAircraftCard(ExtensionLuckyBox.UsualWeights, wishes));

        float[] weights = [first, 300, 300, 300, 300, 300, 300, eighth, 200, 200, 200, 200, 50, 50, 50, last];
        // ListToRandom is read after the draws. Comparing the exact weights catches small slips
        // that would vanish in the scatter of the counts.
        Assert.Equal(weights, ExtensionLuckyBox.ListToRandom);
        // Cards and weights are paired by position. In the first row the first card expects 531 /
        // 3762 of the draws, about 8469, give or take 368. A card that never came has no key, and
        // the lookup throws.
        foreach (var (card, weight) in CardManager.CardAirCraft.Zip(weights)) AssertShare(weight / weights.Sum(), drawn[$"{(int)card}"]);
    }

    [Fact]
    public void Engines_come_by_the_rates_of_the_world()
    {
        // The first percentage belongs to the value 1. A rate of 0 leaves no room for scatter, so
        // such a rarity must not come even once.
        AssertPercents([62, 25, 9, 3, 1, 0, 0], first: 1, Count(() => (int)ExtensionLuckyBox.GetEngineRarity(1)));
        AssertPercents([42, 23, 17, 10, 5, 2, 1], first: 1, Count(() => (int)ExtensionLuckyBox.GetEngineRarity(20)));
        AssertPercents([40, 25, 20, 11, 3, 1, 0, 0, 0, 0], first: 1, Count(() => ExtensionLuckyBox.GetEngineStar(20)));
    }

    [Fact]
    public void The_grand_engine_chests_draw_by_their_own_weights_and_leave_the_promises_alone()
    {
        var page = (UIEngineChest2024)Show<PopupLuckyBox2024>().listChests[2];
        AssertPercents([0, 17.57, 37.57, 37.62, 7.23], first: 1, Count(() => (int)Drawn(page.GetRandomEByRarity).Rarity));
        // The list starts at 7 stars, so the four rates stand for 7, 8, 9 and 10 stars.
        AssertPercents([9.984, 35, 50, 5], first: 7, Count(() => Drawn(page.GetRandomEByStar).StarLevel));
        // After 120,000 direct draws the Legendary counter still stands at 0, so these two methods
        // stay clear of the counters that DrawWithPity moves.
        Assert.Equal(0, WexoCacheGame.GetTimeRarityOpenBoxEngine(EngineRarity.Legendary));

        BaseEngine Drawn(Action draw)
        {
            // The page appends to listReward. Clearing it first lets Single fail when a draw adds
            // no engine or more than one.
            page.listReward.Clear();
            draw();
            return (BaseEngine)page.listReward.Single();
        }
    }

    [Fact]
    public void The_wheel_stops_by_the_rates_of_its_table()
    {
        var wheel = Show<PopupLuckyWheel>().prizeWheel;
        // Pick returns the index of a slot, so the places count from 0 here and not from 1.
        AssertPercents([20, 14, 12, 10, 10, 8, 6, 6, 6, 3, 3, 2], first: 0, Count(wheel.Pick));
    }

    /// <summary>
    /// The shares are parts of a total that shrinks with the world. One RandomPilot in 1700 makes
    /// about 35 of the draws in world 5, while one in 152 makes about 395 in world 40.
    /// </summary>
    [Theory]
    [InlineData(5, 224, 1700)]
    [InlineData(6, 96, 852)]
    [InlineData(40, 10, 152)]
    public void A_levels_box_gives_better_things_in_later_worlds(int world, double leastGold, double all)
    {
        var box = Show<PopupShowBoxAds>();
        // Only a list of exactly one reward matches the pattern. Anything else is tallied under
        // the default key and is then missing from the shares below.
        var drawn = Count(() => box.GetReward(world) is [var reward] ? (reward.rs, reward.ra) : default);
        AssertShare(leastGold / all, drawn[("Gold", 2000)]);
        AssertShare(1 / all, drawn[("RandomPilot", 1)]);
    }

    [Fact]
    public void Rows_with_a_chance_follow_it_and_the_older_screens_last_row_pays_its_second_amount_or_nothing()
    {
        // Opening a chest adds several rewards to its list, so fewer rounds are made here, and
        // this number goes to AssertShare in place of Draws. A chance of 0.2 expects 800 hits,
        // give or take 113.
        const int Chests = 4000;
        var (golden, older) = ((UIGoldenChest2024)Show<PopupLuckyBox2024>().listChests[1], Show<PopupLuckyBox>());
        for (var i = 0; i < Chests; i++)
        {
            golden.GetRandomRewardKey();
            older.GetRandomRewardGold();
        }
        AssertShare(0.2, Among(golden.listReward, "Energy", 300), Chests);
        AssertShare(0.2, Among(golden.listReward, "DroneGeneralCard", 1), Chests);
        AssertShare(0.19, Among(older.listReward, "Energy", 300), Chests);
        AssertShare(0.29, Among(older.listReward, "DroneGeneralCard", 10), Chests);
        Assert.Equal(0, Among(older.listReward, "DroneGeneralCard", 5));

        // Item and amount must both match, which keeps the ten cards of the last row apart from
        // the five that must never appear.
        static int Among(List<IReward> rewards, string item, int amount) =>
            rewards.Cast<RewardInfo>().Count(reward => (reward.rs, reward.ra) == (item, amount));
    }

    [Fact]
    public void A_chest_wears_the_tags_of_those_favoured_cards_that_it_holds()
    {
        // Level 30 is the one at which the perk is worth 5%, the figure that the tags show.
        CacheGame.SetZizurShipLevelRuvoQB(25, 30);
        Center.Instance.GetOrCreate<WrapperUpgrade>()!.Initialize(new(), new() { forceUpdate = true, remainTimeEndEvent = 100 });
        var panels = Show<PopupLuckyBox2024>().Object.GetAll<PanelChanceTagChest>();
        // The labels in play on a panel are joined, so an empty string means no tag, and a panel
        // showing two would read "+5%+5%" and fail.
        Assert.Equal(["+5%", "+5%", "", "", "+5%"],
            panels.Select(panel => string.Concat(panel.labels.Where(label => label.InPlay).Select(label => label.Text))));
    }

    /// <summary>
    /// Each draw adds one to a counter, and only getting that very rarity sets it back to 0. From
    /// 119 and 0, a Common makes the 120th draw and becomes Legendary, leaving 0 and 1. When both
    /// are due, Legendary goes first and Epic waits at 51. A Holy engine is better than both, so it
    /// stays as it is and the counters go on to 121 and 51.
    /// </summary>
    [Theory]
    [InlineData(118, 48, EngineRarity.Common, EngineRarity.Common, 119, 49)]
    [InlineData(119, 0, EngineRarity.Common, EngineRarity.Legendary, 0, 1)] // the screen says "in 1 time"
    [InlineData(0, 49, EngineRarity.Common, EngineRarity.Epic, 1, 0)]
    [InlineData(120, 50, EngineRarity.Common, EngineRarity.Legendary, 0, 51)]
    [InlineData(120, 7, EngineRarity.Epic, EngineRarity.Legendary, 0, 8)]
    [InlineData(120, 50, EngineRarity.Holy, EngineRarity.Holy, 121, 51)]
    [InlineData(3, 50, EngineRarity.Uncommon, EngineRarity.Epic, 4, 0)]
    [InlineData(3, 3, EngineRarity.Legendary, EngineRarity.Legendary, 0, 4)]
    public void A_promise_only_raises_and_waits_after_something_better(int legendary, int epic, EngineRarity drawn, EngineRarity got, int legendaryAfter,
        int epicAfter)
    {
        WexoCacheGame.SetTimeRarityOpenBoxEngine(EngineRarity.Legendary, legendary);
        WexoCacheGame.SetTimeRarityOpenBoxEngine(EngineRarity.Epic, epic);
        WexoCacheGame.SetTimeStarOpenBoxEngine(8, 45);

        var engine = EngineChests.DrawWithPity(drawn, star: 9);

        Assert.Equal((got, 9), (engine.Rarity, engine.StarLevel));
        Assert.Equal((legendaryAfter, epicAfter),
            (WexoCacheGame.GetTimeRarityOpenBoxEngine(EngineRarity.Legendary), WexoCacheGame.GetTimeRarityOpenBoxEngine(EngineRarity.Epic)));
        // The nine stars of the first draw did not use up the promise of eight, so it falls to
        // this draw, which had only two. It comes last because another draw would move the
        // counters checked above.
        Assert.Equal(8, EngineChests.DrawWithPity(drawn, star: 2).StarLevel);
    }

    [Fact]
    public void Each_chest_gives_what_its_contents_panel_tells_and_every_card_heeds_the_wish_list()
    {
        var screen = Show<PopupLuckyBox2024>();
        var (mystic, golden, info) = ((UIMysticChest2024)screen.listChests[0], (UIGoldenChest2024)screen.listChests[1], screen.panelRewardsInfo);
        (ALuckyBox Page, Action Roll, Action Tell)[] chests =
        [
            (mystic, mystic.GetRandomRewardKey, info.ShowGemRewardsInfo), (mystic, mystic.GetRandomRewardGem2, info.ShowGemRewardsInfoNew),
            (golden, golden.GetRandomRewardKey, info.ShowGoldRewardsInfo), (golden, golden.GetRandomRewardGem, info.ShowGoldRewardsInfoNew),
        ];
        foreach (var (page, roll, tell) in chests)
        {
            // Each page stands in the table twice, so the rewards of its earlier roll must go
            // first.
            page.listReward.Clear();
            // Enough rolls are needed for each listed kind to show both its least and its greatest
            // amount, since the comparison below is exact.
            for (var i = 0; i < 600; i++) roll();
            tell();
            var got = page.listReward.Cast<RewardInfo>().ToList();
            Assert.DoesNotContain(got, reward => reward.rewardString.Contains("Random", StringComparison.Ordinal));

            // An amount of 0 is no reward.
            var told = info.items.Where(entry => entry.Object.Active).Select(entry => (RewardInfo)entry.obj!).GroupBy(reward => (ItemTypeEnum)reward)
                .Select(kind => (kind.Key, Math.Max(1, kind.Min(reward => reward.ra)), kind.Max(reward => int.Parse(reward.data.Split('-')[1], null))));
            // Both sides become a kind with its least and greatest amount, and are sorted because
            // the groups form in different orders. The greatest is the second number in data: a
            // row with ra 0 and data "0-5" would count as 1 to 5.
            Assert.Equal(told.Order(), got.GroupBy(KindOf).Select(kind => (kind.Key, kind.Min(reward => reward.ra), kind.Max(reward => reward.ra))).Order());
        }

        // The panel names cards only by their random kind, while a roll gives a certain card, so
        // cards are folded back into their kind before comparing.
        static ItemTypeEnum KindOf(RewardInfo reward) => CardManager.CardAirCraft.Contains(reward) ? ItemTypeEnum.AircraftRandomCard
            : CardManager.CardDrone.Contains(reward) ? ItemTypeEnum.DroneRandomCard : CardManager.CardWing.Contains(reward) ? ItemTypeEnum.WingRandomCard
            : reward;
    }

    [Fact]
    public void A_card_box_draws_by_its_thresholds_grants_only_when_asked_and_never_repeats_the_last()
    {
        // The range is centred on 400 of 2000, a chance of one in five for the first card.
        var first = Enumerable.Range(0, 2000).Count(_ =>
        {
            GetCardInBox.GetCardInBoxByRate(default, default, "BoxCard1", 3, getRewardNow: false);
            return GetCardInBox.Result is { rs: "Aircraft1Card", ra: 3 };
        });
        Assert.InRange(first, 340, 460);
        Assert.Equal(0, OrrinCacheGame.GetZizurShipCards(1));

        GetCardInBox.GetPlaneAddCard(1, "Wingman", 6, 4, default, default, getRewardNow: true);
        Assert.Equal((ItemTypeEnum.Drone6Card, 20, 4),
            (GetCardInBox.rewardType, (int)GetCardInBox.typeItemPopupItemReward, OrrinCacheGame.GetWingmanCards(6)));

        // Result is static and outlives a call, so a box that gives nothing has to leave null
        // there and not the reward of the call before.
        GetCardInBox.GetCardInBoxByRate(default, default, "BoxCard9", 1, getRewardNow: true);
        Assert.Null(GetCardInBox.Result);
    }

    [Theory]
    [InlineData("BoxCard1")]
    [InlineData("BoxCard2")]
    [InlineData("BoxCard3")]
    [InlineData("BoxCard4")]
    public void No_card_box_is_empty(string box)
    {
        for (var i = 0; i < 2000; i++) Assert.NotEmpty(GetCardInBox.Opened([new RewardInfo(box, 1)], default));
    }

    private T Show<T>() where T : BasePopup<T>
    {
        // The room is opened on first use and shared by later calls in the same test. Half a
        // second of game time then lets the popup finish opening.
        var popup = (_room ??= PopupRoom.Open()).GetPopup<T>()!.ShowPopup2();
        World.Run(0.5);
        return popup;
    }

    /// <summary>
    /// An outcome that never came has no entry: an indexer throws on it, while GetValueOrDefault
    /// reads it as 0.
    /// </summary>
    private static Dictionary<T, int> Count<T>(Func<T> draw) where T : notnull => Enumerable.Range(0, Draws).CountBy(_ => draw()).ToDictionary();

    /// <summary>Within four standard deviations.</summary>
    private static void AssertShare(double share, int count, int draws = Draws) =>
        Assert.InRange(count, draws * share - 4 * Math.Sqrt(draws * share), draws * share + 4 * Math.Sqrt(draws * share));

    private static void AssertPercents(double[] percents, int first, Dictionary<int, int> drawn)
    {
        foreach (var (place, percent) in percents.Index()) AssertShare(percent / 100, drawn.GetValueOrDefault(first + place));
    }
}
