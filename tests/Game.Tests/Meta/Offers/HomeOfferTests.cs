using Quorvel.Game.Tests.Flow;
using static Quorvel.Game.Tests.Meta.SampleOffers;

namespace Quorvel.Game.Tests.Meta;

public class HomeOfferTests : HomeTest
{
    private const string Icon = "UI5_Home_IconPack_";

    private static PackBubble Bubble => Scenes.Find<PackBubble>(alsoInactive: true)!;

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void The_bubble_comes_when_the_credit_pays_for_an_offer(int rulersBeaten, bool isThere)
    {
        ((HouseStore)Outside.Services.Store).IsFree = false;
        for (var ruler = 0; ruler < rulersBeaten; ruler++) HouseCredit.EarnRuler(1);
        Tell(Starter, Premium);
        StartAtHome(12);
        Assert.Equal((isThere, isThere), (Bubble.InPlay, Bubble.uiIcon.Sprite == Icon + "Starter"));
    }

    [Theory]
    [InlineData(3, "Starter Vip Premium Starter")]
    [InlineData(34, "Starter Vip Premium Starter")]
    [InlineData(35, "Premium Vip Starter Premium")]
    public void The_bubble_shows_the_running_offers_in_turn_and_leaves_with_the_last(int level, string icons)
    {
        var now = WallClock.UtcNow;
        WallClock.Set(() => now);
        Tell(Starter, VipPack, Premium);
        StartAtHome(level);
        var seen = new List<string>();
        for (var turn = 0; turn < 4; turn++, World.Run(5)) seen.Add(Bubble.uiIcon.Sprite[Icon.Length..]);
        Assert.Equal((icons, true), (string.Join(' ', seen), Bubble.InPlay));

        // The machine sleeps until they are over.
        now = now.AddMinutes(15);
        World.Run(1);
        Assert.False(Bubble.InPlay);
    }

    [Fact]
    public void The_carousel_slides_round_by_each_offers_delay_and_follows_the_finger()
    {
        Tell(Starter, VipPack, Premium);
        var carousel = Templates.Spawn("PackCarousel", PopupRoom.Open().Object).Need<HomePackSlide>();
        var seen = new List<int>();
        foreach (var seconds in (double[])[0.9, 1.4, 2.8, 3.4])
        {
            World.Run(seconds);
            seen.Add(carousel.index);
        }
        Assert.Equal([0, 1, 2, 0], seen);

        carousel.CenterOnChild(carousel.lsPackItem[0].Object);
        var place = carousel.WorldBounds.Centre * View.CanvasPerUnit;
        for (var step = 0; step <= 10; step++, World.Step()) Input.FeedTouch(0, step < 10, place + new Vector2(step * 25, 0));
        Assert.Equal((2, 0), (carousel.index, PopupStack.PopupStackCount));
        Assert.True(carousel.lsPackItem[2].Object.LocalPosition.X < -100, "It glides on from where the finger left it");

        World.Run(0.6);
        Tap(carousel);
        World.Run(1);
        Assert.IsType<PopupPremiumPack>(PopupStack.Peek());
    }

    [Fact]
    public void Nobody_is_offered_a_pack_whose_perks_he_has()
    {
        Tell(Starter, Premium);
        var pack = new ItemShop { key = Premium, active = 1, duration = 9 };
        Assert.True(pack.IsActive());
        RoyaltyCache.IsSubscribedRoyaltyFire = true;
        Assert.False(pack.IsActive());
        RoyaltyCache.IsSubscribedRoyaltyFire = false;
    }

    [Fact]
    public void The_options_show_one_running_pack_and_the_next_when_it_is_over()
    {
        Tell(Starter, Premium);
        StartAtHome(12);
        Home.OnClickBtnSubFeature();
        World.Run(1);

        var seen = new List<string>();
        while (PopupStack.Peek() is PopupSubFeature menu
            && menu.Object.GetAll<ElementTabHotShop2>().SingleOrDefault(row => row.InPlay) is { itemshop: var offer })
        {
            seen.Add(offer.key);
            offer.Close();
        }
        Assert.Equal([Premium, Starter], seen.Order());
    }

    [Theory]
    [InlineData(0, 0, 0, "0/1", false, true, true)]
    [InlineData(72, 0, 5, "72/100", true, true, true)]
    [InlineData(72, -2, 3, "20/20", true, true, false)]
    [InlineData(72, 30, 19, "72/15,000", true, false, true)]
    [InlineData(16000, -1, 18, "15,000/15,000", true, true, false)]
    public void Vip_pages_open_at_the_next_goal_and_turn_both_ways(int points, int turns, int page, string progress, bool hasLeft, bool hasRight,
        bool needsMore)
    {
        CachePvp.myVipPoint = points;
        var popup = PopupRoom.Open().GetPopup<PopupVip>()!.ShowPopup2();
        World.Run(1);
        for (var i = 0; i < Math.Abs(turns); i++, World.Run(0.5)) Tap(turns < 0 ? popup.buttonLeft : popup.buttonRight);

        Assert.Equal((page, progress, hasLeft, hasRight, needsMore),
            (popup.currentVip, popup.lProgressValue.Text, popup.buttonLeft.InPlay, popup.buttonRight.InPlay, popup.lListNeed.InPlay));
        Assert.Equal(new VipBenifitData().vips[page].benifits.Count, popup.Object.GetAll<VipBenefitRow>().Count());
    }

