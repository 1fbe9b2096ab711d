namespace Quorvel.Game.Core;

/// <summary>Where in the game a resource changed. The names go into logs and to the server.</summary>
public enum Where_SourceSink
{
    Test = 0, Aircraft = 1, Drone = 2, MainProcess = 3, Wing = 4, FirstEndGame = 5, StartGame = 6, Home = 7,
    SeasonReward = 9, BuyItem = 10, EndGame = 11, Unlock = 17, Mission = 18, RandomCard = 20, Unknown = 30,
    Dollar_2 = 33, Dollar_5 = 34, Dollar_10 = 35, Dollar_20 = 36, Dollar_50 = 37, Dollar_100 = 38, Event = 39,
    Engine = 40, PopupEngine3Pack = 41, Pvp = 42, Clan = 44, PremiumPack = 46, StarterPack = 47, VipPack = 48,
    PopupUpgradePack = 49, PopupEvolvePack = 50, EventBattlePass = 56, EventBattlePassPack = 57,
    EventMissionAchievement = 58, EventBattlePassOpenChest = 59, EventPack = 60, BattlePass = 61, Exploration = 62,
    HomeBattlePass = 63, HelpInvtiation = 67, ExplorationShop = 68, LuckyBox = 69, EventBlackFriday = 70,
    ShopTier2 = 71, SuprisePack = 74, GoldenPack = 75, BuyIAP = 79, Tutorial = 81, Revival = 82,
    ZeziRuvuzedOpenCard = 84, GoldChest = 86, MysticChest = 87, DiamondChest = 88, EngineChest = 89, Shop = 90,
    LevelCampain = 91, DailyMission = 96, WeeklyMission = 97, InGame = 99, DailyLogin7 = 100, SocialReward = 118,
    DailyLogin30 = 119, Achievement = 120, PvpCompetitonGuess = 121, LunarNewYear = 125, Halloween = 126,
    EventChristmas = 127, EventRio = 128, Pilot = 130, FirstPurchase = 131, EndLess = 132, ReplaceAicraftEndless = 133,
    ReplaceQuestEndless = 134, NextQuestEndless = 135, Donate = 136, Create = 137, KillBoss = 138, WeekReward = 139,
    Mail = 140, BackUp = 141, BuyEnergySkip = 142, Campain_RewardAds = 143, RoyaltyPackFire = 144,
    RoyaltyPackIce = 145, Video_LuckyBox = 146, ChestDaily = 147, ExChangeKey = 148, ThanksgivingOpenCard = 149,
    LuckyWheel = 150,
    BossAssault = 151, Trial_Aircraft = 152, Trial_Drone = 153,
}
