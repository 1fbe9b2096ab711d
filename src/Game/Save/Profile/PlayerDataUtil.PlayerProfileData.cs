/*
 * Defines the data that the copying methods of PlayerDataUtil fill and read: one flat set of
 * public fields in Profile, with two sealed types that add no fields of their own. Code that takes
 * a Profile works with either type, and a kept profile turns into a sent one through the implicit
 * conversion. Numbers start at 0 and arrays and texts at null, apart from the boss assault
 * difficulty and the squads. Loading code therefore has to cope with values that were never
 * filled.
 */
namespace Quorvel.Game.Save;

public static partial class PlayerDataUtil
{
    /// <summary>
    /// All that a player owns and has reached, as the server keeps it and as others see it. Its names are known to saves and peers.
    /// Lists by ship, drone or wing begin with type 1; those by difficulty go Normal, Hard, Hell.
    /// </summary>
    public abstract class Profile
    {
        public int cheatPlayerLife;
        /// <summary>
        /// Filled from the next time the ads reset, and copied as a plain number without a date
        /// conversion.
        /// </summary>
        public long countdownVideoTime;
        public long countdownFreeTime;
        /// <summary>
        /// A date held as a number; the Time method of TwoWay stands between it and the cache's own
        /// date.
        /// </summary>
        public long royalPackRewardTime;
        public long luckyboxFreeVideoDate;
        public int isRoyalPackSubscribedBefore;
        public int spinTickets;
        public int lastDayUseVideoSpin;
        public int lastDayUseFreeSpin;
        /// <summary>
        /// Belongs with the count below it. The two are copied separately, so a change to one
        /// should keep the other in step.
        /// </summary>
        public string? dateSpecialVideoGold;
        public int countSpecialVideoGold;
        public string? dateSpecialVideoGem;
        public int countSpecialVideoGem;
        public string? dateSpecialVideoCard;
        public int countSpecialVideoCard;
        public int numberItemLife;
        public int numberItemPowerUp;
        public int numberItemEmp;
        public int buyInfinityPack;
        public int lastDayOpenGame;
        public int vipPack;
        public int starterPack;
        /// <summary>
        /// Filled from CacheGame.GetUsedInapp and written back with SetUsedInapp.
        /// </summary>
        public int removeAds;
        /// <summary>
        /// Highest level for each of the three difficulties. Loading it also updates the overall
        /// maximum.
        /// </summary>
        public int[]? currentLevel3Mode;
        /// <summary>
        /// Unlock states, with type n at index n - 1. The level and rank lists use the same index
        /// for the same ship.
        /// </summary>
        public int[]? listAirCraft;
        public int[]? listWing;
        /// <summary>
        /// As long as the drone enum, though type 0 has no entry: the last place is spare. The wing
        /// lists work the same way.
        /// </summary>
        public int[]? listWingman;
        /// <summary>
        /// Nine numbers: likes, group and follows at 0 to 3, claimed friend rewards at 4 to 7, and
        /// the number of friends at 8. Shorter lists are ignored on loading.
        /// </summary>
        public int[]? listSocial;
        /// <summary>
        /// Text in the form dd/MM/yyyy, day first.
        /// </summary>
        public string? dateShareSocial;
        public int[]? listLevelPlane;
        public int[]? listLevelWing;
        public int[]? listLevelWingmanNew;
        public int[]? listRankPlane;
        public int[]? listRankWing;
        public int[]? listRankWingman;
        public int[]? listZizurShipCard;
        public int[]? listWingCard;
        public int zizurShipGeneralCard;
        public int wingGeneralCard;
        public int[]? listWingmanCard;
        public int wingmanGeneralCard;
        public int versionOrrinPJK;
        public int hasConvertedNewDataOrrinPJK;
        /// <summary>
        /// 0 means nothing chosen, and loading it keeps the ship already selected.
        /// </summary>
        public int selectedShip;
        public int selectedLeftWingman;
        /// <summary>
        /// Loaded as 0 when it equals the left drone.
        /// </summary>
        public int selectedRightWingman;
        public int selectedWing;
        public int selectedPilot;
        public int selectedShipTournament;
        public int alreadyPurchasePremiumPack;
        public long premiumPackExpiredTime;
        /// <summary>
        /// Three numbers in a row for each quest kind: chosen to show, complete, and number
        /// achieved. The second kind starts at index 3.
        /// </summary>
        public int[]? listDailyQuest;
        public int[]? listTypeShowGiftBoxDailyQuest;
        public int dateOpenDailyQuest;
        /// <summary>
        /// Laid out like the daily quests, but the three numbers are all levels complete, current
        /// level, and number achieved.
        /// </summary>
        public int[]? listAchievements;
        public int numUseHourlyRewardOneDay;
        public int numUseHourlyRewardGoldOneDay;
        public int numUseHourlyRewardGemOneDay;
        public int numUseHourlyRewardCardOneDay;
        public int numUseHourlyRewardEnergyOneDay;
        public int numCardGetToday;
        public int numGemGetToday;
        public int numEnergyGetToday;
        public int numUseVideoEndGameOneDay;
        public int numberEngineGetToday;
        public int lastDayOf30Days;
        public int rewardIndexDayOf30Days;
        public int eventResource_10_2020;
        public int[]? eventMission_12_2019_end;
        public int item_Accumulated_Daily_10_2020;
        public int item_Accumulated_OneTime_10_2020;
        public int[]? claim_Accumulated_10_2020;
        public int[]? exchange_times_10_2020;
        public int cardPurchaseSuperPack_11_2019;
        public int cardPurchaseStandardPack_11_2019;
        public int[]? rankRewardsClaim_12_2019;
        public int rotateEventResource;
        public int[]? rotateEventMissionProgress;
        public int[]? rotateEventClaims;
        public int[]? listAircraftUsedTimePerDay;
        public int[]? starsChestNormal;
        public int[]? starsChestHard;
        public int[]? starsChestHell;
        /// <summary>
        /// Three entries for each level reached, so a player at level 5 has 15.
        /// </summary>
        public int[]? starsNormal;
        public int[]? starsHard;
        public int[]? starsHell;
        public int[]? starsNormalExtra;
        public int[]? starsHardExtra;
        public int[]? starsHellExtra;
        public int[]? passedLevelExtraNormal;
        public int[]? passedLevelExtraHard;
        public int[]? passedLevelExtraHell;
        public int[]? starsChestExtraNormal;
        public int[]? starsChestExtraHard;
        public int[]? starsChestExtraHell;
        public string? dateStartCountDown;
        public int countNumberCantConnect;
        public int[]? chosenEngines;
        public string[]? listEnginesType1;
        public string[]? listEnginesType2;
        public string[]? listEnginesType3;
        public string[]? listEnginesType4;
        public string[]? listEnginesType5;
        public string[]? listEnginesType6;
        /// <summary>
        /// Starts at -1, unlike the other numbers, so that a difficulty never filled in can be told
        /// from a stored 0.
        /// </summary>
        public int difficultBossAssault = -1;
        public int currentWaveBossAssault;
        public string? dataBossAssault;
        public string? dataWaveBossAssault;
        /// <summary>
        /// Narrowed to int on saving, so a larger value is held at the limit of int.
        /// </summary>
        public int currentHpBossAssault;
        public int currentIndexBGBossAssault;
        public int highestWaveBossAssault;
        public string? listAircraftUsedBossAssault;
        public string? listAircraftCanUseBossAssault;
        public string? rewardResultBossAssaultBossAssault;
        public int alreadyClaimFirstGiftEngines;
        /// <summary>
        /// Indexed by quest slot, slot 1 at index 0, as are the status, reward, time and progress
        /// lists that are copied with it.
        /// </summary>
        public string[]? listQuestNameEndless;
        public int[]? listQuestStatusEndless;
        public int[]? listTypeQuestRewardEndless;
        public int[]? listValueQuestRewardEndless;
        public int[]? listPointQuestEndless;
        public int countResetEndless;
        public int quantityChestEndless;
        /// <summary>
        /// Dates as text. An entry that cannot be parsed is skipped on loading.
        /// </summary>
        public string[]? listNextTimeQuestEndless;
        public string? nextTimeReplaceEndless;
        public string[]? nextTimeAircraftEndless;
        public int[]? processQuestEndless;
        public int[]? maxLevelEndless;
        public int[]? pointMissionQuestEndless;
        public int pointEndless;
        public int maxPointEndless;
        public int numberEnemyKilled;
        public int numberBossKilled;
        public int[]? numberAirCraftUsed;
        public int[]? numberDroneUsed;
        public int[]? numberWingUsed;
        public int[]? numberPilotUsed;
        public int numberPlayLevelEndless;
        public int wavePassedLevelEndless;
        public int numberUsedSkillAirCraft;
        public int highestWaveEndless;
        public int typeModeExtraAircraft;
        public int typeModeExtraDrone;
        public int typeModeExtraWing;
        public string? listAircraftUsedModeExtra;
        public string? listAircraftCanUseModeExtra;
        public string? listDroneUsedModeExtra;
        public string? listDroneCanUseModeExtra;
        /// <summary>
        /// 1 marks the gift as claimed. Loading another value, the default 0 included, clears the
        /// claim.
        /// </summary>
        public int isClaimWelcomeGift;
        public int[]? statusClaimDailyLogin;
        public int last7DayLogin;
        public int total7DayLogin;
        /// <summary>
        /// Indexed by the enum value itself from 0, not from type 1 like the ship lists.
        /// </summary>
        public int[]? iapPackBuyNum;
        public string? facebookIdVip;
        public int[]? keyOpenLuckyBox;
        public string[]? listPoweupOutGame;
        public int[]? miniChestLevelReceived;
        public int[]? chatEmoji;
        public int addPowerStart;
        public int timeReady7DayLogin;
        public string? dataShopTrial1Day;
        public string? dataShopTrial7Day;
        public string? dataShopTrial30Day;
        public int numberCountResetTrial;
        public int numberResourceTrial;
        public string? timeStart1Day;
        public string? timeStart7Day;
        public string? timeStart30Day;
        /// <summary>
        /// Starts empty rather than null. Only a list of exactly three squads is written back on
        /// loading.
        /// </summary>
        public List<SquadData> squads = [];
        public int startSquad;

        /// <summary>
        /// Printing or interpolating a profile gives its data as JSON, not the type name.
        /// </summary>
        public override string ToString() => StoredJson.Write<object>(this);
    }

    /// <summary>A profile as it is sent and shown.</summary>
    public sealed class PlayerProfileData : Profile;

    /// <summary>The own profile as it is kept in memory.</summary>
    public sealed class ObscuredPlayerProfileData : Profile
    {
        /// <summary>
        /// Runs on a plain assignment, without a cast. The two types are siblings, so the result is
        /// a different object, and setting a field on it does not change that field in the kept
        /// profile.
        /// </summary>
        public static implicit operator PlayerProfileData(ObscuredPlayerProfileData copy) => Twin.Of<PlayerProfileData>(copy);
    }
}
