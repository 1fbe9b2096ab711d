namespace Quorvel.Game.Events;

// The health that the Guardian carries from room to room.
public sealed partial class WrapperClimbTower
{
    public const int MaxHp = 2000;

    /// <summary>The player's climb; none before the server has sent one.</summary>
    public ClimbTowerClient? Client { get; set; }

    public void SetHP(int value) => Client?.hp = Math.Clamp(value, 0, MaxHp);
}
