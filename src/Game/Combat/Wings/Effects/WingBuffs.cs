namespace Quorvel.Game.Combat;

public interface IIllusionWing
{
    /// <summary>The share of its plain power with which the ship's skill is cast.</summary>
    float ratioPowerSkill { get; }
}

public interface IArmourWing
{
    /// <summary>The share of each hit that is soaked up.</summary>
    float reductionDamage { get; }
}

public interface INitroWing
{
    /// <summary>1 changes nothing; 2 makes the guns fire half as often again.</summary>
    float speedBonusPower { get; }
}

public interface IBerserkWing
{
    /// <summary>The share of the ship's full health that a use costs.</summary>
    float percentHPLost { get; }

    /// <summary>What it adds to the power of the ship's guns.</summary>
    float PowerBonus { get; }
}

/// <summary>The ship casts its own skill, at the wing's strength and at no cost.</summary>
public sealed class WingShipSkill : WingEffect<IIllusionWing>
{
    protected internal override bool GrowsWithTime => false;

    protected override void Begin() => StartCloneActiveSkill();

    protected override void End()
    {
        Ship.StopActiveSkill();
        Ship.RestoreActivePowerByWing();
    }

    private void StartCloneActiveSkill()
    {
        Ship.ChangeActivePowerByWing(Numbers.ratioPowerSkill);
        Ship.UseActiveSkill();
    }
}

/// <summary>The ship takes less damage.</summary>
public sealed class WingArmour : WingEffect<IArmourWing>
{
    // Kept, for the wing may grow stronger before it has to take this back.
    private float _given;

    protected override void Begin() => Ship.reductionDamageRatio += _given = Numbers.reductionDamage;

    protected override void End() => Ship.reductionDamageRatio -= _given;
}

/// <summary>Ship and drones fire faster; each of them ends that by itself.</summary>
public sealed class WingFireRate : WingEffect<INitroWing>
{
    protected override void Begin()
    {
        var amount = 1 - 1 / Numbers.speedBonusPower;
        Ship.ChangeMainWeaponSpeedGunPercentTimer(amount, Seconds);
        Ship.ChangeSecondWeaponSpeedGunPercentTimer(amount, Seconds);
        foreach (var drone in Wing.Squad.Drones) drone.ChangeSpeedMainGunTimer(amount, Seconds);
    }
}

/// <summary>The ship pays with health for stronger guns, and keeps what it paid for until the time is up.</summary>
public sealed class WingRage : WingEffect<IBerserkWing>
{
    protected internal override bool MayBegin => Wing.Squad.AcObject.CurrentHP > Price;

    private float Price => Wing.Squad.AcObject.maxHP * Numbers.percentHPLost;

    protected override void Begin()
    {
        var (ship, bonus) = (Ship, Numbers.PowerBonus);
        Strengthen(ship, bonus);
        _ = Wing.playerInitScript.Delay(Seconds, () => Strengthen(ship, -bonus), IgnoresSlowMotion ? BattleClock.Skills : Clock.Game);
        if (!IsPartners) ship.TakeDamage(Price);
    }

    private static void Strengthen(Aircraft ship, float amount)
    {
        ship.ChangeMainWeaponPowerPercent(amount);
        ship.ChangeSecondWeaponPowerPercent(amount);
    }
}
