namespace Quorvel.Game.Sdk;

/// <summary>A service that reminds the player at set times.</summary>
public interface ILocalNotifications
{
    bool IsInitialized { get; }

    void Init();

    void Schedule(TimeSpan delay, NotificationContent content, NotificationRepeat repeat);

    /// <summary>Takes away those that were shown and those that still wait.</summary>
    void Clear();
}

public enum NotificationRepeat { None, EveryWeek }

public sealed record NotificationContent(string Title, string Subtitle, string Body, Dictionary<string, object> UserInfo, string? CategoryId);

/// <summary>Starts the kit that reminders run on.</summary>
public sealed class InitEasyMobile : Behaviour
{
    protected override void OnWake()
    {
        if (Outside.Services.Notifications is { IsInitialized: false } kit) Outside.Try(kit.Init);
    }
}
