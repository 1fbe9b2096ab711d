using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A carrier: an aimed gun, small satellites that fire, and a ring of large ones that catch shots.</summary>
public abstract class CarrierBoss : ScriptedBoss
{
    public Boss10VeTinhTo boss10VeTinhTo = null!;

    protected abstract GunPart TargetGun { get; }

    protected abstract GunPart SmallSatellites { get; }

    public override void OnSecondForm()
    {
        base.OnSecondForm();
        boss10VeTinhTo.AddVeTinhPhare2();
    }

    protected IEnumerator ShootTargetLoop(int seconds) => Every(seconds, TargetGun.ShootMainWeaponStep1);

    protected IEnumerator ShootVeTinhNhoLoop(int seconds) => Every(seconds, SmallSatellites.ShootMainWeaponStep1);

    protected IEnumerator ChangeSpeedVeTinhToLoop(int seconds) => Every(seconds, boss10VeTinhTo.ChangeDurationRotation);
}

/// <summary>The old carrier.</summary>
public class Boss10Action : CarrierBoss
{
    public Boss10GunTarger boss10GunTarger = null!;
    public Boss10VeTinhNho boss10VeTinhNho = null!;

    protected override GunPart TargetGun => boss10GunTarger;

    protected override GunPart SmallSatellites => boss10VeTinhNho;

    public void ShootTarget(int timeDelay) => Once(ShootTargetLoop(timeDelay));

    public void ShootVeTinhNho(int timeDelay) => Once(ShootVeTinhNhoLoop(timeDelay));

    public void ChangeSpeedVeTinhTo(int timeDelay) => Once(ChangeSpeedVeTinhToLoop(timeDelay));
}

public sealed class Boss10Collision() : ScriptedCollision(AtThird);

public sealed class Boss10GunTarger() : FormGun(2, 0);

public sealed class Boss10VeTinhNho() : FormGun(2, 0);

/// <summary>The twelfth world's ruler.</summary>
public sealed class BossW12ActionNew : CarrierBoss
{
    public BossW12GunTarget bossW12GunTarget = null!;
    public BossW12VeTinhNho bossW12VeTinhNho = null!;

    protected override bool CountsBarsByShare => true;

    protected override GunPart TargetGun => bossW12GunTarget;

    protected override GunPart SmallSatellites => bossW12VeTinhNho;

    /// <summary>A single blow that fells it from its first form shows the whole ring all the same.</summary>
    protected override void OnDeathBegins()
    {
        if (bossDamged) return;
        bossDamged = true;
        OnSecondForm();
    }

    [EnemyAction] public void ShootTarget(int timeDelay) => Once(ShootTargetLoop(timeDelay));

    [EnemyAction] public void ShootVeTinhNho(int timeDelay) => Once(ShootVeTinhNhoLoop(timeDelay));

    [EnemyAction] public void ChangeSpeedVeTinhTo(int timeDelay) => Once(ChangeSpeedVeTinhToLoop(timeDelay));
}

public sealed class BossW12CollisionNew() : ScriptedCollision(AtThird, testsBefore: false, burst: AtOnce);

public sealed class BossW12GunTarget() : FormGun(2, 0);

public sealed class BossW12VeTinhNho() : FormGun(2, 0);

/// <summary>Marks the body of the twelfth world's ruler, which nothing has to steer.</summary>
public sealed class BossW12ChangeAnim : Behaviour;
