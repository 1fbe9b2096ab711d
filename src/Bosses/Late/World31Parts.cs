using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The hit that finds no health begins the last stand; only its end is the death.</summary>
public sealed class BossWorld31Collision : TierCollision
{
    private const float SecondsToFire = 3, SecondsToLaser = BossWorld31Action.timeLastFire + 2, SecondsToBounch = 22.5f, SecondsToEnd = 10;

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (RefusesHit()) return;
        if (bossActionBase.currentHP >= 1) base.TakeDamage(damage, fromServer);
        else _ = Run(LastStand((BossWorld31Action)bossActionBase, fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player));
    }

    private IEnumerator LastStand(BossWorld31Action sun, EnemyKilledBy killedBy)
    {
        PanelBossHealbar.Instance?.ChangeBossHealBarNew(0, sun.maxHpPhase, 1);
        sun.StopActionWhenDie();
        _ = Run(CountDown(SecondsToFire + SecondsToLaser + SecondsToBounch + SecondsToEnd));
        yield return Wait.Seconds(SecondsToFire);
        sun.Skill0_LastFire();
        yield return Wait.Seconds(SecondsToLaser);
        sun.Skill0_LastLaser();
        yield return Wait.Seconds(SecondsToBounch);
        sun.Skill0_LastBounch();
        yield return Wait.Seconds(SecondsToEnd);
        if (KeepsAssaultHealth) CacheHpBossAssault(0);
        sun.BeginDeath(killedBy);
    }

    /// <summary>Nothing hurts it any more, and its bar is empty: so it says for how long it goes on.</summary>
    private static IEnumerator CountDown(float seconds)
    {
        for (; seconds > 0; seconds--)
        {
            PanelBossHealbar.Instance?.ChangeTimeBossNewOverride(seconds);
            yield return Wait.Seconds(1);
        }
    }
}

/// <summary>The black sun's figure.</summary>
public sealed partial class BossWorld31ChangeAnim : IndexedFront
{
    private const int Transformation = 0, TransformedIdle = 1, Idle = 2;

    public void PlayBienHinh2() => Play(Transformation);

    public void PlayBienHinhIdle() => Play(TransformedIdle, loops: true);

    protected override void OnComplete(int animation)
    {
        if (animation == Transformation) PlayBienHinhIdle();
    }
}

/// <summary>Three short beams that grow out of a bullet, and soon begin to turn.</summary>
public sealed class BossWorld31LaserPingPong : Behaviour
{
    public SceneObject Laser1 = null!, Laser2 = null!, Laser3 = null!;
    public TweenRotation tweenRotation = null!;

    protected override void OnEnable()
    {
        tweenRotation.ResetToBeginning();
        this.After(3 * Rng.Play.Range(0f, 1f), beams => beams.tweenRotation.PlayForward());
        foreach (var beam in (ReadOnlySpan<SceneObject>)[Laser1, Laser2, Laser3])
        {
            beam.LocalScale = new Vector2(0, 1);
            _ = beam.ScaleTo(new Vector2(3, 1), 1);
        }
    }
}
