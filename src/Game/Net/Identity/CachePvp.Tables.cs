namespace Quorvel.Game.Net;

/// <summary>Newer tables than the game's own: where they are offered, and the set that was fetched.</summary>
public static partial class CachePvp
{
    private const string TableSetKey = "sirializable_set_key";

    /// <summary>Where the index of table sets lies. There is none until a server names one.</summary>
    public static string assetBundleUrl
    {
        get => Prefs.GetText("asset_bundle_url");
        set => Prefs.SetText("asset_bundle_url", value.Length > 1 ? value : "");
    }

    public static int assetBundleCurrentVersion
    {
        get => Prefs.GetInt("asset_bundle_current_version", 1);
        set => Prefs.SetInt("asset_bundle_current_version", value);
    }

    /// <summary>1 uses the saved set from the next start on.</summary>
    public static int assetBundleEnable
    {
        get => Prefs.GetInt("asset_bundle_enable", -1);
        set => Prefs.SetInt("asset_bundle_enable", value);
    }

    /// <summary>None when nothing is saved, or nothing that the game could run on.</summary>
    public static SerializableSet? serializableSet
    {
        get => HasTableSet ? SerializableSet.FromJson(Prefs.GetText(TableSetKey)) : null;
        set => SaveTableSet(value?.ToJson() ?? "");
    }

    internal static bool HasTableSet => Prefs.GetText(TableSetKey).Length > 0;

    internal static void SaveTableSet(string json) => Prefs.SetText(TableSetKey, json);
}
