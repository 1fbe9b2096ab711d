/*
 * Carries the player's state between the local save and the ClientData record, in both directions.
 * Each part method names a field once with its getter and setter, and the TwoWay it receives
 * decides which of them is used, so sending and restoring cannot list different fields.
 * GetClientData runs the parts outwards and then adds the exported save. SetClientData imports
 * that save first, then applies the profile and the parts over it, and at last imports the date
 * entries again.
 */
namespace Quorvel.Game.Save;

/// <summary>The whole state as the server keeps it.</summary>
public static partial class CacheGame
{
    /// <summary>
    /// Both directions run the parts in this order, and a part missing here is neither sent nor
    /// restored. LevelPlays names two methods; the delegate type picks the one that takes a
    /// ClientData.
    /// </summary>
    private static readonly Action<ClientData, TwoWay>[] StateParts = [Trials, Offers, UnlockVideos, Lessons, LevelPlays, DayOfModes, Boosters, Looks, Pilots];

    // The server's list is in this order.
    private static (GameContext.ModeGamePlay Mode, Type_Mode_Extra Kind)[] ModesWithDifficulty =>
        field ??= [.. ModeRules.All.SelectMany(rules => rules.KindsWithDifficulty.Select(kind => (rules.Flight.Mode, kind)))];

    /// <summary>The save in the form that the server keeps. It is put together anew each time: never ask for it in a fight.</summary>
    public static ClientData GetClientData()
    {
        // The missions out of reach only go out: SetClientData does not read them back.
        var data = new ClientData { profile = PlayerDataUtil.GetPlayerProfileData(), missionsOutOfReach = MissionReach.KeysOutOfReach() };
        foreach (var part in StateParts) part(data, new TwoWay(isOut: true));
        // The filter is the one that SetClientData uses for its import, so a key refused here is
        // not expected there either.
        data.save = Prefs.Export(SaveKeys.Travels);
        return data;
    }

    /// <summary>First the save as it was sent, then the named values, which the server may have changed since. None changes nothing.</summary>
    public static void SetClientData(ClientData? data)
    {
        // Returns before the first import, so a missing record leaves the save wholly as it was.
        if (data == null) return;
        // The raw save is optional. Without it the profile and the named values are still applied,
        // on top of what this machine has.
        if (data.save != null) Prefs.Import(data.save, SaveKeys.Travels);
        // Has to follow the import above, or the older raw values would overwrite what the profile
        // brings.
        CachePvp.ForceSetPlayerData(data.profile);
        // The same list as in GetClientData, now with the setters at work. It also stands after
        // the import, so where both hold a value the named one wins.
        foreach (var part in StateParts) part(data, new TwoWay(isOut: false));
        // Among the named values a day has no month, so one of last month would look like today.
        if (data.save != null) Prefs.Import(data.save, key => SaveKeys.Travels(key) && DayStamp.IsDate(key));
    }

    private static void Trials(ClientData d, TwoWay way)
    {
        // The shops are keyed by their length in days, 1, 7 and 30, but the start times below by
        // 1, 2 and 3. The 7-day trial is thus group 7 here and group 2 there; the two numberings
        // must not be mixed.
        TrialShop(way, ref d.dataShopTrial1Day, 1);
        TrialShop(way, ref d.dataShopTrial7Day, 7);
        TrialShop(way, ref d.dataShopTrial30Day, 30);
        way.Copy(ref d.numberCountResetTrial, AnticheatCache.GetNumberCountReset1DayShopTrial, AnticheatCache.SetNumberCountReset1DayShopTrial);
        // The setter also wants a reason and a place, so the lambda books a restored amount as
        // coming from the server's backup and not from play.
        way.Copy(ref d.numberResourceTrial, AnticheatCache.GetNumberResourceModeTrial,
            n => AnticheatCache.SetNumberResourceModeTrial(n, Why_SourceSink.Server, Where_SourceSink.BackUp));
        TrialStart(way, ref d.timeStart1Day, 1);
        TrialStart(way, ref d.timeStart7Day, 2);
        TrialStart(way, ref d.timeStart30Day, 3);
        way.Copy(ref d.numberReset, WexoCacheGame.GetNumberReset, WexoCacheGame.SetNumberReset);
    }

