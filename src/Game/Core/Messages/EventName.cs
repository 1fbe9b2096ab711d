/*
 * Names the messages that features send to one another. A constant is the message's text itself;
 * an enum member stands for its own name, which ToString gives without the enum's, as EventBind
 * does with the key of an EventSign. Members of the same name in two groups therefore mean one and
 * the same message. Renaming a member changes the message, and a method marked with the old text
 * through EventBindAttribute no longer hears it.
 */
namespace Quorvel.Game.Core;

/// <summary>Messages of the older features: fixed names, and groups whose members are sent under their bare names.</summary>
public static partial class EventName
{
    /// <summary>
    /// Not the same message as UIHome.GiftCode, whose text is GiftCode and not gift_code.
    /// </summary>
    public const string GIFT_CODE = "gift_code";
    public const string CLAN_DONATE = "clan_donate";
    public const string OFFER_WALL_REWARD = "offerwall_reward";
    public const string EVENT_BUY_SHOP_TRIAL = "event_buy_shop_trial";
    public const string DEACTIVE_EVENT_HOME = "deactive_event_home";

    public enum LoadLeaderboard { Leaderboard, ClanwarLeaderboard, OnUpdateRank }

    public enum LiveScore { LoadListRoom, LoadedListRoom, LoadedRoomInfo }

    /// <summary>
    /// LoadChat, LoadedChat and LoadedChatError are three separate messages, so a listener has to
    /// bind each one that it needs.
    /// </summary>
    public enum Clan
    {
        ChangeNewMemberClan, LoadJoinRequest, LoadedJoinRequest, LoadSearchClan, LoadedSearchClan, LoadChat,
        LoadedChat, LoadedChatError, InputChatSubmitClan, InputChatSubmitWorld, LoadMyClan, LoadedMyClan,
        LoadedSuggestClan, LoadedSuggestClanForList, RequestedJoinClan, RequestedJoinClanError, CreatedClan, LeaveClan,
        KickClan, ConfirmJoinRequest, ConfirmJoinRequestError, LoadClanInvite, LoadedClanInvite, LoadedClanInfo,
        AcceptClanInvitation, AcceptedClanInvitation, RejectClanInvitation, RejectedClanInvitation, MyClanRequest,
        ClanInvitation, PlayerInfo, GrantViceMaster, RevokeViceMaster, GrantMaster, LoadListClanTopWorld,
        LoadedListClanTopWorld, EditedClan, ClanMember, ClanInfo, RequestItem, DonateRequest, CSDonate, SCDonate,
        DonateLog, DonateNotify, DonateQueue, ShowButtonRequestChat, ChangeMedal, ClaimDonate, OpenClanInfo,
    }

    public enum LoadMailBox { LoadedMailBox, ChangeNewMailNumber, ClaimMailBox }

    /// <summary>
    /// NoSync comes first and so is 0, the value of a SyncData field that nobody has set.
    /// </summary>
    public enum SyncData { NoSync, SyncFromClientToServer, SyncFromServerToClient, StopCoroutineWait }

    /// <summary>
    /// The first member shares the enum's name, but its message is plain LoadProfile; the enum adds
    /// nothing to it.
    /// </summary>
    public enum LoadProfile
    {
        LoadProfile, LoadProfileLocal, LoadedProfile, RefreshAvatar, LoadListFriends, LoadedListFriends,
        LoadFriendshipStatus, LoadFriendRequest, LoadFollow, LoadedFriendRequest, LoadedFollow, RequestFriend,
        FollowFriend, UnfollowFriend, LoadFriendshipStats, Unfriend, LoadAvatar,
    }

    public enum InvitePopup { ShowInviteButton, PressInviteButton, ShowInvitePopup }

    public enum LoginFacebook { LoggedFacebook, CheckFriends, LogoutFacebook }

    public enum ChangeProperties
    {
        UpdatePlayerInfo, DisconnectFromServer, ReconnectFromServerRequireInternet,
        DisconnectFromServerRequireInternet, ChangeVipPoint, ChangeVip, GetSystemDate,
    }

    public enum PopupExtra { GoToPVP, DisablePopupExtra }

    public enum WatchVideo { WatchVideo }

    public enum GloryChest { CloseSelectLevel, TournamentInfo, TournamentClaim, LoadTournamentInfo }

    /// <summary>
    /// Letter case is part of the text: CSCoopPVPInvite, but CSCoopPvPConfirm. A string key has to
    /// copy the member's spelling exactly, or use nameof.
    /// </summary>
    public enum PVP
    {
        StartGamePVP, InvitePVP, InvitePVPConfirm, SessionRewardedInfo, SessionRewardedClaim, CoopRoomInfo,
        CSCoopPVPInvite, SCCoopPVPInvite, CSCoopPvPConfirm, SCCoopPvPConfirm, CSCoopPvPReady, SCCoopPvPReady,
        CSCoopPvPOut, SCCoopPvPOut, CSCoopPvPDied, SCCoopPvPDied, StartGamePVP2v2, SCCoopPvPRematch,
        CoopPvPTournamentInfo, CoopPvPSeasonRewardedInfo, CoopPvPSeasonRewardedClaim, CoopPvPEnemyDie, SCGetMy2v2Info,
        SCClaimPvpDailyReward, SCSceneLoad, SCCheckPvpNewDay,
    }

