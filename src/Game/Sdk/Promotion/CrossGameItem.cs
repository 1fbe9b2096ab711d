using System.Text.Json;

namespace QuorvelSDK.CrossPromotion;

/// <summary>Another game that is promoted, as the list and the cache spell it.</summary>
public sealed class CrossGameItem
{
    public string Name = "";
    public string PackageName = "";
    public string VideoFixedUrl = "";
    public string VideoFloatUrl = "";
    public string Version = "";

    /// <summary>Fixed promotions that are left.</summary>
    public int MaxNumberToShow;

    /// <summary>Seconds between two of them.</summary>
    public int Capping;
    public string VideoFixedCache = "";
    public string VideoFloatCache = "";

    public string UrlOf(PromoType type) => type == PromoType.Fixed ? VideoFixedUrl : VideoFloatUrl;

    public ref string CacheOf(PromoType type) => ref type == PromoType.Fixed ? ref VideoFixedCache : ref VideoFloatCache;

    /// <summary>Videos that it has a link for and no file of.</summary>
    public IEnumerable<PromoType> Missing() => Enum.GetValues<PromoType>().Where(type => UrlOf(type).Length > 0 && CacheOf(type).Length == 0);
}

/// <summary>Also the names of the two folders of videos.</summary>
public enum PromoType { Fixed = 0, Float = 1 }

public enum PromoError { NetworkError = 0, HttpError = 1 }

/// <summary>What downloading and showing tell each other.</summary>
public static class CrossPromoFlag
{
    private static readonly PerRun<Flags> Current = new(() => new());

    public static ref bool ShowFloatPromo => ref Current.Value.ShowsFloat;

    public static ref bool ShowFixedPromo => ref Current.Value.ShowsFixed;

    public static ref bool ReadyToShowPromo => ref Current.Value.IsReady;

    public static ref bool NoInternet => ref Current.Value.HasNoList;

    public static ref bool IsDownloading => ref Current.Value.IsDownloading;

    private sealed class Flags
    {
        public bool ShowsFloat, ShowsFixed = true, IsReady, HasNoList, IsDownloading;
    }
}

/// <summary>Lists as the promotion's files hold them: an object with the one key "Videos".</summary>
public static class JsonHelper
{
    private static readonly JsonSerializerOptions Plain = new() { IncludeFields = true, RespectNullableAnnotations = true };
    private static readonly JsonSerializerOptions Pretty = new(Plain) { WriteIndented = true };

    public static T[] FromJson<T>(string json) => [.. (JsonSerializer.Deserialize<Wrapper<T>>(json, Plain)?.Videos ?? []).OfType<T>()];

    public static string ToJson<T>(T[] items, bool prettyPrint = false) => JsonSerializer.Serialize(new Wrapper<T>(items), prettyPrint ? Pretty : Plain);

    private sealed record Wrapper<T>(T[]? Videos);
}

/// <summary>Asks the machine for other games.</summary>
public static class AndroidHelper
{
    public static bool IsAppInstalled(string packageName)
    {
        try { return Outside.Services.IsAppInstalled(packageName); }
        catch (Exception e)
        {
            Log.Info("exception" + e.Message);
            return false;
        }
    }
}
