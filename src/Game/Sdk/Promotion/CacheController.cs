/*
 * Keeps the promotions' videos in one folder, beside a JSON list that records each game's version,
 * counters and video paths. There is no copy of the list in memory: each change reads it from the
 * disk, alters it and stores it whole. CompareToGetNewPromo matches the downloaded list with the
 * stored one and returns what still has to be fetched; Keep then files each video. Paths pass
 * IsInside before they are used for reading, writing or deleting, and file faults end in Try as a
 * warning.
 */
using System.Text;

namespace QuorvelSDK.CrossPromotion;

/// <summary>The videos on the disk and their list. Whatever a list says, nothing outside the cache is read, written or deleted.</summary>
public static class CacheController
{
    public const string CacheDirectoryName = "MorvaneAds";

    private const string ListFile = AppConfig.PackageName + ".cnf";

    /// <summary>
    /// The separator at the end matters to IsInside: without it a neighbour such as "MorvaneAds2"
    /// would share the prefix and pass as part of the cache.
    /// </summary>
    private static readonly PerRun<string> Root = new(() => Path.GetFullPath(Path.Combine(Prefs.Folder ?? PassingFolder(), "cache", CacheDirectoryName))
        + Path.DirectorySeparatorChar);

    public static string CachePath => Root.Value;

    public static List<CrossGameItem> GetCachePromoInfos()
    {
        List<CrossGameItem> cached = [];
        // A missing or unreadable file counts as "{}" and gives an empty list, as does broken
        // JSON.
        try { cached.AddRange(JsonHelper.FromJson<CrossGameItem>(ReadJson(ListFile) ?? "{}")); }
        catch (System.Text.Json.JsonException e) { Log.Warn("The list of promotions starts anew: " + e.Message); }
        // A path that leads elsewhere is blanked here, so callers see that video as missing and no
        // later step touches the foreign file.
        foreach (var item in cached)
            foreach (var type in Enum.GetValues<PromoType>())
                if (!IsInside(item.CacheOf(type))) item.CacheOf(type) = "";
        return cached;
    }

    /// <summary>The downloaded entries that lack a video. A new version throws the old videos and counters away.</summary>
    public static List<CrossGameItem> CompareToGetNewPromo()
    {
        var (cached, wanted, isChanged) = (GetCachePromoInfos(), new List<CrossGameItem>(), false);
        foreach (var item in QSDK.CrossPromotion.CrossGameItems ?? [])
        {
            (item.VideoFixedCache, item.VideoFloatCache) = ("", "");
            foreach (var entry in cached.Where(entry => entry.Name == item.Name))
            {
                // Renew has to come before the search for files. If the list says version "2" and
                // the cache "1", the old paths are blanked first, so the item finds no file and is
                // wanted again.
                isChanged |= entry.Version != item.Version;
                if (entry.Version != item.Version) Renew(entry, item);
                foreach (var type in Enum.GetValues<PromoType>())
                    if (IsFileExisted(entry.CacheOf(type))) item.CacheOf(type) = entry.CacheOf(type);
            }
            // A game that is installed already needs no promotion, so its videos are not fetched.
            if (item.Missing().Any() && !AndroidHelper.IsAppInstalled(item.PackageName)) wanted.Add(item);
        }
        if (isChanged) Store(cached);
        return wanted;
    }

    /// <summary>
    /// Counts down in the stored list, by package name; the item handed over keeps its number.
    /// </summary>
    public static void UpdateNumberShow(CrossGameItem item)
    {
        var cached = GetCachePromoInfos();
        foreach (var entry in cached.Where(entry => entry.PackageName == item.PackageName)) entry.MaxNumberToShow--;
        Store(cached);
    }

    /// <summary>
    /// Drops the entries of installed games from the list, while their video files stay. An empty
    /// list is not written back.
    /// </summary>
    public static void RemoveGameDownloaded()
    {
        if (GetCachePromoInfos() is { Count: > 0 } cached) Store(cached.Where(entry => !AndroidHelper.IsAppInstalled(entry.PackageName)));
    }

