/*
 * Bullets that end by turning into something else: a blast, a volley, a web, a diamond, falling
 * stones or a ring. A timer started on enabling, a contact or a check in each frame sets off the
 * change, and the bullet is then stopped or released. BossScorpionBallAccel is itself the bullet,
 * while the other behaviours act on the bullet of their object. What one flight changes is set
 * back in OnEnable, because the same object can fly again.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>After a time, or at a touch, it explodes into a blast that hurts, or fires guns, or both.</summary>
public sealed class BulletEnemyShootAndExplore : Behaviour
{
    public bool isExplore;
    public bool isExploreByTime;
    public float timeDelayExplore;
    public bool isExploreByTag;
    public string[] tag = [];
    public SceneObject? fx_Explore;
    public bool isShootBullet;
    public float timeDelayShootBullet;
    public BrxShotCtrl[] brxShots = [];

    private BrxBullet _bullet = null!;
    /// <summary>
    /// Tells the blast whether the guns have had their turn. With the blast after 1 second and the
    /// guns after 2, the blast leaves the bullet in play for them; with the times swapped, the
    /// blast releases it.
    /// </summary>
    private bool _hasFired;

    protected override void OnWake() => _bullet = Object.Need<BrxBullet>();

    protected override void OnEnable()
    {
        _hasFired = false;
        // The walls are needed only when touching one can set this off.
        if (isExploreByTag && (tag.Contains(BattleTags.Bound) || tag.Contains(BattleTags.BoundHorizontal))) ReflectWalls.Raise();
        if (isExplore && isExploreByTime) _ = Run(StartExplore(timeDelayExplore));
        if (isShootBullet) _ = Run(StartShoot(timeDelayShootBullet));
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!isExploreByTag || !tag.Contains(contact.Tag)) return;
        _bullet.StopMoving();
        // Drops the timed blast and volley that OnEnable may have started, or they would come a
        // second time after the touch. Both are then run again without delay; the blast comes at a
        // touch even when isExplore is off.
        StopAll();
        _ = Run(StartExplore(0));
        if (isShootBullet) _ = Run(StartShoot(0));
    }

    /// <summary>One that fires after its blast stays until its template calls this.</summary>
    public void Despawn() => _bullet.Release();

    private IEnumerator StartExplore(float seconds)
    {
        yield return Wait.Seconds(seconds);
        var blast = Fu.SpawnExplosion(fx_Explore, Object.Position);
        // The blast hurts as much as the bullet did, so the damage is read before the bullet can
        // be released. Without an EnemyDamage to read, only the error is logged and the blast
        // keeps what it has.
        if (_bullet is not BrxBulletEnemy { enemyDamage: { } own }) Log.Error($"{Object.Name} is no enemy bullet: its blast has no damage to take over");
        else if (blast != null) blast.GetOrAdd<EnemyDamage>().Damage = own.Damage;
        _bullet.StopMoving();
        if (!isShootBullet || _hasFired) Despawn();
    }

    private IEnumerator StartShoot(float seconds)
    {
        yield return Wait.Seconds(seconds);
        _bullet.StopMoving();
        _hasFired = true;
        foreach (var gun in brxShots) gun.StartIfIdle();
    }
}

/// <summary>The burst of a boss's bullet, when it is shot down or its time has come.</summary>
public sealed partial class BulletExploreBossW36 : Behaviour
{
    /// <summary>Bursts by itself.</summary>
    public bool isBossW37;
    public float timeDelay;
    public SceneObject? fxExplore;
    public BrxShotCtrl gun = null!;

    /// <summary>
    /// The pending switch-off of the light. It is stopped at each new burst, so that a burst 0.6
    /// seconds after another stays lit for its own full second.
    /// </summary>
    private Routine? _flash;

    protected override void OnEnable()
    {
        fxExplore.Show(false);
        if (isBossW37) _ = Run(StartShootBoss37());
    }

    public void StartShoot()
    {
        if (!Object.ActiveInTree) return;
        fxExplore.Light();
        _flash?.Stop();
        _flash = Delay(1, () => fxExplore.Show(false));
        gun.StartIfIdle();
    }

    public void Despawn() => this.ReleaseOwnBullet();

    public void SoundShoot(string clip) => SoundManager.SoundBossAction(clip);

    private IEnumerator StartShootBoss37()
    {
        yield return Wait.Seconds(timeDelay);
        yield return null;
        StartShoot();
    }
}

/// <summary>A thread of silk: after a moment it becomes a web where it is, which catches the player's shots.</summary>
public abstract class SilkThread(float soonest, float latest) : Behaviour
{
    private float _secondsLeft;

    protected override void OnEnable() => SetSick();

    protected override void OnUpdate()
    {
        // The time runs down first, and the bullet is looked up only once it is used up. A thread
        // without a BrxBullet never becomes a web.
        if ((_secondsLeft -= Time.Delta) > 0 || Get<BrxBullet>() is not { } bullet) return;

        Pool_Boss4SpiderSilk(Object);
        bullet.Release();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        // Leaving the field ends the thread without a web.
        if (contact.Tag == BattleTags.DeadZone) _ = BattlePools.ExplosionPool.Despawn(Object);
    }

    public void SetSick() => _secondsLeft = Rng.Play.Range(soonest, latest);

    public virtual void Pool_Boss4SpiderSilk(SceneObject bulletTrans) => this.BurstInto(EffectList.Instance?.FXBoss4SpiderSilk, bulletTrans.Position);
}

/// <summary>Any enemy's thread.</summary>
public sealed class SpiderBlueBullet() : SilkThread(0.8f, 1.5f);

/// <summary>A crystal that leaves a diamond where it meets a wall.</summary>
public sealed class BulletCrytalShootBossHydra : Behaviour
{
    public SceneObject bossHydraDiamondCircle = null!;

    protected override void OnEnable() => ReflectWalls.Raise();

    protected override void OnTriggerEnter(Contact contact)
    {
        // A contact while it is out of play leaves no diamond.
        if (!InPlay || !ReflectWalls.IsWall(contact.Object)) return;
        _ = BattlePools.ItemPool.Spawn(bossHydraDiamondCircle, Object.Position);
        this.ReleaseOwnBullet();
    }
}

/// <summary>At a wall it drops off the screen, and throws up stones that rain down.</summary>
public sealed class BulletSkill5Controller_BossTksgiving : Behaviour
{
    public EnemyDamage enemyDamage = null!;
    public string tagBounchVertical = "";
    [SoundName] public string soundBounce = "";
    public int GravityBullets = 5;

    // All of it is below the screen then.
    private const float Floor = -8.8f;

    protected override void OnEnable() => ReflectWalls.Raise();

    protected override void OnTriggerEnter(Contact contact)
    {
        // An empty tagBounchVertical turns the whole reaction off.
        if (tagBounchVertical.Length == 0 || contact.Tag != tagBounchVertical) return;
        Get<BrxBullet>()?.StopMoving();
        // Its own flight has been stopped above, so that only this move carries it. It stays in
        // play for the 2 seconds of the fall and is released at the end.
        _ = Object.MoveTo(Object.Position with { Y = Floor }, 2).Ease(Ease.Linear).WhenDone(() => this.ReleaseOwnBullet());
        // The side of the wall is read from the sign of its X: a wall at -3 throws the stones to
        // the right, back into the field.
        for (var i = 0; i < GravityBullets; i++) Throw(fromLeft: contact.Object.Position.X < 0);
        SoundManager.SoundBullet(soundBounce);
    }

    private void Throw(bool fromLeft)
    {
        var across = fromLeft ? Rng.Play.Range(0.1f, 1) : Rng.Play.Range(-1, 0.1f);
        var up = Rng.Play.Range(0.1f, 1);
        // Direction and strength are drawn separately: across 0.5 and up 0.8 with strength 20 give
        // a push of (10, 16). The stones carry this bullet's damage.
        MeteorPool.Throw(Object.Position, new Vector2(across, up) * Rng.Play.Range(17, 27), enemyDamage.Damage);
    }
}

/// <summary>A ball that bursts into a ring at the screen's edge or at the ship.</summary>
public class BossScorpionBallAccel : BrxBulletEnemy
{
    public BrxShotCtrl? gunExp;
    public SceneObject? fx_exp;
    public Shape? colliderExp;
    [SoundName] public string soundShoot = "";

    public bool isExp { get; private set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        isExp = false;
        // The wider hurt of the burst stays off until Explosion switches it on.
        if (colliderExp != null) colliderExp.Enabled = false;
    }

    protected override void OnUpdate() => CheckColliderBorder();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.Ship) Explosion();
    }

    public void CheckColliderBorder()
    {
        if (!View.Holds(Object.Position)) Explosion();
    }

    public void Explosion()
    {
        // The ball stays in play for 0.2 seconds after bursting, and OnUpdate goes on checking the
        // edge meanwhile. Without isExp, a ball beyond the edge would burst again in each of those
        // frames.
        if (isExp || !isActive) return;
        isExp = true;
        _ = Fu.SpawnExplosion(fx_exp, Object.Position);
        if (colliderExp != null) colliderExp.Enabled = true;
        SoundManager.SoundBossAction(soundShoot);
        gunExp?.StartShotRoutine();
        _ = Delay(0.2f, Release);
    }

    /// <summary>How many bullets its ring has.</summary>
    public void UpdateBullet(int number)
    {
        // Sets only the first shot of the gun, and does nothing unless that is a BrxNwayShot. The
        // angle is a whole-number division: 8 bullets stand 45 degrees apart, 7 stand 51 apart.
        // Zero is caught because dividing by it would throw.
        if (gunExp is { m_shotList: [{ m_shotObj: BrxNwayShot ring }, ..] })
            (ring.m_wayNum, ring.m_bulletNum, ring.m_betweenAngle) = (number, number, number == 0 ? 0 : 360 / number);
    }
}
