namespace Quorvel.Server;

/// <summary>A game without a save: the account of its device comes back, if there is one.</summary>
public sealed class ValidateDeviceId : Handler<LoginAsked>
{
    public override string Event => Events.VALIDATE_DEVICE_ID;

    public override bool IsForStrangers => true;

    protected override Answer Handle(GameServer server, Session session, LoginAsked asked)
    {
        if (Find(server, asked) is not { } account)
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
        }).With("clientData", state);
    }

    // A data folder that was moved has another device id, and so has every start on a machine without a number of its own.
    private static Account? Find(GameServer server, LoginAsked asked) =>
        (Keys.Device(asked.deviceId, asked.uniqueId) is { } device ? Account.WithDevice(server.Players, device) : null)
        ?? (server.IsPersonal && asked.sequence == 0 ? Account.Furthest(server.Players) : null);
}
