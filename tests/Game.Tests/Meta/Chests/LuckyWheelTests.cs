/*
 * Spins the lucky wheel with the free spin, videos and tickets, and checks what each spin costs,
 * pays and counts. Setting Weights on the wheel fixes the slot, so the tests can name exact sums
 * on top of the purse of the base class. The remaining tests cover the return of the daily spins,
 * the notices and the ticket shop.
 */
namespace Quorvel.Game.Tests.Meta;

public sealed class LuckyWheelTests : ChestRoomTest
{
    [Fact]
    public void Every_slot_pays_and_stops_under_the_pointer()
    {
        OrrinCacheGame.SetSpinTickets(20);
        var popup = Show<PopupLuckyWheel>();
        var wheel = popup.prizeWheel;
        // A short turn lets each of the twelve spins finish within the 0.8 seconds run below.
        wheel.spinner.time = 0.1f;
        var prizes = new List<string>();
        foreach (var slot in wheel.Slots)
        {
            // All weight lies on one slot, so the wheel must stop there.
            wheel.Weights = [.. wheel.Slots.Select(other => other == slot ? 1f : 0)];
            popup.OnclickButtonSpin();
            World.Run(0.8);
            // The remainder is taken to the nearest full turn, so 359.95 degrees counts as -0.05
            // and not as nearly a whole turn off.
            Assert.Equal(0, MathF.IEEERemainder(slot.Object.Rotation, 360), 0.1f);
            var prize = (RewardInfo)popup.item.obj!;
            // The card slot pays a random card. Its name is replaced by a fixed word so that the
            // list can be compared.
            prizes.Add(slot.ElementType.StartsWith("BoxCard", StringComparison.Ordinal) && prize.rs.EndsWith("Card", StringComparison.Ordinal)
                ? "cards" : $"{prize.ra} {prize.rs}");
        }
        Assert.Equal(["2000 Gold", "5 Gem", "1 PowerUp", "300 Energy", "5000 Gold", "1 Life", "1 KeyMystic", "cards", "1 EMP", "20000 Gold", "1 KeyEngine",
            "50 Gem"], prizes);

        // The first spin was the free one.
        Assert.Equal((9, 527_000, 5055, 1), (OrrinCacheGame.GetSpinTickets(), CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), ChestKind.Engines.Keys));
    }

    [Theory]
    [InlineData(9, 9, 500_000, 0)]
    [InlineData(12, 2, 520_000, 10)]
    public void Ten_tickets_pay_one_slot_tenfold_at_the_press(int tickets, int left, int gold, int counted)
    {
        OrrinCacheGame.SetSpinTickets(tickets);
        var popup = Show<PopupLuckyWheel>();
        // The single weight makes the first slot certain, which pays 2000 gold, so ten tickets
        // bring 20,000.
        popup.prizeWheel.Weights = [1];

        popup.OnClickSpinx10();

        // No game time runs after the press, so the payment can't depend on the wheel having
        // stopped. The free spin is still there, and nine tickets buy nothing.
        Assert.Equal((left, gold, counted, true),
            (OrrinCacheGame.GetSpinTickets(), CacheGame.GetTotalCoin(), Missions.GetValueOrDefault("spin_lucky_a_times"), LuckyWheel.HasFreeSpin));
        Assert.Equal(counted, CacheGame.GetNumberDailyQuestAchieved("LuckyWheelHard"));
    }

    [Fact]
    public void Tickets_from_the_shop_above_are_there_when_it_closes()
    {
        OrrinCacheGame.SetSpinTickets(0);
        var popup = Show<PopupLuckyWheel>();
        // The tickets are added behind the open popup, which has to refresh its label and the
        // button for ten by itself.
        OrrinCacheGame.AddSpinTickets(10, Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyItem, sendUpdate: false);
        Assert.Equal(("10", PopupLuckyWheel.BLUE_SPRITE), (popup.labelCurrentTickets.Text, popup.spinx10Sprite.Sprite));
    }

    [Fact]
    public void Ten_tickets_promise_one_reward_tenfold()
    {
        Show<PopupLuckyWheel>().OnClickBtnX10Info();
        Assert.Equal("Use 10 tickets and get 10 times the reward.", Room.GetPopup<PopupNotice>()!.lContent.Text);
    }

    [Fact]
    public void Each_opening_is_counted()
    {
        Close(Show<PopupLuckyWheel>());
        World.Run(1);
        Show<PopupLuckyWheel>();
        Assert.Equal(2, QuorvelFirebaseLogger.Load("ClickBtnLuckyWheel"));
    }

    [Fact]
    public void The_days_two_spins_return_at_midnight_and_back_waits_for_the_wheel()
    {
        var now = new DateTime(2030, 5, 5, 23, 59, 0, DateTimeKind.Utc);
        WallClock.Set(() => now);
        // The server's time and the local clock must agree, since the day turns over while the
        // popup is open.
        TimeServer.totalSeconds = new DateTimeOffset(now).ToUnixTimeSeconds();
        SecondTicker.Start();
        var popup = Show<PopupLuckyWheel>();
        popup.OnclickButtonSpin();
        Close(popup);
        // Back was pressed while the wheel was turning and must not close the popup.
        Assert.True(popup.InPlay);
        World.Run(4);
        popup.OnClickButtonVideoSpin();
        World.Run(5);
        // A video reported as finished a second time must not give a third spin, so the count
        // stays at 2.
        popup.CallBackFinishVideoAds();
        Assert.Equal((false, false, 2), (popup.isEnableFreeSpin, popup.isEnableVideoSpin, Missions["spin_lucky_a_times"]));

        // Two minutes from 23:59 lead into the next day.
        now = now.AddMinutes(2);
        World.Run(0.1);
        Assert.True(popup.isEnableFreeSpin && popup.isEnableVideoSpin);
    }

    [Fact]
    public void A_video_that_was_used_up_is_not_worth_waiting_for()
    {
        OrrinCacheGame.SetDayUseVideoLuckyWheel(CachePvp.dateTime.Day, sendUpdate: false);
        var popup = Show<PopupLuckyWheel>();
        popup.OnclickButtonSpin();
        popup.OnClickButtonVideoSpin();
        // With the day's video spent, the notice must speak of tomorrow and not of a clip that
        // might still load.
        Assert.Equal(ScriptLocalization.notifi_comeback_tomorrow, Room.GetPopup<PopupNotice>()!.lContent.Text);
    }

    [Fact]
    public void A_missing_video_is_told_in_a_notice_and_keeps_the_spin()
    {
        ((HouseAds)Outside.Services.Ads).IsOn = false;
        var popup = Show<PopupLuckyWheel>();
        popup.OnClickButtonVideoSpin();
        Assert.Equal((ScriptLocalization.notifi_ads_not_available, false, true),
            (Room.GetPopup<PopupNotice>()!.lContent.Text, popup.isSpinning, LuckyWheel.HasVideoSpin));
    }

    [Fact]
    public void A_slot_of_an_unknown_kind_costs_nothing() =>
        Assert.Null(LuckyWheel.Bank("KeyGolden", 1, 1, () => Assert.Fail("It was paid for")));

    [Fact]
    public void The_store_sells_twelve_tickets()
    {
        CachePvp.isConnectServer = true;
        // Reading Instance brings the purchase handler to life before the shop is used.
        _ = IAPCallbackManager.Instance;
        var popup = Show<PopupLuckyWheel>();
        popup.OnClickButtonPurchase();
        World.Run(1);
        Room.GetPopup<PopupPurchase>()!.Take();
        World.Run(1);
        Assert.Equal((13, "13"), (OrrinCacheGame.GetSpinTickets(), popup.labelCurrentTickets.Text));
    }
}
