/*
 * Covers gifts that come with time or by code: the login calendars, the welcome gift, gift codes,
 * a season's calendar, the video button and the shooting range. Most tests call Start, open a
 * popup and press its handlers directly, often twice, so that a double payment would show in the
 * balance. PassDays moves the calendar date, while World.Run lets the seconds pass that popups and
 * cooldowns need. Saved state is set through the cache classes beforehand where a test needs a
 * certain day, level or possession.
 */
namespace Quorvel.Game.Tests;

public sealed class GiftTests : EventTest
{
    [Fact]
    public void The_month_pays_on_the_fifth_of_March_and_of_April_and_once_each()
    {
        Start(withGifts: true, level: 4);
        OrrinCacheGame.SetRewardIndexOf30Days(30);
        var (gold, keys) = (CacheGame.GetTotalCoin(), Keys());
        var calendar = Open<Popup30DaysLogin>();
        calendar.OnClickBtnClaim();
        // The video callback arrives after the plain claim has already paid, so it must neither
        // add keys nor move NextDay beyond 31.
        calendar.CallBackFinishVideoAds();
        Assert.Equal((10, 31, "Come back tomorrow!"), (Keys() - keys, ThirtyDayLogin.NextDay, calendar.about.Text));

        // Thirty-one days lead from the fifth of March to the fifth of April. The day of the month
        // is the same, so comparing that number alone would take the gift for claimed. This claim
        // starts a new round, which is why NextDay is 2 afterwards.
        PassDays(31);
        calendar = Open<Popup30DaysLogin>();
        calendar.OnClickBtnVideoX2();
        World.Run(0.5);
        calendar.CollectReward(isVideo: false);
        Assert.Equal((1000, 2), (CacheGame.GetTotalCoin() - gold, ThirtyDayLogin.NextDay));

        static int Keys() => ChestKind.Mystic.Keys;
    }

    [Fact]
    public void Seven_days_open_one_a_day_and_are_claimed_oldest_first_with_cards_for_what_is_owned()
    {
        Start(withGifts: true, level: 4);
        // With wing 3 owned beforehand, its gift turns into the 50 cards checked at the end.
        CacheGame.SetWingIsUnlocked(3, 1);
        for (var day = 0; day < 9; day++)
        {
            // The second round skips 31 days and still opens just one more day, as missed days are
            // not made up. The popup is opened twice per round to show that a second look on the
            // same day opens nothing.
            PassDays(day == 1 ? 31 : 1);
            Open<Popup7DaysLogin>();
            Open<Popup7DaysLogin>();
            Assert.Equal(Math.Min(7, day + 1), SevenDayLogin.OpenDays.Count());
        }
        var (gold, gems, calendar) = (CacheGame.GetTotalCoin(), Gems, Open<Popup7DaysLogin>());
        calendar.ClaimX2();
        World.Run(0.5);
        Assert.Equal((5000, 2), (CacheGame.GetTotalCoin() - gold, SevenDayLogin.OpenDays.First()));
        // ClaimX2 has used day 1, so six days remain for eight calls; the last two must pay
        // nothing. The totals below are measured from before ClaimX2 and include its 5000 gold.
        for (var claim = 0; claim < 8; claim++) calendar.OnReward();
        Assert.Equal((55_000, 100, 50, 1),
            (CacheGame.GetTotalCoin() - gold, Gems - gems, HangarShelf.Wings.CardsOf(3).Own, CacheGame.GetZizurShipIsUnlocked(7)));
    }

    [Theory]
    [InlineData(0, "Come back each day. A new ship waits on the seventh!")]
    [InlineData(1, "Log in every day. The gifts get better and better.")]
    public void The_week_promises_its_ship_only_to_who_lacks_it(int isOwned, string about)
    {
        Start(withGifts: true, level: 4);
        CacheGame.SetZizurShipIsUnlocked(7, isOwned);
        Assert.Equal(about, Open<Popup7DaysLogin>().about.Text);
    }

    [Fact]
    public void A_gift_that_is_claimed_after_midnight_does_not_cost_the_new_days()
    {
        Start(withGifts: true, level: 4);
        PassDays(1);
        var calendar = Open<Popup7DaysLogin>();
        // The date changes while the calendar is on screen. The claim then takes day 1, and day 2
        // has to be open without the popup being shown again.
        PassDays(1);
        World.Run(1);
        calendar.Claim();
        Assert.Equal([2], SevenDayLogin.OpenDays);
    }

