namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyBulletExtraLife
{
    public void SetNumberLifeExtra(int number) => numberLifeExtra = number;
}
