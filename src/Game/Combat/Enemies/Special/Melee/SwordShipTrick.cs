using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Lunges at the ship with its blade out, sometimes twice. Shots that come near it while it rests make it blink away.</summary>
public class SwordShipTrick : EnemyTrick, IWeapon
{
    public EnemySwordShipArea shipArea = null!;

    /// <summary>The blade; it hurts only during a lunge.</summary>
    public Shape boxCollider2D = null!;
    public Particles effectBlink = null!;
    public LineDrawer? lineWarning;
    public float speedLookAt = 8, normalSpeed = 6, timeLookPlayer = 0.8f;

    /// <summary>Seconds of the glide back.</summary>
    public float speedReturn = 1;

    /// <summary>Where it blinks to: those on the right first.</summary>
    public Vector2[] listPoint = [];

    private const float Growth = 1.2f, Near = 0.02f, FirstPace = 12, LaterPace = 6, ChanceOfMore = 0.4f, Breath = 0.5f, LengthOfBlade = 1;
    private static readonly Vector2 Field = new(3.5f, 6.2f);

    private (float SpeedAdd, float TimeLoop, bool Waits) _now;

    private bool IsReady => shipArea.isBlink && Enemy.State == EnemyState.Started;

    protected override void OnEnable()
    {
        _now = (FirstPace, 0, false);
        Sheathe();
    }

    public void CeaseFire()
    {
        StopAll();
        _now.Waits = false;
        Sheathe();
    }

    /// <summary>Each call starts a beat of its own. A beat that finds it busy is left out.</summary>
    public void SwordBladeActionLoop(float timeLoop)
    {
        (_now.TimeLoop, _now.Waits) = (MathF.Max(timeLoop, Time.StepSeconds), false);
        Beat();
        _ = Repeat(_now.TimeLoop, Beat);
    }

    public void Blink()
    {
        if (listPoint.Length == 0 || Enemy.State != EnemyState.Started) shipArea.isBlink = true;
        else _ = Run(BlinkAway());
    }

    private void Beat()
    {
        if (IsReady && !_now.Waits) _ = Run(Attack());
    }

    private IEnumerator Attack()
    {
        _now.Waits = true;
        while (IsReady && !LungeTurn.Take(this)) yield return null;
        _now.Waits = false;
        if (!IsReady) yield break;
        shipArea.isBlink = false;
        Enemy.StepOut();
        var home = Vector2.Clamp(Object.Position, -Field, Field);
        yield return Strike();
        if (Rng.Play.Chance(ChanceOfMore) && LungeTurn.Take(this))
        {
            yield return Wait.Seconds(Breath);
            yield return Strike();
        }

        boxCollider2D.Enabled = false;
        yield return Wait.Seconds(Breath);
        Object.Rotation = 0;
        yield return Object.MoveTo(home, speedReturn);
        _now.SpeedAdd = LaterPace;
        Rest();
    }

    private IEnumerator Strike()
    {
        for (var left = timeLookPlayer; left > 0; left -= Time.Delta)
        {
            Object.TurnToShip(speedLookAt);
            yield return null;
        }

        var goal = Aiming.Ship;
        Enemy.Announce(Breath, "isAttack");
        lineWarning?.Span(Object.Position, goal + Aiming.Way(Object.Position, goal) * LengthOfBlade);
        yield return Wait.Seconds(Breath);
        boxCollider2D.Enabled = true;
        SoundManager.SoundBossHadesDagger();
        while (Vector2.Distance(Object.Position, goal) >= Near)
        {
            _now.SpeedAdd += Growth * Time.Delta;
            Object.FlyTowards(goal, normalSpeed * _now.SpeedAdd);
            yield return null;
        }

        lineWarning?.Clear();
    }

    private IEnumerator BlinkAway()
    {
        effectBlink.Play();
        yield return Wait.Seconds(Breath);
        var count = listPoint.Length;
        var point = Object.Position.X < 0 ? Rng.Play.Range(0, Math.Max(1, count / 2)) : Rng.Play.Range(Math.Min(2, count - 1), count);

        // One that was on its way flies on from there afterwards; one that hovers makes the new place its own.
        if (Enemy.M_SplineMove.Moving || !Enemy.isDoTranformComplete) Enemy.StepOut();
        Object.Position = listPoint[point];
        effectBlink.Play();
        SoundManager.SoundTeleport();
        if (_now.TimeLoop > 0 && Rng.Play.Chance(ChanceOfMore))
        {
            shipArea.isBlink = true;
            StopAll();
            SwordBladeActionLoop(_now.TimeLoop);
            yield break;
        }

        yield return Wait.Seconds(Breath);
        Rest();
    }

    private void Sheathe()
    {
        boxCollider2D.Enabled = false;
        lineWarning?.Clear();
    }

    private void Rest()
    {
        Enemy.ReturnToPath();
        shipArea.isBlink = true;
    }
}

public sealed class EnemySwordShipController : SwordShipTrick;

public sealed class EnemySwordShipNewTool : NewTool<SwordShipTrick>
{
    [EnemyAction] public void SwordBladeActionLoop(float timeLoop) => Trick.SwordBladeActionLoop(timeLoop);
}

/// <summary>The ring in which a sword ship senses shots.</summary>
public class EnemySwordShipArea : Behaviour
{
    /// <summary>Seconds that it senses nothing after a blink.</summary>
    public float timeReset = 5;

    private const float SecondsToBeReady = 3;

    /// <summary>The ship rests, and is ready to attack or to blink.</summary>
    public bool isBlink { get; set; }

    private Shape Ring => field ??= Object.Need<Shape>();

    protected override void OnEnable()
    {
        (isBlink, Ring.Enabled) = (false, true);
        _ = Delay(SecondsToBeReady, () => isBlink = true);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!isBlink || contact.Tag is not ("PlayerBullet" or "PlayerBulletStarbomb" or "PlayerBulletHoming" or "PlayerBulletBurstShot" or "PlayerMissile"))
            return;
        (isBlink, Ring.Enabled) = (false, false);
        Object.GetInParent<SwordShipTrick>()!.Blink();
        _ = Delay(timeReset, () => Ring.Enabled = true);
    }
}

public sealed class EnemySwordShipAreaNewTool : EnemySwordShipArea;
