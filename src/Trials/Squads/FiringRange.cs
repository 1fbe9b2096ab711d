namespace Quorvel.Game.Combat;

/// <summary>Targets that never fall, for whoever measures a ship or a squad.</summary>
public static class FiringRange
{
    /// <summary>The squad stands armed before them, as in the campaign's first level.</summary>
    public static PlayerInit Open(SquadChoice squad)
    {
        Flight.Choose(Flight.OnMap(1));
        _ = BattleStage.Open(() => Templates.Spawn("ShipRange"), withPilot: false);
        BattleState.Begin();
        var side = AllPlayerManager.Instance!.playerCampaign;
        side.InitPlayer(squad);
        return side;
    }
}
