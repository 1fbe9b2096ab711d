/*
 * Raises tails at the place where the ship stood when the skill was cast. The boss warns, reserves
 * a tail from its pool and switches it on a second later; from there the tail runs itself through
 * its poses. The end of each pose chooses the next step, and the collider is on only while the
 * tail stands. A tail shot down sinks, explodes, fires its gun and switches itself off.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The sand worm: its tails rise where the ship was, and stay until they are shot.</summary>
public sealed class BossWorld47Action : PhaseBaseBossPowerUp
{
    /// <summary>Tails that were warned of and have not risen yet.</summary>
    private readonly List<SceneObject> _coming = [];

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        // Drops the tails still waiting from an earlier life.
        _coming.Clear();
        ReflectWalls.Raise();
    }

    public void Skill6_SpawnTail()
    {
        // Without a ship there is no place to aim at, so the cast does nothing.
        if (BossAim.Ship is not { } place) return;
        BossChores.Warn(place);
        SoundManager.SoundPlayer_WarnigBoss();
        // The waiting tails go along with the request: they are still switched off, and that alone
        // doesn't show that they are taken.
        _coming.Add(Object.Need<MeteorPool>().GetPooledObject(_coming));
        _coming[^1].Position = place;
        // Each cast waits the same second, so the tails rise in the order they were added and
        // index 0 is the right one. Casts at 0 and 0.5 seconds rise at 1 and 1.5. A delay that
        // varied would break this.
        this.After(1, worm =>
        {
            worm._coming[0].Active = true;
            worm._coming.RemoveAt(0);
        });
    }
}

public sealed class BossWorld47Collision() : TierCollision(flashes: false);

/// <summary>A tail: it rises, stands, and when it is shot down sinks with a parting ring. It counts for no kill.</summary>
public sealed class TailController_BossW47 : EnemyCollisionBase
{
    public Rig skeletonAnimation = null!;
    public BrxShotCtrl gun = null!;

    private const int Down = 0, Idle = 1, Fx = 2, Up = 3;

    private Shape _collider = null!;

    public override bool IsPart => true;

    /// <summary>
    /// The tail's baseEnemy has to be an EnemyAction2017, or the cast throws.
    /// </summary>
    private EnemyAction2017 tailObj => (EnemyAction2017)baseEnemy;

    protected override void OnWake()
    {
        base.OnWake();
        _collider = Object.Need<Shape>();
        skeletonAnimation.Completed += play => OnComplete(play.Clip?.Index);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // The tail can't be hit while it rises; PlayAnimIdle turns the collider on.
        _collider.Enabled = false;
        this.After(Time.StepSeconds, tail => tail.PlayAnim());
    }

    public void PlayAnim()
    {
        // Done at each rise, because the same tail is used again after it was shot down.
        tailObj.GetDataNew();
        tailObj.FillWithoutTurn();
        PlayAnimUp();
        PlayAnimFx();
    }

    public void PlayAnimDown()
    {
        // Turned off at once, so that shots pass through the tail while it sinks.
        _collider.Enabled = false;
        Play(Down);
    }

    public void PlayAnimIdle()
    {
        _collider.Enabled = true;
        Play(Idle, loops: true);
    }

    /// <summary>
    /// Plays on track 1, so the poses on track 0 change without ending it.
    /// </summary>
    public void PlayAnimFx() => Play(Fx, loops: true, track: 1);

    public void PlayAnimUp() => Play(Up);

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!IsOpen) return;
        tailObj.currentHP -= BeforeTakeDamage(damage);
        tailObj.enemyHpBarIns?.ChangeHPBar(tailObj.currentHP, tailObj.maxHP);
        // Anything below 1 counts as shot down, so a remainder of 0.5 is enough to sink it.
        if (tailObj.currentHP < 1) PlayAnimDown();
        else SoundManager.SoundBullet_Enemy();
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => _ = Fu.SpawnExplosion(tailObj.dieExplosion ?? EffectList.Instance?.EnemyDie, Object.Position);

    private void Play(int animation, bool loops = false, int track = 0) => skeletonAnimation.Show(skeletonAnimation.Figure.Clips[animation], loops, track);

    /// <summary>
    /// Up leads to the standing pose and Down to the end. Idle and Fx fall through both tests, and
    /// so does a play without a clip, whose index is null.
    /// </summary>
    private void OnComplete(int? animation)
    {
        if (animation == Up) PlayAnimIdle();
        if (animation != Down) return;
        Pool_EffectDie();
        gun.StartIfIdle();
        Object.Active = false;
    }
}
