/*
 * Drives a demon that chases the ship and then opens holes, one after another, for as long as it
 * is in the Started state. Act is the main loop and OpenHole the timed sequence inside it, which
 * spawns a pooled hole, keeps it in _holes and ends the demon's protection. Each hole runs on its
 * own: it catches one ship at a time, pulls it in and hits it, and reaches back to the demon only
 * to switch isTakeDamage. Disabling the demon closes its holes.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Chases the ship behind a shield, opens a hole that swallows it, and then roams to open more.</summary>
public sealed class EnemyVortexDemonAction : EnemyAction2017
{
    public SceneObject hole = null!, shieldFx = null!;

    /// <summary>The shield's burst.</summary>
    public Particles? fx_ExpShield;
    public float speed = 2;

    /// <summary>From a hole's opening until it can be hurt, and from then until it sets out for the next.</summary>
    public float timeCreateHole = 1, timeCreateHoleAgian = 10;
    public EnemyVortexDemonChangeAnim enemyVortexDemonChangeAnim = null!;

    private static readonly Vector2 LowestRoam = new(1 / 5f, 3 / 15f), HighestRoam = new(5 / 7f, 0.8f);

    private readonly List<Held> _holes = [];
    private Routine? _action;

    public override void Restart()
    {
        shieldFx.Active = true;
        fx_ExpShield?.Shine(false);
        base.Restart();
        // Set after the base restart, so that this value is the one that stays.
        isTakeDamage = false;
    }

    protected override void OnDisable()
    {
        // Holes live in the explosion pool and not under the demon, so they have to be closed
        // explicitly.
        HideHoleWhenDie();
        base.OnDisable();
    }

    [EnemyAction]
    public void StartAction(float timeFollowPlayer)
    {
        // A second call replaces the running loop instead of adding another; holes already open
        // stay.
        _action?.Stop();
        StepOut();
        _action = Run(Act(timeFollowPlayer));
    }

    public void HideHoleWhenDie()
    {
        foreach (var open in _holes) open.Object?.Need<EnemyVortexDemonHole>().HideHoleEffect();
        _holes.Clear();
    }

    private IEnumerator Act(float secondsOfChase)
    {
        for (var left = secondsOfChase; left > 0; left -= Time.Delta)
        {
            Object.Face(Aiming.Ship);
            Object.FlyTowards(Aiming.Ship, speed);
            yield return null;
        }

        while (State == EnemyState.Started)
        {
            yield return OpenHole();
            yield return Wait.Seconds(timeCreateHoleAgian);
            // Shares run from 0 to 1 across the field and are mapped to -1 to 1 of the corner
            // below: X goes from -0.6 to about 0.43, Y from -0.6 to 0.6.
            var share = new Vector2(Rng.Play.Range(LowestRoam.X, HighestRoam.X), Rng.Play.Range(LowestRoam.Y, HighestRoam.Y));
            // The state is asked again, as it may have changed during the long wait.
            if (State == EnemyState.Started) yield return Object.MoveTo((2 * share - Vector2.One) * Aiming.Corner, 1).BySpeed(speed).Ease(Ease.Linear);
        }
    }

    /// <summary>
    /// With the default timeCreateHole the hole opens after 1.8 seconds, and the demon can be hurt
    /// from 2.8.
    /// </summary>
    private IEnumerator OpenHole()
    {
        _ = Object.TurnShortest(0, 0.5f);
        yield return Wait.Seconds(0.6f);
        enemyVortexDemonChangeAnim.ChangeAnimCreateHole_Step1();
        yield return Wait.Seconds(1.2f);
        enemyVortexDemonChangeAnim.ChangeAnimCreateHole_Step2();
        var opened = BattlePools.ExplosionPool.Spawn(hole, Object.Position).Need<EnemyVortexDemonHole>();
        // The owner is set before PlayHoleEffect enables the collider, so the first catch already
        // knows its demon.
        opened.enemyVortexDemonAction = this;
        opened.PlayHoleEffect();
        _holes.Add(new Held(opened.Object));
        yield return Wait.Seconds(timeCreateHole);
        // The shield comes back only in Restart, so its burst shows with the first hole and not
        // with later ones.
        if (shieldFx.Active) fx_ExpShield?.Shine(true);
        (shieldFx.Active, isTakeDamage) = (false, true);
        enemyVortexDemonChangeAnim.ChangeAnimCreateHole_Step3();
        enemyVortexDemonChangeAnim.ChangeAnimIdle();
    }
}

/// <summary>The demon's poses.</summary>
public sealed class EnemyVortexDemonChangeAnim : EnemyTrick
{
    public void ChangeAnimCreateHole_Step1() => Enemy.Announce(1.2f);

    public void ChangeAnimCreateHole_Step2() => Enemy.Pose("isAttack2");

    public void ChangeAnimCreateHole_Step3() => Enemy.Pose("isAttack3");

    public void ChangeAnimIdle() => Enemy.Pose("isIdle");
}

/// <summary>Draws in a ship that touches it, spins it, shrinks it, and takes its life.</summary>
public sealed class EnemyVortexDemonHole : Behaviour
{
    public Particles fx_Hole = null!;
    public CircleShape circleCollider2D = null!;

    /// <summary>Opens and closes it.</summary>
    public TweenScale disc = null!;

    private const float SecondsToSwallow = 1, SecondsToShrink = 0.75f, Spin = 350, Shrunk = 0.3f, TimesHealth = 10;

    /// <summary>
    /// The ship being swallowed and its scale from before; a null ship means that the hole is free
    /// to catch.
    /// </summary>
    private (Aircraft? Ship, Vector2 Scale) _held;

    public EnemyVortexDemonAction? enemyVortexDemonAction { get; set; }

    protected override void OnDisable() => LetGo();

    protected override void OnTriggerEnter(Contact contact) => Catch(contact, skipsShields: true);

    /// <summary>
    /// Takes a ship that could not be caught on entering, such as one that could not be hurt yet;
    /// its shields are then not skipped.
    /// </summary>
    protected override void OnTriggerStay(Contact contact) => Catch(contact, skipsShields: false);

    public void PlayHoleEffect()
    {
        fx_Hole.Shine(true);
        SetStatusCircleCollider(true);
        Sound.Play("SkillBlackHole");
    }

    public void HideHoleEffect()
    {
        // The order matters: the collider goes off so that no new ship is caught, StopAll ends a
        // running Swallow, and LetGo frees the ship that routine would have freed. The delay comes
        // after StopAll, which would otherwise cancel it.
        SetStatusCircleCollider(false);
        StopAll();
        LetGo();
        fx_Hole.Stop();
        disc.PlayReverse();
        _ = Delay(disc.Duration, () => Pools.Return(Object));
    }

    public void SetStatusCircleCollider(bool isOn) => circleCollider2D.Enabled = isOn;

    private void Catch(Contact contact, bool skipsShields)
    {
        if (_held.Ship == null && Aircraft.Of(contact.Object) is { CanBeHurt: true } ship) _ = Run(Swallow(ship, skipsShields));
    }

    private IEnumerator Swallow(Aircraft ship, bool skipsShields)
    {
        _held = (ship, ship.Object.LocalScale);
        Hold(ship, true);
        var from = ship.Object.Position;
        for (var passed = 0f; passed < SecondsToSwallow; passed += Time.Delta)
        {
            // Shrinking and turning end at 0.75 seconds, the pull at 1. At 0.5 seconds shrunk is
            // 0.67, so the ship is turned by about 233 and has 0.53 of its scale.
            var shrunk = MathF.Min(1, passed / SecondsToShrink);
            ship.Object.Position = Maths.Lerp(from, Object.Position, Ease.OutQuad.At(passed / SecondsToSwallow));
            (ship.Object.LocalRotation, ship.Object.LocalScale) = (Spin * shrunk, _held.Scale * Maths.Lerp(1, Shrunk, shrunk));
            yield return null;
        }

        // Before the hit: a ship that a shield saves must fly on as it was.
        LetGo();

        // A skill that ran out meanwhile lets the next squad take over.
        if (BattleState.HitsCount && ship.InPlay) ship.TakeDamage(TimesHealth * ship.CurrentHP, isDieImmediately: true, isDieSkipShield: skipsShields);
    }

    private void LetGo()
    {
        // Does nothing to a ship when none is held, so OnDisable may call it again after
        // HideHoleEffect.
        if (_held.Ship is { Destroyed: false } ship)
        {
            (ship.Object.LocalRotation, ship.Object.LocalScale) = (0, _held.Scale);
            Hold(ship, false);
        }

        _held = default;
    }

    /// <summary>
    /// Switches everything a catch changes, both ways, so a hold has to be followed by a release or
    /// the ship stays frozen, without its collider and silenced.
    /// </summary>
    private void Hold(Aircraft ship, bool isHeld)
    {
        ship.aircraftIsStopMove = ship.aircraftIsReloading = BattleState.SkillIsPlaying = isHeld;
        ship.Object.Need<Shape>().Enabled = !isHeld;
        if (enemyVortexDemonAction is { Destroyed: false } demon) demon.isTakeDamage = !isHeld;
        if (isHeld) ship.StartSilence();
        else ship.EndSilence();
    }
}

/// <summary>A cube that circles a vortex, and bursts on the ship or on its shield.</summary>
public sealed class EnemyCubeVortexChildCollision : Behaviour
{
    // The next life of its vortex has all its cubes again.
    protected override void OnEnable() => Show(true);

    protected override void OnTriggerEnter(Contact contact)
    {
        // Null, for something that is no aircraft, and false both leave the cube whole.
        if (Aircraft.Of(contact.Object)?.Hurt(Object.Need<EnemyDamage>()) != true) return;
        Aiming.Pop(Object.Position);
        Show(false);
    }

    /// <summary>
    /// The object stays active and only its collider and picture go.
    /// </summary>
    private void Show(bool isWhole) => Object.Need<Shape>().Enabled = Object.Need<Sprite>().Enabled = isWhole;
}
