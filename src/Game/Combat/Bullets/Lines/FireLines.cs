using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Lights two rows of fire pillars, one across and one upright.</summary>
public class FireLineCustom : Behaviour, IWeapon
{
    public PillarFireController? fireHPrefabs;
    public PillarFireController? fireVPrefabs;
    public PoolPillarFire pool = null!;
    public FireLineInfo fireHorizontal = new();
    public FireLineInfo fireVertical = new();

    private const float SecondsToReturn = 10;

    public void Shot()
    {
        if (fireHorizontal.positionFire.Count + fireVertical.positionFire.Count == 0) Log.Warn("number of fire is not set");
        Light(fireHorizontal, fireHPrefabs);
        Light(fireVertical, fireVPrefabs);
    }

    public void CeaseFire()
    {
        StopAll();
        pool.ReleaseAll();
    }

    public virtual PillarFireController? GetFire(Vector2 position, float rotation, PillarFireController? template)
    {
        if (template != null) return pool.GetFire(template, position, rotation);
        Log.Warn("fire prefab is null");
        return null;
    }

    public void ShotFire(PillarFireController pillar) => pillar.ShotFire();

    public void ReleaseFire(PillarFireController pillar) => Run(StartReleaseSpear(pillar));

    protected virtual IEnumerator StartReleaseSpear(PillarFireController pillar)
    {
        yield return Wait.Seconds(SecondsToReturn);
        pool.ReleaseFire(pillar);
    }

    private void Light(FireLineInfo row, PillarFireController? template)
    {
        foreach (var place in row.positionFire)
        {
            if (GetFire(place, 0, template) is not { } pillar) return;
            ShotFire(pillar);
            ReleaseFire(pillar);
        }
    }

    /// <summary>Where a row's pillars stand, seen from their pool.</summary>
    [SettingsGroup]
    public sealed class FireLineInfo
    {
        public List<Vector2> positionFire = [];
    }
}

/// <summary>An enemy that is nothing but its rows of fire, and leaves when its time is over.</summary>
public sealed class FireLineEnemy : FireLineCustom
{
    public float timeLife;

    private BaseEnemy _enemy = null!;

    protected override void OnWake()
    {
        _enemy = Object.Need<BaseEnemy>();
        pool ??= Object.GetInChildren<PoolPillarFire>(alsoInactive: true)!;
    }

    // In every life, a step after it came, when its turn has placed it.
    protected override void OnEnable() => Delay(Time.StepSeconds / 2, () =>
    {
        Shot();
        _ = Delay(timeLife, () => _enemy.Die(EnemyKilledBy.TimeOut));
    });
}

/// <summary>One pillar: a warning line, then fire that hurts, then nothing.</summary>
public sealed class PillarFireController : Behaviour
{
    public float timeWarning;
    public float timeFire;
    public Particles? fxFire;
    public LineDrawer sign = null!;
    public Shape collider2d = null!;

    internal PillarFireController? Template { get; set; }

    protected override void OnEnable() => sign.Enabled = collider2d.Enabled = false;

    public void ShotFire()
    {
        StopAll();
        _ = Run(Burn());
    }

    public void SetLaserState(bool state)
    {
        if (state) fxFire?.Play();
        else fxFire?.Stop();
    }

    private IEnumerator Burn()
    {
        (sign.Enabled, collider2d.Enabled) = (true, false);
        SetLaserState(false);
        yield return Wait.Seconds(timeWarning);
        (sign.Enabled, collider2d.Enabled) = (false, true);
        SetLaserState(true);
        yield return Wait.Seconds(timeFire);
        collider2d.Enabled = false;
        SetLaserState(false);
    }
}

/// <summary>Holds the pillars of a fire line; the one that has rested longest is the next.</summary>
public sealed class PoolPillarFire : Behaviour
{
    private readonly List<PillarFireController> _all = [];
    private readonly List<PillarFireController> _free = [];

    protected override void OnWake() => Object.GetOrAdd<ShownDanger>();

    // Their line's waits end with it, so nobody else would bring them back.
    protected override void OnDisable() => ReleaseAll();

    public void ReleaseAll() => _all.ForEach(ReleaseFire);

    public PillarFireController GetFire(PillarFireController template, Vector2 position, float rotation)
    {
        PillarFireController? pillar = null;
        foreach (var free in _free)
            if (free.Template == template) pillar ??= free;

        if (pillar != null) _ = _free.Remove(pillar);
        else _all.Add(pillar = template.Object.Copy(Object).Need<PillarFireController>());
        (pillar.Template, pillar.Object.LocalPosition, pillar.Object.LocalRotation) = (template, position, rotation);
        pillar.Object.Active = true;
        return pillar;
    }

    public void ReleaseFire(PillarFireController? pillar)
    {
        if (!pillar.Alive() || _free.Contains(pillar)) return;
        pillar.Object.Active = false;
        _free.Add(pillar);
    }
}
