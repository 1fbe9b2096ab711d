using Lindro;

namespace Quorvel.Game.Events;

/// <summary>The four ladders of refunds.</summary>
public sealed class UI_Upgrade_Refund : SimpleBehaviour
{
    public UpgradeQuestTab[] tabs = [];
    public Label[] tier = [];
    public Btn_Rank_Upgrade[] btn_rank = [];
    public Label lEnd = null!;

    private readonly ScheduleWatch _clock = new();

    // Before any tab is shown.
    protected override void OnWake()
    {
        for (var tab = 0; tab < tabs.Length; tab++)
        {
            tabs[tab].SetType(SCUpgradeEvent.AIRCRAFT, WrapperUpgrade.AIRCRAFT_MISSION[tab / 2], SCUpgradeEvent.LEVEL + tab % 2, tab);
            btn_rank[tab].leaderboardType = LeaderboardType.upgrade_event_upgrade_t1 + tab;
        }
    }

    protected override void OnEnable()
    {
        foreach (var (tab, label) in tier.Index()) label.Text = ScriptLocalization.label_tier.WithNumber(tab / 2 + 1);
        _clock.Follow(WrapperUpgrade.GetTag("end_in"),
            seconds => lEnd.Text = seconds > 0 ? ScriptLocalization.end_in.WithTime(seconds, "DDd ") : ScriptLocalization.msg_event_ended);
    }

    protected override void OnDisable() => _clock.Drop();
}

/// <summary>One ladder: a row for each score, with a free refund and those of two packs.</summary>
public sealed class UpgradeQuestTab : UpgradeView
{
    private const int Free = 0, Pack10 = 1, Pack50 = 2;
    private const float SecondsToCount = 0.5f;

    public SceneObject btnPrice10 = null!, gActive10 = null!, btnPrice50 = null!, gActive50 = null!;
    public Label lPrice10 = null!, lPrice50 = null!, lVip10 = null!, lVip50 = null!, lResUpto = null!, lResClaimed = null!, Name = null!;
    public Picture Currency = null!;
    public InfiniteList list = null!;
    public HangarItem hangarItem = null!;

    private int typeItem = SCUpgradeEvent.AIRCRAFT, idItem = WrapperUpgrade.AIRCRAFT_MISSION[0], typeQuest = SCUpgradeEvent.LEVEL, indexTab;
    private int cacheClaimed;

    private List<ItemShop> Packs => wrapper.itemShops[indexTab];

    public UpgradeQuestTab SetType(int itemKind, int itemType, int questKind, int tab)
    {
        typeItem = itemKind;
        idItem = itemType;
        typeQuest = questKind;
        indexTab = tab;
        return this;
    }

    public void OnClickBuy10() => Buy(Pack10);

    public void OnClickBuy50() => Buy(Pack50);

    public void OnClickAircraft()
    {
        if (PopupStageManager.isWaiting) return;
        PopupRegistry.Current?.GetPopup<PopupSquad>()?.SetData(PopupSquad.OpenFrom.Event, 0, SquadRoster.Squads)
            .SetAircraftLogicForce(HangarShelf.Ships.TierOf(idItem)).ForceSelectItem(idItem).ShowPopupReplace(canBack: true);
    }

    protected override void Refresh(bool isFirst)
    {
        SetupUI();
        // Entries that stay are refreshed in place, so that a claim leaves the list where it is.
        if (isFirst)
            list.itemData = [.. wrapper.upgradeServer.level[indexTab]
                .Select((level, row) => new ItemUpgradeRefund(level, row, indexTab, typeQuest == SCUpgradeEvent.STAR))];
        foreach (var entry in list.itemData.Cast<ItemUpgradeRefund>()) entry.data = RowOf(entry.index);
        if (isFirst) list.Init(0);
        else list.UpdateData(0);
        var refunds = Packs.SelectMany(pack => pack.rewards).ToList();
        var resClaimed = refunds.Where(refund => refund.data == UpgradeServer.Claimed).Sum(refund => refund.ra);
        if (isFirst) Count(lResUpto, 0, refunds.Sum(refund => refund.ra));
        Count(lResClaimed, isFirst ? 0 : cacheClaimed, cacheClaimed = resClaimed);
    }

    private static void Count(Label label, int from, int to)
    {
        Tweens.CompleteAll(label);
        label.Number = from;
        label.DOUILabelInt(from, to, SecondsToCount).Real().For(label);
    }

    private static void ShowPack(ItemShop pack, SceneObject buy, SceneObject owned, Label price, Label points) =>
        (buy.Active, owned.Active, price.Text, points.Text) = (pack.buyNum == 1, pack.buyNum != 1, YarroUtils.GetIapLocalizedPrice(pack.productID),
            $"{pack.vip}");

    private void SetupUI()
    {
        ShowPack(Packs[Pack10], btnPrice10, gActive10, lPrice10, lVip10);
        ShowPack(Packs[Pack50], btnPrice50, gActive50, lPrice50, lVip50);
        Show(hangarItem, typeItem, idItem);
        (Name.Text, Currency.Sprite) = (WrapperUpgrade.ShelfOf(typeItem).NameOf(idItem), RewardKinds.Of(Packs[Free].rewards[0]).Picture());
    }

