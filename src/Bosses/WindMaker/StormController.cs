/*
 * Drives a storm through a repeating life. Restore puts it at its spawn point and sends it round a
 * figure of eight; StormCollision reports hits to CountHit, and enough of them start the charge in
 * StartMove, which ends in Restore again. All state of one life sits in _now, so clearing that
 * struct is enough to begin anew. FxWindController stands apart and only plays particle effects.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossWindMaker;

/// <summary>A wandering storm. Shots make it grow until it charges the ship; its touch silences the squad.</summary>
public sealed partial class StormController : Behaviour
{
    public float speed = 7, timeSilent = 2;
    public Vector2 positionSpawned;
    public int hitToBecomeMax = 20;
    public float timeToRestore = 2.5f, upScalePerHit = 0.03f, timeToChangeColor = 1;
    public Particles fx_trail = null!, fx_smoke = null!, fx_tornado = null!;

    private const float SecondsBetweenSilences = 0.1f, SecondsOfLap = 7;
    private static readonly Colour Yellow = new(1, 0.92f, 0.016f);

    private readonly FigureOfEight _eight = new();
    private Life _now;

    protected override void OnEnable() => Restore();

    protected override void OnUpdate()
    {
        // The bounds are tested before the step, so the storm may overshoot by one frame and then
        // halts there until Restore. At speed 7 and 60 frames a second it can go from 4.95 to
        // about 5.07.
        if (_now.IsMoving && MathF.Abs(Object.Position.X) <= 5 && MathF.Abs(Object.Position.Y) <= 12) Object.Position += _now.Way * (speed * Time.Delta);
    }

    public void Restore()
    {
        // Clears the hits, the charge and the silence timer together; a leftover IsCharging would
        // make CountHit ignore every hit of the new life.
        _now = default;
        (Object.Position, Object.LocalScale, Object.Need<Shape>().Enabled) = (positionSpawned, Vector2.One, true);
        ChangeColorToWhite();
        fx_trail.StopAndHide();
        fx_tornado.Play();
        MoveRandom(0, 3, 0, 6);
    }

    public void MoveRandom(float minX, float maxX, float minY, float maxY)
    {
        // The lap or charge that still runs has to end first, or two routines would steer the same
        // storm.
        StopAll();
        _eight.Draw(Object.Position, new Vector2(minX, minY), new Vector2(maxX, maxY));
        _ = Run(_eight.Fly(Object, SecondsOfLap));
    }

    public void CountHit()
    {
        if (_now.IsCharging) return;

        Object.LocalScale += new Vector2(upScalePerHit);
        // With the default values the twentieth hit starts the charge, at a scale of 1 + 20 * 0.03
        // = 1.6. Hits during the charge neither count nor add size.
        if (++_now.Hits >= hitToBecomeMax) AttackPlayer();
    }

    public void AttackPlayer()
    {
        StopAll();
        _ = Run(StartMove());
    }

    /// <summary>The silence ends by itself so long after the last touch, whatever becomes of the storm.</summary>
    public void Silent(float seconds)
    {
        // A lasting touch calls this again and again; the timer lets a silence through at most
        // once in 0.1 seconds.
        if (Time.Now < _now.NextSilence) return;

        _now.NextSilence = Time.Now + SecondsBetweenSilences;
        AllPlayerManager.Ship?.Silence(seconds);
    }

    public void ChangeColorToYellow() => fx_smoke.Tint = fx_tornado.Tint = Yellow;

    public void ChangeColorToWhite() => fx_smoke.Tint = fx_tornado.Tint = Colour.White;

    private IEnumerator StartMove()
    {
        (_now.IsCharging, _now.Way) = (true, BossAim.Way(Object.Position, TemplateRunner.Ship));
        ChangeColorToYellow();
        fx_trail.ShowAndPlay();
        yield return Wait.Seconds(timeToChangeColor);
        _now.IsMoving = true;
        yield return Wait.Seconds(timeToRestore);
        fx_tornado.Stop();
        yield return Wait.Seconds(1);
        // Has to stay the last step, since it clears _now and starts the next flight. IsMoving
        // holds until here, so the storm also moves during the final second.
        Restore();
    }

    private struct Life
    {
        public int Hits;
        public bool IsCharging, IsMoving;
        public Vector2 Way;
        public double NextSilence;
    }
}

/// <summary>Turns hits into growth, and a touch of the ship into silence.</summary>
public sealed class StormCollision : EnemyCollisionBase
{
    private StormController enemyObj => field ??= Object.Need<StormController>();

    /// <summary>
    /// One hit is one step of growth, however much damage the bullet carries.
    /// </summary>
    public override void TakeDamage(BulletDataBase damage, bool fromServer = false) => enemyObj.CountHit();

    protected override void OnTriggerStay(Contact contact)
    {
        base.OnTriggerStay(contact);
        if (contact.Tag == BattleTags.Ship) enemyObj.Silent(enemyObj.timeSilent);
    }
}

/// <summary>A whirl of particles that goes on, lasts a while, or plays out and fades.</summary>
public sealed class FxWindController : Behaviour
{
    public Particles fx_main = null!;
    public Particles[] fx_child = [];

    public void SetFxDisappear() => PlayLooped(false);

    public void SetFxLoop() => PlayLooped(true);

    public void SetPlay() => fx_main.Play();

    public void SetDuration(float time)
    {
        foreach (var child in fx_child) child.Seconds = time;
        SetPlay();
    }

    private void PlayLooped(bool loops)
    {
        // The children get their loop setting before the effect is played, so that SetFxDisappear
        // plays them through once instead of without end.
        foreach (var child in fx_child) child.Loops = loops;
        SetPlay();
    }
}
