/*
 * Builds each squad of a fight and can later swap a single ship. InitPlayer takes the slots from a
 * SquadChoice, InitPlayerCampaign makes all members of a squad and then equips them, and the
 * sorted result goes to the skill buttons and the squad core. Choice and _bonuses are set before
 * anything is built, because the building steps read them. InitAircraftBackup reuses the ship
 * steps in the midst of a fight and leaves drones and wing as they are, apart from reloading their
 * data.
 */
namespace Quorvel.Game.Combat;

// From saved records to squads: the mode's choice says who flies at which rank and level, the bonuses add the rest.
public sealed partial class PlayerInit
{
    /// <summary>How far from the ship the drones fly.</summary>
    public float DroneDistance = 0.85f;

    /// <summary>
    /// Also the wait after a backup ship; an ordinary change of squad passes 1 instead.
    /// </summary>
    private const float SecondsToFirstSkill = 5;

    /// <summary>
    /// A ship without an entry counts for no mission. The strings go to Quest.Add as they stand.
    /// </summary>
    private static readonly Dictionary<AircraftTypeEnum, string> MissionOfShip = new()
    {
        [AircraftTypeEnum.BataFD] = "play_bata_fd_01_a_times",
        [AircraftTypeEnum.VorIriviv] = "play_vor_iriviv_a_times",
        [AircraftTypeEnum.RavuDeDoze] = "play_ravu_de_doze_a_time",
        [AircraftTypeEnum.VuvOdar] = "play_vuvodar_a_times",
    };

    /// <summary>
    /// The same instances serve all squads of a fight, and a backup ship gets them again through
    /// Give.
    /// </summary>
    private List<SquadBonus> _bonuses = [];

    /// <summary>
    /// Has a value from the start, since InTutorial may be read before any squad is built.
    /// </summary>
    public SquadChoice Choice { get; private set; } = new SavedSquads();

    /// <summary>In play order.</summary>
    public IReadOnlyList<Squad> sortSquads { get; private set; } = [];

    /// <summary>Fields the squads of the play mode.</summary>
    public void InitPlayer()
    {
        if (IsTeammate) InitPlayerPvP2v2();
        else InitPlayer(SquadChoice.OfThisFight());
    }

    /// <summary>
    /// Once this has put a ship in play, _Start finds aircraft set and does not field the mode's
    /// squads over it.
    /// </summary>
    public void InitPlayer(SquadChoice choice)
    {
        (Choice, _bonuses) = (choice, Classes.MakeAllBelow<SquadBonus>());
        PUController.Instance.ResetDataPoweup();
        foreach (var bonus in _bonuses) bonus.Begin(this);
        var (slots, start) = (choice.Slots(), choice.StartSlot);
        // Select is lazy: the squads are spawned while InPlayOrder runs through it, once and in
        // slot order, and sorted only then. Empty slots drop out, but the others keep their slot
        // number. With start 1 and slots 0, 1, 2 filled the order is 1, 2, 0; with slot 1 empty it
        // is 2, 0.
        sortSquads = InPlayOrder(slots.Select((data, slot) => data is { AircraftType: > 0 } ? InitPlayerCampaign(data, slot) : null), start);
        Skills.SetSquadSkills([.. sortSquads.Select(squad => new SquadSkill(squad))], start);
        Squads.InitSquadData(sortSquads);
        if (choice.ShipOnlyCarries) Skills.InitButtonSkillModeExtraNotAircraft();
        else Skills.InitButtonSkill(SecondsToFirstSkill, byDie: false);
        Skills.InitButtonWingSkill(byDie: false);
        // Comes after the members are built, as a choice may clean up here: LentSquad wipes the
        // stored loan, so that a choice made later starts without it.
        choice.Fielded(this);
        _ = CacheGame.GetPowerOfSquad();
    }

