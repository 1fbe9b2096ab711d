using System.Text.Json.Nodes;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>When the season of a pass ends, rewards that were reached and not claimed come by mail.</summary>
public abstract class PassRules : RowRules
{
    private const int RewardsThatMailShows = 3;

    public override void OnEnded(EventRun run)
    {
        foreach (var player in Server.Players.All("SELECT player FROM event_record WHERE name = $0 AND run = $1", row => row.GetInt64(0), Row.Name, run.Id))
            Server.Guard($"The pass of player {player}", () => Pay(new EventEntry(Server, run, player)));
    }

    /// <summary>Marks them as claimed.</summary>
    protected abstract List<RewardInfo> TakeUnclaimed(JsonObject record);

    private void Pay(EventEntry entry)
    {
        var rewards = TakeUnclaimed(entry.Record);
        if (rewards.Count == 0) return;

        // A clock can be set back into the season.
        entry.Take(new JsonObject { [Row.member] = entry.Record.DeepClone() });
        // Boxes of engines cannot be added up.
        var boxes = rewards.FindAll(reward => reward.dt.Length > 0);
        var sums = rewards.Except(boxes).GroupBy(reward => reward.rs, (type, same) => new RewardInfo(type, same.Sum(reward => reward.ra)));
        foreach (var items in sums.Concat(boxes).Select(reward => (KeyValueItem)reward).Chunk(RewardsThatMailShows))
            Server.Get<MailBox>().Send(entry.Player, new QuorvelMail { message = Server.Get<Words>().For(entry.Player, ScriptTerms.server_mail_pass), items = [.. items] });
    }
}
