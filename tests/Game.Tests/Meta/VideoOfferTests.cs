/*
 * Checks what videos pay: the limited gem offer with its reset, the random surprise, the gifts
 * after a level and the valuable bundle. The tests press the popups' buttons or call their
 * callbacks, let the world run so that the video and the popups can finish, and then compare
 * balances, use counts and what is on screen.
 */
using Quorvel.Game.Tests.Ui;

namespace Quorvel.Game.Tests.Meta;

public class VideoOfferTests : OnlineInterfaceTest
{
    private PopupSpecialVideoReward Centre => Room.GetPopup<PopupSpecialVideoReward>()!;

    [Fact]
    public void An_offer_pays_once_a_video_and_three_times_until_the_reset()
    {
        Centre.ShowPopup();
        var gains = new List<int>();
        // Used must go 1, 2, 3, 3 over the four rounds. Pressing twice in the same moment may
        // count only once.
        for (var press = 0; press < 4; press++)
        {
            World.Run(1.5f);
            var before = CacheGame.GetTotalGem();
            Centre.ButtonWatchGem();
            Centre.ButtonWatchGem();
            World.Run(1.5f);
            gains.Add(CacheGame.GetTotalGem() - before);
            Assert.Equal(Math.Min(press + 1, 3), VideoOffer.Gem.Used);
            if (Room.IsActivePopup<PopupRewardItem>()) Room.GetPopup<PopupRewardItem>()!.OnClickBtnBack();
        }

        Assert.All(gains[..3], gain => Assert.InRange(gain, 2, 20));
        // The fourth round brings nothing, and the balance equals the sum of the gains, so nothing
        // was paid outside the measured spans. The notice count is 4 while the gem offer is used
        // up and 5 once it has reopened below.
        Assert.Equal((0, gains.Sum(), 4, true), (gains[3], CacheGame.GetTotalGem(), PopupSpecialVideoReward.NotifyVideoAds(), Centre.Rows[2].SoldOut.Active));

        foreach (var daysToReset in (int[])[0, 300]) // the latter was set by a clock that was wrong
        {
            VideoOffer.Gem.SetUsed(3);
            // With 0 days the reset was due a second ago; with 300 it lies far ahead. Both must
            // reopen the offer and leave a wait of at most 8 hours.
            CacheGame.SetNextTimeResetAds(TimeServer.totalSeconds - 1 + daysToReset * TimeServer.SecondsPerDay);
            Assert.Equal(5, PopupSpecialVideoReward.NotifyVideoAds());
            Assert.InRange(VideoOffer.SecondsToReset, 1, 8 * 3600);
        }
    }

    [Fact]
    public void The_surprise_names_no_more_than_it_can_bring()
    {
        Assert.Equal([49_999, 50, 20], VideoOffer.MostOfRandom);
        for (var (most, draw) = (VideoOffer.MostOfRandom, 0); draw < 500; draw++)
        {
            var reward = CachePvp.GetRewardFromVideo();
            if (reward == ItemTypeEnum.Gold) Assert.InRange(reward.rewardAmount, 1, most[0]);
            if (reward == ItemTypeEnum.Gem) Assert.InRange(reward.rewardAmount, 1, most[1]);
        }
    }

    [Fact]
    public void An_offer_that_the_server_has_closed_shows_no_video()
    {
        Switch("reward_video_reward_gem", "999");
        Centre.ShowPopup();
        World.Run(1);

        Centre.ButtonWatchGem();
        World.Run(1);

        Assert.Equal((0, 0), (VideoOffer.Gem.Used, CacheGame.GetTotalGem()));
    }

    [Fact]
    public void The_gifts_for_a_video_after_a_level_are_shown_in_a_row()
    {
        var offer = Room.GetPopup<PopupEndGameVideo>()!.ShowPopup2();
        World.Run(1);

        // The callback is called directly, in place of watching a video.
        offer.CallBackFinishVideoAds();
        World.Run(1);

        var row = Assert.IsType<PopupItemReward>(PopupStack.Peek()).listRateItemDrop.Where(slot => slot.InPlay);
        Assert.Equal(offer.listItemReward.Select(slot => ((RewardInfo)slot.obj!).rewardAmount.ToString("N0")), row.Select(slot => slot.lQuantity.Text));
    }

    [Fact]
    public void The_bundle_of_a_valuable_video_is_paid_once_and_its_reward_stays_on_the_screen()
    {
        var offer = Room.GetPopup<PopupVideoHighValue>()!;
        offer.SetDataReward(9).ShowPopup();
        World.Run(1);

        offer.ButtonVideoAds();
        // The second press must not pay again, or the 15 gems and 5000 energy below would be
        // exceeded.
        offer.ButtonVideoAds();
        World.Run(2);

        Assert.Equal((15, 5000, false, true), (CacheGame.GetTotalGem(), CacheGame.GetTotalEnergy(), offer.InPlay, Room.IsActivePopup<PopupRewardItem>()));
    }
}
