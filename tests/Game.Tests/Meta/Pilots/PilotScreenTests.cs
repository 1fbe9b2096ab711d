/*
 * Plays the pilot screens as a player would: recruiting, training, evolving, the foundry, sorting,
 * seats and the first lesson. A test fills the save through Crew, then calls Open, which starts at
 * home, connects to a fake server and goes through the squad's seat to PopupPilot. From there Top
 * fetches each popup that is expected next, and the save, the labels and the messages the server
 * heard are compared. Recruitment data, server time and the schedule are shared between tests, so
 * they are cleared before or after each one.
 */
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Meta;

public class PilotScreenTests : HomeTest
{
    private FakeServer _server = null!;

    /// <summary>
    /// Recruitment data that an earlier test has left behind would pass for this week's word, so it
    /// goes before the first popup is opened.
    /// </summary>
    public PilotScreenTests() => Center.Instance.Remove<WrapperRecruitPilot>();

    public override void Dispose()
    {
        Center.Instance.Remove<WrapperRecruitPilot>().Remove<ScheduleManager>();
        TimeServer.totalSeconds = 0;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void The_lesson_waits_for_a_server_and_then_leads_from_home_to_a_free_pilot_in_the_seat()
    {
        StartAtHome(level: 57, withLesson: true);
        // With no server the lesson must not get in the way: input is free, home's start is not
        // held back, and the way home stays the one that was asked for.
        Assert.Equal((false, false, ReloadPopupEnum.SelectLevelHome),
            (TutorialManager.HoldsInput, HomeUIManager.IsStartupHeldBack, CampaignWayHome.OrLesson(ReloadPopupEnum.SelectLevelHome)));

        Connect();
        // The lesson is looked for on the way home, so the player has to arrive there once more
        // now that the server has spoken.
        ComeHomeAgain();
        var (runner, pressed) = (TutorialManager.Instance!, new List<string>());
        // Does whatever the lesson asks for, step by step, until somebody sits in the first squad.
        // A highlighted button goes before the popups; if there is nothing to tap, the text is
        // confirmed. The deadline is in real time and tells which buttons were pressed, so a
        // lesson that hangs fails with its trail.
        for (var end = Time.RealNow + 60; CacheGame.GetSquadData(0).PilotIndex == -1; World.Run(0.8))
        {
            Assert.True(Time.RealNow < end, $"Stuck after {string.Join(' ', pressed)}");
            if (runner.Highlighted is { } button) pressed.Add(button.Object.Name);
            if (runner.Highlighted != null) Tap(runner.Highlighted);
            else if (PopupStack.Peek() is PopupPickMePilot phone) Tap(phone.btnPickMe);
            else if (PopupStack.Peek() is PopupReceivePilot reveal) Tap(reveal.sPilot);
            else runner.Confirm();
        }
        World.Run(1);

        Assert.Equal(["hangar", "pilot", "recruit", "one", "close", "equip"], pressed);
        Assert.True(Top<PopupPilot>().panelTutorial.Active && runner.canBack && OrrinCacheGame.IsTutorialCompleted(TutorialType.Pilot_Recruit_Part2));
        // The panel has three pages, and each gets two seconds before its skip button is tapped.
        for (var page = 0; page < 3; page++)
        {
            World.Run(2);
            Tap(Top<PopupPilot>().panelTutorial.Need<PanelTutorialControl>().btnSkip.Need<Button>());
        }
        World.Run(0.1);
        Assert.False(Top<PopupPilot>().panelTutorial.Active);
        // The lesson has used the free recruit, so its dot at home must be out.
        Assert.False(HomeOffers.HasDot("FreeRecruit"));
    }

    [Fact]
    public void Three_taps_pay_what_the_button_says_gain_a_level_and_are_reported_once()
    {
        var pilot = Crew.Hire(1);
        (pilot.lv1, pilot.exp1) = (9, LevelPilotSheetSource.Get(10).expT1 - 450);
        QuibCacheGame.SetStringListPilot();
        QuibCacheGame.SetTotalExp(1000);
        var screen = Open();

        // The pilot is 450 short of level 10. Two taps pay 200 each, the third only the 50 that
        // are missing, and the button must say so beforehand. The pool goes from 1000 to 800, 600
        // and 550.
        foreach (var (shown, pool) in new[] { ("200", 800), ("200", 600), ("50", 550) })
        {
            Assert.Equal(shown, screen.infoBar.lRightAds.Text);
            screen.ClickBtnRightUpgrade();
            Assert.Equal(pool, QuibCacheGame.GetTotalExp());
            World.Run(0.3);
        }
        World.Run(0.3);

        Assert.Equal(("10/30", 10), (screen.infoBar.lRightInfo.Text, QuibCacheGame.LoadPilot()[0].lv1));
        // The taps follow each other at 0.3 seconds and are gathered into a single message,
        // although three payments were made.
        Assert.Equal(["upgrade_level"], _server.Actions(Net.Events.PILOT_UPDATE));
    }

    [Fact]
    public void A_tired_pilot_is_rested_at_midnight_also_on_the_open_page()
    {
        var now = WallClock.UtcNow;
        // The clock reads the local at each call, so a new value for it moves the time at once. It
        // is shared by all tests and has to be put back even when an assertion fails.
        WallClock.Set(() => now);
        try
        {
            _ = Crew.Hire(1, seat: 0);
            var screen = Open();
            QuibCacheGame.Pilots.Single().flHour = 0;
            screen.ChosenItem!.OnFocus();
            Assert.Equal("[E32A2A]0[-]/12", screen.pilotLogic.pilotPhase1.lHour.Text);
            now = now.AddDays(1);
            // The page stays open and nothing is pressed: the passing of midnight alone must fill
            // the hours again.
            World.Run(1);
            Assert.Equal("12/12", screen.pilotLogic.pilotPhase1.lHour.Text);
        }
        finally { WallClock.Set(null); }
    }

    /// <summary>
    /// The first row has one too few for a step and pays nothing. In the second the pilot already
    /// holds 100, level 1 takes 40, and 60 go back to the pool. At level 30 nothing is taken from a
    /// full pool, while an empty one still answers TooLittle, so the pool is asked before the cap.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 39, Training.TooLittle, 39, 0)]
    [InlineData(0, 100, 0, Training.LevelGained, 60, 1)]
    [InlineData(30, 0, 500, Training.AtCap, 500, 30)]
    [InlineData(30, 0, 0, Training.TooLittle, 0, 30)]
    public void A_tap_pays_whole_steps_and_gives_a_surplus_back(int level, int exp, int pool, Training result, int poolAfter, int levelAfter)
    {
        var pilot = Crew.Hire(1);
        (pilot.lv1, pilot.exp1) = (level, exp);
        QuibCacheGame.SetTotalExp(pool);
        Assert.Equal((result, poolAfter, levelAfter), (PilotDeals.Train(pilot, 1), QuibCacheGame.GetTotalExp(), pilot.lv1));
        // What was trained is counted in a static field, which would reach the next test.
        QuibCacheGame.cacheExp = 0;
    }

    [Fact]
    public void With_nobody_chosen_nothing_is_paid_and_a_chosen_pilot_changes_seats()
    {
        _ = Crew.Hire(1, seat: 1);
        QuibCacheGame.SetTotalExp(1000);
        var screen = Open();
        screen.ClickBtnRightUpgrade();
        Assert.Equal((null, 1000), (screen.ChosenItem, QuibCacheGame.GetTotalExp()));

        Tap(screen.pilotLogic.pilotPhase1.Cells.Single().boxCollider);
        screen.ClickBtnEquip();
        // Open came in through squad 0, so equipping moves the pilot there and empties squad 1.
        // The 0 is his index in the list, and -1 is an empty seat.
        Assert.Equal([0, -1, -1], SquadRoster.Load().Select(squad => squad.PilotIndex));
    }

    [Theory]
    [InlineData(500, 0, 6480)]
    [InlineData(499, 499, 0)]
    public void Experience_is_sold_only_for_gems_that_are_still_there_at_the_OK(int gemsAtOK, int gems, int pool)
    {
        _ = Crew.Hire(1);
        CacheGame.SetTotalGemRuvoQB(500);
        // The pool is empty, so the upgrade button leads to the offer of experience instead of
        // training.
        Open().ClickBtnRightUpgrade();
        Top<PopupNotice>().OnOK();
        Top<PopupBuyEXPPilot>().Buy(1);
        var question = Top<PopupNotice>();
        World.Run(1);
        // The purse changes while the question is open, so the price of 500 has to be checked
        // again at the OK. With 499 nothing is sold and nothing is taken.
        CacheGame.SetTotalGemRuvoQB(gemsAtOK);
        question.OnOK();
        Assert.Equal((gems, pool), (CacheGame.GetTotalGem(), QuibCacheGame.GetTotalExp()));
    }

    [Fact]
    public void Evolving_spends_two_spare_peers_is_banked_before_its_show_and_keeps_the_experience()
    {
        Crew.Hire(1, seat: 0).exp1 = 25;
        (Crew.Hire(4).lv1, Crew.Hire(5).lv1) = (2, 3);
        // These three must not turn up as material: 8 sits in a squad and 11 has four stars
        // already, and 2 stays out as well.
        _ = (Crew.Hire(8, seat: 1), Crew.Hire(2, star: 3), Crew.Hire(11, star: 4));
        var screen = Open();
        screen.ClickBtnLeftUpgrade();
        var machine = Top<PopupEvolvePilot>();
        Assert.Equal([4, 5], machine.inventory.Items.Select(cell => ((PilotData)cell.Data).id));
        // The items keep the order of the roster, but the cells in the grid are sorted. The keys 3
        // and 2 are the levels given to pilots 5 and 4 above, so the higher level stands first.
        Assert.Equal([3, 2], machine.inventory.grid.Object.Children.Where(cell => cell.Active).Select(cell => cell.Need<SortingLogic>().Keys[3]));

        // A second tap on the same cell takes its pilot out again, so the count goes 1, 0, 1, 2.
        foreach (var (cell, filled) in new[] { (0, 1), (0, 0), (1, 1), (0, 2) })
        {
            Tap(machine.inventory.Items[cell].Widget.Object.Need<Button>());
            World.Run(0.5);
            Assert.Equal(filled, machine.materialSlotAdapter.NumberOfNotEmptySlots);
        }
        machine.OnClickEvolve();
        // Read before the world runs on, so the result is in the save before the show begins.
        // Indices 1 and 2 were the two materials; the evolved pilot has his fourth star and still
        // his 25 experience.
        Assert.Equal([(0, 4, 25L), (3, 3, 0), (4, 3, 0), (5, 4, 0)],
            QuibCacheGame.GetClientPilotData().listPilot.Select(pilot => (pilot.index, pilot.star, pilot.exp1)));

        machine.OnClickBtnBack();
        World.Run(4);
        Assert.Equal(("40", "1/4", 4), (Top<PopupEvolvePilot>().infoPower[0].lOldPower.Text, machine.lQuantity.Text, screen.ChosenItem!.StarNumber));
    }

    [Fact]
    public void After_the_foundry_the_chosen_pilot_is_still_the_same()
    {
        _ = (Crew.Hire(4), Crew.Hire(5), Crew.Hire(8), Crew.Hire(3), Crew.Hire(1, seat: 1));
        var screen = Open();
        // Pilot 3 stands behind the first three in the list. When those are spent the places move
        // up, and a choice that was remembered by place would then mean somebody else.
        screen.pilotLogic.pilotPhase1.Cells.Single(cell => cell.PilotID == 3).OnClick();
        screen.OnClickFoundry();
        var foundry = Top<PopupFoundryPilot>();
        foreach (var cell in foundry.inventory.Items) foundry.OnTouchItem(cell);
        Assert.Equal(["85%", "15%", "0%"], foundry.lRate.Select(label => label.Text));

        foundry.OnClickFoundry();
        World.Run(2);

        _ = Top<PopupReceivePilot>();
        // Five were hired, three go into the foundry and one comes out, which leaves three.
        Assert.Equal((3, 3, "2/120"), (screen.ChosenItem!.PilotID, QuibCacheGame.GetPilotQuantity(), foundry.lQuantity.Text));
    }

    [Fact]
    public void Ten_recruits_are_dialled_and_end_in_a_summary_and_a_full_roster_leads_to_the_foundry()
    {
        for (var i = 0; i < 105; i++) QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(1));
        QuibCacheGame.SetStringListPilot();
        CacheGame.SetTotalGemRuvoQB(5000);
        Open().OnClickRecruit();
        var recruit = Top<PopupRecruitPilot>();
        recruit.advance.OnClickRecruit10();
        // The second tap comes at once and must neither pay nor recruit again. The end shows it:
        // 105 + 10 = 115 pilots, and a single price of 1350 off the 5000 gems.
        recruit.advance.OnClickRecruit10();
        Top<PopupPickMePilot>().OnSkip();
        var reveal = Top<PopupReceivePilot>();
        // While the reveal is open, nothing beneath it may be reached.
        Assert.All(new Glance().Controls, control => Assert.Same(reveal, control.Widget.Object.GetInParent<IPopup>()));
        reveal.SkipAll();
        Assert.Equal(QuibCacheGame.Pilots.Skip(105).Select(pilot => pilot.id), reveal.pilotRW.Select(card => card.pilotID));

        reveal.BaseClickBack();
        // Ten more would go beyond the 120 places, so a question comes up whose OK leads to the
        // foundry, and no gems are spent.
        Top<PopupRecruitPilot>().basic.OnClickRecruit10();
        Top<PopupNotice>().OnOK();
        Assert.Equal(("115/120", 3650), (Top<PopupFoundryPilot>().lQuantity.Text, CacheGame.GetTotalGem()));
    }

