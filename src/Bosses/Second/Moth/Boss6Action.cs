using System.Collections;

namespace GAME_ZIZUR._7Zelto.Scripts.Boss6;

/// <summary>The hawk moth: four attacks in turn, and after every fifth two sweeping beams from the middle of the screen.</summary>
public sealed partial class Boss6Action : SecondBoss
{
    public Boss6GunAttack bossGun = null!;
    public Boss6WingAttack bossWing = null!;
    public Boss6TailAttack bossTail = null!;
    public BossMoveSkill bossMove = null!;
    public CircleGunSkill bossCircle = null!;

    private const int AttacksToMove = 5, Kinds = 4;
    private const float SecondsOfMove = 18;

    // Its next life takes up the turns where they were.
    private int _count, _moveCount;

    /// <summary>It needs no preparation; levels may call it all the same.</summary>
    [EnemyAction]
    public void StartGame()
    {
    }

    [EnemyAction] public void Attack(int timeDelay) => _ = Run(AttackLoop(timeDelay));

    private IEnumerator AttackLoop(int seconds)
    {
        while (true)
        {
            var moves = _moveCount == AttacksToMove;
            if (moves) bossMove.Step1();
            else AttackInTurn();
            _moveCount = moves ? 0 : _moveCount + 1;
            yield return Wait.Seconds(moves ? SecondsOfMove : seconds);
        }
    }

    private void AttackInTurn()
    {
        if (_count == 0) bossGun.Step1();
        else if (_count == 1) bossWing.Step1();
        else if (_count == 2) bossTail.Step1();
        else bossCircle.Step1();
        _count = (_count + 1) % Kinds;
    }
}

public sealed class Boss6GunAttack() : TimedAttack(1.5f, 1);

public sealed class Boss6WingAttack() : TimedAttack(1.25f, 1)
{
    public BossChangeAnim bossChangeAnim = null!;

    protected override void Pose() => bossChangeAnim.PlayAnimAttack2();
}

/// <summary>Fires in flight.</summary>
public sealed class Boss6TailAttack() : TimedAttack(0.5f, 0.5f, holdsPath: false)
{
    public BossChangeAnim bossChangeAnim = null!;

    protected override void Pose() => bossChangeAnim.PlayAnimAttack1();
}

public sealed class CircleGunSkill() : TimedAttack(1, 2, glowsOn: true);

/// <summary>Flies to the middle, sweeps with both beams, and takes up its path again.</summary>
public sealed class BossMoveSkill : SharingWeapon
{
    public Ease animationCurve = Ease.InOutQuad;
    public Boss6TailAttack tailAttack = null!;
    public Boss6Laser laserLeft = null!, laserRight = null!;

    private static readonly Vector2 Middle = new(0, 1);

    private Vector2 cachePos;

    private Boss6Action Moth => (Boss6Action)Boss!;

    public void Step1()
    {
        PausePath();
        cachePos = Moth.Object.Position;
        _ = Moth.FlyTo(Middle, 0.5f).Ease(animationCurve);
        _ = Delay(1, () => Run(Step2()));
    }

    private IEnumerator Step2()
    {
        laserLeft.Step1();
        laserRight.Step1();
        yield return Wait.Seconds(5);
        tailAttack.Step1();
        yield return Wait.Seconds(8);
        Step3();
    }

    private void Step3()
    {
        _ = Moth.FlyTo(cachePos, 1).Ease(animationCurve);
        _ = Delay(1.5f, () => ResumePath());
    }
}

/// <summary>A beam that follows a point: from where the point starts to where it ends, as seen from the beam.</summary>
public sealed class Boss6Laser() : LaserPart(3.5f)
{
    public Beam spriteBasedLaser = null!;

    /// <summary>The line that shows where it will begin.</summary>
    public SceneObject sign = null!;
    public ChangeTarget target = null!;
    public Vector2 startPosition, endPosition;

    protected override Beam[] Beams => field ??= [spriteBasedLaser];

    public void Step1()
    {
        ShootLaserStep1();
        this.After(2, laser => laser.ShowSign(true));
        this.After(3, laser => laser.ShowSign(false));
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        sign.Active = false;
    }

    public override void FinishTweenShootLaser() => TurnOff();

    protected override void Burn()
    {
        Aim(startPosition, 0);
        this.After(0.5f, laser => laser.Aim(laser.endPosition, 2));
        this.After(4.5f, laser => laser.FinishTweenShootLaser());
    }

    private void ShowSign(bool isShown)
    {
        if (isShown) sign.Rotation = Angles.Of(startPosition) + 90;
        sign.Active = isShown;
    }

    private void Aim(Vector2 offset, float seconds)
    {
        var place = Object.Position + offset;
        if (seconds > 0) target.ChangePos(place.X, place.Y, 0, seconds);
        else target.SetPos(place.X, place.Y, 0);
    }
}

public sealed class Boss6Collision : SecondCollision;

/// <summary>Its animations.</summary>
public sealed class BossChangeAnim : ChainFront
{
    /// <summary>Its wings beat on while the tail lashes.</summary>
    public void PlayAnimAttack1()
    {
        Chain("Attack_1", 0.5f, 2, EndLash);
        PlayAnim("Idle", 1, isLoop: true);
    }

    public void PlayAnimAttack2() => Chain("Attack_2", 1, 1, PlayAnimIdle);

    /// <summary>It stays to be seen until the great light of its burst.</summary>
    public void PlayAnimDie()
    {
        StopAll();
        CloseAnim();
        Show("Die", 0.6f);
    }

    protected override void OnComplete(string nameAnim)
    {
        if (nameAnim == "Attack_2") PlayAnimIdle();
    }

    // What lies on the second track would hide every later attack.
    private void EndLash()
    {
        CloseAnim();
        PlayAnimIdle();
    }
}
