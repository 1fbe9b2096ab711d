namespace Quorvel.Game.Tests.Flow;

public class HomeRewardTests : HomeTest
{
    [Fact]
    public void A_notice_of_the_server_opens_at_home_and_gives_its_rewards_even_to_the_back_key()
    {
        StartAtHome(5);
        var gems = CacheGame.GetTotalGem();

        new SCNotifyMessage { message = "A new rank", type = 100, promotionItems = [new() { itemIndex = 2, volume = 30 }] }.OnData();
        World.Run(1);
        var notice = Assert.IsType<PopupNotify>(PopupStack.Peek());
        Assert.Equal(("A new rank", 1), (notice.lMessage.Text, notice.gird.Object.Children.Count));
        PressBack();
        World.Run(1);

        Assert.IsType<PopupRewardItem>(PopupStack.Peek());
        Assert.Equal((gems + 30, 2), (CacheGame.GetTotalGem(), PopupStack.PopupStackCount));
    }

    [Fact]
    public void The_dot_of_the_videos_goes_out_with_the_last_one()
    {
        StartAtHome(5);
        var dot = Home.Object.GetInChildren<Ads_Home>()!.Object.Child("notice")!;
        Assert.True(dot.ActiveInTree);

        HomeWays.Show(nameof(PopupSpecialVideoReward));
        World.Run(1);
        foreach (var offer in VideoOffer.All) offer.SetUsed(VideoOffer.Cap);
        PressBack();

        Assert.False(dot.Active);
    }

    [Fact]
    public void Whoever_lacks_gold_in_the_shop_is_led_to_its_gems()
    {
        StartAtHome(5);
        Assert.False(ReuseFunctions.DealInTabNavigator());
        HomeWays.Tabs!.OnClickBtnShop(TabShopType.Hot);

        ReuseFunctions.NotEnoughGold();
        World.Run(1);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();

        Assert.IsType<TabGemShop>(TabShopNavigator.Shown!.currentTab);
    }
}
