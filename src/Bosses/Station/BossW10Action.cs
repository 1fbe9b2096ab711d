/*
 * Runs the tenth world's ruler with timed routines of two kinds. Beams and turrets are started
 * directly through their own controllers. Missiles, boomerangs and the fifth skill only play a
 * clip, and an event in that clip fires the guns, which the figure reads back from the boss. A
 * clip that is replaced before its event therefore fires nothing.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The tenth world's ruler: arms of beams, three attacks of her figure, and five turrets that she lets fall.</summary>
public sealed class BossW10Action : ScriptedBoss
{
    public BossW10LaserGun2 bossW10LaserGun = null!;
    public BrxShotCtrl[] listMissileGun = [];
    public BrxShotCtrl boomerangGun = null!, skill5Gun = null!;
    public BossW10TurretController bossW10TurretController = null!;
    public BossW10ChangeAnim bossW10ChangeAnim = null!;

    protected override HitLook Look => HitLook.None;

    [EnemyAction] public void ShootLaser(int timeDelay) => Once(ShootLaserLoop(timeDelay));

    [EnemyAction] public void ShootMissile(int timeDelay) => Once(ShootMissileGunLoop(timeDelay));

    [EnemyAction] public void ShootBoomerangGun(int timeDelay) => Once(ShootBoomerangGunLoop(timeDelay));

    [EnemyAction] public void TurretAttack(int timeDelay) => Once(TurretAttackLoop(timeDelay));

    [EnemyAction] public void Skill5(int timeDelay) => Once(Skill5Loop(timeDelay));

    protected override void OnDeathBegins()
    {
        bossW10ChangeAnim.PlayAnimDie();
        // Turrets in flight have left her figure and would not vanish with it, so they are stopped
        // and hidden separately.
        bossW10TurretController.StopTurretAttackWhenDie();
    }

    private IEnumerator ShootLaserLoop(int seconds) => Every(seconds, bossW10LaserGun.ShootLaserStep1);

    private IEnumerator ShootMissileGunLoop(int seconds) => Every(seconds, bossW10ChangeAnim.PlayAnimAttack3);

    private IEnumerator ShootBoomerangGunLoop(int seconds) => Every(seconds, bossW10ChangeAnim.PlayAnimAttack1);

    /// <summary>
    /// With five turrets an attack lasts about 9.5 seconds: 0.5 to the middle, 2 of flight, five
    /// times 0.8 of warning and 3 until the return. Beats that fall within a running attack are
    /// ignored by the controller.
    /// </summary>
    private IEnumerator TurretAttackLoop(int seconds) => Every(seconds, bossW10TurretController.TurretAttackStep1);

    private IEnumerator Skill5Loop(int seconds) => Every(seconds, bossW10ChangeAnim.PlayAnimAttack5);
}

public sealed class BossW10Collision() : ScriptedCollision(AtThird, burst: AtOnce);

/// <summary>The figure of the tenth world's ruler; a new attack takes the place of the running one.</summary>
public sealed class BossW10ChangeAnim : BossRigControl
{
    public BossW10Action bossObj = null!;

    /// <summary>
    /// These numbers go into Play and come back in both callbacks, so a clip must keep the same
    /// number in all three places.
    /// </summary>
    private const int Boomerangs = 0, Missiles = 2, Storm = 4, Die = 5, Idle = 6;

    public void PlayAnimAttack1() => Play(Boomerangs);

    public void PlayAnimAttack3() => Play(Missiles);

    public void PlayAnimAttack5() => Play(Storm);

    public void PlayAnimIdle() => Play(Idle, loops: true);

    public void PlayAnimDie() => PlayAlone(Die, 0.4f);

    protected override void OnComplete(int animation)
    {
        // Attacks fall back to the idle loop by themselves; without this the figure would have no
        // next clip after an attack.
        if (animation is Boomerangs or Missiles or Storm) PlayAnimIdle();
        else if (animation == Die) SetTimeScale(1);
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        // A single gun is wrapped as a span over its field, so one loop serves one gun or many
        // without a new array. Other clips give an empty span.
        ReadOnlySpan<BrxShotCtrl> guns = animation switch
        {
            Boomerangs => new(in bossObj.boomerangGun), Missiles => bossObj.listMissileGun, Storm => new(in bossObj.skill5Gun),
            _ => default(ReadOnlySpan<BrxShotCtrl>),
        };
        // One sound for the whole volley, however many guns it has, and none when the list is
        // empty.
        if (guns.Length > 0) SoundManager.SoundBossAction(animation == Missiles ? "MissileLaunch" : "BossHadesBlade");
        foreach (var gun in guns) gun.StartShotRoutine();
    }
}
