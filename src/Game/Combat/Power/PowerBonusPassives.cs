/*
 * Turns stars, labs and pilots into shares for each part of a squad's power. Read clears the
 * shares and passes one code and percent per star to Add, where each subclass catches the codes it
 * treats differently and leaves the rest to the base class. Of then multiplies the collected
 * shares with the base powers. The ship a drone, wing or pilot belongs to must be set before the
 * shares are read, because it decides where they go, and Reset does not clear it.
 */
namespace Quorvel.Game.Meta;

/// <summary>The shares that the stars of a ship, drone or wing, or a pilot, add to the parts of a squad's power: 0.05 is 5 %.</summary>
public abstract class PowerBonusPassive
{
    public float percentMainGunBonus, percentSecondGunBonus, percentActiveSkillBonus, percentAutoSkillBonus, percentHPBonus, percentDroneBonus,
        percentWingActiveBonus;

    public void Reset() =>
        percentMainGunBonus =
            percentSecondGunBonus = percentActiveSkillBonus = percentAutoSkillBonus = percentHPBonus = percentDroneBonus = percentWingActiveBonus = 0;

    /// <summary>
    /// The one drone share is passed twice, for the left and the right drone.
    /// </summary>
    public PowerParts Of(PowerParts bases) => bases.Share(
        percentMainGunBonus, percentSecondGunBonus, percentActiveSkillBonus, percentAutoSkillBonus, percentHPBonus, percentDroneBonus, percentDroneBonus,
        percentWingActiveBonus);

    /// <summary>Adds to all five parts of the ship.</summary>
    public void BonusPowerByStar(float share)
    {
        percentMainGunBonus += share;
        percentSecondGunBonus += share;
        percentActiveSkillBonus += share;
        percentAutoSkillBonus += share;
        percentHPBonus += share;
    }

    /// <summary>The table holds a code and a percent for each star.</summary>
    protected void Read(float[] pairs, int stars)
    {
        Reset();
        // Pairs are read from the first star up, and stars beyond the table add nothing. With 1,
        // 5, 4, 10 in the table, one star gives the main gun 0.05, and a second adds 0.10 to code
        // 4.
        for (var star = 0; star < Math.Min(stars, pairs.Length / 2); star++) Add((int)pairs[2 * star], pairs[2 * star + 1] / 100);
    }

    protected virtual void Add(int code, float share)
    {
        switch (code)
        {
            case 1: percentMainGunBonus += share; break;
            case 2: percentSecondGunBonus += share; break;
            case 3: percentActiveSkillBonus += share; break;
            case 4: percentHPBonus += share; break;
        }
    }
}

public sealed class PowerBonusAircraftPassive : PowerBonusPassive
{
    private const int MostStars = 14;

    public void GetPowerBonusAircraft(AircraftTypeEnum type, int stars)
    {
        Read(PowerBonusPassiveAircraftSheetSource.Get($"{type}").indexValue, Math.Min(stars, MostStars));
        // This must follow Read, whose Reset would wipe it out.
        BonusPowerByStar(TierLab.BonusShareOf(HangarShelf.Ships, (int)type));
    }

    protected override void Add(int code, float share)
    {
        // Codes 4 and 5 are caught here because the base class takes 4 for HP; for ships it is the
        // auto skill, and HP is 5.
        if (code == 4) percentAutoSkillBonus += share;
        else if (code == 5) percentHPBonus += share;
        else base.Add(code, share);
    }
}

/// <summary>Without a ship to help, a drone keeps its bonuses for itself.</summary>
public sealed class PowerBonusDronePassive : PowerBonusPassive
{
    public int aircraftType;

    public void GetPowerBonusDronePassive(WingmanTypeEnum type, int stars) => Read(PowerBonusPassiveDroneSheetSource.Get($"{type}").indexValue, stars);

    protected override void Add(int code, float share)
    {
        // Codes 5 and 7 go to the drones in any case. Code 6 reaches the wing only when a ship is
        // set, since without one the first line has already taken it.
        if (code is 5 or 7 || (code is >= 1 and <= 6 && aircraftType <= 0)) percentDroneBonus += share;
        else if (code == 6) percentWingActiveBonus += share;
        else base.Add(code, share);
    }
}

/// <summary>Without a ship to help, a wing keeps its bonuses for itself.</summary>
public sealed class PowerBonusWingPassive : PowerBonusPassive
{
    public int aircraftType;

    public void GetPowerBonusWingPassive(WingTypeEnum type, int stars) => Read(PowerBonusPassiveWingSheetSource.Get($"{type}").indexValue, stars);

    protected override void Add(int code, float share)
    {
        // With a ship, codes 1 to 4 strengthen its parts through the base class; without one they
        // go to the wing, as 5 and 6 do in both cases.
        if (code is 5 or 6 || (code is >= 1 and <= 4 && aircraftType <= 0)) percentWingActiveBonus += share;
        else base.Add(code, share);
    }
}

public sealed class PowerBonusPilotPassive : PowerBonusPassive
{
    private const float Weight = 1.2f;

    public int Aircraft { get; set; }

    public void GetPowerBonusPilot(int pilotIndex)
    {
        Reset();
        // Without a ship or a pilot only this part is left out; the squad bonus below is still
        // added.
        if (Aircraft > 0 && QuibCacheGame.GetOnePilotFromList(pilotIndex) is { } pilot)
        {
            var level = HangarShelf.Ships.TierOf(Aircraft) == 1 ? pilot.lv1 : pilot.lv2;
            // The level is that of the ship's tier, lv1 for the first and lv2 for others. A stat
            // of 2 at level 10 makes 2 * 10 * 1.2 = 24 percent, a share of 0.24.
            GetPower(LevelPilotSheetSource.Get(level).Stat[pilot.rarity()] * level * Weight, justAircraft: true);
        }
        BonusPowerByStar(Weight * PilotItem.LoadSquadBonus(out _));
    }

    /// <summary>
    /// Takes a percent, not a share, and adds to what is there without a reset. Unless justAircraft
    /// is set, wing and drones gain the same.
    /// </summary>
    public void GetPower(float percent, bool justAircraft)
    {
        BonusPowerByStar(percent / 100);
        if (justAircraft) return;
        percentWingActiveBonus += percent / 100;
        percentDroneBonus += percent / 100;
    }
}
