namespace Quorvel.Game.Kit;

/// <summary>Where an enemy is in its life.</summary>
public enum EnemyState
{
    InPool = 0,
    Started = 1,
    Removed = 2,
}
