/*
 * Runs a player's exploration from the day's missions through placing ships, starting and claiming
 * to levels and the friend shop. Each player's Explorer is stored as JSON, and With is the way to
 * it: it loads the state, brings it up to the day, lets the work change it and writes it back.
 * Handlers get there through On, chores call With directly. A mission goes from ready to exploring
 * in Start and to its end in Claim, while times are kept as seconds at which something is over, so
 * no timer runs.
 */
using System.Text.Json;
using Exploration;
using Quorvel.Game.Core;
using Quorvel.Game.Data;
using Quorvel.Game.Flow;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>Decides exploration. Of what a game sends it reads only ids and the chosen ship; ships and their stars are those of the stored save.</summary>
public sealed partial class Explorations : Feature
{
    /// <summary>
    /// The position is the shop's number: it also indexes the runs of an Explorer and the blocks of
    /// its purchases, so the order must not change.
    /// </summary>
    private static readonly Period[] ShopPeriods = [Period.Daily, Period.Weekly, Period.Monthly];

    /// <summary>
    /// Players who were told that exploration is open to them. It keeps each save from announcing
    /// it again, and the daily chore sends news to these alone.
    /// </summary>
    private readonly HashSet<long> _told = [];

    /// <summary>
    /// CallFriends relies on the unique key to ignore a repeated call.
    /// </summary>
    public override Tables Tables => new("exploration", """
        CREATE TABLE explorer (player INTEGER PRIMARY KEY, state TEXT NOT NULL);
        CREATE TABLE exploration_call (owner INTEGER NOT NULL, planet INTEGER NOT NULL, friend INTEGER NOT NULL, status INTEGER NOT NULL,
            UNIQUE (owner, planet, friend));
        CREATE INDEX exploration_call_of_friend ON exploration_call (friend)
        """);

    private ExplorationRules Rules => field ??= Server.Content.Read<ExplorationRules>("exploration");

    /// <summary>
    /// Ends and rests are points on this clock, so they compare directly with it.
    /// </summary>
    private long Second => Server.Milliseconds / 1000;

    /// <summary>
    /// Both level requests go through Promote, so merely asking can raise the level.
    /// </summary>
    public override IEnumerable<Handler> Handlers() =>
    [
        On<Nothing>(Events.EXPLORATION, (_, _) => new SCExploration()),
        On<Nothing>(Events.EXPLORATION_MISSION, (me, _) => MissionsOf(me)),
        On<Nothing>(Events.EXPLORATION_ENERGY, (me, _) => EnergyOf(me)),
        On<Nothing>(Events.EXPLORATION_AIRCRAFT_INFO, (me, _) => RestsOf(me)),
        On<Nothing>(Events.EXPLORATION_FRIEND_POINT, (me, _) => PointsOf(me)),
        On<Nothing>(Events.EXPLORATION_LEVEL, (me, _) => new SCExplorationLevel { level = Promote(me).level[0] }),
        On<Nothing>(Events.EXPLORATION_LEVEL_INFO, (me, _) => Promote(me)),
        On<CSExplorationSelectAircraft>(Events.EXPLORATION_SELECT_AIRCRAFT, Place),
        On<CSExplorationStartMission>(Events.EXPLORATION_EXPLORATION_START_MISSION, Start),
        On<CSExplorationClaimMission>(Events.EXPLORATION_CLAIM_MISSION, Claim),
        On<Nothing>(Events.EXPLORATION_FRIEND_SHOP, (me, _) => ShopOf(me)),
        On<CSBuyInExplorationShop>(Events.EXPLORATION_BUY_IN_SHOP, Buy),
        .. HelpHandlers(),
    ];

    // Every mission that a friend could still join is drawn anew at midnight.
    public override IEnumerable<Chore> Chores() => [new("exploration day", Period.Daily, () =>
    {
        // The condition holds for every row. The calls go first so that the request lists built
        // below come out empty, and their news is sent at once because the loop may reach nobody.
        foreach (var call in Calls("1")) Drop(call);
        SendNews();
        Server.TellEach(player =>
        {
            if (!_told.Contains(player)) return;
            // With draws the new missions before the news is built. Players who are not reached
            // here catch up the next time their state is loaded.
            With(player, me => News(me, MissionsOf(me), EnergyOf(me), PointsOf(me), RequestsOf(me), ShopOf(me)));
            SendNews();
        });
    })];

    public override void OnLogin(Session session)
    {
        // Forgotten first, so that a new login is told again.
        _told.Remove(session.PlayerId);
        OnState(session.PlayerId);
    }

    public override void OnClosed(Session session, long player)
    {
        // One session may close while the player is still online through another, which has been
        // told already.
        if (!Server.Online.Has(player)) _told.Remove(player);
    }

