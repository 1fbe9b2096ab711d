/*
 * Binds the duck race's missions to their generator. MissionsChanged is given to the wrapper's
 * mission holder and returned by the generator, so a rename in one place reaches both.
 */
namespace DuckRace;

/// <summary>The duck race; registered only while it runs.</summary>
public sealed partial class WrapperDuckRace : IMission
{
    public const string MissionsChanged = "M_OnUpdateMissionDuckRace";

    public MissionEventWrapper MissionWrapper { get; } = new() { sourceMission = MissionSheetSource.OfDuckRace(), MessageString = MissionsChanged };
}

public sealed class DuckRace_Mission_Generator : Event_Mission_Generator<ILCollection_2022, MissionSheetSource, WrapperDuckRace>
{
    protected override string MessageString => WrapperDuckRace.MissionsChanged;

    protected override Why_SourceSink why => Why_SourceSink.DuckRaceMission;
}
