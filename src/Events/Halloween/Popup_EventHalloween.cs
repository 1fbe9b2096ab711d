using Simple;

namespace Quorvel.Game.Events;

/// <summary>Halloween's main popup: home, packs, exchange, calendar and board.</summary>
[ReopensAfter(ReloadPopupEnum.LevelEventHalloween)]
public sealed class Popup_EventHalloween : SeasonPopup<Popup_EventHalloween>
{
    protected override string EndTag => WrapperHalloween.GetTag(SeasonEvent.EndLabel);

    public override System.Collections.IEnumerator OnShowPopup()
    {
        QuorvelFirebaseLogger.LogEnterEvent(nameof(TypeEvent.Halloween));
        return base.OnShowPopup();
    }
}

public sealed class Popup_EventHalloween_Collection : BasePopupScale<Popup_EventHalloween_Collection>;

/// <summary>The five pictures of Halloween.</summary>
public sealed class UIHalloweenCollection : UICollectionBehavior<WrapperHalloween>
{
    private const int WidthOfTip = 550;

    protected override Why_SourceSink why => Why_SourceSink.HalloweenCollection;

    protected override void Info() => PanelTooltipInfo.Instance?.ShowInfo(ScriptLocalization.info_event_collection.Replace("%{name_event}",
        ScriptLocalization.event_name_halloween), WidthOfTip);
}

/// <summary>Halloween in the column of events.</summary>
public sealed class UIEHalloween : UIEClockIcon
{
    protected override void OnWake() => tagCount = WrapperHalloween.GetTag(SeasonEvent.EndLabel);
}

/// <summary>A red dot of Halloween: it counts Achievement, Mission, Pass, Broom, Play, Ads, Gem or Collector.</summary>
public sealed class HalloweenNotify : Notify<WrapperHalloween>;

public sealed class UIBroomResource : UICurrency<WrapperHalloween>
{
    protected override int GetValue(WrapperHalloween data) => data.client.brooms;
}

public sealed class UICandyResource : UICurrency<WrapperHalloween>
{
    protected override int GetValue(WrapperHalloween data) => data.client.candies;
}

/// <summary>What Halloween keeps. While it does not run, none of it is granted.</summary>
public sealed class HalloweenRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds =>
    [
        RewardKind.KeptBy<WrapperHalloween>(ItemTypeEnum.ItemCandy, (halloween, grant) => halloween.AddCandies(grant.Amount, $"{grant.Why}", grant.From)),
        RewardKind.KeptBy<WrapperHalloween>(ItemTypeEnum.ItemBroom, (halloween, grant) => halloween.AddBrooms(grant.Amount, $"{grant.Why}")),
    ];
}
