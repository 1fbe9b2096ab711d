namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PlayerInit
{
    /// <summary>Fields these squads, with the player's own ranks and levels.</summary>
    public void InitPlayer(IReadOnlyList<SquadData> slots, int startSquad) => InitPlayer(new GivenSquads(slots, startSquad));
}
