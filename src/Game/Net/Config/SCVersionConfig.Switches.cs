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

    /// <summary>What players call them. The others have no name of their own.</summary>
    private static readonly Dictionary<string, string> Names = new()
    {
        [nameof(tournamentType)] = ScriptTerms.tournament,
        [nameof(mailType)] = ScriptTerms.title_pvp_mail_box,
        [nameof(pvpType)] = ScriptTerms.title_duels,
        [nameof(startType)] = ScriptTerms.campain,
        [nameof(rankType)] = ScriptTerms.leaderboard,
        [nameof(clanType)] = ScriptTerms.clan,
        [nameof(pvp2v2Type)] = ScriptTerms.title_two_on_two,
        [nameof(chatWorldType)] = ScriptTerms.chat,
        [nameof(chatWorldWorldType)] = ScriptTerms.chat,
        [nameof(chatWorldLocalType)] = ScriptTerms.chat,
        [nameof(clanWarType)] = ScriptTerms.title_team_war,
        [nameof(videoRewardType)] = ScriptTerms.video_reward,
        [nameof(popupLuckyBox)] = ScriptTerms.title_chests,
        [nameof(popupLuckyWheel)] = ScriptTerms.title_lucky_wheel,
        [nameof(homeSceneType)] = ScriptTerms.App_Name,
        [nameof(popupDailyLogin30)] = ScriptTerms.title_thirty_day_login,
        [nameof(popupEngine)] = ScriptTerms.label_engines,
        [nameof(exchangeGemToGold)] = ScriptTerms.title_exchange,
        [nameof(homeBattlePass)] = ScriptTerms.title_battle_pass,
        [nameof(pvpCompetition)] = ScriptTerms.name_frame_group_competitive,
        [nameof(btnEvent)] = ScriptTerms.title_live_events,
        [nameof(extra)] = ScriptTerms.title_arena,
        [nameof(dailyEvent)] = ScriptTerms.chest_daily_event,
        [nameof(popupPilot)] = ScriptTerms.item_info_pilot,
    };

    /// <param name="at">As code writes it, with whatever stands before the dot.</param>
    private static string NameOf(string at) => Names.GetValueOrDefault(at[(at.LastIndexOf('.') + 1)..], ScriptTerms.label_notice);
}
