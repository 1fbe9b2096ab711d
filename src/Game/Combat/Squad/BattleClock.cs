namespace Quorvel.Game.Combat;

/// <summary>Clocks of a fight.</summary>
public static class BattleClock
{
    /// <summary>Runs at full speed through slow motion, and stands still while the game is paused.</summary>
    public static Clock Skills { get; } = Clock.Named("BattleSkills");

    /// <summary>The squad's own time: a skill that slows the world lets it run faster.</summary>
    public static Clock Player { get; } = Clock.Named("Player");

    internal static void Follow() => Skills.Rate = Time.Scale > 0 ? 1 / Time.Scale : 0;
}
