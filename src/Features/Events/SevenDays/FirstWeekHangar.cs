using Simple;

namespace Quorvel.Game.Events.SevenDays;

/// <summary>The missions of the first week look at what the squads hold, and at the ships' levels.</summary>
public sealed class FirstWeekHangar : HangarWatcher
{
    public override void OnUpgraded(HangarShelf shelf)
    {
        if (shelf != HangarShelf.Ships || Center.Instance.Get<WrapperEvent7Days>() is not { } firstWeek) return;
        firstWeek.AddScoreLevelAircraft(1);
        QuibCacheGame.GetAircraftLevelMax();
    }

    public override void OnEquipped() => Center.Instance.Get<WrapperEvent7Days>()?.CheckMissionEquip();
}
