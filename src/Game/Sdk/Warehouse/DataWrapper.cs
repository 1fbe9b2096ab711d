using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Sdk;

/// <summary>A record on its way. One that comes back from the disk has forgotten its kind and its failures.</summary>
public sealed class DataWrapper(string data, string url)
{
    private const int MostTries = 2;

    [JsonIgnore] public DwhMessage? message { get; init; }

    [JsonPropertyName("data")] public string Data { get; } = data;

    public string URL { get; } = url;

    public int FailCount { get; private set; }

    /// <summary>It was tried and failed: it waits until the game has stopped and continued.</summary>
    [JsonIgnore] public bool Sent { get; private set; }

    public bool IsLegal() => message is DwhRetentionLog or DwhSessionLog || FailCount < MostTries;

    public void Send()
    {
        var reply = QuorvelNetUtils.DoRequest(HttpMethod.Post, URL, JsonSerializer.Serialize(this), DwhConstants.Timeout);
        QuorvelLogUtils.Info($"Message is sent to {URL}:{reply}", QuorvelLogUtils.AnalyticsColour);
    }

    public void OnSendFail() => (FailCount, Sent) = (FailCount + 1, true);
}
