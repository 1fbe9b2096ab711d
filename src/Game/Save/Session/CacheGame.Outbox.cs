namespace Quorvel.Game.Save;

/// <summary>Reports of purchases, kept until the server has confirmed them: money was paid.</summary>
public static partial class CacheGame
{
    public const string IN_APP_CACHE = "IN_APP_CACHE";

    private const float SecondsBetweenResends = 5;

    private static Dictionary<string, CSInApp>? _reports;
    private static int _reportsEdition;
    private static Chain? _resending;

    private static Dictionary<string, CSInApp> Reports
    {
        get
        {
            if (_reports == null || _reportsEdition != Prefs.Edition) LoadInApp();
            return _reports!;
        }
    }

    public static void LoadInApp()
    {
        _reportsEdition = Prefs.Edition;
        _reports = StoredJson.Read<Dictionary<string, CSInApp>>(IN_APP_CACHE, AntiCheat.GetString(IN_APP_CACHE)) ?? [];
    }

    public static void SaveInApp() => AntiCheat.SetString(IN_APP_CACHE, StoredJson.Write(Reports));

    /// <summary>The first report of a purchase counts.</summary>
    public static void Add(CSInApp report)
    {
        if (Reports.TryAdd(report.transactionID, report)) SaveInApp();
    }

    public static void Remove(string transactionId)
    {
        if (Reports.Remove(transactionId)) SaveInApp();
    }

    /// <summary>The server may not know yet that the offer with that key was bought.</summary>
    public static bool IsReporting(string key) => Reports.Values.Any(report => report.key == key);

    /// <summary>After a login, and before anything is claimed: the server refuses what belongs to a purchase that it has not heard of.</summary>
    public static void ReportAtLogin()
    {
        ReportAll();
        SendAllInAppCache();
    }

    /// <summary>Sends them all every few seconds until none is left.</summary>
    public static void SendAllInAppCache()
    {
        Log.Info($"[Send cache in app][{Reports.Count}]");
        if (Reports.Count == 0 || _resending is { Finished: false }) return;
        _resending = Chain.StartLasting().Play(Resend());
    }

    /// <summary>Stops sending; the reports stay.</summary>
    public static void KillSendInApp() => _resending?.Stop();

    private static System.Collections.IEnumerator Resend()
    {
        while (Reports.Count > 0)
        {
            yield return Wait.RealSeconds(SecondsBetweenResends);
            ReportAll();
        }
    }

    private static void ReportAll()
    {
        foreach (var report in Reports.Values.ToArray())
        {
            report.source_from = 1;
            report.Send(false);
        }
    }
}
