using Quorvel.Game.Sdk;

namespace Quorvel.Server;

/// <summary>A new player, one whose token was lost on a device that is known, or one who was last on another machine and has a profile.</summary>
public sealed class GetToken : Handler<LoginAsked>
{
    public override string Event => Events.GET_TOKEN;

    public override bool IsForStrangers => true;

    protected override Answer? Handle(GameServer server, Session session, LoginAsked asked)
    {
        // One line is one player; more would only fill the store.
        if (session.PlayerId != 0) session.FailedLogins++;
        // The device may have been another player's since.
        var account = LocalSocial.IsCode(asked.facebookId) ? SocialProfiles.OwnerOf(server.Players, session, asked.facebookId!) : null;
        account ??= server.Get<Installations>().FindAccount(asked);
        if (account == null && !session.MayRegister())
            throw new Refusal("too many new accounts from one address", new SCGetToken { status = SCMessage.ERROR });
        if (account != null && server.Get<OneGame>().Ends(session, account.Id)) return null;
        // Prizes may have been fetched into a save that did not last.
        if (account != null) server.Get<MailBox>().OfferPrizesAgain(account.Id);
        if (account == null) server.Get<StoreLosses>().OnNewAccount(account = Account.Create(server), asked);
        Keys.Bind(server.Players, account.Id, Keys.Device(asked.deviceId, asked.uniqueId));
        server.Get<Installations>().Note(session, asked, account.Id);
        session.PlayerId = account.Id;
        server.TellConfigurations(session);
        return new SCGetToken
        {
            token = Keys.NewToken(server.Players, account.Id), code = account.Code, createDate = account.Created, sequence = account.Sequence,
            arrived = server.Get<Installations>().ArrivedFrom(asked, account.Id),
        };
    }
}