    [Fact]
    public void The_order_goes_from_levels_to_stars_and_back_to_the_levels_of_the_tier_that_is_shown()
    {
        (Crew.Hire(1).lv1, Crew.Hire(4).lv2) = (20, 9);
        _ = (Crew.Hire(3), Crew.Hire(5, seat: 0));
        var screen = Open();
        screen.ClickBtnCertificateTier2();
        // The seated pilot 5 stands first in each order. The list begins with tier 1 levels, where
        // pilot 1 leads with 20, goes to stars, and comes back to levels, now those of tier 2,
        // where pilot 4 leads with 9. Choosing the tier does not reorder the list by itself. For
        // stars only the first two places are compared.
        foreach (var order in (int[][])[[5, 1, 3, 4], [5, 3], [5, 4, 3, 1], [5, 3]])
        {
            World.Run(0.7);
            // The order is read as the eye does, by rows from the top and then from the left.
            // Rounding keeps cells of one row together despite tiny differences in height.
            var cells = screen.pilotLogic.pilotPhase1.Cells.OrderByDescending(cell => MathF.Round(cell.Object.LocalPosition.Y))
                .ThenBy(cell => cell.Object.LocalPosition.X);
            Assert.Equal(order, cells.Select(cell => cell.PilotID).Take(order.Length));
            screen.ClickBtnSort();
        }
    }

