namespace Quorvel.Server;

/// <summary>What a game says of itself when it asks to be let in.</summary>
public sealed class LoginAsked
{
    public string? token;
    public string? deviceId;
    public string? uniqueId;
}

/// <summary>The token of the last login.</summary>
public sealed class ValidateToken : Handler<LoginAsked>
{
    public override string Event => Events.VALIDATE_TOKEN;

    public override bool IsForStrangers => true;

    protected override Answer Handle(GameServer server, Session session, LoginAsked asked)
    {
        if (Keys.WhoHas(server.Players, asked.token) is not { } account)
        {
            session.FailedLogins++;
            return new SCValidateToken { status = SCValidateToken.TOKEN_INVALID };
        }
        session.PlayerId = account.Id;
        server.TellConfigurations(session);
        Keys.Bind(server.Players, account.Id, Keys.Device(asked.deviceId, asked.uniqueId));
        return new Answer(new SCValidateToken
        {
            token = Keys.NewToken(server.Players, account.Id),
            player = account.ForGame(),
            sequence = account.Sequence,
            facebookConnected = !string.IsNullOrEmpty(account.Record.facebookId),
        }).With("clientData", account.State);
    }
}

/// <summary>A game without a save: the account of its device comes back, if there is one.</summary>
public sealed class ValidateDeviceId : Handler<LoginAsked>
{
    public override string Event => Events.VALIDATE_DEVICE_ID;

    public override bool IsForStrangers => true;

    protected override Answer Handle(GameServer server, Session session, LoginAsked asked)
    {
        if (Keys.Device(asked.deviceId, asked.uniqueId) is not { } device || Account.WithDevice(server.Players, device) is not { } account)
        {
            session.FailedLogins++;
            return new SCValidateDeviceId();
        }
        return new Answer(new SCValidateDeviceId
        {
            token = Keys.NewToken(server.Players, account.Id),
            player = account.ForGame(),
            sequence = account.Sequence,
        }).With("clientData", account.State);
    }
}

/// <summary>A new player, or one whose token was lost on a device that is known.</summary>
public sealed class GetToken : Handler<LoginAsked>
{
    public override string Event => Events.GET_TOKEN;

    public override bool IsForStrangers => true;

    protected override Answer Handle(GameServer server, Session session, LoginAsked asked)
    {
        // One line is one player; more would only fill the store.
        if (session.PlayerId != 0) session.FailedLogins++;
        var device = Keys.Device(asked.deviceId, asked.uniqueId);
        var account = device == null ? null : Account.WithDevice(server.Players, device);
        account ??= Account.Create(server.Players);
        Keys.Bind(server.Players, account.Id, device);
        session.PlayerId = account.Id;
        server.TellConfigurations(session);
        return new SCGetToken { token = Keys.NewToken(server.Players, account.Id), code = account.Code, createDate = account.Created };
    }
}

public sealed class UpdateDeviceId : Handler<LoginAsked>
{
    public override string Event => Events.UPDATE_DEVICE_ID;

    protected override Answer Handle(GameServer server, Session session, LoginAsked asked)
    {
        Keys.Bind(server.Players, session.PlayerId, Keys.Device(asked.deviceId, asked.uniqueId));
        return new SCUpdateDeviceId();
    }
}
