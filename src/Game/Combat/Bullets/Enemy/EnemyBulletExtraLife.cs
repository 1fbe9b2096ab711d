namespace Quorvel.Game.Combat;

/// <summary>An enemy shot that strikes as hard as several.</summary>
public sealed class EnemyBulletExtraLife : Behaviour
{
    public int numberLifeExtra = 1;

    public void SetNumberLifeExtra(int number) => numberLifeExtra = number;
}
