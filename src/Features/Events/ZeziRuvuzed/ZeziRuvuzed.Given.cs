namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ZeziRuvuzed_BattlePass_Behaviour
{
    /// <summary>Claims nothing, and no button leads here: this pass is claimed tier by tier. Off line the player is told so.</summary>
    public void ClaimAll() => _ = Presses.MayAct();
}
