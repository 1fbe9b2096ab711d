using System.Collections;

namespace Quorvel.Game.Meta;

// Coins, tiers, purchases and claims.
public sealed partial class HomeBattlePass
{
    private const float SecondsToTierUp = 0.04f;

    private string detailBasic = "", detailPremium = "";

    public int Tier => client.tier;

    public int Coin => client.battleCoin;

    public int TierBasic => Math.Min(_season.tierBasic, AllTier);

    public int AllTier => _season.pass.Count;

    public int MaxTier => BuyAdvance ? AllTier : TierBasic;

    public bool BuyPremium => client.buyPremium;

    public bool BuyAdvance => client.buyAdvance;

    public ItemShop? PremiumPack => _season.premiumPack;

    public ItemShop? AdvancePack => _season.advancePack;

    public ItemShop? UpgradePack => _season.upgradePack;

    public int CoinUpdateTier => Math.Max(1, _season.coinUpdateTier);

    public int GemUpdateTier => _season.gemUpdateTier;

    public int BigBonus => _season.numberTierUpdateAdvance;

    public string Season => _season.seasonName;

    public string SeasonName => _season.passName;

    /// <summary>How far the next tier is, from 0 to 1.</summary>
    public float Share => Tier >= MaxTier ? 1 : Math.Min(1, (float)Coin / CoinUpdateTier);

    public HBPItemReward GetHBPIR(int index) => _season.pass[index];

    public HBPItemData GetHBPID(int index) => client.itemData![index];

    public string GetDetailBasic() => detailBasic;

    public string GetDetailPremium() => detailPremium;

    public List<RewardSlot> GetSlotBasicActive() => Listed(OpenSlots(premium: false), " HBP Basic : ", out detailBasic);

    public List<RewardSlot> GetSlotPreiumActive() => BuyPremium ? Listed(OpenSlots(premium: true), " HBP Premium : ", out detailPremium) : [];

    /// <summary>Coins beyond the highest tier stay in the balance.</summary>
    public void AddCoin(int value, bool sendUpdate, string detail = "")
    {
        if (detail.Length == 0) detail = nameof(Detail_Log.Change_BattleCoin);

        var (before, total) = (Coin, int.CreateSaturating((long)Coin + value));
        var tiers = Math.Max(0, Math.Min(total / CoinUpdateTier, MaxTier - Tier));
        LogCoins(FlowType_SourceSink.Source, value, detail, before, total);
        client.battleCoin = total - tiers * CoinUpdateTier;
        if (tiers > 0) AddTier(tiers, false);

        Messages.Send(PassNews.Coin);
        SendOrNot($"[update coin {before} to {Coin}]", sendUpdate);
        if (Coin < total) LogCoins(FlowType_SourceSink.Sink, total - Coin, detail, total, Coin);
    }

    public void AddTier(int bonus, bool sendUpdate)
    {
        client.tier += bonus;
        if (bonus > 0) TierUpNotify();
        Messages.Send(PassNews.Tier);
        SendOrNot($"[update tier {Tier - bonus} to {Tier}]", sendUpdate);
    }

    public void SetBuyPremium(bool sendUpdate)
    {
        client.buyPremium = true;
        SendOrNot("[buy premium]", sendUpdate);
    }

    public void SetBuyAdvance(bool sendUpdate)
    {
        client.buyAdvance = true;
        AddTier(Math.Min(BigBonus, AllTier - Tier), false);
        SendOrNot("[buy advance]", sendUpdate);
    }

    /// <summary>Marks all that can be claimed; the caller grants it.</summary>
    public void SetClaimActive(bool sendUpdate)
    {
        var (premium, free) = (BuyPremium ? OpenSlots(premium: true) : [], OpenSlots(premium: false));
        if (premium.Count + free.Count == 0) return;

        foreach (var open in premium) GetHBPID(open.Tier - 1).advance[open.Place] = true;
        foreach (var open in free) GetHBPID(open.Tier - 1).basic[open.Place] = true;
        SendOrNot((BuyPremium ? Line("advance", premium) : "") + (free.Count > 0 ? Line("basic", free) : ""), sendUpdate);

        static string Line(string track, List<OpenSlot> slots) => $"[ claim {track} {slots.FirstOrDefault().Tier} -> {slots.LastOrDefault().Tier}]";
    }

    /// <summary>At home the new tier is shown, after the rewards that brought it.</summary>
    public void TierUpNotify() => Chain.Start().Wait(SecondsToTierUp, Clock.Real).Play(ShowTierUp());

    private static void LogCoins(FlowType_SourceSink flow, int amount, string detail, int before, int after) =>
        LogServerManager.LogResource(flow, Why_SourceSink.HomeBattlePass, Where_SourceSink.HomeBattlePass, Currency_SourceSink.BattleCoin, amount, detail,
            before, after);

    private static List<RewardSlot> Listed(List<OpenSlot> slots, string title, out string detail)
    {
        detail = title + string.Concat(slots.Select(open => $"{open.Tier} ").Distinct());
        return slots.ConvertAll(open => open.Slot);
    }

    private List<OpenSlot> OpenSlots(bool premium) =>
    [
        .. from index in Enumerable.Range(0, Math.Min(Tier, AllTier))
           let claimed = premium ? GetHBPID(index).advance : GetHBPID(index).basic
           from slot in (premium ? GetHBPIR(index).slotAdvance : GetHBPIR(index).slotBasic).Index()
           where !slot.Item.isEmptySlot && !claimed[slot.Index]
           select new OpenSlot(index + 1, slot.Index, slot.Item),
    ];

    /// <summary>At once, or the page would light up in between.</summary>
    private void FollowRewards() => Chain.Start().Play(ShowTierUp());

    private IEnumerator ShowTierUp()
    {
        yield return Wait.While(() => PopupStageManager.isWaiting);
        if (HomeUIManager.Instance?.GetPopup<Popup_HBP_TierUp>()?.Set(Tier) is not { } popup || PopupStack.Contains(popup) || TutorialManager.HoldsInput)
            yield break;

        if (PopupStageManager.isTop(typeof(PopupNotice))) popup.ShowPopupReplace(canBack: false);
        else if (PopupRewardItem.IsTelling)
            PopupRewardItem.PushingOnHide = PopupRewardItem.PushingOnHide - FollowRewards + FollowRewards;
        else popup.ShowPopup();
    }

    private readonly record struct OpenSlot(int Tier, int Place, RewardSlot Slot);
}
