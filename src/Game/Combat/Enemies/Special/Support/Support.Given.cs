namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyOngShieldElement
{
    public long hpShield => FullHealth;

    public long currentHP => Health;
}