    [Fact]
    public void Tips_tell_the_tier_and_the_boosters_strength_with_this_pilot_and_back_closes_only_the_tip()
    {
        _ = Crew.Hire((int)PilotTypeEnum.Yejun, seat: 0);
        var screen = Open();
        var (profile, tip) = (screen.pilotLogic.pilotPhase1.profile, PanelTooltipInfo.Instance!);
        // Each press must open the tip with its own words, and back must close the tip before
        // anything else. The first booster is pressed twice, and each press is looked up for a
        // different number.
        foreach (var (press, words) in ((Action, string)[])[
            (profile.sBooster[0].Click, "20%"), (profile.sBooster[0].Click, "8"), (screen.ClickBtnCertificateTier1, "1"),
            (profile.bInfoBooster.Click, ScriptLocalization.msg_info_booster), (screen.OnInfoFlightHour, ScriptLocalization.des_flight_hour),
            (profile.OnInfoForte, ScriptLocalization.pilot_forte_info)])
        {
            press();
            Assert.True(tip.main.Active);
            Assert.Contains(words, tip.lDesInfo.Text, StringComparison.Ordinal);
            PressBack();
            Assert.False(tip.main.Active);
        }
        // After six presses of back the screen itself is still on top.
        _ = Top<PopupPilot>();
        var texts = Enumerable.Range(0, 8).Select(UIPilotProfile.ForteText).Concat(profile.elementSquads.Select(row => row.SetDescription()));
        // A placeholder that was not filled in would leave its brackets in the text.
        Assert.All(texts, text => Assert.DoesNotMatch(@"%\{|\{%", text));
        Assert.All(PilotSheetSource.GetDictionary().Values, pilot => Assert.InRange(pilot.forte.Length, 1, profile.sBG.Length));
    }

