namespace Quorvel.Game.Net;

public sealed partial class SCVersionConfig
{
    private static readonly Dictionary<string, string> Switches = new()
    {
        ["tournament"] = nameof(tournamentType),
        ["mail"] = nameof(mailType),
        ["pvp"] = nameof(pvpType),
        ["start"] = nameof(startType),
        ["rank"] = nameof(rankType),
        ["clan"] = nameof(clanType),
        ["pvp2v2"] = nameof(pvp2v2Type),
        ["chatWorld"] = nameof(chatWorldType),
        ["chatWorldWorld"] = nameof(chatWorldWorldType),
        ["chatWorldLocal"] = nameof(chatWorldLocalType),
        ["clanWar"] = nameof(clanWarType),
        ["videoReward"] = nameof(videoRewardType),
        ["popupLuckyBox"] = nameof(popupLuckyBox),
        ["popupLuckyWheel"] = nameof(popupLuckyWheel),
        ["homeScene"] = nameof(homeSceneType),
        ["dailyQuestAchievement"] = nameof(dailyQuestAchievementType),
        ["popupDailyLogin7"] = nameof(popupDailyLogin7),
        ["popupDailyLogin30"] = nameof(popupDailyLogin30),
        ["popupEngine"] = nameof(popupEngine),
        ["exchangeGemToGold"] = nameof(exchangeGemToGold),
        ["homeBattlePass"] = nameof(homeBattlePass),
        ["pvpCompetition"] = nameof(pvpCompetition),
        ["btnEvent"] = nameof(btnEvent),
        ["extra"] = nameof(extra),
        ["dailyEvent"] = nameof(dailyEvent),
        ["popupPilot"] = nameof(popupPilot),
        ["skipLevel"] = nameof(skipLevel),
        ["navigateResource"] = nameof(navigateResource),
    };
}
