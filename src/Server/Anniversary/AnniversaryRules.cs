using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>
/// Counts the days on which a player comes, and begins his day anew: boxes, shop and its one refill. Its gifts and the prize for all pictures are owed also
/// after the end.
/// </summary>
public sealed class AnniversaryRules : PassRules
{
    private static readonly string[] OfDay = [nameof(Anniversary4thClient.numBoxInday), nameof(Anniversary4thClient.resetShop)];

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var (days, today) = (entry.State<Days>(), Period.Daily.RunAt(Server.Now));
        if (Period.Daily.IsOver(days.last, Server.Now) && entry.Run.IsInPlay(Server.Now))
        {
            // It goes on from what he has claimed on other servers. Where he was there today, that day counts already.
            var claimed = (int)(message[Row.member].NumberAt(nameof(Anniversary4thClient.loginDayRewarded)) ?? 0);
            if (Server.Get<BelongingsBook>().DayOf(entry.Player, Belongings.Seen) != today) claimed++;
            (days.last, days.logins, days.isFresh) = (today, Math.Min(Math.Max(days.logins + 1, claimed), Anniversary4th.LoginDays), true);
        }
        entry.Keep(days);

        // Until the game has written today, its stored record is yesterday's.
        if (days.isFresh)
        {
            foreach (var member in OfDay) message[Row.member]![member] = 0;
            message[Row.member]![nameof(Anniversary4thClient.rewardShopCache)] = new JsonArray();
        }

        var offers = message[Row.definitionMember]!;
        offers[nameof(Anniversary4thServer.loginDayReward)] = days.logins;
        offers[nameof(Anniversary4thServer.timeEventAnniCollect)] = EventRun.SecondsUntil(entry.Run.PlayEnd.AddDays(-(int)Row.settings["daysWithoutBoxes"]!),
            Server.Now);
        offers[nameof(Anniversary4thServer.gemPackRewards)] = JsonSerializer.SerializeToNode(GoodsFor(entry.Player), Wire.Options);
    }

    public override void OnUpdate(EventEntry entry)
    {
        var days = entry.State<Days>();
        days.isFresh = false;
        entry.Keep(days);
    }

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var (record, offers) = (entry.Record.Deserialize<Anniversary4thClient>(Wire.Options)!,
            Row.definition.Deserialize<Anniversary4thServer>(Wire.Options)!);
        var days = Math.Max(record.loginDayRewarded, entry.State<Days>().logins);
        entry.Record[nameof(record.loginDayRewarded)] = days;
        var gifts = offers.loginRewards!.Take(days).Skip(record.loginDayRewarded);
        if (record.isReceivedSpecial == 1 || record.numPictures is not { Count: > 0 } pictures || pictures.Contains(0)) return gifts;
        entry.Record[nameof(record.isReceivedSpecial)] = 1;
        return [.. gifts, .. offers.specialRewards ?? []];
    }

    /// <summary>Their gold and energy grow with the player's level, as those of all offers: else the usual shop would soon give more for less.</summary>
    private IEnumerable<RewardInfo> GoodsFor(long player)
    {
        var level = Server.Get<EventCalendar>().LevelOf(player);
        return Row.definition.Deserialize<Anniversary4thServer>(Wire.Options)!.gemPackRewards!.Select(goods => OfferRow.Scaled(goods, level));
    }

    public sealed class Days
    {
        public long last;
        public int logins;
        public bool isFresh;
    }
}

/// <summary>A gift whose content is the server's word, whatever the game sends back.</summary>
public sealed class AnniversaryGiftRules : RowRules
{
    public override void OnPush(EventEntry entry, JsonObject message) =>
        message[Row.member]![nameof(AnniversaryGift.rewardInfos)] = Row.settings["rewards"]!.DeepClone();
}
