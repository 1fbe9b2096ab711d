/*
 * Binds the shared event screens to WrapperSample, mostly by type arguments alone. The mission
 * list, the score track and the tiers read their state through the wrapper, and claims go back
 * through its logic or through Changed, which saves and sends.
 */
using BattlePassSlayer;
using Simple;

namespace Quorvel.Game.Events;

public sealed class UIESample : UIEBase;

public sealed class PopupSampleEvent : BasePopup<PopupSampleEvent>;

public sealed class SampleNotify : Notify<WrapperSample>;

public sealed class SampleMissions : Event_Mission_Generator<ILCollection_2022, MissionSheetSource, WrapperSample>
{
    /// <summary>
    /// The wrapper gives its mission logic the same constant, so list and logic use one message
    /// name.
    /// </summary>
    protected override string MessageString => WrapperSample.MissionsChanged;

    protected override Why_SourceSink why => Why_SourceSink.Event;
}

public sealed class SampleCollection : UICollectionBehavior<WrapperSample>
{
    protected override Why_SourceSink why => Why_SourceSink.Event;
}

public sealed class SampleScoreTrack : TabBattlePassSlayerBase<WrapperSample>
{
    protected override IAPCallbackManager.WherePurchase where => IAPCallbackManager.WherePurchase.event_pack;
}

/// <summary>A reward of the sample's track; its record decides, so no answer of the server is awaited.</summary>
public sealed class SampleTrackCell : ElementRewardBaseUA
{
    public override Why_SourceSink Why => Why_SourceSink.Event;

    protected override void SendCS() => Prefs.Together(() =>
    {
        // The cell is updated only when the claim returns Active. Without a wrapper the result is
        // null and nothing happens.
        if (Center.Instance.Get<WrapperSample>()?.BattlePassSlayerLogic.ClaimRewardBattlePass(_indexTab, _indexPack, _indexElement) == StateReward.Active)
            OnUpdateReceiveReward();
    });
}

public sealed class SampleTiers : Event_LI_BattlePass_Generator<WrapperSample>
{
    /// <summary>
    /// Makes one action for each row of claimed. Each holds its row itself, so a mark lands in the
    /// record before Changed saves it.
    /// </summary>
    protected override Action<int>[] GetActionClaim(WrapperSample wrapper) => Array.ConvertAll(wrapper.client.claimed, marks => (Action<int>)(tier =>
    {
        marks[tier] = 1;
        wrapper.Changed();
    }));

    protected override (int[][], bool, int) GetData(WrapperSample wrapper) =>
        (wrapper.client.claimed, wrapper.BattlePassSlayerLogic.IsOwned(0, 1), wrapper.client.track.scoreCurrent);

    /// <summary>
    /// Tier 2 gives 1000 gold, 20 gems and one KeyGolden; tier 3 gives 1500 gold and 30 gems, with
    /// no name for the second extra.
    /// </summary>
    protected override BattlePassData GetSource(int tier) => new()
    {
        basic_name = "Gold", basic_count = 500 * tier, adv_name_1 = "Gem", adv_count_1 = 10 * tier, adv_name_2 = tier % 2 == 0 ? "KeyGolden" : "",
        adv_count_2 = 1,
    };
}
