/*
 * Plays the seven-day event from the player's side, with the server's part spoken by Push. Start
 * has to come first, then Push delivers a record through EVENT_7_DAY, and from then on Week finds
 * the wrapper in Center. The tests move gems, missions, purchases or days, act through the popup's
 * pages, and compare the balances with the counters in Week.client. A later message with status 1
 * takes the wrapper out of Center again, while widgets already fetched from the popup can still be
 * clicked.
 */
using Simple;

namespace Quorvel.Game.Tests;

public sealed class FirstWeekTests : EventTest
{
    private const int Kills = 3;

    /// <summary>
    /// Looked up anew on each use, so it follows what Center holds now; after a status 1 message
    /// the lookup gives null.
    /// </summary>
    private static WrapperEvent7Days Week => Center.Instance.Get<WrapperEvent7Days>()!;

    [Fact]
    public void Gems_count_once_after_two_pushes_and_claim_all_gives_two_checkpoints()
    {
        Start();
        Push();
        Push();
        // Only the gain counts: 50 up and 20 down leave checkpointGem at 50, and the second push
        // must not make it 100.
        Gain(50);
        Gain(-20);
        Assert.Equal(50, Week.client.checkpointGem);

        // Brings the counted gems to 460, which marks the first two of seven checkpoints as paid.
        // The page is claimed twice, so the totals below also show that the second call adds
        // nothing.
        Gain(410);
        var (page, gems, gold) = (Page<UIAccumulation7Days>(Open<PopupEvent7Days>(), "gems"), Gems, CacheGame.GetTotalCoin());
        Assert.Equal("Claim all(6)", page.lClaimAll.Text);
        page.ClaimAllReward();
        page.ClaimAllReward();
        Assert.Equal((65, 12000, 15), (Gems - gems, CacheGame.GetTotalCoin() - gold, HangarShelf.Ships.CardsOf(6).Own));
        Assert.Equal([1, 1, 0, 0, 0, 0, 0], Week.client.checkPointReward!);
        Assert.Equal([10, 154, 198, 740], ((int[])[0, 160, 300, 16000]).Select(UIAccumulation7Days.HeightAt));
    }

    [Fact]
    public void A_stage_and_its_score_are_banked_together_and_the_score_grows_when_the_rewards_have_gone()
    {
        Start();
        Push(day: 1);
        // One kill short of 500 leaves the second stage shut, though the first is ready; the next
        // kill opens it.
        LevelCounters.Tell(499, "kill_a_enemies");
        Assert.Equal((true, false), (Week.StageOf(Kills, 0).IsReady, Week.StageOf(Kills, 1).IsReady));
        LevelCounters.Tell(1, "kill_a_enemies");
        var popup = Open<PopupEvent7Days>().Object;
        var (row, shown) = (popup.GetAll<DaysMissionItem>().Single(item => item.lMission.Text == "Destroy 500 enemies"),
            popup.GetAll<UIChallengeBox7Days>().Single().lScore);
        // A missed stage asks for what the shown day does.
        foreach (var (before, score) in ((int, int)[])[(0, 15), (15, 30), (30, 30)])
        {
            // The score is banked at the click, but the label still shows the old value until the
            // popup is back on top and a moment has passed. Two clicks bring 15 each; the third
            // finds nothing left and stays at 30.
            row.btnReward.Click();
            Assert.Equal((score, $"{before}"), (Week.client.score, shown.Text));
            BackTo<PopupEvent7Days>();
            World.Run(0.1f);
            Assert.Equal($"{score}", shown.Text);
        }
        Assert.True(row.isClaimed);
    }

    [Fact]
    public void The_missions_without_engines_of_a_whole_squad_or_pilots_fill_the_last_box()
    {
        var missions = new WrapperEvent7Days().sourceMission.Take(13);
        Assert.True(missions.Sum(mission => mission.score * mission.list_Quantity.Count(target => target > 0)) >= WrapperEvent7Days.MAX_SCORE);
    }

    [Fact]
    public void The_daily_pack_is_paid_when_it_is_granted_and_a_new_day_refills_only_the_small_supplies()
    {
        Start();
        Push();
        // Sets the balance to exactly 80 before the page opens. Dropping to 70 afterwards makes
        // the claim fail, so the balance is checked at the claim; from 170 the pack leaves 95, and
        // the second claim takes nothing.
        Gain(80 - Gems);
        var daily = Page<UIDaily7Days>(Open<PopupEvent7Days>(), "supplies");
        Gain(-10);
        Assert.False(daily.ClaimReward(0, replaces: false));
        Gain(100);
        Assert.Equal((true, false, 95, 20),
            (daily.ClaimReward(0, replaces: false), daily.ClaimReward(0, replaces: false), Gems, HangarShelf.Ships.CardsOf(6).Own));

        // Marks six supplies as bought. After the day change the first four are back at 0 and the
        // last two keep their 1, although the pushed record holds zeros for them.
        Array.Fill(Week.client.timeSupply!, 1);
        PassDays(1);
        Push(day: 1);
        Assert.Equal([0, 0, 0, 0, 1, 1], Week.client.timeSupply!);
        Assert.Equal((2, 1), (Week.client.progressMission![0], WrapperEvent7Days.dayEventCurrent));
    }

