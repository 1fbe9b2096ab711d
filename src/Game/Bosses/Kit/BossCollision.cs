namespace Quorvel.Game.Bosses;

/// <summary>A hit area of a boss that has no health of its own: the base of limbs, cores and shields. Hits get the bonuses against bosses.</summary>
public class BossCollision : EnemyCollisionBase
{
    /// <summary>On the boss's own object: from the last hit to the great burst. The boss is gone after 1.8 s.</summary>
    public float SecondsToBurst = 1.68f;

    public virtual float SecondsToDeathEffect => SecondsToBurst;

    public override bool IsPart => true;

    protected override bool IsBoss => true;

    public override void Pool_EffectDie()
    {
        Fu.SpawnExplosion(EffectList.Instance?.BossDie, Object.Position);
        ShakeCamera.Shake(0.35f, 0.7f);
    }
}
