namespace Quorvel.Game.Modes;

/// <summary>Each match of a competition is flown with the three ships that were entered for it.</summary>
public sealed class CompetitionSquads : SquadChoice
{
    public override bool Applies => IsMode(GameContext.ModeGamePlay.PvpCompetition);

    /// <summary>The last ship that follows an empty slot begins.</summary>
    public override int StartSlot => ShipOf(2) > 0 && ShipOf(1) == 0 ? 2 : ShipOf(1) > 0 && ShipOf(0) == 0 ? 1 : 0;

    public override IReadOnlyList<SquadData?> Slots() => [.. base.Slots().Select((data, slot) => data! with { AircraftType = ShipOf(slot) })];

    private static int ShipOf(int slot) =>
        WexoCacheGame.listAircraftUseDataPvpCompetition.ElementAtOrDefault(Math.Max(0, WexoCacheGame.timeMatchPvpCompetition - 1) * SlotCount
            + slot)?.aircraftType ?? 0;
}
