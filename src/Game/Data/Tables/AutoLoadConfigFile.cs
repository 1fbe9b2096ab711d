using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Quorvel.Game.Data;

/// <summary>Fetches newer tables for the next start, when the server names an index of them. A set that cannot be read changes nothing.</summary>
public sealed class AutoLoadConfigFile : Behaviour
{
    private const string AddressKey = "asset_bundle_url";
    private const string VersionKey = "asset_bundle_current_version";

    /// <summary>Where the index of table sets lies; nothing is fetched without one.</summary>
    public static string? IndexAddress
    {
        get => Prefs.GetText(AddressKey);
        set => Prefs.SetText(AddressKey, value is { Length: > 1 } ? value : "");
    }

    /// <summary>How a text is fetched; none when that fails.</summary>
    public static Func<string, Task<string?>> Fetch { get; set; } = FetchSafely;

    /// <summary>"96.5" is 96500.</summary>
    public static int VersionCode(string version) => int.Parse(version.Replace(".", ""), CultureInfo.InvariantCulture) * 100;

    /// <summary>Each line of the index: least and highest version of the game, switch, version of the set, its address. The last that fits stays.</summary>
    public IEnumerator StartLoadBundle()
    {
        if (IndexAddress is not { Length: > 0 } address) yield break;
        var index = Fetch($"{address}?p={Rng.Looks.Range(1000000, 8000000)}{Rng.Looks.Range(1000000, 8000000)}");
        yield return Wait.Until(() => index.IsCompleted);
        foreach (var line in (index.Result ?? "").Split('\n', StringSplitOptions.TrimEntries))
        {
            if (IndexEntry.Read(line) is not { } entry || !entry.Fits(VersionCode(AppConfig.Version))) continue;
            var set = Fetch(entry.Address);
            yield return Wait.Until(() => set.IsCompleted);
            if (set.Result is { } tables && IsReadable(tables)) Keep(tables, entry);
        }
    }

    protected override void OnStart() => Run(StartLoadBundle());

    private static void Keep(string tables, IndexEntry entry)
    {
        Prefs.SetText(ConfigLoaderInit.SavedSetKey, tables);
        Prefs.SetInt(VersionKey, entry.Version);
        Prefs.SetInt(ConfigLoaderInit.SavedSetSwitch, entry.Switch);
    }

    private static bool IsReadable(string tables)
    {
        try { return JsonSerializer.Deserialize<SerializableSet>(tables, ConfigLoaderInit.Format) != null; }
        catch (JsonException fault)
        {
            Log.Warn($"The fetched tables cannot be read: {fault.Message}");
            return false;
        }
    }

    /// <summary>Tables decide prices and rewards: only an encrypted line may bring them.</summary>
    private static async Task<string?> FetchSafely(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps) return null;
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(30) };
        try { return await client.GetStringAsync(uri).ConfigureAwait(false); }
        catch (Exception fault) when (fault is HttpRequestException or TaskCanceledException)
        {
            Log.Warn($"No newer tables: {fault.Message}");
            return null;
        }
    }

    private readonly record struct IndexEntry(int Least, int Highest, int Switch, int Version, string Address)
    {
        public bool Fits(int version) => Least <= version && version <= Highest;

        /// <summary>None for a line that is not an entry.</summary>
        public static IndexEntry? Read(string line)
        {
            var fields = line.Split(',');
            return fields.Length >= 5 && int.TryParse(fields[0], out var least) && int.TryParse(fields[1], out var highest) && int.TryParse(fields[2], out var on) && int.TryParse(fields[3], out var version)
                ? new IndexEntry(least, highest, on, version, fields[4])
                : null;
        }
    }
}
