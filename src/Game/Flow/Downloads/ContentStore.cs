using System.Collections;
using System.Text.RegularExpressions;
using System.Security.Cryptography;
using System.Text.Json;

namespace Quorvel.Game.Flow;

/// <summary>The names under which content can be fetched.</summary>
public static class ContentLabels
{
    public const string Start = "Start", Clan = "LevelClan", PvP = "LevelPvP", Extra = "LevelExtra";
}

/// <summary>A file that a host offers.</summary>
public sealed partial record ContentFile(string Label, string Name, long Size, string Sha256)
{
    public bool IsSound => IsPlain(Label) && IsPlain(Name) && Name.EndsWith(".xml", StringComparison.Ordinal) && Size > 0;

    /// <summary>A name that cannot lead out of its folder.</summary>
    public static bool IsPlain(string? name) => name != null && PlainName().IsMatch(name);

    public static string Digest(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    [GeneratedRegex(@"\A\w{1,80}(\.\w{1,8})?\z")]
    private static partial Regex PlainName();
}

/// <summary>The files of one label on their way.</summary>
public sealed class ContentDownload : IAwaited
{
    public float Progress { get; internal set; }

    public bool Finished { get; internal set; }

    public bool Succeeded { get; internal set; }
}

/// <summary>Content that did not come with the game: what a host offers, and what was fetched. A download adds files and replaces none.</summary>
public sealed partial class ContentStore
{
    private static Uri? _ownAddress = FolderAt(Environment.GetEnvironmentVariable("QUORVEL_CONTENT"));

    private ContentFile[]? _catalogue;

    /// <summary>The host's content folder, such as https://host:9988/content/. Without one nothing is ever fetched. The server may name another.</summary>
    public static Uri? Address
    {
        get => RemoteConfigManager.Config is { remoteConfigAddress: 1 } config && FolderAt(config.urlAddressableAndroid) is { } other ? other : _ownAddress;
        set => _ownAddress = value;
    }

    /// <summary>Where fetched files are kept; none in a run that keeps nothing.</summary>
    public static string? Folder => Prefs.Folder is { } data ? Path.Combine(data, "downloads") : null;

    public bool HasCatalogue => _catalogue != null || Address == null;

    public static Uri? FolderAt(string? address) =>
        string.IsNullOrEmpty(address) || !Uri.TryCreate(address.TrimEnd('/') + "/", UriKind.Absolute, out var folder) ? null : folder;

    /// <summary>Lets the game find what earlier runs have fetched.</summary>
    public static void AddKept()
    {
        if (!Directory.Exists(Folder)) return;

        foreach (var path in Directory.EnumerateFiles(Folder, "*.xml")) Assets.Add(path);
    }

    /// <summary>Written whole or not at all.</summary>
    public static string? Keep(string name, byte[] bytes)
    {
        if (Folder == null) return null;

        try
        {
            var path = Path.Combine(Directory.CreateDirectory(Folder).FullName, name);
            File.WriteAllBytes(path + ".part", bytes);
            File.Move(path + ".part", path, overwrite: true);
            return path;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{name} cannot be kept: {e.Message}");
            return null;
        }
    }

    /// <summary>Bytes of that label that this machine lacks.</summary>
    public long SizeOf(string label) => Missing(label).Sum(file => file.Size);

    /// <summary>Answers the host's catalogue, or none when it cannot be had or read.</summary>
    public static IEnumerator FetchCatalogue(Action<ContentFile[]?> answer)
    {
        if (Address == null)
        {
            answer([]);
            yield break;
        }

        var fetch = new WebFetch(new Uri(Address, "catalog.json"));
        yield return fetch;
        answer(Read(fetch.Body));
    }

    public void Take(ContentFile[]? catalogue) => _catalogue = catalogue ?? _catalogue;

    public IEnumerator Download(string label, ContentDownload download)
    {
        var (files, all, done) = (Missing(label), (float)SizeOf(label), 0L);
        foreach (var file in files)
        {
            var fetch = new WebFetch(new Uri(Address!, $"{file.Label}/{file.Name}"));
            for (; !fetch.Finished; download.Progress = Math.Min(1, (done + fetch.Received) / all)) yield return null;

            if (fetch.Body is not { } body || body.Length != file.Size || ContentFile.Digest(body) != file.Sha256 || Keep(file.Name, body) is not { } path)
            {
                Log.Warn($"{file.Name} did not come as the catalogue describes it. {fetch.Error}");
                (download.Finished, _catalogue) = (true, null);
                yield break;
            }

            Assets.Add(path);
            done += file.Size;
        }

        (download.Progress, download.Succeeded, download.Finished) = (1, true, true);
    }

    private static ContentFile[]? Read(byte[]? json)
    {
        try
        {
            return json == null ? null
                : JsonSerializer.Deserialize<ContentFile?[]>(json, JsonSerializerOptions.Web)?.OfType<ContentFile>().Where(file => file.IsSound).ToArray();
        }
        catch (JsonException e)
        {
            Log.Warn($"The catalogue of downloads cannot be read: {e.Message}");
            return null;
        }
    }

    private ContentFile[] Missing(string label) => [.. (_catalogue ?? []).Where(file => file.Label == label && Assets.PathOf(file.Name) == null)];
}
