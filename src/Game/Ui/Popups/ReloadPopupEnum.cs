namespace Quorvel.Game.Ui;

/// <summary>Which popups the home screen opens again after the player was away. A mode that has no kind here takes its own.</summary>
public enum ReloadPopupEnum
{
    None = 0,
    WinLose1v1 = 1,
    WinLose2v2 = 2,
    WinLoseTournament = 3,
    MainPvp1v1 = 4,
    MainPvp2v2 = 5,
    MainPvpTournament = 6,
    BtnHangarTry = 7,
    CompleteClanWar = 8,
    LevelCampaignRetry = 9,
    LevelExtraMode = 10,
    SelectLevelHome = 11,
    LevelCampaignNext = 12,
    LevelEvent = 13,
    LevelEventClimb = 14,
    LevelEventChristmas = 15,
    LevelEventLunar = 16,
    LevelEndLess = 17,
    LevelBossAssault = 18,
    PvpCompetiton = 19,
    TryStarterPack = 20,
    LevelEventHalloween = 21,
    LevelEventSummer = 22,
    HangarToUpgrade = 23,

    /// <summary>What the rules of the level name.</summary>
    Own = 24,
}
