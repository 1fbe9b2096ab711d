using System.Text.Json.Serialization;
using Quorvel.Game.Meta;
using Quorvel.Game.Social;

namespace Quorvel.Game.Net;

/// <summary>
/// How the records of a start go over the line, worked out by the compiler: finding it out when they are first met takes longer than reading them. All
/// others need no entry. Each assembly has a list of its own, and no more is to be done than to name a record there. Where a text lacks an "init" member
/// of a listed record, that member is left empty, whatever value the record gives it: use "set".
/// </summary>
[JsonSourceGenerationOptions(IncludeFields = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(CSBlockUser))]
[JsonSerializable(typeof(CSChatCounting))]
[JsonSerializable(typeof(CSClientInfo))]
[JsonSerializable(typeof(CSCoopPvPTournamentInfo))]
[JsonSerializable(typeof(CSEventShopSale))]
[JsonSerializable(typeof(CSGet3LastChat))]
[JsonSerializable(typeof(CSGetRoyaltyPackInfo))]
[JsonSerializable(typeof(CSGetSystemDate))]
[JsonSerializable(typeof(CSHomeOK))]
[JsonSerializable(typeof(CSJoinChatRealtime))]
[JsonSerializable(typeof(CSLoadGameLog))]
[JsonSerializable(typeof(CSLoadingTime))]
[JsonSerializable(typeof(CSMyClan))]
[JsonSerializable(typeof(CSMyFriends))]
[JsonSerializable(typeof(CSMyRequests))]
[JsonSerializable(typeof(CSOfferWallReward))]
[JsonSerializable(typeof(CSPvpSeasonRewardInfo))]
[JsonSerializable(typeof(CSRankMe))]
[JsonSerializable(typeof(CSResourceLog))]
[JsonSerializable(typeof(CSSceneLoaded))]
[JsonSerializable(typeof(CSUpdateDeviceId))]
[JsonSerializable(typeof(CSUpdateFirebaseToken))]
[JsonSerializable(typeof(CSUpdatePilot))]
[JsonSerializable(typeof(CSUpdatePlayer))]
[JsonSerializable(typeof(CSValidateToken))]
[JsonSerializable(typeof(PvP2vs2TournamentInfo))]
[JsonSerializable(typeof(QuorvelMail))]
[JsonSerializable(typeof(SCBlockUser))]
[JsonSerializable(typeof(SCChatCounting))]
[JsonSerializable(typeof(SCClientConfig))]
[JsonSerializable(typeof(SCEventShopSale))]
[JsonSerializable(typeof(SCGet3LastChat))]
[JsonSerializable(typeof(SCGetSystemDate))]
[JsonSerializable(typeof(SCHomeOK))]
[JsonSerializable(typeof(SCIsUserNewbie))]
[JsonSerializable(typeof(SCLateEventRecord))]
[JsonSerializable(typeof(SCNewbieLeaderboardStartDay))]
[JsonSerializable(typeof(SCNewbieRankReward))]
[JsonSerializable(typeof(SCOfferWallReward))]
[JsonSerializable(typeof(SCRankMe))]
[JsonSerializable(typeof(SCRemoteConfig))]
[JsonSerializable(typeof(SCSessionInfo))]
[JsonSerializable(typeof(SCUpdateDeviceId))]
[JsonSerializable(typeof(SCUpdatePlayer))]
[JsonSerializable(typeof(SCValidateToken))]
[JsonSerializable(typeof(SCVersionConfig))]
internal sealed partial class GameRecords : JsonSerializerContext, IRecordList;
