using System.Globalization;
using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>Keeps how far each player has claimed the gifts of the first purchase.</summary>
public sealed class FirstPurchase : Feature
{
    public override Tables Tables => new("first_purchase",
        "CREATE TABLE first_purchase (player INTEGER PRIMARY KEY, sequence INTEGER NOT NULL, box INTEGER NOT NULL, day INTEGER NOT NULL)");

    public override void OnLogin(Session session) => Server.Tell(session, RecordOf(session.PlayerId));

    /// <summary>What his game hears is kept: it goes on from there, and another save takes that back only if this knows of it.</summary>
    public SCFirstPurchase RecordOf(long player)
    {
        var (known, client) = (StoredOf(player), Join(player, StoredOf(player), isWhole: false));
        if (!IsSame(known, client))
            Store.Run("INSERT OR REPLACE INTO first_purchase VALUES ($0, $1, $2, $3)", player, client.sequence, client.boxIndex, client.dayStart);
        return new() { client = client };
    }

    /// <summary>Another save goes on, which has only the gifts that his game names.</summary>
    internal void TakeBack(long player)
    {
        var (before, now) = (StoredOf(player), Join(player, StoredOf(player), isWhole: true));
        if (IsSame(before, now)) return;
        now.sequence += EventEntry.Leap;
        Keep(player, now);
    }

    /// <summary>The higher sequence stays.</summary>
    public void Keep(long player, FirstPurchaseClient client) => Store.Run(
        "INSERT INTO first_purchase VALUES ($0, $1, $2, $3) ON CONFLICT (player) DO UPDATE SET sequence = $1, box = $2, day = $3 WHERE sequence < $1",
        player, client.sequence, client.boxIndex, client.dayStart);

    private static bool IsSame(FirstPurchaseClient one, FirstPurchaseClient other) => (one.boxIndex, one.dayStart) == (other.boxIndex, other.dayStart);

    private FirstPurchaseClient StoredOf(long player)
    {
        var client = Store.First("SELECT sequence, box, day FROM first_purchase WHERE player = $0",
            row => new FirstPurchaseClient { sequence = row.GetInt32(0), boxIndex = row.GetInt32(1), dayStart = row.GetInt32(2) }, player)
            ?? new FirstPurchaseClient();
        (client.id, client.code) = (1, player.ToString(CultureInfo.InvariantCulture));
        return client;
    }

    private FirstPurchaseClient Join(long player, FirstPurchaseClient client, bool isWhole) =>
        Server.Get<BelongingsBook>().Join(player, WrapperFirstPurchase.OwnPart.Event, client.id, client, isWhole);
}

public sealed class FirstPurchaseUpdate : Handler<CSFirstPurchase>
{
    public override string Event => Events.FIRST_PURCHASE_UPDATE;

    protected override Answer? Handle(GameServer server, Session session, CSFirstPurchase asked)
    {
        var track = server.Get<FirstPurchase>();
        if (asked.client == null) return track.RecordOf(session.PlayerId);
        if (asked.client is not { boxIndex: >= 0 and <= WrapperFirstPurchase.AllClaimed, sequence: >= 0 })
            throw new Refusal("no such box", track.RecordOf(session.PlayerId));
        track.Keep(session.PlayerId, asked.client);
        return null;
    }
}
