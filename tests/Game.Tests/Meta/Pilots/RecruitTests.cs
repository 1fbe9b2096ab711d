/*
 * Tests drawing, paying for, merging and syncing pilots, with a fake server in place of the real
 * one. The constructor removes any recruit model left in Center, validates a token and empties the
 * list of heard requests, so a test sees just its own traffic. A test then usually feeds a week
 * through SayWeek, acts on the Center-held Model or through PilotDeals, and reads the caches or
 * the actions the server heard. Model, offers and schedule live in Center and further state in
 * statics, so Dispose must undo them.
 */
using Simple;

namespace Quorvel.Game.Tests.Meta;

public class RecruitTests : GameTest
{
    private readonly FakeServer _server = FakeServer.Start();

    public RecruitTests()
    {
        Center.Instance.Remove<WrapperRecruitPilot>();
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        _ = _server.TakeHeard();
    }

    private static WrapperRecruitPilot Model => Center.Instance.GetOrCreate<WrapperRecruitPilot>()!;

    public override void Dispose()
    {
        // An isForceUpdatePilot left on would let a later test's roster message replace its
        // pilots.
        Center.Instance.Remove<WrapperRecruitPilot>().Remove<HomeOffers>().Remove<ScheduleManager>();
        (TimeServer.totalSeconds, QuibCacheGame.isForceUpdatePilot) = (0, false);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The saved copy has sequence 10 and 7 draws. An equal incoming 10 loses: the draws stay, the
    /// new week raises the sequence to 11 and one sync goes out. An incoming 11 wins and resets the
    /// draws to 0. A forced copy wins even with sequence 2, and its flag is cleared on saving.
    /// </summary>
    [Theory]
    [InlineData("\"sequence\":10,", 7, 11, 1)]
    [InlineData("\"sequence\":11,", 0, 11, 0)]
    [InlineData("\"sequence\":2,\"forceUpdate\":true,", 0, 2, 0)]
    public void The_further_or_forced_copy_wins_and_a_new_week_gives_exactly_one_recruit(string incoming, int draws, int sequence, int sent)
    {
        _server.SayWeek("\"sequence\":10,\"timeSpinBasic\":7,\"numRecruitFree\":3,");
        _server.SayWeek(incoming, isNewWeek: true);

        // A newly built wrapper shows what was stored, not what the live Model holds.
        var saved = new WrapperRecruitPilot().client!;
        Assert.Equal((draws, sequence, 1, false), (saved.timeSpinBasic, saved.sequence, saved.numRecruitFree, saved.forceUpdate));
        Assert.Equal(Enumerable.Repeat("[Recruit Pilot] [sync from client]\n", sent), _server.Actions(Net.Events.PILOT_RECRUIT_UPDATE));
    }

    [Fact]
    public void The_fiftieth_draw_has_five_stars_and_the_count_begins_anew_also_after_a_restart()
    {
        _server.SayWeek("\"timeSpinBasic\":49,", isNewWeek: true);
        Assert.Equal(5, Assert.Single(PilotDeals.Recruit(Model, isAdvanced: false, 1)).star);
        // With the count begun anew all 50 draws lie ahead again, and the week's one free recruit
        // is used up.
        Assert.Equal((50, 0), (new WrapperRecruitPilot().GetTimeSpinBasicLess(), new WrapperRecruitPilot().NumFree));
    }

    [Fact]
    public void Great_pilots_wait_for_their_draw_and_a_missed_featured_one_comes_next()
    {
        _server.SayWeek();
        // The count since runs from the last rarity 2, and missed remembers for rarities 1 and 2
        // whether the last one was not featured.
        var (since, missed, fives) = (0, new bool[2], 0);
        foreach (var id in Model.SpinAdvance(3000))
        {
            var rarity = PelloGeneralExtension.rarity(id);
            Assert.InRange(++since, rarity switch { 0 => 1, 1 => 5, _ => 26 }, rarity == 2 ? 50 : 49);
            if (rarity == 0) continue;
            var misses = id is not (3 or 6 or 2);
            Assert.False(misses && missed[rarity - 1]);
            missed[rarity - 1] = misses;
            if (rarity == 2) (since, fives) = (0, fives + 1);
        }
        // Rarity 2 comes after 26 to 50 draws, so 3000 draws give at least 3000 / 50 = 60 and at
        // most 3000 / 26, rounded down to 115.
        Assert.InRange(fives, 60, 115);
    }

    /// <summary>
    /// Ten recruits cost 1350 gems and one costs 150. With 119 pilots there is room for one more
    /// but not for ten, and a batch that does not fit is refused whole.
    /// </summary>
    [Theory]
    [InlineData(1350, 0, 10, 10, 0)]
    [InlineData(1349, 0, 10, 0, 1349)]
    [InlineData(2000, 119, 10, 0, 2000)]
    [InlineData(2000, 119, 1, 1, 1850)]
    public void A_recruit_needs_gems_and_room(int gems, int owned, int count, int hired, int left)
    {
        _server.SayWeek();
        CacheGame.SetTotalGemRuvoQB(gems);
        for (var i = 0; i < owned; i++) QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(1));
        QuibCacheGame.SetStringListPilot();

        _ = PilotDeals.Recruit(Model, isAdvanced: false, count);

        Assert.Equal((owned + hired, left), (QuibCacheGame.LoadPilot().Length, CacheGame.GetTotalGem()));
    }

