/*
 * Gives records their common fields, their checks and their way into a DataWrapper.
 * QuorvelMessageInit writes the shared header at the start; each record copies it when made, and
 * its own checks throw DwhMessageException through Refuse. DWHLog.Queue then calls Wrap, which
 * numbers the record and turns it into JSON with the address from GetAPI.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Sdk;

/// <summary>A record for the statistics. It is checked when it is made, and says which installation it comes from.</summary>
public abstract class DwhMessage
{
    /// <summary>
    /// In seconds: 2 × 86,400.
    /// </summary>
    protected const int TwoDays = 172_800;

    private static readonly PerRun<DwhHeader> Header = new(() => new());

    public static DwhHeader Static
    {
        get => Header.Value;
        internal set => Header.Value = value;
    }

    /// <summary>
    /// These initialisers run once, when the record is made. A header written later doesn't reach
    /// records that already exist.
    /// </summary>
    [JsonPropertyName("gameId")] public string GameId { get; } = Static.GameId;
    [JsonPropertyName("gameName")] public string GameName { get; } = Static.GameName;
    [JsonPropertyName("platform")] public string Platform { get; } = Static.Platform;
    [JsonPropertyName("appVersion")] public string AppVersion { get; } = Static.AppVersion;
    [JsonPropertyName("deviceId")] public string DeviceId { get; } = Static.DeviceId;
    [JsonPropertyName("abTestingVariable")] public string AbTestingVariable { get; } = Static.AbTestingVariable;
    [JsonPropertyName("abTestingValue")] public string AbTestingValue { get; } = Static.AbTestingValue;
    [JsonPropertyName("accountId")] public string? AccountId { get; } = Static.AccountId;
    [JsonPropertyName("retentionDay")] public int RetentionDay { get; } = Static.RetentionDay;
    [JsonPropertyName("sdkVersion")] public string SDKVersion { get; } = Static.SDKVersion;
    [JsonPropertyName("installDay")] public string InstallDay { get; } = Static.InstallDay;

    /// <summary>Counts the records of this kind, from 0.</summary>
    [JsonPropertyName("apiId")] public int ApiId { get; private set; }

    public abstract string GetAPI();

    /// <summary>
    /// Call it once for a record, as each call takes a new number. A record refused by its checks
    /// never gets here and uses none.
    /// </summary>
    public DataWrapper Wrap()
    {
        // Must come before the JSON is written, or the record would go out with apiId 0.
        ApiId = QuorvelData.Instance.Count(GetType().Name + "app_id");
        // The runtime type is needed: with DwhMessage as the type, the serializer would leave out
        // the fields of the derived record.
        var json = JsonSerializer.SerializeToUtf8Bytes(this, GetType());
        QuorvelLogUtils.Info("Message created : " + Wire.TextWithoutSecrets(json), QuorvelLogUtils.AnalyticsColour);
        // The record itself goes along because DataWrapper.IsLegal judges by its kind.
        return new DataWrapper(Encoding.UTF8.GetString(json), GetAPI()) { message = this };
    }

    protected static void Refuse(bool isWrong, string why)
    {
        if (isWrong) throw new DwhMessageException("Quorvel Log detect error : " + why);
    }

    /// <summary>
    /// Both ends are allowed: with longest 50, texts of 2 and 50 characters pass, while null, 1 and
    /// 51 are refused.
    /// </summary>
    protected static string Bounded(string? text, int longest, string what)
    {
        Refuse(text == null || text.Length < 2 || text.Length > longest, $"{what} length must be between 2 and {longest}");
        return text!;
    }
}

public sealed class DwhMessageException(string message) : Exception(message);

/// <summary>What all records of one run have in common.</summary>
public sealed record DwhHeader(
    string GameId = "", string GameName = "", string Platform = "", string AppVersion = "", string DeviceId = "", string AbTestingVariable = "",
    string AbTestingValue = "", string? AccountId = null, int RetentionDay = 0, string SDKVersion = "2.1.4", string InstallDay = "");

/// <summary>Writes the header, once the counters and the running test are known.</summary>
public sealed class QuorvelMessageInit : IQuorvelInit
{
    /// <summary>
    /// Tested settings are joined to one text: config1 with 5 and configFloat with 1.5 give
    /// "config1:5_configFloat:1.5".
    /// </summary>
    public void Init() => DwhMessage.Static = new DwhHeader(
        QuorvelInfoUtils.GameId, QuorvelInfoUtils.GameName, QuorvelInfoUtils.Platform, QuorvelInfoUtils.AppVersion, QuorvelInfoUtils.DeviceId,
        QuorvelConfig.RunningAbTesting, string.Join('_', QuorvelConfig.TestingConfigs.Select(config => $"{config.Name}:{config.Value}")),
        QuorvelInfoUtils.AccountID, RetentionCounter.Retention, InstallDay: QuorvelTimeUtils.DateToString(RetentionCounter.FirstLoginDate));

    /// <summary>
    /// After the counters and settings at 60, whose results it reads, and before DWHLog at 100.
    /// </summary>
    public int GetPriority() => 99;

    public bool InitInMainThread() => false;
}
