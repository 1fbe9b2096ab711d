/*
 * Asks the test service for this installation's settings: the initializers take a picture of the
 * installation, and Connect posts it as JSON and parses the reply. The running test and its values
 * go along so that WebServices.Variant can find the same group again instead of drawing a new one.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Sdk;

/// <summary>Asks which test this installation takes part in.</summary>
public sealed class SendConfig
{
    public const string Path = "/gateway/abtestingservice/rmconfigs/getRemoteConfigsByFilters";

    public int NumberOfVideo { get; } = AnalyticData.InterstitialAdCount + AnalyticData.RewardAdCount;

    public int Level { get; } = AnalyticData.MaxLevel;

    /// <summary>
    /// Whole seconds: 1,999 milliseconds give 1.
    /// </summary>
    [JsonPropertyName("createdDate")] public long CreatedDate { get; } = QuorvelInfoUtils.FirstLogInMillis / 1000;

    [JsonPropertyName("runningABTesting")] public string RunningAbTesting { get; } = QuorvelConfig.RunningAbTesting;

    [JsonPropertyName("properties")]
    public IReadOnlyList<ConfigObject> Properties =>
    [
        new("deviceName", QuorvelInfoUtils.DeviceName), new("numberOfVideos", $"{NumberOfVideo}"), new("platform", QuorvelInfoUtils.Platform),
        new("appversion", QuorvelInfoUtils.AppVersion), new("level", $"{Level}"),
    ];

    [JsonPropertyName("abTestingConfigs")] public IReadOnlyList<ConfigObject> AbTestingConfigs { get; } = QuorvelConfig.TestingConfigs;

    public ReceiveConfig Connect()
    {
        var json = JsonSerializer.Serialize(this);
        QuorvelLogUtils.Info(json, QuorvelLogUtils.AnalyticsColour);
        // WebServices answers Forbidden when Game-Id differs from its own.
        var reply = QuorvelNetUtils.DoRequest(HttpMethod.Post, WebRouter.Address + Path,
            new Dictionary<string, string> { ["Game-Id"] = QuorvelInfoUtils.GameId }, json);
        QuorvelLogUtils.Info(reply, QuorvelLogUtils.AnalyticsColour);
        // A reply of the bare word null parses to null and is refused here; broken JSON already
        // throws inside Deserialize.
        return JsonSerializer.Deserialize<ReceiveConfig>(reply) ?? throw new JsonException("The reply is empty");
    }
}

/// <summary>
/// After parsing, Value holds a JsonElement, which is why Variant compares values as text.
/// </summary>
public sealed record ConfigObject([property: JsonPropertyName("name")] string Name, [property: JsonPropertyName("value")] object? Value);

/// <summary>
/// Variant sets AbTesting to true for values of the installation's group and to false for the
/// plan's common values.
/// </summary>
public sealed record ReceiveConfigObject(
    [property: JsonPropertyName("name")] string Name, [property: JsonPropertyName("value")] object? Value,
    [property: JsonPropertyName("abTesting")] bool AbTesting);

public sealed record ReceiveConfig(
    [property: JsonPropertyName("runningABTesting")] string? RunningAbTesting, [property: JsonPropertyName("configs")] List<ReceiveConfigObject?>? Configs);
