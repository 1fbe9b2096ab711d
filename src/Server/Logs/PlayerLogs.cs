using System.Text.Json;

namespace Quorvel.Server;

/// <summary>
/// What games report of their players' doings, for whoever judges the balance or helps a player: the latest of each, without tokens and ids.
/// </summary>
public sealed class PlayerLogs : Feature
{
    private const int MostKept = 500;
    private const int LongestRecord = 2000;

    private static readonly string[] Kept =
    [
        Events.RESOURCE_LOG, Events.LEVEL_LOG, Events.INAPP_LOG, Events.AD_LOG, Events.UPDATE_AD_LOG, Events.LOAD_GAME_LOG, Events.LOADING_TIME,
        Events.END_LEVEL, Events.LOG_SESSION_MODE, Events.LOG_EXCEPTION, Events.LOG_TEST_VERSION, Events.LOG_VERSION, Events.LOG_ADS,
        Events.LOG_CLICK_OK, Events.LOG_INFO_END_LEVEL, Events.LOG_BUG_EVENT, Events.STAR_RATE,
    ];

    public override Tables Tables => new("log",
        "CREATE TABLE log (player INTEGER NOT NULL, number INTEGER NOT NULL, at INTEGER NOT NULL, event TEXT NOT NULL, body TEXT NOT NULL, PRIMARY KEY "
        + "(player, number))");

    public override IEnumerable<Handler> Handlers() => Kept.Select(name => new Keeper(name));

    private sealed class Keeper(string eventName) : Handler<Dictionary<string, JsonElement>>
    {
        public override string Event => eventName;

        protected override Answer? Handle(GameServer server, Session session, Dictionary<string, JsonElement> asked)
        {
            var body = Wire.TextWithoutSecrets(Wire.Write(asked));
            var number = 1 + (server.Players.Number("SELECT max(number) FROM log WHERE player = $0", session.PlayerId) ?? 0);
            server.Players.Run("INSERT INTO log VALUES ($0, $1, $2, $3, $4)", session.PlayerId, number, server.Milliseconds, Event,
                body[..Math.Min(body.Length, LongestRecord)]);
            server.Players.Run("DELETE FROM log WHERE player = $0 AND number <= $1", session.PlayerId, number - MostKept);
            return Event == Events.LOG_VERSION ? new Answer(new SCLogVersion { type = SCLogVersion.ClearHistory }) : null;
        }
    }
}