    [Fact]
    public void A_benefit_that_is_too_long_travels_until_its_end_is_seen()
    {
        var popup = PopupRoom.Open().GetPopup<PopupVip>()!.ShowPopup2();
        var (short_, long_) = (popup.Object.GetAll<VipBenefitRow>().ElementAt(0).Text, popup.Object.GetAll<VipBenefitRow>().ElementAt(1).Text);
        var start = long_.Object.LocalPosition.X;
        long_.Text = new string('m', 24);
        World.Step();
        var over = long_.Size.X - 450;
        Assert.InRange(over, 20, 300);
        World.Run(over / 33 + 1);
        Assert.Equal((start, start - over), (short_.Object.LocalPosition.X, long_.Object.LocalPosition.X),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 2);
        World.Run(2);
        Assert.Equal(start, long_.Object.LocalPosition.X);
    }

    [Fact]
    public void The_first_purchases_next_box_opens_at_midnight_before_the_players_eyes()
    {
        FakeServer.LetIn();
        _ = OfferWatch.Instance;
        new SCFirstPurchase { client = new FirstPurchaseClient { id = 1, boxIndex = 2, dayStart = (int)TimeServer.ToDay } }.OnData();
        var popup = PopupRoom.Open().GetPopup<PopupFirstPurchase>()!.ShowPopup2();
        World.Run(1);
        var second = popup.Object.GetAll<RewardFirstPurchase>().Single(box => box.indexBox == 2);
        Assert.Equal(("UI5_GeneralP_btn_0", false), (second.sBg.Sprite, HomeOffers.HasDot("FirstPurchase")));

        TimeServer.totalSeconds += TimeServer.SecondsPerDay;
        Messages.Send(SecondTicker.NewDay);
        Assert.Equal(("UI5_GeneralP_btn_1", true), (second.sBg.Sprite, HomeOffers.HasDot("FirstPurchase")));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_rise_by_five_levels_is_one_congratulation_unless_the_server_brought_it_back(bool isRestored, int congratulations)
    {
        StartAtHome(3);
        _ = CachePvp.myVip;
        if (isRestored) new SCVip { vipPoint = 50 }.OnData();
        else Take("quorvel_daily_pack_3");

        var seen = 0;
        for (World.Run(4); PopupStack.Peek() is PopupVipCongratulation popup; World.Run(4), seen++)
        {
            Assert.Equal("VIP 5", popup.lRank.Text);
            PressBack();
        }
        Assert.Equal((congratulations, 5), (seen, CachePvp.myVip));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_vip_level_is_told_once_the_rewards_that_brought_it_have_been_seen(bool isPilot)
    {
        StartAtHome(3);
        _ = CachePvp.myVip;
        CachePvp.myVipPoint += 5;
        if (isPilot) PopupRegistry.Current!.GetPopup<PopupReceivePilot>()!.SetData([6], null).ShowPopup();
        else PopupRegistry.Current!.GetPopup<PopupRewardItem>()!.SetOneReward(new RewardInfo(ItemTypeEnum.Gem, 5)).ShowPopup();
        World.Run(8);
        Assert.IsType(isPilot ? typeof(PopupReceivePilot) : typeof(PopupRewardItem), PopupStack.Peek());
        if (PopupStack.Peek() is PopupReceivePilot pilot) pilot.BaseClickBack();
        else PressBack();
        World.Run(2);
        Assert.IsType<PopupVipCongratulation>(PopupStack.Peek());
    }

    [Theory]
    [InlineData("", true)]
    [InlineData(SCSendIAPTriggerData.popup_evolve_success, false)]
    public void An_offer_that_the_hangar_asked_for_opens_once_but_not_before_the_evolving_is_over(string why, bool opensAtOnce)
    {
        StartAtHome(3);
        var offer = new ItemShop
        {
            key = "upgrade_1", productID = "upgrade_1", active = 1, remainTime = 3600, rewards = [new(ItemTypeEnum.Gem, 100), new(ItemTypeEnum.Gold, 20000)]
        };
        var list = new SCIAPPackTrigger { upgradePack = [offer] };
        new SCSendIAPTriggerData { itemShop = offer, why = why }.OnData();
        list.OnData();
        World.Run(2);
        Assert.Equal(opensAtOnce, PopupStack.Peek() is PopupUpgradePack);

        Chain.Start().Play(PopupEvolveSuccess.IEOpenIAPPack());
        World.Run(2);
        Assert.IsType<PopupUpgradePack>(PopupStack.Peek());
        PressBack();
        list.OnData();
        World.Run(2);
        Assert.IsType<PopupHome>(PopupStack.Peek());
    }

    private static void Take(string product)
    {
        IAPCallbackManager.Instance.OnPurchaseSuccessed += (_, _) => { };
        IAPCallbackManager.Instance.BuyProduct(product, "shop");
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
    }
}
