namespace Quorvel.Game.Bosses;

/// <summary>A great boss; some have a twin in the campaign. It flies its paths, keeps its weapons in a field of its own, and comes and goes in its own way.</summary>
public abstract partial class NamedBoss : PhaseTableBoss
{
    private const int BarsOfTwin = 10;

    private SceneObject? _field;
    private bool _isAway;

    /// <summary>Where it left its path.</summary>
    public Vector2 bossPosition { get; private set; }

    protected virtual bool IsTwin => false;

    protected static SceneObject? player => BattleTargets.Player;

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
        if (IsTwin) SplitIntoBars(BarsOfTwin);
        else base.SetHpBoss();
        if (currentHP < maxHP) RecountBars();
        if (_field.OrNull() is { } made) Get<EnemyDamageController>()?.Adopt(made);
    }

    /// <summary>A twin's bars are the tenths of its health, and a hit takes one at most.</summary>
    public override void CheckChangeHealbar()
    {
        if (!IsTwin) base.CheckChangeHealbar();
        else if (numberHealbar > 1 && (numberHealbar - 1) * (float)maxHP / BarsOfTwin >= currentHP) (numberHealbar, currentHpPhase) = (numberHealbar - 1, maxHpPhase);
    }

    public void Pause() => M_SplineMove.Pause();

    /// <summary>A hidden copy that stays where it is put, hurts as the boss's row says, and ends with this life.</summary>
    public T Make<T>(T template, Vector2 place = default) where T : Behaviour => Make(template.Object, place).Need<T>();

    public SceneObject Make(SceneObject template, Vector2 place = default) => _field!.Need<BossField>().Make(template, place);

    /// <summary>Adds the entries that their skills would not find or could not read, and the phases that would fall silent.</summary>
    public override IEnumerable<string> Mistakes()
    {
        foreach (var mistake in base.Mistakes()) yield return mistake;
        foreach (var (number, row) in phaseData.Index())
        {
            if (!(Rules.HonoursRandom && row.isRandomAction) && !row.listActionInPhase.Exists(entry => entry.isLoop)) yield return $"phase {number} loops no entry, so it falls silent";
            foreach (var mistake in MistakesOf(row.listActionInPhase).Concat(MistakesOf(row.listactionOverride.actionInOverride))) yield return $"phase {number}: {mistake}";
        }
    }

    /// <summary>What a skill reads of the entry that calls it, which stands at that place of its list, from 0.</summary>
    protected virtual SkillNeeds? NeedsOf(string skill, int place) => null;

    protected override void OnDeathBegins() => Get<Summons>()?.Banish();

    protected override void OnBossActionStart()
    {
        BreakOff();
        if (!M_SplineMove.Moving || M_SplineMove.IsPaused) SetNextPath();
    }

    /// <summary>Puts away what an attack that was cut short has left. Guns that fire finish their patterns.</summary>
    protected virtual void BreakOff()
    {
        _isAway = false;
        // Both are looked for first: one that ends may hide another.
        var inField = _field!.Each<IWeapon>();
        BreakOff(Object.Each<IWeapon>(alsoInactive: true));
        BreakOff(inField);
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

    private static void BreakOff(Findings<IWeapon> weapons)
    {
        foreach (var weapon in weapons)
            if (weapon is not (BrxShotCtrl or BrxBaseShot)) weapon.CeaseFire();
    }

    private IEnumerable<string> MistakesOf(IEnumerable<EventStep> list) =>
        from entry in list.Index()
        from call in entry.Item.action.Bound
        let needs = NeedsOf(call.Method.Name, entry.Index)
        where needs?.AreMetBy(entry.Item) == false
        select $"{call.Method.Name} needs its entry to be {needs}";
}

/// <summary>The name that a skill looks its entry up by, and how much it reads of it.</summary>
public sealed record SkillNeeds(string Name, int Numbers = 0, int Fractions = 0, int Guns = 0, int FirstNumberAtMost = int.MaxValue)
{
    public bool AreMetBy(EventStep entry) => entry.Name == Name && entry.dataExtra.Length >= Numbers && entry.dataExtraBonus.Length >= Fractions
        && entry.bulletData.Count >= Guns && entry.dataExtra.FirstOrDefault() <= FirstNumberAtMost;
}

/// <summary>The hit side of a boss that acts on a threshold, and on its death, one hit late.</summary>
public abstract class LateCollision : BossCollisionBase
{
    protected LateCollision() => (TestsBeforeDamage, SecondsToBurst) = (true, 0.8f);
}

/// <summary>The hit side of a campaign twin: the hit that crosses a threshold counts.</summary>
public abstract class TwinCollision : BossCollisionBase
{
    protected TwinCollision() => (AssaultCountsWhileStopping, SecondsToBurst) = (true, 0);
}
