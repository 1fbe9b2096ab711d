/*
 * Holds the crystals that the hydra leaves behind and the ways they burst. HydraCrystal finds the
 * owning boss on each enabling and picks the gun for its phase. BossHydraDiamon waits for the
 * laser to call Shoot_Step1, BossHydraDiamondCircle for the thunder to call AwaitBolt and then
 * ExpCircle, and EnemyDiamond runs its own countdown. The first two enter static lists when shown,
 * which is how the weapons find them. Crystals are put away and shown again, so OnEnable has to
 * restore whatever a burst has changed.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A crystal that the hydra leaves lying about. It has a gun for each of the first three phases.</summary>
public abstract class HydraCrystal : Behaviour
{
    public Sprite? sprAnim;

    protected BossAction? bossHydraAction { get; private set; }

    protected bool IsThundering => bossHydraAction is IThunderBoss { isUltiThunder: true };

    protected override void OnEnable()
    {
        // Looked up anew each time, since a reused crystal may have another owner. It may be null,
        // and the code below allows for that.
        bossHydraAction = BossField.OwnerOf(Object, "Boss9");
        if (sprAnim != null) (sprAnim.Tint, sprAnim.IsHidden) = (Colour.White, false);
        if (Pools.IsOut(Object)) bossHydraAction?.Own(Object);
    }

    public virtual void DeActive() => Object.PutAway();

    /// <summary>
    /// Phase 0 takes gun 0 and phase 2 takes gun 2; any other phase, or no boss at all, takes gun
    /// 1. If the array is too short nothing fires, as with phase 2 and only two guns.
    /// </summary>
    protected void FirePhaseGun(BrxShotCtrl[] guns) => guns.ElementAtOrDefault(bossHydraAction?.phaseBoss switch { 0 => 0, 2 => 2, _ => 1 })?.StartIfIdle();

    /// <summary>One that sticks in a wall points away from the middle.</summary>
    protected void FaceOutwards() => HelperWexo.LookAtToDirection(Object.Position, Object, 200);
}

/// <summary>A bomb diamond: it waits for the laser, blinks, and bursts into shots.</summary>
public class BossHydraDiamon : HydraCrystal
{
    public BrxShotCtrl[] gun = [];
    public SceneObject? particleSystem_Exp;
    public Particles? fx_Start;

    /// <summary>Those that are shown.</summary>
    public static List<BossHydraDiamon> listDiamond { get; } = [];

    /// <summary>Those that were shown since the last laser.</summary>
    public static List<SceneObject> listDiamondObj { get; } = [];

    /// <summary>
    /// Stays true after the diamond is put away and is cleared when it is shown again. The laser
    /// skips diamonds that have it set.
    /// </summary>
    public bool IsSetOff { get; private set; }

    /// <summary>
    /// The W16 class hides the static lists with new, which does not redirect code in this class.
    /// Only this override makes its diamonds register in their own lists.
    /// </summary>
    protected virtual (List<BossHydraDiamon> Shown, List<SceneObject> Objects) Registry => (listDiamond, listDiamondObj);

    private CircleShape circleCollider2D => field ??= Object.Need<CircleShape>();

    protected override void OnEnable()
    {
        base.OnEnable();
        fx_Start?.Play();
        (IsSetOff, circleCollider2D.Radius) = (false, 0.8f);
        // For the first second it is unseen and can't be touched, with only fx_Start playing. It
        // is registered at once all the same, so a laser can already choose it.
        SetSolid(false);
        Registry.Shown.Add(this);
        // Objects is not trimmed on disabling, so a diamond shown twice before the list is cleared
        // would otherwise be entered twice.
        if (!Registry.Objects.Contains(Object)) Registry.Objects.Add(Object);
        this.After(1, diamond => diamond.SetSolid(true));
    }

    protected override void OnDisable() => Registry.Shown.Remove(this);

    /// <summary>Sets it off, once.</summary>
    public void Shoot_Step1()
    {
        // The laser works from a copy of the list, so it may reach a diamond that has been put
        // away since. IsSetOff is set before the routine starts, so a second call does nothing.
        if (IsSetOff || !InPlay) return;
        IsSetOff = true;
        _ = Run(PoolExplosiveSmall());
    }

    /// <summary>No laser will come for it.</summary>
    public void Crumble()
    {
        // The burst is shown only for a diamond still in play, but putting away is asked for in
        // both cases.
        if (InPlay) Fu.SpawnExplosion(particleSystem_Exp, Object.Position);
        DeActive();
    }

    public void Shoot_Step2()
    {
        if (gun.Length == 0) return;
        // The picture and the hit area go, but the object stays in play while its gun shoots. The
        // laser puts it away later through HideIfSpent.
        SetSolid(false);
        FirePhaseGun(gun);
    }

    private IEnumerator PoolExplosiveSmall()
    {
        yield return BossParts.Flicker(sprAnim, 0.15f);
        yield return Wait.Seconds(0.25f);
        Fu.SpawnExplosion(particleSystem_Exp, Object.Position);
        Shoot_Step2();
    }

    private void SetSolid(bool isSolid)
    {
        circleCollider2D.Enabled = isSolid;
        sprAnim?.IsHidden = !isSolid;
    }
}

public sealed class BossW16DiamondNew : BossHydraDiamon
{
    public static new List<BossHydraDiamon> listDiamond { get; } = [];

    public static new List<SceneObject> listDiamondObj { get; } = [];

    protected override (List<BossHydraDiamon> Shown, List<SceneObject> Objects) Registry => (listDiamond, listDiamondObj);
}

/// <summary>A crystal in a wall, which the thunder bursts into a growing circle.</summary>
public class BossHydraDiamondCircle : HydraCrystal, IDanger
{
    public Particles? fx_Circle;
    public TweenScale tweenScale_Obj = null!;
    public SceneObject? fx_Exp;

    /// <summary>It melts when no thunder has come for so long.</summary>
    public float SecondsToStay = 24;

    /// <summary>
    /// The radius grows by a tenth of this per step, so 11 steps of 0.15 lead to 1.65, and
    /// MarkDanger marks that full size from the start.
    /// </summary>
    private const float Range = 1.5f;
    private const int GrowthSteps = 11;

    private float _secondsToMelt, _secondsToBurst;

    public static List<BossHydraDiamondCircle> listDiamondCircle { get; } = [];

    public static List<SceneObject> listDiamondCircleObj { get; } = [];

    public CircleShape circleCollider2D => field ??= Object.Need<CircleShape>();

    protected virtual (List<BossHydraDiamondCircle> Shown, List<SceneObject> Objects) Registry => (listDiamondCircle, listDiamondCircleObj);

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable()
    {
        base.OnEnable();
        FaceOutwards();
        tweenScale_Obj.Restart();
        (circleCollider2D.Radius, circleCollider2D.Enabled) = (0.4f, false);
        // OnDisable takes it out of Shown again, so the thunder must copy the list before it
        // strikes.
        Registry.Shown.Add(this);
        if (!Registry.Objects.Contains(Object)) Registry.Objects.Add(Object);
        this.After(0.25f, circle => circle.circleCollider2D.Enabled = true);
        _secondsToMelt = SecondsToStay;
    }

    protected override void OnUpdate()
    {
        // AwaitBolt winds this back to SecondsToStay, so that a chosen circle doesn't melt before
        // its bolt arrives.
        if ((_secondsToMelt -= Time.Delta) <= 0) DeActive();
    }

    protected override void OnDisable()
    {
        Registry.Shown.Remove(this);
        tweenScale_Obj.Enabled = false;
    }

    /// <summary>The thunder has chosen it: it is harmless until the bolt comes.</summary>
    public void AwaitBolt()
    {
        _secondsToMelt = SecondsToStay;
        circleCollider2D.Enabled = false;
    }

    public void ExpCircle(float shootingTime)
    {
        _ = Run(PoolExplosiveSmall());
        // A negative time counts as 0. With 2, the burst comes 0.25 + 2 + 0.5 = 2.75 seconds after
        // this call.
        _secondsToBurst = MathF.Max(0, shootingTime);
        this.After(0.25f, circle =>
        {
            (circle.circleCollider2D.Enabled, circle.circleCollider2D.Radius) = (true, 0);
            circle.ScaleCollider();
            circle.fx_Circle?.Play();
            circle.After(circle._secondsToBurst + 0.5f, grown => grown.SpawnFx_Exp());
        });
    }

    public override void DeActive()
    {
        fx_Circle?.Stop();
        base.DeActive();
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (IsThundering) zones.Add(DangerZone.Circle(Object.Position, Range * GrowthSteps / 10));
    }

    private IEnumerator PoolExplosiveSmall() => BossParts.Flicker(sprAnim, 0.2f, () => IsThundering);

    // A tenth of its range at a time, until it is past it.
    private void ScaleCollider() => this.After(0.25f, circle =>
    {
        // The limit lies half a step short of the last one, at 1.575, so rounding can't add or
        // drop a step: 1.5 after ten steps goes on, 1.65 after eleven stops.
        if ((circle.circleCollider2D.Radius += Range / 10) < Range * (GrowthSteps - 0.5f) / 10) circle.ScaleCollider();
    });

    private void SpawnFx_Exp()
    {
        Fu.SpawnExplosion(fx_Exp, Object.Position);
        this.After(0.2f, circle => circle.DeActive());
    }
}

public sealed class BossW16DiamondCircle : BossHydraDiamondCircle
{
    public static new List<BossHydraDiamondCircle> listDiamondCircle { get; } = [];

    public static new List<SceneObject> listDiamondCircleObj { get; } = [];

    protected override (List<BossHydraDiamondCircle> Shown, List<SceneObject> Objects) Registry => (listDiamondCircle, listDiamondCircleObj);
}

/// <summary>What a falling ring leaves at the edge: it counts down, blinks and bursts.</summary>
public class EnemyDiamond : HydraCrystal, INeverLinked
{
    public int timeCountDown = 3;
    public SceneObject? fx_Exp;
    public BrxShotCtrl[] gun = [];

    private const int SecondsOfOvertime = 2;

    /// <summary>
    /// When false, no time limit puts the crystal away after its burst.
    /// </summary>
    protected virtual bool TimesOut => true;

    protected override void OnEnable()
    {
        base.OnEnable();
        if (bossHydraAction == null) FaceOutwards();
        _ = Run(StartCountDownTime());
    }

    private IEnumerator StartCountDownTime()
    {
        // Taken before the countdown, so that waiting and blinking count against it. Started at 10
        // with a countdown of 3, the limit is 15; if the burst ends at 16, the difference is -1
        // and the crystal goes after a single step.
        var limit = Time.Now + timeCountDown + SecondsOfOvertime;
        yield return BossParts.UnslowedSeconds(timeCountDown);
        yield return PoolExplosiveSmall();
        // The limit waits for the burst, as the blinking alone is longer than the overtime, and for the thunder's bolt, which would strike nothing.
        if (TimesOut && !IsThundering) _ = Delay(MathF.Max(Time.StepSeconds, (float)(limit - Time.Now)), DeActive);
    }

    private IEnumerator PoolExplosiveSmall()
    {
        yield return BossParts.Flicker(sprAnim, 0.35f, () => IsThundering);
        // Thunder cancels the burst: the crystal stays as it is, and the caller sets no limit
        // either.
        if (IsThundering) yield break;
        Fu.SpawnExplosion(fx_Exp, Object.Position);
        yield return Wait.Seconds(0.15f);
        // Under a boss, only a crystal that is also a BossHydraDiamondCircle shoots. Without a
        // boss, having a gun is enough. The others are put away here.
        if (gun.Length > 0 && (bossHydraAction == null || Get<BossHydraDiamondCircle>() != null)) FirePhaseGun(gun);
        else DeActive();
    }
}

public sealed class EnemyDiamondNew : EnemyDiamond
{
    protected override bool TimesOut => false;
}