    public static bool WriteFile(string relativePath, byte[] bytes)
    {
        Log.Info("Write File Path:" + CachePath + relativePath);
        return Try("", () =>
        {
            // The check stands before the folder is made, so a path that leaves the cache creates
            // nothing.
            var path = Inside(CachePath + relativePath);
            CreateDirectoriesIfNoExist(path, fromFilePath: true);
            DataSaveLoad.WriteWhole(path, bytes);
        });
    }

    public static void WriteJson(string relativePath, string text) => WriteFile(relativePath, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Null means that the file is missing or that reading it failed; the caller cannot tell which.
    /// </summary>
    public static string? ReadJson(string relativePath)
    {
        string? text = null;
        if (IsFileExisted(CachePath + relativePath)) Try("", () => text = File.ReadAllText(Inside(CachePath + relativePath)));
        return text;
    }

    /// <summary>
    /// For a file's path the parent folder is made, for a folder's path the folder itself. A path
    /// that yields no folder name throws.
    /// </summary>
    public static void CreateDirectoriesIfNoExist(string path, bool fromFilePath) =>
        Directory.CreateDirectory((fromFilePath ? Path.GetDirectoryName(path) : path) is { Length: > 0 } folder
            ? folder : throw new ArgumentException("Wrong Directory Name"));

    public static bool IsFileExisted(string path) => File.Exists(path);

    public static void DeleteFile(string path) => Try("Deleting file failed ", () => File.Delete(Inside(path)));

    /// <summary>Writes the video and notes it in the list; the counters of a known entry stay.</summary>
    internal static bool Keep(CrossGameItem item, PromoType type, byte[] video)
    {
        // The name becomes part of the path, as in "Fixed/Name.mp4", so it has to be a plain file
        // name.
        var relativePath = Path.Combine($"{type}", item.Name + ".mp4");
        if (!WriteFile(relativePath, video)) return false;
        item.CacheOf(type) = CachePath + relativePath;
        var cached = GetCachePromoInfos();
        var same = cached.FindAll(entry => entry.Name == item.Name && entry.Version == item.Version);
        // Both paths are copied, so the item must already carry the path of its other video, or
        // the entry loses it.
        foreach (var entry in same) (entry.VideoFixedCache, entry.VideoFloatCache) = (item.VideoFixedCache, item.VideoFloatCache);
        Store(same.Count > 0 ? cached : cached.Append(item));
        return true;
    }

    private static void Renew(CrossGameItem entry, CrossGameItem item)
    {
        // The path is blanked even if deleting fails, so that an old video is not taken for the
        // new version's.
        foreach (var type in Enum.GetValues<PromoType>())
        {
            if (entry.CacheOf(type).Length > 0) DeleteFile(entry.CacheOf(type));
            entry.CacheOf(type) = "";
        }
        (entry.Version, entry.Capping, entry.MaxNumberToShow) = (item.Version, item.Capping, item.MaxNumberToShow);
    }

    private static void Store(IEnumerable<CrossGameItem> entries) => WriteJson(ListFile, JsonHelper.ToJson([.. entries], prettyPrint: true));

    /// <summary>
    /// A relative path would be resolved against the working folder, and GetFullPath throws on a
    /// null character, so both are ruled out first. GetFullPath also resolves "..", so a path that
    /// climbs out of the cache no longer has the prefix.
    /// </summary>
    private static bool IsInside(string path) =>
        Path.IsPathRooted(path) && !path.Contains('\0') && Path.GetFullPath(path).StartsWith(CachePath, StringComparison.Ordinal);

    private static string Inside(string path) => IsInside(path) ? path : throw new ArgumentException("The path leaves the cache");

    private static bool Try(string warning, Action work)
    {
        // Faults that IsFileFault does not recognise pass through to the caller.
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (DataSaveLoad.IsFileFault(e))
        {
            Log.Warn(warning + e.Message);
            return false;
        }
    }

    /// <summary>For a run without a data folder, such as a picture of the gallery.</summary>
    private static string PassingFolder()
    {
        // Each call makes a new folder, removed when the process ends; if that fails, a warning is
        // all that follows.
        var folder = Directory.CreateTempSubdirectory("quorvel-promotion-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Try("", () => Directory.Delete(folder, recursive: true));
        return folder;
    }
}
