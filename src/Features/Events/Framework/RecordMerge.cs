namespace Quorvel.Game.Events;

/// <summary>What a merge compares of a record: its run, its count of changes, and whose it is.</summary>
public readonly record struct RecordMark(int Run, int Sequence, string? Owner = null);

/// <summary>When the device's copy of an event's record outlasts the server's of the same run and owner.</summary>
public enum MergeRule
{
    /// <summary>Unless the server insists, when it is ahead.</summary>
    WhenAhead,

    /// <summary>Unless the server insists, when it is ahead or level.</summary>
    UnlessBehind,

    /// <summary>Always, unless the server insists and is not behind.</summary>
    UnlessOverruled,
}

public static class RecordMerge
{
    public static bool KeepsLocal(this MergeRule rule, RecordMark? local, RecordMark server, bool isForced) =>
        local is { } mine && (mine.Run, mine.Owner) == (server.Run, server.Owner) && rule switch
        {
            MergeRule.WhenAhead => !isForced && mine.Sequence > server.Sequence,
            MergeRule.UnlessBehind => !isForced && mine.Sequence >= server.Sequence,
            _ => !isForced || mine.Sequence > server.Sequence,
        };
}

/// <summary>A record in the save that does not say whose it is. The owner lies beside it, so that no other account inherits it.</summary>
public sealed class OwnedRecord<T>(string key) where T : class
{
    private string OwnerKey => key + "_owner";

    public T? Read() => AntiCheat.GetString(OwnerKey, CachePvp.Code) == CachePvp.Code ? StoredJson.Read<T>(key, AntiCheat.GetString(key)) : null;

    public void Write(T record)
    {
        AntiCheat.SetString(key, StoredJson.Write(record));
        AntiCheat.SetString(OwnerKey, CachePvp.Code);
    }
}
