namespace Quorvel.Server;

/// <summary>The whole state. A game that is behind gets the server's copy back.</summary>
public sealed class UpdatePlayer : Handler<StateAsked>
{
    public override string Event => Events.UPDATE_PLAYER;

    protected override Answer? Handle(GameServer server, Session session, StateAsked asked)
    {
        var account = Account.Find(server.Players, session.PlayerId)!;
        if (StateKeeper.Keep(server, account, asked, new SCUpdatePlayer { status = SCMessage.ERROR }))
        {
            if (asked.belongings != null)
            {
                _ = server.Get<BelongingsBook>().TakeBack(session, asked);
                // What the game shows may be the other save's.
                TellAnew(server, session);
            }
            return new SCUpdatePlayer { player = account.ForGame(server), sequence = account.Sequence };
        }

        // It has been told already.
        if (session.GivesWay) return null;
        session.GivesWay = asked.why == nameof(SCGetToken);
        var state = account.ReadKept(server.Players);
        server.Tell(session, new Answer(new SCUpdatePlayer { player = account.ForGame(server), sequence = account.Sequence, forceUpdate = true })
            .With("clientData", state?.Written));
        server.Get<KeptRoster>().Tell(session, state);
        TellAnew(server, session);
        return null;
    }

    /// <summary>The login has told these already, and they went with the save that another replaces.</summary>
    private static void TellAnew(GameServer server, Session session)
    {
        server.Get<EventCalendar>().TellAll(session);
        foreach (var feature in (Feature[])[server.Get<MailBox>(), server.Get<OwedStakes>(), server.Get<Recruitment>(), server.Get<Royalty>(),
            server.Get<PurchaseTables>(), server.Get<SupportPacks>(), server.Get<FirstPurchase>()]) feature.OnLogin(session);
        server.Get<Offers>().Push(session.PlayerId, _ => true);
    }
}
