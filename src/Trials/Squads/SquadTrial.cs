namespace Quorvel.Game.Meta;

/// <summary>How one squad flew: what it dealt, how many of its steps left garbage, and what was wrong.</summary>
public sealed record SquadReport(string Name, long Damage, int Littering, IReadOnlyList<string> Faults)
{
    public override string ToString() => FormattableString.Invariant(
        $"{Name,-28} {Damage,12} damage, {Littering,3} steps leave garbage{string.Concat(Faults.Select(fault => "  FAULT: " + fault))}");
}

/// <summary>One thing on trial: the squad stands before targets that never fall, uses all its skills, and is hit now and then.</summary>
public sealed class SquadTrial(string name, SquadChoice squad)
{
    private const float SecondsToEnter = 4, SecondsOfFlight = 22, SecondsBetweenHits = 1.3f, ShareOfHit = 0.06f;

    /// <summary>Of its first flight, in which some code runs for the first time.</summary>
    private const int MostLitteringSteps = 20;

    private const Rank TrialRank = Rank.SSS;
    private const int TrialLevel = 180, LevelOfPilot = 30, HighestStar = 10;

    private static readonly Vector2 Stand = new(0, -3.5f);

    private readonly List<string> _faults = [];
    private readonly HashSet<Behaviour> _idle = [];
    private int _littering;

    public string Name => name;

    /// <summary>The same squad without what is on trial; it has to deal less.</summary>
    public SquadTrial? Without { get; private init; }

    private bool UsesSkills { get; init; } = true;

    private static SquadTrial Bare => new("", new Crew(new SquadData()));

    /// <summary>Every ship, drone, wing and pilot, and the engines in sets that fill a squad's places.</summary>
    public static IEnumerable<SquadTrial> All =>
    [
        .. OneShip.Types.Select(type => new SquadTrial($"{type}",
            new OneShip(type, TrialRank, TrialLevel)) { Without = new("", new OneShip(type, TrialRank, TrialLevel)) { UsesSkills = false } }),
        .. HelperSquad.Drones.Concat(HelperSquad.Wings)
            .Select(helper => new SquadTrial(helper, new HelperSquad(helper, TrialRank, TrialLevel) { IsAlone = true })),
        .. PilotSheetSource.GetDictionary().Values.Select(pilot => new SquadTrial($"Pilot {pilot.Name}",
            new Crew(new SquadData { PilotIndex = Recruit(pilot.id) })) { Without = Bare }),
        .. Enum.GetValues<EngineID>().Chunk(Enum.GetValues<EngineTypeEnum>().Length)
            .Select(set => new SquadTrial($"Engines {(int)set[0]} to {(int)set[^1]}",
                new Crew(new SquadData { engineIndexes = [.. set.Select(Buy)] })) { Without = Bare }),
    ];

    /// <param name="look">Called after every step, once the squad is there.</param>
    public SquadReport Fly(Action? look = null)
    {
        Rng.Play.Seed(1);
        var side = FiringRange.Open(squad);
        Log.Written += NoteError;
        World.Run(SecondsToEnter);
        var ship = side.aircraft!;
        ship.Object.Position = Stand;
        var parts = Expect(side);
        try
        {
            for (var end = Time.Now + SecondsOfFlight; Time.Now < end; look?.Invoke()) Step(side);
        }
        catch (Exception e) { Log.Error(e, "The flight broke off"); }
        Log.Written -= NoteError;
        var damage = Scenes.Find<LogDamageTest>()!.Object.Root.GetAll<LogDamageTest>().Sum(target => target.damageLog);
        foreach (var part in _idle) _faults.Add($"{part.GetType().Name} {part.Object.Name} does nothing");
        if (_littering > MostLitteringSteps) _faults.Add($"{_littering} steps leave garbage (has \"stocks {name}\" been run?)");
        if (damage <= 0 && parts == 0) _faults.Add("deals no damage");
        return new SquadReport(name, damage, _littering, _faults);
    }

    private static int Recruit(int id)
    {
        var pilot = QuibCacheGame.AddPilotNewById(id)!;
        (pilot.lv1, pilot.lv2) = (LevelOfPilot, LevelOfPilot);
        QuibCacheGame.AddPilotToList(pilot);
        return pilot.index;
    }

    private static int Buy(EngineID engine)
    {
        var type = HangarValue.EngineTypeByID($"{(int)engine}");
        EngineWorkshop.Receive(new BaseEngine($"{(int)engine}", HighestStar, EngineRarity.Epic, type), EngineAction.TEST);
        return EngineWorkshop.Owned(type).Max(owned => owned.Index);
    }

    /// <summary>What has to come into play before the time is up.</summary>
    private int Expect(PlayerInit side)
    {
        _idle.UnionWith(side.wing?.Object.GetAll<WingEffect>(alsoInactive: true) ?? []);
        if (side.pilotItem is PilotItem { HasPilot: true } pilot) _ = _idle.Add(pilot);
        return _idle.Count;
    }

    private void Step(PlayerInit side)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        World.Step();
        if (GC.GetAllocatedBytesForCurrentThread() > before) _littering++;
        _ = _idle.RemoveWhere(static part => part is WingEffect { IsOn: true } or WingEffect { IsPassiveOn: true } or PilotItem { cacheBooster: not null });
        if (Time.Frame % (int)(SecondsBetweenHits * 60) != 0 || side.aircraft is not { } ship) return;
        if (UsesSkills) _ = side.Skills.BtnUseSkill() || side.Skills.BtnUseWingSkill();
        if (ship.CurrentHP > 2 * ShareOfHit * ship.maxHP) ship.Hurt(ShareOfHit * ship.maxHP);
        if (!float.IsFinite(ship.CurrentHP) || Scenes.All.SelectMany(scene => scene.Roots).Any(IsNowhere)) Note("a place or the ship's health is no number");
    }

    private static bool IsNowhere(SceneObject thing) => !float.IsFinite(thing.Position.X + thing.Position.Y) || thing.Children.Any(IsNowhere);

    private void NoteError(LogKind kind, string line)
    {
        if (kind == LogKind.Error) Note(line.Split('\n')[0]);
    }

    private void Note(string fault)
    {
        if (!_faults.Contains(fault)) _faults.Add(fault);
    }

    /// <summary>The newcomer's ship with a pilot or with engines.</summary>
    private sealed class Crew(SquadData data) : OneShip(AircraftTypeEnum.BataFD, TrialRank, TrialLevel)
    {
        public override bool AllowsPilot => true;

        public override IReadOnlyList<SquadData?> Slots() => Only(data with { AircraftType = (int)AircraftTypeEnum.BataFD });
    }
}
