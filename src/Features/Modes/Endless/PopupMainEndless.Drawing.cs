/*
 * Draws quests for the three slots and saves them. Draw does the work: ReloadQuestPool rolls a
 * level by the player's progress and saves its points, a quest is picked from that level's pool,
 * and CreateItemFromRandom finds its target and reward in the sheet. CreateDataEndless fills all
 * slots at once, DoReplaceQuest a single one. The names of TypeQuestEndless serve as the saved
 * quest names and as keys of the sheet, so renaming one affects both.
 */
using static Quorvel.Game.Modes.TypeQuestEndless;

namespace Quorvel.Game.Modes;

// How the three quests are drawn: their level by the player's progress, then their kind, target and reward.
public sealed partial class PopupMainEndless
{
    private const string UsePrefix = "use_", RandomCard = "CardRandom";

    /// <summary>
    /// Weights for Roll, which stops at the first that is reached: 0 to 70 takes the first amount,
    /// 71 to 95 the second, and 96 to 100 the third, which thus gets 5 rolls rather than 10.
    /// </summary>
    private static readonly int[] listRandomItemValue = [70, 25, 10];
    private static readonly string[] RandomCards = [nameof(ItemTypeEnum.AircraftRandomCard), nameof(ItemTypeEnum.DroneRandomCard),
        nameof(ItemTypeEnum.WingRandomCard)];

    /// <summary>The quests that each level may draw.</summary>
    public static readonly IReadOnlyList<string[]> listListQuest =
    [
        Pool((start_endless, use_bata), (use_galting, kill_arrow_machine_red), (kill_boss_world_1, kill_boss_world_4)),
        Pool((start_endless, receive_2000_gold), (kill_red_bee, kill_machine_gun_bug_yellow), (kill_boss_world_1, kill_boss_world_8)),
        Pool((start_endless, receive_2000_gold), (kill_red_bee, kill_spread_bug), (kill_boss_world_1, kill_boss_world_12)),
        Pool((start_endless, receive_2000_gold), (kill_one_eye_green, kill_energy_cannon), (kill_boss_world_5, kill_boss_world_16)),
        Pool((start_endless, use_bata), (use_galting, use_atomic_blaster), (kill_reflect_laser_bug, kill_heatshock), (kill_cube_shooter, kill_cube_vortex),
            (kill_boss_world_9, kill_boss_world_16)),
    ];

    private static IEnumerable<int> Slots => Enumerable.Range(1, RuvoCacheGame.QuestSlots);

    private static IEnumerable<string> _tempList => Slots.Select(RuvoCacheGame.GetEndlessQuest);

    public static void CreateDataEndless() => Prefs.Together(() =>
    {
        Log.Info("================== Create data endless");
        // The old names go first, since Draw leaves out whatever the slots still hold. After that
        // each slot is drawn with the earlier ones in view.
        foreach (var slot in Slots) RuvoCacheGame.SetEndlessQuest(slot, "");
        CreateQuest1();
        CreateQuest2();
        CreateQuest3();
    });

    public static void CreateQuest1() => Draw(1);

    public static void CreateQuest2() => Draw(2);

    public static void CreateQuest3() => Draw(3);

    /// <summary>What a quest of that level adds to the chest's bar.</summary>
    public static int PointsOf(int questLevel) => 5 * questLevel + 15;

    /// <summary>Draws the slot's level and saves its points. Rates that fall short of the roll give the last level.</summary>
    public static (int Level, string[] poolQuest) ReloadQuestPool(int indexQuest)
    {
        // Roll gives an index from 0, levels start at 1. Index 2 is level 3, worth 5 * 3 + 15 = 30
        // points, and its pool is listListQuest[2].
        var level = Roll(RatesOf(indexQuest)) + 1;
        RuvoCacheGame.SetPointMissionQuestEndless(indexQuest, PointsOf(level));
        return (level, listListQuest[level - 1]);
    }

    /// <summary>Only one quest at a time may ask for a certain ship, drone or wing.</summary>
    public static bool haveQuestUseExcept(string oldName, string newName) =>
        newName.StartsWith(UsePrefix, StringComparison.Ordinal)
            && _tempList.Any(name => name != oldName && name.StartsWith(UsePrefix, StringComparison.Ordinal));

