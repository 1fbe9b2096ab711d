using Quorvel.Game.Events;
using Quorvel.Game.Flow;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;

namespace Quorvel.Desktop;

/// <summary>Pages that show something else later or to another player, with the gallery's names for those moments.</summary>
internal static class PageMoments
{
    public static readonly (Type Page, string[] Exhibits)[] All =
    [
        (typeof(ContentWar), ["WarSignUp", "WarSeasonReward", "WarDay", "WarDayToCome", "WarEndGame"]),
        (typeof(PopupArmory), ["WarContributors", "WarResultNow"]),
        (typeof(PopupCompleteClanWar), ["WarLevelWon"]),
        (typeof(PopupRewardInfo), ["WarPlaces", "WarRanks", "WarSeason"]),
        (typeof(PopupClan), ["ClanHubSettings", "ClanHubWorld", "ClanHubStart"]),
        (typeof(PopupGloryChest), ["ClanGloryEnded"]),
        (typeof(AidTeamPopup), ["ClanAidFree"]),
        (typeof(StartTeamPopup), ["ClanInvitations"]),
        (typeof(SearchTeamPopup), ["ClanRanking"]),
        (typeof(PopupChatWorld), ["ChatPrivate", "ChatConversations", "ChatNoClan"]),
        (typeof(PopupFriendsRequest), ["FriendRequests"]),
        (typeof(PopupLeaderboard), ["Ranking-tournament", "RankingNewbie"]),
        (typeof(PopupPvpCompetition), ["CompetitionBets", "CompetitionDecided"]),
        (typeof(PopupPvpCompetitionBoard), ["Board1-bets", "Board4", "Board7"]),
        (typeof(PopupPvpCompetitionGuess), ["CompetitionWonBets", "CompetitionLastBets", "CompetitionPastBets"]),
        (typeof(WinLosePvP), ["Result-lose", "Result-draw", "Result-tournament", "Result-2v2", "Result-2v2lost"]),
        (typeof(PopupBonusReward), ["TournamentLane-free", "TournamentLane-premium"]),
        (typeof(PopupLevelInfo), ["Mode-Trial", "Mode-Assault"]),
        (typeof(PopupLevelPrepareInfo), ["Mode-TrialStart", "Mode-DroneTrialStart", "Mode-AssaultStart", "Mode-EndlessStart"]),
        (typeof(PopupGameComplete), ["Win1", "Win3-Hard", "Win3-ClimbTower"]),
        (typeof(PopupGameLose), ["Lose-EndLess"]),
        (typeof(PopupSquad), ["Hangar-Drones", "Hangar-Wings", "Hangar-Engines"]),
        (typeof(PopupArchive), ["Hangar-Selling"]),
        (typeof(Popup_Daily_Event), ["Popup_Daily_Event-running", "Popup_Daily_Event-won"]),
        (typeof(Popup_Event_Upgrade), ["ClosedUpgradeShop"]),
        (typeof(Popup_EventChristmas_BattlePass), ["Popup_EventChristmas_BattlePass-last", "Popup_EventChristmas_BattlePass-over",
            "Popup_EventChristmas_BattlePass-advanced"]),
        (typeof(TabHotShop), ["Shop-Offers"]),
        (typeof(Popup_HBP_Home), ["Popup_HBP_Home-premium"]),
    ];
}
