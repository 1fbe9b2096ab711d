namespace Quorvel.Game.Combat;

/// <summary>The wing that a ship wears: bonuses by its rank, and a skill.</summary>
public abstract class Wing : Behaviour, IGetPower
{
    public RankBonus[] RankBonuses = [];
    public string soundUseSkill = "";

    public WingTypeEnum wingType { get; private set; }
    public Rank Rank { get; private set; }
    public int mainWeaponPowerLevel { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;
    public float mainWeaponPowerPercent { get; private set; } = 1;
    public int UsingSkillNumber { get; private set; }
    public float UsingSkillTime { get; private set; }
    public float UsingSkillCountdownTime { get; private set; }
    public int mainWeaponPowerBase => PowerAt(mainWeaponPowerLevel);
    public int mainWeaponPower => (int)(mainWeaponPowerPercent * mainWeaponPowerBase);

    /// <summary>Seconds that the shield after a hit lasts longer.</summary>
    public float percentActiveShieldBonus { get; private set; }

    /// <summary>Told with the uses left.</summary>
    public event Action<int>? onUsingWingSkillNumberChange;

    protected abstract int PowerAt(int level);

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

    public virtual void InitData(WingTypeEnum type, Rank rank, int level, PlayerInit playerInit, Aircraft ship)
    {
        (wingType, Rank, mainWeaponPowerLevel, playerInitScript) = (type, rank, level, playerInit);
        var row = WingSheetSource.Get((int)type);
        (UsingSkillTime, UsingSkillCountdownTime) = (row.using_skill_time, row.using_skill_cooldown_time);
        ChangeUsingSkillNumber(row.using_skill_number);
        foreach (var bonus in RankBonuses)
            if (rank >= bonus.Rank) Apply(bonus, ship);
    }

    public void ChangePowerPercent(float amount) => mainWeaponPowerPercent += amount;

    public void ChangeUsingSkillNumber(int amount)
    {
        UsingSkillNumber = Math.Max(0, UsingSkillNumber + amount);
        onUsingWingSkillNumberChange?.Invoke(UsingSkillNumber);
    }

    public virtual GunPower? GetPower(string name) => name == "mainWeaponPower" ? new GunPower(mainWeaponPower, mainWeaponPowerBase) : null;

    private void Apply(RankBonus bonus, Aircraft ship)
    {
        switch (bonus.Kind)
        {
            case RankBonusKind.OwnPower or RankBonusKind.WingPower: ChangePowerPercent(bonus.Amount); break;
            case RankBonusKind.OwnSkillUses: ChangeUsingSkillNumber((int)bonus.Amount); break;
            case RankBonusKind.OwnSkillSeconds: UsingSkillTime += bonus.Amount; break;
            case RankBonusKind.OwnSkillCooldown: UsingSkillCountdownTime = MathF.Max(0, UsingSkillCountdownTime - bonus.Amount); break;
            case RankBonusKind.LongerShield: percentActiveShieldBonus += bonus.Amount; break;
            default: ship.Apply(bonus); break;
        }
    }
}
