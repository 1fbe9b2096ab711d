using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The eel's young: it has one shot.</summary>
public sealed class BugWorld33Action : EnemyAction2017
{
    [EnemyAction] public void BugW33Shoot() => FireGun(0);
}

/// <summary>The idol's servant: it fires, turns to the ship, and dives out of the screen.</summary>
public sealed class BugWorld34Action : EnemyAction2017
{
    /// <summary>Shows the way of its dive.</summary>
    public SceneObject fxAttack = null!;

    private const float DivingSpeed = 18;

    private bool isMoveTarget;
    private Routine? _dive;

    public override void Restart()
    {
        isMoveTarget = false;
        _dive = null;
        fxAttack.Active = false;
        Object.Rotation = 0;
        base.Restart();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!isMoveTarget) return;
        Object.Position -= Object.Up * (DivingSpeed * Time.Delta);
        isMoveTarget = View.Holds(Object.Position, 1);
        if (!isMoveTarget) Die(EnemyKilledBy.Player);
    }

    [EnemyAction] public void BugW34Attack() => _dive ??= Run(Dive());

    private IEnumerator Dive()
    {
        FireGun(0);
        yield return Wait.Seconds(1);
        while (!LungeTurn.Take(this)) yield return null;
        LeavePath();
        fxAttack.Active = true;
        yield return Object.TurnShortest(HelperWexopp.RotateLookAt(Object.WayToShip()), 1).Ease(Ease.Linear);
        isMoveTarget = true;
    }
}

/// <summary>A minion that acts at the mark "damage" of its rig, and at the ends of its animations.</summary>
public abstract class RiggedMinion : EnemyAction2017
{
    protected Rig skeletonAnimation => field ??= Object.GetInChildren<Rig>(alsoInactive: true)!;

    protected override void OnWake()
    {
        base.OnWake();
        skeletonAnimation.Completed += play => OnComplete(play.Clip?.Index ?? -1);
        skeletonAnimation.Marked += told =>
        {
            if (told.Mark == "damage") OnDamageMark();
        };
    }

    protected abstract void OnComplete(int animation);

    protected abstract void OnDamageMark();

    protected void Play(int animation, bool loops = false) => skeletonAnimation.Show(skeletonAnimation.Figure.Clips[animation], loops);
}

/// <summary>A small bat that claws, by turns anywhere and at the ship.</summary>
public sealed class BugWorld35Action : RiggedMinion
{
    public BossWorld35ClawController clawController = null!;

    private const int Clawing = 0, Idle = 1;

    /// <summary>It counts on when the bat comes back, so that not each life begins with the blind claw.</summary>
    private int _claws;

    [EnemyAction]
    public void BugW35Claw()
    {
        if (LungeTurn.Take(this)) Play(Clawing);
    }

    protected override void OnComplete(int animation)
    {
        if (animation == Clawing) Play(Idle, loops: true);
    }

    protected override void OnDamageMark() => _ = clawController.Run(_claws++ % 2 == 0 ? clawController.ClawLeftBug() : clawController.ClawRightBug());
}

/// <summary>A small beetle that stops, and fires between a pair of lasers.</summary>
public sealed class BugWorld36Action : RiggedMinion
{
    public LaserCenterController laserLeft = null!, laserRight = null!;

    private const int AttackEnd = 0, AttackLoop = 1, AttackStart = 2, Idle = 3;

    public override void Restart()
    {
        skeletonAnimation.Speed = 1;
        base.Restart();
    }

    [EnemyAction] public void BugW36Attack(float timeLoop) => LoopOnce(nameof(BugW36Attack), timeLoop, BugW36AttackNoLoop);

    [EnemyAction]
    public void BugW36AttackNoLoop()
    {
        skeletonAnimation.Speed = 0.7f;
        Hold(true);
        Play(AttackStart);
    }

    protected override void OnComplete(int animation)
    {
        if (animation == AttackStart)
        {
            Play(AttackLoop, loops: true);
            laserLeft.ShotLaser();
            laserRight.ShotLaser();
            this.After(laserLeft.timeCharge + laserLeft.timeLaser, beetle => beetle.Play(AttackEnd));
        }

        if (animation != AttackEnd) return;
        skeletonAnimation.Speed = 1;
        Play(Idle, loops: true);
        Hold(false);
    }

    protected override void OnDamageMark() => FireGun(0);
}

/// <summary>A black hole that jumps to a spot it has warned of, fires twice from there, and is spent.</summary>
public sealed class BugWorld40Action : EnemyAction2017
{
    public Particles? fxBlackHole;

    public override void Restart()
    {
        fxBlackHole.StopAndHide();
        base.Restart();
    }

    [EnemyAction] public void MiniBlackHoleAction() => _ = Run(IEMiniBlackHoleAction());

    [EnemyAction] public void ShootShotgun() => this.After(1, hole => hole.FireGun(1));

    [EnemyAction]
    public void DeactiveMiniBlackHole() => this.After(1, hole =>
    {
        hole.fxBlackHole.StopAndHide();
        hole.Die(EnemyKilledBy.Player);
    });

    public void SoundShoot(string clip) => SoundManager.SoundBullet(clip);

    private IEnumerator IEMiniBlackHoleAction()
    {
        var spot = new Vector2(Rng.Play.Range(-2.5f, 2.5f), Rng.Play.Range(-5f, 5f));
        BossChores.Warn(spot);
        yield return Wait.Seconds(1);
        LeavePath();
        Object.Position = spot;
        fxBlackHole.ShowAndPlay();
        yield return Wait.Seconds(2);
        FireGun(0);
    }
}
