namespace Quorvel.Game.Meta;

/// <summary>Counts what missions ask for. There are no missions yet, so it only says what it heard.</summary>
public sealed class Quest
{
    /// <summary>Mission key and amount; negative amounts count nothing.</summary>
    public event Action<string, int>? Counted;

    public void Add(string key, int amount, Why_SourceSink why, Where_SourceSink where, string detail = "")
    {
        if (amount > 0) Counted?.Invoke(key, amount);
    }
}
