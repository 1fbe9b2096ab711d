namespace Quorvel.Game.Combat;

/// <summary>The pilot of a squad, as the fight sees them. A <see cref="SquadBonus"/> seats one.</summary>
public interface ISquadPilot
{
    /// <summary>From 0; each step makes the super attack stronger.</summary>
    int Rarity { get; }

    /// <summary>Once, when all members have their levels.</summary>
    void LoadItem();

    void ActivePilot();

    void OnChangeSquadOrDie();

    void OnRevivalPilotSquad();
}

/// <summary>The engines of a squad, as the fight sees them. A <see cref="SquadBonus"/> fits them.</summary>
public interface ISquadEngine
{
    float timeBonusSkillAircraft { get; }

    float timeBonusSkillWing { get; }

    /// <summary>Seconds that the shield after a hit lasts longer.</summary>
    float timeBonusActiveShield { get; }

    /// <summary>The chance that a skill costs no use; 0 without such an engine.</summary>
    float percentUseSkillAircraftOrWingFree { get; }

    /// <summary>Shares that the player's bullets do more.</summary>
    float percentBonusDamageToBoss => 0;

    float percentBonusDamageToNormalEnemy => 0;

    /// <summary>First when a ship is built, then each time its squad comes into play.</summary>
    void LoadDataStart(Aircraft ship, int[] engineIndexes, bool isFirst);

    /// <summary>The ship's first hit: what it had for being whole is gone.</summary>
    void DecreaseBonusWhenDie();

    /// <summary>So many tenths of its health have struck the ship.</summary>
    void IncreaseAircraftDamageMainWeaponWhenDie(int tenths);

    void IncreaseAircraftAttackSpeedMainWeaponWhenDie(int tenths);

    /// <summary>Half of its health is gone; once a life.</summary>
    void IncreaseAircraftDamageMainWeaponWhenLowLife();

    void IncreaseAircraftAttackSpeedWhenLowLife();
}

/// <summary>What a mode's own ship does besides flying, such as leading an escort.</summary>
public interface IAircraftStrategy
{
    void AircraftAction();

    /// <summary>The level is over, or the ship is lost; it may come back.</summary>
    void AircraftActionEndLevel();
}
