namespace Quorvel.Game.Flow;

/// <summary>What is being played: mode, level, difficulty, and the kinds these come in.</summary>
public static partial class GameContext
{
    /// <summary>Ways to play.</summary>
    public enum ModeGamePlay
    {
        Campaign = 0, EndLess = 1, pvp = 2, TryPlane = 3, Events = 4, Tournament = 5, PVP2vs2 = 6,
        ClanWarCollection = 7, ClanWarBoss = 8, BossAssault = 9, Extra = 10, PvpCompetition = 11, None = 12,
    }

    /// <summary>Normal or extra campaign.</summary>
    public enum LevelCampaignMode
    {
        Normal = 0,
        Extra = 1,
    }

    /// <summary>Kinds of campaign levels, each with its own stars.</summary>
    public enum LevelCampaignType
    {
        Classic = 0,
        RescuePilot = 1,
        Protector = 2,
        Miner = 3,
        DestroyBase = 4,
        Survivor = 5,
        PVZ = 6,
        Conveyor = 7,
    }

    /// <summary>Side of a drone on trial.</summary>
    public enum TypeTryWingman
    {
        Left = 0,
        Right = 1,
    }

    /// <summary>Where the level list was opened from.</summary>
    public enum TypeShowBarFromScene
    {
        Main = 0,
        Home = 1,
    }

    /// <summary>Screen a trial flight started from.</summary>
    public enum TypeOpenSceneFromTry
    {
        SelectLevel = 0,
        Home = 1,
        NotShow = 2,
        Tournament = 3,
    }

    /// <summary>What a trial flight tries.</summary>
    public enum TypeOpenPopupFromTry
    {
        Aircraft = 0,
        Wingman = 1,
        Wing = 2,
        StarterPack = 3,
    }

    /// <summary>Where the campaign map opens.</summary>
    public enum TypeLoadPopupSelectCampaign
    {
        Home = 0,
        InGame = 1,
    }

    /// <summary>Kinds of achievements.</summary>
    public enum TypeItemAchievements
    {
        None = 0,
        GetGold = 1,
        GetUpgrade = 2,
        KillEnemy = 3,
        KillBoss = 4,
        CollectItem = 5,
        UseTimeSphere = 6,
    }

    /// <summary>Kinds of daily quests.</summary>
    public enum TypeItemDailyQuest
    {
        GetGoldEasy = 1, GetGoldHard = 2, UseTimeSphereEasy = 3, UsePowerUpEasy = 4, UsePowerUpHard = 5,
        KillBossEasy = 6, KillBossHard = 7, PassLevelEasy = 8, PassLevelHard = 9, KillEnemyEasy = 10,
        KillEnemyHard = 11, ShareFacebook = 12, RateGame = 13, PlayPvpEasy = 14, PlayPvpHard = 15, WinPvpEasy = 16,
        WinPvpHard = 17, PlayEndlessEasy = 18, PlayEndlessHard = 19, LuckyWheelEasy = 20, LuckyWheelHard = 21,
        UseTimeSphereHard = 22,
    }

    /// <summary>Items that the reward popup can show.</summary>
    public enum TypeItemInPopupItemReward
    {
        unknown = 0, Gold = 1, Gem = 2, PowerUp = 3, EMP = 4, Life = 5, AircraftGeneralCard = 6, Aircraft1Card = 7,
        Aircraft2Card = 8, Aircraft3Card = 9, Aircraft6Card = 10, Aircraft7Card = 11, Aircraft8Card = 12,
        Aircraft9Card = 13, DroneGeneralCard = 14, Drone1Card = 15, Drone2Card = 16, Drone3Card = 17, Drone4Card = 18,
        Drone5Card = 19, Drone6Card = 20, WingGeneralCard = 21, Wing1Card = 22, Wing2Card = 23, Wing3Card = 24,
        Energy = 25, Aircraft10Card = 26, Drone7Card = 27, Wing4Card = 28, Aircraft11Card = 29, Wing5Card = 30,
        Drone8Card = 31, Drone9Card = 32, Aircraft12Card = 33, Wing6Card = 34, Drone10Card = 35, Wing7Card = 36,
        WingmanDoubleGalting = 37, Engine = 38, LuckyWheelTicket = 39, MysticKey = 40, Drone11Card = 41,
    }
}
