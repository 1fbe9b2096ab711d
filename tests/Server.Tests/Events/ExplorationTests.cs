/*
 * Plays explorations through the messages a game would send: missions are listed, ships placed or
 * lent, a mission started, time passed, and rewards claimed or points spent in the shops. Join
 * prepares a player with two ships and a chosen level, and Missions, Place and Claim wrap the
 * requests the tests repeat. State is changed directly on the server only where playing up to it
 * would take too long. Several tests send false prices, times or stars, to see that the server
 * goes by its own.
 */
using System.Text.Json;
using Exploration;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public class ExplorationTests
{
    /// <summary>The game tells its players these numbers, which the server decides.</summary>
    [Fact]
    public void The_ranks_are_as_the_games_rules_say()
    {
        // Compares constants in code with the content file: the number of ranks, and the star
        // limits of the first and the last one. Changing one side alone breaks this test.
        using var meeting = new Meeting();
        var ranks = meeting.Server.Content.Read<ExplorationRules>("exploration").ranks;
        Assert.Equal((ExplorationMission.HighestRank, ExplorationMission.LeastStars, ExplorationMission.MostStars),
            (ranks.Count, ranks[0].mostStars, ranks[^1].mostStars));
    }

    [Fact]
    public async Task A_friend_lends_a_ship_and_the_mission_pays_its_stored_rewards_once_also_after_a_restart()
    {
        using var meeting = new Meeting();
        var (ann, bob, cy) = (await Join(meeting, "Ann", level: 6), await Join(meeting, "Bob"), await Join(meeting, "Cy"));
        var stranger = await Join(meeting, "Dee");
        foreach (var friend in (TestLine[])[bob, cy]) await Befriend(ann, friend);
        // The mission needs two ships, one of Ann's and one that a friend can lend. First throws
        // if the list has no such mission.
        var mission = (await Missions(ann)).First(one => one is { level: 1, aircraft.Length: 2 });

        var called = await ann.Ask(Events.EXPLORATION_SEND_MY_REQUEST,
            new { mission = new { mission.id }, code = new[] { bob, cy, stranger }.Select(line => $"{line.Player}") });
        // Three players were asked, but only the two friends are called; the stranger is dropped
        // without failing the request.
        Assert.Equal(2, called.GetProperty("code").GetArrayLength());
        await bob.Hear(Events.EXPLORATION_MY_NEW_INVITATION);
        // Bob's ship is refused with 2 as long as Ann has placed none of her own. The same offer
        // is taken with 0 after she has.
        Assert.Equal(2, await Lend(bob));
        await Place(ann, mission, 0, 1);
        Assert.Equal((1, 0), (await Lend(stranger), await Lend(bob)));
        Assert.Equal(10, (await bob.Hear(Events.EXPLORATION_FRIEND_POINT)).GetProperty("totalPoint").GetInt32());
        await cy.Hear(Events.EXPLORATION_DELETE_INVITATION);
        // The slot is filled now, so Bob's second try and Cy's withdrawn invitation both get 1.
        Assert.Equal((1, 1), (await Lend(bob), await Lend(cy)));

        var started =
            Read<SCExplorationStartMission>(await ann.Ask(Events.EXPLORATION_EXPLORATION_START_MISSION,
                new { mission = new { mission.id, totalTime = 1, reward = new[] { new { rs = "Gem", ra = 9999 } } } })).mission!;
        // The request asked for a total time of 1 and 9999 Gem, and Bob claimed 99 stars. The
        // server keeps its own 1800 seconds, the listed rewards and 4 stars.
        Assert.Equal(($"{bob.Player}", 1800, 2, 4), (started.friendCode, started.remain, started.aircraft[1], started.star[1]));
        Assert.Equal(mission.reward.Select(reward => $"{reward}"), started.reward.Select(reward => $"{reward}"));
        Assert.Equal(0, await Claim(ann, mission));

        await meeting.Restart(off: TimeSpan.FromDays(1));
        ann = await meeting.Join("Ann");
        // The list is indexed by the mission's id, which works only while ids equal positions.
        Assert.True((await Missions(ann))[mission.id].IsClaimable());
        Assert.Equal((1, 0), (await Claim(ann, mission), await Claim(ann, mission)));

        async Task<int> Lend(TestLine line) => (await line.Ask(Events.EXPLORATION_HELP_INVITATION,
            new { invitation = new { player = new { code = $"{ann.Player}" }, idMission = mission.id, aircraft = 2, starAircraft = 99 } })).GetProperty(
                "invitationStaus").GetInt32();
    }

    [Fact]
    public async Task Alone_two_own_ships_earn_the_points_for_an_offer()
    {
        using var meeting = new Meeting();
        var ann = await Join(meeting, "Ann", level: 6);
        var mission = (await Missions(ann)).First(one => one is { level: 1, aircraft.Length: 2 });
        // Ship 1 cannot fill both slots, and ship 3 is not owned, as its entry in Join's profile
        // is 0. Only ship 2 can join ship 1.
        Assert.Equal((true, false, false, true),
            (await Place(ann, mission, 0, 1), await Place(ann, mission, 1, 1), await Place(ann, mission, 1, 3), await Place(ann, mission, 1, 2)));
        await ann.Ask(Events.EXPLORATION_EXPLORATION_START_MISSION, new { mission = new { mission.id } });
        // Ship 1 is away on the started mission, so another mission cannot have it.
        Assert.False(await Place(ann, (await Missions(ann)).First(one => one is { level: 1, status: 0 }), 0, 1));

        await meeting.Pass(TimeSpan.FromMinutes(30));
        // The order tells the story: no points yet, so the purchase is refused with 1; the claim
        // pays; one purchase succeeds with 0; the next is refused again.
        Assert.Equal((1, 1, 0, 1), (await Buy(), await Claim(ann, mission), await Buy(), await Buy()));

        // Who looks at the shop at midnight sees it filled anew.
        await meeting.Pass(TimeSpan.FromDays(1));
        Assert.Equal(2, Read<SCExplorationShop>(await ann.Hear(Events.EXPLORATION_FRIEND_SHOP)).daily[0].time);

        // The price sent is 0, yet the first purchase fails for want of points, so the server does
        // not go by the price in the message.
        async Task<int> Buy() =>
            (await ann.Ask(Events.EXPLORATION_BUY_IN_SHOP, new { shopType = 0, pack = new { id = 0, friendPoint = 0 } })).GetProperty("buyStatus").GetInt32();
    }

    [Fact]
    public async Task Each_of_the_three_shops_sells_its_own_stock()
    {
        using var meeting = new Meeting();
        var ann = await Join(meeting, "Ann");
        // Points are given directly, so that a refusal for want of them cannot hide a mix-up of
        // the shops.
        await meeting.Server.Do(() => meeting.Server.Get<Explorations>().With(ann.Player, me => me.points = 100_000));
        var before = await Left();
        await ann.Ask(Events.EXPLORATION_BUY_IN_SHOP, new { shopType = ExplorationFriendPack.WEEKLY_SHOP, pack = new { id = 0 } });
        Assert.Equal((before.Daily, before.Weekly - 1, before.Monthly), await Left());

        async Task<(int Daily, int Weekly, int Monthly)> Left()
        {
            ann.TakeHeard();
            var shop = Read<SCExplorationShop>(await ann.Ask(Events.EXPLORATION_FRIEND_SHOP, new { }));
            return (shop.daily[0].time, shop.weekly[0].time, shop.monthly[0].time);
        }
    }

    [Fact]
    public async Task The_day_has_two_starts_at_first_and_five_explorations_raise_the_level()
    {
        using var meeting = new Meeting();
        var ann = await Join(meeting, "Ann");
        List<int> refusals = [];
        for (var day = 0; day < 3; day++)
        {
            // The list is read once a day. Time passes and the claim follows inside the loop
            // because ship 1 goes on every mission and must be back before the next.
            foreach (var mission in (await Missions(ann)).Where(one => one.level == 1))
            {
                await Place(ann, mission, 0, 1);
                refusals.Add((await ann.Ask(Events.EXPLORATION_EXPLORATION_START_MISSION, new { mission = new { mission.id } })).GetProperty("startStatus")
                    .GetInt32());
                await meeting.Pass(TimeSpan.FromMinutes(30));
                await Claim(ann, mission);
            }

            await meeting.Pass(TimeSpan.FromDays(1));
        }

        // Three tries on each of three days. The first two days allow two starts and refuse the
        // third. The first claim on day three is the fifth in all, which raises the level in time
        // for that day's third start.
        Assert.Equal([0, 0, 1, 0, 0, 1, 0, 0, 0], refusals);
        var info = Read<SCExplorationLevelInfo>(await ann.Ask(Events.EXPLORATION_LEVEL_INFO, new { }));
        Assert.Equal([2, 3], info.level);
    }

    private static T Read<T>(JsonElement body) => body.Deserialize<T>(Wire.Options)!;

    private static async Task<TestLine> Join(Meeting meeting, string name, int level = 1)
    {
        var line = await meeting.Join(name);
        var profile = new { currentLevel3Mode = (int[])[30, 0, 0], listAirCraft = (int[])[1, 1, 0], listRankPlane = (int[])[2, 3, 0] };
        await line.Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 2, clientData = new { profile } }));
        await line.Hear(Events.EXPLORATION);
        // The level is set only after the exploration message has come, when the server has
        // handled the profile.
        await meeting.Server.Do(() => meeting.Server.Get<Explorations>().With(line.Player, me => (me.level, me.runs) = (level, [-1, -1, -1])));
        return line;
    }

    private static async Task Befriend(TestLine one, TestLine other)
    {
        await one.Ask(Events.REQUEST_FRIEND, new { type = CSRequestFriend.REQUEST, code = $"{other.Player}" });
        await other.Ask(Events.REQUEST_FRIEND, new { type = CSRequestFriend.ACCEPT, code = $"{one.Player}" });
    }

    /// <summary>
    /// Older messages are cleared before asking, so the list is read from the fresh answer. OfType
    /// also leaves out null entries.
    /// </summary>
    private static async Task<List<ExplorationMission>> Missions(TestLine line)
    {
        line.TakeHeard();
        return [.. Read<SCExplorationMission>(await line.Ask(Events.EXPLORATION_MISSION, new { })).mission.OfType<ExplorationMission>()];
    }

    /// <summary>
    /// Status 0 means that the ship was placed, so it is turned into true. Claim below returns its
    /// number as it is, and there 1 means paid.
    /// </summary>
    private static async Task<bool> Place(TestLine line, ExplorationMission mission, int slot, int idAircraft) =>
        (await line.Ask(Events.EXPLORATION_SELECT_AIRCRAFT, new { idMission = mission.id, slot, idAircraft })).GetProperty("status").GetInt32() == 0;

    private static async Task<int> Claim(TestLine line, ExplorationMission mission) =>
        (await line.Ask(Events.EXPLORATION_CLAIM_MISSION, new { missionId = mission.id })).GetProperty("claimStatus").GetInt32();
}
