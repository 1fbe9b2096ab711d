/*
 * Moves a spider in two stages: OnUpdate carries it until View.Holds answers false, and Dive later
 * turns it, takes it to a fixed goal and sets off the blast. Release begins an attack by placing
 * the spider and setting a delayed call of AttackingPlayer, which starts Dive. isSpiderMoving
 * keeps OnUpdate from moving the spider during Dive, and playerPos tells MarkDanger where the
 * blast will be.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A bomb on legs: it runs to an edge, waits, walks to where the ship was, and explodes there.</summary>
public sealed class Boss37_BombSpiderController : Behaviour, IDanger
{
    public OrbExplodingController explodeController = null!;
    public Sprite spr = null!;

    private const float Speed = 5, Margin = 1;

    private Vector2? playerPos;

    public bool isSpiderMoving { get; private set; }

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable()
    {
        isSpiderMoving = true;
        playerPos = null;
        spr.Tint = Colour.White;
        spr.Enabled = true;
        explodeController.circleCollider2D.Enabled = true;
    }

    protected override void OnDisable()
    {
        // One that has not blown up yet falls with its queen.
        if (spr.Enabled && BossField.OwnerOf(Object) is { bossFx: true }) Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
    }

    protected override void OnUpdate()
    {
        if (!isSpiderMoving) return;
        Object.Position -= Object.Up * (Speed * Time.Delta);
        // Once this is false only OnEnable sets it back, so a stopped spider stays put.
        isSpiderMoving = View.Holds(Object.Position, -Margin);
    }

    /// <summary>Whatever it was still at is forgotten.</summary>
    public void Release(Vector2 place, float turn, float secondsToAttack)
    {
        Tweens.KillAll(Object);
        (Object.Active, Object.Rotation) = (false, turn);
        // Active was just cleared, so ShowAt runs OnEnable even for a spider still out, and its
        // flags and tint start afresh.
        Object.ShowAt(place);
        this.After(secondsToAttack, spider => spider.AttackingPlayer());
    }

    public void AttackingPlayer()
    {
        // The ship's position is read once, so Dive heads there even if the ship moves on.
        if (InPlay && BossAim.Ship is { } ship) _ = Run(Dive(ship));
    }

    public static IEnumerator TwinklingDanger(Sprite sprite, float timeTwinkling, int NOTwinkling)
    {
        for (var i = 0; i < NOTwinkling; i++)
        {
            sprite.Tint = EffectList.Instance?.colorEffect ?? Colour.White;
            yield return Wait.Seconds(timeTwinkling);
            sprite.Tint = Colour.White;
            yield return Wait.Seconds(timeTwinkling);
        }
    }

    void IDanger.MarkDanger(List<DangerZone> zones)
    {
        // Dive fills playerPos on arrival, so nothing is reported on the way.
        if (playerPos is { } goal && spr.Enabled) zones.Add(DangerZone.Circle(goal, explodeController.radiusExplode));
    }

    private IEnumerator Dive(Vector2 goal)
    {
        isSpiderMoving = false;
        yield return Object.TurnShortest(HelperWexopp.RotateLookAt(BossAim.Way(Object.Position, goal)), 0.7f).Ease(Ease.Linear);
        // Ten blinks of 2 × 0.1 seconds last 2 seconds, as long as the move they run beside.
        _ = Run(TwinklingDanger(spr, 0.1f, 10));
        yield return Object.MoveTo(goal, 2).Ease(Ease.Linear);
        playerPos = goal;
        yield return TwinklingDanger(spr, 0.05f, 20);
        explodeController.Explode();
    }
}
