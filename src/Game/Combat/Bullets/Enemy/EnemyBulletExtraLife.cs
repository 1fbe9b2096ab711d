namespace Quorvel.Game.Combat;

/// <summary>An enemy shot that strikes as hard as several.</summary>
public sealed partial class EnemyBulletExtraLife : Behaviour
{
    public int numberLifeExtra = 1;
}

/// <summary>They fly on until nobody can see them any more.</summary>
public sealed class ExtraLifeShots : IShotKinds
{
    public IEnumerable<ShotKind> Kinds => [new("EnemyBulletExtraLife") { AtEdge = EnemyShots.ReleaseUnseen }];
}
