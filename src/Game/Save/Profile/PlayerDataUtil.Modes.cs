/*
 * Moves the state of the boss assault, extra and endless modes between a Profile and two caches,
 * WexoCacheGame and RuvoCacheGame. The TwoWay decides the direction: on the way out the getters
 * fill the profile, on the way in the setters write its values to the caches. A call pairs one
 * field with the getter and setter of the same value, so one line serves both directions.
 * EndlessQuests adds a step on the way in that reads back the quests just restored, so that step
 * has to stay last.
 */
namespace Quorvel.Game.Save;

public static partial class PlayerDataUtil
{
    private static void BossAssault(Profile p, TwoWay way)
    {
        way.Copy(ref p.difficultBossAssault, () => WexoCacheGame.DifficultBossAssault, difficulty => WexoCacheGame.DifficultBossAssault = difficulty);
        // Chosen drops a 0, so a profile without a wave leaves the cached wave alone, while wave 7
        // is written.
        way.Copy(ref p.currentWaveBossAssault, WexoCacheGame.GetCurrentWaveBossAssault, Chosen(WexoCacheGame.SetCurrentWaveBossAssault));
        way.Copy(ref p.dataBossAssault, WexoCacheGame.GetDataBossAssault, WexoCacheGame.SetDataBossAssault);
        way.Copy(ref p.dataWaveBossAssault, WexoCacheGame.GetDataWaveBossAssault, WexoCacheGame.SetDataWaveBossAssault);
        // The hit points are clamped to the range of int instead of wrapping: 3,000,000,000 would
        // be kept as 2,147,483,647, and that smaller number is what comes back on loading.
        way.Copy(ref p.currentHpBossAssault, () => int.CreateSaturating(WexoCacheGame.GetCurrentHPBossAssault()),
            hp => WexoCacheGame.SetCurrentHPBossAssault(hp));
        way.Copy(ref p.currentIndexBGBossAssault, WexoCacheGame.GetCurrentIndexBG, WexoCacheGame.SetCurrentIndexBG);
        way.Copy(ref p.highestWaveBossAssault, WexoCacheGame.GetHighestWaveBossAssault, WexoCacheGame.SetHighestWaveBossAssault);
        // The aircraft lists travel as the strings the cache gives, unparsed. RuvoCacheGame has
        // methods of the same names for the extra modes, so check the class when copying a line.
        way.Copy(ref p.listAircraftUsedBossAssault, WexoCacheGame.GetListAircraftUsedString, WexoCacheGame.SetListAircraftUsedString);
        way.Copy(ref p.listAircraftCanUseBossAssault, WexoCacheGame.GetListAircraftCanUseString, WexoCacheGame.SetListAircraftCanUseString);
        way.Copy(ref p.rewardResultBossAssaultBossAssault, WexoCacheGame.GetRewardResultBossAssault, WexoCacheGame.SetRewardResultBossAssault);
    }

    private static void ExtraModes(Profile p, TwoWay way)
    {
        way.Copy(ref p.typeModeExtraAircraft, RuvoCacheGame.GetTypeModeExtraAircraft, RuvoCacheGame.SetTypeModeExtraAircraft);
        way.Copy(ref p.typeModeExtraDrone, RuvoCacheGame.GetTypeModeExtraDrone, RuvoCacheGame.SetTypeModeExtraDrone);
        way.Copy(ref p.typeModeExtraWing, RuvoCacheGame.GetTypeModeExtraWing, RuvoCacheGame.SetTypeModeExtraWing);
        way.Copy(ref p.listAircraftUsedModeExtra, RuvoCacheGame.GetListAircraftUsedString, RuvoCacheGame.SetListAircraftUsedString);
        way.Copy(ref p.listAircraftCanUseModeExtra, RuvoCacheGame.GetListAircraftCanUseString, RuvoCacheGame.SetListAircraftCanUseString);
        way.Copy(ref p.listDroneUsedModeExtra, RuvoCacheGame.GetListDroneUsedString, RuvoCacheGame.SetListDroneUsedString);
        way.Copy(ref p.listDroneCanUseModeExtra, RuvoCacheGame.GetListDroneCanUseString, RuvoCacheGame.SetListDroneCanUseString);
    }

