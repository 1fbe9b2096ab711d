using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

public sealed class VideoBoxTests : LevelTest
{
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_box_that_opens_at_once_holds_the_fight_until_it_and_its_reward_are_gone(bool watches, int videos)
    {
        Open();
        GoOnline();
        Popups.GetPopup<IFoundBox>()!.ShowInFlight();
        World.Run(0.5);
        if (watches) Popups.GetPopup<PopupShowBoxAds>()!.OnClickBtnWatchAds();
        World.Run(1.5);
        Assert.Equal((0f, watches ? typeof(PopupRewardItem) : typeof(PopupShowBoxAds)), (Time.Scale, PopupStageManager.Current));

        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(0.5);
        Assert.Equal((1f, videos), (Time.Scale, CacheGame.GetNumUseVideoEndGameOneDay()));
    }

    [Fact]
    public void A_found_box_leaves_the_result_alone_until_the_player_goes_on()
    {
        CacheGame.SetMaxLevel(Normal, 12);
        _ = OfferWatch.Instance;
        Open(level: 12);
        RemoteConfigManager.Config.testBoxAds = 2;
        PUController.Instance.listBoxAds.Add(new RewardInfo(ItemTypeEnum.BoxAds, 1));
        Win();
        World.Run(15);
        // All that were ready have been watched by now.
        Prefs.SetSecureInt("HouseClips", 0);
        Assert.IsType<PopupGameComplete>(PopupStack.Peek()).ButtonNextLevel();
        World.Run(1);
        Assert.True(Clips.AreReady(alsoForMembers: true));
        Assert.IsType<PopupShowBoxAds>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(1);
        Assert.True(MainScene.Instance is not { IsLeaving: false });
    }

    [Fact]
    public void Two_boxes_make_one_offer_and_then_the_way_leads_home()
    {
        Open();
        RemoteConfigManager.Config.testBoxAds = 2;
        PUController.Instance.listBoxAds.AddRange([new RewardInfo(ItemTypeEnum.BoxAds, 1), new RewardInfo(ItemTypeEnum.BoxAds, 1)]);
        var leaves = 0;
        PackPopupCondition.Instance.TriggerBoxAdsBossAssault(() => leaves++);
        World.Run(1);
        Assert.Equal(0, leaves);

        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(0.5);
        Assert.Equal((1, false), (leaves, PackPopupCondition.Instance.TriggerBoxAds()));
    }

    public override void Dispose()
    {
        RemoteConfigManager.Config.testBoxAds = 0;
        base.Dispose();
    }
}
