/*
 * Carries a running game over the midnight at which an event ends and compares it with one started
 * afterwards, or checks that later deeds earn nothing. Restart moves the clock while the game is
 * closed, whereas Play moves it second by second while the game is open. Both tests depend on that
 * difference, and on Forget emptying the static registries before each start.
 */
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Simple;

namespace Quorvel.Server.Tests;

/// <summary>The real game and the real server on the night in which an event ends.</summary>
public sealed class LastMidnightTests : IDisposable
{
    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();

    private static IEnumerable<string> Open =>
        Center.Instance.All<IEWrapper>().Concat(EventCenter.dict.Values.OfType<IEWrapper>()).Where(one => one.Available).Select(one => one.GetType().Name)
            .Distinct().Order();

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
        // A yearly event has two ends, that of play and that of claiming: one from 1 March with 10
        // and 3 days would give 11 and 14 March.
        var ends = _meeting.Server.Get<EventCalendar>().Rows.Select(row => row.schedule).Where(schedule => schedule.kind == ScheduleKind.Yearly)
            .SelectMany(schedule =>
                ((int[])[schedule.playDays,
                    schedule.playDays + schedule.claimDays]).Select(
                        days => new DateTime(2027, schedule.@from.Month, schedule.@from.Day, 0, 0, 0, DateTimeKind.Utc).AddDays(days)));
        // Time only moves forward here. Play stops two seconds after an end, so visiting an
        // earlier or equal one next would need a negative step.
        foreach (var end in ends.Distinct().Order())
        {
            Restart(end.AddSeconds(-2) - _meeting.Now);
            Play(seconds: 4);
            // Copied at once, because Open is a lazy query and would otherwise be read after the
            // restart, comparing the new game with itself.
            string[] stayed = [.. Open];
            Restart(TimeSpan.Zero);
            Assert.Equal(Open, stayed);
        }
    }

    /// <summary>Missions of the card event, and gifts for buying often: what is left of both comes by mail.</summary>
    [Theory]
    [InlineData(10, 18, "Gem 4")]
    [InlineData(12, 1, "Gem 80")]
    public async Task What_is_done_after_it_in_a_game_that_stayed_open_earns_nothing_more(int month, int day, string owed)
    {
        // Five seconds before midnight; the eight played below end three seconds after it, with
        // the first Earn before and the second after.
        await _meeting.Pass(new DateTime(2027, month, day, 0, 0, 0, DateTimeKind.Utc).AddSeconds(-5) - _meeting.Now);
        Start();
        Earn();
        Play(seconds: 8);
        Assert.Equal(owed, await Owed());
        Earn();
        Settle();
        Assert.Equal(owed, await Owed());

        static void Earn()
        {
            LevelCounters.Tell(1, "open_any_chest_a_times");
            QuibCacheGame.AddIAPBuyPerDay(1);
        }

        async Task<string> Owed()
        {
            var items = await _meeting.Get(server => server.Players.All("SELECT body FROM mail ORDER BY id", mail => JsonNode.Parse(mail.GetString(0))!)
                .Where(mail => $"{mail["message"]}".Contains("the season is over", StringComparison.Ordinal)).SelectMany(mail => mail["items"]!.AsArray())
                .ToList());
            return string.Join(", ", items.Select(item => $"{(Game.Ui.ItemTypeEnum)(int)item!["k"]!} {item["v"]}"));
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

    /// <summary>
    /// Small steps let the game run between them, so it meets midnight while open instead of in one
    /// jump.
    /// </summary>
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
