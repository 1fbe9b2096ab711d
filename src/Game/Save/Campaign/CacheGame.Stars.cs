/*
 * Keeps stars and first clears as flat lists of numbers, one list for each kind, difficulty and
 * mode. The public methods turn a level and a star into an index, and reach the list through Stars
 * or ExtraPasses. Both get it from List, which holds one shared CacheList per key in Progress, so
 * that a write is seen by the next read. The same index, turned back into a level, finds the value
 * under its older key.
 */
namespace Quorvel.Game.Save;

/// <summary>The three stars of every level, for each difficulty, in the campaign and on the extra levels.</summary>
public static partial class CacheGame
{
    private const int StarsPerLevel = 3;
    /// <summary>
    /// Two for each world, so 43 worlds: the last index, 85, is level 301.
    /// </summary>
    private const int ExtraLevels = 86;

    private static readonly Dictionary<string, CacheList<int>> Progress = [];

    /// <summary>
    /// The mode's name is part of the key, so renaming a member of LevelCampaignMode would lead to
    /// another list.
    /// </summary>
    public static string MakeStarKey(string difficulty, GameContext.LevelCampaignMode mode) => $"so_luong_sao_da_nhan_{difficulty}_{mode}";

    /// <summary>
    /// A fresh array: changing it does not touch the shared list.
    /// </summary>
    public static int[] LoadStar(string difficulty, GameContext.LevelCampaignMode mode) => [.. Stars(difficulty, mode).Load()];

    /// <summary>1 when that star (1 to 3) was earned.</summary>
    public static int GetNumStarLevel(int level, int star, string difficulty, GameContext.LevelCampaignMode mode) =>
        level > GameContext.TOTAL_LEVEL ? 0 : Stars(difficulty, mode)[StarIndex(level, star, mode)];

    /// <summary>Sets one of the three flags, not a count.</summary>
    public static void SetNumStarLevel(int level, int star, int value, string difficulty, GameContext.LevelCampaignMode mode)
    {
        var (stars, index) = (Stars(difficulty, mode), StarIndex(level, star, mode));
        stars[index] = value;
        Log.Info($"[set star...][{level} : {star} : {difficulty} : {mode} : {index}]");
        Log.Info(StoredJson.Write(stars.Load()));
    }

    public static void SyncStar(int[] array, string difficulty, GameContext.LevelCampaignMode mode)
    {
        Log.Info($"[mode: {mode}][difficult: {difficulty}]");
        Log.Info(StoredJson.Write(array));
        Stars(difficulty, mode).Sync(array);
    }

    /// <summary>
    /// Worlds count from 1. With 7 levels in a world, campaign world 2 skips 21 flags and adds up
    /// the next 21; on the extra levels it skips 6 and takes 6, those of levels 10 and 14.
    /// </summary>
    public static int TotalStarInWorld(int world, string difficulty, GameContext.LevelCampaignMode mode)
    {
        var perWorld = StarsPerLevel * (mode == GameContext.LevelCampaignMode.Extra ? 2 : GameContext.LevelsInWorld);
        return Stars(difficulty, mode).Load().Skip((world - 1) * perWorld).Take(perWorld).Sum();
    }

    /// <summary>Normal, Hard and Hell of the campaign, then the same of the extra levels.</summary>
    public static int[] TotalStar() =>
    [
        .. from mode in new[] { GameContext.LevelCampaignMode.Normal, GameContext.LevelCampaignMode.Extra }
           from difficulty in LogServerManager.LIST_LEVEL_DIFFICULTY
           select Stars(difficulty, mode).Load().Sum(),
    ];

    public static int[] LoadPassLevelExtra(string difficulty) => [.. ExtraPasses(difficulty).Load()];

    /// <summary>1 once the first-clear rewards of an extra level were received.</summary>
    public static int GetPassedLevelExtra(int level, string difficulty)
    {
        var passed = ExtraPasses(difficulty)[ConvertLevelExtraToIndex(level)];
        Log.Info($"[GetPassedLevelExtra][{level} : {difficulty}][value : {passed}]");
        return passed;
    }

