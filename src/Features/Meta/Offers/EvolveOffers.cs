using System.Collections;

namespace Quorvel.Game.Net;

/// <summary>The popup that sells a pack of cards for evolving. Its class is found by itself.</summary>
public interface IEvolvePackPopup
{
    void SetData(ItemShop evolve);
}

/// <summary>Offers packs of cards to whoever lacks them for evolving.</summary>
public static class EvolveOffers
{
    private const float SecondsToOffer = 1;

    /// <summary>Parts of the packs' keys, the one to offer first in front.</summary>
    private static readonly string[] EvolvePriorities = ["ultimate", "great", "advanced", "evolve_3", "evolve_2", "evolve_1", "small"];

    private static PopupBase? EvolvePackPopup =>
        Classes.That<IEvolvePackPopup>().FirstOrDefault(type => Templates.Has(type.Name)) is { } type
            ? PopupRegistry.Current?.GetPopup(type) as PopupBase : null;

    extension(ReuseFunctions)
    {
        /// <summary>The running packs of the first priority that has one with that reward; none if none has.</summary>
        public static List<ItemShop>? GetEvolvePackIfNeed(string rewardString, string[] priorities)
        {
            var fitting = IAPPackManager.Instance.listEvolve.FindAll(pack => pack.IsActive() && pack.Gives(rewardString));
            return priorities.Select(part => fitting.FindAll(pack => pack.key.Contains(part, StringComparison.Ordinal)))
                .FirstOrDefault(packs => packs.Count > 0);
        }

        /// <summary>A player who lacks a card is offered a pack of it, a moment after he has been told.</summary>
        public static void ShowEvolvePackIfNeed(string rewardString)
        {
            if (GetEvolvePackIfNeed(rewardString, EvolvePriorities) is [var best, ..] && EvolvePackPopup is { InPlay: false })
                CoroutineChain.Start().Play(IEWaitForShowUpgrade(best));
        }

        public static IEnumerator IEWaitForShowUpgrade(ItemShop evolve)
        {
            yield return Wait.Seconds(SecondsToOffer);
            while (PopupStageManager.isWaiting) yield return null;
            if (EvolvePackPopup is not { InPlay: false } popup) yield break;
            ((IEvolvePackPopup)popup).SetData(evolve);
            popup.ShowPopupReplace(canBack: true);
        }
    }
}
