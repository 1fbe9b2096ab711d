/*
 * Adds more message names to MessageID and EventName. Sender and listener meet by the text and not
 * by the field's name, so a text must change on both sides at once.
 */
namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class MessageID
{
    /// <summary>
    /// An object typed with bool and not a constant, so it can't stand in an attribute such as
    /// EventBind, which needs constant text.
    /// </summary>
    public static readonly News<bool> NOTICE_FIRST_PURCHASE = new("M_noticeFirstPurchase");
    public const string ON_EXIT_TRIAL_MODE = "M_OnExitTrialMode";
    public const string ON_LOAD_RESOURCE_DUCK_RACE = "M_OnLoadResourceDuckRace";
    public const string ON_UPDATE_COLLECTION_HAllOWEEN = "M_OnUpdateCollectionHalloween";
    public const string ON_UPDATE_COLLECTION_THANKSGIVING = "M_OnUpdateCollectionThanksgiving";
    public const string ON_START_TIME_REWARD_WEEKEN = "M_OnStartRewardWeeken";
    public const string RECRUIT_PILOT_SUCCESS = "M_Recruit_Pilot_Success";
    public const string UPDATE_RESOURCE_HUNTING = "M_update_resource";
    /// <summary>
    /// The text says UpdateMission where the name says BUY_SHOP; bind through this field or copy
    /// the text.
    /// </summary>
    public const string ON_BUY_SHOP_MID_AUTUMN = "M_OnUpdateMissionMidAutumn";
    public const string STATUS_NOTICE_BTN = "M_noticeButtonDailyMission";
}

public static partial class EventName
{
    public const string VIDEO_GIFT = "video_gift";
    public const string GLORY_CHEST = "glory_chest";
    public const string POPUP_MAIL = "popup_mail";
    public const string POPUP_TOURNAMENT = "popup_tournament";
    public const string PVP_REWARD = "pvp_reward";
    public const string CLAN_SHOP_BUY_ITEM = "clan_shop_buy_item";
    public const string POPUP_TOURNAMENT_2V2 = "popup_tournament_2v2";
    public const string EVENT_AVAILABLE = "event_available";
    public const string UPDATE_STATUS_SLAYER_BOSS_PACK = "update_status_slayer_boss_pack";
}
