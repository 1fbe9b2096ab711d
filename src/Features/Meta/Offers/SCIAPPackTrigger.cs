using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The player's offers. A list that is empty changes nothing: an offer is withdrawn by being told as not active.</summary>
public sealed class SCIAPPackTrigger : SCMessage
{
    public static readonly News<SCIAPPackTrigger> News = new(Net.Events.IAP_PACK_TRIGGER);

    private const float SecondsToOffer = 0.5f;

    public List<IAPPackTriggerInfo>? packInfo;
    public List<ItemShop>? quorvelPack, dailyPack, upgradePack, evolvePack, dailyPackFree, tier2Pack, unlockPack;

    public override string GetEvent() => Net.Events.IAP_PACK_TRIGGER;

    public override void OnData()
    {
        Deliver(evolvePack, PopupEvolvePack.cachedItemShops, typeof(PopupEvolvePack));
        Deliver(upgradePack, PopupUpgradePack.cachedItemShops, typeof(PopupUpgradePack));
        // Makes the manager, should nobody have asked for it yet.
        _ = IAPPackManager.Instance;
        Messages.Send(News, this);
    }

    /// <summary>Opens the popup of an offer once the screen is at rest.</summary>
    public static IEnumerator Show(Type popupType, ItemShop offer)
    {
        while (PopupStageManager.isWaiting) yield return null;
        yield return Wait.Seconds(SecondsToOffer);
        while (PopupStageManager.isWaiting || TutorialManager.HoldsInput || Outside.Services.Store.IsBusy) yield return null;
        if (HomeUIManager.Instance == null || OfferPopups.Prepare(popupType.Name, offer) is not { InPlay: false } popup) yield break;
        if (PopupStageManager.isTop(typeof(PopupNotice))) popup.ShowPopupReplace(canBack: false);
        else popup.ShowPopup();
    }

    /// <summary>An offer that the hangar has asked for is shown when it comes in the list, or left for the end of the evolving.</summary>
    private static void Deliver(List<ItemShop>? offers, List<ItemShop> asked, Type popup)
    {
        ItemShop? toShow = null;
        foreach (var offer in offers?.Where(offer => offer.rewards.Count == 2) ?? [])
        {
            if (offer.IsActive() && HomeUIManager.Instance == null) continue;
            // Also one that is over: left there, it would keep every later offer of its kind away.
            var wasAsked = asked.RemoveAll(IsThis) > 0;
            if (!offer.IsActive()) continue;
            if (IsThis(PopupEvolveSuccess.itemshop))
            {
                (PopupEvolveSuccess.itemshop, PopupEvolveSuccess.iapPopup) = (offer, popup);
                return;
            }
            if (wasAsked) toShow = offer;

            bool IsThis(ItemShop? other) => other?.key == offer.key && offer.GivesSameAs(other);
        }
        if (toShow != null) Chain.Start().Play(Show(popup, toShow));
    }
}
