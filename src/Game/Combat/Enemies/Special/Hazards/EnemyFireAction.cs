/*
 * Runs a burner's fire as a timed routine that switches the visible flames and the collider
 * separately. Attack starts the routine, which warns, lights the flames, enables the collider and
 * ends in PutOut. Restart, ForceDie and PerformDie go through PutOut too, so none of them leaves
 * the collider on.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A burner: its flames show first, hurt half a second later, and go out.</summary>
public sealed class EnemyFireAction : EnemyAction2017
{
    public Particles fx_fire = null!;
    public Shape colliderFire = null!;

    private const float SecondsHarmless = 0.5f, SecondsToBurnOut = 0.7f;

    public override void Restart()
    {
        PutOut();
        // Stopped particles live on for a while, so a restarted burner has to drop them.
        fx_fire.Clear();
        base.Restart();
    }

    [EnemyAction] public void Attack(float timeDelay, float timeDuration) => _ = Run(Burn(timeDelay, timeDuration));

    /// <summary>Its last flames burn out first.</summary>
    [EnemyAction]
    public void ForceDie()
    {
        // A Burn still running could switch the collider on again after PutOut.
        StopAll();
        PutOut();
        _ = Delay(fx_fire.IsAlive ? SecondsToBurnOut : 0, () =>
        {
            Aiming.Pop(Object.Position);
            Die(EnemyKilledBy.TimeOut);
        });
    }

    public void PerformDie(bool fromServer)
    {
        PutOut();
        Die(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player);
    }

    /// <summary>
    /// With a delay of 1 and a duration of 2, flames show at 1 second, hurt from 1.5 and stop at
    /// 3.5.
    /// </summary>
    private IEnumerator Burn(float delay, float duration)
    {
        Announce(delay);
        yield return Wait.Seconds(delay);
        fx_fire.Play();
        Sound.Play("SkillFire");
        yield return Wait.Seconds(SecondsHarmless);
        colliderFire.Enabled = true;
        yield return Wait.Seconds(duration);
        PutOut();
    }

    private void PutOut()
    {
        fx_fire.Stop();
        colliderFire.Enabled = false;
    }
}

/// <summary>The burner's death puts its fire out.</summary>
public sealed class EnemyFireCollision : SilentCollision
{
    public override void Pool_EffectDie() => Aiming.Pop(Object.Position);

    protected override void Kill(bool fromServer)
    {
        enemyObj.fxDie = true;
        Pool_EffectDie();
        ((EnemyFireAction)enemyObj).PerformDie(fromServer);
    }
}
