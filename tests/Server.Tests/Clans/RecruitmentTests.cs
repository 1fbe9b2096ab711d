using System.Text.Json;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Simple;

namespace Quorvel.Server.Tests;

public sealed class RecruitmentTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose()
    {
        Center.Instance.Remove<WrapperRecruitPilot>();
        _meeting.Dispose();
    }

    [Fact]
    public async Task A_week_brings_one_free_recruit_and_other_featured_pilots_and_the_further_record_is_kept()
    {
        var (ann, _) = await TestLine.Register(_meeting.Server, "the-device-of-Ann     ");
        var first = await Week(ann);
        Assert.Equal((true, 1, 388_800), (first.server!.isNewWeek, first.client!.numRecruitFree, first.server.timeNextFree));

        (first.client.numRecruitFree, first.client.timeSpinBasic, first.client.sequence) = (0, 1, 5);
        await ann.Say(Events.PILOT_RECRUIT_UPDATE, JsonSerializer.Serialize(new { data = first.client }, Wire.Options));
        (first.client.timeSpinBasic, first.client.sequence) = (40, 4);
        await ann.Say(Events.PILOT_RECRUIT_UPDATE, JsonSerializer.Serialize(new { data = first.client }, Wire.Options));
        (ann, _) = await TestLine.Register(_meeting.Server, "the-device-of-Ann     ");
        var again = await Week(ann);
        Assert.Equal((false, 0, 1), (again.server!.isNewWeek, again.client!.numRecruitFree, again.client.timeSpinBasic));

        await _meeting.Pass(TimeSpan.FromDays(4.5));
        var next = await Week(ann);
        Assert.True(next is { server.isNewWeek: true, client.numRecruitFree: 1 });
        Assert.Empty(next.server.pilotAdvance!.Intersect(first.server.pilotAdvance!));
    }

    [Fact]
    public void A_lost_save_comes_back_with_the_pilots_level_and_without_a_second_free_recruit()
    {
        using var game = new Installation();
        Start();
        var pilot = Assert.Single(PilotDeals.Recruit(Model, isAdvanced: false, 1));
        QuibCacheGame.SetTotalExp(100);
        Assert.Equal(Training.LevelGained, PilotDeals.Train(pilot, 1));
        PilotDeals.ReportTraining(pilot);
        Installation.WaitUntil(() => _meeting.Get(server => Account.Furthest(server.Players)!.Sequence).Result == CachePvp.sequence);
        game.Quit();
        game.LoseSave();

        Start();
        Assert.Equal((pilot.uniqueID, 1), QuibCacheGame.Pilots.Select(one => (one.uniqueID, one.lv1)).Single());
        Assert.Equal((0, 49, 60, false), (Model.NumFree, Model.GetTimeSpinBasicLess(), QuibCacheGame.GetTotalExp(), QuibCacheGame.isForceUpdatePilot));

        void Start()
        {
            Center.Instance.Remove<WrapperRecruitPilot>();
            game.Start(new BreakingLink(_meeting.Server));
            Installation.WaitUntil(() => Center.Instance.Get<WrapperRecruitPilot>() != null);
        }
    }

    [Fact]
    public async Task A_weeks_recruit_that_a_dying_line_has_lost_comes_on_the_next_line()
    {
        Center.Instance.Remove<WrapperRecruitPilot>();
        using var game = new Installation();
        var line = new BreakingLink(_meeting.Server);
        game.Start(line);
        Installation.WaitUntil(() => Center.Instance.Get<WrapperRecruitPilot>() != null);
        _ = Assert.Single(PilotDeals.Recruit(Model, isAdvanced: false, 1));
        (line.LosesWhatIsTold, CachePvp.isHomeOK) = (true, true);
        await _meeting.Pass(TimeSpan.FromDays(5));
        Assert.Equal(0, Model.NumFree);
        line.OpenNext();
        Installation.WaitUntil(() => Model.NumFree == 1);
    }

    private static WrapperRecruitPilot Model => Center.Instance.Get<WrapperRecruitPilot>()!;

    private static async Task<SCRecruitPilot> Week(TestLine line) => (await line.Hear(Events.PILOT_RECRUIT)).Deserialize<SCRecruitPilot>(Wire.Options)!;
}
