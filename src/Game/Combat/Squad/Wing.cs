namespace Quorvel.Game.Combat;

/// <summary>The wing that a ship wears: bonuses by its rank, and a skill.</summary>
public abstract class Wing : Behaviour, IGetPower
{
    public RankBonus[] RankBonuses = [];
    public string soundUseSkill = "";

    /// <summary>The two wings that a merged one is made of; their ranks make it stronger.</summary>
    public WingTypeEnum[] MergedFrom = [];

    /// <summary>Which gun of the ship's ultimate shield fires, from 1.</summary>
    public int isShootActiveShield;

    public WingTypeEnum wingType { get; private set; }
    public Rank Rank { get; private set; }
    public int tier { get; private set; } = 1;
    public int mainWeaponPowerLevel { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;
    public Squad Squad { get; internal set; } = null!;
    public float mainWeaponPowerPercent { get; private set; } = 1;
    public float percentBonusDamageByStar { get; private set; }
    public int UsingSkillNumber { get; private set; }
    public float UsingSkillTime { get; private set; }
    public float UsingSkillCountdownTime { get; private set; }
    public int mainWeaponPowerBase => PowerAt(mainWeaponPowerLevel);
    public int mainWeaponPower => (int)(mainWeaponPowerPercent * (int)((1 + percentBonusDamageByStar) * mainWeaponPowerBase));

    /// <summary>Seconds that its skill lasts.</summary>
    public float SkillSeconds => UsingSkillTime + (Squad.engineItem?.timeBonusSkillWing ?? 0);

    /// <summary>Seconds that the shield after a hit lasts longer.</summary>
    public float percentActiveShieldBonus { get; private set; }

    /// <summary>Told with the uses left.</summary>
    public event Action<int>? onUsingWingSkillNumberChange;

    /// <summary>How strong its weapon is at a level, before all bonuses.</summary>
    public int PowerOfLevel(int level) => PowerAt(level);

    public abstract void UseActiveSkill();

    public abstract void StopActiveSkill();

    public virtual bool CheckCanUseSkill() => true;

    public virtual void ShootPassive()
    {
    }

    public virtual void StopShootPassive()
    {
    }

    public virtual void InitData(WingTypeEnum type, Rank rank, PlayerInit playerInit)
    {
        (wingType, Rank, tier, playerInitScript) = (type, rank, CacheGame.GetWingTier(type), playerInit);
        if (MergedFrom is [var first, var second]) percentBonusDamageByStar = StarBonus.Of(CacheGame.GetWingRank((int)first), CacheGame.GetWingRank((int)second));
    }

    /// <summary>Takes uses, length and rest of its skill from the wings' table.</summary>
    public void LoadUsingSkillTime_Number()
    {
        var row = WingSheetSource.Get((int)wingType);
        ChangeUsingSkillNumber(row.using_skill_number);
        ChangeUsingSkillTime(row.using_skill_time);
        ChangeUsingSkillCountdownTime(row.using_skill_cooldown_time);
    }

    /// <summary>Gives itself and its ship what its rank brings.</summary>
    public virtual void InitDataByRank()
    {
        foreach (var bonus in RankBonuses)
            if (HasSkillRank(bonus.Rank) && !bonus.IsForShip) Apply(bonus);
        ReloadData();
    }

    /// <summary>Its squad has a new ship, which gets what the old one had of it.</summary>
    public virtual void ReloadData() => RankBonus.GiveToShip(RankBonuses, Rank, Squad.AcObject);

    public bool HasSkillRank(Rank rank) => Rank >= rank;

    public virtual void AddPowerLevel(int amount) => mainWeaponPowerLevel += Math.Max(0, amount);

    public virtual void ChangePowerPercent(float amount) => mainWeaponPowerPercent += amount;

    public void ChangeUsingSkillNumber(int amount)
    {
        UsingSkillNumber = Math.Max(0, UsingSkillNumber + amount);
        onUsingWingSkillNumberChange?.Invoke(UsingSkillNumber);
    }

    public void ChangeUsingSkillTime(float seconds) => UsingSkillTime += seconds;

    public void ChangeUsingSkillCountdownTime(float seconds) => UsingSkillCountdownTime = MathF.Max(0, UsingSkillCountdownTime + seconds);

    public void ChangeActiveShieldBonusPercent(float seconds) => percentActiveShieldBonus += seconds;

    public virtual GunPower? GetPower(string name) => name == nameof(mainWeaponPower) ? new GunPower(mainWeaponPower, mainWeaponPowerBase) : null;

    protected abstract int PowerAt(int level);

    private void Apply(RankBonus bonus)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.OwnPower or RankBonusKind.WingPower: ChangePowerPercent(bonus.Amount); break;
            case RankBonusKind.OwnSkillUses: ChangeUsingSkillNumber((int)bonus.Amount); break;
            case RankBonusKind.OwnSkillSeconds: ChangeUsingSkillTime(bonus.Amount); break;
            case RankBonusKind.OwnSkillCooldown: ChangeUsingSkillCountdownTime(-bonus.Amount); break;
            case RankBonusKind.LongerShield: ChangeActiveShieldBonusPercent(bonus.Amount); break;
            case RankBonusKind.Gold: playerInitScript.ChangeCoinPercentBonus(bonus.Amount); break;
            default: throw new ArgumentException($"{bonus.Kind} is no bonus for a wing", nameof(bonus));
        }
    }
}
