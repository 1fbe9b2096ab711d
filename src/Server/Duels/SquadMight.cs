using Quorvel.Game.Combat;
using Quorvel.Game.Data;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>How strong a player's squads are by the save that the server has, whatever the game says.</summary>
internal static class SquadMight
{
    /// <summary>Of the strongest squad with its engines; 0 when the save has none.</summary>
    public static double Of(PlayerDataUtil.PlayerProfileData hangar) => (hangar.squads ?? []).OfType<SquadData>().Select(squad =>
        (Of(HangarShelf.Ships, squad.AircraftType, hangar.listLevelPlane) + Of(HangarShelf.Drones, squad.LeftDroneType, hangar.listLevelWingmanNew)
        + Of(HangarShelf.Drones, squad.RightDroneType, hangar.listLevelWingmanNew) + Of(HangarShelf.Wings, squad.WingType, hangar.listLevelWing))
        * (1 + GainOfEngines(squad, hangar))).DefaultIfEmpty().Max();

    /// <summary>How much more the best of the ships makes of its level than the first one does.</summary>
    public static double GunsOf(PlayerDataUtil.PlayerProfileData hangar) => (hangar.squads ?? []).OfType<SquadData>()
        .Select(squad => squad.AircraftType).Where(HangarShelf.Ships.Types.Contains).Select(GunsOf).DefaultIfEmpty(1).Max();

    /// <summary>Of the best squad that the player could make of all he owns, with what its ship makes of its level.</summary>
    public static double OfBest(PlayerDataUtil.PlayerProfileData hangar) =>
        BestOf(HangarShelf.Ships, hangar.listAirCraft, hangar.listLevelPlane, GunsOf)
        + 2 * BestOf(HangarShelf.Drones, hangar.listWingman, hangar.listLevelWingmanNew) + BestOf(HangarShelf.Wings, hangar.listWing, hangar.listLevelWing);

    /// <summary>The level of the strongest ship of the highest tier, as games say it when they search. Nothing when the save has none.</summary>
    public static (int Tier, int Power) PowerOf(PlayerDataUtil.PlayerProfileData hangar) => (hangar.squads ?? []).OfType<SquadData>()
        .Select(squad => squad.AircraftType).Where(HangarShelf.Ships.Types.Contains)
        .Select(ship => (Tier: HangarShelf.Ships.TierOf(ship), Level: hangar.listLevelPlane?.ElementAtOrDefault(ship - 1) ?? 0))
        .Select(ship => (ship.Tier, ship.Tier == 2 ? ship.Level + CacheGame.PowerOfTier2 : ship.Level)).DefaultIfEmpty().Max();

    /// <summary>Of a whole squad, all of it as far as such a ship.</summary>
    public static double Usual(int power, int tier)
    {
        var level = Math.Max(0, tier == 2 ? power - CacheGame.PowerOfTier2 : power);
        var row = PowerDataSheetSource.Get(Math.Min(level, PowerDataSheetSource.GetDictionary().Count - 1));
        return tier == 2 ? row.powerAircraftTier2 + 2.0 * row.powerDroneTier2 + row.powerWingTier2
            : row.powerAircraft + 2.0 * row.powerDrone + row.powerWing;
    }

    /// <summary>What their stars and their own effects add to the ship's two guns and its skill, on average.</summary>
    private static double GainOfEngines(SquadData squad, PlayerDataUtil.PlayerProfileData hangar) =>
        (PercentOf(squad, EngineTypeEnum.MainGunDamage, hangar.listEnginesType1) + PercentOf(squad, EngineTypeEnum.SecondGunDamage, hangar.listEnginesType2)
        + PercentOf(squad, EngineTypeEnum.ActiveSkillDamage, hangar.listEnginesType3)) / 300;

    private static double PercentOf(SquadData squad, EngineTypeEnum type, string[]? owned)
    {
        var place = squad.engineIndexes?.ElementAtOrDefault((int)type - 1) ?? 0;
        return owned?.ElementAtOrDefault(place - 1).ToEngine() is { IsSound: true } engine
            ? HangarValue.EngineStarStatPercent(engine.StarLevel, type) + HangarValue.EnginePassiveValue(engine.ID, engine.Rarity) : 0;
    }

    private static double GunsOf(int ship)
    {
        var row = RatioPowerAircraftSheetSource.Get(ship);
        return (row.ratioMainGunBase + row.ratioSecondGunBase + row.ratioAutoSkill + row.ratioActiveSkill) / 100.0;
    }

    // What is not owned has a level too.
    private static double BestOf(HangarShelf shelf, int[]? owned, int[]? levels, Func<int, double>? guns = null) =>
        shelf.Types.Where(type => owned?.ElementAtOrDefault(type - 1) > 0).Select(type => Of(shelf, type, levels) * (guns?.Invoke(type) ?? 1))
            .DefaultIfEmpty().Max();

    private static double Of(HangarShelf shelf, int type, int[]? levels) =>
        shelf.Types.Contains(type) ? PowerParts.OfLevel(shelf, type, Math.Max(0, levels?.ElementAtOrDefault(type - 1) ?? 0)) : 0;
}
