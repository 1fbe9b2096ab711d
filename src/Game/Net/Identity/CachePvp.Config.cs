/*
 * Keeps the server's client, version and reward settings and the stakes for duels, stored as JSON
 * text under fixed keys. The three settings objects pass through Read and Write, which hold the
 * parsed object in a static field and stamp it with Prefs.Edition, so that a changed edition
 * forces a new read. The stakes have no such field: their lists are built from the stored text at
 * each get.
 */
namespace Quorvel.Game.Net;

/// <summary>What the server last configured, also for the next start without it.</summary>
public static partial class CachePvp
{
    public const string GOLD_BET_2VS2_JSON = "gold_bet_2vs2_json_ruvoqb";

    private const string GoldBetKey = "gold_bet_json_ruvoqb";
    private const string ClientConfigKey = "sirializable_scconfig_key";
    private const string VersionConfigKey = "sirializable_sc_version_config_key";
    private const string RewardConfigKey = "reward_config_manager";

    /// <summary>
    /// Null means not read yet. A pair counts only while its Edition equals Prefs.Edition.
    /// </summary>
    private static (int Edition, SCClientConfig Config)? _clientConfig;
    private static (int Edition, SCVersionConfig Config)? _versionConfig;
    private static (int Edition, RewardConfigManager Config)? _rewardConfig;

    /// <summary>What an earlier one has closed no other would ever open again.</summary>
    private static bool HasServer => QVNetMain.uri != NetSettings.None;

    /// <summary>Seconds that are left of the season of duels.</summary>
    public static long timeEndSession { get => Heard.timeEndSession; set => Heard.timeEndSession = value; }

    public static SCClientConfig sCClientConfig
    {
        get => Read(ref _clientConfig, ClientConfigKey);
        set
        {
            // Stored before the message goes out, so a listener that reads the property gets the
            // new settings.
            Write(ref _clientConfig, ClientConfigKey, value);
            Messages.Send(nameof(EventName.UIHome.SetTurnOnTeamSCClientConfig));
        }
    }

    public static SCVersionConfig sCVersionConfig
    {
        // With HasServer false and nothing held, the stored text is ignored and a default object
        // is returned.
        get => Read(ref _versionConfig, VersionConfigKey, HasServer);
        set => Write(ref _versionConfig, VersionConfigKey, value);
    }

    /// <summary>The server's switches for the places where rewards are claimed.</summary>
    public static RewardConfigManager rewardConfigManager => Read(ref _rewardConfig, RewardConfigKey, HasServer);

    public static string goldBetting
    {
        get => Prefs.GetText(GoldBetKey, "[]");
        set => Prefs.SetText(GoldBetKey, value);
    }

    public static string goldBetting2vs2
    {
        get => Prefs.GetText(GOLD_BET_2VS2_JSON, "[]");
        set => Prefs.SetText(GOLD_BET_2VS2_JSON, value);
    }

    /// <summary>What can be bet in a duel; from the server.</summary>
    public static List<int> listGoldBet
    {
        // A missing key gives "[]" and thus an empty list, and so does text that parses to null.
        // To store a change, assign the whole list.
        get => StoredJson.Read<List<int>>(GoldBetKey, goldBetting) ?? [];
        set => goldBetting = JSONObject.CreateList(value).ToJson();
    }

    public static List<int> listGoldBet2vs2
    {
        get => StoredJson.Read<List<int>>(GOLD_BET_2VS2_JSON, goldBetting2vs2) ?? [];
        set => goldBetting2vs2 = JSONObject.CreateList(value).ToJson();
    }

    /// <summary>The switches as the server last left them.</summary>
    public static void InitRewardConfigManager() => _rewardConfig = null;

    /// <summary>
    /// Changes made inside the held object reach storage only through this call;
    /// InitRewardConfigManager drops them if it comes first.
    /// </summary>
    public static void SaveRewardConfigManager() => AntiCheat.SetString(RewardConfigKey, StoredJson.Write(rewardConfigManager));

    private static T Read<T>(ref (int Edition, T Config)? held, string key, bool isValid = true) where T : class, new()
    {
        if (held is { } known && known.Edition == Prefs.Edition) return known.Config;
        // Null here, from skipped or unreadable text, leads to a new T() below, so callers never
        // get null.
        var stored = isValid ? StoredJson.Read<T>(key, AntiCheat.GetString(key)) : null;
        Log.Info($"{(stored == null ? "new" : "cache")} {typeof(T).Name}");
        // The default is held too, so later reads in the same edition return this same object and
        // do not parse again.
        held = known = (Prefs.Edition, stored ?? new T());
        return known.Config;
    }

    private static void Write<T>(ref (int Edition, T Config)? held, string key, T value) where T : class
    {
        held = (Prefs.Edition, value);
        AntiCheat.SetString(key, StoredJson.Write(value));
    }
}
