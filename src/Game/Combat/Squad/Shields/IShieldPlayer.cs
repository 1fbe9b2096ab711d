namespace Quorvel.Game.Combat;

/// <summary>Something that takes a hit in the ship's place.</summary>
public interface IShieldPlayer
{
    bool Available { get; }

    void TakeDamage(float damage, float atkType = 1, bool isDieImmediately = false);
}

/// <summary>A shield that gathers the damage meant for the ship.</summary>
public interface IGrowthShieldPlayer
{
    bool IsStartStack { get; set; }

    /// <summary>What the ship must still take; -1 stands for a lethal hit, both ways.</summary>
    int StackDamage(int damage);
}
