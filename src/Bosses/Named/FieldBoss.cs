namespace Quorvel.Game.Bosses;

/// <summary>A boss that flies its paths, keeps its weapons in a field of its own, and comes and goes in its own way.</summary>
public abstract partial class FieldBoss : BossRunner
{
    private const float SecondsToBeSeen = 0.5f;

    private SceneObject? _field;
    private bool _isAway;

    /// <summary>Where it left its path.</summary>
    public Vector2 bossPosition { get; private set; }

    protected static SceneObject? player => BattleTargets.Player;

    /// <summary>An attack has taken it off its path, and nobody has called it back.</summary>
    protected bool IsAway => _isAway;

    protected override void OnDestroy() => _field.OrNull()?.Destroy();

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        _field.OrNull()?.Destroy();
        _field = BossField.Open(this).Object;
        _isAway = false;
        Assemble();
    }

    /// <summary>A side mode calls this again after the restart, when it has changed health and damage.</summary>
    public override void SetHpBoss()
    {
        SplitHealth();
        if (currentHP < maxHP) RecountBars();
        if (_field.OrNull() is { } made) Get<EnemyDamageController>()?.Adopt(made);
    }

    public ActionInPhase? GetActionInPhase(string actionName) => (ActionInPhase?)Find(actionName, inOverride: false);

    public ActionInOverride? GetActionInOverride(string actionName) => (ActionInOverride?)Find(actionName, inOverride: true);

    public void Pause() => M_SplineMove.Pause();

    /// <summary>A hidden copy that stays where it is put, hurts as the boss's row says, and ends with this life.</summary>
    public T Make<T>(T template, Vector2 place = default) where T : Behaviour => Make(template.Object, place).Need<T>();

    public SceneObject Make(SceneObject template, Vector2 place = default) => _field!.Need<BossField>().Make(template, place);

    protected virtual void SplitHealth() => base.SetHpBoss();

    protected override void OnDeathBegins() => Get<Summons>()?.Banish();

    protected override void OnBossActionStart()
    {
        BreakOff();
        if (!M_SplineMove.Moving || M_SplineMove.IsPaused) SetNextPath();
    }

    /// <summary>Puts back what an attack that was cut short has left.</summary>
    protected virtual void BreakOff() => _isAway = false;

    protected ActionInPhase Entry(string name) => GetActionInPhase(name)!;

    /// <summary>One of its weapons that does not hang under it; it lasts for this life.</summary>
    protected T Bring<T>(SceneObject template, Vector2 place, bool isShown = true) where T : Behaviour
    {
        var part = Make(template, place);
        part.Active = isShown;
        return part.Need<T>();
    }

    /// <summary>There at once, off its path.</summary>
    protected void PutAt(Vector2 place)
    {
        Glide(place, 0).Kill();
        Object.Position = place;
    }

    /// <summary>There out of nothing. The ship may be there too, so nothing touches the boss before it is seen.</summary>
    protected void AppearAt(Vector2 place)
    {
        SetCollider(false);
        Object.Position = place;
        SoundManager.SoundTeleport();
        _ = Delay(SecondsToBeSeen, () => SetCollider(true));
    }

    /// <summary>Stops, and remembers where; a second departure keeps the first place.</summary>
    protected void Depart()
    {
        Pause();
        if (!_isAway) (bossPosition, _isAway) = (Object.Position, true);
    }

    protected Tween GlideBack(float seconds) => Glide(bossPosition, seconds).WhenDone(() => _isAway = false);

    /// <summary>Goes on along its path, unless it is elsewhere: it would jump.</summary>
    protected void FlyOn()
    {
        if (!_isAway && !isOverride && !bossFx) M_SplineMove.Resume();
    }

    /// <summary>Ends all of its weapons but the guns, which finish their patterns.</summary>
    protected void BreakOffWeapons()
    {
        // Both are looked for first: one that ends may hide another.
        var inField = _field!.Each<IWeapon>();
        Object.Each<IWeapon>(alsoInactive: true).BreakOff();
        inField.BreakOff();
    }
}
