/*
 * Works out a squad's power as base values from the members' levels plus bonuses from ship,
 * drones, wing, engines, VIP, looks and pilot. GetAllPower runs in two stages: it first reads the
 * members, fills Bases and primes the passives and engine percents, and then GetTotalBonusPower
 * applies them to the finished Bases. The order matters, since the ship step clears Bases and
 * hands its type to the other passives. An instance can be evaluated again, so each step also
 * clears what an empty place would leave behind. Totals are computed from the stored parts at each
 * read.
 */
namespace Quorvel.Game.Meta;

/// <summary>The combat power of one squad, part by part and source by source. It needs no scene: <see cref="Of"/>.</summary>
public sealed partial class DataPower : Behaviour
{
    private const int EngineSlots = 6;

    /// <summary>Shows the totals after each evaluation.</summary>
    public BtnInfoPower? btnInfoPower;

    /// <summary>
    /// These live as long as the instance and keep their state between evaluations, which is why an
    /// empty ship, drone or wing place calls Reset.
    /// </summary>
    private readonly PowerBonusAircraftPassive _shipPassive = new();
    private readonly PowerBonusDronePassive _leftPassive = new(), _rightPassive = new();
    private readonly PowerBonusWingPassive _wingPassive = new();
    private readonly PowerBonusPilotPassive _pilotPassive = new();

    // Percents of each engine slot.
    private readonly float[] _mainGun = new float[EngineSlots], _secondGun = new float[EngineSlots], _activeSkill = new float[EngineSlots],
        _wingSkill = new float[EngineSlots];
    /// <summary>
    /// Shares, not percents: 0.25 adds a quarter of the member's own power.
    /// </summary>
    private float _bonusStarDroneLeft, _bonusStarDroneRight, _bonusStarWing;

    public int aircraft { get; private set; }
    public int droneLeft { get; private set; }
    public int droneRight { get; private set; }
    public int wing { get; private set; }
    /// <summary>
    /// Indexed by engine type minus one, with null where the squad has no engine of that type.
    /// </summary>
    public BaseEngine?[] engines { get; } = new BaseEngine?[EngineSlots];
    public int aircraftPowerOrigin { get; private set; }

    /// <summary>What the members' levels are worth.</summary>
    public PowerParts Bases { get; private set; }

    public PowerParts FromShip { get; private set; }
    public PowerParts FromDrones { get; private set; }
    public PowerParts FromWing { get; private set; }
    public PowerParts FromEngines { get; private set; }
    public PowerParts FromVip { get; private set; }
    public PowerParts FromLooks { get; private set; }
    public PowerParts FromPilot { get; private set; }

    /// <summary>
    /// Added up anew at each read, so it is complete only after GetTotalBonusPower has run.
    /// </summary>
    public PowerParts Bonuses => FromShip + FromDrones + FromWing + FromEngines + FromVip + FromLooks + FromPilot;
    public int totalPowerBonus => Bonuses.Total;
    public int PowerTotal => Bases.Total + totalPowerBonus;

    /// <summary>The figure that players see.</summary>
    public long Shown => (long)PowerParts.DisplayScale * PowerTotal;

    /// <summary>
    /// No widget is attached to this instance, so the evaluation only computes and shows nothing.
    /// </summary>
    public static DataPower Of(SquadData squad)
    {
        var power = new DataPower();
        power.GetAllPower(squad);
        return power;
    }

    /// <summary>The share that a merged one gets from its ingredients' ranks above SSS.</summary>
    public static float GetBonusDamageTier2ByStar(HangarShelf shelf, int type) => TierLab.BonusShareOf(shelf, type);

    public static float GetValueEngineRarity(EngineRarity rarity, string id) => HangarValue.EnginePassiveValue(id, rarity);

    public static AircraftTypeEnum GetTypeAircraft(int type) => (AircraftTypeEnum)type;

