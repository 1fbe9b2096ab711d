using Quorvel.Game.Events;
using Simple;

namespace Quorvel.Server.Tests;

/// <summary>The real game and the real server on the night in which an event ends.</summary>
public sealed class LastMidnightTests : IDisposable
{
    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();

    private static IEnumerable<string> Open =>
        Center.Instance.All<IEWrapper>().Concat(EventCenter.dict.Values.OfType<IEWrapper>()).Where(one => one.Available).Select(one => one.GetType().Name).Distinct().Order();

    public void Dispose()
    {
        _game.Dispose();
        _meeting.Dispose();
        Forget();
    }

    [Fact]
    public void Who_plays_over_it_has_the_same_events_as_who_comes_after_it()
    {
        Start();
        var ends = _meeting.Server.Get<EventCalendar>().Rows.Select(row => row.schedule).Where(schedule => schedule.kind == ScheduleKind.Yearly).SelectMany(schedule =>
            ((int[])[schedule.playDays, schedule.playDays + schedule.claimDays]).Select(days => new DateTime(2027, schedule.@from.Month, schedule.@from.Day, 0, 0, 0, DateTimeKind.Utc).AddDays(days)));
        foreach (var end in ends.Distinct().Order())
        {
            Restart(end.AddSeconds(-2) - _meeting.Now);
            Play(seconds: 4);
            string[] stayed = [.. Open];
            Restart(TimeSpan.Zero);
            Assert.Equal(Open, stayed);
        }
    }

    private static void Forget()
    {
        Center.Instance.Clear();
        EventCenter.dict.Clear();
    }

    private void Start()
    {
        Forget();
        _game.Start(new BreakingLink(_meeting.Server), SecondTicker.Start);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
    }

    private void Restart(TimeSpan off)
    {
        Settle();
        _game.Quit();
        _meeting.Restart(off).Wait();
        Start();
    }

    private void Play(int seconds)
    {
        for (var second = 0; second < seconds; second++)
        {
            _meeting.Pass(TimeSpan.FromSeconds(1)).Wait();
            World.Run(0.2);
        }

        Settle();
    }

    private void Settle()
    {
        for (var round = 0; round < 3; round++)
        {
            World.Run(0.25);
            _meeting.Server.Tick().Wait();
        }

        World.Step();
    }
}
