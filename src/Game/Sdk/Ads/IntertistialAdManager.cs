using System.Collections;
using MorvaneGame.Tools;

namespace Quorvel.Game.Sdk;

/// <summary>Decides whether a break between two screens gets an interstitial. Unless a server switches them on, none does.</summary>
public sealed class IntertistialAdManager : PersistentSingleton<IntertistialAdManager>
{
    private const double SecondsBetween = 60;
    private const int Tiers = 4;

    /// <summary>Requests that a screen needs for one interstitial, where that is more than one.</summary>
    private static readonly Dictionary<Localtion, int> dictCondition = new() { [Localtion.Home] = 3, [Localtion.Campaign] = 2 };

    /// <summary>Set by the server, cleared by a purchase.</summary>
    public bool isShowInter;
    public int geoTier = 1;

    private readonly Dictionary<Localtion, int> dictCurrent = [];
    private Dictionary<int, (int Count, int Tier)> countAdsGeo = NewDayCounts();
    private double time;

    public enum Localtion { Home = 0, Campaign = 1, Pvp = 2, Endless = 3, BossAssault = 4, TrialAircraft = 5, TrialDrone = 6, Unlock = 7, Evolve = 8,
        Upgrade = 9 }

    protected override void OnWake()
    {
        base.OnWake();
        time = Time.Now;
        countAdsGeo = StoredJson.Read<Dictionary<int, (int, int)>>("IntertistalInDay", WexoCacheGame.GetIntertistalInDay()) ?? countAdsGeo;
    }

    public void ShowIntertistial(Localtion screen)
    {
        dictCurrent[screen] = dictCurrent.GetValueOrDefault(screen) + 1;
        if (dictCurrent[screen] < dictCondition.GetValueOrDefault(screen, 1) || Time.Now - time <= SecondsBetween) return;
        var shown = WexoCacheGame.GetNumberShowIntertistialAd();
        if (!isShowInter || shown >= RemoteConfigManager.Config.maxShowIntertitial || RoyaltyCache.IsSubscribedRoyaltyFire
            || RoyaltyCache.IsSubscribedRoyaltyIce) return;
        (dictCurrent[screen], time) = (0, Time.Now);
        WexoCacheGame.SetNumberShowIntertistialAd(shown + 1);
        // What was just unlocked is still being made before the player's eyes.
        if (screen == Localtion.Unlock) Run(ShowWhenFree());
        else QvAdsManager.Instance.ShowIntertistialAd();
    }

    /// <summary>Counts a request for an advertisement of any kind, by the player's tier.</summary>
    public void CheckCancelShow()
    {
        if (!isShowInter) return;
        var tier = Math.Clamp(geoTier, 1, Tiers);
        countAdsGeo[tier] = (countAdsGeo.GetValueOrDefault(tier).Count + 1, tier);
        WexoCacheGame.SetIntertistalInDay(StoredJson.Write(countAdsGeo));
    }

    public void ResetIntertistalInDay() => countAdsGeo = NewDayCounts();

    private static IEnumerator ShowWhenFree()
    {
        // Its celebration opens in this same step.
        do yield return null;
        while (PopupStageManager.isWaiting);
        QvAdsManager.Instance.ShowIntertistialAd();
    }

    private static Dictionary<int, (int Count, int Tier)> NewDayCounts() => Enumerable.Range(1, Tiers).ToDictionary(tier => tier, tier => (0, tier));
}
