/*
 * Brings the duels' wave templates from a content host, then opens the duel level. StartDownload
 * waits for the shared DownloadAssetBundle: its Start picks the host folder, Fetch weighs the
 * host's version against the app's, FetchBundle takes the zip from disk or host, and Unpack reads
 * it into Result. A run ends with IsDone set, by way of Result or UseBuildin, or with IsDone false
 * and the cause in Error. The static isRunning lets one run at a time through, whichever instance
 * starts it.
 */
using System.Collections;
using System.Globalization;
using System.IO.Compression;
using System.Text;
using System.Xml;

namespace Quorvel.Game.Flow;

/// <summary>Fetches newer waves for the duels, if a host has any: a version, then a zip of templates.</summary>
public sealed partial class DownloadAssetBundle(string? url = null)
{
    private const string DataFile = "pvpdata", VersionFile = "pvpversion";
    private const string Tag = "<color=#fb8c00>DownloadAssetBundle: </color>";
    private const int LargestTemplate = 1 << 20;

    private WebFetch? _request;

    public static bool isRunning { get; private set; }

    /// <summary>Empty means the host of all other content.</summary>
    public string Url { get; } = url ?? "";

    public string Error { get; private set; } = "";

    public bool IsDone { get; private set; }

    /// <summary>The game's own waves are the newest.</summary>
    public bool UseBuildin { get; private set; }

    /// <summary>The templates' feeders, in the order of their names.</summary>
    public List<WaveCacheManager>? Result { get; private set; }

    public float CompleteTime { get; private set; }

    public IEnumerator Start()
    {
        // A second call ends at once and leaves the state of the run under way untouched.
        if (isRunning)
        {
            Log.Info(Tag + " Is Running");
            yield break;
        }

        isRunning = true;
        IsDone = false;
        UseBuildin = false;
        Result = null;
        Error = "";
        try
        {
            // With neither a Url nor a ContentStore.Address there is no host to ask, so the run
            // counts as done with the built-in waves.
            if ((Url.Length > 0 ? ContentStore.FolderAt(Url) : ContentStore.Address) is { } folder) yield return Fetch(folder);
            else IsDone = UseBuildin = true;
        }
        finally
        {
            (isRunning, _request) = (false, null);
        }
    }

    private IEnumerator Fetch(Uri folder)
    {
        var startTime = Time.RealNow;
        var asked = new WebFetch(new Uri(folder, VersionFile));
        yield return asked;
        // The trimmed text must be digits alone, so -5 or 1,000 is an error. The app's own digits
        // times 1000 are the least version that is fetched: app 1.2.3 gives 123000, so 122999
        // keeps the built-in waves and 123000 goes on.
        if (asked.Body == null) Fail(asked.Error);
        else if (!uint.TryParse(Encoding.UTF8.GetString(asked.Body).Trim(), NumberStyles.None, CultureInfo.InvariantCulture, out var version))
            Fail("Parse version error");
        else if (version < long.Parse(string.Concat(AppConfig.Version.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture) * 1000)
        {
            IsDone = UseBuildin = true;
            Log.Info(Tag + "appVersion > version");
        }
        else
        {
            yield return FetchBundle(folder, version);
            CompleteTime = (float)(Time.RealNow - startTime);
            Log.Info($"{Tag}Complete download time: {CompleteTime}");
        }
    }

    private IEnumerator FetchBundle(Uri folder, uint version)
    {
        var name = $"{DataFile}_{version}.zip";
        var kept = ContentStore.Folder is { } store ? Path.Combine(store, name) : null;
        // Without a folder kept is null, for which File.Exists is false. A kept zip that fails to
        // unpack is fetched anew.
        if (!File.Exists(kept) || !Unpack(File.ReadAllBytes(kept)))
        {
            yield return _request = new WebFetch(new Uri(folder, DataFile));
            if (_request.Body is not { } bundle) Fail(_request.Error);
            else if (Unpack(bundle)) _ = ContentStore.Keep(name, bundle);
        }

        // An unreadable kept zip may have left an Error before the host's copy succeeded, so
        // success clears it. A version above int.MaxValue is capped to it.
        if (Result == null) yield break;

        (IsDone, Error, CachePvp.PvpVersion) = (true, "", (int)Math.Min(version, int.MaxValue));
        new CSClientInfo().Send(false);
    }

    /// <summary>All of it or nothing. The templates get names of their own, so none takes the place of one of the game's.</summary>
    private bool Unpack(byte[] bundle)
    {
        try
        {
            using var zip = new ZipArchive(new MemoryStream(bundle));
            // The list is assigned only once all entries are read, so a throw leaves Result null.
            // Ordinal order puts wave10 before wave2.
            Result = [.. zip.Entries.OrderBy(entry => entry.FullName, StringComparer.Ordinal).Select(Read)];
        }
        catch (Exception e) when (e is InvalidDataException or TemplateException or XmlException)
        {
            Fail(e.Message);
        }

        return Result != null;
    }

    private static WaveCacheManager Read(ZipArchiveEntry entry)
    {
        // Length is the unpacked size, and exactly 1,048,576 bytes still pass. Unpack catches the
        // throw and turns down the whole zip.
        if (!ContentFile.IsPlain(entry.FullName) || entry.Length > LargestTemplate)
            throw new InvalidDataException($"{entry.FullName} is no template of waves");

        using var text = new StreamReader(entry.Open());
        return Templates.Read($"{DataFile}/{entry.FullName}", text.ReadToEnd())?.Get<WaveCacheManager>()
            ?? throw new InvalidDataException($"{entry.FullName} feeds no waves");
    }

    private void Fail(string error)
    {
        Error = error;
        Log.Warn(Tag + error);
    }
}

/// <summary>Fetches the duels' waves, then opens their level.</summary>
public sealed class StartDownload : Behaviour
{
    public const string Level = "PVPLevel";

    public static DownloadAssetBundle dab { get; } = new();

    protected override void OnStart() => Run(FetchAndOpen());

    private static IEnumerator FetchAndOpen()
    {
        yield return dab.Start();
        if (dab.IsDone) LoadingSceneManager.Instance.LoadSceneBaseLevel(Level, Flight.Current);
        else Log.Error(dab.Error);
    }
}
