using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The gunship: a main gun, a head gun and missiles, each on a beat of its own.</summary>
public partial class Boss2Action : ScriptedBoss
{
    public Boss2MainWeanponGun boss2MainWeanponGun = null!;
    public Boss2MainWeanponHead boss2MainWeanponHead = null!;
    public Boss2MissileGun boss2MissileGun = null!;

    /// <summary>Its shudder before it flees a lesson.</summary>
    public TweenPosition? tweenPosition;

    /// <summary>A lesson has ended its attacks: no beat repeats any more.</summary>
    [EnemyField] public bool isDieInTutorial;

    private const long HealthInFlight = 1000000;
    private const float SecondsOfFlight = 2.5f;

    private static readonly Vector2 WayOut = new(0, 22);

    /// <summary>The main gun holds it still; the missiles leave its path alone meanwhile.</summary>
    public bool boss2Pausing { get; set; }

    [EnemyAction] public void ShootMainWeapon(int timeDelay) => Once(ShootMainWeaponLoop(timeDelay));

    [EnemyAction] public void ShootMissile(int timeDelay) => Once(ShootMissileLoop(timeDelay));

    [EnemyAction] public void ShootMainWeaponHead(int timeDelay) => Once(ShootMainWeaponHeadLoop(timeDelay));

    public override void Die(EnemyKilledBy killedBy)
    {
        base.Die(killedBy);
        isDieInTutorial = false;
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        boss2Pausing = false;
        tweenPosition?.ResetToBeginning();
    }

    private IEnumerator ShootMainWeaponLoop(int seconds) => UntilLessonEnds(seconds, boss2MainWeanponGun.ShootMainWeaponStep1);

    private IEnumerator ShootMissileLoop(int seconds) => UntilLessonEnds(seconds, boss2MissileGun.ShootMainWeaponStep1);

    private IEnumerator ShootMainWeaponHeadLoop(int seconds) => UntilLessonEnds(seconds, boss2MainWeanponHead.ShootMainWeaponStep1);

    // Called after the end, a weapon fires once and leaves all others alone.
    private IEnumerator UntilLessonEnds(int seconds, Action step)
    {
        if (isDieInTutorial) step();
        else yield return Every(seconds, step, GoesOn);
    }

    private bool GoesOn()
    {
        if (isDieInTutorial) StopAll();
        return !isDieInTutorial;
    }
}

public sealed class Boss2Collision() : ScriptedCollision(Never, keepsAssault: true);