    /// <summary>Another of the player's ships takes the place of the one in play, or of the last one lost.</summary>
    public void InitAircraftBackup(AircraftTypeEnum type)
    {
        if (aircraft is not { Squad: var squad } old) return;
        // Choice.Ship would not do here: a LentSquad with a ship to lend answers every type with
        // that ship.
        var plan = SquadChoice.SavedShip((int)type);
        var ship = InitAircraftCampaign(Object, plan);
        // The wing is a child of the ship and must move over before the old ship is destroyed.
        squad.WingObject?.Object.SetParent(ship.Object, keepWorldPlace: false);
        old.AircraftResetSkill(byDie: true);
        old.Object.Active = false;
        old.Object.Destroy();
        squad.TakeShip(ship);
        squad.engineItem?.LoadDataStart(ship, squad.data.engineIndexes, isFirst: true);
        InitCarryOnItemAircraft(ship, plan.Level);
        foreach (var drone in squad.Drones) drone.ReloadData();
        squad.WingObject?.ReloadData();
        ship.SetHpStart();
        Squads.BringBack(squad);
        // Stops a restart that is still settling, so this longer wait replaces one asked for by an
        // earlier change of squad.
        RestartButtons(squad, SecondsToFirstSkill, byDie: true);
        GoOn();
    }

    private Squad InitPlayerCampaign(SquadData data, int slot)
    {
        // A choice may answer with another type than the record's, so from here on the plans
        // decide what is spawned, while the squad keeps the record itself.
        var (shipPlan, wingPlan) = (Choice.Ship(data.AircraftType), Choice.Wing(data.WingType));
        var (leftPlan, rightPlan) = (Choice.Drone(data.LeftDroneType, isLeft: true), Choice.Drone(data.RightDroneType, isLeft: false));
        var ship = InitAircraftCampaign(Object, shipPlan);
        var squad = new Squad(data, slot, ship, InitLeftWingmanCampaign(leftPlan), InitRightWingmanCampaign(rightPlan),
            InitWingCampaign(ship.Object, wingPlan));
        // Join sees the whole squad before Give treats its members one by one.
        foreach (var bonus in _bonuses) bonus.Join(squad);
        squad.engineItem?.LoadDataStart(ship, data.engineIndexes, isFirst: true);
        InitCarryOnItemAircraft(ship, shipPlan.Level);
        InitCarryOnItemWingmanLeft(squad, leftPlan.Level);
        InitCarryOnItemWingmanRight(squad, rightPlan.Level);
        InitCarryOnItemWingCampaign(squad.WingObject, wingPlan.Level);
        InitCarryOnItemPilot(squad.PilotItem);
        // Stays behind all equipping: levels and bonuses can raise the ship's health, those of its
        // companions too.
        ship.SetHpStart();
        // Goes by the ship that was spawned, and counts reserve squads even if they never get to
        // fly. A backup ship does not pass here.
        CountMission(ship.AircraftType);
        return squad;
    }

    private Aircraft InitAircraftCampaign(SceneObject parent, MemberPlan plan)
    {
        var type = (AircraftTypeEnum)plan.Type;
        // A squad can lack a drone or wing but not its ship, so an unknown type is replaced, with
        // the plan's rank and level kept.
        if (!Templates.Has(type.ToString()))
        {
            Log.Warn($"There is no ship {type}; the first one flies in its place.");
            type = AircraftTypeEnum.BataFD;
        }
        Stocks.Lay(Stocks.AnyShip);
        Stocks.Lay(type.ToString());
        var ship = Templates.Spawn(type.ToString(), parent).Need<Aircraft>();
        ship.InitData(type, plan.Rank, TypePlaneShot.Aircraft, IsTeammate, this);
        // Read by type from the saved data and not from the plan, so a lent ship has the tier
        // stored for its type.
        ship.SetTier(CacheGame.GetZizurShipTier(type));
        return ship;
    }

    private Wingman? InitLeftWingmanCampaign(MemberPlan plan) => MakeDrone(plan, TypePlaneShot.LeftWingman, -DroneDistance);