    /// <summary>A save came in; it may have reached the level.</summary>
    public void OnState(long player)
    {
        // A player is noted after a successful push, so a failed one is tried again with the next
        // save.
        if (!_told.Contains(player) && IsOpenTo(player) && Server.Push(player, new SCExploration { code = $"{player}" })) _told.Add(player);
    }

    /// <summary>Works on a player's exploration as it is today, and keeps it.</summary>
    public void With(long player, Action<Explorer> work)
    {
        // Nested calls must be for different players: each call holds its own copy, and the outer
        // write would replace what the inner one stored for the same player.
        var stored = Store.First("SELECT state FROM explorer WHERE player = $0", row => row.GetString(0), player);
        var me = stored == null ? new Explorer { player = player } : JsonSerializer.Deserialize<Explorer>(stored, Wire.Options)!;
        // Comes before the work, which may then count on today's missions and counts.
        CatchUp(me);
        work(me);
        // An unchanged state is not written, and if the work throws, this write is skipped.
        if (JsonSerializer.Serialize(me, Wire.Options) is var state && state != stored)
            Store.Run("INSERT OR REPLACE INTO explorer VALUES ($0, $1)", player, state);
    }

    private bool IsOpenTo(long player) => Gates.Exploration.IsOpenAt(Server.Get<EventCalendar>().LevelOf(player));

    private void CatchUp(Explorer me)
    {
        // A time whose day counts as far ahead is set to the present second, which ends the
        // mission or the rest at once.
        foreach (var times in (Dictionary<int, long>[])[me.ends, me.rests])
            foreach (var (place, _) in times.Where(time => Period.Daily.IsFarAhead(time.Value / TimeServer.SecondsPerDay, Server.Now)).ToList())
                times[place] = Second;

        foreach (var (shop, period) in ShopPeriods.Index())
        {
            if (!period.IsOver(me.runs[shop], Server.Now)) continue;

            // Set before the missions are drawn, because the day's run is part of their seed.
            me.runs[shop] = period.RunAt(Server.Now);
            // Clears the block of this shop alone: with three offers to a shop, shop 1 has places
            // 3 to 5.
            Array.Clear(me.bought, shop * ExplorationFriendPack.OffersOfShop, ExplorationFriendPack.OffersOfShop);
            // Starts, points of the day and missions follow the daily period; a new week or month
            // renews just its offers.
            if (shop != ExplorationFriendPack.DAILY_SHOP) continue;

            (me.startsToday, me.pointsToday) = (0, 0);
            // Player and day make the seed: player 3 on run 2000 gives 3 * 1048576 + 2000 =
            // 3147728. A mission still exploring, even one that is over but unclaimed, takes the
            // place of the fresh one, so position and planet stay equal.
            me.missions = Rules.Draw(me.level, new Rng((ulong)(me.player << 20 ^ me.runs[shop])))
                .ConvertAll(fresh => me.missions.Find(old => old.id == fresh.id && old.status == ExplorationMission.EXPLORING) ?? fresh);
        }
    }

    /// <summary>The stars of each ship that the player owns.</summary>
    private Dictionary<int, int> ShipsOf(long player)
    {
        // Without a profile the player owns no ships, and every check for a fit ship then fails.
        var profile = Server.Get<PublicView>().WithHangar(player)?.profile;
        // The list counts from 0 and ships from 1, so entry 0 is ship 1. Stars are the rank plus
        // one: rank 0 or a missing rank gives one star, and ranks beyond X6 count as X6.
        return (profile?.listAirCraft ?? []).Index()
            .Where(ship => ship.Item == 1 && ship.Index + 1 is not (4 or 5) && AircraftSheetSource.GetDictionary().ContainsKey(ship.Index + 1))
            .ToDictionary(ship => ship.Index + 1, ship => Math.Clamp(profile!.listRankPlane?.ElementAtOrDefault(ship.Index) ?? 0, 0, (int)Rank.X6) + 1);
    }

    /// <summary>Its stars, if the player owns it, it has rested and it is good enough.</summary>
    private int? FitShip(Explorer me, int ship, int leastStars) =>
        ShipsOf(me.player).TryGetValue(ship, out var stars) && stars >= leastStars && me.rests.GetValueOrDefault(ship) <= Second ? stars : null;

    /// <summary>
    /// The remaining time is set on a copy, so that it does not end up in the stored state.
    /// </summary>
    private ExplorationMission Shown(Explorer me, ExplorationMission mission)
    {
        var shown = JsonSerializer.Deserialize<ExplorationMission>(JsonSerializer.Serialize(mission, Wire.Options), Wire.Options)!;
        // Start sets the end together with the status, so an exploring mission has one.
        shown.remain = mission.status == ExplorationMission.EXPLORING ? Math.Max(0, me.ends[mission.id] - Second) : 0;
        return shown;
    }

