/*
 * Plays seven game days against the built-in server and turns the outcome into an exit code. Run
 * makes a temporary folder, Begin opens the preferences there, seeds chance and starts the game,
 * and PlayWeek then alternates PlayDay with ComeBackTomorrow. The calendar hangs on _began: the
 * wall clock reads _began plus Time.RealNow, so moving that field skips lobby, race or night
 * without waiting for them. The link arrives through StartGame's callback, so Pass may be called
 * only after Begin.
 */
using Quorvel.Server;
using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// "week [--flights N] [--seed N] [--shots DIR]": a newcomer who buys nothing comes every day from a Monday on, with the built-in server. The pilot flies his levels.
/// It fails unless he reaches the end of the week's track and of the first week's boxes, and the boards pay him.
/// </summary>
public sealed class WeekCommand : ICommand
{
    private const int Days = 7, UsualFlights = 5;

    private static readonly DateTime Monday = new(2027, 3, 1, 9, 0, 0, DateTimeKind.Utc);
    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(20), Lobby = TimeSpan.FromSeconds(DailyServer.SecondsInLobby), Race = TimeSpan.FromMinutes(30);

    private PlayerHand _hand = null!;
    private Career _career = null!;
    private DirectLink? _link;
    private Action<string>? _photograph;
    /// <summary>
    /// What the wall clock shows when Time.RealNow is zero; Pass and ComeBackTomorrow move it.
    /// </summary>
    private DateTime _began = Monday;

    private static WeeklyEvent? Week => Center.Instance.Get<WeeklyEvent>();

    private static WrapperEvent7Days? FirstWeek => Center.Instance.Get<WrapperEvent7Days>();

    private static int NextLevel => CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL);

    public int Run(string[] arguments)
    {
        var (options, folder) = (new Options(arguments), Directory.CreateTempSubdirectory("quorvel-week-").FullName);
        using var window = options.IsPicture ? GameWindow.Open(options) : null;
        if (window != null) _photograph = name => window.SavePicture(Path.Combine(Directory.CreateDirectory(options.Shots).FullName, name + ".png"));
        try
        {
            Begin(folder, (ulong)options.Number("seed", 1));
            return PlayWeek((int)options.Number("flights", UsualFlights)) ? 0 : 1;
        }
        finally
        {
            // Runs after a failure too. Server and world end before their folder is deleted,
            // because the preferences were opened in it.
            NetManager.Instance.Stop();
            World.Quit();
            Directory.Delete(folder, recursive: true);
        }
    }

    private void Begin(string folder, ulong seed)
    {
        Log.Least = LogKind.Warning;
        Fonts.Current = new SkiaFont();
        Prefs.Open(folder);
        Rng.Play.Seed(seed);
        // Set before the career begins, so the game starts on the Monday: at 90 seconds of RealNow
        // the clock reads 09:01:30.
        WallClock.Set(() => _began.AddSeconds(Time.RealNow));
        // Each step of the hand first waits up to 20 seconds for the link's answers; while there
        // is no link yet, it does not wait.
        _career = new Career(_hand = new PlayerHand { BeforeStep = () => _link?.Answered.Wait(LongestAnswer) }) { UsesSkill = true };
        _career.Begin(() => Program.StartGame(link => _link = link));
    }

    /// <summary>
    /// Flights made until the first week's event exists come on top of the daily number. Both
    /// counts are read anew each evening, so the verdict rests on day 7, while missions and mail
    /// are read on the morning after it.
    /// </summary>
    private bool PlayWeek(int flights)
    {
        while (FirstWeek == null) Fly();
        var (rewards, boxes) = (0, 0);
        for (var day = 1; day <= Days; day++)
        {
            var race = PlayDay(day, flights);
            (rewards, boxes) = (Week!.client.listReceived.Count(state => state != 0), FirstWeek!.client.timeChallenge!.Sum());
            Console.WriteLine($"Day {day}: {Week.client.medal} medals, {rewards} rewards of the track; {FirstWeek.client.score} points, {boxes} boxes; {race}; {_career.Standing}");
            ComeBackTomorrow();
        }
        // Rows of stageMission run parallel to sourceMission, and only targets above zero are
        // stages. With quantities 3, 10, 0 there are two stages, so a mission at stage 1 is listed
        // and one at stage 2 is not.
        var open = FirstWeek!.sourceMission.Where((mission, row) => FirstWeek.client.stageMission![row] < mission.list_Quantity.Count(target => target > 0));
        Console.WriteLine($"Missions that were not finished: {string.Join(", ", open.Select(mission => mission.name_id))}");
        Console.WriteLine($"Screens on the way: {string.Join(", ", _career.Met)}");
        var mails = _career.ReadMail();
        foreach (var mail in mails) Console.WriteLine($"Mail: {mail}");
        return rewards == Week!.server.listReward.Count && boxes == WrapperEvent7Days.CHALLENGE_BOX.Count && mails.Count > 0;
    }

    /// <summary>Says how the day's race went.</summary>
    private string PlayDay(int day, int flights)
    {
        if (_career.JoinRace()) Pass(Lobby);
        _photograph?.Invoke($"day{day}");
        for (var flight = 0; flight < flights; flight++) Fly();
        Pass(Race);
        var hasWon = _career.TakeRaceChest();
        // Claimed before Spend so that the gifts can be spent, and again after it for whatever the
        // spending has made claimable.
        _career.ClaimEvents();
        _career.Spend();
        _career.ClaimEvents();
        return $"{Center.Instance.Get<DailyEventCenter>()?.mission.GetValueOrDefault(DailyEventType.half_hour)} {(hasWon ? "paid" : "did not pay")}";
    }

    private void Fly()
    {
        var report = _career.Fly(NextLevel);
        Console.WriteLine($"  {report}  {string.Join(", ", _career.TakeGifts())}");
        _career.Spend();
    }

    private void ComeBackTomorrow()
    {
        NetManager.Instance.Stop();
        // Subtracting RealNow makes the clock read nine exactly now. At 10:15 on 1 March with
        // RealNow at 600, _began becomes 08:50 on 2 March, and 600 seconds on top give 09:00. The
        // server is stopped before this jump and started after it, so he logs in on the new date.
        _began = WallClock.UtcNow.Date.AddDays(1).Add(Monday.TimeOfDay).AddSeconds(-Time.RealNow);
        NetManager.Instance.Start(NetManager.BuiltIn!());
        if (!_hand.WaitUntil(() => NetManager.Instance.IsOnline, LongestAnswer.TotalSeconds)) throw new TimeoutException("The server never let him in");
        Pass(TimeSpan.Zero);
        HomeScene.ChangeDataByDate();
    }

    /// <summary>
    /// Jumps the calendar, then ticks the link and lets the game run on, so that both sides meet
    /// the new time. A span of zero gives them that turn without moving the clock.
    /// </summary>
    private void Pass(TimeSpan time)
    {
        _began += time;
        _link!.Tick();
        _hand.Wait(1);
    }
}
