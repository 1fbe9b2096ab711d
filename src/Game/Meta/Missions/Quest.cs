namespace Quorvel.Game.Meta;

/// <summary>Counts what missions ask for. There are no missions yet, so it only says what it heard.</summary>
public sealed class Quest
{
    /// <summary>Mission key and amount; negative amounts count nothing.</summary>
    public event Action<string, int>? Counted;

    /// <summary>Mission key, amount and target.</summary>
    public event Action<string, int, int>? CountedToward;

    /// <summary>Mission key and how far the player has come.</summary>
    public event Action<string, int>? Reached;

    public void Add(string key, int amount, Why_SourceSink why, Where_SourceSink where, string detail = "")
    {
        if (amount > 0) Counted?.Invoke(key, amount);
    }

    /// <summary>For missions that ask for a best, not for a sum.</summary>
    public void Complete(string key, int value) => Reached?.Invoke(key, value);

    /// <summary>Counts only for missions that ask for this target.</summary>
    public void Add(string key, int value, int expandInfo)
    {
        if (value > 0) CountedToward?.Invoke(key, value, expandInfo);
    }
}
