/*
 * Turns the engine indexes of a squad into bonuses on its ship, its wing, the enemies' drops and
 * the coins. LoadDataStart looks up one engine for each slot type, gives its star value through
 * LoadStar and, on a ship's first load, its own effect through LoadShipPassive and
 * LoadSquadPassive. Some effects tied to health are just noted in _moments there, for later calls
 * to give. Two flags decide what is repeated: isFirst guards what a ship gets once, _isSquadFitted
 * what the squad gets once.
 */
namespace Quorvel.Game.Meta;

/// <summary>The eighteen engines, by their IDs; every sixth fits the same slot.</summary>
public enum EngineID
{
    /// <summary>
    /// The numbers run on from 1 in this order and are cast from engine IDs, so a name put in
    /// between would shift those after it. SuperArtillery is 7 and shares the slot of 1.
    /// </summary>
    ForcefulArtillery = 1, StrikerGun, RadiantCore, AdvancedCircuit, ImprovedEnegy, ExtendContainer,
    SuperArtillery, AcceleratedGun, FusionCore, ElectricCircuit, AtomicEnergy, SustainableContainer,
    ImpacfulArtillery, AdvancedGun, NuclearCore, ExoticCircuit, SpecializedEnergy, MetallicContainer,
}

/// <summary>Fits each of the player's squads with its engines.</summary>
public sealed class EngineBonus : SquadBonus
{
    public override void Join(Squad squad) => squad.engineItem = new EngineItem();
}

/// <summary>A squad's six engines in a fight: each raises its slot's value by its star, and has an effect of its own by its rarity.</summary>
public sealed partial class EngineItem : ISquadEngine
{
    private static readonly EngineTypeEnum[] LoadOrder =
    [
        EngineTypeEnum.EquipmentDropChance, EngineTypeEnum.GoldDropChance, EngineTypeEnum.MainGunDamage,
        EngineTypeEnum.ItemDropChance, EngineTypeEnum.ActiveSkillDamage, EngineTypeEnum.SecondGunDamage,
    ];

    private Aircraft _ship = null!;

    // A backup ship gets all that belongs to a ship; the wing and the side have theirs already.
    private bool _isSquadFitted;

    public EngineRarity engineRarity { get; set; }
    public float rateDropEnginePercent { get; private set; }
    public float rateDropItemPowerUpPercent { get; private set; }
    public int valueDropItemPowerUpDrop { get; private set; }
    public float rateDropCoinPercent { get; private set; }
    public float percentBonusDamageToBoss { get; private set; }
    public float percentBonusDamageToNormalEnemy { get; private set; }
    public float percentUseSkillAircraftOrWingFree { get; private set; }
    public float timeBonusActiveShield { get; private set; }
    public float timeBonusSkillAircraft { get; private set; }
    public float timeBonusSkillWing { get; private set; }

    public void LoadDataStart(Aircraft ship, int[]? engineIndexes, bool isFirst)
    {
        _ship = ship;
        EnemyDropItemBonus.ResetDataInGame();
        // LoadStar adds the drop values at each load, so these totals must start from zero or a
        // second load would double them. The reset comes before the null check, so a missing list
        // leaves them at zero.
        ResetDataInGame();
        if (engineIndexes == null) return;
        // A new ship starts with no stacks and no amounts of its own. WholeCoins is carried over
        // because the squad gets it once, and DecreaseBonusWhenDie needs the amount to end it.
        if (isFirst) _moments = new Moments { WholeCoins = _moments.WholeCoins };
        foreach (var type in LoadOrder)
        {
            // Slot type n is kept at position n - 1; a list that is too short yields index 0 here
            // instead of throwing.
            if (OrrinCacheGame.GetEngineFromList100(type, engineIndexes.ElementAtOrDefault((int)type - 1)) is not { } engine)
            {
                Log.Info($"Engine {(EngineID)type} null");
                continue;
            }

            LoadStar(type, HangarValue.EngineStarStat(engine.StarLevel, type), isFirst);
            if (!isFirst) continue;
            var (id, value) = ((EngineID)HangarValue.NumberEngineID(engine.ID), HangarValue.EnginePassiveValue(engine.ID, engine.Rarity));
            LoadShipPassive(id, value / 100);
            if (!_isSquadFitted) LoadSquadPassive(id, value);
        }
        // Set after the loop, since LoadSquadPassive must still run for the engines that follow in
        // the same load. A null list returns earlier and so does not count as fitted.
        _isSquadFitted |= isFirst;
    }

    /// <summary>
    /// Negative amounts become 0 here, so -0.1 is passed on as 0, while the Increase methods below
    /// hand on the amount as it is.
    /// </summary>
    public static void ChangeMainWeaponPowerPercent(Aircraft ship, float amount) => IncreaseDamageMainWeaponAircraft(ship, MathF.Max(0, amount));

    public static void ChangeSecondWeaponPowerPercent(Aircraft ship, float amount) => IncreaseDamageSecondWeaponAircraft(ship, MathF.Max(0, amount));

    public static void ChangePowerActiveSkillPercent(Aircraft ship, float amount) => IncreaseDamageActiveSkillAircraft(ship, MathF.Max(0, amount));

    public static void IncreaseDamageMainWeaponAircraft(Aircraft ship, float amount) => ship.ChangeMainWeaponPowerPercent(amount);

    public static void IncreaseDamageSecondWeaponAircraft(Aircraft ship, float amount) => ship.ChangeSecondWeaponPowerPercent(amount);

    public static void IncreaseDamageActiveSkillAircraft(Aircraft ship, float amount) => ship.ChangeActiveSkillPowerPercent(amount);

    public static void IncreaseRangeCollectItem(Aircraft ship, float amount) => ship.IncreaseRangeCollectItem(amount);

