/*
 * Copies campaign progress, star chests, purchases, daily counters, quests, videos, logins, lucky
 * box keys and social flags between a Profile and the caches. Going out, the getters fill the
 * profile; coming in, the setters write it back. Campaign, Quests and Social need more than plain
 * pairs: Campaign derives further values from the levels it has just loaded, Quests packs three
 * values for each kind into one list, and Social keeps flags by position. The stars and star
 * chests go through Sync in labelled groups.
 */
namespace Quorvel.Game.Save;

public static partial class PlayerDataUtil
{
    /// <summary>
    /// Boxes are numbered 1 to 5 and sit at indexes 0 to 4 of the saved list.
    /// </summary>
    private const int GiftBoxes = 5;
    /// <summary>
    /// Login days are numbered from 1, so the last one is 7.
    /// </summary>
    private const int LoginDays = 7;

    /// <summary>
    /// Used by position: 0 is Normal, 1 Hard and 2 Hell. Reordering the shared list would load
    /// stars and levels into the wrong difficulty, and fewer than three entries would throw.
    /// </summary>
    private static readonly List<string> Difficulties = LogServerManager.LIST_LEVEL_DIFFICULTY;

    private static void Campaign(Profile p, TwoWay way)
    {
        // Has to be read before the levels are copied, because it is compared with the level
        // afterwards. If 12 becomes 20, the current level moves to 20; if it stays 12, the
        // player's place on the map is left alone. Going out changes no level, so nothing moves.
        var reached = CacheGame.GetMaxLevel(Difficulties[0]);
        way.Each(ref p.currentLevel3Mode, 0, 3, i => CacheGame.GetMaxLevel(Difficulties[i]), (i, level) => CacheGame.SetMaxLevel(Difficulties[i], level));
        // Takes the highest level over the difficulties from the cache, so it has to run after the
        // three setters above.
        if (!way.IsOut) CacheGame.SetMaxLevel3Difficult(Difficulties.Max(CacheGame.GetMaxLevel));
        // The map opens where the player goes on.
        if (CacheGame.GetMaxLevel(Difficulties[0]) != reached) CacheGame.SetCurrentLevel(CacheGame.GetMaxLevel(Difficulties[0]));
        // The fields are passed by ref inside the lambda, which works because p is an ordinary
        // parameter holding an object. A ref parameter could not be captured like this, so the
        // helpers receive the fields one by one.
        Sync(way, "star", () =>
        {
            Stars(way, ref p.starsNormal, ref p.starsNormalExtra, Difficulties[0]);
            Stars(way, ref p.starsHard, ref p.starsHardExtra, Difficulties[1]);
            Stars(way, ref p.starsHell, ref p.starsHellExtra, Difficulties[2]);
        });
        Sync(way, "pass level extra", () =>
        {
            PassedExtras(way, ref p.passedLevelExtraNormal, Difficulties[0]);
            PassedExtras(way, ref p.passedLevelExtraHard, Difficulties[1]);
            PassedExtras(way, ref p.passedLevelExtraHell, Difficulties[2]);
        });
    }

