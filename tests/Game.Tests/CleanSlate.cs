using System.Reflection;

namespace Quorvel.Game.Tests;

/// <summary>What an earlier test played must not set this one's mode, squad or how fierce its enemies are.</summary>
internal static class CleanSlate
{
    private static readonly (FieldInfo Field, object? Value)[] Choices =
    [
        .. new[] { typeof(GameContext), typeof(CacheGame), typeof(RuvoCacheGame), typeof(WexoCacheGame), typeof(QuibCacheGame), typeof(OrrinCacheGame) }
            .SelectMany(owner => owner.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => !field.IsLiteral && !field.IsInitOnly && !field.Name.StartsWith('_')
                && (field.FieldType.IsValueType || field.FieldType == typeof(string)))
            .Select(field => (field, field.GetValue(null))),
    ];

    /// <summary>All that the player chooses stands as it does when the program starts.</summary>
    public static void Make(int level)
    {
        World.Reset();
        foreach (var (field, value) in Choices) field.SetValue(null, value);
        Flight.Choose(new Flight(GameContext.ModeGamePlay.Campaign) { Level = level });
        GameContext.inSceneTutorial = false;
        WaveCacheManager.coeff = 0;
        TimeServer.totalSeconds = 0;
        Array.Clear(CacheGameStatic._enableBooster);
        Array.Clear(CacheGameStatic._enableTimerBooster);
        LentSquad.HandOver();
        // What fails by a rare draw fails each time.
        Rng.Play.Seed(1);
        Rng.Looks.Seed(1);
    }
}
