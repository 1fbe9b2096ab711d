using System.Globalization;
using System.Text.Json;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The one way by which a feature writes to a player, online or not. A mail waits until the game fetches it; its prize is paid once.</summary>
public sealed class MailBox : Feature
{
    private const int MostKept = 100;

    public override Tables Tables => new("mail", """
        CREATE TABLE mail (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, waits INTEGER NOT NULL, owes INTEGER NOT NULL, body TEXT NOT NULL);
        CREATE INDEX mail_of_player ON mail (player, id)
        """);

    /// <summary>Sets the mail's id and date, and makes one with items a prize to claim. Computer pilots get none, so a board can be paid row by row.</summary>
    public void Send(long player, QuorvelMail mail)
    {
        if (ComputerPilots.IsOne(player)) return;
        mail.eventTime = Server.Milliseconds;
        if (mail.items.Count > 0 && mail.action == QuorvelMail.ACTION_NOTHING) mail.action = QuorvelMail.ACTION_CLAIM;
        // An end that came on a wrong date comes again, and brings the rest. Only a store that was put back has forgotten its first letter.
        if (mail.prize != null && Store.Number("SELECT 1 FROM mail WHERE player = $0 AND instr(body, $1) LIMIT 1", player, Spell(mail.prize)) != null)
            mail.prize += $" {mail.eventTime}";
        Store.Run("INSERT INTO mail (player, waits, owes, body) VALUES ($0, 1, $1, $2)", player, mail.action == QuorvelMail.ACTION_CLAIM,
            JsonSerializer.Serialize(mail, Wire.Options));
        mail.id = Store.NewId().ToString(CultureInfo.InvariantCulture);
        // Old news makes room; a prize never does.
        var dropped = Store.Run("DELETE FROM mail WHERE id IN (SELECT id FROM mail WHERE player = $0 AND NOT owes ORDER BY id DESC LIMIT -1 OFFSET $1)",
            player, MostKept);
        Server.Push(player, dropped == 0 ? new SCNewMailNotify() : Count(player));
    }

    /// <summary>What has not been fetched yet, the newest first.</summary>
    public List<QuorvelMail> Fetch(long player)
    {
        var mails = Store.All("SELECT id, body FROM mail WHERE player = $0 AND waits ORDER BY id DESC", row =>
        {
            var mail = JsonSerializer.Deserialize<QuorvelMail>(row.GetString(1), Wire.Options)!;
            mail.id = row.GetString(0);
            return mail;
        }, player);
        Store.Run("UPDATE mail SET waits = 0 WHERE player = $0 AND waits", player);
        return mails;
    }

    /// <summary>True once, and only for the mail's owner. Clan medals are paid here; all else the game pays itself.</summary>
    public bool Claim(long player, string? id)
    {
        var body = Store.First("SELECT body FROM mail WHERE id = $1 AND player = $0 AND owes", row => row.GetString(0), player, PublicView.IdOf(id));
        if (body == null) return false;

        Store.Run("UPDATE mail SET owes = 0, waits = 0 WHERE id = $0", PublicView.IdOf(id));
        foreach (var item in JsonSerializer.Deserialize<QuorvelMail>(body, Wire.Options)!.items)
        {
            if (item.key == QuorvelMail.ITEM_CLAN_MEDAL) Server.Get<Clans>().AddMedals(player, item.value);
            Server.Get<EventCalendar>().OnGift(player, item.key, item.value);
        }
        return true;
    }

    /// <summary>What these mails hold together; none when one of them is claimed already.</summary>
    internal List<KeyValueItem>? OwedBy(long player, IReadOnlyList<long> mails)
    {
        var bodies = mails.Select(mail => Store.First("SELECT body FROM mail WHERE id = $1 AND player = $0 AND owes", row => row.GetString(0), player, mail))
            .ToList();
        return bodies.Contains(null) ? null : [.. bodies.SelectMany(body => JsonSerializer.Deserialize<QuorvelMail>(body!, Wire.Options)!.items)];
    }

    internal void TakeBack(long player, IReadOnlyList<long> mails)
    {
        foreach (var mail in mails) Store.Run("DELETE FROM mail WHERE id = $1 AND player = $0", player, mail);
        Server.Push(player, Count(player));
    }

    /// <summary>Unless it is claimed.</summary>
    internal void TakeBack(long player, string prize)
    {
        if (Store.Run("DELETE FROM mail WHERE player = $0 AND owes AND instr(body, $1)", player, Spell(prize)) > 0) Server.Push(player, Count(player));
    }

    /// <summary>For a game that has lost its save, and its mails with it.</summary>
    public void OfferPrizesAgain(long player) => Store.Run("UPDATE mail SET waits = 1 WHERE player = $0 AND owes", player);

    public override void OnLogin(Session session) => Server.Tell(session, Count(session.PlayerId));

    /// <summary>As it stands in a mail's body.</summary>
    private static string Spell(string prize) => $"\"prize\":{JsonSerializer.Serialize(prize, Wire.Options)}";

    private SCNewMailNumber Count(long player) =>
        new() { numMail = (int)Store.Number("SELECT count(*) FROM mail WHERE player = $0 AND waits", player)!.Value };
}

public sealed class FetchMail : Handler<Nothing>
{
    public override string Event => Events.QUORVEL_MAIL;

    protected override Answer Handle(GameServer server, Session session, Nothing asked) =>
        new Answer(Event).With("listMailbox", JsonSerializer.Serialize(server.Get<MailBox>().Fetch(session.PlayerId), Wire.Options));
}

public sealed class ClaimMail : Handler<ClaimMail.Asked>
{
    public override string Event => Events.QUORVEL_CLAIM_MAIL;

    protected override Answer Handle(GameServer server, Session session, Asked asked) => server.Get<MailBox>().Claim(session.PlayerId, asked.id)
        ? new Answer(Event).With("id", JsonSerializer.Serialize(asked.id))
        : throw new Refusal("no such prize", new SCClaimMail { status = SCMessage.ERROR, id = asked.id });

    public sealed class Asked
    {
        public string? id;
    }
}
