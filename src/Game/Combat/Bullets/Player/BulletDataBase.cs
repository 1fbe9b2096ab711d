namespace Quorvel.Game.Combat;

/// <summary>Which weapon fired a bullet.</summary>
public enum TypeGunPlayerShotBulletHell
{
    AircraftMainPower = 0,
    AircraftSecondPower = 1,
    WingmanMainPower = 2,
    ActiveSkillGunPower = 3,
    WingPower = 4,
    AutoSkillPower = 5,
    None = 6,
}

/// <summary>Chances and strengths of what a hit may do besides its damage. Rates are percent.</summary>
public record struct SpecialDamage
{
    public int rateSlowEnemy;

    /// <summary>The speed that a slowed enemy keeps, in percent.</summary>
    public int percentValueSlowEnemy;
    public float timeSlowEnemy;
    public int rateCrit;

    /// <summary>A critical hit does this percentage of its damage.</summary>
    public int percentCritDamage;
    public int rateBurnEnemy;
    public int percentBurnByDamage;

    /// <summary>Share of the target's health that burns away over the whole burn.</summary>
    public int percentBurnByHP;
    public float timeBurnEnemy;

    /// <summary>The share by which its explosion is bigger.</summary>
    public float BlastBonus;
}

/// <summary>What a bullet of the player's side does when it hits.</summary>
public sealed class BulletDataBase
{
    public bool isFreezeAmmo;
    public bool isCriticalAmmo;
    public bool isFlameAmmo;
    public SpecialDamage Special;
    public TypeGunPlayerShotBulletHell typeGunPlayer = TypeGunPlayerShotBulletHell.None;

    /// <summary>The damage of the hit, a critical one counted in.</summary>
    public long powerTotal;

    /// <summary>The weapon's power before bonuses; the pilot's forte is counted from it.</summary>
    public long powerBase;
    public TypeForte typeForte = TypeForte.None;
    public int percentPowerForte;

    /// <summary>Where the ship was when the bullet left.</summary>
    public Vector2 startPos;

    public BulletDataBase()
    {
    }

    public BulletDataBase(long power) : this(power, power)
    {
    }

    public BulletDataBase(long total, long basePower) => Fill(total, basePower);

    public enum TypeForte { None = -1, Forte0, Forte1, Forte2, Forte3, Forte4, Forte5, Forte6, Forte7 }

    /// <summary>The forte of the pilot who flies with the player's own squad.</summary>
    public static (TypeForte Forte, int Percent) PilotForte { get; set; } = (TypeForte.None, 0);

    /// <summary>Begins the record anew, without rolls. What hurts nobody has no forte either.</summary>
    public BulletDataBase Fill(long total, long basePower)
    {
        (powerTotal, powerBase) = (total, basePower);
        (typeForte, percentPowerForte) = total > 0 ? PilotForte : (TypeForte.None, 0);
        isFreezeAmmo = false;
        isCriticalAmmo = false;
        isFlameAmmo = false;
        Special = default;
        return this;
    }

    public void CopyFrom(BulletDataBase other)
    {
        (isFreezeAmmo, isCriticalAmmo, isFlameAmmo, Special) = (other.isFreezeAmmo, other.isCriticalAmmo, other.isFlameAmmo, other.Special);
        (typeGunPlayer, powerTotal, powerBase) = (other.typeGunPlayer, other.powerTotal, other.powerBase);
        (typeForte, percentPowerForte, startPos) = (other.typeForte, other.percentPowerForte, other.startPos);
    }

    public BulletDataBase SetPowerTotal(long total)
    {
        powerTotal = total;
        return this;
    }

    public BulletDataBase SetPowerBase(long basePower)
    {
        powerBase = basePower;
        return this;
    }

    public void SetStartPosition(Vector2 place) => startPos = place;

    public void SetDataSpecialDmg(in SpecialDamage special)
    {
        Special = special;
        CheckSpecialDmg();
    }

    /// <summary>Rolls for slow, burn and critical, in this order.</summary>
    public void CheckSpecialDmg()
    {
        isFreezeAmmo = Roll(Special.rateSlowEnemy);
        isFlameAmmo = Roll(Special.rateBurnEnemy);
        isCriticalAmmo = Roll(Special.rateCrit);
        if (isCriticalAmmo) powerTotal = powerTotal * Special.percentCritDamage / 100;
    }

    private static bool Roll(int percent) => percent > 0 && Rng.Play.Range(0, 100) < percent;
}
