using Quorvel.Game.Data;
using Quorvel.Game.Flow;
using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>Each pack of gems is on sale until the player has bought it, and again with every month.</summary>
public sealed class GemSale : Feature
{
    private const int BlueBadge = 1;

    public override Tables Tables =>
        new("gem_sale", "CREATE TABLE gem_sale (player INTEGER NOT NULL, pack INTEGER NOT NULL, month INTEGER NOT NULL, PRIMARY KEY (player, pack))");

    private static IEnumerable<TabGemShopSheet> Packs => TabGemShopSheetSource.GetDictionary().Values.OrderBy(pack => pack.index);

    private long Month => Period.Monthly.RunAt(Server.Now);

    public override IEnumerable<Chore> Chores() => [new("gem sale", Period.Monthly, () => Server.TellEach(player => Server.Push(player, SaleOf(player))))];

    public override void OnLogin(Session session)
    {
        var sale = SaleOf(session.PlayerId);
        Server.Tell(session, sale);
        if (sale.saleGemStatus != 0) Server.Tell(session, new SCPackShowHome { productID = SCPackShowHome.DoubleGems });
    }

    public void Bought(long player, string? product)
    {
        // At its usual price it was not on sale yet: a month may have begun behind an open page.
        if (Packs.FirstOrDefault(one => product == one.product_id_sale) is not { } pack) return;
        Store.Run("INSERT OR REPLACE INTO gem_sale VALUES ($0, $1, $2)", player, pack.index, Month);
        Server.Push(player, SaleOf(player));
    }

    private SCShopGoldGem SaleOf(long player)
    {
        var bought = Store.All("SELECT pack FROM gem_sale WHERE player = $0 AND month BETWEEN $1 AND $1 + 1", row => row.GetInt32(0), player, Month);
        return new SCShopGoldGem
        {
            packSaleGold = [.. Packs.Select(_ => SCShopGoldGem.NoSale)],
            packSaleGem = [.. Packs.Select(pack => bought.Contains(pack.index) ? SCShopGoldGem.NoSale : SCShopGoldGem.Double)],
            // The purse wears its badge only until the month's first purchase: it would never come off.
            saleGemStatus = bought.Count == 0 ? BlueBadge : 0,
        };
    }
}

public sealed class ShopGoldGem : Handler<CSShopGoldGem>
{
    public override string Event => Events.IAP_SHOP_GOLD_GEM_SALE;

    protected override Answer? Handle(GameServer server, Session session, CSShopGoldGem asked)
    {
        server.Get<GemSale>().Bought(session.PlayerId, asked.productId);
        return null;
    }
}

/// <summary>The events' shop has no sale.</summary>
public sealed class EventShopSale : Handler<CSEventShopSale>
{
    public override string Event => Events.EVENT_SHOP_SALE;

    protected override Answer Handle(GameServer server, Session session, CSEventShopSale asked) =>
        new SCEventShopSale { id = DataChangeSettings.SCShopSaleID };
}
