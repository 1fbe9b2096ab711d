namespace Quorvel.Game.Net;

/// <summary>What the server may tune without an update; without a server these values hold.</summary>
public sealed class RemoteConfigData
{
    public int OfferWallState = 2;
    public string show_popup_endgame_video = "vip:6,default:10,level5:3,level10:5,level21:10,level40:10,level60:15";
    public int level_show_popup_endgame_video = 10;
    public int level_show_video_x2_endGame = 3;
    public int test_ads_button_endgame;
    public bool turn_on_popup_social_rewards;
    public bool turn_on_button_special_video_endgame = true;
    public bool enable_push_notifification_local = true;
    public string turn_on_popupRate = "1:10";
    public int ab_testing_home_new = -1;
    public int log_skype_test_version = 1;
    public string video_reward_popup_random_ads_config =
        "default:(num:10,time:1),vip:(num:10,time:1),level7:(num:10,time:1),level14:(num:20,time:1),"
        + "level21:(num:15,time:1),level35:(num:10,time:1),level50:(num:15,time:1)";
    public string video_reward_popup_gold_ads_config = "default:(num:6,time:0)";
    public string video_reward_popup_gem_ads_config = "default:(num:6,time:0)";
    public string video_reward_popup_card_ads_config = "default:(num:6,time:0)";
    public string video_reward_popup_energy_ads_config = "default:(num:6,time:0)";
    public float min_drop_gem_ingame = 30;
    public int min_level_must_check_connection = 7;
    public int timeLogWaveFalse = 60;
    public int countCallDropGemInGame = 2;
    public string levelDecreaseDropGold = "";
    public string hpBossFromConfig = "";
    public int rank_hangar_check_connection_available = 2;
    public int level_hangar_check_connection_available = 60;
    public int level_show_pack_end_game = 3;
    public int first_level_show_starter_pack_end_game = 6;
    public int first_level_show_vip_pack_end_game = 7;
    public int first_level_show_premium_pack_end_game = -1;
    public int max_number_show_pack_end_game = 30;
    public float hpNewEnemyExtra = 1;
    public string hpEnemyByWorldConfig = "";
    public int removeNewAircraft;
    public int numberWatchAdsEndGame = 15;
    public int show_limmit_watch_ads_end_game;
    public float percentRequirePassLevel = 0.6f;
    public int timeBigUpgarde3 = 1;
    public int onOffX2Weeken = 1;
    public int levelUnLockBossAssault = 25;
    public int levelUnlockEvent = 8;
    public int levelUnlockTrial = 25;
    public int levelUnlockEndless = 25;
    public int onOffPushNoti = 1;
    public int levelMergerTier2 = 132;
    public int maxRankUnlockTier2 = 7;
    public int maxRankUnlockWingTier2 = 7;
    public int maxRankUnlockDroneTier2 = 7;
    public int minLevelLockAircraft = 42;
    public int levelRequireInternet = 35;
    public List<string> coeffHPBossByWorld = [.. Enumerable.Range(1, 24).Select(world => $"world{world}-1")];
    public int removeTutorial;
    public int timeHighAdValue = 3;
    public List<double> rangeAdValue = [0.06, 0.08, 0.1, 0.15, 0.2];
    public int maxAdsSkip = 10;
    public string ironsource_android_key = "";
    public string ironsource_ios_key = "";
    public int version_code_to_enable_login_apple_id = 100000;
    public string homeDecorate = "default";
    public string soundHome = "default";
    public int maxStarPilot = 6;
    public string coeffNewWorld = "32_15";
    public int maxBuyUnlockAircraft = 2;
    public int testBoxAds;
    public int maxShowIntertitial = 10;
    public int remoteConfigAddress;
    public string urlAddressableAndroid = "";
    public string urlAddressableiOs = "";
}