    public void ChangeBonusDropEnginePercent(float amount)
    {
        rateDropEnginePercent += amount;
        EnemyDropItemBonus.SetBonusDropEngine(amount);
    }

    public void ChangeBonusDropItemPowerPercent(float amount)
    {
        rateDropItemPowerUpPercent += amount;
        EnemyDropItemBonus.SetBonusDropItemPower(amount);
    }

    public void ChangeValueDropItem(int count)
    {
        valueDropItemPowerUpDrop += count;
        EnemyDropItemBonus.SetBonusValueDropItemPower(count);
    }

    public void ChangeBonusDropCoinPercent(float amount) => EnemyDropItemBonus.SetBonusDropCoin(rateDropCoinPercent = amount);

    public void IncreaseDamageForWing(float amount) => _ship.Squad.WingObject?.ChangePowerPercent(amount);

    public void IncreaseBonusDamageToBoss(float amount) => percentBonusDamageToBoss += amount;

    public void IncreaseBonusDamageToNormalEnemy(float amount) => percentBonusDamageToNormalEnemy += amount;

    public void IncreaseTimeActiveShield(float seconds) => timeBonusActiveShield += seconds;

    /// <summary>
    /// A later call overwrites the value, as it does for the two skill times below, whereas the
    /// boss, normal enemy and shield values above add up.
    /// </summary>
    public void UseSkillAircraftOrWingFree(float percent) => percentUseSkillAircraftOrWingFree = percent;

    public void IncreaseTimeSkillAircraft(float seconds) => timeBonusSkillAircraft = seconds;

    public void IncreaseTimeSkillWing(float seconds) => timeBonusSkillWing = seconds;

    public void ResetDataInGame() => (rateDropEnginePercent, rateDropItemPowerUpPercent, valueDropItemPowerUpDrop) = (0, 0, 0);

    /// <summary>The two that change the enemies' drops follow the squad in play; the others are given once.</summary>
    private void LoadStar(EngineTypeEnum type, int[] stat, bool isFirst)
    {
        // Three scales are in use: for a stat of 20, equipment drops get 20, item drops 2 and the
        // others a share of 0.2.
        var share = stat[0] / 100f;
        switch (type)
        {
            case EngineTypeEnum.EquipmentDropChance: ChangeBonusDropEnginePercent(stat[0]); break;
            case EngineTypeEnum.ItemDropChance:
                ChangeBonusDropItemPowerPercent(share * 10);
                ChangeValueDropItem(stat[1]);
                break;
            // When a guard fails no case matches and nothing is given, which keeps a reload of the
            // same ship from adding a bonus again. The coin bonus is read back from
            // EnemyDropItemBonus, so the rate must be set first.
            case EngineTypeEnum.GoldDropChance when isFirst && !_isSquadFitted:
                ChangeBonusDropCoinPercent(share);
                _ship.playerInitScript.ChangeCoinPercentBonus(EnemyDropItemBonus.percentBonusDropCoin, "Engine");
                break;
            case EngineTypeEnum.MainGunDamage when isFirst: ChangeMainWeaponPowerPercent(_ship, share); break;
            case EngineTypeEnum.SecondGunDamage when isFirst: ChangeSecondWeaponPowerPercent(_ship, share); break;
            case EngineTypeEnum.ActiveSkillDamage when isFirst: ChangePowerActiveSkillPercent(_ship, share); break;
        }
    }

    private void LoadShipPassive(EngineID id, float share)
    {
        switch (id)
        {
            case EngineID.ExtendContainer: IncreaseDamageMainWeaponAircraft(_ship, share); break;
            case EngineID.SustainableContainer: IncreaseDamageSecondWeaponAircraft(_ship, share); break;
            case EngineID.MetallicContainer: IncreaseDamageActiveSkillAircraft(_ship, share); break;
            case EngineID.NuclearCore: IncreaseRangeCollectItem(_ship, share); break;
            case EngineID.SuperArtillery: IncreaseAircraftDamageMainWeaponWhenFullHp(_ship, share); break;
            case EngineID.AcceleratedGun: IncreaseAircraftAttackSpeedWhenFullHp(_ship, share); break;
            // This and the next three wait in _moments for the health calls: the first two count
            // per stack, the other two once. The effects above take hold at once.
            case EngineID.ForcefulArtillery: _moments.DamageAStack = share; break;
            case EngineID.StrikerGun: _moments.SpeedAStack = share; break;
            case EngineID.ImpacfulArtillery: _moments.LowDamage = share; break;
            case EngineID.AdvancedGun: _moments.LowSpeed = share; break;
        }
    }

    /// <summary>
    /// Gets the raw value, as the cases differ in unit: a value of 15 is passed as 0.15 where a
    /// share is wanted, and as 15 for the free skill percent and the times.
    /// </summary>
    private void LoadSquadPassive(EngineID id, float value)
    {
        switch (id)
        {
            case EngineID.AdvancedCircuit: IncreaseBonusDamageToBoss(value / 100); break;
            case EngineID.ElectricCircuit: IncreaseBonusDamageToNormalEnemy(value / 100); break;
            case EngineID.ExoticCircuit: UseSkillAircraftOrWingFree(value); break;
            case EngineID.ImprovedEnegy: IncreaseTimeActiveShield(value); break;
            case EngineID.AtomicEnergy: IncreaseTimeSkillAircraft(value); break;
            case EngineID.SpecializedEnergy: IncreaseTimeSkillWing(value); break;
            case EngineID.RadiantCore: IncreaseDamageForWing(value / 100); break;
            case EngineID.FusionCore: IncreaseCoinKillEnemyWhenFullHP(value / 100); break;
        }
    }
}
