using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A tornado that shots only make bigger, until it rushes at the ship and blows itself out. Its touch silences the squad.</summary>
public sealed class StormEnemyAction : EnemyAction2017
{
    public float speedAtk = 5, timeSilent = 2, hitToMax = 30, upScalePerHit = 0.02f;
    public Particles fx_trail = null!, fx_smoke = null!, fx_tornado = null!;
    public LineDrawer? lineWarning;

    private const float SecondsToAim = 2, SecondsOfRush = 3, SecondsToFade = 0.3f, SecondsBetweenSilences = 0.1f;
    private static readonly Vector2 Field = new(5, 12);
    private static readonly Colour Charged = new(1, 0.92f, 0.016f);

    private Life _now;

    public override void Restart()
    {
        _now = default;
        (Object.LocalScale, fx_smoke.Tint) = (Vector2.One, Colour.White);
        fx_trail.Shine(false);
        fx_tornado.Play();
        lineWarning?.Clear();
        base.Restart();
    }

    /// <summary>The rush, without waiting for hits. Called for again before it sets off, it takes aim anew.</summary>
    [EnemyAction(displayName = "Rush")]
    public void AttackPlayer()
    {
        if (_now.Rushes) return;
        if (FirstTime(nameof(AttackPlayer))) _ = Run(Rush());
        _now.Way = Aiming.Way(Object.Position, Aiming.Ship);
        lineWarning?.Span(Object.Position, Object.Position + _now.Way * speedAtk * SecondsOfRush);
        WidenWarning();
    }

    public void UpScale()
    {
        if (_now.Rushes) return;
        Object.LocalScale += new Vector2(upScalePerHit);
        WidenWarning();
        if (++_now.Hits < hitToMax) return;
        (_now.Hits, fx_smoke.Tint) = (0, Charged);
        AttackPlayer();
    }

    /// <summary>The ship keeps the time: the storm may be gone before it is over.</summary>
    public void Silent()
    {
        if (Time.Now < _now.NextSilence) return;
        _now.NextSilence = Time.Now + SecondsBetweenSilences;
        AllPlayerManager.Ship?.Silence(timeSilent);
    }

    public void Die()
    {
        fx_tornado.Stop();
        lineWarning?.Clear();
        Die(EnemyKilledBy.TimeOut);
    }

    // It sweeps a way as broad as itself, and may still grow while it aims.
    private void WidenWarning() => lineWarning?.SetWidth(2 * Object.Need<CircleShape>().Radius * Object.LocalScale.X);

    private IEnumerator Rush()
    {
        // What is announced comes, even when its turn is over by then.
        fxDie = true;
        LeavePath();
        _ = Object.TurnShortest(0, 0.3f);
        fx_trail.Shine(true);
        Announce(SecondsToAim);
        yield return Wait.Seconds(SecondsToAim);
        while (!LungeTurn.Take(this)) yield return null;
        _now.Rushes = true;
        _ = Object.ScaleTo(0, SecondsToFade).After(SecondsOfRush - SecondsToFade);
        for (var left = SecondsOfRush; left > 0; left -= Time.Delta)
        {
            if (!Fu.Outside(Object.Position, -Field, Field)) Object.Position += _now.Way * speedAtk * Time.Delta;

            // Only behind it the way is free again.
            if (lineWarning is { Points.Count: > 0 }) lineWarning.Points[0] = Object.Position;
            yield return null;
        }

        Die();
    }

    private struct Life
    {
        public int Hits;
        public bool Rushes;
        public Vector2 Way;
        public double NextSilence;
    }
}

/// <summary>Turns hits into growth, and a touch of the ship into silence.</summary>
public sealed class StormEnemyCollision : EnemyCollisionBase
{
    private StormEnemyAction Storm => (StormEnemyAction)baseEnemy;

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false) => Storm.UpScale();

    /// <summary>A beam blows through it, or a second of it would wake the storm.</summary>
    public override void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower) { }

    protected override void OnTriggerStay(Contact contact)
    {
        if (contact.Tag == BattleTags.Ship) Storm.Silent();
        else base.OnTriggerStay(contact);
    }
}
