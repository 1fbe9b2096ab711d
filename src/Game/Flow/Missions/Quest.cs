using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Something that happened and may count for missions. Only the daily race reads where and why.</summary>
public readonly record struct MissionReport(string Key, int Value, Why_SourceSink Why, Where_SourceSink Where, string Detail);

/// <summary>An owner of missions. Standing in the <see cref="Center"/> is enough to hear every report; it ignores keys that it does not know.</summary>
public interface IMissionReceiver
{
    /// <summary>Lower hears a report first. Last are those that do not care.</summary>
    int Order => int.MaxValue;

    void AddMission(MissionReport report);

    /// <summary>Counts only for missions that ask for this target.</summary>
    void Add(string key, int value, int expandInfo)
    {
    }

    /// <summary>For missions that ask for a best, not for a sum.</summary>
    void Complete(string key, int highestValue)
    {
    }
}

/// <summary>The hub of missions: passes all that happens to whoever owns missions just now. Nothing is kept for those who come later.</summary>
public sealed class Quest : IInject<IContext>
{
    /// <summary>Key and amount of each report that counts something, for whoever only watches.</summary>
    public event Action<string, int>? Counted;

    /// <summary>Key, amount and target.</summary>
    public event Action<string, int, int>? CountedToward;

    public IContext Context { get; set; } = Center.Instance;

    /// <summary>An amount of 0 passes: it ends a streak.</summary>
    public void Add(string key, int value, Why_SourceSink why, Where_SourceSink where, string detail = "")
    {
        foreach (var receiver in ReceiversOf(value)) receiver.AddMission(new(key, value, why, where, detail));
        if (value > 0) Counted?.Invoke(key, value);
    }

    public void Add(string key, int value, int expandInfo)
    {
        foreach (var receiver in ReceiversOf(value)) receiver.Add(key, value, expandInfo);
        if (value > 0) CountedToward?.Invoke(key, value, expandInfo);
    }

    public void Complete(string key, int highestValue)
    {
        foreach (var receiver in ReceiversOf(highestValue)) receiver.Complete(key, highestValue);
    }

    private IEnumerable<IMissionReceiver> ReceiversOf(int value)
    {
        Context.All<IMissionReceiver>(out var receivers);
        return value < 0 ? [] : receivers.OrderBy(receiver => receiver.Order);
    }
}
