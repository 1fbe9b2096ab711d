namespace Quorvel.Game.Bosses;

/// <summary>A hit area of a boss that has no health of its own: the base of limbs, cores and shields. Hits get the bonuses against bosses.</summary>
public class BossCollision : EnemyCollisionBase
{
    /// <summary>On the boss's own object: from the last hit to the great burst. The boss is gone after 1.8 s.</summary>
    public float SecondsToBurst = 1.68f;

    /// <summary>Where it bursts, seen from the boss: the middle of one whose place is at its feet.</summary>
    public Vector2 BurstAt;

    /// <summary>In the course of the burst: when its great light begins, and when that hides the boss.</summary>
    private const float SecondsToLight = 1.6f, SecondsToHide = 1.8f;

    public virtual float SecondsToDeathEffect => SecondsToBurst;

    public override bool IsPart => true;

    protected override bool IsBoss => true;

    /// <summary>The middle of its figure, wherever that stands or falls.</summary>
    public Vector2 Middle => Get<BossStaging>()?.Figure.ToWorld(BurstAt) ?? Object.Position + BurstAt;

    public override void Pool_EffectDie()
    {
        Burst(Middle);
        ShakeCamera.Shake(0.35f, 0.7f);
    }

    /// <summary>However late it begins, its great light falls as the boss goes, and on the wreck.</summary>
    protected void Burst(Vector2 place)
    {
        if (Fu.SpawnExplosion(EffectList.Instance?.BossDie, place) is not { } burst) return;
        var secondsLeft = (baseEnemy as BossAction)?.SecondsLeft ?? 0;
        burst.Get<Particles>()?.PlayFrom(MathF.Min(SecondsToLight, SecondsToHide - secondsLeft));
        if (Get<BossStaging>() is { } staging) _ = burst.MoveTo(place + staging.WreckEnd(BurstAt) - Middle, secondsLeft);
    }
}
