using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A ring of small shields that follows its ship loosely.</summary>
public sealed class Aircraft3RavuDeDozeShield : Behaviour
{
    public Aircraft3RavuDeDozeShieldElement[] aircraft3RavuDeDozeShields = [];
    public float element_exploreRadius = 3;
    public float speed = 9;

    private Aircraft? _ship;

    protected override void OnLateUpdate()
    {
        if (_ship is { InPlay: true }) Object.Position = Maths.Lerp(Object.Position, _ship.Object.Position, MathF.Min(1, Time.Delta * speed));
    }

    public void ActiveShield(ShipModel ship, int element_maxHP, GunPower powerAutoSkill)
    {
        _ship = ship;
        ship.SetFree(Object, ship.Object.Position);
        foreach (var element in aircraft3RavuDeDozeShields) element.Rise(ship, element_maxHP, powerAutoSkill, element_exploreRadius);
    }

    public void ExploreAllShield()
    {
        foreach (var element in aircraft3RavuDeDozeShields) element.Explore();
    }
}

/// <summary>One shield of the ring: stings what it touches, and bursts when it breaks.</summary>
public sealed class Aircraft3RavuDeDozeShieldElement : GuardShield
{
    public const float SecondsOfBurst = 1;

    public CircleShape collider = null!;
    public ShockWave explore = null!;
    public Particles radiusParticle = null!;
    public SceneObject ghost = null!;
    public TweenAlpha tweenAlpha = null!;
    public Vector2 startPosition;

    private const float SecondsToRise = 0.5f, SecondsToWiden = 0.8f, SecondsOfBlink = 0.1f;
    private const int TouchesPerBurst = 10;

    private float _exploreRadius;

    protected override float collisionCountdown => 2;

    // A partner's was made pale.
    protected override void OnWake() => tweenAlpha.To = Object.Need<Sprite>().Tint.A;

    public void Rise(Aircraft ship, int health, GunPower power, float exploreRadius)
    {
        Object.Light();
        Tweens.KillAll(Object);
        Raise(health);
        (_exploreRadius, Object.LocalPosition, collider.Enabled, Object.Need<Sprite>().IsHidden) = (exploreRadius, startPosition, true, false);
        _ = ship.MakeRecord(Object.Need<BulletPlayerValue>().bulletDataBase, power with { Total = power.Total / TouchesPerBurst });
        _ = ship.MakeRecord(explore.Record, power);
        ghost.Show(false);
        tweenAlpha.Restart();
        _ = Object.MoveLocalTo(startPosition + Vector2.UnitY, SecondsToRise).WhenDone(() => ghost.Show(!die));
    }

    public void Explore()
    {
        if (die || !InPlay) return;

        StopAll();
        (die, collider.Enabled, Object.Need<Sprite>().IsHidden) = (true, false, true);
        ghost.Show(false);
        if (BattleState.GameFinished) return;

        radiusParticle.Play();
        SoundManager.SoundBreakShield();
        explore.ScaleCollider(collider.Radius, _exploreRadius, SecondsToWiden, Ease.OutQuad);
        _ = Delay(SecondsOfBurst, () => Object.Active = false, BattleClock.Skills);
    }

    protected override void Break() => Explore();

    protected override void Flicker() => Run(IEFlicker());

    private IEnumerator IEFlicker()
    {
        for (var blink = 0; blink < 4; blink++)
        {
            ghost.Show(blink % 2 == 1);
            yield return Wait.Seconds(SecondsOfBlink);
        }
    }
}
