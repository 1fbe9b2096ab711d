/*
 * Binds the climbing tower's missions to their generator. The wrapper's mission holder and the
 * generator's MessageString both use the constant MissionsChanged, so the two names cannot drift
 * apart when one is edited.
 */
namespace Quorvel.Game.Events;

/// <summary>The tower; registered only while it runs.</summary>
public sealed partial class WrapperClimbTower : IMission
{
    public const string MissionsChanged = "M_OnUpdateMissonClimb";

    public MissionEventWrapper MissionWrapper { get; } = new() { sourceMission = MissionSheetSource.OfClimbTower(), MessageString = MissionsChanged };
}

public sealed class Climb_Mission_Generator : Event_Mission_Generator<ILCollection_2022, MissionSheetSource, WrapperClimbTower>
{
    protected override string MessageString => WrapperClimbTower.MissionsChanged;

    protected override Why_SourceSink why => Why_SourceSink.EventClimbMission;
}
