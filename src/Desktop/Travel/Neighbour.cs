using System.Globalization;
using System.Text.Json;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>Another player of a host, who says what he is told to and listens to nobody.</summary>
internal sealed class Neighbour
{
    private const int Level = 60, Gems = 5_000;

    private readonly GameServer _server;
    private readonly Session _session = new((_, _) => { }, _ => { });

    public Neighbour(GameServer server, string name)
    {
        _server = server;
        var device = $"the-device-of-{name,-8}";
        Say(Events.GET_TOKEN, new { deviceId = device, uniqueId = device });
        Say(Events.UPDATE_PLAYER, new { sequence = 2, player = new { name, diamond = Gems, levelValueData = $"{Level:D5}{0:D25}" }, clientData = new { } });
    }

    public string Code => _session.PlayerId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Ends when the server has dealt with it.</summary>
    public void Say(string eventName, object message) => _server.Receive(_session, eventName, JsonSerializer.SerializeToUtf8Bytes(message)).Wait();
}
