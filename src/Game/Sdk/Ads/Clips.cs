namespace Quorvel.Game.Sdk;

/// <summary>The one question of all buttons that pay for a clip, and of the red dots that call to them.</summary>
public static class Clips
{
    /// <summary>A clip has come or gone.</summary>
    public const string Changed = "M_OnChangeClips";

    /// <summary>After which such a dot may have to change.</summary>
    public static readonly string[] News = [Changed, .. NetworkUtil.ServerNews];

    /// <summary>Members get what a clip pays without watching it, but for a few places.</summary>
    public static bool AreWaived => RoyaltyCache.IsSubscribedRoyaltyFire || OrrinCacheGame.IsAlreadyPurchasePremiumPack();

    /// <summary>A press pays now.</summary>
    public static bool AreReady(bool alsoForMembers) => QvAdsManager.Instance.HasOffer || (!alsoForMembers && AreWaived);

    /// <summary>Of so many gifts for a clip, those that a dot may call to: all of them need the server too.</summary>
    public static int Within(int gifts, bool alsoForMembers) =>
        gifts > 0 && NetworkUtil.HasServer && AreReady(alsoForMembers) ? gifts : 0;
}
