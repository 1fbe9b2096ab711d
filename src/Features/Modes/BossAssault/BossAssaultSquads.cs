namespace Quorvel.Game.Modes;

/// <summary>An assault admits only certain ships, and each of them once.</summary>
public sealed class BossAssaultSquads : SquadChoice
{
    public override bool Applies => IsMode(GameContext.ModeGamePlay.BossAssault);

    public override IReadOnlyList<SquadData?> Slots() =>
        SavedWhere(ship => WexoCacheGame.GetListAircraftCanUseBossAssault().Contains(ship) && !WexoCacheGame.GetListAircraftUsed().Contains(ship));
}
