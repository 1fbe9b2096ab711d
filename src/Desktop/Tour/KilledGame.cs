using System.Diagnostics;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// The end that "kills" has planned for a game: at a time, or within some milliseconds after a copy of the save has left with another purse.
/// </summary>
/// <param name="Seconds">By the clock on the wall, from the start; 0 for none.</param>
/// <param name="Deal">The how manieth of those copies; 0 for none.</param>
/// <param name="Milliseconds">From the moment at which the copy leaves.</param>
/// <param name="Page">Only copies count that leave once this page was open, and then all of them.</param>
internal sealed record KillPlan(double Seconds, int Deal, double Milliseconds, string Page = "")
{
    public static KillPlan None { get; } = new(0, 0, 0);
}

/// <summary>What a game found when it opened the save of one that was killed.</summary>
internal sealed record SaveFound(string Trouble, int Reached)
{
    public const string File = "found.json";

    /// <summary>It lived long enough to compare itself with its server.</summary>
    public bool IsCompared { get; set; }

    public List<string> Faults { get; init; } = [];

    public void Write(string folder) => System.IO.File.WriteAllText(Path.Combine(folder, File), JsonSerializer.Serialize(this));
}

/// <summary>A tour that notes what it does to the save, and is killed in the midst of it.</summary>
internal sealed class KilledGame : IDisposable
{
    public const string Journal = "journal.txt";

    private const float SecondsToAgree = 20;
    private const int MostTries = 20;
    private const int RulersBeaten = 2_000;

    private readonly string _folder;
    private readonly KillPlan _plan;
    private readonly SaveJournal _journal;
    private readonly SaveFound _found;
    private int _deals;
    private bool _isThere;

    public KilledGame(string folder, string plan, Func<string?> lastMove)
    {
        (_folder, _plan) = (folder, JsonSerializer.Deserialize<KillPlan>(plan)!);
        // He pays for all that the store has, again and again.
        for (var ruler = 0; SaveJournal.Reached == 0 && ruler < RulersBeaten; ruler++) HouseCredit.EarnRuler(GameContext.WorldOf(GameContext.TOTAL_LEVEL));
        // A player who was only now made up is a player from here on.
        Prefs.Flush();
        _found = new SaveFound($"{Prefs.Trouble}", SaveJournal.Reached);
        _found.Write(folder);
        _journal = new SaveJournal(Path.Combine(folder, Journal), lastMove) { CopyLeaves = OnCopy };
        if (_plan.Seconds > 0) DieIn(TimeSpan.FromSeconds(_plan.Seconds));
    }

    public bool OnlyLooks => _plan == KillPlan.None;

    public void Dispose() => _journal.Dispose();

    public void Overhear(DirectLink link) => link.Sending = _journal.OnSent;

    /// <summary>Notes where the player is.</summary>
    public void Look() => _isThere |= Glance.Top?.GetType().Name == _plan.Page;

    /// <summary>Lets open orders come to their end and compares with what the server has stored.</summary>
    public void Compare(PlayerHand hand)
    {
        if (!hand.WaitUntil(() => NetManager.Instance.IsOnline, SecondsToAgree)) _found.Faults.Add("The server did not let the player in");
        for (var tries = 0; tries < MostTries && Differences().Length > 0; tries++) hand.Wait(1);
        _found.Faults.AddRange(Differences());
        _found.IsCompared = true;
        _found.Write(_folder);
    }

    private string[] Differences()
    {
        using var store = new SqliteConnection($"Data Source={Path.Combine(_folder, "server.db")};Mode=ReadOnly;Pooling=False");
        store.Open();
        var record = JsonSerializer.Deserialize<Player>((string)Ask("SELECT record FROM player ORDER BY sequence DESC LIMIT 1")[0], Wire.Options)!;
        var bought = Ask("SELECT id FROM purchase").ToHashSet();
        var known = AntiCheat.GetString(IAPCallbackManager.TransactionsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return
        [
            .. new[] { ("gold", CacheGame.GetTotalCoin(), record.gold), ("gems", CacheGame.GetTotalGem(), record.diamond),
                ("energy", CacheGame.GetTotalEnergy(), record.energy) }
                .Where(purse => purse.Item2 / PvpUtil.MIN_VALUE_COIN_UPDATE != purse.Item3 / PvpUtil.MIN_VALUE_COIN_UPDATE)
                    .Select(purse => $"The game has {purse.Item2} {purse.Item1}, its server {purse.Item3}"),
            .. known.Where(one => !bought.Contains(one)).Select(_ => "The server never heard of a purchase"),
            .. known.Length < IAPCallbackManager.TransactionsKept && bought.Count > known.Length
                ? ["The server knows of a purchase that the game has lost"] : Array.Empty<string>(),
        ];

        List<object> Ask(string question)
        {
            using var command = store.CreateCommand();
            command.CommandText = question;
            using var reader = command.ExecuteReader();
            var found = new List<object>();
            while (reader.Read()) found.Add(reader[0]);
            return found;
        }
    }

    private void OnCopy(bool hasPaid)
    {
        if ((_isThere || hasPaid && _plan.Page.Length == 0) && ++_deals == _plan.Deal) DieIn(TimeSpan.FromMilliseconds(_plan.Milliseconds));
    }

    // No farewell: nothing of the program runs after it.
    private static void DieIn(TimeSpan time) => new Thread(() =>
    {
        var watch = Stopwatch.StartNew();
        if (time.TotalSeconds > 1) Task.Delay(time).Wait();
        while (watch.Elapsed < time) Thread.SpinWait(20);
        Process.GetCurrentProcess().Kill();
    }) { IsBackground = true, Priority = ThreadPriority.Highest }.Start();
}