    // A copy without items is of a player who never opened the shop.
    private static void TrialShop(TwoWay way, ref string? items, int group)
    {
        // Works on the record's own field through the ref, before the copy and in both directions.
        // On the way in the setter therefore gets an empty text and not null.
        items ??= "";
        way.Copy(ref items, () => AnticheatCache.GetDataStringGroupItemElementShopTrial(group) ?? "",
            text => AnticheatCache.SetStringGroupItemElementShopTrial(group, text));
    }

    // A period that has not begun has no time: the shop would open in the middle of it.
    private static void TrialStart(TwoWay way, ref string? time, int group)
    {
        // On the way out a group that has not begun leaves its field untouched. On the way in the
        // test ends at its first half, so the local state is not asked whether the trial has
        // begun.
        if (!way.IsOut || AnticheatCache.HasTrialShopBegun(group))
            way.Time(ref time, RuvoCacheGame.FORMAT_TIME, () => AnticheatCache.GetTimeStartTrialShopGroupElement(group),
                value => AnticheatCache.SetTimeStartTrialShopGroupElement(group, value));
    }

    private static void Offers(ClientData d, TwoWay way)
    {
        way.Copy(ref d.totalShowX4CoinWin, GetTotalShowX4CoinWin, SetTotalShowX4CoinWin);
        way.Copy(ref d.totalShowX4CoinLose, GetTotalShowX4CoinLose, SetTotalShowX4CoinLose);
        way.Copy(ref d.statusGoldBoxDailyPack, AnticheatCache.GetStatusGoldBoxDailyPack, AnticheatCache.SetStatusGoldBoxDailyPack);
        way.Copy(ref d.statusSilverDailyPack, AnticheatCache.GetStatusSilverBoxDailyPack, AnticheatCache.SetStatusSilverBoxDailyPack);
        // The save answers yes or no while the record holds a number, so the getter gives 1 or 0.
        // The emoji below do the same.
        way.Copy(ref d.isUnlockWingByIAP, () => AnticheatCache.IsUnlockWingByIAP() ? 1 : 0, AnticheatCache.SetIsUnlockWingByIAP);
        way.Copy(ref d.cacheBigUpgrade_3, WexoCacheGame.GetTimeGetUpgradePack3InDay, WexoCacheGame.SetTimeGetUpgradePack3InDay);
        way.Copy(ref d.buyAircraftUnlock, WexoCacheGame.GetTimeBuyAircraftUnlock, WexoCacheGame.SetTimeAircraftUnlock);
        // The two numbers are the first index and how many follow from it: 0 and 3 cover the packs
        // 0, 1 and 2.
        way.Each(ref d.freeSurprisePack, 0, 3, WexoCacheGame.GetFreeSurprise, WexoCacheGame.SetFreeSurprise);
        // The index is a position in levelMiniChest and not a level; getter and setter both
        // translate it through that table. The record's length thus follows the table.
        way.Each(ref d.miniChestLevelReceived, 0, Flow.LevelNode.levelMiniChest.Length, MiniChest,
            (i, level) => AnticheatCache.SetMiniChestLevel(Flow.LevelNode.levelMiniChest[i], level));
        way.Each(ref d.passiveCompensation, 0, 4, OrrinCacheGame.GetPassiveCompensation, OrrinCacheGame.SetPassiveCompensation);
        // Themes are counted from 1, so this covers 1, 2 and 3.
        way.Each(ref d.chatEmoji, 1, 3, theme => AnticheatCache.GetEmojiOwn(theme) ? 1 : 0, AnticheatCache.SetEmojiOwn);
    }

