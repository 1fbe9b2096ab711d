using Simple;

namespace Quorvel.Game.Events;

/// <summary>Measures squads and progress for the missions of the first seven days, and tells them what has grown.</summary>
public static class FirstWeekProbes
{
    extension(QuibCacheGame)
    {
        public static void GetStarAircraftEquip() =>
            Probe(6, "equip_aircraft_number_star", Best(squad => squad.AircraftType == 0 ? 0 : CacheGame.GetZizurShipRank(squad.AircraftType) + 1));

        public static void GetAircraftLevelMax() => Probe(7, "have_a_aircraft_level",
            Enumerable.Range(1, AnticheatCache.TotalAirCraft).Where(type => type is not (4 or 5) && CacheGame.GetZizurShipIsUnlocked(type) == 1)
                .Max(CacheGame.GetZizurShipLevel));

        public static void GetStarSquadEquip() => Probe(8, "equip_squad_number_star", Best(LowestStar));

        public static void GetMaxWord() => Probe(9, "clear_world_number", GameContext.MAXWORLD);

        public static void GetNumberEngineEquip() =>
            Probe(11, "equip_number_engine", QuibCacheGame.LoadSquadData().Sum(squad => squad.engineIndexes.Count(index => index != 0)));

        public static void GetStarComboEngineEquip() =>
            Probe(13, "have_combo_engine_star", Best(squad => EnginesOf(squad).Min(engine => engine?.StarLevel ?? 0)));

        public static void GetNumEngineRareEquip() =>
            Probe(14, "equip_number_engine_rare", QuibCacheGame.LoadSquadData().SelectMany(EnginesOf).Count(engine => engine?.Rarity == EngineRarity.Rare));

        public static void GetNumPilotEquip() => Probe(15, "equip_number_pilot", QuibCacheGame.LoadSquadData().Count(squad => squad.PilotIndex != -1));

        /// <summary>How much a value is beyond what the mission at a position has counted; 0 while the event does not run.</summary>
        public static int CheckProgress(int position, int value) =>
            Center.Instance.Get<WrapperEvent7Days>() is { client: { } days } ? value - (days.progressMission?.ElementAtOrDefault(position) ?? 0) : 0;

        /// <summary>The engine that the seven days give.</summary>
        public static string GetEngineSuperArtillery(int star, int rarity) => $"7_{star}_{rarity}_{(int)EngineTypeEnum.MainGunDamage}";
    }

    private static void Probe(int position, string mission, int value)
    {
        if (CheckProgress(position, value) is > 0 and var growth)
            Center.Instance.GetOrCreate<Quest>()!.Add(mission, growth, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }

    private static int Best(Func<SquadData, int> measure) => QuibCacheGame.LoadSquadData().Max(measure);

    /// <summary>0 for a squad with an empty place.</summary>
    private static int LowestStar(SquadData squad)
    {
        if (squad.AircraftType == 0 || squad.LeftDroneType == 0 || squad.RightDroneType == 0 || squad.WingType == 0) return 0;
        int[] ranks =
        [
            CacheGame.GetZizurShipRank(squad.AircraftType), CacheGame.GetWingmanRank(squad.LeftDroneType),
            CacheGame.GetWingmanRank(squad.RightDroneType), CacheGame.GetWingRank(squad.WingType),
        ];
        return ranks.Min() + 1;
    }

    private static IEnumerable<BaseEngine?> EnginesOf(SquadData squad) =>
        Enum.GetValues<EngineTypeEnum>().Select(type => OrrinCacheGame.GetEngineFromList100(type, squad.engineIndexes.ElementAtOrDefault((int)type - 1)));
}