    [Fact]
    public void Enter_claims_the_gift_of_the_day_once_and_then_closes_the_calendar()
    {
        Start(withGifts: true, level: 4);
        PassDays(1);
        var next = ThirtyDayLogin.NextDay;
        Open<Popup30DaysLogin>();
        Press(GameKey.Confirm);
        Assert.Equal((next + 1, false), (ThirtyDayLogin.NextDay, ThirtyDayLogin.IsDue));
        World.Run(3);
        // The first press has claimed. This one leaves the calendar as the current popup, and the
        // third returns to the home screen; NextDay has moved by one in total.
        Press(GameKey.Confirm);
        Assert.Equal(typeof(Popup30DaysLogin), PopupStageManager.Current);
        Press(GameKey.Confirm);
        World.Run(1);
        Assert.Equal((next + 1, typeof(PopupHome)), (ThirtyDayLogin.NextDay, PopupStageManager.Current));

        Open<Popup7DaysLogin>();
        var open = SevenDayLogin.OpenDays.Count();
        Press(GameKey.Confirm);
        Assert.Equal(open - 1, SevenDayLogin.OpenDays.Count());
    }

    [Fact]
    public void The_older_week_ends_with_an_engine_in_a_popup_of_its_own()
    {
        Start(level: 4);
        CacheGame.SetStatusClaimDailyLogin(7, SevenDayLogin.Open);
        var day = Templates.Spawn("OlderLoginCellsShow", Home.Object).GetAll<ItemDailyLogin>().Single(cell => cell.indexDayGetData == 7);
        day.OnClickBtnClaim();
        World.Run(0.6);
        // A second click after the first has paid. Single below would throw if it brought another
        // engine of this type.
        day.OnClickBtnClaim();
        Assert.Equal((5, EngineRarity.Epic), EngineWorkshop.Owned(EngineTypeEnum.MainGunDamage).Select(engine => (engine.StarLevel, engine.Rarity)).Single());
        Assert.True(PopupStageManager.isTop(typeof(PopupEngineReward)));
    }

    [Fact]
    public void The_welcome_gift_comes_by_itself_and_only_once()
    {
        OrrinCacheGame.SetLastDayOf30Days();
        Start(withGifts: true, level: 10);
        World.Run(4);
        Assert.True(PopupStageManager.isTop(typeof(PopupWelcomeGift)));
        var (gems, gift) = (Gems, HomeUIManager.Instance!.GetPopup<PopupWelcomeGift>()!);
        // The label names level 15 as the gate for wings while the player is at level 10; the gift
        // unlocks wing 1 all the same.
        Assert.Equal("Wings: Unlocks at level 15", gift.Wings.Text);
        CacheGame.SetWingManIsUnlocked(3, 1);
        gift.GetRewardConfirm();
        gift.GetRewardConfirm();
        World.Run(3);
        Assert.Equal((1000, 1, true), (Gems - gems, CacheGame.GetWingIsUnlocked(1), PopupStageManager.isTop(typeof(Popup7DaysLogin))));
        // Once the gift is taken, its way yields no popup, even when items are handed to it.
        Assert.Null(HomeWays.Prepare(nameof(PopupWelcomeGift), new List<KeyValueItem> { new(2, 200) }));
    }

    [Theory]
    [InlineData("giftCode", "giftPanel")]
    [InlineData("open", "list")]
    public void The_back_key_closes_what_lies_over_the_settings_first(string button, string panel)
    {
        Start();
        var settings = Open<PopupSetting>();
        settings.Object.Find(button)!.Need<Button>().Click();
        // The first press closes only the inner panel and leaves the settings on top; the second
        // closes the settings.
        PressBack();
        World.Run(1);
        Assert.Equal((false, true), (settings.Object.Find(panel)!.Active, PopupStageManager.isTop(typeof(PopupSetting))));

        PressBack();
        World.Run(1);
        Assert.False(PopupStageManager.isTop(typeof(PopupSetting)));
    }

    [Fact]
    public void A_code_is_checked_for_length_and_its_first_three_items_arrive_with_the_panel_closed()
    {
        Start();
        var settings = Open<PopupSetting>().Object;
        settings.Find("giftCode")!.Need<Button>().Click();
        var panel = settings.GetAll<PopupGiftCode>().Single();
        // Five letters are refused. The second code is trimmed to six and accepted, so Single
        // finds exactly one message sent.
        foreach (var code in (string[])["SHORT", " LONGER "])
        {
            panel.uiInputScript.Text = code;
            panel.ButtonSubmit();
        }
        Assert.Equal("LONGER", Sent(Net.Events.GIFT_CODE).Single().GetProperty("giftcode").GetString());
        World.Run(3);
        // Three seconds after a submission is too early for the next: the text stays in the field.
        // The later attempt, more than six seconds after the first, goes through.
        panel.uiInputScript.Text = "TOO SOON";
        panel.ButtonSubmit();
        Assert.Equal("TOO SOON", panel.uiInputScript.Text);
        World.Run(3);
        Say(Net.Events.GIFT_CODE, new { status = 36 });
        World.Run(0.5);
        Assert.Equal(ScriptLocalization.notifi_giftcode_used, Toast);

        panel.uiInputScript.Text = "BETTER";
        panel.ButtonSubmit();
        HomeWays.CloseAll();
        var gems = Gems;
        // Four items of 5 gems would make 20, but only three are granted, hence 15. The answer
        // comes after the popups were closed, so granting cannot rely on the panel.
        Say(Net.Events.GIFT_CODE, new { data = new { items = Enumerable.Repeat(new { id = 2, value = 5 }, 4) } });
        Assert.Equal((15, false), (Gems - gems, panel.Object.Active));
    }

