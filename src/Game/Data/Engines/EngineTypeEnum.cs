namespace Quorvel.Game.Data;

/// <summary>What an engine raises, which is also its slot in a squad.</summary>
public enum EngineTypeEnum
{
    MainGunDamage = 1,
    SecondGunDamage = 2,
    ActiveSkillDamage = 3,
    EquipmentDropChance = 4,
    ItemDropChance = 5,
    GoldDropChance = 6,
}
