namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SCNewFeatureNotify
{
    public const string ACTION_GO_TO_CLAN_WAR = "go_to_clan_war";
}

public sealed class CSNewFeatureClickYes : CSMessage
{
    public string? action;

    public override string GetEvent() => Events.NEW_FEATURE_CLICK_YES;
}

public sealed class SCForceUpdate : SCMessage
{
    public override string GetEvent() => Events.FORCE_UPDATE;

    public override void OnData()
    {
    }
}

public sealed class SCRatingApp : SCMessage
{
    public override string GetEvent() => Events.RATING_APP;

    public override void OnData()
    {
    }
}

/// <summary>The server has this game pass a push message on to another player's device.</summary>
public sealed class SCReceivedPushNoti : SCMessage
{
    public string? title, body, FCMToken;

    public override string GetEvent() => Events.RECEIVED_PUSH_NOTI;

    public override void OnData()
    {
        if (RemoteConfigManager.Config.onOffPushNoti == 1 && !string.IsNullOrEmpty(FCMToken))
            QuorvelSkypeLogger.SendNotiFirebase(title ?? "", body ?? "", FCMToken);
    }
}

public sealed class SCFcmTopic : SCMessage
{
    public string? topic;

    public override string GetEvent() => Events.FCM_TOPIC;

    public override void OnData() => Log.Info("SCPong: " + message);
}
