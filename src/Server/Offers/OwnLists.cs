using Quorvel.Game.Meta;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>The packs that come in messages of their own: surprise, golden, card, geo and lunar.</summary>
public sealed class OwnLists : Feature
{
    private const int FirstTier = 1, ShareAtStart = 4;

    public override Tables Tables => new("golden", "CREATE TABLE golden (player INTEGER PRIMARY KEY, ends INTEGER NOT NULL, enemies INTEGER NOT NULL)");

    private Offers Offers => Server.Get<Offers>();

    private OfferTable Table => Offers.Table;

    /// <summary>Tells each list that has a row among those meant.</summary>
    internal IEnumerable<SCMessage> Of(Customer customer, Func<OfferRow, bool> isMeant)
    {
        if (Table.Surprises.Any(isMeant) && Surprises(customer) is { } surprises) yield return surprises;
        if (Table.goldenPack.Any(isMeant) && Golden(customer) is { } golden) yield return golden;
        if (Table.cardPack.Any(isMeant) && Offers.Of(customer, Table.cardPack) is [{ remainTime: > 0 }, ..] cards)
            yield return new SCCardPack { listCardPack = cards };
        if (Table.geoPack is { } geo && isMeant(geo)) yield return Geo(customer, geo);
        if (Table.lunarPack is { } lunar && isMeant(lunar) && Offers.Current(customer, lunar) is { active: 1 } running)
            yield return new SCLunarIOS { timeRemain = running.remainTime };
    }

    /// <summary>A total that is lower, or comes between two runs, changes nothing.</summary>
    public void CountKills(long player, int enemies)
    {
        if (Table.goldenPack is [var first, ..] && Offers.EndOf(player, first) is { } ends && ends > Server.Milliseconds / 1000)
            Store.Run("INSERT OR REPLACE INTO golden VALUES ($0, $1, $2)", player, ends, Math.Max(enemies, KillsOf(player, ends)));
    }

    /// <summary>False for a period that there is not.</summary>
    public bool TakeFreeSurprise(long player, string? period)
    {
        if (SurprisePeriod.Of(period) is not { Flag: var place }
            || ((List<OfferRow>[])[Table.surpriseDaily, Table.surpriseWeekly, Table.surpriseMonthly])[place] is not [var free, ..]) return false;
        Offers.Count(player, free.key);
        return true;
    }

    private int KillsOf(long player, long? ends) => (int)(Store.Number("SELECT enemies FROM golden WHERE player = $0 AND ends = $1", player, ends) ?? 0);

    private SCSupprisePack? Surprises(Customer customer)
    {
        if (Table.surpriseDaily is not [var first, ..] || customer.Level < first.level) return null;
        // Asked before the lists are made, which begins the new runs.
        var isNewWeek = IsNew(Table.surpriseWeekly) && !HasTaken(SurprisePeriod.Weekly, Period.Weekly);
        var isNewMonth = IsNew(Table.surpriseMonthly) && !HasTaken(SurprisePeriod.Monthly, Period.Monthly);
        return new SCSupprisePack
        {
            listSupriseDaily = Offers.Of(customer, Table.surpriseDaily), listSupriseWeekly = Offers.Of(customer, Table.surpriseWeekly),
            listSupriseMonthly = Offers.Of(customer, Table.surpriseMonthly), newWeekly = isNewWeek, newMonthly = isNewMonth,
        };

        bool IsNew(List<OfferRow> rows) => rows is [var free, ..] && Offers.EndOf(customer.Id, free) != free.EndAt(Server.Now);

        // On another server, or on this one before it came back from its backup.
        bool HasTaken(SurprisePeriod pack, Period period) =>
            Server.Get<BelongingsBook>().Of(customer.Id, Belongings.Surprise, period.StartOf(period.RunAt(Server.Now))).Contains(pack.Key);
    }

    private SCGoldenQuorvelPack? Golden(Customer customer) => Offers.Of(customer, Table.goldenPack) is [{ remainTime: > 0 } first, ..] offers
        ? new SCGoldenQuorvelPack
        {
            remainTime = first.remainTime, enemies = KillsOf(customer.Id, Offers.EndOf(customer.Id, Table.goldenPack[0])),
            goldenPacks = [.. offers.Zip(Table.goldenPack, (offer, row) => new GoldenQuorvelPack
            {
                key = offer.key, productId = offer.productID, buyNum = offer.buyNum, totalEnemies = row.kills, bonusValue = offer.save,
                reward = offer.rewards[0].rs, beginValue = offer.rewards[0].ra / ShareAtStart, endValue = offer.rewards[0].ra,
            })],
        }
        : null;

    /// <summary>Clips come between screens only on its day, and only for who has never taken a pack.</summary>
    private SCPackGeo Geo(Customer customer, OfferRow row)
    {
        var pack = Offers.Current(customer, row);
        var isOnSale = pack.active == 1;
        // Its clock shows no days. One that was bought is told without time, or a game whose report came late would go on selling it.
        pack.remainTime = isOnSale ? Math.Min(pack.remainTime, TimeServer.SecondsPerDay - 1) : 0;
        return new SCPackGeo
        {
            pack = pack, tier = FirstTier, showInter = isOnSale && Store.Number("SELECT 1 FROM purchase WHERE player = $0", customer.Id) == null ? 1 : 0
        };
    }
}
