/*
 * Checks the stock of house clips once they are no longer free: watching uses it up, and a won
 * flight adds one clip while a flight given up adds none. WatchAll empties the stock and counts
 * it, and IsButtonGrey reads how the offer looks meanwhile.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Services;

public class HouseClipTests : LevelTest, IShowAds
{
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_won_flight_makes_the_next_clip_ready_and_who_has_none_reads_so(bool isWon, int paid)
    {
        ((HouseAds)Outside.Services.Ads).IsFree = false;
        Assert.Equal(HouseAds.MostWaiting, WatchAll());
        Open(level: 5);
        // Opening a level adds no clip; it takes the win further down.
        Assert.Equal(0, WatchAll());
        Assert.True(IsButtonGrey());
        Assert.Equal((true, ScriptLocalization.notifi_ads_not_available), (Notifier.Instance!.Showing, Notifier.Instance.lNotification.Text));

        if (isWon) Win();
        else Session.GiveUp();
        World.Run(1);
        Assert.Equal(!isWon, IsButtonGrey());
        Assert.Equal(paid, WatchAll());
    }

    private static bool IsButtonGrey()
    {
        // A new row is spawned for each look, so the button shows the stock of this moment.
        var row = Templates.Spawn("VideoOfferRow");
        var isGrey = row.Need<VideoOfferRow>().Watch.Need<Button>().Dull;
        row.Destroy();
        return isGrey;
    }

    private int WatchAll()
    {
        // Asks for videos until one is not paid within 0.1 seconds, and returns how many were.
        for (var paid = 0; ; paid++)
        {
            var before = paid;
            this.ShowAds(() => before++, nameof(LocationClickVideo.General));
            World.Run(0.1);
            if (before == paid) return paid;
        }
    }
}
