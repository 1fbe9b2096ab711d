namespace Quorvel.Game.Combat;

/// <summary>What a ship's table says for one level.</summary>
public readonly record struct ShipLevel(
    int MainPower, int MainQuantity, float MainSpeed, int SecondPower, float SecondSpeed,
    int SkillPower, int AutoSkillPower, float Health, int CrashDamage);
