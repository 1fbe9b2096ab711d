namespace Tarnwell;

// What these classes offer besides, and the game itself never calls.

public abstract partial class TurnManager
{
    public int enemyRemain { get => EnemyRemain; set => EnemyRemain = value; }

    public IReadOnlyList<BaseEnemy> GetEnemyList() => EnemyList;

    public int uid => ID;
}
