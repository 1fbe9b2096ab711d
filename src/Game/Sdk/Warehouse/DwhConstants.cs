/*
 * Holds the address for each of the ten kinds of records and the two intervals of sending.
 * DataWrapper posts with Timeout; DWHLog and DwhLogCache repeat their flushes every Period.
 */
namespace Quorvel.Game.Sdk;

/// <summary>Where each kind of record goes.</summary>
public static class DwhConstants
{
    public const string ActionApi = WebRouter.Address + "/action-log";
    public const string AdsApi = WebRouter.Address + "/ads-log";
    public const string FunnelApi = WebRouter.Address + "/funnel-log";
    public const string InAppApi = WebRouter.Address + "/iap-log";
    public const string LevelApi = WebRouter.Address + "/level-log";
    public const string PropertyApi = WebRouter.Address + "/property-log";
    public const string ResourceApi = WebRouter.Address + "/resource-log";
    public const string RetentionApi = WebRouter.Address + "/retention-log";
    public const string SessionApi = WebRouter.Address + "/session-log";
    public const string ExceptionApi = WebRouter.Address + "/exception-log";

    /// <summary>
    /// For a single request. Three timeouts in a row, with their rests of 200 ms, keep a pass busy
    /// for about 15.6 seconds, longer than Period.
    /// </summary>
    internal static readonly TimeSpan Timeout = TimeSpan.FromSeconds(5);

    /// <summary>Between two passes over what waits.</summary>
    internal static readonly TimeSpan Period = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Written out by hand: a new address must be added here as well.
    /// </summary>
    internal static readonly string[] All = [ActionApi, AdsApi, FunnelApi, InAppApi, LevelApi, PropertyApi, ResourceApi, RetentionApi, SessionApi,
        ExceptionApi];
}