    public enum UIHome { SetTurnOnTeamSCClientConfig, GiftCode }

    /// <summary>
    /// The prefix Mega keeps MegaTournamentInfo and MegaTournamentClaim apart from TournamentInfo
    /// and TournamentClaim in GloryChest; without it the bare names would coincide.
    /// </summary>
    public enum Tournament
    {
        MegaTournament, MegaTournamentInfo, MegaTournamentClaim, MegaTournamentUnlockBonus, MegaTournamentUnlockInapp,
        RefreshSelected,
    }

    public enum SelectLevelEvent { SelectLvEvent, SelectLvEventInfo, SelectLvEventTicket }

    public enum Shop { MyShop, ShopReset, ShopBuyItem }

    /// <summary>
    /// The prefix Random is what separates RandomShopReset from ShopReset in Shop.
    /// </summary>
    public enum RandomShop { MyRandomShop, RandomShopReset, RandomShopBuyItem }

    public enum RoyaltyPack { BuyRoyaltyPack, GetRoyaltyPackInfo, RoyaltyPackOpenChest }

    public enum UDP { ActiveSkill2v2, AddPowerUp, TurnOnOffShield }

    public enum TeamMail { ClickContent, SentMail }

    public enum ClanWar
    {
        ClanWarChooseAirCraft, ClanWarGetInfo, ClanwarLiveInfo, ClanwarHistory, ClanwarHistoryDetail,
        ClanwarLoadedClanInfo, ClanwarGetRune, ClanwarGetContributor, ClanWarTakeDamage, ClanWarLevelComplete,
        ClanWarJoin, ClanWarWeekReward, ClanWarSeasonReward, IsJoinedTeamWar,
    }

    /// <summary>
    /// OnUpdateLeaderBoard is also a member of EWeekly and PvpCompetion; by bare name the three are
    /// one message, and a listener can't tell which group was meant.
    /// </summary>
    public enum Endless { ReplaceQuest, RechargeQuest, NextQuest, ChangeSquad, OnUpdateLeaderBoard }

    public enum RotateEvent { GetRotateEventInfo, UpdateRotateEvent }

    public enum Chat
    {
        GetAccountConversation, GetConversation, SendInbox, LoadedConversation, DeleteConversation, Get3LastChat,
        UpdateChatCount, UpdateChatRealtime, BlockUser, ReloadChatByTranslate,
    }

    public enum PopupRatingApp { RatingAppOK }

    public enum ExtraMode { ChooseAircraft, ChooseLeftDrone, ChooseRightDrone, ChooseWing, RefreshDrone }

    public enum BattlePass
    {
        UpdateReceiveBasic, UpdateReceiveAdvance, UpdateTierAndCookie, UpdateCookie, OpenChest, UpdateTier,
        UpdatePassNotice, UpdateEventMissionNotice, UpdateEventAchivementNotice, UpdateEventMissionAchivementNotice,
        UpdateTicket, UpdateGift,
    }

    /// <summary>
    /// OnUpdateTier here and UpdateTier in BattlePass are different texts, so hearing one does not
    /// mean hearing the other.
    /// </summary>
    public enum HomeBattlePass
    {
        OnUpdateCoin, OnUpdateTier, OnUpdateIAP, OnUpdatePass, OnUpdateDailyMission, OnUpdateWeeklyMission,
        OnUpdateAchievementMission, OnUpdateDailyNotify, OnUpdateWeeklyNotify, OnUpdateAchievementNotify,
    }

    /// <summary>
    /// Level is a short, general text; a member called Level in another group would be the same
    /// message.
    /// </summary>
    public enum Exploration
    {
        OpenCenter, CloseCenter, OpenLobby, CloseLobby, UpdateMission, Level, OnExplorationFromSever,
    }

    public enum Event { OnNewEvent, OnEventClosed, OnUpdateData }

    public enum Rio { RioMission, RioMark, RioStone, EndEvent }

    public enum EWeekly { OnUpdateLeaderBoard, OnUpdateReward, OnUpdateMedal }

    /// <summary>
    /// OnUpdateReward is shared with EWeekly too, so a change to what either one sends also
    /// concerns listeners of the other.
    /// </summary>
    public enum PvpCompetion
    {
        OnUpdateLeaderBoard, OnUpdateGuess, OnUpdateTime, OnUpdateReward, OnUpdateRewardGuess, OnResetGuessClaim,
    }

    public enum IAPTrigger { TriggerIAPEvent, UnlockWingSlot }
}
