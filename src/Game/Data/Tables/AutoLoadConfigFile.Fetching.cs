/*
 * Brings the table set of one index entry into the cache. Load skips the download if the cache
 * already holds that version; otherwise FetchSet gets the text, compares its hash if the entry has
 * one, and parses it once as a trial. Load then saves the text, its version and the switch. A
 * failed download or check comes back as null, and the cached set and its version stay as they
 * were.
 */
using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Game.Data;

public sealed partial class AutoLoadConfigFile
{
    /// <summary>How a text is fetched; none when that fails.</summary>
    public static Func<string, Task<string?>> Fetch { get; set; } = FetchSafely;

    /// <summary>"96.5" is 96500.</summary>
    public static int VersionCode(string version) => int.Parse(version.Replace(".", ""), CultureInfo.InvariantCulture) * 100;

    private static IEnumerator Load(IndexEntry entry)
    {
        var isHere = CachePvp.HasTableSet && CachePvp.assetBundleCurrentVersion == entry.Version;
        if (!isHere)
        {
            var fetched = Task.Run(() => FetchSet(entry));
            // Only a finished task is asked for its Result, which would otherwise block the
            // thread.
            yield return Wait.Until(() => fetched.IsCompleted);
            if (fetched.Result is { } json)
            {
                // The version is set after the saving: if that throws, the old number stays and
                // the set still counts as not here.
                CachePvp.SaveTableSet(json);
                (CachePvp.assetBundleCurrentVersion, isHere) = (entry.Version, true);
            }
        }

        // Switching off needs no set; switching on must not wake an older one.
        if (isHere || entry.Switch != 1) CachePvp.assetBundleEnable = entry.Switch;
    }

    private static async Task<string?> FetchSet(IndexEntry entry)
    {
        if (await Fetch(entry.Address).ConfigureAwait(false) is not { } json) return null;
        // ToHexString writes capitals, so the comparison ignores case. The hash is taken over the
        // text written again as UTF-8.
        if (entry.Hash.Length == 0
            || entry.Hash.Equals(Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(json))), StringComparison.OrdinalIgnoreCase))
            return SerializableSet.FromJson(json) == null ? null : json;
        Log.Warn("The fetched tables are not those that the index names");
        return null;
    }

    /// <summary>Tables decide prices and rewards: only an encrypted line may bring them.</summary>
    private static async Task<string?> FetchSafely(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps) return null;
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(30) };
        // A timeout arrives as TaskCanceledException, so it ends as null like a failed request.
        try { return await client.GetStringAsync(uri).ConfigureAwait(false); }
        catch (Exception fault) when (fault is HttpRequestException or TaskCanceledException)
        {
            Log.Warn($"No newer tables: {fault.Message}");
            return null;
        }
    }

    private readonly record struct IndexEntry(int Least, int Highest, int Switch, int Version, string Address, string Hash)
    {
        /// <summary>
        /// Both ends count: version 96.5, which is 96500, fits an entry from 96500 to 96500.
        /// </summary>
        public bool Fits(int version) => Least <= version && version <= Highest;

        /// <summary>None for a line that is not an entry.</summary>
        public static IndexEntry? Read(string line)
        {
            // Quotes mean nothing here, so an address must not contain a comma.
            var fields = line.Split(',');
            return fields.Length >= 5 && int.TryParse(fields[0], out var least) && int.TryParse(fields[1], out var highest)
                && int.TryParse(fields[2], out var on) && int.TryParse(fields[3], out var version)
                ? new IndexEntry(least, highest, on, version, fields[4],
                    fields is [_, _, _, _, _, { Length: SHA256.HashSizeInBytes * 2 } hash, ..] ? hash : "")
                : null;
        }
    }
}
