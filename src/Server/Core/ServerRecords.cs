using System.Text.Json.Serialization;

namespace Quorvel.Server;

/// <summary>Also the settings that the server reads before it lets anybody in.</summary>
/// <inheritdoc cref="GameRecords"/>
[JsonSourceGenerationOptions(IncludeFields = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(AnniversaryRules.Days))]
[JsonSerializable(typeof(Answer.Plain))]
[JsonSerializable(typeof(Arena.Said))]
[JsonSerializable(typeof(BattlePassRules.Drawn))]
[JsonSerializable(typeof(BattlePassRules.Settings), TypeInfoPropertyName = "BattlePassSettings")]
[JsonSerializable(typeof(BoardPlan))]
[JsonSerializable(typeof(ChatAsked))]
[JsonSerializable(typeof(ClanAsked))]
[JsonSerializable(typeof(ClanRules))]
[JsonSerializable(typeof(CompetitionSettings))]
[JsonSerializable(typeof(ComputerClans.Plan))]
[JsonSerializable(typeof(DailyRaceRules.Settings), TypeInfoPropertyName = "RaceSettings")]
[JsonSerializable(typeof(DailyRaceRules.Mission), TypeInfoPropertyName = "RaceMission")]
[JsonSerializable(typeof(List<DailyRaceRules.Mission>), TypeInfoPropertyName = "RaceMissions")]
[JsonSerializable(typeof(DuelSettings))]
[JsonSerializable(typeof(EventRow))]
[JsonSerializable(typeof(Letters.Greeting))]
[JsonSerializable(typeof(LoginAsked))]
[JsonSerializable(typeof(OfferTable))]
[JsonSerializable(typeof(PilotRoster))]
[JsonSerializable(typeof(Recruitment.Featured))]
[JsonSerializable(typeof(SlotMachineRules.Settings), TypeInfoPropertyName = "SlotSettings")]
[JsonSerializable(typeof(StateAsked))]
[JsonSerializable(typeof(SurpriseLoginRules.Settings), TypeInfoPropertyName = "LoginSettings")]
[JsonSerializable(typeof(TournamentSettings))]
[JsonSerializable(typeof(UpdatePilot.Asked))]
[JsonSerializable(typeof(UpgradeRules.Settings), TypeInfoPropertyName = "UpgradeSettings")]
[JsonSerializable(typeof(WarRules))]
internal sealed partial class ServerRecords : JsonSerializerContext, IRecordList;
