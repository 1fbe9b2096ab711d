/*
 * Drives the old spider's fight: timed routines call on her silk gun, her pair of side guns and
 * her belly. The belly is built as a gun too, so the boss starts it by the same first step, and
 * its second step lets out young instead of shots. Her second form also reaches the silk gun,
 * which then spits more threads.
 */
using System.Collections;
using Tarnwell.Demo;

namespace Quorvel.Game.Bosses;

/// <summary>The old spider: silk, two side guns, and a belly full of young.</summary>
public sealed class Boss4Action : ScriptedBoss
{
    public Poses animBoss4Head = null!;
    public Boss4MainWeanponCenter boss4MainWeanponCenter = null!;
    public Boss4MainWeanponLeftRight boss4MainWeanponLeft = null!, boss4MainWeanponRight = null!;
    public Boss4SpawnSpiderBaby boss4SpawnSpiderBaby = null!;

    [EnemyAction] public void ShootMainWeaponCenter(int timeDelay) => Once(ShootMainWeaponCenterLoop(timeDelay));

    [EnemyAction] public void ShootMainWeaponLeftRight(int timeDelay2Shoot) => Once(ShootMainWeaponLeftRightLoop(timeDelay2Shoot));

    [EnemyAction] public void SpawnBabyEnemy(int timeDelaySpawn) => Again(SpawnBabyEnemyLoop(timeDelaySpawn));

    public override void OnSecondForm()
    {
        base.OnSecondForm();
        // The gun picks its thread count from its own IsInSecondForm at this call, so the call
        // must follow the change of form: two threads become four.
        boss4MainWeanponCenter.SetNumBullet();
        animBoss4Head.Trigger("isForm2");
    }

    private IEnumerator ShootMainWeaponCenterLoop(int seconds) => Every(seconds, boss4MainWeanponCenter.ShootMainWeaponStep1);

    private IEnumerator ShootMainWeaponLeftRightLoop(int seconds) => Every(seconds, () => GunPart.Shoot(boss4MainWeanponLeft, boss4MainWeanponRight));

    private IEnumerator SpawnBabyEnemyLoop(int seconds) => Every(seconds, boss4SpawnSpiderBaby.ShootMainWeaponStep1);
}

public sealed class Boss4Collision() : ScriptedCollision(AtThird);

public sealed class Boss4MainWeanponCenter : SilkGun;

public sealed class Boss4MainWeanponLeftRight : ClipGun;

/// <summary>A spider's belly: where a gun would fire, her young come out.</summary>
public abstract class SpiderBelly() : ClipGun(returnsToIdle: true)
{
    public SceneObject tranSpawnBaby = null!;

    protected void Breed()
    {
        // Asked at the moment of birth, so a belly that may not fire by then stays shut. The wave
        // is not waited for.
        if (MayFire) _ = FreeWaveYarrobd.Instance.StartTurn("BabySpiderBoss4", tranSpawnBaby);
    }
}

public sealed class Boss4SpawnSpiderBaby : SpiderBelly
{
    public override void ShootMainWeaponStep2()
    {
        // Pose and birth belong to the same step; the inherited clip handling decides when that
        // step comes.
        Trigger(Attack2);
        Breed();
    }
}
