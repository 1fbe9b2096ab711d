namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class BossRubikAction
{
    /// <summary>Its figure is the same in and out of the set piece.</summary>
    public void ChangeAnimToNormal() { }
}

public sealed partial class BossRubikBulletTimeBomb
{
    public void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
}
