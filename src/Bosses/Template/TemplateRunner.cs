using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>What both boss templates share: a field for their weapons, parts that leave the body and return, and skills that may be cut at any step.</summary>
public abstract partial class TemplateRunner : BossRunner
{
    private const int PartsInField = 64;

    private static readonly Vector2 Wings = new(0, 12), UsualShip = new(0, -5);

    private readonly Dictionary<SceneObject, Mount> _mounts = [];
    private List<BrxShotCtrl> _guns = [];
    private List<BrxLaser> _lasers = [];
    private BossField? _field;
    private Vector2 _size, _pausedAt;

    /// <summary>Its entrance is the template's to bind, and so is its first start.</summary>
    protected TemplateRunner() => (Enters, StartsByItself) = (false, false);

    public static SceneObject? player => BattleTargets.Player;

    /// <summary>Where the ship is, or would be.</summary>
    public static Vector2 Ship => BossAim.Ship ?? UsualShip;

    public bool isOverDrive => isOverride;

    /// <summary>
    /// Its first list has been called for. Before that no hit begins a phase: a boss that comes wounded would break off its entrance, and begin twice.
    /// </summary>
    protected bool HasArrived { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        (_guns, _lasers, _size) = (Object.GetAll<BrxShotCtrl>(alsoInactive: true), Object.GetAll<BrxLaser>(alsoInactive: true), Object.LocalScale);
    }

    protected override void OnDestroy() => _field.OrNull()?.Object.Destroy();

    public override void Restart()
    {
        foreach (var (part, mount) in _mounts)
        {
            Attach(part);
            part.Active = mount.IsShown;
        }

        base.Restart();
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        HasArrived = false;
        _field.OrNull()?.Object.Destroy();
        _field = BossField.Open(this);
        _field.Object.ReserveChildren(PartsInField);
        (Object.Position, Object.LocalScale) = (Wings, _size);
    }

    public override void SetHpBoss()
    {
        base.SetHpBoss();
        if (currentHP < maxHP) RecountBars();
        if (_field.OrNull() is { } made) Get<EnemyDamageController>()?.Adopt(made.Object);
    }

    /// <summary>Cuts all that it does and begins the phase that its health asks for.</summary>
    [EnemyAction]
    public void StartAction() => StartBossAction();

    public override void StartBossAction()
    {
        HasArrived = true;
        base.StartBossAction();
    }

    public override bool FollowHealth() => HasArrived && base.FollowHealth();

    public void PlaySound(string clip) => SoundManager.SoundBossAction(clip);

    public void PlaySoundGun(string clip) => PlaySound(clip);

    /// <summary>A hidden copy that stays where it is put, hurts as the boss's row says, and ends with this life.</summary>
    public T Make<T>(T template, Vector2 place = default) where T : Behaviour => _field!.Make(template.Object, place).Need<T>();

    /// <summary>Brings out a part that is an enemy of its own.</summary>
    public void Rouse(BaseEnemy part)
    {
        part.Object.Active = true;
        part.Restart();
        part.FillWithoutTurn();
        Own(part.Object);
    }

    /// <summary>The part stays where it is in the world. It still goes with the boss, and is back in its place for the next life.</summary>
    public void Detach(SceneObject part)
    {
        if (!_mounts.ContainsKey(part)) _mounts[part] = new Mount(part.Parent!, part.LocalPosition, part.LocalRotation, part.LocalScale, part.Active);
        part.SetParent(_field!.Object);
    }

    /// <summary>Back to where it hung before it was first detached.</summary>
    public void Attach(SceneObject part)
    {
        if (!_mounts.TryGetValue(part, out var mount)) return;

        Tweens.KillAll(part);
        part.SetParent(mount.Parent);
        (part.LocalPosition, part.LocalRotation, part.LocalScale) = (mount.Place, mount.Turn, mount.Scale);
    }

    protected override void OnBossActionStart() => BreakOff();

    protected override void OnOverrideEnd(bool isByTime) => BreakOff();

    /// <summary>Its routines have been stopped: puts back whatever a skill that was cut short would leave.</summary>
    protected virtual void BreakOff()
    {
        foreach (var gun in _guns)
            if (gun.m_loop) gun.StopShotRoutine();

        // It would sweep the field while its boss flies off to the next skill.
        foreach (var laser in _lasers) laser.Break();
    }

    /// <summary>
    /// The named entry of the phase that its health asks for. Until the next hit starts that phase, skills of the last one still run:
    /// they get their entry from a phase that has it, not a stranger's numbers.
    /// </summary>
    protected BossStep? Look(string actionName, bool inOverride)
    {
        var found = Find(actionName, inOverride);
        for (var back = 1; found?.Name != actionName && back < Phases.Count; back++)
        {
            var row = Phases[(phase - back + Phases.Count) % Phases.Count];
            foreach (var entry in (inOverride ? row.OverrideActions : row.Actions).Each())
                if (entry.Name == actionName) return entry;
        }

        return found;
    }

    /// <summary>A skill that starts again ends its earlier run.</summary>
    protected void RunAnew(ref Routine? handle, IEnumerator skill)
    {
        handle?.Stop();
        handle = Run(skill);
    }

    protected void PausePath()
    {
        if (!M_SplineMove.IsPaused) _pausedAt = Object.Position;
        M_SplineMove.Pause();
    }

    /// <summary>Goes on where it paused; from anywhere else that would be a jump, so it flies to a path.</summary>
    protected void ResumePath()
    {
        if (!M_SplineMove.Moving || (M_SplineMove.IsPaused && Vector2.Distance(Object.Position, _pausedAt) > 0.05f)) SetNextPath();
        M_SplineMove.Resume();
    }

    protected void TakeNextPath()
    {
        SetNextPath();
        M_SplineMove.Resume();
    }

    protected void MoveTo(Vector2 place, float seconds)
    {
        PausePath();
        _ = Glide(place, seconds);
    }

    protected void MoveToHeight(float y, float seconds) => MoveTo(Object.Position with { Y = y }, seconds);

    protected void PutAt(Vector2 place)
    {
        PausePath();
        Glide(place, 0).Kill();
        Object.Position = place;
    }

    public static void Shake(float x, float y, float seconds) => ShakeCamera.Instance?.DoShakeCamera(new Vector2(x, y), seconds);

    protected static void Fire(BulletData shot) => shot.bulletInfo?.StartIfIdle();

    protected static BulletData AnyOf(List<BulletData> shots) => shots[Rng.Play.Range(0, shots.Count)];

    protected static int AnyOf(int[] numbers) => numbers[Rng.Play.Range(0, numbers.Length)];

    private readonly record struct Mount(SceneObject Parent, Vector2 Place, float Turn, Vector2 Scale, bool IsShown);
}
