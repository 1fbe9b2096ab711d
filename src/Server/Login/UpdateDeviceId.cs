namespace Quorvel.Server;

public sealed class UpdateDeviceId : Handler<LoginAsked>
{
    public override string Event => Events.UPDATE_DEVICE_ID;

    protected override Answer Handle(GameServer server, Session session, LoginAsked asked)
    {
        Keys.Bind(server.Players, session.PlayerId, Keys.Device(asked.deviceId, asked.uniqueId));
        return new SCUpdateDeviceId();
    }
}
