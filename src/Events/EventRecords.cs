using System.Text.Json.Serialization;
using Quorvel.Game.Net;

namespace Quorvel.Game.Events;

/// <inheritdoc cref="GameRecords"/>
[JsonSourceGenerationOptions(IncludeFields = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(Anniversary4thClient))]
[JsonSerializable(typeof(Anniversary4thServer))]
[JsonSerializable(typeof(CSUpdateChristmas))]
[JsonSerializable(typeof(CSUpdateGaChaChristmas))]
[JsonSerializable(typeof(CSUpdateLogin7))]
[JsonSerializable(typeof(CSWeeklyClientUpdate))]
[JsonSerializable(typeof(SCEventChristmas))]
[JsonSerializable(typeof(SCEventLogin7))]
[JsonSerializable(typeof(SCGaChaChristmas))]
[JsonSerializable(typeof(SCWeeklyEvent))]
[JsonSerializable(typeof(WeeklyEvent.ObscuredClient))]
internal sealed partial class EventRecords : JsonSerializerContext, IRecordList;