    /// <summary>
    /// The pushed record has dayClaim 3 and streak 2. One day away with the third day claimed opens
    /// day 4 and makes the streak 3; three days away also opens day 4 but restarts the streak at 1;
    /// on the same day nothing changes.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 4, 3)]
    [InlineData(1, 0, 3, 3)] // an open day that waits keeps the next shut
    [InlineData(3, 1, 4, 1)]
    [InlineData(0, 1, 3, 2)]
    public void A_seasons_calendar_opens_one_day_and_counts_days_in_a_row(int daysAway, int third, int open, int streak)
    {
        Start();
        var record = new Event15Login
        {
            id = 1, code = "4711", day = (int)TimeServer.ToDay - daysAway, dayClaim = 3, streak = 2, remainTime = 99, reward = [1, 1, third, .. new int[12]]
        };
        // The same record arrives twice under type 2, and the second arrival must not advance the
        // day or the streak again.
        foreach (var type in (int[])[2, 2, 3]) Say(Net.Events.EVENT_15_LOGIN, new { type, event15Login = record });
        var summer = WrapperEvent15Login.Of(define.login_event_type.module_of_summer)!;
        Assert.Equal((open, streak, null),
            (summer.client!.dayClaim, summer.client.streak, WrapperEvent15Login.Of(define.login_event_type.module_of_mid_autumn)));

        var (page, gems) = (Templates.Spawn(nameof(UIEvent15LoginContent), Canvas.Create().Object).Need<UIEvent15LoginContent>(), Gems);
        // The streak reward of 10 gems needs three days in a row, and the second click adds
        // nothing.
        page.streak.onClick!();
        page.streak.onClick!();
        Assert.Equal(streak >= 3 ? 10 : 0, Gems - gems);
    }

    [Fact]
    public void The_video_button_counts_down_to_the_next_one_and_shines_from_the_reset_on()
    {
        Start(level: Gates.Videos.Level);
        var (button, now) = (Home.Object.GetInChildren<PanelBtnVideoGift>()!, TimeServer.totalSeconds);
        Assert.Equal(("", true), (button.lTimeToView.Text, button.fxBtnVideo.Active));

        CacheGame.SetNextTimeResetAds(now + 7200);
        CacheGame.SetNumUseHourlyRewardOneDay(3);
        foreach (var hoursToMidnight in (int[])[9, -1]) // east of the server, midnight comes before the reset
        {
            OrrinCacheGame.SetNextTimeReward(WallClock.Now.AddHours(hoursToMidnight));
            button.UpdateEverySecond();
            // Two hours are left until the reset, and the clock may tick between reading it and
            // drawing the label, so one second less is accepted too.
            Assert.Equal((true, false), (button.lTimeToView.Text is "2:00:00" or "1:59:59", button.fxBtnVideo.Active));
        }

        CacheGame.SetNextTimeResetAds(now - 1);
        button.UpdateEverySecond();
        Assert.Equal(("", true, true), (button.lTimeToView.Text, button.fxBtnVideo.Active, VideoOffer.Random.CanRewardNow));
    }

    [Fact]
    public void Every_tap_on_the_range_spends_a_bullet_and_rare_chickens_come_after_enough_of_them()
    {
        var range = Templates.Spawn(nameof(PilotEvent14Days)).Need<PilotEvent14Days>();
        World.Run(2);
        var chicken = range.Object.GetAll<ChickenController>().First();
        // One tap on a chicken and one beside it: both use a bullet, but only the hit earns a
        // thigh.
        foreach (var place in (Vector2[])[chicken.Object.Position * View.CanvasPerUnit, new(0, 630)])
        {
            // Press and release each get a step of their own, so that the game sees them as two
            // states and recognises a tap.
            Input.FeedTouch(0, true, place);
            World.Step();
            Input.FeedTouch(0, false, place);
            World.Step();
        }
        Assert.Equal((2, 1), (range.cntBullet, range.intThigh));
        Assert.Equal([2], Kinds());
        // Forty more shots would make 42, but cntBullet stops at 30.
        for (var tap = 0; tap < 40; tap++) range.Shoot(new(0, 20));
        Assert.Equal(30, range.cntBullet);
        Assert.Equal([5, 1, 4, 6, 3], Kinds().Where(kind => kind != 2));

        // Draws 200 kinds and keeps each one once, in the order it first appears, so the
        // comparison above checks the order of the rare kinds as well.
        List<int> Kinds() => [.. Enumerable.Range(0, 200).Select(_ => range.DrawKind()).Distinct()];
    }
}
