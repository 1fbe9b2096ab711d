using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>Two posts that go past the game server: a push message for another player, and a line for the makers' chat. Nobody reads the replies.</summary>
public static partial class QuorvelSkypeLogger
{
    public const string PushPath = "/fcm/send";
    public const string ChatPath = "/api/send";

    private const string ChatUser = "maker";

    private static readonly SkypeLog skypeLog = new(ChatUser);

    public static bool isShowLog { get; set; }

    /// <summary>The service's key comes from the machine's settings: whoever could read one out of the game could write to every player.</summary>
    public static void SendNotiFirebase(string title, string body, string deviceToken)
    {
        var key = Environment.GetEnvironmentVariable("QUORVEL_PUSH_KEY");
        Post(PushPath, new DataModel { notification = new() { title = title, body = body }, to = deviceToken }, new() { ["Authorization"] = $"key={key}" });
    }

    private static void Post<T>(string path, T record, Dictionary<string, string>? headers = null)
    {
        var json = JsonSerializer.Serialize(record, DataSaveLoad.Json);
        _ = QuorvelThreadUtils.Aside(() => QuorvelNetUtils.DoRequest(HttpMethod.Post, WebRouter.Address + path, headers, json));
    }
}

/// <summary>A line for the makers' chat.</summary>
public sealed partial class SkypeLog(string conversationId)
{
    public string projectId = "QuorvelGameLogger";
    public string token = Environment.GetEnvironmentVariable("QUORVEL_CHAT_TOKEN") ?? "";
    public string conversationId = conversationId;
    public string text = "Not Available";
}
