/*
 * Drives three things that the hydra throws, which first fly as bullets and then stop to do their
 * own work. The ring sinks under repeated pulls, is pushed off by player shots and leaves a
 * diamond at an edge. The head stops at a given height and spins out shots, and the crystal bursts
 * after a set time. They are reused, so enabling or disabling resets what a flight has changed.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A ring that sinks, is knocked up by the player's shots, and turns into a diamond at an edge.</summary>
public class BossHydraDiamondCircleUltimate : Behaviour
{
    public SceneObject diamond = null!;
    public TweenScale tweenScale = null!;
    public float speed = 6, speedMax = 10, speedDrop = 1.2f;

    /// <summary>The margin at the bottom.</summary>
    public float index = 0.35f;

    private const float SecondsBetweenPulls = 0.2f;

    /// <summary>
    /// Strength of the next knock. A hit adds speed up to speedMax, so with 6 and 10 the first hit
    /// already gives 10, and a new drop sets it back to 6. speedMax must not be below speed, or
    /// Math.Clamp throws.
    /// </summary>
    private float speedTemp;
    private bool isStart, isDrop;

    private Body rigid => field ??= Object.Need<Body>();

    protected override void OnEnable()
    {
        var circleCollider2D = Object.Need<Shape>();
        tweenScale.Restart();
        (isStart, speedTemp, circleCollider2D.Enabled) = (false, speed, false);
        // Until then the ring flies as a bullet and the edges are ignored, so one thrown from near
        // an edge doesn't turn at once. Its hit area follows at 0.5 seconds.
        _ = Delay(0.35f, () =>
        {
            isStart = true;
            Get<BrxBullet>()?.StopMoving();
        });
        _ = Delay(0.5f, () => circleCollider2D.Enabled = true);
        _ = Run(StartDropFirst());
        _ = Delay(1.5f, () => Run(StartDrop()));
    }

    protected override void OnDisable() => tweenScale.Enabled = false;

    protected override void OnUpdate()
    {
        var at = Object.Position = Object.Position with { X = Math.Clamp(Object.Position.X, BossArena.Left, BossArena.Right) };
        // The sides count 0.5 before the border and the top only 0.25 beyond it, so a ring may be
        // knocked a little out of view.
        if (isStart && (at.X >= BossArena.Right - 0.5f || at.X <= BossArena.Left + 0.5f || at.Y >= BossArena.Top + 0.25f || at.Y <= BossArena.Bottom + index))
            SpawnDiamon();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) SpawnDiamon();
        if (contact.Tag != BattleTags.PlayerBullet) return;
        (speedTemp, isDrop) = (Math.Clamp(speedTemp + speed, speed, speedMax), false);
        // Falling speed is dropped first, or it would eat up part of the push. A ring already
        // rising keeps its speed.
        if (rigid.Velocity.Y < 0) rigid.Velocity = Vector2.Zero;
        rigid.Push((Object.Position - contact.Object.Position) * speedTemp * Time.Delta);
        // Must come before Despawn, as the effect is shown only for a bullet that is still active.
        Pool_EffectTriggerBullet(contact.Object);
        contact.Object.GetInParent<IShotValue>()?.Despawn();
        // Longer than the 0.2 seconds between pulls, so a running loop has time to see isDrop
        // false and end before this one sets it again.
        _ = Delay(0.5f, () => Run(StartDrop()));
    }

    public void SpawnDiamon()
    {
        // Both the edge test and the dead zone lead here, so a ring already put away must not
        // leave a second diamond.
        if (!InPlay) return;
        var left = BattlePools.EnemyPool.Spawn(diamond, Object.Position);
        // The diamond takes over the ring's damage, if both have an EnemyDamage.
        if (left.Get<EnemyDamage>() is { } touch && Get<EnemyDamage>() is { } own) touch.Damage = own.Damage;
        Object.PutAway();
    }

    public virtual void Pool_EffectTriggerBullet(SceneObject bullet)
    {
        if (bullet.ActiveInTree) Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, bullet.Position);
    }

    private IEnumerator StartDropFirst()
    {
        var pull = new Vector2(0, -1.8f * speedDrop);
        // This method has no yield, so the first pull acts at the call itself. Drop waits 0.2
        // seconds before its own first one.
        rigid.AddForce(pull);
        return Drop(() => rigid.Push(pull));
    }

    private IEnumerator StartDrop() => Drop(() => rigid.AddForce(new Vector2(0, -1.5f * speedDrop)));

    private IEnumerator Drop(Action pull)
    {
        (isDrop, speedTemp) = (true, speed);
        var wait = Wait.Seconds(SecondsBetweenPulls);
        while (true)
        {
            yield return wait.Again(SecondsBetweenPulls);
            // Checked after the wait, so a hit in between ends the loop before it pulls again.
            if (!isDrop) yield break;
            pull();
        }
    }
}

/// <summary>A head that falls to the lower third of the screen, stops there and spins out shots.</summary>
public sealed class BossHydraBulletHead : Behaviour
{
    public SceneObject transformRotate = null!;
    public BrxShotCtrl? gun;
    public float timeDelay = 0.5f;
    public TweenRotation tweenRotation = null!;
    public TweenScale tweenScale = null!;

    private const float SecondsToShrink = 0.25f;

    private bool isShoot;

    protected override void OnEnable() => isShoot = false;

    protected override void OnDisable()
    {
        (tweenRotation.Enabled, tweenScale.Enabled) = (false, false);
        (tweenRotation.Object.LocalRotation, tweenScale.Object.LocalScale) = (0, Vector2.One);
    }

    protected override void OnUpdate()
    {
        if (isShoot) return;
        var pixel = (View.ScreenSize.Y + (Rng.Play.Range(0, 5) % 2 == 0 ? 10 : -10)) / 3;
        if (Object.Position.Y >= (pixel / View.ScreenSize.Y - 0.5f) * View.Height) return;
        isShoot = true;
        Get<BrxBullet>()?.StopMoving();
        tweenScale.Restart();
        tweenRotation.Restart();
        if (gun == null) return;
        foreach (var shot in gun.m_shotList) (shot.m_shotObj as BrxSpiralNwayShot)?.m_startAngle = transformRotate.Rotation;
        _ = Delay(timeDelay, () => gun.StartIfIdle());
    }

    public void Despawn()
    {
        gun?.StopShotRoutine();
        _ = tweenScale.Object.ScaleTo(0, SecondsToShrink);
        this.After(SecondsToShrink, head => head.Object.PutAway());
    }
}

/// <summary>A crystal that flies a while, stops, and bursts into the shots of its own gun.</summary>
public sealed class BossHydraCrystalBulletHoming : Behaviour
{
    public Sprite spriteRenderer = null!;
    public BrxShotCtrl? gun;
    public SceneObject? fx_Exp;
    public float timeStartShoot = 1;

    protected override void OnEnable()
    {
        spriteRenderer.IsHidden = false;
        _ = Run(Burst());
    }

    public void DeActiveBullet() => Object.PutAway();

    private IEnumerator Burst()
    {
        yield return Wait.Seconds(timeStartShoot);
        if (gun == null)
        {
            DeActiveBullet();
            yield break;
        }
        spriteRenderer.IsHidden = true;
        Get<BrxBullet>()?.StopMoving();
        yield return Wait.Seconds(0.05f);
        Fu.SpawnExplosion(fx_Exp, Object.Position);
        yield return Wait.Seconds(0.05f);
        gun.StartIfIdle();
    }
}