    /// <summary>
    /// Levels without an extra one are turned away first, since their index would fall on another
    /// level's entry. SendUpdatePlayer does nothing while a campaign level is being played.
    /// </summary>
    public static void SetPassedLevelExtra(int level, string difficulty, int passed)
    {
        if (!IsExtraLevel(level)) return;
        ExtraPasses(difficulty)[ConvertLevelExtraToIndex(level)] = passed;
        PvpUtil.SendUpdatePlayer("SetPassedLevelExtra", "");
    }

    public static void SyncPassLevelExtra(int[] array, string difficulty)
    {
        Log.Info(StoredJson.Write(array));
        ExtraPasses(difficulty).Sync(array);
        Log.Info($"[sync pass level extra...][difficult: {difficulty}][done]");
    }

    /// <summary>The 3rd and the 7th level of each world have an extra one.</summary>
    public static bool IsExtraLevel(int level) => level % GameContext.LevelsInWorld is 0 or 3;

    /// <summary>
    /// Levels 3, 7, 10 and 14 become 0, 1, 2 and 3. It holds only for levels that IsExtraLevel
    /// accepts: 8 would give 2 as well, the place of level 10.
    /// </summary>
    public static int ConvertLevelExtraToIndex(int level) => level / GameContext.LevelsInWorld * 2 - (level % GameContext.LevelsInWorld == 0 ? 1 : 0);

    /// <summary>
    /// The way back for indexes from 0: 1 gives 2 / 2 * 7 = 7, and 2 gives 3 / 2 * 7 + 3 = 10.
    /// </summary>
    public static int ConvertIndexToLevelExtra(int index) => (index + 1) / 2 * GameContext.LevelsInWorld + (index % 2 == 0 ? 3 : 0);

    /// <summary>
    /// Level and star both count from 1. Campaign level 2, star 3 is 3 * 1 + 3 - 1 = 5; extra level
    /// 10, star 2 is 3 * 2 + 2 - 1 = 7.
    /// </summary>
    private static int StarIndex(int level, int star, GameContext.LevelCampaignMode mode) =>
        StarsPerLevel * (mode == GameContext.LevelCampaignMode.Extra ? ConvertLevelExtraToIndex(level) : level - 1) + star - 1;

    /// <summary>
    /// The lambdas undo StarIndex: 5 in the campaign is level 2, star 3, and 7 among the extra
    /// levels is level 10, star 2.
    /// </summary>
    private static CacheList<int> Stars(string difficulty, GameContext.LevelCampaignMode mode) => mode == GameContext.LevelCampaignMode.Extra
        ? List(MakeStarKey(difficulty, mode), StarsPerLevel * ExtraLevels,
            i => AntiCheat.GetInt($"LevelExtra_StarNum_{ConvertIndexToLevelExtra(i / StarsPerLevel)}_{i % StarsPerLevel + 1}{difficulty}"))
        : List(MakeStarKey(difficulty, mode), StarsPerLevel * GameContext.TOTAL_LEVEL,
            i => OlderStar($"{i / StarsPerLevel + 1}_{i % StarsPerLevel + 1}{difficulty}"));

    private static int OlderStar(string star) => AntiCheat.GetIntConverted($"NumStarLevel_{star}", $"SoLuongSao_1CapDo{star}DaNhanDuoc");

    private static CacheList<int> ExtraPasses(string difficulty) =>
        List("Pass_Level_Extra_" + difficulty, ExtraLevels, i => AntiCheat.GetInt($"PassedLevelExtra{ConvertIndexToLevelExtra(i)}_{difficulty}"));

    /// <summary>
    /// Length and older count only when the key is first asked for; later calls get the list that
    /// was made then.
    /// </summary>
    private static CacheList<int> List(string key, int length, Func<int, int> older)
    {
        if (!Progress.TryGetValue(key, out var list)) Progress[key] = list = new CacheList<int>(key, 0, () => length) { Older = older };
        return list;
    }
}