    /// <summary>
    /// A chest that was received is told by its own level, any other by -1. If the table held 15 at
    /// index 2, the entry would be 15 once received and -1 before.
    /// </summary>
    private static int MiniChest(int index) =>
        AnticheatCache.GetMiniChestLevel(Flow.LevelNode.levelMiniChest[index]) ? Flow.LevelNode.levelMiniChest[index] : -1;

    /// <summary>
    /// These stored values are handed over whole instead of as a getter and a setter, so one object
    /// serves both directions. Looks does the same.
    /// </summary>
    private static void UnlockVideos(ClientData d, TwoWay way)
    {
        way.Copy(ref d.numAdsAircraftUnlock, AnticheatCache.numAdsAircraftUnlock);
        way.Copy(ref d.numAdsDroneUnlock, AnticheatCache.numAdsDroneUnlock);
        way.Copy(ref d.numAdsWingUnlock, AnticheatCache.numAdsWingUnlock);
        way.Copy(ref d.timeOpenAdsAircraftDay, AnticheatCache.timeOpenAdsAircraftDay);
        way.Copy(ref d.timeOpenAdsDroneDay, AnticheatCache.timeOpenAdsDroneDay);
        way.Copy(ref d.timeOpenAdsWingDay, AnticheatCache.timeOpenAdsWingDay);
        way.Copy(ref d.nextTimeResetAdsAircraft, AnticheatCache.nextTimeResetAdsAircraft);
        way.Copy(ref d.nextTimeResetAdsDrone, AnticheatCache.nextTimeResetAdsDrone);
        way.Copy(ref d.nextTimeResetAdsWing, AnticheatCache.nextTimeResetAdsWing);
    }

    private static void Lessons(ClientData d, TwoWay way)
    {
        // Step and status belong together. CheckLevelTutorial reads the status as level and done
        // flag, and sets the step to 0 when the level differs. With [12, 0] restored and 12 as the
        // highest level, the lesson goes on from the restored step; at 13 it starts afresh.
        way.Copy(ref d.stepCacheTutorial, AnticheatCache.GetStepCacheTutorial, AnticheatCache.SetStepCacheTutorial);
        way.Copy(ref d.statusLevelTutorial, AnticheatCache.GetStatusLevelTutorial, AnticheatCache.SetStatusLevelTutorial);
        way.Copy(ref d.unlockSquad2, AnticheatCache.GetUnlockSquad2, AnticheatCache.SetUnlockSquad2);
        way.Copy(ref d.unlockSquad3, AnticheatCache.GetUnlockSquad3, AnticheatCache.SetUnlockSquad3);
        way.Copy(ref d.funnelLog, WexoCacheGame.GetProgressFunnel, WexoCacheGame.SetProgessFunnelString);
        way.Copy(ref d.resetConsent, WexoCacheGame.GetResetConsent, WexoCacheGame.SetResetConsent);
    }

    private static void LevelPlays(ClientData d, TwoWay way)
    {
        // Each difficulty has a text of its own, and the constant chooses which one is read or
        // written.
        LevelPlays(way, ref d.timePlayerLevelNormal, GameContext.DIFFICULT_NOMAL);
        LevelPlays(way, ref d.timePlayerLevelHard, GameContext.DIFFICULT_HARD);
        LevelPlays(way, ref d.timePlayerLevelHell, GameContext.DIFFICULT_HELL);
        way.Copy(ref d.numPassHard, WexoCacheGame.GetPassHardArr, WexoCacheGame.SetPassHardString);
        way.Copy(ref d.numPassHell, WexoCacheGame.GetPassHellArr, WexoCacheGame.SetPassHellString);
        way.Copy(ref d.numPassHardExtra, WexoCacheGame.GetPassHardExtraArr, WexoCacheGame.SetPassHardExtraString);
        way.Copy(ref d.numPassHellExtra, WexoCacheGame.GetPassHellExtraArr, WexoCacheGame.SetPassHellExtraString);
    }

