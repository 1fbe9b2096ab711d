namespace Quorvel.Game.Kit;

/// <summary>What a level and its weapons ask of a boss.</summary>
public interface IBoss
{
    /// <summary>The player has won. Some are not killed for that, but sent away.</summary>
    bool IsBeaten { get; }

    /// <summary>It has changed its form at least once.</summary>
    bool bossDamged { get; }

    /// <summary>Its full health is known, or is another now: it is laid out in bars.</summary>
    void SetHpBoss();
}
