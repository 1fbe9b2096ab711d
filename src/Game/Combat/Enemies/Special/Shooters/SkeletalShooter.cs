/*
 * Lets animations drive the shooting: an action plays the attack, a mark inside it fires a gun,
 * and its completion leads to the next animation or back to idle. SkeletalShooter wires both rig
 * events on waking and leaves to its subclasses the attack's name and the answer to the mark. The
 * spiral shooter chains three animations and stays in the middle one until its guns are silent.
 * The swarm shooter stands apart: it fires directly and uses its rig for skins.
 */
namespace Quorvel.Game.Combat;

/// <summary>A shooter whose rig times its shots. Between them it idles, and now and then stirs.</summary>
public abstract partial class SkeletalShooter : EnemyAction2017
{
    /// <summary>The mark in its animation that fires.</summary>
    public string targetEventName = "damage";
    public bool isHasAnimReact = true;

    /// <summary>
    /// Seconds is drawn once per Restart and serves for each later stir; Since moves on with each
    /// one.
    /// </summary>
    private (double Since, int Seconds) _react;

    protected Rig Skeleton => field ??= Object.GetInChildren<Rig>(alsoInactive: true)!;

    protected abstract string AttackAnimation { get; }

    protected override void OnWake()
    {
        base.OnWake();
        Skeleton.Completed += play => OnCompleted(play.Name);
        Skeleton.Marked += told =>
        {
            if (told.Mark == targetEventName) OnDamageMark(told.Play.Name);
        };
    }

    public override void Restart()
    {
        _react = (Time.Now, Rng.Play.Range(3, 5));
        Skeleton.Play("idle", loops: true);
        base.Restart();
    }

    [EnemyAction] public void ShootNewSpine() => Skeleton.Play(AttackAnimation);

    [EnemyAction]
    public void NewSpinePauseAndShoot()
    {
        if (isDoActionWhenDoPath) StopAndShoot();
    }

    [EnemyAction]
    public void NewSpinePauseAndShootLoop(float timeDelay)
    {
        if (!FirstTime(nameof(NewSpinePauseAndShootLoop))) return;
        // The first attack skips the isDoActionWhenDoPath check that the later ones make.
        StopAndShoot();
        _ = Every(timeDelay, NewSpinePauseAndShoot);
    }

    protected abstract void OnDamageMark(string animation);

    protected virtual void OnCompleted(string animation)
    {
        // Releases the mover that StopAndShoot stopped, so a subclass's attack has to end in one
        // of these two animations or the shooter stays put.
        if (animation is "attack" or "attack_end") M_SplineMove.Resume();
        if (animation != "idle") Skeleton.Play("idle", loops: true);
        else if (isHasAnimReact && Time.Now - _react.Since >= _react.Seconds)
        {
            // Reached only when a round of idle ends: with 3 s drawn and an idle of 2 s, it stirs
            // after 4 s.
            _react.Since = Time.Now;
            Skeleton.Play("react");
        }
    }

    private void StopAndShoot()
    {
        M_SplineMove.Pause();
        ShootNewSpine();
    }
}

/// <summary>Fires its first gun at the mark of its attack.</summary>
public sealed class EnemyNewSpine : SkeletalShooter
{
    protected override string AttackAnimation => "attack";

    protected override void OnDamageMark(string animation)
    {
        if (animation == AttackAnimation) FireGun(0);
    }
}

/// <summary>Opens, whirls while one of its guns fires, and closes.</summary>
public sealed class EnemyNewSpineSpiral : SkeletalShooter
{
    private const string Whirl = "attack_loop";

    private bool _isShot;

    protected override string AttackAnimation => "attack_start";

    public override void Restart()
    {
        _isShot = false;
        base.Restart();
    }

    public void ChangeAnimEndShot()
    {
        Skeleton.Play("attack_end");
        _isShot = false;
    }

    protected override void OnDamageMark(string animation)
    {
        // The whirl loops and can pass its mark in each round; only the first mark may fire.
        if (animation != Whirl || _isShot) return;
        _isShot = true;
        FireGun(Rng.Play.Range(0, gunCtrlList.Count));
    }

    /// <summary>
    /// The ends of start and whirl are kept from the base, which would answer them with idle. The
    /// whirl goes on until a shot has been fired and no gun is shooting.
    /// </summary>
    protected override void OnCompleted(string animation)
    {
        if (animation == AttackAnimation) Skeleton.Play(Whirl, loops: true);
        else if (animation != Whirl) base.OnCompleted(animation);
        else if (_isShot && !gunCtrlList.Exists(static gun => gun.shooting)) ChangeAnimEndShot();
    }
}

/// <summary>One of a swarm: fires without a gesture, and comes in several skins.</summary>
public sealed partial class NhangRuoiMuoiAction : EnemyAction2017
{
    private Rig skeletonAnimation => field ??= Object.GetInChildren<Rig>(alsoInactive: true)!;

    public override void Restart()
    {
        // Spreads the skins by Index: with 3 skins, index 4 wears skin 1. Max keeps a rig without
        // skins from causing a division by zero.
        SetSkinEnemy(Index % Math.Max(1, GetNumSkin()));
        base.Restart();
    }

    [EnemyAction]
    public void ShootNewSpine()
    {
        if (enemyInScreen) FireGun(0);
    }

    [EnemyAction] public void ShootLoopNewSpine(float timeLoop) => LoopOnce(nameof(ShootLoopNewSpine), timeLoop, ShootNewSpine);

    /// <summary>Beyond the last skin it wears none.</summary>
    [EnemyAction] public void SetSkinEnemy(int indexSkin) => skeletonAnimation.Skin = skeletonAnimation.Figure.Skins.ElementAtOrDefault(indexSkin) ?? "";

    public int GetNumSkin() => skeletonAnimation.Figure.Skins.Count();
}

/// <summary>An archer: the common loops under names of its own.</summary>
public sealed class EnemyBulletArrowAction : EnemyAction2017
{
    [EnemyAction] public void StartActionShootLoop(float timeLoop) => ShootLoop(timeLoop);

    [EnemyAction] public void StartActionPauseAndShootLoop(float timeLoop) => PauseAndShootLoop(timeLoop);
}
