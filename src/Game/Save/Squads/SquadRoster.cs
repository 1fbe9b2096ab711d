namespace Quorvel.Game.Meta;

/// <summary>The three squads as a screen edits them: whatever joins one leaves the others.</summary>
public static class SquadRoster
{
    public const int Squads = 3;

    public static SquadData[] Load(HangarPage.OpenFrom from = HangarPage.OpenFrom.Home) =>
        [.. Enumerable.Range(0, Squads).Select(index => CacheGame.LoadSquadData(index, from))];

    /// <summary>The number of the first squad that has it; 0 for none.</summary>
    public static int NumberOf(this SquadData[] squads, Predicate<SquadData> has) => Array.FindIndex(squads, has) + 1;

    public static int NumberOf(this SquadData[] squads, BaseEngine engine) =>
        squads.NumberOf(squad => engine.Index > 0 && squad.EngineOf(engine.Type) == engine.Index);

    /// <summary>Says which squad something is taken from, as it joins another.</summary>
    public static void TellMove(int from, int to)
    {
        if (from > 0 && from != to + 1) Notifier.Tell(ScriptLocalization.msg_moved_from_squad.WithNumber(from), clickSuccess: true);
    }

    /// <summary>The inventory place of its engine of that type; 0 for none.</summary>
    public static int EngineOf(this SquadData squad, EngineTypeEnum type) => squad.engineIndexes.ElementAtOrDefault((int)type - 1);

    /// <summary>Puts it into the squad, or takes it out when it is there; true if it is in now.</summary>
    public static bool Toggle(HangarShelf shelf, int type, int index, DroneType side = DroneType.Left, HangarPage.OpenFrom from = HangarPage.OpenFrom.Home)
    {
        var (squads, rules) = (Load(from), ModeRules.InHangar(from));
        var joins = shelf.MemberOf(squads[index], side) != type;
        Prefs.Together(() =>
        {
            var left = Enumerable.Range(0, Squads).Where(other => shelf.Unseat(squads[other], type)).ToArray();
            if (joins) shelf.Seat(squads[index], type, side);
            foreach (var changed in left.Prepend(index).Distinct())
            {
                if (shelf == HangarShelf.Ships && rules.EnteredShip(changed) != null) rules.EnterShip(changed, squads[changed].AircraftType);
                else Save(changed, squads[changed], rules);
            }
            HangarWatcher.Tell(watcher => watcher.OnEquipped());
        });
        return joins;
    }

    public static bool ToggleEngine(EngineTypeEnum type, int place, int index)
    {
        var fits = CacheGame.GetSquadData(index).EngineOf(type) != place;
        Prefs.Together(() =>
        {
            for (var other = 0; other < Squads; other++)
                if (other != index && CacheGame.GetSquadData(other).EngineOf(type) == place) Fit(other, (type, 0));
            Fit(index, (type, fits ? place : 0));
            ChooseEngines();
            HangarWatcher.Tell(watcher => watcher.OnEquipped());
        });
        return fits;
    }

    /// <summary>For each type the best engine that no squad has, where it beats the one that is fitted.</summary>
    public static List<BaseEngine> BetterEngines(int index, SquadData[] squads)
    {
        List<BaseEngine> better = [];
        foreach (var type in Enum.GetValues<EngineTypeEnum>())
        {
            var best = ReuseFunctions.GetBestEngineByType(type, [.. squads.Select(squad => squad.EngineOf(type))]);
            var fitted = OrrinCacheGame.GetEngineFromList100(type, squads[index].EngineOf(type));
            if (best != null && (fitted == null || best.MoreValuableThan(fitted))) better.Add(best);
        }
        return better;
    }

    /// <summary>
    /// Of those the ones that fill an empty slot, or beat the fitted one in everything: a rarer engine with fewer stars is a matter of taste, and calls nobody.
    /// </summary>
    public static IEnumerable<BaseEngine> WaitingEngines(int index, SquadData[] squads) => BetterEngines(index, squads)
        .Where(engine => OrrinCacheGame.GetEngineFromList100(engine.Type, squads[index].EngineOf(engine.Type)) is not { } fitted
            || engine.StarLevel >= fitted.StarLevel);

    public static void FitBestEngines(int index) => Prefs.Together(() =>
    {
        Fit(index, [.. BetterEngines(index, Load()).Select(engine => (engine.Type, engine.Index))]);
        ChooseEngines();
        HangarWatcher.Tell(watcher => watcher.OnEquipped());
    });

    /// <summary>The engines of the squad that starts are the ones that others see in the player's profile.</summary>
    public static void ChooseEngines()
    {
        var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
        var changed = Enum.GetValues<EngineTypeEnum>().Where(type => OrrinCacheGame.GetEngineChosen(type) != squad.EngineOf(type)).ToArray();
        // One word to the server tells all six.
        foreach (var type in changed.SkipLast(1)) OrrinCacheGame.SetEngineChosenRuvoQB(type, squad.EngineOf(type));
        foreach (var type in changed.TakeLast(1)) OrrinCacheGame.SetEngineChosen(type, squad.EngineOf(type));
    }

    private static void Fit(int index, params (EngineTypeEnum Type, int Place)[] engines)
    {
        var squad = CacheGame.GetSquadData(index);
        var places = engines.ToDictionary(engine => engine.Type, engine => engine.Place);
        squad.engineIndexes = [.. Enum.GetValues<EngineTypeEnum>().Select(type => places.GetValueOrDefault(type, squad.EngineOf(type)))];
        CacheGame.SetSquadData(index, squad);
    }

    // Ships that a mode has entered never reach the saved squads.
    private static void Save(int index, SquadData squad, ModeRules rules)
    {
        if (rules.HasOwnSquads) CacheGame.SetSquadDataTournament(index, squad);
        else CacheGame.SetSquadData(index,
            rules.EnteredShip(index) != null ? squad with { AircraftType = CacheGame.GetSquadData(index).AircraftType } : squad);
    }
}
