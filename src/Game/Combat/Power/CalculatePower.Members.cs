/*
 * Works out a base and a bonus for one item at a time. Each typed GetPower first has the passive
 * read its shares for the item's stars, then builds PowerParts from the level, and Shown combines
 * the two. The order matters, since Shown uses whatever shares the passive holds at that moment.
 */
namespace Quorvel.Game.Meta;

/// <summary>The power of one ship, drone or wing by itself, as players see it.</summary>
public static partial class CalculatePower
{
    public static (int Base, int Bonus) GetPower(AircraftTypeEnum type, PowerBonusAircraftPassive passive, Rank rank, int level)
    {
        if (type <= 0) return (0, 0);
        passive.GetPowerBonusAircraft(type, rank.ToStar());
        return Shown(PowerParts.OfShip((int)type, rank, PowerParts.OfLevel(HangarShelf.Ships, (int)type, level)), passive);
    }

    public static (int Base, int Bonus) GetPower(WingmanTypeEnum type, PowerBonusDronePassive passive, Rank rank, int level)
    {
        passive.GetPowerBonusDronePassive(type, rank.ToStar());
        // A single drone takes the left place and the right one stays 0, so it is counted once.
        return Shown(new PowerParts(LeftDrone: PowerParts.OfLevel(HangarShelf.Drones, (int)type, level)), passive);
    }

    public static (int Base, int Bonus) GetPower(WingTypeEnum type, PowerBonusWingPassive passive, Rank rank, int level)
    {
        passive.GetPowerBonusWingPassive(type, rank.ToStar());
        return Shown(new PowerParts(Wing: PowerParts.OfLevel(HangarShelf.Wings, (int)type, level)), passive);
    }

    /// <summary>
    /// A new passive has aircraftType 0, so a drone or wing counts its bonuses for itself.
    /// </summary>
    public static (int Base, int Bonus) GetPower(HangarShelf shelf, int type, Rank rank, int level) => shelf.Kind switch
    {
        HangarType.Aircraft => GetPower((AircraftTypeEnum)type, new(), rank, level),
        HangarType.Drone => GetPower((WingmanTypeEnum)type, new(), rank, level),
        _ => GetPower((WingTypeEnum)type, new(), rank, level),
    };

    /// <summary>"1,200 + 340", the second in the colour of bonuses.</summary>
    public static string FormatSum(long power, long bonus) => $"{FormatNumber(power)} + {FormatNumber(bonus).MakeColor("EBB300")}";

    /// <summary>
    /// Passive, VIP and looks are each a share of the bare base, not of one another. A wing of 500
    /// with a passive share of 0.25 gains 125 and shows 1000 and 250, before VIP and looks.
    /// </summary>
    private static (int Base, int Bonus) Shown(PowerParts bases, PowerBonusPassive passive) =>
        (PowerParts.DisplayScale * bases.Total,
            PowerParts.DisplayScale * (passive.Of(bases) + bases.VipBonus(countsWingUses: false) + bases.LooksBonus()).Total);
}
