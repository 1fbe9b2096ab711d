using Quorvel.Game.Tests.Flow;
using static Quorvel.Game.Tests.Meta.SampleOffers;

namespace Quorvel.Game.Tests.Meta;

public class LevelOfferTests : LevelTest
{
    [Fact]
    public void The_starter_pack_is_offered_and_taken_on_the_way_out_of_level_ten()
    {
        WinLevelTen();
        var gems = CacheGame.GetTotalGem();
        Assert.IsType<PopupStarterPack>(PopupStack.Peek()).OnClickBtnBuyIAP();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(2);
        Assert.Equal((30, 2), (CacheGame.GetTotalGem() - gems, CachePvp.myVipPoint));
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void It_is_left_to_who_has_the_credit_for_it(int rulersBeaten, bool isOffered)
    {
        ((HouseStore)Outside.Services.Store).IsFree = false;
        for (var ruler = 0; ruler < rulersBeaten; ruler++) HouseCredit.EarnRuler(1);
        WinLevelTen();
        Assert.Equal(isOffered, PopupStack.Peek() is PopupStarterPack);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_pause_shows_no_pack_that_the_credit_cannot_pay(int rulersBeaten, bool isShown)
    {
        ((HouseStore)Outside.Services.Store).IsFree = false;
        for (var ruler = 0; ruler < rulersBeaten; ruler++) HouseCredit.EarnRuler(1);
        CacheGame.SetMaxLevel(Normal, 12);
        Tell(Starter);
        Open(level: 12);
        Assert.Equal(isShown, Pause().Offer.GetInChildren<ElementStarterPack>() != null);
    }

    [Fact]
    public void A_pause_leads_to_a_pack_until_that_is_over()
    {
        CacheGame.SetMaxLevel(Normal, 12);
        Tell(Starter);
        Open(level: 12);
        var offer = Pause().Offer.GetInChildren<ElementStarterPack>()!;
        offer.OnclickBtnStarterPack();
        World.Run(1);
        Assert.IsType<PopupStarterPack>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(1);
        Assert.True(offer.InPlay);

        offer.itemshop.Close();
        Assert.False(offer.InPlay);
    }

    [Fact]
    public void After_the_gift_of_the_seventh_level_nothing_is_offered()
    {
        CacheGame.SetMaxLevel(Normal, 7);
        _ = OfferWatch.Instance;
        Open(level: 7);
        Win();
        World.Run(12);
        Assert.IsType<PopupRewardItem>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(2);
        Assert.IsType<PopupGameComplete>(PopupStack.Peek());
        Assert.Equal(0, CacheGame.DataPopupTrigger.time_Play);
    }

    [Theory]
    [InlineData(12, "", "10 11 25", "StarterPack - VipPack")]
    [InlineData(30, Starter, "10 25", "- VipPack")] // nothing that is bought
    [InlineData(30, "", "21 21", "RoyaltyVer2 -")]
    [InlineData(55, "", "6 7 40 40", "- - - -")]
    [InlineData(56, "", "6 6 7 7", "StarterPack - VipPack StarterPack")] // each has its first time; after that they count
    [InlineData(56, "", "40 40 40 40 40 40", "- StarterPack - VipPack - PremiumPack")]
    [InlineData(56, VipPack, "40 40 40 40 40 40", "- StarterPack - PremiumPack - StarterPack")]
    public void Won_levels_bring_at_most_one_offer_each(int best, string bought, string levels, string popups)
    {
        PopupRoom.Open();
        CacheGame.SetMaxLevel(Normal, best);
        RoyaltyCache.listReceive = [];
        Tell(Starter, VipPack, Premium, ShopDataKey.royalty_pack);
        IAPPackManager.Instance.ActivePack(bought)?.Close();

        Assert.Equal(popups, string.Join(' ', levels.Split(' ').Select(OfferAfter)));
    }

    private static string OfferAfter(string level)
    {
        Flight.Choose(Flight.Current with { Level = int.Parse(level, System.Globalization.CultureInfo.InvariantCulture) });
        PackPopupCondition.Instance.TriggerCampaignInGame(GameStateType.Victory);
        World.Run(1);
        if (PopupStack.PopupStackCount == 0) return "-";
        var popup = PopupStack.Peek()!;
        popup.OnClickBtnBack();
        World.Run(1);
        return popup.GetType().Name["Popup".Length..];
    }

    private void WinLevelTen()
    {
        GoOnline();
        CacheGame.SetMaxLevel(Normal, 12);
        _ = OfferWatch.Instance;
        Tell(Starter);
        Open(level: 10);
        Win();
        World.Run(15);
        Assert.IsType<PopupGameComplete>(PopupStack.Peek()).ButtonNextLevel();
        World.Run(1);
    }
}