    private DataItemUpgradeRefund RowOf(int row) => new()
    {
        rewardFree = Packs[Free].rewards[row], reward10 = Packs[Pack10].rewards[row], reward50 = Packs[Pack50].rewards[row],
        stateFree = wrapper.GetStateReward(indexTab, Free, row), state10 = wrapper.GetStateReward(indexTab, Pack10, row),
        state50 = wrapper.GetStateReward(indexTab, Pack50, row),
    };

    private void Buy(int index)
    {
        var pack = Packs[index];
        if (Presses.MayAct() && !EventScreens.TellsEnd(wrapper))
            StoreOrder.Place(this, (_, _) => wrapper.OwnRefundPack(indexTab, index), pack.productID, $"upgrade_refund_event_{pack.key}",
                pack.productID + "_event_refund", pack.key);
    }
}

/// <summary>One row of a ladder.</summary>
public sealed class ItemUpgradeRefund(int level, int row, int tab, bool isStar) : IHandleItem<InfiniteList>, IUpdateItem<InfiniteList>
{
    private const float SecondsPerRow = 0.05f;

    private UIItemUpgradeRefund? _view;

    public DataItemUpgradeRefund data { get; set; } = new();

    public int index => row;

    public UIInfinityItem Handle(InfiniteList list)
    {
        _view = ((UIItemUpgradeRefund)list.OutItemPool()).SetTextLevel(level, isStar).SetDelay(row * SecondsPerRow);
        Update(list);
        return _view;
    }

    public void Update(InfiniteList list) =>
        _view?.SetDataFree(data.rewardFree!, data.stateFree, row, tab).SetDataPack10(data.reward10!, data.state10, row, tab)
            .SetDataPack50(data.reward50!, data.state50, row, tab);
}

public sealed class UIItemUpgradeRefund : UIInfinityItem
{
    public Label lLevel = null!;
    public SceneObject LevelSign = null!, StarSign = null!;
    public ElementUpgradeReward element_Free = null!, element_Pack10 = null!, element_Pack50 = null!;
    public AdvanceScale scale = null!;

    public UIItemUpgradeRefund SetDataFree(RewardInfo reward, int state, int row, int tab) => Set(element_Free, reward, state, row, 0, tab);

    public UIItemUpgradeRefund SetDataPack10(RewardInfo reward, int state, int row, int tab) => Set(element_Pack10, reward, state, row, 1, tab);

    public UIItemUpgradeRefund SetDataPack50(RewardInfo reward, int state, int row, int tab) => Set(element_Pack50, reward, state, row, 2, tab);

    public UIItemUpgradeRefund SetTextLevel(int level, bool isStar)
    {
        (lLevel.Number, StarSign.Active, LevelSign.Active) = (level, isStar, !isStar);
        return this;
    }

    public UIItemUpgradeRefund SetDelay(float seconds)
    {
        scale.delayTime = seconds;
        return this;
    }

    private UIItemUpgradeRefund Set(ElementUpgradeReward cell, RewardInfo reward, int state, int row, int pack, int tab)
    {
        cell.SetData(reward, state, row, pack, tab);
        return this;
    }
}

/// <summary>One refund. A tap asks the server for it; the answer pays.</summary>
public sealed partial class ElementUpgradeReward : Behaviour
{
    public const int LOCKED = 1, ACTIVE = 2, CLAIMED = 3;

    private const float SecondsOfPatience = 5, SecondsToRetry = 1.5f;

    public Label lAmount = null!;
    public Picture Icon = null!;
    public SceneObject? gLock, gNotice, gClaimed;

    private RewardInfo _reward = new();
    private int _state, indexPack, indexElement, indexTab;
    private Routine? _request;
    private StageLock? _held;

    private bool isClick => _held != null;

    protected override void OnEnable() => Listen(SCUpdateUpgradeQuestState.Answered, _ => Release());

    protected override void OnDisable() => Release();

    public void SetData(RewardInfo reward, int state, int row, int pack, int tab)
    {
        _reward = reward;
        _state = state;
        indexElement = row;
        indexPack = pack;
        indexTab = tab;
        (lAmount.Text, Icon.Sprite) = (GameContext.FormatNumber(reward.ra), RewardKinds.Of(reward).Picture());
        gLock?.Active = state == LOCKED;
        gNotice?.Active = state == ACTIVE;
        gClaimed?.Active = state == CLAIMED;
    }

    public void OnClick()
    {
        if (isClick || !Presses.MayAct() || EventScreens.TellsEnd(Simple.Center.Instance.Get<WrapperUpgrade>())) return;
        if (_reward.rs == "0" || _state != ACTIVE)
        {
            Notifier.Tell(_reward.rs == "0" ? ScriptLocalization.error : _state == CLAIMED ? ScriptLocalization.notifi_claimed_reward
                : ScriptLocalization.msg_not_unlock_yet, clickSuccess: true);
            return;
        }
        (_held, _request) = (PopupStageManager.Lock(), Delay(SecondsToRetry, Release));
        Popup_Waiting.Instance?.Enable(SecondsOfPatience);
        new CSUpdateUpgradeQuestState
        {
            action = $"[event_upgrade] indexTab: {indexTab} -indexPack: {indexPack}-indexElement: {indexElement}", indexTab = indexTab, indexPack = indexPack,
            indexElement = indexElement,
        }.Ask();
    }

    private void Release()
    {
        Stop(_request);
        _held?.Dispose();
        (_held, _request) = (null, null);
    }
}
