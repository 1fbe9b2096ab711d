using System.Text.Json;
using Quorvel.Game.Data;
using Quorvel.Game.Flow;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Quorvel.Game.Sdk;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>The real game against the real server.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();

    private static IAPPackInfo Row => IAPPackManager.Instance.GetPackInfoByProductID(Products.FirstMembership)!;

    public void Dispose()
    {
        _game.Dispose();
        _meeting.Dispose();
        Simple.Center.Instance.Remove<WrapperFirstPurchase>().Remove<HomeOffers>();
    }

    [Fact]
    public async Task A_purchase_counts_once_and_opens_three_boxes_on_three_days()
    {
        Start();
        IAPCallbackManager.Instance.OnPurchaseSuccessed += (_, _) => { };
        Take(() => IAPCallbackManager.Instance.BuyProduct("quorvel_daily_pack_3", "shop", key: "quorvel_daily_pack_3_daily_pack"));
        Installation.WaitUntil(() => IAPPackManager.Instance.listDailyPack.Exists(offer => offer is { productID: "quorvel_daily_pack_3", buyNum: 1 }));
        Assert.Equal((50, 5, 1L),
            (CachePvp.myVipPoint, CachePvp.myVip, await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM purchase WHERE points = 50"))));

        var (gold, gems) = (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem());
        var boxes = PopupRegistry.Current!.GetPopup<PopupFirstPurchase>()!.ShowPopup2().Object.GetAll<RewardFirstPurchase>(alsoInactive: true).ToList();
        World.Run(1);
        foreach (var box in (int[])[0, 0, 1]) boxes[box].ClaimReward(isReplace: false);
        Assert.Equal((10000, 50, 20), (CacheGame.GetTotalCoin() - gold, CacheGame.GetTotalGem() - gems, OrrinCacheGame.GetZizurShipCards(6)));

        await Restart(days: 1);
        Assert.True(Simple.Center.Instance.Get<WrapperFirstPurchase>()!.CanClaim(2));
    }

    [Fact]
    public void Evolving_to_S_brings_a_pack_that_is_gone_after_an_hour()
    {
        Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        CachePvp.myVipPoint = 5;
        _ = OfferWatch.Instance;
        IAPTriggerEventSystem.Instance.TellHangar(IAPTriggerEvent.evolve_ac_success, HangarType.Aircraft, 1, (int)Rank.S);
        Installation.WaitUntil(() => IAPPackManager.Instance.listUpgrade.Count > 0);

        var offer = Assert.Single(IAPPackManager.Instance.listUpgrade);
        Assert.Equal(("big_upgrade_1", "Gem Gold", true), (offer.key, string.Join(' ', offer.rewards.Select(reward => reward.rs)), offer.IsActive()));
        for (var second = 0; second < 3600; second++) TimeCountdownManager.Instance.Tick();
        Assert.False(offer.IsActive());
    }

    [Fact]
    public void A_pack_with_a_wing_is_gone_once_the_player_has_opened_that_wing_himself()
    {
        Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        PvpUtil.SendUpdatePlayer("", "");
        var pack = IAPPackManager.Instance.ListPackInfo[16];
        Installation.WaitUntil(pack.IsActive);
        Prefs.Together(HangarUnit.Of(WingTypeEnum.WingOfArtemis).Unlock);
        Installation.WaitUntil(() => !pack.IsActive());
    }

    [Fact]
    public async Task An_ice_member_is_paid_once_a_day_for_seven_days_also_when_the_game_ends_before_the_answer()
    {
        Start();
        var gems = CacheGame.GetTotalGem();
        Take(OpenRoyalty().OnClick7DaysIce);
        Installation.WaitUntil(() => CacheGame.GetTotalGem() == gems + 40);
        Assert.Equal((2, 2), (WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.mysticChest), WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.engineChest)));
        await Restart(days: 0);
        OpenRoyalty();
        Assert.False(RoyaltyClaim.Ice.IsOpen);

        await Restart(days: 6);
        RoyaltyClaim.Ice.Ask(RoyaltyClaim.IceRewards);
        await Restart(days: 0);
        OpenRoyalty();
        Installation.WaitUntil(() => !RoyaltyClaim.Ice.IsOpen);
        Assert.Equal((80, true), (CacheGame.GetTotalGem() - gems, RoyaltyCache.IsSubscribedRoyaltyIce));

        await Restart(days: 1);
        OpenRoyalty();
        Assert.Equal((false, false), (RoyaltyCache.IsSubscribedRoyaltyIce, RoyaltyClaim.Ice.IsOpen));
    }

    [Fact]
    public async Task Midnight_brings_the_next_gift_to_a_member_who_still_has_the_popup_open()
    {
        Start();
        var gems = CacheGame.GetTotalGem();
        Take(OpenRoyalty().OnClick7DaysIce);
        Installation.WaitUntil(() => CacheGame.GetTotalGem() == gems + 40);
        await _meeting.Pass(TimeSpan.FromDays(1));
        Installation.WaitUntil(() => CacheGame.GetTotalGem() == gems + 80);
    }

    [Fact]
    public async Task A_member_of_the_first_generation_finds_the_way_to_each_days_gift()
    {
        Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        Assert.True(Row.IsActive());
        Take(Show().OnClickBtn7DaysTrial);
        var gold = CacheGame.GetTotalCoin();

        await Restart(days: 1);
        Assert.Equal((true, true), (Row.IsActive(), PopupRoyalty.IsRewardDue));
        Show();
        Assert.Equal((1000, false), (CacheGame.GetTotalCoin() - gold, PopupRoyalty.IsRewardDue));

        static PopupRoyalty Show()
        {
            var popup = PopupRegistry.Current!.GetPopup<PopupRoyalty>()!.ShowPopup2();
            World.Run(1);
            return popup;
        }
    }

    [Fact]
    public async Task A_claim_that_never_got_its_answer_is_paid_on_the_next_day_beside_that_days_own()
    {
        Start();
        var gems = CacheGame.GetTotalGem();
        RoyaltyCache.Begin("royalty_7_day_ice_pack");
        RoyaltyClaim.Ice.Ask(RoyaltyClaim.IceRewards);
        await Restart(days: 1);
        OpenRoyalty();
        Installation.WaitUntil(() => !RoyaltyClaim.Ice.IsOpen);
        Assert.Equal(80, CacheGame.GetTotalGem() - gems);
    }

    [Theory]
    [InlineData("evolve_1", "Aircraft1Card", 0)]
    [InlineData("evolve_1", "Gold", 1)]
    [InlineData("upgrade_1", "Aircraft1Card", 1)]
    [InlineData("premium_pack", "Gold", 1)]
    [InlineData(null, null, 1)]
    public async Task Every_request_is_answered_but_only_a_fitting_one_with_an_offer(string? key, string? rewardString, int status)
    {
        var ann = await _meeting.Join("Ann");
        var answer = await ann.Ask(Events.SEND_IAP_TRIGGER_DATA, new { key, rewardString, remainTime = 99999, why = "here" });

        Assert.Equal((status, "here"), (answer.GetProperty("status").GetInt32(), answer.GetProperty("why").GetString()));
        if (status == 0) Assert.Equal(3600, answer.GetProperty("itemShop").GetProperty("remainTime").GetInt32());
    }

    [Theory]
    [InlineData(12, "inapp_5usd", 0)]
    [InlineData(12, "inapp_1usd", 1)]
    [InlineData(13, "inapp_5usd", 1)]
    public async Task Only_ships_on_sale_are_offered_and_for_their_own_product(int ship, string productID, int status)
    {
        var ann = await _meeting.Join("Ann");
        JsonElement answer = await ann.Ask(Events.SEND_TRIGGER_UNLOCK_AIRCRAFT,
            new { key = $"Aircraft_{ship}", productID, rewardInfo = new { rs = "Aircraft", ra = ship }, remainTime = 3600 });
        Assert.Equal(status, answer.GetProperty("status").GetInt32());
    }

    private static PopupRoyaltyVer2 OpenRoyalty()
    {
        Assert.True(OfferPopups.Show(OfferPopups.Royalty, null));
        World.Run(1);
        return PopupRegistry.Current!.GetPopup<PopupRoyaltyVer2>()!;
    }

    private static void Take(Action buy)
    {
        buy();
        World.Run(1);
        PopupRegistry.Current!.GetPopup<PopupPurchase>()!.Take();
        World.Run(1);
    }

    private void Start()
    {
        var table = _meeting.Server.Get<Offers>().Table;
        table.smallSales = table.packsAtHome = 99;
        _game.Start(new BreakingLink(_meeting.Server), scene: () => PopupRoom.Open());
        Installation.WaitUntil(() => RoyaltyCache.listReceive != null && IAPPackManager.Instance.quorvelPack.Count > 0
            && HomeOffers.IsOffered("FirstPurchase"));
    }

    private async Task Restart(int days)
    {
        _game.Quit();
        await _meeting.Restart(TimeSpan.FromDays(days));
        Start();
    }
}
