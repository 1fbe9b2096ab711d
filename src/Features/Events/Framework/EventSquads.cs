namespace Quorvel.Game.Events;

/// <summary>An event is flown by the squads of the hangar, and nobody goes without a wing.</summary>
public sealed class EventSquads : SquadChoice
{
    public override bool Applies => IsMode(GameContext.ModeGamePlay.Events);

    public override int Precedence => -1;

    public override IReadOnlyList<SquadData?> Slots() => [.. base.Slots().Select(squad => LentWings.Lend(squad!))];
}
