/*
 * Records rewards for offers as debts and pays them when the game asks. Owe adds a debt of the
 * kind "offer"; Handle pays all that Pay returns, or answers with an error if nothing is owed.
 */
namespace Quorvel.Server;

/// <summary>Hands over what the host owes for offers, once.</summary>
public sealed class OfferWallReward : Handler<Nothing>
{
    private static readonly DebtKind _offer = new("offer");

    public override string Event => Events.OFFERWALL_REWARD;

    public static void Owe(GameServer server, long player, int item, int volume)
    {
        var (debts, reward) = (server.Get<Debts>(), new PromotionItem { itemIndex = item, volume = volume });
        // Each debt needs its own run: if the last one is 5000 and the clock still says 5000, this
        // takes 5001.
        debts.Owe(player, _offer, Math.Max(server.Milliseconds, debts.Of(player, _offer).LastOrDefault()?.Run + 1 ?? 0), reward);
    }

    protected override Answer Handle(GameServer server, Session session, Nothing asked) =>
        server.Get<Debts>().Pay(session.PlayerId, _offer) is { Count: > 0 } owed
            ? new SCOfferWallReward { promotionItems = owed.ConvertAll(debt => debt.Read<PromotionItem>()) }
            : new SCOfferWallReward { status = SCMessage.ERROR };
}
