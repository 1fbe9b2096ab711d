namespace Quorvel.Game.Save;

/// <summary>What belongs to this machine and to no account.</summary>
public sealed class MachineKeys : IMachineKeys
{
    private static readonly string[] Settings =
        ["language", "MusicValue", "SoundValue", "SpeedPlayer_Scrollbar", CacheGame.KEY_VALUE_BUTTONSKILL, "Vibrate", "can_receive_notify_ruvoqb",
            "RatioScreen", "fcm_token"];

    /// <summary>The save's number, and purchases that the server has not confirmed.</summary>
    private static readonly string[] Unconfirmed = ["n_sequence*", CacheGame.IN_APP_CACHE];

    /// <summary>What the server and the store tell every game anew; tables among it.</summary>
    private static readonly string[] Told =
    [
        "sirializable_*", "asset_bundle_*", "downloadSize", "pvp_asset_bundle_version_key", RemoteConfigManager.REMOTE_CONFIG_KEY, "reward_config_manager",
        "gold_bet_*", "order_shop_*",
        "forceupdate_cant_play_offline", "M_SetABTestingValue", "DoKhothaydoimoileveltusever*", "cache_price_iap*", "cache_origin_price_iap_*",
    ];

    private static readonly string[] Logs = ["type_logger", "key_logger_*", "LOG_FILE_DEBUG", "LOG_LINE_DEBUG"];

    /// <summary>Which server this machine talks to is no other machine's business.</summary>
    private static readonly string[] Developers = [TestMode.Key];

    /// <summary>What the outside services know of this installation.</summary>
    private static readonly string[] Services = ["Notification.*", "M_NotificationsEasyMobileManager", LoginWithApple.AppleUserIdKey, "FirebaseCache_*",
        "IsInstallCrossPromotion"];

    /// <summary>The installation's own number, and which servers it knows, with the tokens that open the accounts there.</summary>
    private static readonly string[] Places =
        [DeviceIdentity.InstallationKey, DeviceIdentity.PlacesKey, ServerPlaces.HereKey, ServerPlaces.AsideKey, ServerCopy.QuestionKey];

    public string[] Keys => [.. Settings, .. Unconfirmed, .. Told, .. Logs, .. Developers, .. Services, .. Places];
}
