using System.Text.Json.Serialization;
using Exploration;
using Quorvel.Game.Events;
using Quorvel.Game.Modes;
using Quorvel.Game.Net;
using Quorvel.Game.Social;

namespace Quorvel.Game.Meta;

/// <inheritdoc cref="GameRecords"/>
[JsonSourceGenerationOptions(IncludeFields = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(CSEvent15Login_Update))]
[JsonSerializable(typeof(CSFirstPurchase))]
[JsonSerializable(typeof(CSFriendshipStats))]
[JsonSerializable(typeof(CSMyClanInvitation))]
[JsonSerializable(typeof(CSUpdateHBPClient))]
[JsonSerializable(typeof(CSUpdateRecruitPilot))]
[JsonSerializable(typeof(SCCoopPvPTournamentInfo))]
[JsonSerializable(typeof(SCDailyEventHome))]
[JsonSerializable(typeof(SCDailyReceiveReward))]
[JsonSerializable(typeof(SCEndlessTime))]
[JsonSerializable(typeof(SCEvent15Login))]
[JsonSerializable(typeof(SCEvent7Day))]
[JsonSerializable(typeof(SCExploration))]
[JsonSerializable(typeof(SCFirstPurchase))]
[JsonSerializable(typeof(SCFriendshipStats))]
[JsonSerializable(typeof(SCGetRoyaltyPackInfo))]
[JsonSerializable(typeof(SCGoldenQuorvelPack))]
[JsonSerializable(typeof(SCHomeBattlePass))]
[JsonSerializable(typeof(SCIAPPackTrigger))]
[JsonSerializable(typeof(SCMyClan))]
[JsonSerializable(typeof(SCMyClanInvitation))]
[JsonSerializable(typeof(SCMyFriends))]
[JsonSerializable(typeof(SCMyRequests))]
[JsonSerializable(typeof(SCNewMailNotify))]
[JsonSerializable(typeof(SCNewMailNumber))]
[JsonSerializable(typeof(SCPackGeo))]
[JsonSerializable(typeof(SCPackShowHome))]
[JsonSerializable(typeof(SCPilotData))]
[JsonSerializable(typeof(SCPvPRewardInfoEvent))]
[JsonSerializable(typeof(SCPvpSeasonRewardInfo))]
[JsonSerializable(typeof(SCRecruitPilot))]
[JsonSerializable(typeof(SCSceneLoaded))]
[JsonSerializable(typeof(SCShopGoldGem))]
[JsonSerializable(typeof(SCSupportPack))]
[JsonSerializable(typeof(SCSupprisePack))]
internal sealed partial class FeatureRecords : JsonSerializerContext, IRecordList;
