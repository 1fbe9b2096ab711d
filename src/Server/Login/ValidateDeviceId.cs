namespace Quorvel.Server;

/// <summary>A game without a save: the account of its device comes back, if there is one.</summary>
public sealed class ValidateDeviceId : Handler<LoginAsked>
{
    public override string Event => Events.VALIDATE_DEVICE_ID;

    public override bool IsForStrangers => true;

    protected override Answer Handle(GameServer server, Session session, LoginAsked asked)
    {
        if (server.Get<Installations>().FindAccount(asked) is not { } account)
        {
            session.FailedLogins++;
            return new SCValidateDeviceId();
        }
        server.Get<MailBox>().OfferPrizesAgain(account.Id);
        var state = account.ReadState(server.Players);
        return new Answer(new SCValidateDeviceId
        {
            token = Keys.NewToken(server.Players, account.Id),
            player = account.ForGame(server),
            sequence = account.Sequence,
            arrived = server.Get<Installations>().ArrivedFrom(asked, account.Id),
        }).With("clientData", state);
    }
}