    /// <summary>
    /// Binds the difficulty into both lambdas, so that a text read for one difficulty cannot be
    /// written back to another.
    /// </summary>
    private static void LevelPlays(TwoWay way, ref string? plays, string difficulty) =>
        way.Copy(ref plays, () => WexoCacheGame.GetStringTimePlayLevel(difficulty), text => WexoCacheGame.SetTimePlayLevel(difficulty, text));

    private static void DayOfModes(ClientData d, TwoWay way)
    {
        way.Copy(ref d.timePlayAssaultDay, WexoCacheGame.GetTimePlayBossAssaultInDay, WexoCacheGame.SetTimePlayBossAssaultInDay);
        // Aircraft and drone trials share one getter and one setter, told apart by the kind. Both
        // lambdas of a pair must name the same kind, or a restore would move the runs to the other
        // trial.
        way.Copy(ref d.timePlayTrialAircraftDay, () => WexoCacheGame.GetTimePlayTrialInDay(Type_Mode_Extra.Aircraft),
            runs => WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Aircraft, runs));
        way.Copy(ref d.timePlayTrialDroneDay, () => WexoCacheGame.GetTimePlayTrialInDay(Type_Mode_Extra.Drone),
            runs => WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Drone, runs));
        way.Copy(ref d.timeCollectEndless, WexoCacheGame.GetTimeCollectEndless, WexoCacheGame.SetTimeCollectEndless);
        // Logged only on the way in, and only if the list has an entry: the pattern fails on null
        // and on an empty list alike.
        if (!way.IsOut && d.hightDiffOtherMode is [var first, ..]) Log.Info($"============ clientData.hightDiffOtherMode[0] : {first}");
        // Position alone says whose difficulty an entry is. With the pairs A and B the second
        // number is B's; a new pair put between them would be given that number instead. The
        // setter takes the difficulty before the kind, unlike the getter's order of mode and kind.
        way.Each(ref d.hightDiffOtherMode, 0, ModesWithDifficulty.Length,
            i => WexoCacheGame.GetDifficultOtherMode(ModesWithDifficulty[i].Mode, ModesWithDifficulty[i].Kind),
            (i, difficulty) => WexoCacheGame.StoreDifficultOtherMode(ModesWithDifficulty[i].Mode, difficulty, ModesWithDifficulty[i].Kind));
        way.Copy(ref d.nWatchAdsInDay, WexoCacheGame.GetNumberWatchAdsInDay, WexoCacheGame.SetNumberWatchAdsInDay);
        way.Copy(ref d.nWatchAdsInDaySkip, WexoCacheGame.GetNumberWatchAdsInDaySkip, WexoCacheGame.SetNumberWatchAdsInDaySkip);
        way.Copy(ref d.coinLimitDay, WexoCacheGame.GetCoinLimitDay, WexoCacheGame.SetCoinLimitDay);
        way.Copy(ref d.timeWatchAdsHighValue, WexoCacheGame.GetTimeWatchAdsHighValue, WexoCacheGame.SetTimeWatchAdsHighValue);
        way.Copy(ref d.energySkip, WexoCacheGame.GetEnergySkip, WexoCacheGame.SetEnergySkip);
        way.Copy(ref d.timeBuyEnergy, WexoCacheGame.GetTimeBuyEnergy, WexoCacheGame.SetTimeBuyEnergy);
    }

    private static void Boosters(ClientData d, TwoWay way)
    {
        way.Copy(ref d.booster, OrrinCacheGame.GetBoosterQuantity, OrrinCacheGame.SetAllBoosterQuantity);
        way.Copy(ref d.boosterTimerEnd, OrrinCacheGame.GetBoosterTimer, OrrinCacheGame.SetAllBoosterTimer);
        // The setter has a further argument, so a lambda stands in for the plain method name. The
        // rarity blueprints below need the same.
        way.Copy(ref d.starBP, OrrinCacheGame.GetStarBlueprint, blueprints => OrrinCacheGame.SetStarBlueprint(blueprints, forceData: true));
        if (!way.IsOut) Log.Info($"clientData.rarityBP {(d.rarityBP != null ? "!=" : "==")} null");
        way.Copy(ref d.rarityBP, OrrinCacheGame.GetRarityBlueprint, blueprints => OrrinCacheGame.SetRarityBlueprint(blueprints, forceData: true));
        way.Copy(ref d.addPowerStart, () => AddPowerupStart, count => AddPowerupStart = count);
        way.Copy(ref d.listPoweupOutGame, PUDataAdapter.GetTexts, PUDataAdapter.SetTexts);
        // The record holds the moment when the bonus ends, not a length of time, so append is
        // false here and in the four lines below.
        way.Copy(ref d.timex2GoldEnd, PelloCacheGame.GetX2GoldTimeEnd, end => PelloCacheGame.SetX2GoldTimeEnd(end, append: false));
        way.Copy(ref d.timex2GemEnd, PelloCacheGame.GetX2GemTimeEnd, end => PelloCacheGame.SetX2GemTimeEnd(end, append: false));
        way.Copy(ref d.timex2CardEnd, PelloCacheGame.GetX2CardTimeEnd, end => PelloCacheGame.SetX2CardTimeEnd(end, append: false));
        way.Copy(ref d.timex2EnergyEnd, PelloCacheGame.GetX2EnergyTimeEnd, end => PelloCacheGame.SetX2EnergyTimeEnd(end, append: false));
        way.Copy(ref d.timeUnlimitedGoldEnd, PelloCacheGame.GetUnlimitedGoldEnd, end => PelloCacheGame.SetUnlimitedGoldEnd(end, append: false));
        // Epic and legendary boxes are counted apart by one pair of methods; the rarity is fixed
        // in both lambdas, as with the trials.
        way.Copy(ref d.timeEngineEpic, () => WexoCacheGame.GetTimeRarityOpenBoxEngine(EngineRarity.Epic),
            n => WexoCacheGame.SetTimeRarityOpenBoxEngine(EngineRarity.Epic, n));
        way.Copy(ref d.timeEngineLegend, () => WexoCacheGame.GetTimeRarityOpenBoxEngine(EngineRarity.Legendary),
            n => WexoCacheGame.SetTimeRarityOpenBoxEngine(EngineRarity.Legendary, n));
    }

    private static void Pilots(ClientData d, TwoWay way)
    {
        // Roster and free experience travel as one value, so the setter has to hand them on
        // separately.
        way.Copy(ref d.pilotClientData, QuibCacheGame.GetClientPilotData, pilots =>
        {
            // SyncPilot refuses the whole roster if one place is outside 0 to 1199, as
            // LongestRoster is 120 * 10. It then only logs and returns, so the experience below is
            // set even when the local pilots stay.
            QuibCacheGame.SyncPilot(pilots.listPilot);
            // Listeners are told the difference and not the total: with 500 stored and 800
            // arriving the message carries 300. An equal total sends nothing.
            QuibCacheGame.SetTotalExp(pilots.expPilot);
        });
        // A copy without pilots: they come in a message of their own, which counts only while it is awaited.
        if (!way.IsOut && d.pilotClientData != null) QuibCacheGame.isForceUpdatePilot = false;
        // Stands outside the test above, so it runs in both directions, whether or not the copy
        // has pilots.
        way.Copy(ref d.waitingItems, () => WaitingItems.All, WaitingItems.SetAll);
    }

    /// <summary>Avatars and frames that the player owns.</summary>
    private static void Looks(ClientData d, TwoWay way)
    {
        way.Copy(ref d.avatarTime, my_list_avatar_time);
        way.Copy(ref d.avatarStatus, my_list_avatar_status);
        way.Copy(ref d.frameTime, my_list_frame_time);
        way.Copy(ref d.frameStatus, my_list_frame_status);
    }
}
