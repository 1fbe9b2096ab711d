/*
 * Runs the skull lord's entrance and the turns of his weapons. Enter warns, fades him in and makes
 * him solid; ShootMainWeapon calls AttackInTurn on a timer, which gives each turn to Boss5Attack
 * until its gun groups are used up and then one to Boss5HeadAttack. Both pause the path when they
 * start and resume it once their guns have stopped. Boss5Missile runs on a timer of its own and
 * leaves the path alone.
 */
using System.Collections;

namespace GAME_ZIZUR._7Zelto.Scripts.Boss5;

/// <summary>The skull lord: he fades in, fires his guns in a fixed order, and then opens his jaw.</summary>
public sealed partial class Boss5Action : SecondBoss
{
    public Boss5Attack boss5Attack = null!;
    public Boss5Missile boss5Missile = null!;
    public Boss5HeadAttack boss5HeadAttack = null!;

    /// <summary>Burns around him from the moment he is there.</summary>
    public SceneObject effectBoss = null!;

    /// <summary>What fades in.</summary>
    public FigureMaterial[] materialBoss = [];

    private static readonly Vector2 Stand = new(0, 1.5f);

    /// <summary>Body attacks of the running cycle; his next life takes it up where it was.</summary>
    private int _count;

    [EnemyAction] public void Warning() => ShowWarning();

    [EnemyAction] public void ShootMainWeapon(int timeDelay) => _ = Run(Every(timeDelay, AttackInTurn));

    [EnemyAction] public void ShootMissile(int timeDelay) => _ = Run(Every(timeDelay, () => boss5Missile.ShootStep1()));

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        effectBoss.Active = false;
        foreach (var piece in materialBoss) piece[FigureMaterial.FadeAmount] = 1;
    }

    protected override IEnumerator Enter()
    {
        Warning();
        SoundManager.Play("BossAppear");
        yield return BossAppear();
        Get<BossStaging>()?.Roar();
        ShakeCamera.Big();
    }

    private IEnumerator BossAppear()
    {
        Object.Position = Stand;
        // Needed besides OnLifeBegins, because Appear can run this in mid-life, when the fade
        // already stands at 0.
        foreach (var piece in materialBoss) piece[FigureMaterial.FadeAmount] = 1;
        SetCollider(false);
        yield return Wait.Seconds(1);
        foreach (var piece in materialBoss) piece.Blend(FigureMaterial.FadeAmount, 0, 4);
        // The fade lasts 4 seconds, so his collider comes back half a second before he is fully
        // there.
        yield return Wait.Seconds(3.5f);
        effectBoss.Active = true;
        SetCollider(true);
        LoadEventReachingWaypoint();
    }

    private void AttackInTurn()
    {
        // With three groups, _count goes 0, 1, 2 on the guns; the fourth call finds 3, sends the
        // jaw and starts again at 0.
        if (_count < boss5Attack.listTypeGun.Count)
        {
            boss5Attack.ShootStep1();
            _count++;
            return;
        }
        boss5HeadAttack.ShootStep1();
        _count = 0;
    }
}

/// <summary>His guns, group after group; the last one is a burst.</summary>
public sealed class Boss5Attack : GroupAttack
{
    public BossChangeAnim bossChangeAnim = null!;
    public BossChangeAnimHead bossChangeAnimHead = null!;

    /// <summary>The pace of the burst's animation.</summary>
    public float timeScaleAnim3 = 0.7f;

    public void ShootStep1()
    {
        PausePath();
        Take(valueChoose);
        ShowCharge();
        // Read before valueChoose moves on, so that the routine fits the group just taken: of
        // three groups, index 2 bursts and the next is 0.
        var isLast = valueChoose == listTypeGun.Count - 1;
        valueChoose = isLast ? 0 : valueChoose + 1;
        _ = Run(isLast ? ShootStep2_2() : ShootStep2_1());
    }

    private IEnumerator ShootStep2_1()
    {
        bossChangeAnimHead.PlayAnimAttackHead();
        bossChangeAnim.PlayAnimAttackBody();
        yield return Wait.Seconds(0.7f);
        HideCharge();
        Fire();
        yield return Wait.Seconds(4);
        ShootStep3_1();
    }

    private void ShootStep3_1()
    {
        StopGuns();
        ResumePath();
    }

    private IEnumerator ShootStep2_2()
    {
        // The waits below are fixed and do not follow timeScaleAnim3, so another pace shifts the
        // animation against the shots.
        bossChangeAnim.PlayAnimAttack3(timeScaleAnim3);
        bossChangeAnimHead.PlayAnimAttack3(timeScaleAnim3);
        yield return Wait.Seconds(1.25f);
        HideCharge();
        Fire();
        yield return Wait.Seconds(2);
        ShootStep3_1();
    }
}

/// <summary>The breath of his jaw.</summary>
public sealed class Boss5HeadAttack : SharingWeapon
{
    public BrxShotCtrl headShot = null!;

    public void ShootStep1()
    {
        PausePath();
        ShowCharge();
        _ = Run(ShootStep2());
    }

    /// <summary>
    /// Unlike with the guns, the charge stays up through the breath and goes only as it ends, 4
    /// seconds after the start.
    /// </summary>
    private IEnumerator ShootStep2()
    {
        yield return Wait.Seconds(1);
        Start(headShot);
        yield return Wait.Seconds(3);
        ShootStep3();
    }

    private void ShootStep3()
    {
        HideCharge();
        headShot.StopShotRoutine();
        ResumePath();
    }
}

/// <summary>His missiles. Their launchers say how long the guns go on.</summary>
public sealed class Boss5Missile : WeaponPart, IHoldingGun
{
    public BrxShotCtrl[] listGunCtrlUse = [];

    /// <summary>
    /// Seconds from the start of the guns to their stop; in spite of its name, nothing here resumes
    /// a move.
    /// </summary>
    [Setting] public float timeDelayResumeMove { get; set; } = 0.36f;

    public void ShootStep1() => _ = Run(ShootStep2());

    private IEnumerator ShootStep2()
    {
        yield return Wait.Seconds(0.1f);
        Start(listGunCtrlUse);
        yield return Wait.Seconds(timeDelayResumeMove);
        ShootStep3();
    }

    private void ShootStep3() => listGunCtrlUse.StopAll();
}

public sealed class MissileControl : FlashingVolley
{
    public IHoldingGun? boss5Missile;

    protected override IHoldingGun? Gun => boss5Missile;
}

public sealed class Boss5Collision : SecondCollision;
