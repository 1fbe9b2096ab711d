using Lindro;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Meta;

/// <summary>One row of the tier list; it points at the pass's own objects.</summary>
public sealed class HBP_UI_Data
{
    public int tier;
    public HBPItemReward tierReward = null!;
    public HBPItemData tierData = null!;
}

/// <summary>The list of the season's tiers, the purchase of the next one, and the claim of all that is reached.</summary>
public sealed class HBP_UI_Generator : GeneratorBehaviour<HBP_UI_Data, HBP_UI_Tier_Item>, ILoader<List<HBP_UI_Data>>, IFilter<HBP_UI_Data, HBP_UI_Tier_Item>
{
    private const Why_SourceSink Why = Why_SourceSink.HomeBattlePass;
    private const Where_SourceSink Where = Where_SourceSink.BattlePass;
    private const int SlotsPerTrack = 2;
    private const int TiersInViewBefore = 2;

    public SceneObject lineUp = null!, aircraftBot = null!, buttonClaim = null!;
    public InfiniteList list = null!;

    private readonly List<HBP_UI_Data> _rows = [];
    private HomeBattlePass _pass = null!;

    /// <summary>Random cards and engine boxes become what is really granted.</summary>
    public static IReward GetReward(RewardInfo reward) => (ItemTypeEnum)reward switch
    {
        BoxCard1 or BoxCard2 or BoxCard3 or BoxCard4 => new RewardInfo(CardManager.AllCard.GetRandom(), reward.rewardAmount),
        AircraftRandomCard => new RewardInfo(CardManager.CardAirCraft.GetRandom(), reward.rewardAmount),
        DroneRandomCard => new RewardInfo(CardManager.CardDrone.GetRandom(), reward.rewardAmount),
        WingRandomCard => new RewardInfo(CardManager.CardWing.GetRandom(), reward.rewardAmount),
        RareEngineBox or EpicEngineBox or LegendaryEngineBox or ImmortalEngineBox => VondraGeneralExtension.OpenEngineBox(reward, reward.data),
        _ => reward,
    };

    public static void ShowInfo(RewardSlot slot, bool premium)
    {
        if (!Presses.MayAct()) return;

        if (slot.isBoxUI)
            PopupRegistry.Current?.GetPopup<Popup_Info_Box>()?.Set(premium ? Popup_Info_Box.premium : Popup_Info_Box.basic).Append(slot.reward).ShowPopup();
        else PopupRegistry.Current?.GetPopup<PopupItemInfo>()?.SetContent(slot.reward[0], RewardHandler.GetMoreInfo(slot.reward[0])).ShowPopup();
    }

    protected override void OnEnable()
    {
        if (HomeBattlePass.Current is not { } pass) return;

        _pass = pass;
        OnUpdateIAP(null);
        list.Init(Math.Max(0, pass.Tier - TiersInViewBefore));
        foreach (var news in (string[])[PassNews.Bought, PassNews.Pass, PassNews.Tier]) Listen(news, OnUpdateIAP);
    }

    public void OnUpdateIAP(Message? message)
    {
        LoadData();
        Generate();
        buttonClaim.Active = _pass.GetSlotBasicActive().Count + _pass.GetSlotPreiumActive().Count > 0;
    }

    public List<HBP_UI_Data> Load()
    {
        if (_rows.Count > _pass.AllTier) _rows.RemoveRange(_pass.AllTier, _rows.Count - _pass.AllTier);
        while (_rows.Count < _pass.AllTier) _rows.Add(new());
        foreach (var (i, row) in _rows.Index()) (row.tier, row.tierReward, row.tierData) = (i + 1, _pass.GetHBPIR(i), _pass.GetHBPID(i));
        return _rows;
    }

    public override void Generate()
    {
        (aircraftBot.Active, lineUp.Active) = (_pass.Tier == 0, _pass.Tier == _pass.MaxTier);
        if (list.itemData.Count == data.Count) list.UpdateData();
        else list.Show(data, (HBP_UI_Tier_Item item, HBP_UI_Data row) => Fill(row, item));
    }

