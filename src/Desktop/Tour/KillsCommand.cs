using System.Collections.Concurrent;
using System.CommandLine;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// Grown players tour the game with every event open, and each is killed again and again, half the times right at a purchase or a claim. It fails when a save
/// does not open, goes further back than its last write, or holds half of what was paid or claimed.
/// </summary>
public sealed class KillsCommand : ICommand
{
    private const int Players = 3, UsualTimes = 200, KillsOfOneSave = 12;
    private const double LongestTour = 25, LongestWrite = 25;
    private const int MostDeals = 30, MostCopies = 12;
    private const int Killed = 128 + 9;

    private static readonly TimeSpan LongestLife = TimeSpan.FromMinutes(4);
    private static readonly string[] Names = ["60-plenty", "21-plenty", "301-plenty"];

    /// <summary>Those that open at home as they are: an exhibit would write a save of its own.</summary>
    private static string[] Popups => field ??=
        [.. Glance.AllScreens.Where(type => type.IsAssignableTo(typeof(IPopup)) && TourVisit.ExhibitOf(type.Name) == null).Select(type => type.Name).Order()];

    /// <summary>What a short life seldom comes to by chance: where it happens, and the flight or the page that leads there.</summary>
    private static readonly (string What, string Page, string[] Way)[] Deeds =
    [
        ("an event's mini-game", nameof(PopupInGame), ["--flight", "ducks"]),
        ("a chest that opens", nameof(PopupLuckyBox2024), ["--only", nameof(PopupLuckyBox2024), "--near"]),
        ("a championship's round", nameof(PopupPvpCompetitionBoard), ["--flight", "championship"]),
        ("a bought pass", nameof(Popup_HBP_BuyAdvance), ["--only", nameof(Popup_HBP_Home), "--near"]),
    ];

    private static readonly Option<int> Times = CommandLine.Number("--times", "How many games are killed", UsualTimes).Between(1);

    private readonly ConcurrentDictionary<string, int> _killedAt = [];
    private readonly ConcurrentDictionary<string, int> _faults = [];
    private int _seed, _kills, _compared, _adopted, _left, _lives;

    public Command Words => new("kills", "Kills games in the midst of play; fails when a save does not go on from its last write") { Times, PlayOptions.Seed };

    public int Run(ParseResult asked)
    {
        _seed = asked.GetValue(PlayOptions.Seed);
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        _left = asked.GetValue(Times);
        using (var folder = new WorkFolder("kills"))
            Parallel.For(0, Players, new ParallelOptions { MaxDegreeOfParallelism = Players }, player => KillAll(player, folder.FullName));
        foreach (var (fault, times) in _faults.OrderByDescending(fault => fault.Value)) Console.WriteLine($"FAULT, {times} times: {fault}");
        Console.WriteLine($"Killed at {string.Join(", ", Deeds.Select(deed => $"{deed.What} {_killedAt.GetValueOrDefault(deed.What)}"))}");
        Console.WriteLine(
            $"{_kills} games killed, {_compared} saves opened and compared with their server, which was ahead in {_adopted}; {_faults.Count} faults");
        return _faults.IsEmpty && _kills > 0 ? 0 : 1;
    }

    private void KillAll(int player, string parent)
    {
        var chance = new Random(_seed * Players + player);
        for (var save = 0; _left > 0; save++)
        {
            var folder = Directory.CreateDirectory(Path.Combine(parent, $"{player}-{save}")).FullName;
            DealBook? book = null;
            var ticks = WallClock.UtcNow.Ticks;
            for (var (life, isLast) = (0, false); !isLast; life++)
            {
                // The last one only looks at what the kill before it has left.
                isLast = life == KillsOfOneSave || Interlocked.Decrement(ref _left) < 0;
                var wasKilled = Live(folder, Names[player], isLast ? KillPlan.None : NextEnd(chance), chance, ticks);
                if (!isLast) Interlocked.Increment(ref wasKilled ? ref _kills : ref _left);
                book = Judge(folder, book);
                ticks = Math.Max(ticks, book?.LastTicks ?? 0);
            }
        }
    }

    private static KillPlan NextEnd(Random chance) => chance.Next(2) == 0
        ? new KillPlan(1 + chance.NextDouble() * LongestTour, 0, 0)
        : new KillPlan(0, 1 + chance.Next(MostDeals), chance.NextDouble() * chance.NextDouble() * LongestWrite);

    /// <summary>False when the game ended by itself.</summary>
    private bool Live(string folder, string name, KillPlan plan, Random chance, long ticks)
    {
        File.Delete(Path.Combine(folder, SaveFound.File));
        File.Delete(Path.Combine(folder, KilledGame.Journal));
        var (place, popup) = (Interlocked.Increment(ref _lives) - 1, Popups[chance.Next(Popups.Length)]);
        // Each once, then at every other life.
        var deed = plan == KillPlan.None ? default : place < Deeds.Length ? Deeds[place] : place % 2 == 0 ? Deeds[place / 2 % Deeds.Length] : default;
        if (deed.What != null) plan = new KillPlan(0, 1 + chance.Next(MostCopies), plan.Milliseconds, deed.Page);
        using var process = OwnProcess.Start(folder,
        [
            "tour", "--visit", name, "--folder", folder, "--killed", JsonSerializer.Serialize(plan), "--from", $"{ticks}", "--seed", $"{chance.Next(1000)}",
            .. deed.Way ?? (chance.Next(2) == 0 ? ["--only", popup] : []),
        ]);
        var complaints = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(LongestLife))
        {
            process.Kill();
            return true;
        }
        if (process.ExitCode == Killed && deed.What != null) _killedAt.AddOrUpdate(deed.What, 1, (_, times) => times + 1);
        if (process.ExitCode is not (0 or Killed)) Note($"The game fell over: {complaints.Result.Trim()}");
        return process.ExitCode != 0;
    }

    /// <summary>Compares what a game has found with the book of the one before it; answers its own.</summary>
    private DealBook? Judge(string folder, DealBook? before)
    {
        var report = Path.Combine(folder, SaveFound.File);
        // It was killed before it had opened the save.
        if (!File.Exists(report) || new FileInfo(report).Length == 0) return before;
        var found = JsonSerializer.Deserialize<SaveFound>(File.ReadAllText(report))!;
        if (found.Trouble != $"{PrefsTrouble.None}") Note($"A save did not open whole: {found.Trouble}");
        if (before?.MayGoOnAt(found.Reached) == false) Note("A save went back behind its last write");
        found.Faults.ForEach(Note);
        if (found.IsCompared) Interlocked.Increment(ref _compared);

        var journal = Path.Combine(folder, KilledGame.Journal);
        if (!File.Exists(journal)) return before;
        var book = new DealBook(File.ReadLines(journal));
        if (book.Adopted > 0) Interlocked.Increment(ref _adopted);
        foreach (var fault in book.Faults()) Note(fault);
        return book;
    }

    private void Note(string fault)
    {
        if (_faults.AddOrUpdate(fault, 1, (_, times) => times + 1) == 1) Console.WriteLine(fault);
    }
}
