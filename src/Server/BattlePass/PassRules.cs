using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Server;

/// <summary>When an event is over, rewards that were reached and not claimed come by mail.</summary>
public abstract class PassRules : RowRules
{
    /// <summary>Stands for a mail where nothing was owed: a late record may still tell of more.</summary>
    private const long NoMail = 0;

    /// <summary>Stands for one that waits until the player is here: only his game can say what he has claimed on other servers since.</summary>
    internal const long Waits = -1;

    /// <summary>Of no use once their event is over.</summary>
    private static readonly ItemTypeEnum[] OfAnEvent =
        [RareSock, SuperRareSock, LollipopGaChaChristmas, TicketChristmas2023, LunarTicket, ItemBlossom, SummerClam, IceCream, ItemBroom, CardZeziRuvuzed,
            MedalZeziRuvuzed, HuntingBullet];

    internal override bool WaitsForClaims => true;

    /// <summary>Without asking: then the record says what is claimed, and a game does it also without a line.</summary>
    protected virtual bool IsClaimedByGame => true;

    /// <summary>All are noted at once, and whoever is here gets his a little later; the others at their login.</summary>
    public override void OnEnded(EventRun run)
    {
        Server.Players.Run("INSERT OR REPLACE INTO event_mail SELECT player, name, run, $2 FROM event_record WHERE name = $0 AND run = $1",
            Row.Name, run.Id, Waits);
        Server.TellEach(player => SettleWaiting(player, run));
    }

    private void SettleWaiting(long player, EventRun run)
    {
        if (Server.Players.Number("SELECT 1 FROM event_mail WHERE player = $0 AND name = $1 AND run = $2 AND mail = $3",
            player, Row.Name, run.Id, Waits) != null) Settle(player, run);
    }

    internal void Settle(long player, EventRun run)
    {
        var entry = new EventEntry(Server, run, player);
        entry.TakeOver();
        Send(entry, Settle(entry));
    }

    /// <summary>
    /// A record from before the end that came after it. What the game had claimed by then goes out of the mails, unless they are claimed too.
    /// </summary>
    internal override void TakeLate(long player, long id, JsonObject message)
    {
        if (!IsClaimedByGame
            || Server.Players.Number("SELECT max(run) FROM event_mail WHERE player = $0 AND name = $1 AND (run = $2 OR $2 = 0 AND mail != $3)", player,
                Row.Name, id, NoMail) is not { } run) return;

        SettleWaiting(player, EventRun.WithId(Row, run));
        var (entry, mailBox) = (new EventEntry(Server, EventRun.WithId(Row, run), player), Server.Get<MailBox>());
        var mails = Server.Players.All("SELECT mail FROM event_mail WHERE player = $0 AND name = $1 AND run = $2 AND mail != $3 ORDER BY mail",
            row => row.GetInt64(0), player, Row.Name, run, NoMail);
        var sequence = message[Row.member].NumberAt(Row.sequence) ?? 0;
        if (sequence <= entry.Sequence || mailBox.OwedBy(player, mails) is not { } owed || !entry.Take(message) || entry.Sequence != sequence) return;

        var left = Settle(new EventEntry(Server, entry.Run, player));
        if (JsonSerializer.Serialize(left.Owed, Wire.Options) == JsonSerializer.Serialize(owed, Wire.Options)) return;
        mailBox.TakeBack(player, mails);
        Send(entry, left);
    }

    /// <summary>A purchase from before the end whose report has waited for a line: what it would have brought comes by mail too.</summary>
    internal void TakeLate(long player, string key)
    {
        if (Server.Players.Number("SELECT max(run) FROM event_mail WHERE player = $0 AND name = $1", player, Row.Name) is not { } run) return;
        SettleWaiting(player, EventRun.WithId(Row, run));
        var entry = new EventEntry(Server, EventRun.WithId(Row, run), player);
        if (OnPurchase(entry, key) && Settle(entry) is { Owed.Count: > 0 } owed) Send(entry, owed);
    }

