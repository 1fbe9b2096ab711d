using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Boxes whose cards the player chooses. A box is in the save from its grant until the choice, so that leaving in between loses nothing.</summary>
public static class CardBoxes
{
    /// <summary>In the order of <see cref="SelectionType"/>.</summary>
    public static readonly IReadOnlyList<ItemTypeEnum> Types =
        [ItemTypeEnum.ItemSelectBoxAircraftCard, ItemTypeEnum.ItemSelectBoxDroneCard, ItemTypeEnum.ItemSelectBoxWingCard];

    // What each kind of box was last given for. A box of an earlier run has no reason any more.
    private static readonly Dictionary<ItemTypeEnum, RewardGrant> Reasons = [];

    public static bool IsBox(RewardInfo reward) => Types.Contains(reward);

    /// <summary>One box; its data text is the number of cards, or else its amount is.</summary>
    public static void Keep(ItemTypeEnum box, RewardGrant grant)
    {
        var cards = RewardData.Number(grant.Data, grant.Amount);
        if (cards < 1) throw new FormatException("The box holds no card");
        WaitingItems.Add(new RewardInfo(box, 1, $"{cards}"));
        Reasons[box] = grant;
    }

    /// <summary>Lets the player choose for the newest box; false when there is none, or no screen to choose on.</summary>
    public static bool Offer()
    {
        if (WaitingItems.All.LastOrDefault(IsBox) is not { } kept || PopupRegistry.Current?.GetPopup<PopupSelectCard>() is not { } picker) return false;
        if (PopupStack.Contains(picker)) return false;
        var box = new RewardInfo(kept.rs, 1, kept.data);
        var section = (SelectionType)((ItemTypeEnum)box - Types[0]);
        picker.SetDisableElementAircraft(null).SetDisableElementDrone(null).SetDisableElementWing(null).SetSelectFirst(section, -1)
            .Set(card => Open(box, (ItemTypeEnum)card), RewardData.Number(box.data, 1), section).ShowPopup();
        return true;
    }

    /// <summary>Offers a box as soon as nothing else asks for the player's eyes. A level is no place for it.</summary>
    internal static IEnumerator OfferWhenFree()
    {
        // A step later, rewards that came meanwhile have opened their popup again.
        yield return Wait.While(() => PopupStageManager.isWaiting);
        yield return null;
        if (PopupStageManager.isWaiting) yield break;
        if (!GameContext.isInGameCampaign && !PopupRewardItem.IsTelling) Offer();
    }

    private static void Open(RewardInfo box, ItemTypeEnum card)
    {
        if (PopupStageManager.isWaiting || PopupRegistry.Current?.GetPopup<PopupRewardItem>() is not { } popup) return;
        Prefs.Together(() =>
        {
            if (WaitingItems.Remove(box)) popup.SetOneReward(new RewardInfo(card, RewardData.Number(box.data, 1)));
            if (Reasons.TryGetValue(box, out var given)) popup.SetWhyWhere(given.Why, given.Where).SetDetail(given.Detail);
            popup.ShowPopupReplace(canBack: false);
        });
    }
}
