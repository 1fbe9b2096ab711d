namespace Quorvel.Game.Sdk;

/// <summary>A service that counts events of play.</summary>
public interface IEventAnalytics
{
    /// <summary>Answers later, on the game's own thread.</summary>
    void CheckDependencies(Action<DependencyStatus> answer);

    void LogEvent(string name, IReadOnlyDictionary<string, object> parameters);

    void SetUserProperty(string name, string value);
}

public enum DependencyStatus { Available = 0, UnavailableOther = 7 }

/// <summary>A service that tells where players come from, and what they bring in.</summary>
public interface IAttribution
{
    void Init(string key, string appId, Action<string> conversionData);

    void Start();

    void StartAdRevenue();

    void SendEvent(string name, IReadOnlyDictionary<string, string> parameters);

    void LogAdRevenue(string network, string mediation, double revenue, string currency);
}

/// <summary>A service that judges the advertisements shown.</summary>
public interface IAdQuality
{
    void Init(string key, string? userId, Action<string?> doneOrError);

    void SendRevenue(string mediation, string adType, double revenue);
}
