using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Server;

/// <summary>
/// What the server reads: the JSON files that come with the game, the same for a host and the built-in one. A file of the same name in a
/// host's folder changes the members that it names.
/// </summary>
public sealed class ServerContent(string? hostFolder = null)
{
    private static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Some are read again at each login, as somebody may have changed them: a file that has not is not parsed again.</summary>
    private static readonly ConcurrentDictionary<string, (string State, byte[] Text)> Known = new();

    /// <summary>A file of content/server, by its name without the ending.</summary>
    public T Read<T>(string name) where T : class =>
        Read<T>(Path.Combine(ContentFolder.Source, "server"), hostFolder, name)
            ?? throw new FileNotFoundException($"The server's content has no {name}.json that can be read");

    /// <summary>Every file of a folder of content/, such as "events", in the order of their names. What cannot be read is logged and left out.</summary>
    public IEnumerable<(string Name, T Row)> ReadAll<T>(string folder) where T : class
    {
        var (shipped, own) = (Path.Combine(ContentFolder.Source, folder), hostFolder == null ? null : Path.Combine(hostFolder, folder));
        foreach (var name in NamesIn(shipped).Union(NamesIn(own)).Order(StringComparer.Ordinal))
            if (Read<T>(shipped, own, name) is { } row) yield return (name, row);
    }

    /// <summary>
    /// Each is read as the message it is, so that no game is told what it cannot read. A season dresses home unless a host has chosen otherwise.
    /// </summary>
    internal IReadOnlyList<(string Event, byte[] Body)> Configurations(string? season)
    {
        var remote = Read<SCRemoteConfig>("sc_remote_config");
        var settings = remote.remoteConfigData;
        if (season != null && settings.homeDecorate == Game.Core.HomeSeason.None) settings.homeDecorate = season;
        if (season != null && settings.soundHome == Game.Core.HomeSeason.None) settings.soundHome = season;
        return [("sc_remote_config", Wire.Write(remote)), Told<SCClientConfig>(Events.CLIENT_CONFIG), Told<SCVersionConfig>(Events.VERSION_CONFIG)];
    }

    private (string, byte[]) Told<T>(string name) where T : SCMessage => (name, Wire.Write(Read<T>(name)));

    private static IEnumerable<string> NamesIn(string? folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.json").Select(path => Path.GetFileNameWithoutExtension(path)) : [];

    private static T? Read<T>(string shipped, string? own, string name) where T : class
    {
        var (first, second) = (Path.Combine(shipped, name + ".json"), own == null ? null : Path.Combine(own, name + ".json"));
        return (File.Exists(second) ? Merged<T>(first, second) : null) ?? (File.Exists(first) ? Merged<T>(first) : null);
    }

    private static T? Merged<T>(params string[] paths) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(TextOf(paths), Wire.Options); }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error($"{paths[^1]} is left out: {e.Message}");
            return null;
        }
    }

    private static byte[] TextOf(string[] paths)
    {
        var files = paths.Select(path => new FileInfo(path)).Where(file => file.Exists).ToArray();
        var state = string.Join('|', files.Select(file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}"));
        if (Known.TryGetValue(paths[^1], out var known) && known.State == state) return known.Text;
        var text = JsonSerializer.SerializeToUtf8Bytes(files.Select(file => JsonNode.Parse(File.ReadAllText(file.FullName), null, Lenient)).Aggregate(Merge));
        Known[paths[^1]] = (state, text);
        return text;
    }

    private static JsonNode? Merge(JsonNode? under, JsonNode? over)
    {
        if (under is not JsonObject kept || over is not JsonObject changes) return over;
        foreach (var (name, value) in changes) kept[name] = Merge(kept[name]?.DeepClone(), value?.DeepClone());
        return kept;
    }
}