    public void GetAllPower(SquadData squad)
    {
        GetType(squad);
        // Needs the types from GetType, and has to come before the drones and wing, whose base
        // power includes these shares.
        GetBonusStar();
        // Goes before the drones and wing, because it starts Bases from zero and would wipe their
        // parts.
        GetAircraftPower(aircraft);
        GetDronePower(droneLeft, 1);
        GetDronePower(droneRight, 2);
        GetWingPower(wing);
        // Follows GetAircraftPower, which has told the pilot's passive which ship is flown.
        _pilotPassive.GetPowerBonusPilot(squad.PilotIndex);
        foreach (var type in Enum.GetValues<EngineTypeEnum>()) GetPowerEngineStarStat(type, squad.EngineOf(type));
        GetTotalBonusPower();
    }

    /// <summary>
    /// Shows the last evaluation without making a new one; before any GetAllPower both figures are
    /// zero.
    /// </summary>
    public void ShowPowerTotal(BtnInfoPower widget) => widget.ShowPower_2(Bases.Total, totalPowerBonus);

    private void GetType(SquadData squad)
    {
        aircraft = squad.AircraftType;
        droneLeft = squad.LeftDroneType;
        droneRight = squad.RightDroneType;
        wing = squad.WingType;
    }

    private void GetBonusStar() => (_bonusStarDroneLeft, _bonusStarDroneRight, _bonusStarWing) =
        (GetBonusDamageTier2ByStar(HangarShelf.Drones, droneLeft), GetBonusDamageTier2ByStar(HangarShelf.Drones, droneRight),
            GetBonusDamageTier2ByStar(HangarShelf.Wings, wing));

    private void GetAircraftPower(int type)
    {
        // Set even when there is no ship, so the passives never keep the type of an earlier squad.
        _pilotPassive.Aircraft = _leftPassive.aircraftType = _rightPassive.aircraftType = _wingPassive.aircraftType = type;
        (aircraftPowerOrigin, Bases) = (PowerOf(HangarShelf.Ships, type, 0), default);
        _shipPassive.Reset();
        // Without a ship Bases stays zero and the passive stays reset; the drones and wing still
        // add their parts afterwards.
        if (type <= 0) return;
        var rank = HangarShelf.Ships.RankOf(type);
        _shipPassive.GetPowerBonusAircraft(GetTypeAircraft(type), rank.ToStar());
        GetPowerBaseAircraft(type, rank);
    }

    private void GetPowerBaseAircraft(int type, Rank rank) => Bases = PowerParts.OfShip(type, rank, aircraftPowerOrigin);

    private void GetDronePower(int type, int slot)
    {
        // Slot 1 is the left drone and any other number the right; the with expression replaces
        // that part and keeps the rest of Bases.
        Bases = slot == 1 ? Bases with { LeftDrone = PowerOf(HangarShelf.Drones, type, _bonusStarDroneLeft) }
            : Bases with { RightDrone = PowerOf(HangarShelf.Drones, type, _bonusStarDroneRight) };
        var passive = slot == 1 ? _leftPassive : _rightPassive;
        if (type <= 0) passive.Reset();
        else passive.GetPowerBonusDronePassive((WingmanTypeEnum)type, HangarShelf.Drones.RankOf(type).ToStar());
    }

    private void GetWingPower(int type)
    {
        Bases = Bases with { Wing = PowerOf(HangarShelf.Wings, type, _bonusStarWing) };
        if (type <= 0) _wingPassive.Reset();
        else _wingPassive.GetPowerBonusWingPassive((WingTypeEnum)type, HangarShelf.Wings.RankOf(type).ToStar());
    }

    private void GetPowerEngineStarStat(EngineTypeEnum type, int index)
    {
        // Type values have to lie between 1 and 6, as they become places 0 to 5 in the arrays of
        // six.
        var entry = (int)type - 1;
        // Clears the place before the engine is looked up, so a removed engine leaves no percents
        // from the last evaluation.
        ResetPowerEngine(entry);
        if ((engines[entry] = OrrinCacheGame.GetEngineFromList100(type, index)) is not { } engine) return;
        // Only three types raise a part through their stars; for the others this is null and the
        // next step adds nothing, though their passive still counts.
        var raised = type switch { EngineTypeEnum.MainGunDamage => _mainGun, EngineTypeEnum.SecondGunDamage => _secondGun,
            EngineTypeEnum.ActiveSkillDamage => _activeSkill, _ => null };
        raised?[entry] += HangarValue.EngineStarStatPercent(engine.StarLevel, type);
        GetPowerEnginePassive(engine.Rarity, engine.ID, type);
    }

