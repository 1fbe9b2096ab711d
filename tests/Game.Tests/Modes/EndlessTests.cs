using System.Globalization;
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Modes;

public class EndlessTests : HomeTest
{
    private readonly string? _ownZone = Environment.GetEnvironmentVariable("TZ");
    private DateTime _now = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(5)]
    [InlineData(40)]
    [InlineData(300)]
    public void The_three_quests_differ_and_one_at_most_asks_for_a_unit_that_the_player_has(int level)
    {
        string[] owned = ["use_bata", "use_galting", "use_ice_shard"];
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.IceShard, 1);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        for (var draw = 0; draw < 100; draw++)
        {
            PopupMainEndless.CreateDataEndless();
            var quests = Enumerable.Range(1, 3).Select(RuvoCacheGame.GetEndlessQuest).ToList();
            Assert.Distinct(quests);
            Assert.InRange(quests.Count(quest => quest.StartsWith("use_", StringComparison.Ordinal)), 0, 1);
            Assert.All(quests, quest => Assert.True(!quest.StartsWith("use_", StringComparison.Ordinal) || owned.Contains(quest), quest));
            Assert.All(Enumerable.Range(1, 3),
                slot => Assert.True(RuvoCacheGame.GetMaxLevel(slot) > 0 && RuvoCacheGame.GetValueEndlessReward(slot) > 0, quests[slot - 1]));
        }
    }

    /// <summary>The ruler of world N ends wave 5N.</summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(22, 5)]
    [InlineData(45, 10)]
    [InlineData(100, 20)]
    public void No_quest_asks_for_a_ruler_far_beyond_the_waves_that_the_player_has_seen(int highestWave, int furthest)
    {
        WexoCacheGame.SetHighestWaveEndless(highestWave, reset: true);
        Assert.Equal(furthest, Enumerable.Range(1, 20).Count(world => RuvoCacheGame.CanDoQuest($"kill_boss_world_{world}")));
    }

    /// <summary>The page about them tells the same levels and points.</summary>
    [Theory]
    [InlineData(34, 25)]
    [InlineData(35, 30)]
    [InlineData(55, 30)]
    [InlineData(56, 35)]
    [InlineData(69, 35)]
    [InlineData(70, 40)]
    public void No_quest_level_comes_before_its_campaign_level(int level, int mostPoints)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        var drawn = Enumerable.Range(0, 900).Select(draw =>
        {
            _ = PopupMainEndless.ReloadQuestPool(draw % 3 + 1);
            return RuvoCacheGame.GetPointMissionQuestEndless(draw % 3 + 1);
        });
        Assert.Equal(mostPoints, drawn.Max());

        var page = PopupRoom.Open().GetPopup<PopupQuestInfoEndless>()!.ShowPopup2();
        var told = page.listQuestDesc.Zip(page.listQuestBoxValue,
            (from, points) => (From: int.Parse(from.Text.Split(' ')[^1], CultureInfo.InvariantCulture), points.Text));
        Assert.Equal($"x{mostPoints}", told.Last(row => row.From <= level).Text);
    }

    public override void Dispose()
    {
        MoveTo(_ownZone);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData("Asia/Tokyo")] // 03:00 of the next day
    [InlineData("America/Los_Angeles")]
    public void A_ship_whose_rest_was_paid_is_ready_wherever_the_player_lives(string zone)
    {
        MoveTo(zone);
        WallClock.Set(() => _now);
        RuvoCacheGame.SetNextTimeAircraft(1, CachePvp.dateTime);
        Assert.Equal((TimeSpan.Zero, TimeSpan.Zero), (ModeLimits.RechargeOf(1), ModeLimits.RechargeOf(2)));
    }

    [Fact]
    public void Only_a_quest_without_a_reward_to_claim_can_make_room_for_another()
    {
        var page = OpenPage();
        RuvoCacheGame.SetProcessQuest(1, RuvoCacheGame.GetMaxLevel(1));
        page.UpdateEverySecond();
        Assert.Equal((false, true), (page.rows[0].btnReplace.Object.Active, page.rows[1].btnReplace.Object.Active));
        page.ClaimQuest1();
        Assert.True(page.rows[0].btnReplace.Object.Active);
    }

    [Theory]
    [InlineData("UTC")]
    [InlineData("Asia/Tokyo")]
    public void A_claimed_quest_pays_once_and_waits_twelve_hours(string zone)
    {
        MoveTo(zone);
        var page = OpenPage();
        var points = RuvoCacheGame.GetPointMissionQuestEndless(1);
        page.ClaimQuest1();
        Assert.Equal(0, PopupMainEndless.point);

        RuvoCacheGame.SetProcessQuest(1, RuvoCacheGame.GetMaxLevel(1));
        page.UpdateEverySecond();
        page.ClaimQuest1();
        World.Run(2);
        page.ClaimQuest1();
        Assert.Equal(points, PopupMainEndless.point);

        foreach (var (minutes, status) in ((int, Status_Quest_Endless)[])[(719, Status_Quest_Endless.Wait), (2, Status_Quest_Endless.Can_do_quest)])
        {
            _now = _now.AddMinutes(minutes);
            page.UpdateEverySecond();
            Assert.Equal(status, PopupMainEndless.StatusOf(1));
        }
    }

    [Fact]
    public void The_bar_fills_when_the_points_of_a_claim_have_flown_to_it()
    {
        var page = OpenPage();
        RuvoCacheGame.SetProcessQuest(1, RuvoCacheGame.GetMaxLevel(1));
        page.UpdateEverySecond();
        page.ClaimQuest1();
        World.Run(2);
        Assert.Equal("0/100", page.lProgressBarValue.Text);

        Assert.IsType<PopupRewardItem>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(3);
        Assert.Equal($"{RuvoCacheGame.GetPointMissionQuestEndless(1)}/100", page.lProgressBarValue.Text);
    }

    [Theory]
    [InlineData("UTC")]
    [InlineData("Asia/Tokyo")]
    public void Replacing_is_free_once_a_day_and_then_doubles_in_price(string zone)
    {
        MoveTo(zone);
        _ = OpenPage();
        CacheGame.SetTotalGem(36, Why_SourceSink.Endless, Where_SourceSink.EndGame);
        var left = Enumerable.Range(0, 5).Select(_ =>
        {
            var popup = ModeScreens.Popup<PopupReplaceQuestEndless>()!;
            popup.SetData(2).ShowPopup();
            World.Run(1);
            popup.ButtonReplace();
            World.Run(1);
            return CacheGame.GetTotalGem();
        });
        Assert.Equal([36, 31, 21, 1, 1], left.ToList());
    }

    [Fact]
    public void Who_thinks_it_over_until_midnight_replaces_for_nothing()
    {
        _now = new(2026, 3, 4, 23, 59, 50, DateTimeKind.Utc);
        _ = OpenPage();
        RuvoCacheGame.SetNextTimeReplace(ModeScreens.Midnight);
        CacheGame.SetTotalGem(36, Why_SourceSink.Endless, Where_SourceSink.EndGame);
        var popup = ModeScreens.Popup<PopupReplaceQuestEndless>()!;
        popup.SetData(2).ShowPopup();
        World.Run(1);
        _now = _now.AddSeconds(20);
        World.Run(2);
        popup.ButtonReplace();
        Assert.Equal(36, CacheGame.GetTotalGem());
    }

    [Theory]
    [InlineData(59, "00:00")]
    [InlineData(86400, "24:00")]
    [InlineData(86401, "1 day")]
    [InlineData(3 * 86400, "3 days")]
    public void The_hub_counts_hours_up_to_a_whole_day(long seconds, string text) =>
        Assert.Equal(text, NumberForms.Choose(PopupExtra.Countdown(seconds)), ignoreCase: true);

    [Fact]
    public void Declining_a_trial_flight_leads_back_to_the_mode_that_was_prepared()
    {
        StartAtHome(60);
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.EndLess));
        ModeScreens.Preparation!.ShowPopup(PopupLevelPrepareInfoType.EndLess);
        World.Run(1);
        PopupSquad.Open(HangarType.Aircraft, 0, PopupSquad.OpenFrom.Endless);
        World.Run(1);
        var hangar = Assert.IsType<PopupSquad>(PopupStack.Peek());
        hangar.aircraftLogic.Focus(7);
        hangar.ClickBtnEquip();
        World.Run(1);
        Assert.IsType<PopupTryPlane>(PopupStack.Peek()).OnClickBtnBack();
        Assert.Equal(GameContext.ModeGamePlay.EndLess, GameContext.modeGamePlay);
    }

    [Fact]
    public void A_trial_flight_from_another_squads_hangar_leaves_the_squad_that_starts_the_next_duel_even_if_it_never_ends()
    {
        StartAtHome(60);
        for (var squad = 0; squad < 2; squad++) CacheGame.SetSquadData(squad, new SquadData { AircraftType = squad + 1 });
        PopupSquad.Open(HangarType.Aircraft, 1);
        World.Run(1);
        var hangar = Assert.IsType<PopupSquad>(PopupStack.Peek());
        hangar.aircraftLogic.Focus(7);
        hangar.ClickBtnEquip();
        World.Run(1);
        Assert.IsType<PopupTryPlane>(PopupStack.Peek()).OnClickConfirm();
        World.Run(5);
        Assert.Equal((1, 0, true), (Squad.current!.initIndex, CacheGame.GetStartSquad(), MainScene.Instance!.HasBegun));
        MainScene.Instance.Rules.Quit();
        World.Run(4);
        Assert.Equal((1, 0), (Assert.IsType<PopupSquad>(PopupStack.Peek()).SquadIndex, CacheGame.GetStartSquad()));
    }

    private static void MoveTo(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }

    private PopupMainEndless OpenPage()
    {
        WallClock.Set(() => _now);
        StartAtHome(60);
        HomeWays.Show(nameof(PopupLevelInfo), GameContext.ModeGamePlay.EndLess);
        World.Run(2);
        return ModeScreens.Popup<PopupLevelInfo>()!.Object.GetInChildren<PopupMainEndless>()!;
    }
}
