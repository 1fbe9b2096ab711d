using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>The kills that fill the golden packs; never answered.</summary>
public sealed class GoldenQuorvelPackKills : Handler<CSGoldenQuorvelPack>
{
    public override string Event => Events.GOLDEN_QUORVEL_PACK;

    protected override Answer? Handle(GameServer server, Session session, CSGoldenQuorvelPack asked)
    {
        server.Get<OwnLists>().CountKills(session.PlayerId, asked.enemies);
        return null;
    }
}

/// <summary>A report that names an offer, or a period.</summary>
public sealed class PackReport
{
    public string? key, productID;
}

public sealed class SuprisePackUpdate : Handler<PackReport>
{
    public override string Event => Events.SUPRISE_PACK_UPDATE;

    protected override Answer Handle(GameServer server, Session session, PackReport asked) =>
        server.Get<OwnLists>().TakeFreeSurprise(session.PlayerId, asked.key)
            ? new SCUpdateSuprisePack { key = asked.key }
            : throw new Refusal("no such period", new SCUpdateSuprisePack { status = SCMessage.ERROR });
}

public sealed class UpdateStatusBoxDailyPack : Handler<PackReport>
{
    public override string Event => Events.UPDATE_STATUS_BOX_DAILYPACK;

    protected override Answer? Handle(GameServer server, Session session, PackReport asked)
    {
        var offers = server.Get<Offers>();
        if (offers.Table.dailyPackFree.Find(box => box.key == asked.productID) is { } box) offers.Bought(session.PlayerId, box.key);
        return null;
    }
}

public sealed class BuyUnlockAircraftByGem : Handler<PackReport>
{
    public override string Event => Events.BUY_UNLOCK_AIRCRAFT_BY_GEM;

    protected override Answer? Handle(GameServer server, Session session, PackReport asked)
    {
        // Only unlock offers have keys without a colon among those that were asked for.
        if (asked.key?.Contains(':', StringComparison.Ordinal) == false) server.Get<Offers>().CloseAsked(session.PlayerId, asked.key);
        return null;
    }
}

public sealed class LunarPackTaken : Handler<PackReport>
{
    public override string Event => Events.IOS_PACK_LNY;

    protected override Answer? Handle(GameServer server, Session session, PackReport asked)
    {
        var offers = server.Get<Offers>();
        if (offers.Table.lunarPack is { } lunar) offers.Count(session.PlayerId, lunar.key);
        return null;
    }
}