    [Fact]
    public void A_supply_pack_from_the_store_arrives_without_its_screen_and_opens_a_box()
    {
        Start();
        Push();
        var popup = Open<PopupEvent7Days>();
        Page<UIDaily7Days>(popup, "supplies");
        popup.Object.GetAll<UISupply7Days>().Single(pack => pack.packIndex == 3).OnClickBuy();
        var keys = ChestKind.Golden.Keys;
        // The payment completes without the popup, so the keys, the purchase count and the supply
        // box must not depend on its widgets.
        PayWithout(popup);
        Assert.Equal((20, 1, 1, 1), (ChestKind.Golden.Keys - keys, Week.client.timeSupply![3], Week.client.purchase, Week.OpenSupplyBoxes));
    }

    [Theory]
    [InlineData(5, 100, 12, 0)]
    [InlineData(6, 100, 12, 13)]
    [InlineData(7, 0, 0, 0)]
    public void Purchases_count_up_to_twelve_and_their_price_on_the_last_day(int day, int seconds, int purchases, float spent)
    {
        Start();
        Push(day, seconds);
        // Thirteen purchases are one more than the count of 12 allows. The price sum has no such
        // cap: on day 6 it reaches 13, on day 5 it stays 0.
        for (var i = 0; i < 13; i++) QuibCacheGame.AddIAPBuyPerDay(1);
        Assert.Equal((purchases, spent, true), (Week.client.purchase, Week.client.iap, HomeOffers.IsOffered("7Day")));
        Say(Net.Events.EVENT_7_DAY, new { status = 1 });
        Assert.Equal((null, false), (Center.Instance.Get<WrapperEvent7Days>(), HomeOffers.IsOffered("7Day")));
    }

    [Fact]
    public void Who_opens_a_page_after_the_week_has_gone_under_him_is_told_so()
    {
        Start();
        Push();
        var popup = Open<PopupEvent7Days>();
        Say(Net.Events.EVENT_7_DAY, new { status = 1 });
        var gems = Gems;
        Page<UIDaily7Days>(popup, "supplies").OnClickBuy();
        foreach (var pack in popup.Object.GetAll<UISupply7Days>()) pack.OnClickBuy();
        foreach (var box in popup.Object.GetAll<UIChallenge7DaysReward>()) box.OnClaimReward();
        Assert.Equal((gems, true), (Gems, PopupStageManager.isTop(typeof(PopupEvent7Days))));
    }

    [Fact]
    public void What_the_mail_brings_after_the_week_is_not_claimed_by_hand_as_well()
    {
        Start();
        Push();
        Gain(460);
        Week.AddScore(100);
        LevelCounters.Tell(3, "clear_a_campaign_levels");
        var popup = Open<PopupEvent7Days>();
        var mission = popup.Object.GetAll<DaysMissionItem>().Single(item => item.lMission.Text == "Clear 3 campaign levels");
        var (boxes, page) = (popup.Object.GetAll<UIChallengeBox7Days>().Single(), Page<UIAccumulation7Days>(popup, "gems"));
        // The rewards are earned and the widgets fetched before the week ends, so the three claims
        // below reach live buttons without a wrapper behind them and must pay nothing.
        Say(Net.Events.EVENT_7_DAY, new { status = 1 });
        var gems = Gems;
        mission.btnReward.Click();
        page.ClaimAllReward();
        boxes.ClaimReward(0, WrapperEvent7Days.CHALLENGE_BOX[0].Reward);
        Assert.Equal((0, 0), (Gems - gems, HangarShelf.Ships.CardsOf(6).Own));
    }

    private static void Gain(int gems) => CacheGame.SetTotalGem(Gems + gems, Why_SourceSink.Event, Where_SourceSink.Event);

    /// <summary>
    /// Here day is how many days ago the week began, and seconds is the time left for claiming
    /// rewards; the event's own remaining time stays at 9000. The arrays are new and zero in each
    /// message.
    /// </summary>
    private void Push(int day = 0, long seconds = 5000) => Say(Net.Events.EVENT_7_DAY, new
    {
        client = new Event7DaysClient
        {
            id = 1, code = "4711", dayStart = (int)TimeServer.ToDay - day, remainTimeEnd = 9000, remainTimeEndReward = seconds, stageMission = new int[16],
            progressMission = new int[16],
            timeDaily = new int[7], timeSupply = new int[6], timeBox = new int[7], timeChallenge = new int[8], checkPointReward = new int[7],
        },
    });
}
