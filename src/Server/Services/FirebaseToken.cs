namespace Quorvel.Server;

/// <summary>Keeps where a player's push messages would go. No other player is ever told.</summary>
public sealed class FirebaseToken : Handler<FirebaseToken.Asked>
{
    private const int LongestToken = 512;

    public override string Event => Events.FIREBASE_TOKEN;

    protected override Answer? Handle(GameServer server, Session session, Asked asked)
    {
        if (asked.token is { Length: > 0 and <= LongestToken })
            server.Players.Run("INSERT OR REPLACE INTO push_token (player, token) VALUES ($0, $1)", session.PlayerId, asked.token);
        return null;
    }

    public sealed class Asked
    {
        public string? token;
    }
}