    [Fact]
    public void A_seat_can_leave_its_click_to_its_owner_and_a_hidden_list_can_be_selected_again()
    {
        _ = Crew.Hire(1, seat: 0);
        Open().Close();
        var seat = Top<PopupSquad>().btnPilot;
        // With this set the click opens nothing, and the squad popup stays on top. The owner then
        // opens the pilot screen himself through NotAutoOnClick.
        seat.notAutoOnClick = true;
        seat.OnClick();
        _ = Top<PopupSquad>();
        seat.NotAutoOnClick();

        var screen = Top<PopupPilot>();
        // Selecting a list that was hidden has to show it again and choose somebody, not merely
        // note that it is the current one.
        screen.pilotLogic.Deactivate();
        screen.pilotLogic.Select(screen.pilotLogic.pilotPhase1);
        Assert.Equal((true, 1), (screen.ChosenItem!.InPlay, screen.ChosenItem.PilotID));
    }

    [Fact]
    public void Too_few_gems_lead_to_the_shop_and_back_to_recruitment()
    {
        CacheGame.SetTotalGemRuvoQB(149);
        Open().OnClickRecruit();
        Top<PopupRecruitPilot>().advance.OnClickRecruit1();
        Top<PopupNotice>().OnOK();
        // Back from the shop leads to recruitment and not to home. Nothing has been spent and
        // nobody recruited on the way.
        Top<PopupGemShop>().OnClickBtnBack();
        Assert.True(Top<PopupRecruitPilot>().InPlay);
        Assert.Equal((0, 149), (QuibCacheGame.GetPilotQuantity(), CacheGame.GetTotalGem()));
    }

    /// <summary>
    /// Waits for the popup to come up and asks for exactly this type, so a call whose result is
    /// thrown away is still a check of what is on top.
    /// </summary>
    private static T Top<T>()
    {
        World.Run(0.7);
        return Assert.IsType<T>(PopupStack.Peek());
    }

    private void Connect()
    {
        (CachePvp.Code, CachePvp.Token, _server) = ("4711", "first", FakeServer.Start());
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        _server.SayWeek(isNewWeek: true);
        // What was heard while logging in is thrown away, so that tests count only the messages
        // they cause themselves.
        _ = _server.TakeHeard();
    }

    /// <summary>
    /// Pilots, stars and seats must be in the save before this is called. Popups that came up at
    /// the start are closed first, since Top looks only at the uppermost one.
    /// </summary>
    private PopupPilot Open()
    {
        StartAtHome(level: 57);
        Connect();
        HomeWays.CloseAll();
        PopupSquad.Open(HangarType.Aircraft, 0);
        Top<PopupSquad>().btnPilot.OnClick();
        return Top<PopupPilot>();
    }
}
