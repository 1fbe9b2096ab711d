using System.Reflection;

namespace DuckRace;

/// <summary>The names of the race's tuning values, and its pool.</summary>
public static class ConstDuckRace
{
    public const string GENERAL_POOL = "GeneralPool";
    public const string DISTANCE_FROM_MID = "DISTANCE_FROM_MID";
    public const string SPEED_BG_BONUS_PER_SECOND = "SPEED_BG_BONUS_PER_SECOND", SPEED_BG_MAX = "SPEED_BG_MAX", SPEED_BG_MIN = "SPEED_BG_MIN";
    public const string TIME_END = "TIME_END", BONUS_ONE_TAP = "BONUS_ONE_TAP";
    public const string TIME_ITEM_STAR = "TIME_ITEM_STAR", SPEED_BONUS_ITEM_STAR = "SPEED_BONUS_ITEM_STAR", SCORE_BONUS_ITEM_STAR = "SCORE_BONUS_ITEM_STAR";

    /// <summary>It ends with the scene, so it is never kept.</summary>
    public static Pool GeneralPool => Pools.Named(GENERAL_POOL);

    public static SceneObject GeneralPoolTransform => GeneralPool.Holder;

    /// <summary>Only in the race's scene.</summary>
    public static float Get(string key) => MainSceneDuckRace.Race.configData.Get(key);

    public static List<string> GetConstValues() =>
        [.. typeof(ConstDuckRace).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.IsLiteral)
            .Select(field => (string)field.GetRawConstantValue()!)];
}

/// <summary>One tuning value.</summary>
[SettingsGroup]
public sealed class DataDuckRace
{
    public string key = "";
    public float data;
}

/// <summary>How the race is tuned.</summary>
public sealed class ConfigDataDuckRace : Behaviour
{
    public List<DataDuckRace> general = [], enemy = [], item = [], player = [];

    private List<DataDuckRace> sources = [];

    protected override void OnWake()
    {
        foreach (var key in general.Concat(enemy).Concat(item).Concat(player).Select(entry => entry.key).Except(ConstDuckRace.GetConstValues()))
            Log.Error($"The duck race has no tuning value {key}");
    }

    /// <summary>0 for a key that no entry has.</summary>
    public float Get(string key)
    {
        if (sources.Count == 0) sources = [.. general, .. enemy, .. item, .. player];
        foreach (var entry in sources)
            if (entry.key == key) return entry.data;
        return 0;
    }
}

/// <summary>What the pieces of the race tell each other.</summary>
public static class RaceNews
{
    /// <summary>With the <see cref="ModeDifficult"/>; the turn is spent.</summary>
    public static readonly News<ModeDifficult> TapTime = new(MessageID.ON_TAP_TIME_GAME_RACE);

    public const string Pump = MessageID.ON_TAP_BOOSTER, Booster = MessageID.ON_BOOSTER_SPEED_START_GAME_RACE;

    /// <summary>After the booster, and after each revival.</summary>
    public const string Start = MessageID.ON_START_GAME_RACE;

    public const string ChangeLane = MessageID.ON_CLICK_CHANGE_LANE, Star = MessageID.ON_CLICK_STAR_GAME_RACE;

    /// <summary>Time or hearts have run out; a revival may follow.</summary>
    public const string PrepareOver = MessageID.ON_BEFORE_OVER_GAME_RACE;

    public const string Revival = MessageID.ON_CLICK_REVIVAL_DUCK_RACE, Over = MessageID.ON_OVER_GAME_RACE, Restart = MessageID.ON_CLICK_RESTART_RACE;
}
