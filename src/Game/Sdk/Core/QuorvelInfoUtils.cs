/*
 * Gives the facts that describe this installation: game, version, platform, a random id and the
 * time of the first start. Fixed facts come from constants and the system, while the id, dates and
 * account are kept in QuorvelData. Init stores the dates and logs the facts.
 */
namespace Quorvel.Game.Sdk;

/// <summary>What every record says of this installation. Nothing here names the machine or opens an account.</summary>
public sealed class QuorvelInfoUtils : IQuorvelInit
{
    public const string SdkCoreVersion = "2.1.5";

    private const string AccountKey = "QUORVEL_SDK_account_id";

    public static string GameId => AppConfig.PackageName;

    public static string GameName => "quorvel";

    public static string Platform => OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "macos" : "linux";

    public static string AppVersion => AppConfig.Version;

    public static string DeviceName => "desktop";

    /// <summary>Drawn by lot at the first start.</summary>
    public static string DeviceId => QuorvelData.Instance.GetOrSet("DEVICE_ID", Guid.NewGuid().ToString("N"));

    public static DateTime FirstLogInDateTime => QuorvelData.Instance.GetOrSet("FIRST_DATE", WallClock.Now);

    public static long FirstLogInMillis => QuorvelData.Instance.GetOrSet("CREATE_DATE", QuorvelTimeUtils.CurrentTimeMillis);

    public static string? AccountID
    {
        get => QuorvelData.Instance.GetOrDefault<string?>(AccountKey, null);
        // Saved through the work queue, so a read straight after may still give the old account.
        set => QuorvelThreadUtils.Execute(() => QuorvelData.Instance.Save(AccountKey, value));
    }

    public void Init()
    {
        // Reading is what stores these: GetOrSet keeps the first value and returns it from then
        // on. Without this line the dates would be those of the first question.
        _ = (FirstLogInDateTime, FirstLogInMillis);
        string[] lines =
        [
            "GameId :" + GameId, "GameName :" + GameName, "Platform :" + Platform, "AppVersion :" + AppVersion,
            "SdkCoreVersion :" + SdkCoreVersion, "DeviceName :" + DeviceName, "DeviceId :" + DeviceId,
        ];
        foreach (var line in lines) QuorvelLogUtils.Info(line);
    }

    public int GetPriority() => 30;

    public bool InitInMainThread() => true;
}