    private static void Stars(TwoWay way, ref int[]? levels, ref int[]? extras, string difficulty)
    {
        // Normal stars are fitted to the levels reached, while the extra stars below are taken at
        // the length they are stored in.
        way.Copy(ref levels, () => StarsOfReachedLevels(difficulty), stars => CacheGame.SyncStar(stars, difficulty, GameContext.LevelCampaignMode.Normal));
        way.Copy(ref extras, () => CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Extra),
            stars => CacheGame.SyncStar(stars, difficulty, GameContext.LevelCampaignMode.Extra));
    }

    /// <summary>
    /// The setter gets the array through its own parameter, because a lambda cannot use the ref
    /// parameter passed.
    /// </summary>
    private static void PassedExtras(TwoWay way, ref int[]? passed, string difficulty) =>
        way.Copy(ref passed, () => CacheGame.LoadPassLevelExtra(difficulty), levels => CacheGame.SyncPassLevelExtra(levels, difficulty));

    private static int[] StarsOfReachedLevels(string difficulty)
    {
        var stars = CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Normal);
        // Cuts or pads to three entries per level. At level 5, 9 stored stars grow to 15 with
        // zeros at the end, and 18 shrink to the first 15. Resize changes only the local variable,
        // so the array that LoadStar returned keeps its length.
        Array.Resize(ref stars, 3 * CacheGame.GetMaxLevel(difficulty));
        return stars;
    }

    /// <summary>
    /// Normal and extra chests are claimed separately, so they have their own fields, loaders and
    /// Sync groups.
    /// </summary>
    private static void StarChests(Profile p, TwoWay way)
    {
        Sync(way, "star chest", () =>
        {
            StarChests(way, ref p.starsChestNormal, Difficulties[0]);
            StarChests(way, ref p.starsChestHard, Difficulties[1]);
            StarChests(way, ref p.starsChestHell, Difficulties[2]);
        });
        Sync(way, "star chest extra", () =>
        {
            ExtraStarChests(way, ref p.starsChestExtraNormal, Difficulties[0]);
            ExtraStarChests(way, ref p.starsChestExtraHard, Difficulties[1]);
            ExtraStarChests(way, ref p.starsChestExtraHell, Difficulties[2]);
        });
    }

    /// <summary>
    /// The spread makes a new array from the loaded collection, so later changes to that collection
    /// do not reach the profile.
    /// </summary>
    private static void StarChests(TwoWay way, ref int[]? chests, string difficulty) =>
        way.Copy(ref chests, () => [.. OrrinCacheGame.LoadStarChestClaimed(difficulty)], list => OrrinCacheGame.SyncStarChestClaimed(list, difficulty));

    private static void ExtraStarChests(TwoWay way, ref int[]? chests, string difficulty) =>
        way.Copy(ref chests, () => [.. OrrinCacheGame.LoadStarChestExtraClaimed(difficulty)],
            list => OrrinCacheGame.SyncStarChestExtraClaimed(list, difficulty));

    private static void Purchases(Profile p, TwoWay way)
    {
        way.Copy(ref p.numberItemLife, CacheGame.GetTotalItemLife, CacheGame.SetTotalItemLife);
        way.Copy(ref p.numberItemPowerUp, CacheGame.GetTotalItemPowerUp, CacheGame.SetTotalItemPowerUp);
        way.Copy(ref p.numberItemEmp, CacheGame.GetTotalItemActiveSkill, CacheGame.SetTotalItemActiveSkill);
        way.Copy(ref p.buyInfinityPack, CacheGame.GetBuyInfinityPack, CacheGame.SetBuyInfinityPack);
        way.Copy(ref p.removeAds, CacheGame.GetUsedInapp, CacheGame.SetUsedInapp);
        way.Copy(ref p.vipPack, CacheGame.GetPurchasedVIPPack, CacheGame.SetPurchasedVIPPack);
        way.Copy(ref p.starterPack, CacheGame.GetPurchasedStarterPack, CacheGame.SetPurchasedStarterPack);
        // Dates that the profile holds as numbers go through Time, which converts between the two
        // forms; Copy would need the same type on both sides.
        way.Time(ref p.royalPackRewardTime, OrrinCacheGame.GetRoyalPackRewardTime, OrrinCacheGame.SetRoyalPackRewardTime);
        way.Copy(ref p.isRoyalPackSubscribedBefore, OrrinCacheGame.GetIsRoyalPackSubscribedBefore, OrrinCacheGame.SetIsRoyalPackSubscribedBefore);
        way.Copy(ref p.spinTickets, OrrinCacheGame.GetSpinTickets, OrrinCacheGame.SetSpinTickets);
        // The getter gives a bool but the setter takes the number, so only the way out needs a
        // conversion.
        way.Copy(ref p.alreadyPurchasePremiumPack, () => OrrinCacheGame.IsAlreadyPurchasePremiumPack() ? 1 : 0, OrrinCacheGame.SetAlreadyPurchasePremiumPack);
        way.Time(ref p.premiumPackExpiredTime, OrrinCacheGame.GetPremiumPackTimeExpiredTime, OrrinCacheGame.SetPremiumPackExpiredTime);
        // The list index is cast straight to the enum, which fits only while its values run from 0
        // without gaps: 4 values give entries 0 to 3. Inserting a value in the middle would shift
        // the counts already saved.
        way.Each(ref p.iapPackBuyNum, 0, Enum.GetValues<IAPPackBuyNumType>().Length, pack => AnticheatCache.GetIAPPackBuyNum((IAPPackBuyNumType)pack),
            (pack, n) => AnticheatCache.SetIAPPackBuyNum((IAPPackBuyNumType)pack, n));
    }

    private static void Day(Profile p, TwoWay way)
    {
        way.Copy(ref p.lastDayOpenGame, CacheGame.GetLastDayOpenGame, CacheGame.SetLastDayOpenGame);
        way.Copy(ref p.numCardGetToday, CacheGame.GetNumCardGetToday, CacheGame.SetNumCardGetToday);
        way.Copy(ref p.numGemGetToday, CacheGame.GetNumGemGetToday, CacheGame.SetNumGemGetToday);
        way.Copy(ref p.numEnergyGetToday, CacheGame.GetNumEnergyGetToday, CacheGame.SetNumEnergyGetToday);
        way.Copy(ref p.numberEngineGetToday, CacheGame.GetNumberEngineToDay, CacheGame.SetNumEngineToDay);
        // Loading restores a day that was already used, so the setter is told not to send an
        // update. The free spin below does the same.
        way.Copy(ref p.lastDayUseVideoSpin, OrrinCacheGame.GetDayUseVideoLuckyWheel, day => OrrinCacheGame.SetDayUseVideoLuckyWheel(day, sendUpdate: false));
        way.Copy(ref p.lastDayUseFreeSpin, OrrinCacheGame.GetDayUseFreeLuckyWheel, day => OrrinCacheGame.SetDayUseFreeLuckyWheel(day, sendUpdate: false));
        // Counts types from 1, so type 1 is at index 0. The casts are needed because Each works
        // with plain numbers.
        way.Each(ref p.listAircraftUsedTimePerDay, 1, Ships, type => OrrinCacheGame.GetAircraftUsedTimePerDay((AircraftTypeEnum)type),
            (type, uses) => OrrinCacheGame.SetAircraftUsedTimePerDay((AircraftTypeEnum)type, uses));
        way.Copy(ref p.cheatPlayerLife, OrrinCacheGame.GetCheatPlayerLife, OrrinCacheGame.SetCheatPlayerLife);
        // These values are members of CachePvp rather than method pairs, so lambdas read and
        // assign them.
        way.Copy(ref p.countNumberCantConnect, () => CachePvp.numberCantConnect, value => CachePvp.numberCantConnect = value);
        way.Copy(ref p.dateStartCountDown, () => CachePvp.dateTimeStartCountDown, value => CachePvp.dateTimeStartCountDown = value);
    }

    private static void Quests(Profile p, TwoWay way)
    {
        // The getters and setters have to stand in the same order, because position in the array
        // decides which of the three saved numbers each one handles.
        Triples<GameContext.TypeItemDailyQuest>(way, ref p.listDailyQuest,
            [CacheGame.GetItemDailyQuestChooseShow, CacheGame.GetCompleteItemDailyQuest, CacheGame.GetNumberDailyQuestAchieved],
            [CacheGame.SetItemDailyQuestChooseShow, CacheGame.SetCompleteItemDailyQuest, CacheGame.SetNumberDailyQuestAchieved]);
        Triples<GameContext.TypeItemAchievements>(way, ref p.listAchievements,
            [CacheGame.GetCompleteAllLevelAchievement, CacheGame.GetCurrentLevelAchievement, CacheGame.GetNumberAchievementAchieved],
            [CacheGame.SetCompleteAllLevelAchievementRuvoQB, CacheGame.SetCurrentLevelAchievementRuvoQB, CacheGame.SetNumberAchievementAchievedRuvoQB]);
        // Each passes box numbers 1 to 5 straight to the cache methods.
        way.Each(ref p.listTypeShowGiftBoxDailyQuest, 1, GiftBoxes, CacheGame.GetTypeShowGiftBoxDailyQuest, CacheGame.SetTypeShowGiftBoxDailyQuest);
        way.Copy(ref p.dateOpenDailyQuest, CacheGame.GetDateOpenDailyQuest, CacheGame.SetDateOpenDailyQuest);
    }

    /// <summary>Three values in a row for each kind, kinds counted from 1.</summary>
    private static void Triples<TKind>(TwoWay way, ref int[]? values, Func<string, int>[] get, Action<string, int>[] set) where TKind : struct, Enum
    {
        // Leaves out kinds of 0 or below. Enum.GetValues sorts by value, so the order in the saved
        // list follows the numbers of the kinds: a new kind with the highest number only lengthens
        // the list, while one in between shifts those after it. The caches are keyed by name, so
        // renaming a kind loses its stored values.
        var kinds = Enum.GetValues<TKind>().Where(kind => Convert.ToInt32(kind, null) > 0).Select(kind => kind.ToString()).ToArray();
        // The remainder picks the value and the quotient the kind. Index 7 gives 7 % 3 = 1 and 7 /
        // 3 = 2, so the second value of the third kind.
        way.Each(ref values, 0, 3 * kinds.Length, i => get[i % 3](kinds[i / 3]), (i, value) => set[i % 3](kinds[i / 3], value));
    }

    private static void Videos(Profile p, TwoWay way)
    {
        // Copied as the number the cache uses, unlike the pack and lucky box times, which go
        // through Time.
        way.Copy(ref p.countdownVideoTime, CacheGame.GetNextTimeResetAds, CacheGame.SetNextTimeResetAds);
        way.Copy(ref p.numUseHourlyRewardOneDay, CacheGame.GetNumUseHourlyRewardOneDay, CacheGame.SetNumUseHourlyRewardOneDay);
        way.Copy(ref p.numUseHourlyRewardGoldOneDay, CacheGame.GetNumUseHourlyGoldRewardOneDay, CacheGame.SetNumUseHourlyGoldRewardOneDay);
        way.Copy(ref p.numUseHourlyRewardGemOneDay, CacheGame.GetNumUseHourlyGemRewardOneDay, CacheGame.SetNumUseHourlyGemRewardOneDay);
        way.Copy(ref p.numUseHourlyRewardCardOneDay, CacheGame.GetNumUseHourlyCardRewardOneDay, CacheGame.SetNumUseHourlyCardRewardOneDay);
        way.Copy(ref p.numUseHourlyRewardEnergyOneDay, CacheGame.GetNumUseHourlyEnergyRewardOneDay, CacheGame.SetNumUseHourlyEnergyRewardOneDay);
        // Each reward type has a date and a count. The date is copied as text, without parsing or
        // a check against today.
        way.Copy(ref p.dateSpecialVideoGold, () => CachePvp.dateSpecialVideoGold, day => CachePvp.dateSpecialVideoGold = day);
        way.Copy(ref p.countSpecialVideoGold, () => CachePvp.countSpecialVideoGold, n => CachePvp.countSpecialVideoGold = n);
        way.Copy(ref p.dateSpecialVideoGem, () => CachePvp.dateSpecialVideoGem, day => CachePvp.dateSpecialVideoGem = day);
        way.Copy(ref p.countSpecialVideoGem, () => CachePvp.countSpecialVideoGem, n => CachePvp.countSpecialVideoGem = n);
        way.Copy(ref p.dateSpecialVideoCard, () => CachePvp.dateSpecialVideoCard, day => CachePvp.dateSpecialVideoCard = day);
        way.Copy(ref p.countSpecialVideoCard, () => CachePvp.countSpecialVideoCard, n => CachePvp.countSpecialVideoCard = n);
        way.Copy(ref p.numUseVideoEndGameOneDay, CacheGame.GetNumUseVideoEndGameOneDay, CacheGame.SetNumUseVideoEndGameOneDay);
    }

    private static void Logins(Profile p, TwoWay way)
    {
        // Chosen skips a 0 for the day and the reward index, so an unfilled profile does not reset
        // the thirty-day calendar. The seven-day values below have no such guard.
        way.Copy(ref p.lastDayOf30Days, OrrinCacheGame.GetLastDayOf30Days, Chosen(OrrinCacheGame.SetLastDayOf30DaysForServer));
        way.Copy(ref p.rewardIndexDayOf30Days, OrrinCacheGame.GetRewardIndexOf30Days, Chosen(OrrinCacheGame.SetRewardIndexOf30Days));
        way.Copy(ref p.last7DayLogin, CacheGame.GetLastDayLogin, CacheGame.SetLastDayLogin);
        way.Copy(ref p.total7DayLogin, CacheGame.GetTotalDayLogin, CacheGame.SetTotalDayLogin);
        way.Each(ref p.statusClaimDailyLogin, 1, LoginDays, CacheGame.GetStatusClaimDailyLogin, CacheGame.SetStatusClaimDailyLogin);
        way.Copy(ref p.timeReady7DayLogin, WexoCacheGame.GetTimeReady7DayLogin, WexoCacheGame.SetTimeReady7DayLogin);
        // Works in both directions: 1 sets the claim and another number clears it, whereas the
        // social flags can only be switched on.
        way.Copy(ref p.isClaimWelcomeGift, () => RuvoCacheGame.IsClaimWelcomeGift() ? 1 : 0, isClaimed =>
        {
            if (isClaimed == 1) RuvoCacheGame.SetClaimWelcomeGift();
            else RuvoCacheGame.ClearClaimWelcomeGift();
        });
        way.Copy(ref p.versionOrrinPJK, OrrinCacheGame.GetVersion, OrrinCacheGame.SetVersion);
        way.Copy(ref p.hasConvertedNewDataOrrinPJK, OrrinCacheGame.IsAlreadyDataConverted1, OrrinCacheGame.SetAlreadyDataConverted1);
    }

    private static void Chests(Profile p, TwoWay way)
    {
        // Keys are indexed by the enum value from 0, so the number of enum values is also the
        // length of the list.
        way.Each(ref p.keyOpenLuckyBox, 0, Enum.GetValues<KeyOpenLuckyBox>().Length, kind => WexoCacheGame.GetKeyOpenLuckyBox((KeyOpenLuckyBox)kind),
            (kind, n) => WexoCacheGame.SetKeyOpenLuckyBox((KeyOpenLuckyBox)kind, n));
        way.Time(ref p.luckyboxFreeVideoDate, OrrinCacheGame.GetLuckyBoxFreeVideoDate, OrrinCacheGame.SetLuckyBoxFreeVideoDate);
    }

    private static void Social(Profile p, TwoWay way)
    {
        // The format belongs to the saved text. Changing it would affect dates already stored as
        // day, month and year.
        way.Time(ref p.dateShareSocial, "dd/MM/yyyy", OrrinCacheGame.GetFacebookShareDate, OrrinCacheGame.SetFacebookShareDate);
        int[] friends = [1, 5, 10, 20];
        // The position here is the position in listSocial: four flags, then one for each friend
        // reward, eight in all.
        Func<bool>[] get =
        [
            SocialManager.FBIsAlreadyLike, SocialManager.FBIsAlreadyJoinGroup, SocialManager.InstagramIsAlreadyFollow, SocialManager.TwitterIsAlreadyFollow,
            .. friends.Select(n => (Func<bool>)(() => SocialManager.FBIsAlreadyClaimFriendsReward(n))),
        ];
        // Must match the getters one for one. If the orders differed, a saved like could come back
        // as a follow or a claimed reward.
        Action[] set =
        [
            SocialManager.FBSetAlreadyLike, SocialManager.FBSetAlreadyJoinGroup, SocialManager.InstagramSetAlreadyFollow,
            SocialManager.TwitterSetAlreadyFollow,
            .. friends.Select(n => (Action)(() => SocialManager.FBSetAlreadyClaimFriendsReward(n))),
        ];
        // The last one is how many friends there are.
        if (way.IsOut) p.listSocial = [.. get.Select(flag => flag() ? 1 : 0), SocialManager.FBGetNumberOfFriends()];
        else if (p.listSocial?.Length > set.Length)
        {
            // Reached only when the list has at least nine entries, since a null length fails the
            // comparison too. A 1 calls its setter, and a 0 leaves the flag as it is.
            for (var i = 0; i < set.Length; i++)
                if (p.listSocial[i] == 1) set[i]();
            // The entry after the eight flags is the number of friends, written only when it
            // differs: 12 over a stored 12 makes no call.
            if (p.listSocial[set.Length] != SocialManager.FBGetNumberOfFriends()) SocialManager.FBSetNumberOfFriends(p.listSocial[set.Length]);
        }
    }
}
