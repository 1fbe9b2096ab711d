using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>
/// Says when the board has got other prizes. A game that goes on over a restart of the host would show the old ones, for the sake of the cards that its player
/// has picked.
/// </summary>
public sealed class CarnivalRules : RowRules
{
    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var prizes = message[Row.definitionMember]![nameof(Carnival.Server.homeRewards)]!;
        var (before, now) = (entry.State<Board>().prizes, prizes.ToJsonString(Wire.Options));
        if (before == now) return;
        if (before.Length > 0) Server.Push(entry.Player, new SCResetRioReward { homeRewards = prizes.Deserialize<List<RewardInfo>>(Wire.Options) });
        entry.Keep(new Board { prizes = now });
    }

    public sealed class Board
    {
        public string prizes = "";
    }
}