    private Wingman? InitRightWingmanCampaign(MemberPlan plan) => MakeDrone(plan, TypePlaneShot.RightWingman, DroneDistance);

    /// <summary>
    /// Drones hang on the wingman mover and not on the ship, which is why a change of ship need not
    /// carry them over.
    /// </summary>
    private Wingman? MakeDrone(MemberPlan plan, TypePlaneShot place, float x)
    {
        if (MakeMember<Wingman>((WingmanTypeEnum)plan.Type, plan, wingmanMoveScript.Object) is not { } drone) return null;
        drone.Object.LocalPosition = new Vector2(x, 0);
        drone.InitData((WingmanTypeEnum)plan.Type, plan.Rank, place, this);
        return drone;
    }

    private Wing? InitWingCampaign(SceneObject parent, MemberPlan plan)
    {
        var worn = MakeMember<Wing>((WingTypeEnum)plan.Type, plan, parent);
        worn?.InitData((WingTypeEnum)plan.Type, plan.Rank, this);
        return worn;
    }

    /// <summary>
    /// Shared by first build and backup, so a step added here reaches both. Drones and wing keep
    /// the same order: level, bonuses, rank.
    /// </summary>
    private void InitCarryOnItemAircraft(Aircraft ship, int level)
    {
        ship.SetLevelAircraft(level);
        ship.AddWeaponLevels(level);
        ship.AddHpLevel(level);
        ship.AddActiveSkillLevel(level);
        ship.AddAutoSkillPowerLevel(level);
        ship.AddDamageCrashLevel(level);
        ship.AddUsingSkillTime();
        foreach (var bonus in _bonuses) bonus.Give(ship);
        Choice.Give(ship);
        ship.InitDataByRank();
    }

    private void InitCarryOnItemWingmanLeft(Squad squad, int level) => EquipDrone(squad.LDroneObject, level);

    private void InitCarryOnItemWingmanRight(Squad squad, int level) => EquipDrone(squad.RDroneObject, level);

    private void EquipDrone(Wingman? drone, int level)
    {
        if (drone == null) return;
        drone.AddPowerLevel(level);
        foreach (var bonus in _bonuses) bonus.Give(drone);
        drone.InitDataByRank();
    }

    private void InitCarryOnItemWingCampaign(Wing? worn, int level)
    {
        if (worn == null) return;
        worn.LoadUsingSkillTime_Number();
        worn.AddPowerLevel(level);
        foreach (var bonus in _bonuses) bonus.Give(worn);
        worn.InitDataByRank();
    }

    private static void InitCarryOnItemPilot(ISquadPilot? pilot) => pilot?.LoadItem();

    private static T? MakeMember<T>(Enum type, MemberPlan plan, SceneObject parent) where T : Behaviour
    {
        // Below 1 means an empty place and passes without a warning; a missing template is logged.
        // Callers must take null in both cases.
        if (plan.Type < 1) return null;
        // For lent wing 25 LentWings.PlanOf gives the template WingOfHunter but the type
        // WingOfArtemis: the first is spawned, the second goes to InitData.
        var template = plan.Template ?? type.ToString();
        Stocks.Lay(template);
        if (Templates.Has(template)) return Templates.Spawn(template, parent).Need<T>();
        Log.Warn($"There is no {type}; the squad flies without it.");
        return null;
    }

    private static void CountMission(AircraftTypeEnum ship)
    {
        if (ModeRules.Now.CountsAsPlay && MissionOfShip.TryGetValue(ship, out var mission))
            Simple.Center.Instance.GetOrCreate<Quest>()?.Add(mission, 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }

    /// <summary>The start slot first, then round the others.</summary>
    private static Squad[] InPlayOrder(IEnumerable<Squad?> bySlot, int start) => [.. bySlot.OfType<Squad>().OrderBy(squad => squad.initIndex < start)];
}
