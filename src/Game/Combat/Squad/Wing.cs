namespace Quorvel.Game.Combat;

/// <summary>The wing that a ship wears: bonuses by its rank, and a skill. The class has the numbers, the effects in its template do the deeds.</summary>
public abstract partial class Wing : Behaviour, IGetPower
{
    public RankBonus[] RankBonuses = [];
    [SoundName] public string soundUseSkill = "";

    /// <summary>The two wings that a merged one is made of; their ranks make it stronger.</summary>
    public WingTypeEnum[] MergedFrom = [];

    /// <summary>Which gun of the ship's ultimate shield fires, from 1.</summary>
    public int isShootActiveShield;

    /// <summary>Holds what stays on the screen while the ship moves; it comes and goes with the wing.</summary>
    public SceneObject? LevelHolder;

    private List<WingEffect> _effects = [];
    private int _powerLevel;
    private float _rest;
    private bool _lasts;

    public WingTypeEnum wingType { get; private set; }
    public Rank Rank { get; private set; }
    public int tier { get; private set; } = 1;
    public int mainWeaponPowerLevel => _powerLevel;
    public PlayerInit playerInitScript { get; private set; } = null!;
    public Squad Squad { get; internal set; } = null!;
    public float mainWeaponPowerPercent { get; private set; } = 1;
    public float percentBonusDamageByStar { get; private set; }
    public int UsingSkillNumber { get; private set; }
    public float UsingSkillTime { get; private set; }
    public int mainWeaponPowerBase => PowerOfLevel(_powerLevel);
    public int mainWeaponPower => WithBonuses(mainWeaponPowerBase);
    public static TypePlaneShot TypeShotBulletHell => TypePlaneShot.Wing;

    /// <summary>Seconds that its skill lasts.</summary>
    public float SkillSeconds => UsingSkillTime + (_lasts ? SecondsOfEngine : 0);

    /// <summary>Seconds that it rests. An engine that would make it last longer brings a single stroke back sooner.</summary>
    public float UsingSkillCountdownTime => MathF.Max(0, _rest - (_lasts ? 0 : SecondsOfEngine));

    /// <summary>Seconds that the shield after a hit lasts longer.</summary>
    public float percentActiveShieldBonus { get; private set; }

    /// <summary>Told with the uses left.</summary>
    public event Action<int>? onUsingWingSkillNumberChange;

    private float SecondsOfEngine => Squad?.engineItem?.timeBonusSkillWing ?? 0;

    /// <summary>What stars make of a share or a factor of its table.</summary>
    protected float Stars => 1 + percentBonusDamageByStar;

    protected override void OnEnable()
    {
        if (LevelHolder.Alive()) LevelHolder.Active = true;
    }

    protected override void OnDisable()
    {
        StopActiveSkill();
        foreach (var effect in _effects) effect.PutAway();
        if (LevelHolder.Alive()) LevelHolder.Active = false;
    }

    protected override void OnDestroy() => LevelHolder.OrNull()?.Destroy();

    /// <summary>Its leading number at a level, before all bonuses: damage, health, or a share in percent.</summary>
    public int PowerOfLevel(int level) => PowerAt(ref level);

    public void UseActiveSkill()
    {
        if (!InPlay) return;
        foreach (var effect in _effects) effect.Use();
    }

    public void StopActiveSkill()
    {
        foreach (var effect in _effects) effect.Stop();
    }

    public bool CheckCanUseSkill()
    {
        foreach (var effect in _effects)
            if (!effect.MayBegin) return false;
        return true;
    }

    public void ShootPassive()
    {
        foreach (var effect in _effects) effect.IsPassiveOn = true;
    }

    public void StopShootPassive()
    {
        foreach (var effect in _effects) effect.IsPassiveOn = false;
    }

    public void InitData(WingTypeEnum type, Rank rank, PlayerInit playerInit)
    {
        (wingType, Rank, playerInitScript) = (type, rank, playerInit);
        SetTier(CacheGame.GetWingTier(type));
        if (MergedFrom is [var first, var second])
            percentBonusDamageByStar = GetBonusDamageByStar(CacheGame.GetWingRank((int)first), CacheGame.GetWingRank((int)second));
        Object.GetInChildren<WingAnimations>()?.PlayAnimations((int)type, (int)rank);
        Outfit(Object);
        _effects = Object.GetAll<WingEffect>(alsoInactive: true);
        _lasts = _effects.Exists(effect => effect.GrowsWithTime);
        if (LevelHolder != null)
        {
            LevelHolder.SetParent(playerInit.Object);
            LevelHolder.Position = Vector2.Zero;
        }
        foreach (var effect in _effects) effect.Join(this);
    }