    private SCExplorationMission MissionsOf(Explorer me) => new() { mission = [.. me.missions.Select(mission => Shown(me, mission))] };

    /// <summary>
    /// Energy is not stored but follows from the day's starts: 5 at this level and 3 starts leave
    /// 2. A higher level therefore adds its energy at once.
    /// </summary>
    private SCExplorationEnergy EnergyOf(Explorer me) =>
        new() { maxEnergy = Rules.levels[me.level - 1].energy, energy = Math.Max(0, Rules.levels[me.level - 1].energy - me.startsToday) };

    private SCExplorationAircraftInfo RestsOf(Explorer me) =>
        new() { eai =
            [.. ShipsOf(me.player).Keys.Select(ship => new ExplorationAircraftInfo
            {
                id = ship, remainTime = Math.Max(0, me.rests.GetValueOrDefault(ship) - Second)
            })] };

    private SCExplorationFriendPoint PointsOf(Explorer me)
    {
        // A VIP level without a row adds no helps. Otherwise each extra help raises the day's
        // limit by its points: 100 and two helps of 10 make 120.
        var vip = VipBonusValueSheetSource.GetDictionary().GetValueOrDefault(CachePvp.GetVipFromVipPoint(Server.Get<PublicView>().Of(me.player)?.vip ?? 0));
        var moreHelps = Math.Max(0, vip?.numberHelperExploration ?? 0);
        return new()
        {
            totalPoint = me.points, todayPoint = me.pointsToday, todayMaxPoint = Rules.pointsOfDay + moreHelps * Rules.pointsOfHelp,
            oneHelpPoint = Rules.pointsOfHelp
        };
    }

    /// <summary>Pays one help's points, unless the day's are all earned.</summary>
    private bool PayHelp(Explorer me)
    {
        // A help is paid in full or not at all: with 40 of 50 points earned, one worth 20 is
        // refused.
        if (me.pointsToday + Rules.pointsOfHelp > PointsOf(me).todayMaxPoint) return false;

        (me.points, me.pointsToday) = (me.points + Rules.pointsOfHelp, me.pointsToday + Rules.pointsOfHelp);
        // Queued after the points are booked, since PointsOf reads them.
        News(me, PointsOf(me));
        return true;
    }

    /// <summary>Raises the level as far as it is earned, and says what the next one takes.</summary>
    private SCExplorationLevelInfo Promote(Explorer me)
    {
        var (world, stars, before) = (GameContext.WorldOf(Server.Get<EventCalendar>().LevelOf(me.player)), ShipsOf(me.player).Values, me.level);
        // A row holds what it takes to leave its level, so several levels can be passed in one go.
        // The last row is never left, and nothing is used up: ships and explorations count again
        // for the next step.
        while (me.level < Rules.levels.Count && Rules.levels[me.level - 1] is var step && world >= step.world && me.explored >= step.times
            && Good(step) >= step.ships) me.level++;
        if (me.level > before) News(me, new SCExplorationLevel { level = me.level }, EnergyOf(me));

        // At the top level the next one is the same level, which keeps the index within the table.
        var nextLevel = Math.Min(me.level + 1, Rules.levels.Count);
        var (now, next) = (Rules.levels[me.level - 1], Rules.levels[nextLevel - 1]);
        // Level, energy and reward pair the present level with the next; world, ships and
        // explorations pair what the player has with what is needed.
        return new()
        {
            level = [me.level, nextLevel], energy = [now.energy, next.energy], rewardPercent = [now.rewardPercent, next.rewardPercent],
            world = [world, now.world], aircraft = [Good(now), now.ships, now.stars], time = [me.explored, now.times],
        };

        // Ships with 1, 3 and 5 stars make two good ones where 3 are asked.
        int Good(ExplorationRules.Level level) => stars.Count(ship => ship >= level.stars);
    }

    private SCMessage Place(Explorer me, CSExplorationSelectAircraft asked)
    {
        var (ship, slot) = (asked.idAircraft, asked.slot);
        // The cast turns a negative slot into a huge number, so one comparison covers both ends.
        // After a friend has helped, just the first slot can be changed. Ship 0 empties the slot
        // with no stars, and the slot being edited is left out of HasPlaced, so a ship may replace
        // itself.
        if (me.Ready(asked.idMission) is not { } mission || (uint)slot >= Explorer.OwnShips(mission).Count()
            || (ship == 0 ? 0 : me.HasPlaced(ship, mission, slot) ? null : FitShip(me, ship, mission.starRequire[slot])) is not { } stars)
            return new SCExplorationSelectAircraft { status = SCMessage.ERROR };

        (mission.aircraft[slot], mission.star[slot]) = (ship, stars);
        return new SCExplorationSelectAircraft
        {
            idMission = mission.id, slot = slot, idAircraft = ship, star = stars, useType = Popup_Exploration_SelectAircraft.OwnSlot
        };
    }

