namespace Quorvel.Server;

/// <summary>A platform's id comes without a proof, so it never leads to anybody's account.</summary>
public sealed class ValidateAppCenterId : Handler<Nothing>
{
    public override string Event => Events.VALIDATE_GAMECENTER_ID;

    protected override Answer Handle(GameServer server, Session session, Nothing asked) => new SCValidateAppCenterId();
}

/// <summary>Marks the player as signed in to the platform; the id itself is not kept.</summary>
public sealed class AppCenterConnect : Handler<AppCenterConnect.Asked>
{
    public override string Event => Events.GAMECENTER_CONNECT;

    protected override Answer Handle(GameServer server, Session session, Asked asked)
    {
        if (string.IsNullOrEmpty(asked.appCenterId)) throw new Refusal("no id", new SCAppCenterConnect { status = SCMessage.ERROR });
        var account = Account.Find(server.Players, session.PlayerId)!;
        account.Record.appCenterId = "platform-" + account.Code;
        account.Save(server.Players);
        return new SCAppCenterConnect { player = account.ForGame(server) };
    }

    public sealed class Asked
    {
        public string? appCenterId;
    }
}