    public void Fill(HBP_UI_Data data, HBP_UI_Tier_Item item)
    {
        var isAdvance = data.tier > _pass.TierBasic;
        var isShut = isAdvance && !_pass.BuyAdvance;
        item.SetBg(isAdvance);
        item.Set(data.tier);
        item.SetIconAircraft(data.tier == _pass.Tier);
        item.SetLineYellow(data.tier <= _pass.Tier);
        item.SetButton(data.tier == _pass.Tier + 1);
        item.SetButton(() => OfferTier(isShut));
        for (var index = 0; index < 2 * SlotsPerTrack; index++)
        {
            var (isPremium, place) = (index >= SlotsPerTrack, index % SlotsPerTrack);
            var slot = (isPremium ? data.tierReward.slotAdvance : data.tierReward.slotBasic).ElementAtOrDefault(place) is { isEmptySlot: false } filled
                ? filled : new();
            var isLocked = isShut || (isPremium && !_pass.BuyPremium);
            var state = isPremium && isLocked ? HBP_UI_Tier_Item.State.normal
                : (isPremium ? data.tierData.advance : data.tierData.basic).ElementAtOrDefault(place) ? HBP_UI_Tier_Item.State.disable
                : _pass.Tier < data.tier ? HBP_UI_Tier_Item.State.normal : HBP_UI_Tier_Item.State.enable;
            item.Set(slot.reward.FirstOrDefault(), slot.isBoxUI, state, index, isLocked);
            item.SetButton(index, () => ShowInfo(slot, isPremium));
        }
    }

    public void Claim()
    {
        // What an ended season still owes comes by mail.
        if (!Presses.MayAct() || _pass.TellsEnd() || PopupRegistry.Current?.GetPopup<Popup_HBP_OpenBox>() is not { } boxes) return;

        // Asked now: a tier may have come since the list was filled.
        var (basic, premium) = (_pass.GetSlotBasicActive(), _pass.GetSlotPreiumActive());
        if (basic.Count + premium.Count == 0) return;

        var (free, paid) = (Expand(basic, Popup_HBP_OpenBox.red, boxes), Expand(premium, Popup_HBP_OpenBox.violet, boxes));
        Prefs.Together(() =>
        {
            _pass.SetClaimActive(true);
            _ = new BaseCollector().Claim(free, GetType(), Where, Why, _pass.GetDetailBasic());
            if (paid.Count > 0) _ = new BaseCollector().Claim(paid, GetType(), Where, Why, _pass.GetDetailPremium());
        });

        Messages.Send(PassNews.Pass);
        if (basic.Concat(premium).Any(slot => slot.isBoxUI)) boxes.OnHide(() => Chain.Start().Play(ShowWhenFree())).ShowPopup();
        else ShowRewards();

        void ShowRewards() => PelloGeneralExtension.GetPopupRewardItem(paid.Concat(free), Why, Where, autoClaim: false)?.ShowPopup();

        System.Collections.IEnumerator ShowWhenFree()
        {
            do yield return null;
            while (PopupStageManager.isWaiting);
            // Gone with home, they are no matter of the next scene.
            if (boxes.Alive()) ShowRewards();
        }
    }

    private static List<IReward> Expand(List<RewardSlot> slots, Popup_HBP_OpenBox.IBox kind, Popup_HBP_OpenBox boxes)
    {
        var all = new List<IReward>();
        foreach (var slot in slots)
        {
            var rewards = slot.reward.ConvertAll(GetReward);
            all.AddRange(rewards);
            if (slot.isBoxUI) boxes.Push(kind, rewards);
        }

        return all;
    }

    private bool CanPay()
    {
        if (_pass.TellsEnd()) return false;
        if (CacheGame.GetTotalGem() >= _pass.GemUpdateTier) return true;

        Notifier.Tell(ScriptLocalization.not_enough_currency, clickSuccess: false);
        return false;
    }

    private void OfferTier(bool isShut)
    {
        if (!Presses.MayAct() || !CanPay()) return;

        if (isShut) Notifier.Tell(ScriptLocalization.msg_unlock_battle_pass, clickSuccess: false);
        else PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
            .SetContent("", ScriptLocalization.notice_tier_up.Replace("%{number}", GameContext.FormatNumber(_pass.GemUpdateTier)))
            .SetBtnOK(BuyTier, autoClose: true);
    }

    private void BuyTier()
    {
        if (_pass.Tier >= _pass.MaxTier || !CanPay()) return;

        Prefs.Together(() =>
        {
            Purse.Gems.Pay(_pass.GemUpdateTier, Why, Where);
            _pass.AddTier(1, true);
        });
        Messages.Send(PassNews.Pass);
    }
}
