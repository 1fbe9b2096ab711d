namespace Quorvel.Game.Tests.Flow;

public sealed class OfferWallRewardTests : LevelTest
{
    [Fact]
    public void The_wall_among_a_level_s_videos_asks_the_server_and_what_it_owes_is_granted_there()
    {
        Open();
        var server = GoOnline();
        new SceneObject("wall").Add<TapjoyManager>();
        Pause();
        var videos = (PopupSpecialVideoReward)Popups.PopupSpecialVideoReward!;
        videos.ShowPopup();
        World.Run(1);

        Tap(videos.btnOfferWall.Need<Button>());
        World.Run(0.5);
        Assert.Contains("offerwall_reward", server.TakeHeard());
        server.Say("offerwall_reward", """{"status":0,"promotionItems":[{"itemIndex":2,"volume":5}]}""");
        World.Run(1);

        Assert.IsType<PopupClaim>(PopupStack.Peek());
        Assert.Equal(5, CacheGame.GetTotalGem());
    }

    [Fact]
    public void A_fight_waits_while_it_is_shown()
    {
        Open();
        var server = GoOnline();
        World.Run(3);
        SCOfferWallReward.Ask();
        server.Say("offerwall_reward", """{"status":0,"promotionItems":[{"itemIndex":2,"volume":5}]}""");
        World.Run(1);
        var claim = Assert.IsType<PopupClaim>(PopupStack.Peek());
        Assert.Equal(0, Time.Scale);

        claim.GetRewardConfirm();
        World.Run(4);
        Assert.Equal((false, 1), (claim.InPlay, Time.Scale));
    }

    [Fact]
    public void A_revival_is_offered_once_it_was_taken()
    {
        Open();
        var server = GoOnline();
        Session.levelManagerNew!.EndLevel(false);
        World.Run(0.5);
        SCOfferWallReward.Ask();
        server.Say("offerwall_reward", """{"status":0,"promotionItems":[{"itemIndex":2,"volume":5}]}""");
        World.Run(2);
        Assert.IsType<PopupClaim>(PopupStack.Peek()).GetRewardConfirm();
        World.Run(4);

        Assert.IsType<PopupRevival>(PopupStack.Peek());
    }

    [Fact]
    public void Between_two_screens_it_is_granted_unseen()
    {
        var server = GoOnline();
        SCOfferWallReward.Ask();
        server.Say("offerwall_reward", """{"status":0,"promotionItems":[{"itemIndex":2,"volume":5}]}""");

        Assert.Equal(5, CacheGame.GetTotalGem());
    }
}
