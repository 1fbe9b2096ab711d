namespace Quorvel.Game.Ui;

/// <summary>The server's switches for places where rewards are claimed. The newest word counts.</summary>
public sealed class RewardConfigManager
{
    /// <summary>Names that the server uses.</summary>
    public enum Where
    {
        reward_campaign_trial_aircraft, reward_campaign_trial_drone, reward_campaign_trial_wing, reward_campaign_bossAssault,
        reward_campaign_endless, reward_season_pvp1v1, reward_season_pvp2v2, reward_tournament_battle_win, reward_video_reward_random,
        reward_video_reward_gold, reward_video_reward_gem, reward_video_reward_card, reward_video_reward_energy, reward_mail_box,
        reward_team_mission, reward_clan_war_complete, reward_clan_war_week_result, reward_clan_war_season_intro, reward_pvp_daily,
        reward_star_chest, reward_mini_chest, reward_luckybox_gold, reward_luckybox_gem, reward_luckybox_engine, reward_luckybox_diamond,
        reward_luckywheel_spin1, reward_luckywheel_spin10, reward_luckywheel_spin1_video, reward_luckywheel_buy12ticket,
        reward_daily_login7, reward_daily_login30_free, reward_daily_login30_x2video, reward_shop_trial, reward_video_endgame_lose,
        reward_video_endgame_win, reward_popup_video_endgame, reward_sell_engine, reward_item_dailyquest, reward_item_achievement,
        reward_popup_notify_pvp_uprank, reward_event_surprise_login_claim, reward_event_surprise_login_claim_streak,
    }

    public Dictionary<Where, ForceUpdateType> dic { get; set; } = [];

    /// <summary>Entries for places that this version does not know are left out.</summary>
    public void addConfig(IEnumerable<VersionConfig> configs, string? appVersion = null)
    {
        foreach (var entry in configs)
            if (Enum.TryParse<Where>(entry.at, out var place) && Enum.IsDefined(place))
                dic[place] = VersionConfig.GetForceUpdateType(entry, appVersion ?? AppConfig.Version);
    }

    /// <summary>False closes the place; the player is told why unless something is opening just now.</summary>
    public bool isClaimEnable(Where place, bool showPopupForceUpdate = true) =>
        SCVersionConfig.isFeatureEnable(dic.GetValueOrDefault(place), showPopupForceUpdate);
}
