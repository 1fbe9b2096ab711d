/*
 * Grows a glow on a fly from a pooled effect that can outlive it. The fly's trick spawns the glow
 * as its child 0.1 seconds after being enabled, and SetDataStart waits another 0.1 before the
 * scale tween and the particles run. SetupWhenEnemyDie moves the glow to the pool's holder and
 * turns it into a falling trigger.
 */
namespace Quorvel.Game.Combat;

/// <summary>An energy fly: a glow grows on it, and stays behind when it is shot down.</summary>
public sealed class EnemyAction_305Nhangnangluong : EnemyTrick
{
    protected override void OnEnable() => _ = Delay(0.1f, () => Pool_FxBonangluong(Object));

    public void Pool_FxBonangluong(SceneObject enemy)
    {
        if (EffectList.Instance?.FXEnemy305Nhangnangluong is { } glow)
            BattlePools.ExplosionPool.Spawn(glow, parent: enemy).Need<Enemy305NhangnangluongFX>().SetDataStart();
    }
}

/// <summary>The fly's glow. Set free, it sinks through the screen.</summary>
public sealed class Enemy305NhangnangluongFX : Behaviour
{
    public TweenScale tweenScaleIns = null!;
    public Particles particleSystemIns = null!;
    public float speedFxMoveDown = 1.5f;

    public bool startMoveDown { get; private set; }

    private Shape Area => field ??= Object.Need<Shape>();

    protected override void OnEnable()
    {
        (startMoveDown, Area.Enabled) = (false, false);
        // A pooled glow comes back as its last life left it, so movement, collider and scale are
        // all set back here.
        tweenScaleIns.ResetToBeginning();
    }

    protected override void OnUpdate()
    {
        if (startMoveDown) Object.Position -= Vector2.UnitY * speedFxMoveDown * Time.Delta;
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        // The ship gets a pop as well as the despawn; the dead zone only takes the glow away.
        if (contact.Tag == BattleTags.Ship) Pool_EffectEnemyDie();
        if (contact.Tag is BattleTags.DeadZone or BattleTags.Ship) Despawn();
    }

    public void SetDataStart() => _ = Delay(0.1f, () =>
    {
        tweenScaleIns.Restart();
        particleSystemIns.Play();
    });

    public void SetupWhenEnemyDie()
    {
        Object.SetParent(BattlePools.ExplosionPool.Holder);
        // A start still pending from SetDataStart would otherwise replay the tween after the jump
        // to its end.
        StopAll();
        tweenScaleIns.JumpToEnd();
        (startMoveDown, Area.Enabled) = (true, true);
    }

    public void Despawn() => Pools.Return(Object);

    public void Pool_EffectEnemyDie() => Aiming.Pop(Object.Position);

    /// <summary>Fully grown, it throws out a few sparks.</summary>
    public void OnfinishTweenScale() => particleSystemIns.Emit(6);
}
