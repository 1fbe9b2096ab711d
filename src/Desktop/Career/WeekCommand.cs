using System.CommandLine;
using Quorvel.Server;
using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// A newcomer who buys nothing comes every day from a Monday on, with the built-in server. The pilot flies his levels. It fails unless the boards pay him, and
/// he reaches the end of the week's track and of the first week's boxes; that takes five flights a day, so of who flies less it is not asked.
/// </summary>
public sealed class WeekCommand : DailyVisits, ICommand
{
    private const int DaysOfWeek = 7, UsualFlights = 5, DayOfCode = 2, DayOfLateChest = 4;

    /// <summary>A wrong one, a good one, and one that is used by then.</summary>
    private static readonly string[] Codes = ["CLOUDYSKIES", "CLEARSKIES", "CLEARSKIES"];

    private static readonly TimeSpan Lobby = TimeSpan.FromSeconds(DailyServer.SecondsInLobby), Race = TimeSpan.FromMinutes(30) + RaceGroup.LastWords;

    private static WeeklyEvent? Week => Center.Instance.Get<WeeklyEvent>();

    private static WrapperEvent7Days? FirstWeek => Center.Instance.Get<WrapperEvent7Days>();

    private static int NextLevel => CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL);

    public Command Words => Taking(new("week", "Plays a newcomer's first week; fails unless its boards and boxes pay him") { Flights });

    protected override DateTime FirstMorning(ParseResult asked) => new(2027, 3, 1, 9, 0, 0, DateTimeKind.Utc);

    protected override bool Play(ParseResult asked)
    {
        var flights = asked.Said(Flights, UsualFlights);
        while (FirstWeek == null) Fly();
        var (rewards, boxes, met) = (0, 0, new SortedSet<string>());
        for (var day = 1; day <= DaysOfWeek; day++)
        {
            var race = PlayDay(day, flights);
            (rewards, boxes) = (Week!.client.listReceived.Count(state => state != 0), FirstWeek!.client.timeChallenge!.Sum());
            Console.WriteLine(
                $"Day {day}: {Week.client.medal} medals, {rewards} rewards of the track; {FirstWeek.client.score} points, {boxes} "
                + $"boxes; {race}; {Player.Standing}");
            met.UnionWith(Player.Met);
            foreach (var code in day == DayOfCode ? Codes : []) Player.Redeem(code);
            StartTomorrow(backsUp: day == DayOfCode);
            Console.WriteLine($"  At the start: {string.Join(", ", Player.TakeGifts())}");
        }
        var level = NextLevel;
        GoOnFromBackup();
        Console.WriteLine($"With a copy of day {DayOfCode}: {string.Join(", ", Player.TakeGifts())}; level {NextLevel}, {level} should be");
        var open = FirstWeek!.sourceMission.Where((mission, row) => FirstWeek.client.stageMission![row] < mission.list_Quantity.Count(target => target > 0));
        Console.WriteLine($"Missions that were not finished: {string.Join(", ", open.Select(mission => mission.name_id))}");
        Console.WriteLine($"Screens on the way: {string.Join(", ", met)}");
        var mails = Player.ReadMail();
        foreach (var mail in mails) Console.WriteLine($"Mail: {mail}");
        var hasAll = rewards == Week!.server.listReward.Count && boxes == WrapperEvent7Days.CHALLENGE_BOX.Count;
        return Expect(mails.Count > 0, "No board has sent him a letter") & Expect(level == NextLevel, "The server did not bring the newer save")
            & Expect(flights < UsualFlights || hasAll, "Rewards of the track, or boxes, are left");
    }

    /// <summary>Says how the day's race went.</summary>
    private string PlayDay(int day, int flights)
    {
        if (Player.JoinRace()) Pass(Lobby);
        Photograph($"day{day}");
        for (var flight = 0; flight < flights; flight++) Fly();
        Player.WatchRace();
        Pass(Race);
        // What nobody fetches comes by mail.
        var hasWon = day != DayOfLateChest && Player.TakeRaceChest();
        Player.ClaimEvents();
        Player.Spend();
        Player.ClaimEvents();
        return $"{Center.Instance.Get<DailyEventCenter>()?.mission.GetValueOrDefault(DailyEventType.half_hour)} {(hasWon ? "paid" : "did not pay")}";
    }

    private void Fly()
    {
        var report = Player.Fly(NextLevel);
        Console.WriteLine($"  {report}  {string.Join(", ", Player.TakeGifts())}");
        Player.Spend();
    }
}