    private SCMessage Start(Explorer me, CSExplorationStartMission asked)
    {
        // Every slot must be filled, but only the player's own ships are checked again, as they
        // may have become unfit since they were placed. A friend's ship is not in this player's
        // hangar and was checked in Lend.
        if (me.Ready(asked.mission?.id) is not { } mission || mission.aircraft.Contains(0) || EnergyOf(me).energy < 1
            || Explorer.OwnShips(mission).Where((ship, slot) => FitShip(me, ship, mission.starRequire[slot]) == null).Any())
            return new SCExplorationStartMission { startStatus = SCExplorationStartMission.START_FAIL };

        (mission.status, me.ends[mission.id], me.startsToday) = (ExplorationMission.EXPLORING, Second + mission.totalTime, me.startsToday + 1);
        // A lent ship is already resting in its owner's state.
        foreach (var ship in Explorer.OwnShips(mission)) me.rests[ship] = me.ends[mission.id];
        // Helped and denied calls go too, and before the news, so that the request list no longer
        // shows them.
        foreach (var call in Calls("owner = $0 AND planet = $1", me.player, mission.id)) Drop(call);
        News(me, MissionsOf(me), EnergyOf(me), RestsOf(me), RequestsOf(me));
        return new SCExplorationStartMission { mission = Shown(me, mission) };
    }

    private SCMessage Claim(Explorer me, CSExplorationClaimMission asked)
    {
        // Judged on the shown copy, because that is where the remaining time is worked out.
        var mission = me.missions.Find(one => one.id == asked.missionId && Shown(me, one).IsClaimable());
        if (mission != null)
        {
            (mission.status, me.explored) = (ExplorationMission.END, me.explored + 1);

            // Who has no friends helps himself, or the shop would be closed to him.
            if (Explorer.OwnShips(mission).Count() > 1) PayHelp(me);
            // Comes after the count was raised, so that this exploration can earn the level.
            Promote(me);
        }

        // Sent even when nothing could be claimed, which brings the game back in line with the
        // stored state.
        News(me, MissionsOf(me), EnergyOf(me), RestsOf(me));
        return new SCExplorationClaimMission
        {
            missionId = asked.missionId, claimStatus = mission == null ? 0 : SCExplorationClaimMission.Claimed, mission = mission
        };
    }

    private SCExplorationShop ShopOf(Explorer me) => new()
    {
        daily = Offers(me, ExplorationFriendPack.DAILY_SHOP), weekly = Offers(me, ExplorationFriendPack.WEEKLY_SHOP),
        monthly = Offers(me, ExplorationFriendPack.MONTHLY_SHOP),
    };

    private List<ExplorationFriendPack> Offers(Explorer me, int shop) => [.. Enumerable.Range(0, ExplorationFriendPack.OffersOfShop).Select(id =>
    {
        // Shops lie one after another in the rules and in the purchases alike: with three offers
        // each, offer 2 of shop 1 is at place 5.
        var place = id + shop * ExplorationFriendPack.OffersOfShop;
        var row = Rules.shop[place];
        // A new pack for each answer, so that Buy can lower its count without touching the rules.
        return new ExplorationFriendPack
        {
            id = id, reward = row.reward, friendPoint = row.friendPoint, maxTime = row.maxTime, time = Math.Max(0, row.maxTime - me.bought[place])
        };
    })];

    private SCMessage Buy(Explorer me, CSBuyInExplorationShop asked)
    {
        // The shop's number is checked before Offers uses it as an index; the cast makes a
        // negative one fail as well.
        if ((uint)asked.shopType >= ShopPeriods.Length || Offers(me, asked.shopType).Find(offer => offer.id == asked.pack?.id) is not { } pack)
            return new SCBuyInExplorationShop { status = SCMessage.ERROR };
        // An offer that is used up is reported as such even if the points are short too.
        if (pack.time < 1 || me.points < pack.friendPoint)
            return new SCBuyInExplorationShop { buyStatus = pack.time < 1
                ? SCBuyInExplorationShop.NOT_ENOUGH_TIME : SCBuyInExplorationShop.NOT_ENOUGH_FRIEND_POINT };

        (me.points, pack.time) = (me.points - pack.friendPoint, pack.time - 1);
        // This count is what is stored; the pack's own was lowered for the answer.
        me.bought[pack.id + asked.shopType * ExplorationFriendPack.OffersOfShop]++;
        News(me, PointsOf(me));
        return new SCBuyInExplorationShop { shopType = asked.shopType, pack = pack };
    }
}
