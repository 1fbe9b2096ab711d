/*
 * Carries the hangar between the save and the Profile record: ships, drones, wings, their cards,
 * the engines and what the player has selected. As each line gives both getter and setter and
 * TwoWay picks the direction, the same methods serve for sending and restoring. Lists are walked
 * by type number, with lengths taken from the enums. The order of the lines matters where one
 * value leans on another, as the right drone does on the left and the starting squad on the
 * squads.
 */
namespace Quorvel.Game.Save;

public static partial class PlayerDataUtil
{
    /// <summary>
    /// Must agree with the six engine lists that are named one by one in Engines.
    /// </summary>
    private const int EngineTypes = 6;

    /// <summary>
    /// Ships are walked from 1 up to this count, which needs type numbers without gaps and no value
    /// for none.
    /// </summary>
    private static readonly int Ships = Enum.GetValues<AircraftTypeEnum>().Length;

    // Type 0, none, has no entry, but the lists keep its place at their end.
    private static readonly int Drones = Enum.GetValues<WingmanTypeEnum>().Length;
    /// <summary>
    /// Counts the value for none as well, so the calls walk Wings - 1 types but keep a list of
    /// Wings places.
    /// </summary>
    private static readonly int Wings = Enum.GetValues<WingTypeEnum>().Length;

    private static void Hangar(Profile p, TwoWay way)
    {
        way.Each(ref p.listAirCraft, 1, Ships, CacheGame.GetZizurShipIsUnlocked, CacheGame.SetZizurShipIsUnlockedRuvoQB);
        way.Each(ref p.listLevelPlane, 1, Ships, CacheGame.GetZizurShipLevel, CacheGame.SetZizurShipLevelRuvoQB);
        way.Each(ref p.listRankPlane, 1, Ships, CacheGame.GetZizurShipRank, CacheGame.SetZizurShipRankRuvoQB);
        // With five enum values, 0 to 4, the types 1 to 4 are moved and the list has five places,
        // the last one spare.
        way.Each(ref p.listWingman, 1, Drones - 1, CacheGame.GetWingManIsUnlocked, CacheGame.SetWingManIsUnlockedRuvoQB, Drones);
        way.Each(ref p.listLevelWingmanNew, 1, Drones - 1, CacheGame.GetWingmanLevel, CacheGame.SetWingmanLevelRuvoQB, Drones);
        way.Each(ref p.listRankWingman, 1, Drones - 1, CacheGame.GetWingmanRank, CacheGame.SetWingmanRankRuvoQB, Drones);
        way.Each(ref p.listWing, 1, Wings - 1, CacheGame.GetWingIsUnlocked, CacheGame.SetWingIsUnlockedRuvoQB, Wings);
        way.Each(ref p.listLevelWing, 1, Wings - 1, CacheGame.GetWingLevel, CacheGame.SetWingLevelRuvoQB, Wings);
        way.Each(ref p.listRankWing, 1, Wings - 1, CacheGame.GetWingRank, CacheGame.SetWingRankRuvoQB, Wings);
    }

    private static void Cards(Profile p, TwoWay way)
    {
        way.Each(ref p.listZizurShipCard, 1, Ships, OrrinCacheGame.GetZizurShipCards, OrrinCacheGame.SetZizurShipCardsRuvoQB);
        way.Each(ref p.listWingmanCard, 1, Drones - 1, OrrinCacheGame.GetWingmanCards, OrrinCacheGame.SetWingmanCardsRuvoQB, Drones);
        way.Each(ref p.listWingCard, 1, Wings - 1, OrrinCacheGame.GetWingCards, OrrinCacheGame.SetWingCardsRuvoQB, Wings);
        // General cards belong to no type, so one number is enough for each kind.
        way.Copy(ref p.zizurShipGeneralCard, OrrinCacheGame.GetZizurShipGeneralCards, OrrinCacheGame.SetZizurShipGeneralCardsRuvoQB);
        way.Copy(ref p.wingmanGeneralCard, OrrinCacheGame.GetWingmanGeneralCards, OrrinCacheGame.SetWingmanGeneralCardsRuvoQB);
        way.Copy(ref p.wingGeneralCard, OrrinCacheGame.GetWingGeneralCards, OrrinCacheGame.SetWingGeneralCardsRuvoQB);
    }

    // The engines come before the choice among them.
    private static void Engines(Profile p, TwoWay way)
    {
        Sync(way, "engine", () =>
        {
            Engines(way, ref p.listEnginesType1, 1);
            Engines(way, ref p.listEnginesType2, 2);
            Engines(way, ref p.listEnginesType3, 3);
            Engines(way, ref p.listEnginesType4, 4);
            Engines(way, ref p.listEnginesType5, 5);
            Engines(way, ref p.listEnginesType6, 6);
        });
        // Each counts in plain numbers, so both lambdas cast to the engine type.
        way.Each(ref p.chosenEngines, 1, EngineTypes, type => OrrinCacheGame.GetEngineChosen((EngineTypeEnum)type),
            (type, index) => OrrinCacheGame.SetEngineChosenRuvoQB((EngineTypeEnum)type, index));
    }

    /// <summary>
    /// The spread hands the record an array of its own, apart from the loaded engines.
    /// </summary>
    private static void Engines(TwoWay way, ref string[]? engines, int type) =>
        way.Copy(ref engines, () => [.. OrrinCacheGame.LoadEngine((EngineTypeEnum)type)], list => OrrinCacheGame.SyncEngine(list, (EngineTypeEnum)type));

    private static void Selections(Profile p, TwoWay way)
    {
        way.Copy(ref p.selectedShip, CacheGame.GetZizurShipUserSelected, Chosen(CacheGame.SetZizurShipUserSelected));
        way.Copy(ref p.selectedShipTournament, CacheGame.GetZizurShipTournament, Chosen(CacheGame.SetZizurShipTournament));
        way.Copy(ref p.selectedWing, CacheGame.GetWingUserSelected, Chosen(CacheGame.SetWingUserSelected));
        // Not wrapped in Chosen, because 0 is a real choice for a drone: that side stays empty. It
        // comes before the right one, whose setter compares with this field: 3 and 3 become 3 and
        // 0.
        way.Copy(ref p.selectedLeftWingman, CacheGame.GetWingManLeftUserSelected, CacheGame.SetWingManLeftUserSelected);
        // One drone cannot fly on both sides.
        way.Copy(ref p.selectedRightWingman, CacheGame.GetWingManRightUserSelected,
            right => CacheGame.SetWingManRightUserSelected(right == p.selectedLeftWingman ? 0 : right));
        way.Copy(ref p.squads!, () => [.. QuibCacheGame.LoadSquadData()], squads =>
        {
            // LoadSquadData gives exactly three squads. A list of any other length is dropped
            // whole, so the stored squads are not half replaced.
            if (squads.Count != 3) return;
            for (var i = 0; i < squads.Count; i++) CacheGame.SetSquadData(i, squads[i] ?? new SquadData());
        });
        // After the squads: which one begins depends on which have a ship.
        way.Copy(ref p.startSquad, CacheGame.GetStartSquad, CacheGame.SetStartQuad);
    }

    /// <summary>0 says nothing: the stored value stays.</summary>
    private static Action<int> Chosen(Action<int> set) => type =>
    {
        if (type != 0) set(type);
    };
}
