using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>What all who sell a pack do alike, around the order that they place with <see cref="StoreOrder"/>.</summary>
public static class PackSeller
{
    public const string Shop = nameof(IAPCallbackManager.WherePurchase.shop);

    /// <summary>Lets the store's dialog go before a toast or the rewards come.</summary>
    public const float SecondsToToast = 0.56f;

    private const float SecondsOfToast = 1.8f;

    /// <summary>Whether the server or the player has opened the offer.</summary>
    public static string Origin => IAPCallbackManager.Instance.isServerPush ? nameof(IAPCallbackManager.WherePurchase.push_server) : Shop;

    public static bool HasStore => IAPCallbackManager.Instance.isReadyReadReceipt;

    /// <summary>Nothing moves, and the server is there; says so when it is not.</summary>
    public static bool MayBuy(NetworkUtil.notify_type notice = NetworkUtil.notify_type.connect2_perform_action) =>
        !PopupStageManager.isWaiting && NetworkUtil.IsConnectionAvailable(notice);

    public static string DetailOf(string transaction) => "IAP_BuyPack_transitionID : " + transaction;

    /// <summary>Of the last reward of that kind.</summary>
    public static int AmountOf(this List<RewardInfo> rewards, ItemTypeEnum type) => rewards.FindLast(reward => reward == type)?.rewardAmount ?? 0;

    public static void ShowAmount(this Label label, List<RewardInfo> rewards, ItemTypeEnum type) =>
        label.Text = GameContext.FormatNumber(rewards.AmountOf(type));

    public static void Grant(object seller, IEnumerable<IReward> things, Why_SourceSink why, Where_SourceSink where, string detail) =>
        new BaseCollector().Claim(things, seller.GetType(), where, why, detail);

    /// <summary>Gives what a pack has unlocked the rank that it showed.</summary>
    public static void Raise(HangarUnit unit, Rank rank)
    {
        var shelf = unit.Kind switch { ItemTypeEnum.Aircraft => (HangarShelf)HangarShelf.Ships, ItemTypeEnum.Drone => HangarShelf.Drones,
            _ => HangarShelf.Wings };
        if (shelf.RankOf(unit.Number) >= rank) return;
        if (unit.Kind == ItemTypeEnum.Aircraft) CacheGame.SetZizurShipRank(unit.Number, (int)rank);
        else if (unit.Kind == ItemTypeEnum.Drone) CacheGame.SetWingmanRank(unit.Number, (int)rank);
        else CacheGame.SetWingRank(unit.Number, (int)rank);
    }

    /// <summary>A line for each reward, each behind a line break.</summary>
    public static string Lines(IEnumerable<RewardInfo> rewards) =>
        string.Concat(rewards.Select(reward => "\n" + AmountText.Of(reward.rewardAmount, RewardHandler.GetRewardName(reward))));

    public static string Unlocked(HangarUnit unit) => $"\n + {ScriptLocalization.unlocked} {unit.Name}";

    public static void TellReceived(string lines, float delay = 0, float seconds = SecondsOfToast)
    {
        var text = ScriptLocalization.Notifi_HaveReceived_ChangeKey.Replace("%{reward}", lines);
        if (delay > 0) Tweens.Later(delay, () => Notifier.Tell(text, clickSuccess: true, seconds), Clock.Real);
        else Notifier.Tell(text, clickSuccess: true, seconds);
    }

    public static void TellSoldOut() => Notifier.Tell(ScriptLocalization.sold_out, clickSuccess: true);

    /// <summary>Opens the choice of cards; <paramref name="then"/> runs when it has closed after a pick.</summary>
    public static void ChooseCard(SelectionType kind, int amount, int chosen, Action<ItemTypeEnum> picked, Action? then = null)
    {
        if (PopupRegistry.Current?.GetPopup<PopupSelectCard>() is not { } picker) return;
        picker.SetDisableElementAircraft(null).SetDisableElementDrone(null).SetDisableElementWing(null).SetSelectFirst(kind, chosen).Set(Pick, amount, kind)
            .ShowPopup();

        void Pick(int card)
        {
            picked((ItemTypeEnum)card);
            picker.ClickBtnBack(allow: true);
            if (then != null) Chain.Start().Play(AtRest(then));
        }
    }

    internal static IEnumerator AtRest(Action then)
    {
        while (PopupStageManager.isWaiting) yield return null;
        then();
    }
}
