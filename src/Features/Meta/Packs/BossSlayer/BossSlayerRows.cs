using System.Collections;
using Lindro;

namespace Quorvel.Game.Meta;

/// <summary>The three rewards of one milestone, and what keeps the player from each.</summary>
public sealed record DataItemBossSlayerPack(
    RewardInfo rewardInfoFree, RewardInfo rewardInfo10, RewardInfo rewardInfo50, bool isBought10, bool isBought50, bool isLockFree, bool isLock10,
    bool isLock50);

/// <summary>A milestone as an entry of the list.</summary>
public sealed class ItemBossSlayerPack(DataItemBossSlayerPack dataItemBossSlayerPack) : IHandleItem<InfiniteList>
{
    /// <summary>Which milestone, from 0.</summary>
    public int level { get; set; }

    public static implicit operator ItemBossSlayerPack(DataItemBossSlayerPack data) => new(data);

    public UIInfinityItem Handle(InfiniteList list)
    {
        var (view, data) = (list.OutItemPool(), dataItemBossSlayerPack);
        view.Object.Need<UIItemBossSlayerPack>().SetDataFree(data.rewardInfoFree, true, data.isLockFree, level)
            .SetDataPack10(data.rewardInfo10, data.isBought10, data.isLock10, level).SetDataPack50(data.rewardInfo50, data.isBought50, data.isLock50, level)
            .SetTextLevel(BossSlayerTracks.LevelOf(level));
        return view;
    }
}

/// <summary>The row of a milestone: its level and a cell for each tier.</summary>
public sealed class UIItemBossSlayerPack : Behaviour
{
    public Label lLevel = null!;
    public ElementBossSlayerPack element_Free = null!, element_Pack10 = null!, element_Pack50 = null!;

    public UIItemBossSlayerPack SetTextLevel(int level)
    {
        lLevel.Number = level;
        return this;
    }

    public UIItemBossSlayerPack SetDataFree(RewardInfo reward, bool isBought, bool isLock, int index) => Set(element_Free, reward, isBought, isLock, index, 0);

    public UIItemBossSlayerPack SetDataPack10(RewardInfo reward, bool isBought, bool isLock, int index) =>
        Set(element_Pack10, reward, isBought, isLock, index, 1);

    public UIItemBossSlayerPack SetDataPack50(RewardInfo reward, bool isBought, bool isLock, int index) =>
        Set(element_Pack50, reward, isBought, isLock, index, 2);

    private UIItemBossSlayerPack Set(ElementBossSlayerPack cell, RewardInfo reward, bool isBought, bool isLock, int index, int tier)
    {
        cell.SetData(reward, isBought, isLock, reward.data == BossSlayerTracks.Claimed, index, tier);
        return this;
    }
}

/// <summary>One reward of a track: locked, ready or claimed.</summary>
public sealed class ElementBossSlayerPack : Behaviour
{
    private const double SecondsOfPatience = 1.5;

    private static readonly PerRun<double> AwaitedUntil = new(() => 0);

    public PackGood lAmount = null!;
    public SceneObject sLock = null!, sRewarded = null!, sNotice = null!;

    private RewardInfo? _rewardInfo;
    private bool _isRewarded, _isLock, _isBought;
    private int _indexPack, _indexElement;

    /// <summary>A claim of any cell waits for its answer. That can get lost, so the wait ends by itself.</summary>
    public static bool isClick
    {
        get => Time.RealNow < AwaitedUntil.Value;
        set => AwaitedUntil.Value = value ? Time.RealNow + SecondsOfPatience : 0;
    }

    protected override void OnWake() => Listen(MessageID.UPDATE_STATE_BOSS_SLAYER_PACK, OnUpdate);

    public void SetData(RewardInfo reward, bool isBought, bool isLock, bool isRewarded, int indexElement, int indexPack)
    {
        _rewardInfo = reward;
        _isBought = isBought;
        _isRewarded = isRewarded;
        _indexElement = indexElement;
        _indexPack = indexPack;
        PackGood.Show([lAmount], [reward]);
        UpdateLock(isLock);
    }

    public void UpdateLock(bool isLock)
    {
        (_isLock, sLock.Active, sRewarded.Active, sNotice.Active) = (isLock, isLock, _isRewarded, !isLock && !_isRewarded);
        // A tap that came while another cell's claim was on its way has taken nothing yet: the next one on the same cell has to count.
        if (Get<Button>() is { } button) (button.TakesTaps, button.TakesDoubleTaps) = (_isBought, !_isRewarded);
    }

    public void ClickClaim()
    {
        if (!HomeWays.IsOnline() || !_isBought || _rewardInfo is not { } reward) return;
        var refusal = _isRewarded ? ScriptLocalization.notifi_claimed_reward
            : _isLock ? Gate.OnceNext(BossSlayerTracks.LevelOf(_indexElement)).Words
            : reward.rewardString == "0" ? ScriptLocalization.error : null;
        if (refusal != null) Notifier.Tell(refusal, clickSuccess: true);
        // A finger that lay on a second cell while the first one's reward opened.
        if (refusal != null || isClick || !PopupStageManager.isTop(typeof(PopupBossSlayerPack))) return;
        isClick = true;
        Run(HoldInput());
        BossSlayerTracks.Ask(reward.rewardString, _indexPack, _indexElement);
    }

    private static IEnumerator HoldInput()
    {
        using var held = PopupStageManager.Lock();
        while (isClick) yield return null;
    }

    private void OnUpdate(Message<(string Key, int Pack, int Element)> message)
    {
        if (message.Data != (_rewardInfo?.rewardString, _indexPack, _indexElement)) return;
        _isRewarded = true;
        UpdateLock(_isLock);
    }
}
