namespace Quorvel.Game.Sdk;

/// <summary>A service that brings messages to one installation, or to all that follow a topic. Its events come on the game's own thread.</summary>
public interface IPushService
{
    event EventHandler<string>? TokenReceived;

    event EventHandler<PushMessage>? MessageReceived;

    Task<string?> GetTokenAsync();

    Task RequestPermissionAsync();

    Task SubscribeAsync(string topic);

    Task UnsubscribeAsync(string topic);
}

public sealed record PushMessage(string Id, DataPushNotification? Notification, IReadOnlyDictionary<string, string>? Data = null);

/// <summary>A failure that the push service itself has a name for.</summary>
public sealed class PushException(string code, string message) : Exception(message)
{
    public string Code { get; } = code;
}

public sealed class DataPushNotification
{
    public string title = "";
    public string body = "";
}

/// <summary>A message and the token of the installation that it is for.</summary>
public sealed class DataModel
{
    public DataPushNotification notification = new();
    public string to = "";
}