    [Fact]
    public void A_draw_that_finds_nobody_is_neither_placed_nor_paid()
    {
        Model.Initialize(new() { timeSpinAdvance = 49, timeGetBigReward = [1, 0] }, new() { pilotAdvance = [0, 0, 0] });
        CacheGame.SetTotalGemRuvoQB(150);
        Assert.Empty(PilotDeals.Recruit(Model, isAdvanced: true, 1));
        Assert.Equal((0, 150), (QuibCacheGame.CountPilot, CacheGame.GetTotalGem()));
    }

    [Fact]
    public void The_foundry_gives_somebody_else_for_three_and_takes_no_seated_pilot()
    {
        _server.SayWeek();
        // The third pilot is seated, so Melt returns null until ToggleSeat frees him.
        PilotData[] three = [Crew.Hire(3), Crew.Hire(6), Crew.Hire(9, seat: 1)];
        Assert.Null(PilotDeals.Melt(Model, three));

        PilotDeals.ToggleSeat(2, 1);
        _ = PilotDeals.Melt(Model, three);

        Assert.True(Assert.Single(QuibCacheGame.LoadPilot()) is { id: 15 or 18, star: 5, index: 0 });
        Assert.Equal(["foundry"], _server.Actions(Net.Events.PILOT_UPDATE));
    }

    [Fact]
    public void A_row_of_the_foundry_can_hold_its_top_rarity_back_for_some_runs_after_each_SSR()
    {
        // The changed row is the one Foundry reads, so the old values must be put back even when
        // the assert fails.
        var row = FoundryPilotSheetSource.Get(1);
        var usual = (row.ratio, row.numOpenToSuccess);
        try
        {
            (row.ratio, row.numOpenToSuccess) = ([0, 1e-9f, 1], 2);
            _server.SayWeek();
            // Two runs are held back before the first rarity 2 as well; in them only the tiny
            // weight of rarity 1 is left to be drawn.
            Assert.Equal([1, 1, 2, 1, 1, 2], Enumerable.Range(0, 6).Select(_ => PelloGeneralExtension.rarity(Model.Foundry([1, 4, 5]))).ToArray());
        }
        finally { (row.ratio, row.numOpenToSuccess) = usual; }
    }

    /// <summary>
    /// Places run up to the highest index plus one, so indexes 0 and 4 make 5. A missing list or an
    /// impossible index keeps the hired pilot but still takes the experience; an unawaited message
    /// changes neither.
    /// </summary>
    [Theory]
    [InlineData(false, """{"listPilot":[],"expPilot":9}""", 1, 0)]
    [InlineData(true, """{"listPilot":[{"index":0,"id":2},{"index":4,"id":2}],"expPilot":9}""", 5, 9)]
    [InlineData(true, """{"expPilot":9}""", 1, 9)]
    [InlineData(true, """{"listPilot":[{"index":2000000000,"id":2}],"expPilot":9}""", 1, 9)]
    [InlineData(true, """{"listPilot":[{"index":-4,"id":2}],"expPilot":9}""", 1, 9)]
    public void The_servers_roster_counts_only_when_it_is_awaited_and_possible(bool isAwaited, string roster, int places, int pool)
    {
        _ = Crew.Hire(1);
        QuibCacheGame.isForceUpdatePilot = isAwaited;
        _server.Say(Net.Events.PILOT_HOME, $$"""{"status":0,"pilotData":{{roster}}}""");
        Assert.Equal((places, pool, false), (QuibCacheGame.CountPilot, QuibCacheGame.GetTotalExp(), QuibCacheGame.isForceUpdatePilot));
    }
}
