using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>Friends and clan mates challenge each other, or form a team. An invitation is open for a few seconds.</summary>
public sealed class Invitations : Feature
{
    private readonly List<Invitation> _open = [];

    private Arena Arena => Server.Get<Arena>();

    public override IEnumerable<Handler> Handlers() =>
    [
        new LineReply<MatchAsked>(Events.PVP_INVITE, (line, asked) => Invite(line, asked, MatchKind.Duel, 0)),
        new LineReply<MatchAsked>(Events.COOP_PVP_INVITE, (line, asked) => Invite(line, asked, MatchKind.Teams, asked.goldBet)),
        new LineReply<MatchAsked>(Events.PVP_INVITE_CONFIRM, (line, asked) => Confirm(line, asked, MatchKind.Duel)),
        new LineReply<MatchAsked>(Events.COOP_PVP_CONFIRM, (line, asked) => Confirm(line, asked, MatchKind.Teams)),
    ];

    public override void OnClosed(Session session, long player)
    {
        foreach (var gone in _open.FindAll(invitation => invitation.Line == session))
        {
            _open.Remove(gone);
            Server.Push(gone.Guest, NewsOf(gone, InviteNews.TIMEOUT));
        }
    }

    public override void OnTick()
    {
        foreach (var late in _open.FindAll(invitation => Server.Now >= invitation.Ends))
        {
            _open.Remove(late);
            // Two who invite each other are in a match by then.
            if (!Arena.IsTaken(late.Host)) Server.Tell(late.Line, NewsOf(late, InviteNews.TIMEOUT));
            Server.Push(late.Guest, NewsOf(late, InviteNews.TIMEOUT));
        }
    }

    private void Invite(Session line, MatchAsked asked, int kind, int bet)
    {
        var invitation = new Invitation(line, line.PlayerId, PublicView.IdOf(asked.code) ?? 0, kind, bet, asked,
            Server.Now.AddSeconds(Arena.Settings.inviteSeconds));
        var status = StatusOf(invitation);
        Server.Tell(line, NewsOf(invitation, status));
        if (status != InviteNews.INVITING) return;
        _open.Add(invitation);
        Server.Push(invitation.Guest, NewsOf(invitation, InviteNews.INVITED));
    }

    // A stranger is not told whether somebody is there.
    private int StatusOf(Invitation asked) =>
        !Server.Online.Has(asked.Guest) || !KnowEachOther(asked.Host, asked.Guest) ? InviteNews.OFFLINE
        : _open.Exists(open => (open.Host, open.Guest) == (asked.Host, asked.Guest)) ? InviteNews.DUPLICATE
        : !Arena.IsIdle(asked.Guest) || Arena.IsTaken(asked.Host) || Server.Get<BlockLists>().Has(asked.Guest, asked.Host) ? InviteNews.BUSY
        : Arena.IsClosed(asked.Host, asked.Kind) || Arena.IsClosed(asked.Guest, asked.Kind) ? InviteNews.BUSY
        : CanPay(asked) ? InviteNews.INVITING : InviteNews.NOT_ENOUGH_GOLD;

    private bool CanPay(Invitation asked) =>
        asked.Kind == MatchKind.Duel || (Arena.Refusal(asked.Host, asked.Kind, asked.Bet) ?? Arena.Refusal(asked.Guest, asked.Kind, asked.Bet)) == null;

    private bool KnowEachOther(long one, long other) =>
        one != other && (Server.Get<Friends>().FriendsOf(one).Contains(other) || (ClanOf(one) is { } clan && clan == ClanOf(other)));

    private long? ClanOf(long player) => Server.Get<Clans>().SeatOf(player)?.Clan;

    private void Confirm(Session line, MatchAsked asked, int kind)
    {
        var invitation = _open.Find(open => (open.Host, open.Guest, open.Kind) == (PublicView.IdOf(asked.code), line.PlayerId, kind));
        if (invitation != null) _open.Remove(invitation);
        if (asked.confirm != MatchRequest.ACCEPT)
        {
            if (invitation != null) Server.Tell(invitation.Line, NewsOf(invitation, InviteNews.BUSY));
            return;
        }
        var isOpen = invitation != null && Server.Now < invitation.Ends && Arena.IsIdle(invitation.Host) && !Arena.IsTaken(invitation.Guest)
            && CanPay(invitation);
        var (status, host) = (isOpen ? SCMessage.SUCCESS : invitation == null ? SCCoopPvPConfirm.TIMEOUT : SCCoopPvPConfirm.BUSY,
            invitation == null ? null : Server.Get<PublicView>().Of(invitation.Host));
        Server.Tell(line,
            kind == MatchKind.Duel ? new SCPvPConfirm { status = status, player = host } : new SCCoopPvPConfirm { status = status, player = host });
        if (!isOpen)
        {
            // Too late, or the stake is gone: whoever still waits for the answer hears that there is no match.
            if (invitation != null && Arena.IsIdle(invitation.Host)) Server.Tell(invitation.Line, NewsOf(invitation, InviteNews.BUSY));
            return;
        }
        Entrant[] pair = [Arena.Enter(invitation!.Line, kind, invitation.Bet, invitation.Proposal), Arena.Enter(line, kind, invitation.Bet, asked)];
        if (kind == MatchKind.Duel)
        {
            Arena.Open(Server.Luck.Name(), pair);
            return;
        }
        Server.Tell(invitation.Line, new SCCoopPvPMatching());
        Server.Get<Matchmaker>().Add(pair);
    }

    private InviteNews NewsOf(Invitation invitation, int status)
    {
        InviteNews news = invitation.Kind == MatchKind.Duel ? new SCPvPInvite() : new SCCoopPvPInvite { goldBet = invitation.Bet };
        (news.status, news.timeout, news.player) = (status, Arena.Settings.inviteSeconds, Server.Get<PublicView>().Of(invitation.Host));
        return news;
    }

    private sealed record Invitation(Session Line, long Host, long Guest, int Kind, int Bet, MatchAsked Proposal, DateTime Ends);
}
