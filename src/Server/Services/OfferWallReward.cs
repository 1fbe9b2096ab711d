namespace Quorvel.Server;

/// <summary>Hands over what the host owes for offers, once.</summary>
public sealed class OfferWallReward : Handler<Nothing>
{
    public override string Event => Events.OFFERWALL_REWARD;

    public static void Owe(PlayerStore store, long player, int item, int volume) =>
        store.Run("INSERT INTO offer_owed (player, item, volume) VALUES ($0, $1, $2)", player, item, volume);

    protected override Answer Handle(GameServer server, Session session, Nothing asked)
    {
        var items = server.Players.First("SELECT json_group_array(json_object('itemIndex', item, 'volume', volume)) FROM offer_owed WHERE player = $0",
            row => row.GetString(0), session.PlayerId);
        return server.Players.Run("DELETE FROM offer_owed WHERE player = $0", session.PlayerId) == 0
            ? new SCOfferWallReward { status = SCMessage.ERROR } : new Answer(new SCOfferWallReward()).With("promotionItems", items);
    }
}
