namespace Quorvel.Server;

/// <summary>The token of the last login.</summary>
public sealed class ValidateToken : Handler<LoginAsked>
{
    public override string Event => Events.VALIDATE_TOKEN;

    public override bool IsForStrangers => true;

    protected override Answer? Handle(GameServer server, Session session, LoginAsked asked)
    {
        if (Keys.WhoHas(server.Players, asked.token) is not { } account)
        {
            session.FailedLogins++;
            return new SCValidateToken { status = SCValidateToken.TOKEN_INVALID };
        }
        if (server.Get<Installations>().TellApart(session, asked, account)) return new SCValidateToken { status = SCValidateToken.DEVICE_OUT_OF_DATE };
        if (server.Get<OneGame>().Ends(session, account.Id)) return null;
        session.PlayerId = account.Id;
        server.TellConfigurations(session);
        Keys.Bind(server.Players, account.Id, Keys.Device(asked.deviceId, asked.uniqueId));
        server.Get<Installations>().Note(session, asked, account.Id);
        var state = account.ReadKept(server.Players);
        return new Answer(new SCValidateToken
        {
            token = Keys.NewToken(server.Players, account.Id),
            player = account.ForGame(server),
            sequence = account.Sequence,
            arrived = server.Get<Installations>().ArrivedFrom(asked, account.Id),
            facebookConnected = !string.IsNullOrEmpty(account.Record.facebookId),
            appCenterConnected = !string.IsNullOrEmpty(account.Record.appCenterId),
        }).With("clientData", state?.Written);
    }
}
