namespace Quorvel.Game.Combat;

/// <summary>What a ship's table says for one level.</summary>
public readonly record struct ShipLevel(
    int MainPower, int MainQuantity, float MainSpeed, int SecondPower, float SecondSpeed,
    int SkillPower, int AutoSkillPower, float Health, int CrashDamage);

/// <summary>A power that shots ask for by name: a column of the ship's table, with the level and the bonuses of one kind of gun.</summary>
public sealed record NamedPower(string Name, TypeGunPlayerShotBulletHell Gun, Func<int, int> OfRow);
