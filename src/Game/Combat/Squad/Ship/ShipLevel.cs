namespace Quorvel.Game.Combat;

/// <summary>What a ship's table says for one level.</summary>
public readonly record struct ShipLevel(
    int MainPower, int MainQuantity, float MainSpeed, int SecondPower, float SecondSpeed,
    int SkillPower, int AutoSkillPower, float Health, int CrashDamage);

/// <summary>A power that shots ask for by name: a column of the ship's table, with the level and the bonuses of one kind of gun.</summary>
public sealed record NamedPower(string Name, TypeGunPlayerShotBulletHell Gun, Func<int, int> OfRow)
{
    /// <summary>A pilot's forte is counted from the table's value, without the stars.</summary>
    public bool HasBareBase { get; init; }
}

/// <summary>The muzzle flashes of a ship, from a rank and a number of bullets on.</summary>
[SettingsGroup]
public sealed class MuzzleLayout
{
    public Rank Rank;
    public int Bullets;
    public Vector2[] Places = [Vector2.Zero];
    public float Size = 1;

    internal static MuzzleLayout Plain { get; } = new();
}
