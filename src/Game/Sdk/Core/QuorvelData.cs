using System.Collections.Concurrent;
using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>What the statistics remember, apart from the save: JSON texts by key, written to one file whenever the game stops.</summary>
public sealed partial class QuorvelData : IQuorvelInit
{
    public const string DataFolder = "Sdk";
    public const string DataFile = "Data";

    /// <summary>Held by whoever reads a value to write it back.</summary>
    internal static readonly Lock Turn = new();

    private static readonly TimeSpan LongestWrite = TimeSpan.FromSeconds(3);
    private static readonly PerRun<ConcurrentDictionary<string, string?>> Stored =
        new(() => DataSaveLoad.Load<ConcurrentDictionary<string, string?>>(DataFolder, DataFile) ?? new());
    private static Task _writing = Task.CompletedTask;

    public static QuorvelData Instance { get; } = new();

    private static ConcurrentDictionary<string, string?> cache => Stored.Value;

    public void Init()
    {
        _ = cache;
        QuorvelHostUtils.OnGameStop(typeof(QuorvelData), 99, SaveData);
    }

    public int GetPriority() => 0;

    public bool InitInMainThread() => false;

    public bool HasKey(string key) => !string.IsNullOrWhiteSpace(cache.GetValueOrDefault(key));

    /// <summary>A value that cannot be read is forgotten.</summary>
    public T GetOrDefault<T>(string key, T otherwise)
    {
        ComputeIfPresent<T>(key, value => otherwise = value);
        return otherwise;
    }

    public T GetOrSet<T>(string key, T otherwise)
    {
        lock (Turn)
        {
            var value = GetOrDefault(key, otherwise);
            if (!HasKey(key)) Save(key, value);
            return value;
        }
    }

    public void Save<T>(string key, T value) => cache[key] = JsonSerializer.Serialize(value, DataSaveLoad.Json);

    /// <summary>When the value cannot be read or used, the key is deleted and neither action follows.</summary>
    public void Compute<T>(string key, Action<T>? ifExists, Action? ifAbsent)
    {
        if (cache.GetValueOrDefault(key) is not { } text || string.IsNullOrWhiteSpace(text))
        {
            ifAbsent?.Invoke();
            return;
        }
        try { ifExists?.Invoke(JsonSerializer.Deserialize<T>(text, DataSaveLoad.Json)!); }
        catch (Exception e)
        {
            QuorvelLogUtils.Warning($"{key}: {e.Message}");
            Delete(key);
        }
    }

    public void ComputeIfPresent<T>(string key, Action<T>? action) => Compute(key, action, null);

    public void Delete(string key) => cache.TryRemove(key, out _);

    public void SaveData()
    {
        var snapshot = cache.ToArray().ToDictionary();
        Write(() => snapshot);
    }

    /// <summary>Takes one key out of the file at once; the rest of it stays as the last stop left it.</summary>
    internal static void ForgetOnDisk(string key) =>
        Write(() => DataSaveLoad.Load<Dictionary<string, string?>>(DataFolder, DataFile) is { } stored && stored.Remove(key) ? stored : null);

    /// <summary>Adds one and answers the number before.</summary>
    internal int Count(string key)
    {
        lock (Turn)
        {
            var before = GetOrSet(key, 0);
            Save(key, before + 1);
            return before;
        }
    }

    internal static void AwaitFile() => _writing.Wait(LongestWrite);

    /// <summary>Beside the game, one write after the other.</summary>
    private static void Write(Func<Dictionary<string, string?>?> content)
    {
        lock (Turn)
        {
            var before = _writing;
            _writing = QuorvelThreadUtils.Aside(() =>
            {
                before.Wait();
                var isSaved = content() is { } map && DataSaveLoad.Save(map, DataFolder, DataFile);
                QuorvelLogUtils.Info("Save Data finished");
                return isSaved;
            });
        }
    }
}
