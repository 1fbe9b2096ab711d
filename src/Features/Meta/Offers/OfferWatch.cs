using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Stays for the whole run: sets the hangar's triggers up, and passes logins, new days and the ends of levels on to the offers.</summary>
public sealed class OfferWatch : MorvaneGame.Tools.PersistentSingleton<OfferWatch>, IReConnect, ILevelListener
{
    private const int FirstLevelOfOffers = 4;

    public void OnReConnect()
    {
        IAPPackManager.Instance.ClearUpgradeEvolvePacks();
        PopupUpgradePack.cachedItemShops.Clear();
        PopupEvolvePack.cachedItemShops.Clear();
        SCSendIAPTriggerData.received_upgrade_packed = true;
    }

    public void OnLevelEnd(LevelNotice level)
    {
        if (level.Result is { } result && ModeRules.Of(level.Mode).CountsAsPlay && (!result.IsWon || level.IsCampaign))
            SCGoldenQuorvelPack.Held?.UploadEnemies(result.Killed);
    }

    public void OnResultShown(LevelNotice level)
    {
        if (level.Result is not { } result || PackPopupCondition.Instance.TriggerBoxAds() || GameContext.inSceneTutorial) return;
        // A gift that had a popup of its own is enough for one victory.
        if (result.IsWon ? GameContext.CURRENTLEVEL >= FirstLevelOfOffers && result.Present == null : level.IsCampaign)
            PackPopupCondition.Instance.TriggerCampaignInGame(result.IsWon ? GameStateType.Victory : GameStateType.GameOver);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (!_enabled) return;
        IAPTriggerEventSystem.Instance.Setup();
        Center.Instance.Add(this);
        Listen(SecondTicker.NewDay, _ => FreeNextBox());
    }

    protected override void OnDestroy()
    {
        if (!_enabled) return;
        IAPTriggerEventSystem.Instance.EndAll();
        Center.Instance.Remove<OfferWatch>();
    }

    /// <summary>A first purchase gives a box a day.</summary>
    private static void FreeNextBox()
    {
        if (SCFirstPurchase.sc != null) Center.Instance.Get<WrapperFirstPurchase>()?.TellHome();
    }
}