    public void SetTier(int tierOfType) => tier = tierOfType;

    public static float GetBonusDamageByStar(int rankChild1, int rankChild2) => StarBonus.Of(rankChild1, rankChild2);

    /// <summary>Takes uses, length and rest of its skill from the wings' table.</summary>
    public void LoadUsingSkillTime_Number()
    {
        var row = WingSheetSource.Get((int)wingType);
        ChangeUsingSkillNumber(row.using_skill_number);
        ChangeUsingSkillTime(row.using_skill_time);
        ChangeUsingSkillCountdownTime(row.using_skill_cooldown_time);
    }

    /// <summary>Gives itself and its ship what its rank brings.</summary>
    public void InitDataByRank()
    {
        foreach (var bonus in RankBonuses)
            if (HasSkillRank(bonus.Rank) && !bonus.IsForShip) Apply(bonus);
        ChangeDataPowerupOutGame();
        ReloadData();
    }

    /// <summary>Its squad has a new ship, which gets what the old one had of it.</summary>
    public void ReloadData() => RankBonus.GiveToShip(RankBonuses, Rank, Squad.AcObject);

    public bool HasSkillRank(Rank rank) => Rank >= rank;

    public void AddPowerLevel(int amount)
    {
        _powerLevel += Math.Max(0, amount);
        _ = PowerAt(ref _powerLevel);
    }

    public void ChangePowerPercent(float amount) => mainWeaponPowerPercent += amount;

    public void ChangeUsingSkillNumber(int amount)
    {
        UsingSkillNumber = Math.Max(0, UsingSkillNumber + amount);
        onUsingWingSkillNumberChange?.Invoke(UsingSkillNumber);
    }

    public void ChangeUsingSkillTime(float seconds) => UsingSkillTime += seconds;

    public void ChangeUsingSkillCountdownTime(float seconds) => _rest = MathF.Max(0, _rest + seconds);

    public void ChangeActiveShieldBonusPercent(float seconds) => percentActiveShieldBonus += seconds;

    /// <summary>The shorter rest that was chosen before the level.</summary>
    public void ChangeDataPowerupOutGame() => ChangeUsingSkillCountdownTime(-PUController.Instance.Chosen.crdUp);

    public GunPower? GetPower(string name) => name == nameof(mainWeaponPower) ? new GunPower(mainWeaponPower, mainWeaponPowerBase) : null;

    /// <summary>The guns under this part fire with the wing's power, and its looks show the wing's rank.</summary>
    internal void Outfit(SceneObject part)
    {
        foreach (var shot in part.GetAll<VelkorShootSetData>(alsoInactive: true))
            shot.FireFor(playerInitScript, TypeShotBulletHell, TypeGunPlayerShotBulletHell.WingPower);
        foreach (var look in part.GetAll<RankLook>(alsoInactive: true)) look.Show(HangarValue.GetWingRankIndex(Rank));
    }

    /// <summary>Its table's leading number. No level is higher than the table's last.</summary>
    protected virtual int PowerAt(ref int level) =>
        this is IHasPowerTable table ? table.ReadPower(ref level) : throw new NotSupportedException($"{GetType().Name} names no table of its powers");

    /// <summary>The row of its present level.</summary>
    protected T RowOf<T>(Dictionary<int, T> table) => TableLevels.Row(table, mainWeaponPowerLevel);

    /// <summary>A power of its table with stars and bonuses.</summary>
    protected int WithBonuses(int tableValue) => (int)(mainWeaponPowerPercent * (int)(Stars * tableValue));

    protected static int Percent(float share) => (int)MathF.Round(100 * share);

    private void Apply(RankBonus bonus)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.OwnPower or RankBonusKind.WingPower: ChangePowerPercent(bonus.Amount); break;
            case RankBonusKind.OwnSkillUses: ChangeUsingSkillNumber((int)bonus.Amount); break;
            case RankBonusKind.OwnSkillSeconds: ChangeUsingSkillTime(bonus.Amount); break;
            case RankBonusKind.OwnSkillCooldown: ChangeUsingSkillCountdownTime(-bonus.Amount); break;
            case RankBonusKind.LongerShield: ChangeActiveShieldBonusPercent(bonus.Amount); break;
            case RankBonusKind.Gold: playerInitScript.ChangeCoinPercentBonus(bonus.Amount, Object.Name); break;
            default:
                if (!_effects.Exists(effect => effect.Take(bonus))) throw new ArgumentException($"{bonus.Kind} is no bonus for {wingType}", nameof(bonus));
                break;
        }
    }
}
