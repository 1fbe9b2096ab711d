using System.Collections;

namespace GAME_ZIZUR._7Zelto.Scripts.Boss1;

/// <summary>The warden queen: her blades reach in from both sides before she comes, and no two of her attacks in a row are alike.</summary>
public sealed partial class Boss1Action : SecondBoss
{
    public Boss1Attack boss1Attack = null!;
    public Boss1Missile boss1Missile = null!;
    public Ease animCurve = Ease.OutBack;
    public bool isUseMissile = true;

    /// <summary>What is seen of her before she comes.</summary>
    public SceneObject spineStartRight = null!, spineStartLeft = null!;

    private const float SecondsOfSweep = 0.5f, Lean = 45;

    [EnemyAction] public void ShootMainWeapon(int timeDelay) => _ = Run(Every(timeDelay, () => boss1Attack.ShootStep1()));

    [EnemyAction]
    public void ShootMissile(int timeDelay)
    {
        if (isUseMissile) _ = Run(Every(timeDelay, () => boss1Missile.ShootStep1()));
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (spineStartRight.Active, spineStartLeft.Active) = (false, false);
    }

    protected override IEnumerator Enter()
    {
        (isTakeDamage, Object.Position) = (false, new Vector2(0, View.Height / 2 + 3));
        yield return StartAppear();
        yield return base.Enter();
    }

    private IEnumerator StartAppear()
    {
        yield return Sweep(spineStartRight, new Vector2(9, 3.5f), 5.25f, Lean);
        yield return Wait.Seconds(1);
        spineStartRight.Active = false;
        yield return Sweep(spineStartLeft, new Vector2(-9, 0), -5.25f, -Lean);
        yield return Wait.Seconds(2);
        spineStartLeft.Active = false;
    }

    /// <summary>In, a breath, and out again; the wait for the way out is the caller's.</summary>
    private IEnumerator Sweep(SceneObject piece, Vector2 start, float reach, float lean)
    {
        (piece.Position, piece.Rotation, piece.Active) = (start, lean, true);
        SoundManager.Play("BossSlam");
        _ = piece.MoveTo(start with { X = reach }, SecondsOfSweep).Ease(animCurve);
        yield return Wait.Seconds(1);
        _ = piece.MoveTo(start, SecondsOfSweep).Ease(animCurve);
    }
}

/// <summary>Her main weapon. The last group of guns is a burst: each of them fires the first pattern of its list once.</summary>
public sealed class Boss1Attack : GroupAttack
{
    public BossChangeAnim bossChangeAnim = null!;
    public BossChangeAnimHead bossChangeAnimHead = null!;

    /// <summary>The waves of the burst, for the figure's beat.</summary>
    public int numWaveBullet = 3;
    public float nextLineDelay = 0.4f;

    public void ShootStep1()
    {
        PausePath();
        GetTypeGunToShoot();
        ShowCharge();
        _ = Run(valueChoose == listTypeGun.Count - 1 ? ShootStep2_2() : ShootStep2());
    }

    private IEnumerator ShootStep2()
    {
        yield return Wait.Seconds(1);
        bossChangeAnimHead.PlayAnimAttackHead();
        bossChangeAnim.PlayAnimAttackBody();
        yield return Wait.Seconds(1.5f);
        HideCharge();
        Fire();
        yield return Wait.Seconds(1);
        ShootStep3();
    }

    private void ShootStep3()
    {
        StopGuns();
        _ = Delay(3.5f, () => ResumePath());
    }

    private IEnumerator ShootStep2_2()
    {
        bossChangeAnim.PlayAnimAttack3(numWaveBullet, nextLineDelay);
        bossChangeAnimHead.PlayAnimAttack3(numWaveBullet, nextLineDelay);
        yield return Wait.Seconds(nextLineDelay);
        HideCharge();
        Fire();
        ShootStep3_2();
    }

    private void ShootStep3_2()
    {
        StopGuns();
        _ = Delay(4, () => ResumePath());
    }
}

/// <summary>Her missiles: each gun fires the first pattern of its list once.</summary>
public sealed class Boss1Missile : WeaponPart
{
    public BrxShotCtrl[] listGunCtrlUse = [];

    public void ShootStep1() => _ = Run(ShootStep2());

    private IEnumerator ShootStep2()
    {
        yield return Wait.Seconds(0.1f);
        Start(listGunCtrlUse);
        ShootStep3();
    }

    private void ShootStep3() => listGunCtrlUse.StopAll();
}

public sealed class MissileControl : FlashingVolley;

public sealed class Boss1Collision : SecondCollision;
