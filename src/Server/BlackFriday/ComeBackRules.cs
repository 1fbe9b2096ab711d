using System.Text.Json.Nodes;
using Quorvel.Game.Events;

namespace Quorvel.Server;

/// <summary>A gift opens each day. Who comes back in the last days has begun earlier, so that all of them open before the end.</summary>
public sealed class ComeBackRules : RowRules
{
    private const string FirstDay = $"client.{nameof(ComeBack.dayStart)}";

    public override void OnPush(EventEntry entry, JsonObject message) =>
        message.Put(FirstDay, Math.Min(message.NumberAt(FirstDay)!.Value, Period.Daily.RunAt(entry.Run.PlayEnd) - WrapperComeBack.Days));
}
