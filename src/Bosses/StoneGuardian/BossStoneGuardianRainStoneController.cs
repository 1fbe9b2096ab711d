/*
 * Runs one rain: StartRainStone shows the warning, turns on the collider, spawns stones that drop
 * by themselves, then fades out and gives the area back to the pool. The area must be placed
 * before it is started, because each stone reads the target's position as it sets out.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Marks a spot, lets stones fall on it, and goes. Whoever wants a rain takes one from a pool, places it and starts it.</summary>
public sealed class BossStoneGuardianRainStoneController : Behaviour, IDanger
{
    /// <summary>Where the stones land; they set out at the height of its parent.</summary>
    public SceneObject target = null!;
    public float speed = 5;
    public SceneObject rainStonePrefab = null!;
    public TweenAlpha tweenAlpha = null!;
    public Particles fx_Warning = null!;
    public CircleShape colliderWarning = null!;
    public int numberStoneRain = 6;

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable()
    {
        // Areas are used again, so each appearance begins with the collider off and the picture at
        // its start.
        colliderWarning.Enabled = false;
        tweenAlpha.ResetToBeginning();
    }

    public void StartRainStoneAction() => _ = Run(StartRainStone());

    /// <summary>
    /// The collider comes on at 1.5 seconds. Six stones take 0.3 to 0.9 seconds to set out, so it
    /// goes off between 2.3 and 2.9.
    /// </summary>
    public IEnumerator StartRainStone()
    {
        fx_Warning.Play();
        yield return Wait.Seconds(1.25f);
        tweenAlpha.Restart();
        _ = Delay(0.25f, () => colliderWarning.Enabled = true);
        for (var i = 0; i < numberStoneRain; i++)
        {
            GetRainStone().StartDrop(target, speed);
            yield return Wait.Seconds(Rng.Play.Range(0.05f, 0.15f));
        }

        yield return Wait.Seconds(0.75f);
        colliderWarning.Enabled = false;
        tweenAlpha.PlayReverse();
        yield return Wait.Seconds(1);
        // An area that the pool does not take back is only switched off.
        if (!BattlePools.ExplosionPool.Despawn(Object)) Object.Active = false;
    }

    public BossStoneGuardianRainStoneElement GetRainStone() => BattlePools.ExplosionPool.Spawn(rainStonePrefab).Need<BossStoneGuardianRainStoneElement>();

    /// <summary>
    /// Adds the circle even while the collider is off, so the danger is known during the warning.
    /// </summary>
    public void MarkDanger(List<DangerZone> zones) => zones.Add(DangerZone.Circle(colliderWarning.Middle, colliderWarning.Radius));
}

/// <summary>One stone of a rain.</summary>
public sealed class BossStoneGuardianRainStoneElement : Behaviour
{
    public TweenAlpha tweenAlpha = null!;
    public SceneObject? fx_stoneDestroy;

    private const float LongestFall = 5;

    protected override void OnEnable()
    {
        tweenAlpha.ResetToBeginning();
        // A limit for a stone whose fall does not finish.
        _ = Delay(LongestFall, () => Pools.Return(Object));
    }

    public void StartDrop(SceneObject target, float speed)
    {
        // Scatters stones up to 1 to each side. The start takes this x and the height of the
        // target's parent, so the stone falls straight down; the target needs a parent.
        var end = target.Position + new Vector2(Rng.Play.Range(-1f, 1f), Rng.Play.Range(-1f, 1f));
        (Object.Position, Object.Rotation) = (end with { Y = target.Parent!.Position.Y }, Rng.Play.Range(0, 360));
        _ = Delay(0.06f, () => tweenAlpha.Restart());
        // A speed of 5 becomes 4.5 to 9.5, so the stones land apart.
        _ = Object.MoveTo(end, 1).BySpeed(speed + Rng.Play.Range(-0.5f, 4.5f)).Ease(Ease.InCubic).After(0.075f).WhenDone(() =>
        {
            // The effect comes first, while the stone still lies where it landed.
            Effect(Object);
            Pools.Return(Object);
        });
    }

    public void Effect(SceneObject place) => Fu.SpawnExplosion(fx_stoneDestroy, place.Position);
}