    public static ValueQuest CreateItemFromRandom(string questName, int level)
    {
        var row = DataQuestEndlessSheetSource.Get(questName);
        var (mission, type, amounts) = level switch
        {
            2 => (row.level2_mission, row.level2_reward_type, row.level2_reward_value),
            3 => (row.level3_mission, row.level3_reward_type, row.level3_reward_value),
            4 => (row.level4_mission, row.level4_reward_type, row.level4_reward_value),
            5 => (row.level5_mission, row.level5_reward_type, row.level5_reward_value),
            _ => (row.level1_mission, row.level1_reward_type, row.level1_reward_value),
        };
        // A single amount needs no roll. With two amounts the third weight is cut back to the last
        // index, so that 71 to 100 takes the second.
        var pick = amounts.Length == 1 ? 0 : Math.Min(amounts.Length - 1, Roll([.. listRandomItemValue]));
        return new ValueQuest((int)EnumUltils.Parse(GetTypeItem(type), ItemTypeEnum.None), amounts[pick], mission);
    }

    /// <summary>
    /// CardRandom becomes one of three card types: of the values 0 to 99, 34 give the aircraft and
    /// 33 each the drone and the wing. The card itself is picked at the claim, by CardOf.
    /// </summary>
    public static string GetTypeItem(string type) => type == RandomCard ? RandomCards[Rng.Play.Range(0, 100) % RandomCards.Length] : type;

    private void DoReplaceQuest(int slot)
    {
        Prefs.Together(() =>
        {
            // With the slot's time set to now, CanDoQuest holds at once; a later time would send
            // the new quest back to waiting at the next update.
            RuvoCacheGame.SetNextTimeQuest(slot, CachePvp.dateTime);
            Draw(slot);
        });
        RefreshUI();
    }

    private static void Draw(int slot)
    {
        var (level, pool) = ReloadQuestPool(slot);
        var old = RuvoCacheGame.GetEndlessQuest(slot);
        // Except removes the quests of all slots, this one's included, so that a replacement
        // differs from what it replaces. The old name is passed along so that a slot may trade one
        // use_ quest for another, while a use_ quest in another slot still bars it.
        var quest = pool.Except(_tempList).Where(name => !haveQuestUseExcept(old, name) && RuvoCacheGame.CanDoQuest(name)).GetRandom()!;
        var drawn = CreateItemFromRandom(quest, level);
        Log.Info($"poolQuest{slot}.Count ======== {pool.Length}");
        Log.Info($"valueQuest{slot}.key {drawn.key}");
        Log.Info($"valueQuest{slot}.value {drawn.value}");
        Log.Info($"valueQuest{slot}.QuestList {quest}_level_ {level}");
        // Resetting the slot's progress alone would not last: CacheDataEndless overwrites it with
        // the quest's own current count.
        RuvoCacheGame.ResetCountForQuest(quest);
        RuvoCacheGame.SetEndlessQuest(slot, quest);
        RuvoCacheGame.SetProcessQuest(slot, 0);
        RuvoCacheGame.SetMaxLevel(slot, drawn.mission);
        RuvoCacheGame.SetTypeEndlessReward(slot, drawn.key);
        RuvoCacheGame.SetValueEndlessReward(slot, drawn.value);
        RuvoCacheGame.SetStatusQuest(slot, (int)Status_Quest_Endless.Can_do_quest);
    }

    /// <summary>The first whose running sum reaches a roll from 0 to 100.</summary>
    private static int Roll(float[] weights)
    {
        float left = Rng.Play.Range(0, 101);
        // Takes each weight from the roll until nothing is left. A roll of 80 on 70, 25, 10 leaves
        // 10, then -15, which gives index 1.
        return Array.FindIndex(weights, weight => (left -= weight) <= 0) is >= 0 and var index ? index : weights.Length - 1;
    }

    private static float[] RatesOf(int slot)
    {
        IQuestRateRow[] rows = slot switch
        {
            1 => [.. DataSlot1EndlessSheetSource.GetDictionary().Values],
            2 => [.. DataSlot2EndlessSheetSource.GetDictionary().Values],
            _ => [.. DataSlot3EndlessSheetSource.GetDictionary().Values],
        };
        // Relies on rows in rising order of maxLevel. With limits of 10, 20 and 30, a best level
        // of 15 takes the row of 20; beyond the last limit the last row holds.
        var row = rows.FirstOrDefault(row => row.maxLevel >= Math.Min(GameContext.TOTAL_LEVEL, HomeWays.BestLevel), rows[^1]);
        return [row.Rate_Level1, row.Rate_Level2, row.Rate_Level3, row.Rate_Level4, row.Rate_Level5];
    }

    /// <summary>
    /// Both ends of a run are included, and what lies between them follows the order of
    /// TypeQuestEndless. Moving a member of that enum changes the pools.
    /// </summary>
    private static string[] Pool(params (TypeQuestEndless First, TypeQuestEndless Last)[] runs) =>
        [.. runs.SelectMany(run => Enumerable.Range((int)run.First, run.Last - run.First + 1)).Select(kind => $"{(TypeQuestEndless)kind}")];

    /// <summary>A quest's reward, by its item type and amount, and its target.</summary>
    public readonly record struct ValueQuest(int key, int value, int mission);
}
