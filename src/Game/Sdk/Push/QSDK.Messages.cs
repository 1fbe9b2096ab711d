/*
 * Logs each push message and passes it on to the game's OnMessageReceived; Initialize attaches
 * this handler to the service.
 */
namespace QuorvelSDK;

public static partial class QSDK
{
    public static partial class Notification
    {
        public static void OnMessageReceivedHandler(object? sender, PushMessage message)
        {
            // Messages without a notification, or without data, leave that part out.
            var words = message.Notification is { } note ? $"title={note.title}, body={note.body}\n" : "";
            var pairs = message.Data is { Count: > 0 } data ? "data: " + string.Concat(data.Select(pair => $"{pair.Key}={pair.Value}, ")) : "";
            Debug($"New message: id={message.Id}, {words}{pairs}");
            OnMessageReceived?.Invoke(message);
        }
    }
}
