namespace Quorvel.Game.Combat;

/// <summary>The wing that a ship wears: steady effects and a skill.</summary>
public abstract class Wing : Behaviour, IGetPower
{
    public RankBonus[] RankBonuses = [];

    public WingTypeEnum wingType { get; private set; }
    public Rank Rank { get; private set; }
    public int Level { get; private set; }
    public PlayerInit playerInitScript { get; private set; } = null!;
    public float PowerPercent { get; private set; } = 1;
    public int UsingSkillNumber { get; protected set; }
    public float UsingSkillTime { get; protected set; }
    public float UsingSkillCountdownTime { get; protected set; }
    public int mainWeaponPowerBase => PowerAt(Level);
    public int mainWeaponPower => (int)(PowerPercent * mainWeaponPowerBase);

    /// <summary>Seconds that the shield after a hit lasts longer.</summary>
    public float percentActiveShieldBonus { get; protected set; }

    public event Action<int>? onUsingWingSkillNumberChange;

    protected abstract int PowerAt(int level);

    public abstract void UseActiveSkill();

    public virtual void StopActiveSkill()
    {
    }

    public virtual bool CheckCanUseSkill() => true;

    /// <summary>The steady guns, for wings that have some.</summary>
    public virtual void ShootPassive()
    {
    }

    public virtual void StopShootPassive()
    {
    }

    public virtual void InitData(WingTypeEnum type, Rank rank, int level, PlayerInit playerInit) =>
        (wingType, Rank, Level, playerInitScript) = (type, rank, level, playerInit);

    public void ChangePowerPercent(float amount) => PowerPercent += amount;

    public void ChangeUsingSkillNumber(int amount)
    {
        UsingSkillNumber = Math.Max(0, UsingSkillNumber + amount);
        onUsingWingSkillNumberChange?.Invoke(UsingSkillNumber);
    }

    public virtual GunPower? GetPower(string name) => name == "mainWeaponPower" ? new GunPower(mainWeaponPower, mainWeaponPowerBase) : null;
}
