using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A ring of swords that closes around the ship, follows it for a while, and strikes where it was last.</summary>
public class BossSwordSaintLockSwordController : Behaviour, IDanger
{
    public BossSwordSaintLockSwordElement[] bossSwordSaintLockSwordElement = [];

    /// <summary>Between these many seconds it follows the ship.</summary>
    public float timeStart = 1.5f, timeEnd = 2.5f;
    public SceneObject? effect;
    public TweenRotation tweenRotation = null!;

    private bool _strikes;

    public bool isLockPlayer { get; set; }

    public BossAction? bossSwordSaintAction { get; set; }

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable()
    {
        (isLockPlayer, _strikes) = (false, false);
        foreach (var sword in bossSwordSaintLockSwordElement) sword.Object.Active = false;
    }

    // Late, so that no move of the ship carries it into a sword.
    protected override void OnLateUpdate()
    {
        if (isLockPlayer && BossAim.Ship is { } ship) Object.Position = ship;
    }

    public void AttackPlayer()
    {
        StopAll();
        _ = Run(Attack(Rng.Play.Range(timeStart, timeEnd)));
    }

    /// <summary>Closes around the ship and stays with it.</summary>
    public void Lock()
    {
        var turn = Rng.Play.Range(0, 360);
        tweenRotation.Play(turn, turn + 360);
        foreach (var sword in bossSwordSaintLockSwordElement)
        {
            sword.Object.Active = true;
            sword.Restart();
        }
        (isLockPlayer, _strikes) = (true, false);
    }

    public void Unlock()
    {
        isLockPlayer = false;
        tweenRotation.Pause();
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (!_strikes) return;
        foreach (var sword in bossSwordSaintLockSwordElement)
            if (sword.boxCollider2D.InPlay) zones.Add(new DangerZone(sword.Object.Position, Object.Position, 0.2f));
    }

    /// <summary>How a sword strikes in that phase.</summary>
    protected virtual void Strike(BossSwordSaintLockSwordElement sword, int phase)
    {
        if (phase == 0) sword.LockPlayerPhase1();
        else sword.LockPlayerPhase2();
    }

    private IEnumerator Attack(float secondsLocked)
    {
        yield return Wait.Seconds(0.25f);
        var phase = (bossSwordSaintAction ??= BossSwordSaintAction.Find())?.phaseBoss ?? 0;
        Lock();
        yield return Wait.Seconds(secondsLocked);
        Unlock();
        _strikes = true;
        SoundManager.SoundBossHadesDagger();
        foreach (var sword in bossSwordSaintLockSwordElement) Strike(sword, phase);
    }
}

/// <summary>One sword of the ring. Its point is its own right side.</summary>
public partial class BossSwordSaintLockSwordElement : Behaviour
{
    public BossSwordSaintLockSwordController bossSwordSaintLockSwordController = null!;
    public float timeDuration = 0.75f;
    public BoxShape boxCollider2D = null!;
    public Trail trailRenderer = null!;

    /// <summary>Its hunt: the way it flies in its own frame, the seconds it steers, and how it gathers speed and turns.</summary>
    public Vector2 direction = Vector2.UnitX;
    public float timeFollow = 1, initialVelocity = 2, acceleration = 4, speedRotation = 3;

    private const float SecondsToLockOn = 0.25f, SecondsOfHunt = 5;

    private (Vector2 Place, float Turn)? _home;
    private Tween? _move;

    public float CurrentVelocity { get; set; }

    protected override void OnDisable() => _move?.Kill();

    public void Restart()
    {
        StopAll();
        _move?.Kill();
        (Object.LocalPosition, Object.LocalRotation) = _home ??= (Object.LocalPosition, Object.LocalRotation);
        Sheathe();
        _ = Delay(0.5f, () => (Object.LocalScale, boxCollider2D.Enabled) = (Vector2.One, true));
    }

    /// <summary>To the ring's middle.</summary>
    public void LockPlayerPhase1() => Strike(Vector2.Zero, timeDuration, Meet);

    /// <summary>Through the middle and far beyond.</summary>
    public void LockPlayerPhase2() => Strike(Object.LocalPosition * -6.5f, timeDuration * 3, Sheathe);

    /// <summary>Through the middle, and then after the ship.</summary>
    public void LockPlayerPhase3() => Strike(Object.LocalPosition * -1.2f, timeDuration * 1.5f, () => Delay(1, FollowPlayer));

    public void FollowPlayer()
    {
        CurrentVelocity = 0;
        FindPlayer();
    }

    public void FindPlayer() => _ = Run(Hunt());

    /// <summary>It has reached the middle.</summary>
    protected virtual void Meet()
    {
        Burst();
        _ = Delay(0.1f, Sheathe);
    }

    protected void Burst() => _ = Fu.SpawnExplosion(bossSwordSaintLockSwordController.effect, bossSwordSaintLockSwordController.Object.Position);

    protected void Sheathe() => (Object.LocalScale, trailRenderer.Enabled, boxCollider2D.Enabled) = (Vector2.Zero, false, false);

    private void Strike(Vector2 end, float seconds, Action then)
    {
        trailRenderer.Enabled = true;
        _move = Object.MoveLocalTo(end, seconds).Ease(Ease.InBack).WhenDone(then);
    }

    private IEnumerator Hunt()
    {
        CurrentVelocity = initialVelocity;
        for (var age = 0f; age < SecondsOfHunt; age += Time.Delta)
        {
            if (age >= SecondsToLockOn && age < SecondsToLockOn + timeFollow && BossAim.Ship - Object.Position is { } diff)
                Object.Rotation += Angles.Difference(Object.Rotation, float.RadiansToDegrees(MathF.Atan2(diff.Y, diff.X)))
                    * MathF.Min(1, Time.Delta * speedRotation);
            CurrentVelocity += acceleration * Time.Delta;
            Object.Position += (Object.Right * direction.X + Object.Up * direction.Y) * (CurrentVelocity * Time.Delta);
            yield return null;
        }
        Sheathe();
    }
}
