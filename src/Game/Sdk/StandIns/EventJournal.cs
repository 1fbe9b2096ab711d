/*
 * Writes attribution, analytics and ad quality calls as JSON lines through one shared Write, so
 * each entry has a time, a service, a name and optional values. Calls that expect an answer write
 * nothing: they post a fixed, favourable one through World.Post, so it does not arrive inside the
 * call itself.
 */
using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for every service that only listens: each call is a line in a file of the data folder, which is never sent.</summary>
public sealed class EventJournal : IAttribution, IEventAnalytics, IAdQuality
{
    private const int MostBytes = 1 << 20;

    /// <summary>
    /// Without a data folder the path is null. The line count is left practically unlimited, so the
    /// limit that matters is MostBytes, 1,048,576.
    /// </summary>
    private readonly LineFile _file = new(Prefs.Folder is { } folder ? Path.Combine(folder, "events.jsonl") : null, int.MaxValue, MostBytes);

    public List<string> Lines => _file.Read();

    public void Write(string service, string name, object? values = null)
    {
        // A file fault costs only this entry and a warning, so the game's call goes on. Other
        // exceptions, such as from values that cannot be serialized, reach the caller.
        try { _file.Add(JsonSerializer.Serialize(new { time = WallClock.UtcNow, service, name, values })); }
        catch (Exception e) when (DataSaveLoad.IsFileFault(e)) { Log.Warn($"An event cannot be written down: {e.Message}"); }
    }

    void IAttribution.Init(string key, string appId, Action<string> conversionData) => World.Post(() => conversionData("{}"));

    void IAttribution.Start() => Write("attribution", "start");

    void IAttribution.StartAdRevenue() => Write("attribution", "start_ad_revenue");

    void IAttribution.SendEvent(string name, IReadOnlyDictionary<string, string> parameters) => Write("attribution", name, parameters);

    void IAttribution.LogAdRevenue(string network, string mediation, double revenue, string currency) =>
        Write("attribution", "ad_revenue", new { network, mediation, revenue, currency });

    void IEventAnalytics.CheckDependencies(Action<DependencyStatus> answer) => World.Post(() => answer(DependencyStatus.Available));

    void IEventAnalytics.LogEvent(string name, IReadOnlyDictionary<string, object> parameters) => Write("analytics", name, parameters);

    void IEventAnalytics.SetUserProperty(string name, string value) => Write("analytics", "property", new { name, value });

    /// <summary>
    /// Null is the answer for no error.
    /// </summary>
    void IAdQuality.Init(string key, string? userId, Action<string?> doneOrError) => World.Post(() => doneOrError(null));

    void IAdQuality.SendRevenue(string mediation, string adType, double revenue) => Write("ad_quality", "revenue", new { mediation, adType, revenue });
}
