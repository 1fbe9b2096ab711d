/*
 * Reports an advertisement in two messages joined by one session id. LogAds makes the id, keeps it
 * in CachePvp.sessionIdAdLog and sends the start; UpdateLogAds sends the outcome under the id it
 * finds there, so LogAds has to come first, and a newer start takes over the outcome.
 */
using QuorvelSDK;

namespace Quorvel.Game.Net;

public enum AdsType { RewardedVideo = 0, Interstitial = 1 }

public enum AdsStatus { Open = 0, Fail = 1, Success = 2 }

public static partial class LogServerManager
{
    /// <summary>An advertisement begins.</summary>
    public static void LogAds(AdsType type, string adWhere)
    {
        AdsInformation? ad = null;
        Outside.Try(() => ad = MediationInfo.GetAvailableAdsInformation());
        CachePvp.sessionIdAdLog = Guid.NewGuid().ToString();
        new CSAdLog
        {
            // Without information about the ad its id, source and name go as empty text.
            sessionId = CachePvp.sessionIdAdLog, type = $"{type}", adId = ad?.Id ?? "", adSource = $"{ad?.Mediation}", adName = ad?.Name ?? "",
            adWhere = adWhere
        }.Send(true);
        YarroUtils.TrackAppflyerAds(adWhere, $"{type}");
    }

    /// <summary>How the last one ended.</summary>
    public static void UpdateLogAds(AdsStatus status) => new CSUpdateAdLog { sessionId = CachePvp.sessionIdAdLog, status = $"{status}" }.Send(true);
}

public sealed class CSAdLog : CSMessage
{
    public string? sessionId, type, adId, adSource, adName, adWhere;

    public override string GetEvent() => Events.AD_LOG;
}

public sealed class CSUpdateAdLog : CSMessage
{
    public string? sessionId, status;

    public override string GetEvent() => Events.UPDATE_AD_LOG;
}
