using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>A host in the same process: it works when it is asked, by a clock of its own, and its store can be put back.</summary>
internal sealed class LedgerHost(string folder, LedgerClock clock, bool isPersonal) : IDisposable
{
    /// <summary>A code that each host pays once.</summary>
    public const string GiftCode = "SPRING";

    /// <summary>As long as the longest that passes at once in a history.</summary>
    public const int DaysOfSeason = 40;

    private GameServer? _server;

    /// <summary>By so many days its clock is wrong.</summary>
    public int DaysOff { get; set; }

    private string Store => Path.Combine(folder, "server.db");

    private string Backup => Path.Combine(folder, "backup");

    public void Do(Action<GameServer> work) => clock.At(DaysOff, () => work(_server ??= Open()));

    public void Tick() => Do(server => server.Tick());

    public void KeepBackup()
    {
        Dispose();
        File.Copy(Store, Backup, overwrite: true);
    }

    /// <summary>The store is again as it was at the last backup.</summary>
    public void Restore()
    {
        Dispose();
        File.Copy(Backup, Store, overwrite: true);
    }

    public void Dispose()
    {
        if (_server != null) clock.At(DaysOff, _server.Dispose);
        _server = null;
    }

    private GameServer Open()
    {
        var rules = Directory.CreateDirectory(Path.Combine(folder, "rules")).FullName;
        var codes = Path.Combine(rules, "gift_codes.json");
        if (!File.Exists(codes)) File.WriteAllText(codes, $$"""{ "{{GiftCode}}": { "items": [{ "rs": "Gem", "ra": 5 }] } }""");
        var events = Path.Combine(rules, "events");
        if (!Directory.Exists(events)) WriteCalendar(Directory.CreateDirectory(events).FullName);
        var store = PlayerStore.Open(Store);
        // No power cut comes.
        store.Run("PRAGMA synchronous=OFF");
        return new GameServer(store, new Rng(1), new ServerContent(rules)) { IsPersonal = isPersonal };
    }

    /// <summary>What is not always on begins and ends on the same days, and on all hosts.</summary>
    private static void WriteCalendar(string folder)
    {
        foreach (var (name, row) in new ServerContent().ReadAll<EventRow>("events"))
            if (row.schedule is { kind: ScheduleKind.Every or ScheduleKind.Yearly or ScheduleKind.Away } known && known.days != known.playDays)
                File.WriteAllText(Path.Combine(folder, $"{name}.json"), $$"""
                    {
                      "schedule": {
                        "kind": "{{ScheduleKind.Every}}", "days": {{DaysOfSeason}}, "claimDays": {{DaysOfSeason - known.playDays}},
                        "from": "{{LedgerWorld.FirstDay:yyyy-MM-dd}}"
                      }
                    }
                    """);
    }
}
