namespace Quorvel.Game.Modes;

/// <summary>Each match of a competition is flown with the three ships that were entered for it.</summary>
public sealed class CompetitionSquads : SquadChoice
{
    public override bool Applies => IsMode(GameContext.ModeGamePlay.PvpCompetition);

    /// <summary>The first that has a ship.</summary>
    public override int StartSlot => Enumerable.Range(0, SlotCount).FirstOrDefault(slot => ShipOf(slot) > 0);

    public override IReadOnlyList<SquadData?> Slots() => [.. base.Slots().Select((data, slot) => data! with { AircraftType = ShipOf(slot) })];

    private static int ShipOf(int slot) =>
        WexoCacheGame.listAircraftUseDataPvpCompetition.ElementAtOrDefault(Math.Max(0, WexoCacheGame.timeMatchPvpCompetition - 1) * SlotCount + slot)?.aircraftType ?? 0;
}