    private static void EndlessRecords(Profile p, TwoWay way)
    {
        // Restoring a saved total is not a gain, so the setter is told not to send a resource log.
        way.Copy(ref p.pointEndless, RuvoCacheGame.GetPointEndless, points => RuvoCacheGame.SetPointEndless(points, sendResourceLog: false));
        way.Copy(ref p.maxPointEndless, RuvoCacheGame.GetMaxPointEndless, RuvoCacheGame.SetMaxPointEndless);
        way.Copy(ref p.numberEnemyKilled, WexoCacheGame.GetNumberEnemyKilled, WexoCacheGame.SetNumberEnemyKilled);
        way.Copy(ref p.numberBossKilled, WexoCacheGame.GetNumberBossKilled, WexoCacheGame.SetNumberBossKilled);
        way.Copy(ref p.numberPlayLevelEndless, WexoCacheGame.GetNumberPlayLevelEndless, WexoCacheGame.SetNumberPlayLevelEndless);
        way.Copy(ref p.wavePassedLevelEndless, WexoCacheGame.GetWavePassedLevelEndless, wave => WexoCacheGame.SetWavePassedLevelEndless(wave));
        way.Copy(ref p.numberUsedSkillAirCraft, WexoCacheGame.GetNumberUsedSkillAirCraft, WexoCacheGame.SetNumberUsedSkillAirCraft);
        way.Copy(ref p.highestWaveEndless, WexoCacheGame.GetHighestWaveEndless, wave => WexoCacheGame.SetHighestWaveEndless(wave));
        // Each hands over the type first and the value second, but this setter wants the value
        // first. The lambda swaps them; both are whole numbers, so a wrong order would be easy to
        // miss.
        way.Each(ref p.numberAirCraftUsed, 1, Ships, WexoCacheGame.GetNumberAirCraftUsed, (type, runs) => WexoCacheGame.SetNumberAirCraftUsed(runs, type));
        // Types run from 1 to Drones - 1, and the last argument keeps the list Drones long. With 6
        // enum values, types 1 to 5 take indexes 0 to 4 and index 5 is spare.
        way.Each(ref p.numberDroneUsed, 1, Drones - 1, WexoCacheGame.GetNumberDroneUsed, (type, runs) => WexoCacheGame.SetNumberDroneUsed(runs, type), Drones);
        way.Each(ref p.numberWingUsed, 1, Wings - 1, WexoCacheGame.GetNumberWingUsed, (type, runs) => WexoCacheGame.SetNumberWingUsed(runs, type), Wings);
        Times(way, ref p.nextTimeAircraftEndless, Ships, RuvoCacheGame.GetNextTimeAircraft, (type, time) => RuvoCacheGame.SetNextTimeAircraft(type, time));
    }

    private static void EndlessQuests(Profile p, TwoWay way)
    {
        // Slots count from 1, so slot 1 is index 0 in each of the lists below, and one index
        // describes one quest across them.
        const int Slots = RuvoCacheGame.QuestSlots;
        way.Each(ref p.pointMissionQuestEndless, 1, Slots, RuvoCacheGame.GetPointMissionQuestEndless, RuvoCacheGame.SetPointMissionQuestEndless);
        way.Each(ref p.processQuestEndless, 1, Slots, RuvoCacheGame.GetProcessQuest, RuvoCacheGame.SetProcessQuest);
        way.Each(ref p.maxLevelEndless, 1, Slots, RuvoCacheGame.GetMaxLevel, RuvoCacheGame.SetMaxLevel);
        way.Each(ref p.listQuestNameEndless, 1, Slots, RuvoCacheGame.GetEndlessQuest, RuvoCacheGame.SetEndlessQuest);
        way.Each(ref p.listQuestStatusEndless, 1, Slots, RuvoCacheGame.GetStatusQuest, RuvoCacheGame.SetStatusQuest);
        way.Each(ref p.listTypeQuestRewardEndless, 1, Slots, RuvoCacheGame.GetTypeEndlessReward, RuvoCacheGame.SetTypeEndlessReward);
        way.Each(ref p.listValueQuestRewardEndless, 1, Slots, RuvoCacheGame.GetValueEndlessReward, RuvoCacheGame.SetValueEndlessReward);
        Times(way, ref p.listNextTimeQuestEndless, Slots, RuvoCacheGame.GetNextTimeQuest, RuvoCacheGame.SetNextTimeQuest);
        way.Time(ref p.nextTimeReplaceEndless, RuvoCacheGame.FORMAT_TIME, RuvoCacheGame.GetNextTimeReplace, RuvoCacheGame.SetNextTimeReplace);
        way.Copy(ref p.countResetEndless, RuvoCacheGame.GetCountResetQuestEndLess, RuvoCacheGame.SetCountResetQuestEndLess);
        way.Copy(ref p.quantityChestEndless, RuvoCacheGame.GetQuantityChest, RuvoCacheGame.SetQuantityChest);
        // Going out only reads the caches; the counters below are touched on loading alone.
        if (way.IsOut) return;

        // Not every counter has a name in the profile: the progress of a quest brings its own back.
        for (var slot = 1; slot <= Slots; slot++)
        {
            var (quest, progress) = (RuvoCacheGame.GetEndlessQuest(slot), RuvoCacheGame.GetProcessQuest(slot));
            // A counter is only ever raised. Progress 7 lifts a counter of 4 to 7 but leaves one
            // of 9, and if two slots hold the same quest the larger progress wins.
            if (RuvoCacheGame.GetCurrentQuest(quest) < progress) RuvoCacheGame.SetCurrentQuest(quest, progress);
        }
    }

    /// <summary>
    /// Dates are kept as text, one for each number from 1 to count. An entry that StoredDate.Parse
    /// turns into null is skipped, so the date already in the cache stays.
    /// </summary>
    private static void Times(TwoWay way, ref string[]? times, int count, Func<int, DateTime> get, Action<int, DateTime> set) =>
        way.Each(ref times, 1, count, number => StoredDate.Write(get(number)), (number, text) =>
        {
            if (StoredDate.Parse(text) is { } time) set(number, time);
        });
}
