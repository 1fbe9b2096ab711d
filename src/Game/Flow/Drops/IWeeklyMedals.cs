namespace Quorvel.Game.Flow;

/// <summary>The weekly event as levels see it; it stands in the context while it runs.</summary>
public interface IWeeklyMedals
{
    static IWeeklyMedals? Running => Simple.Center.Instance.All<IWeeklyMedals>().FirstOrDefault(week => week is not ILiveEvent { Available: false });

    /// <summary>Medals that were picked up in levels this week.</summary>
    int medalCollectInGame { get; }

    void Add(int medals, Why_SourceSink why, Where_SourceSink where, string detail);

    void AddMedalCollectInGame(int medals);

    /// <summary>Counts plays of a kind.</summary>
    void UpdateTime(string key, int plays);

    /// <summary>Plays of a kind today.</summary>
    int GetTimePlayMode(string key);

    /// <summary>What one play of a kind is worth.</summary>
    int GetAmountMedal(string key);
}
