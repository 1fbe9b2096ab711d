namespace Quorvel.Game.Kit;

/// <summary>How an enemy left play.</summary>
public enum EnemyKilledBy
{
    Player = 0,
    DeadZone = 1,
    TimeOut = 2,
    Server = 3,
}