    private void ResetPowerEngine(int entry) => _mainGun[entry] = _secondGun[entry] = _activeSkill[entry] = _wingSkill[entry] = 0;

    private void GetPowerEnginePassive(EngineRarity rarity, string id, EngineTypeEnum type)
    {
        // The ID decides which part the passive raises and how much its value weighs. A value of
        // 1.5 under ID 1 weighs 5 and gives 7.5, cut to 7 percent for the main gun. IDs not listed
        // weigh 0 and add nothing.
        var (target, ratio) = id switch
        {
            "1" or "2" => (_mainGun, 5),
            "6" or "7" or "8" or "13" or "14" => (_mainGun, 1),
            "12" => (_secondGun, 1),
            "11" => (_activeSkill, 20),
            "18" => (_activeSkill, 1),
            "3" => (_wingSkill, 1),
            "17" => (_wingSkill, 10),
            _ => (_mainGun, 0),
        };
        SetBonusPowerEnginePassive(target, rarity, id, ratio, type);
    }

    private static void SetBonusPowerEnginePassive(float[] target, EngineRarity rarity, string id, int ratio, EngineTypeEnum type) =>
        target[(int)type - 1] += (int)(GetValueEngineRarity(rarity, id) * ratio);

    private void GetTotalBonusPower()
    {
        // Needed because the two drone calls below add to FromDrones, which would otherwise grow
        // with each evaluation.
        ResetBonusPower();
        GetPowerBonusDronePassive(_leftPassive, 1);
        GetPowerBonusDronePassive(_rightPassive, 2);
        GetPowerBonusAirPassive();
        GetPowerBonusWingPassive();
        GetPowerBonusVIP();
        GetPowerBonusAvatar();
        GetPowerBonusPilot();
        // Like the other sources, this reads Bases and not the bonuses, so bonuses never build on
        // one another.
        GetPowerBonusEngine();
        if (btnInfoPower == null) return;
        // Set before the call, so the widget already knows this instance when it shows the totals.
        btnInfoPower.dataPower = this;
        btnInfoPower.ShowPower(Bases.Total, totalPowerBonus);
    }

    private void ResetBonusPower() => FromShip = FromDrones = FromWing = FromEngines = FromVip = FromLooks = FromPilot = default;

    // A drone never helps the other one.
    private void GetPowerBonusDronePassive(PowerBonusDronePassive passive, int slot) =>
        FromDrones += passive.Of(slot == 1 ? Bases with { RightDrone = 0 } : Bases with { LeftDrone = 0 });

    private void GetPowerBonusAirPassive() => FromShip = _shipPassive.Of(Bases);

    private void GetPowerBonusWingPassive() => FromWing = _wingPassive.Of(Bases);

    private void GetPowerBonusVIP() => FromVip = Bases.VipBonus(countsWingUses: true);

    private void GetPowerBonusAvatar() => FromLooks = Bases.LooksBonus();

    private void GetPowerBonusPilot() => FromPilot = _pilotPassive.Of(Bases);

    private void GetPowerBonusEngine() =>
        FromEngines = new(Main: Sum(_mainGun, Bases.Main), Second: Sum(_secondGun, Bases.Second), Active: Sum(_activeSkill, Bases.Active),
            Wing: Sum(_wingSkill, Bases.Wing));

    /// <summary>
    /// Each engine's share is cut to a whole number before adding: two engines of 5 percent on a
    /// power of 130 give 6 + 6 = 12, not 13.
    /// </summary>
    private static int Sum(float[] percents, int power) => percents.Sum(percent => (int)(percent * power / 100));

    private static int PowerOf(HangarShelf shelf, int type, float starBonus)
    {
        // An empty place counts as 0, so its share adds nothing either. A level power of 1000 with
        // a share of 0.25 gives 1250.
        var power = type <= 0 ? 0 : PowerParts.OfLevel(shelf, type, shelf.LevelOf(type));
        return power + (int)(starBonus * power);
    }
}
