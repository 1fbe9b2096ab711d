/*
 * Holds what Hades throws and places on the field: a bouncing dagger, a circle that hurts after a
 * warning, and the mark that shows where he may strike. Each resets part of its state when it is
 * enabled or disabled, so an object used again does not carry over an old turn, danger or chase.
 * The boss starts the circle right after spawning it, and shows a mark before he lets it follow
 * the ship.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A dagger that settles, flies at where its target was, and bounces off the screen's edges a few times.</summary>
public sealed class BossHadesDemonDagger : LockedFlight
{
    public float speedBullet = 7;

    /// <summary>Moves the blade while it waits.</summary>
    public TweenPart? anim;

    /// <summary>
    /// Slightly longer than the 1 s the blade needs to slide back to its centre, so the slide is
    /// over before the flight.
    /// </summary>
    private const float SecondsToSettle = 1.1f;

    protected override float ClearMargin => 0.17f;

    private SceneObject Blade => Object.Children[0];

    protected override void OnEnable()
    {
        base.OnEnable();
        anim?.Restart();
    }

    /// <summary>
    /// Undoes the turning done in OnUpdate, so the next use starts with a straight blade.
    /// </summary>
    protected override void OnDisable() => Blade.LocalRotation = 0;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (isMovetarget) HelperWexo.LookAtToDirection(Way, Blade, 500);
    }

    /// <summary>
    /// Call it before MoveToTarget, which hands the count on when it locks on.
    /// </summary>
    public void SetData(int bounces) => countReflect = bounces;

    public void MoveToShip() => MoveToTarget(BattleTargets.Player);

    /// <summary>
    /// The waiting tween and any earlier bullet movement are halted first, as they would pull
    /// against the new flight.
    /// </summary>
    public void MoveToTarget(SceneObject? target)
    {
        anim?.Pause();
        Get<BrxBullet>()?.StopMoving();
        if (Blade.LocalPosition != Vector2.Zero) _ = Blade.MoveLocalTo(Vector2.Zero, 1);
        LockOn(target, speedBullet, SecondsToSettle, countReflect);
    }
}

/// <summary>A circle on the field that darkens for a second, and then hurts for a while.</summary>
public sealed class BossHadesDarkImpack : Behaviour
{
    public CircleShape circleCollider2D = null!;
    public Particles? fx_DarkImpark;

    /// <summary>
    /// The circle comes into play harmless, even if it was last put away while it could hurt.
    /// </summary>
    protected override void OnEnable()
    {
        fx_DarkImpark ??= Get<Particles>();
        circleCollider2D.Enabled = false;
    }

    public void StartAction()
    {
        circleCollider2D.Enabled = false;
        if (InPlay) _ = Run(iEStartAction());
    }

    /// <summary>
    /// One second of warning, then 1.5 s in which it hurts: 2.5 s in all.
    /// </summary>
    private IEnumerator iEStartAction()
    {
        fx_DarkImpark?.Play();
        yield return Wait.Seconds(1);
        circleCollider2D.Enabled = true;
        SoundManager.Play("BossSlam");
        yield return Wait.Seconds(1.5f);
        circleCollider2D.Enabled = false;
    }
}

/// <summary>Marks where Hades may strike; it can chase the ship for a while.</summary>
public sealed class BossHadesEffectTarget : Behaviour
{
    public Particles? fx_Target;

    /// <summary>These run faster as the strike comes near.</summary>
    public Particles[] fx_child = [];
    public float speedFollowPlayer = 4;

    public bool isFollowPlayer { get; private set; }

    protected override void OnEnable() => isFollowPlayer = false;

    protected override void OnUpdate()
    {
        if (DeveloperKeys.IsPressed(GameKey.Fire)) isFollowPlayer = !isFollowPlayer;
        // A step is at most speed times frame time: at speed 4 and 0.02 s that is 0.08 units. With
        // no ship the mark stays where it is.
        if (isFollowPlayer && BattleTargets.Player is { } player)
            Object.Position = Fu.MoveTowards(Object.Position, player.Position, speedFollowPlayer * Time.Delta);
    }

    /// <summary>
    /// Enabling the mark clears isFollowPlayer, so a chase has to be started after this call.
    /// </summary>
    public void ShowAt(Vector2 place)
    {
        (Object.Position, Object.Active) = (place, true);
        SetSimulationSpeedChild(1);
        fx_Target?.Play();
    }

    public void Hide() => Object.Active = false;

    public void SetSimulationSpeedChild(float simulationSpeed)
    {
        foreach (var effect in fx_child) effect.Object.TimeScale = simulationSpeed;
    }

    /// <summary>
    /// Just holds the flag up for the given time; OnUpdate does the moving.
    /// </summary>
    public IEnumerator StartFollowPlayer(float simulationSpeedStep1, float simulationSpeedStep2, float timeBetween, float timefollowPlayer)
    {
        isFollowPlayer = true;
        yield return Wait.Seconds(timefollowPlayer);
        EndFollowPlayer(simulationSpeedStep1, simulationSpeedStep2, timeBetween);
    }

    public void EndFollowPlayer(float simulationSpeedStep1, float simulationSpeedStep2, float timeBetween)
    {
        isFollowPlayer = false;
        // A mark already hidden starts no new routine.
        if (InPlay) _ = Run(ChangeSimulationSpeed(simulationSpeedStep1, simulationSpeedStep2, timeBetween));
    }

    /// <summary>
    /// Hades passes 2, 1 and 2: the child effects run at double speed for 2 s, then at normal
    /// speed.
    /// </summary>
    public IEnumerator ChangeSimulationSpeed(float simulationSpeedStep1, float simulationSpeedStep2, float timeBetween)
    {
        SetSimulationSpeedChild(simulationSpeedStep1);
        yield return Wait.Seconds(timeBetween);
        SetSimulationSpeedChild(simulationSpeedStep2);
    }
}
