using System.Globalization;

namespace Quorvel.Game.Save;

/// <summary>How much the server hardens bosses and the enemies of the newest worlds.</summary>
public static partial class WexoCacheGame
{
    private static readonly Dictionary<int, long> BossFactors = [];
    private static List<string>? _bossFactorsOf;
    private static (string Config, int Threshold, float Share) _newWorlds = ("", 0, 0);

    /// <summary>1 for a world that the server says nothing of.</summary>
    public static long GetHpEnemyByWorld(int world)
    {
        var config = RemoteConfigManager.Config.coeffHPBossByWorld;
        if (_bossFactorsOf != config) ReadBossFactors(config);
        return BossFactors.GetValueOrDefault(world, 1);
    }

    /// <summary>The share that enemies have more beyond the threshold world: 0.15 with "32_15".</summary>
    public static float GetCoeffEnemyNewWorld(int world)
    {
        var config = RemoteConfigManager.Config.coeffNewWorld;
        if (_newWorlds.Config != config) _newWorlds = ReadNewWorlds(config);
        return world > _newWorlds.Threshold ? _newWorlds.Share : 0;
    }

    private static (string Config, int Threshold, float Share) ReadNewWorlds(string config)
    {
        var parts = config.Split('_');
        return parts.Length == 2 && int.TryParse(parts[0], out var threshold) && float.TryParse(parts[1], CultureInfo.InvariantCulture, out var percent)
            ? (config, threshold, percent / 100)
            : (config, 0, 0);
    }

    // One bad entry harms no other world.
    private static void ReadBossFactors(List<string> config)
    {
        _bossFactorsOf = config;
        BossFactors.Clear();
        foreach (var entry in config.SelectMany(item => item.Split(";;", StringSplitOptions.RemoveEmptyEntries)))
        {
            var parts = entry.Split('-');
            if (parts.Length == 2 && parts[0].Length > 5 && int.TryParse(parts[0][5..], out var world) && long.TryParse(parts[1], out var factor))
                BossFactors.TryAdd(world, factor);
            else Log.Warn($"The boss factor \"{entry}\" is no world1-2");
        }
    }
}
