/*
 * Tells where a gain or a payment took place; the claim and log methods pass it along beside a
 * Why_SourceSink. Logs such as LogResourcePiece_Sink write the member's name as text, so its exact
 * spelling is part of the data and a rename changes what is logged. The numbers are explicit and
 * run from 0 to 128 without a gap.
 */
namespace Quorvel.Game.Core;

/// <summary>Where in the game a resource changed. The names go into logs and to the server.</summary>
public enum Where_SourceSink
{
    /// <summary>
    /// Test is 0, so a value that was left unset reads as Test and not as Unknown, which is 30.
    /// </summary>
    Test = 0, Aircraft = 1, Donate = 2, Drone = 3, Wing = 4, FirstEndGame = 5, StartGame = 6, Home = 7, WeekReward = 8, SeasonReward = 9,
    BuyItem = 10, EndGame = 11, KillBoss = 12, AdCreditedEvent = 13, BackUp = 14, Force = 15, Create = 16, Unlock = 17, Mission = 18,
    Accumulated_10_2019 = 19, RandomCard = 20, RandomCardReset = 21, InfinityPack = 22, Royalty7Days = 23, ChestEndless = 24,
    CompleteQuest = 25, NextQuestEndless = 26, ReplaceQuestEndless = 27, ReplaceAicraftEndless = 28, RotateEvent = 29, Unknown = 30, Free = 31,
    /// <summary>
    /// ClaimRewardCollection uses Event both for the reward that a picture pays and for the log of
    /// the pieces traded for it.
    /// </summary>
    Ads = 32, Dollar_2 = 33, Dollar_5 = 34, Dollar_10 = 35, Dollar_20 = 36, Dollar_50 = 37, Dollar_100 = 38, Event = 39, Engine = 40,
    PopupEngine3Pack = 41, Pvp = 42, LuckyWheel = 43, Clan = 44, Mail = 45, PremiumPack = 46, StarterPack = 47, VipPack = 48,
    PopupUpgradePack = 49, PopupEvolvePack = 50, ExchangeForGold1 = 51, ExchangeForGold2 = 52, ExchangeForGold3 = 53, RoyaltyPackFire = 54,
    RoyaltyPackIce = 55, EventBattlePass = 56, EventBattlePassPack = 57, EventMissionAchievement = 58, EventBattlePassOpenChest = 59,
    EventPack = 60, BattlePass = 61, Exploration = 62, HomeBattlePass = 63, ExchangeForEnergy1 = 64, ExchangeForEnergy2 = 65,
    ExchangeForEnergy3 = 66, HelpInvtiation = 67, ExplorationShop = 68, LuckyBox = 69, EventBlackFriday = 70, ShopTier2 = 71, ShopTier1 = 72,
    /// <summary>
    /// ReportPilots sends Pilot with the pilot update whatever place it was given; the given place
    /// goes only into the resource log.
    /// </summary>
    PvpCompetition = 73, SuprisePack = 74, GoldenPack = 75, ChestDaily = 76, Pilot = 77, SkipLevel = 78, BuyIAP = 79, FirstPurchase = 80,
    Tutorial = 81, Revival = 82, ThanksgivingOpenCard = 83, ZeziRuvuzedOpenCard = 84, EVENT_LNY = 85, GoldChest = 86, MysticChest = 87,
    DiamondChest = 88, EngineChest = 89, Shop = 90, LevelCampain = 91, EndLess = 92, BossAssault = 93, Trial_Aircraft = 94, Trial_Drone = 95,
    DailyMission = 96, WeeklyMission = 97, Campain_RewardAds = 98, InGame = 99, DailyLogin7 = 100, RecruitPilot1 = 101, RecruitPilot10 = 102,
    BuyEXPPilot = 103, Event7Day = 104, Event7DayMission = 105, Event7DayLeaderboard = 106, Event7DayDailyGemPack = 107,
    Event7DayFreePack = 108, Event7DayAdsPack = 109, Event7DayInAppPack1 = 110, Event7DayInAppPack5 = 111, Event7DayInAppPack10 = 112,
    Event7DayInAppPack20 = 113, Event7DayAccretion = 114, Event7DaySupplyBox = 115, Event7DayChallengerBox = 116, BuyEnergySkip = 117,
    SocialReward = 118, DailyLogin30 = 119, Achievement = 120, PvpCompetitonGuess = 121, BoxAdsInGame = 122, ExChangeKey = 123, GiftBox = 124,
    LunarNewYear = 125, Halloween = 126, EventChristmas = 127, EventRio = 128,
}