    /// <summary>Marks them as claimed.</summary>
    protected abstract IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry);

    /// <summary>What the collected pictures of such an event pay.</summary>
    protected List<RewardInfo> TakePictures(EventEntry entry, List<CollectionData> pictures)
    {
        var record = entry.Record;
        var pieces = new CollectionPiecesLogic
        {
            ProgressCollection = Read("progressCollection"), StageCollection = Read("stageCollection"), Source = pictures
        };
        var ready = Enumerable.Range(0, pictures.Count).Where(picture => pieces.NotifyUpdate(picture) == CollectionPiecesLogic.Ready).ToList();
        foreach (var picture in ready) pieces.Trade(picture);
        (record["progressCollection"], record["stageCollection"]) = (JsonSerializer.SerializeToNode(pieces.ProgressCollection),
            JsonSerializer.SerializeToNode(pieces.StageCollection));

        var save = ready.Count == 0 ? null : JsonNode.Parse(Account.Find(Server.Players, entry.Player)?.ReadState(Server.Players) ?? "{}");
        return ready.ConvertAll(picture => pieces.RewardOf(picture, IsOwnedForGood(pictures[picture].Reward)));

        bool IsOwnedForGood(RewardInfo reward) => (ItemTypeEnum)reward switch
        {
            ItemTypeEnum.Avatar => save.NumberAt($"{nameof(ClientData.avatarStatus)}[{reward.ra}]"),
            ItemTypeEnum.Frame => save.NumberAt($"{nameof(ClientData.frameStatus)}[{reward.ra}]"),
            _ => null,
        } == -1;

        int[] Read(string list) => record[list].Deserialize<int[]>() ?? [];
    }

    /// <summary>All that is owed, added up, and whether something was left out; from then on the record has it as claimed.</summary>
    private (List<KeyValueItem> Owed, bool LosesSome) Settle(EventEntry entry)
    {
        var unclaimed = TakeUnclaimed(entry).ToList();
        var rewards = unclaimed.FindAll(reward => !OfAnEvent.Contains(reward));
        if (rewards.Count == 0) return ([], false);

        // A clock can be set back into the season, and the game's own copy knows nothing of the mail.
        entry.Overrule();
        Server.Get<BelongingsBook>().TakeMailed(entry.Player, Row.Name, entry.RunTold, entry.Record);
        // Boxes of engines cannot be added up.
        var boxes = rewards.FindAll(reward => reward.dt.Length > 0);
        var sums = rewards.Except(boxes).GroupBy(reward => reward.rs, (type, same) => new RewardInfo(type, same.Sum(reward => reward.ra)));
        return ([.. sums.Concat(boxes).Select(reward => (KeyValueItem)reward)], rewards.Count < unclaimed.Count);
    }

    private void Send(EventEntry entry, (List<KeyValueItem> Owed, bool LosesSome) settled)
    {
        var owed = settled.Owed;
        Server.Players.Run("DELETE FROM event_mail WHERE player = $0 AND name = $1", entry.Player, Row.Name);
        if (owed.Count == 0) Server.Players.Run("INSERT INTO event_mail VALUES ($0, $1, $2, $3)", entry.Player, Row.Name, entry.Run.Id, NoMail);
        if (owed.Count == 0) return;

        var words = Server.Get<Words>();
        var message = words.For(entry.Player, ScriptTerms.server_mail_pass, ("event", Row.title));
        if (settled.LosesSome) message += " " + words.For(entry.Player, ScriptTerms.server_mail_pass_lost);
        var mail = new QuorvelMail { message = message, items = owed, prize = $"{Row.Name} {entry.Run.Id}" };
        Server.Get<MailBox>().Send(entry.Player, mail);
        Server.Players.Run("INSERT INTO event_mail VALUES ($0, $1, $2, $3)", entry.Player, Row.Name, entry.Run.Id, PublicView.IdOf(mail.id));
    }
}
