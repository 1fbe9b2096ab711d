using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Players who do to each other whatever a clan allows, in any order, for some weeks.</summary>
public sealed class ClanWalkTests : ClanTest
{
    private const int Steps = 800;

    private readonly Dictionary<TestLine, int> _medals = [];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task Medals_add_up_prizes_come_once_and_every_clan_keeps_one_master(int seed)
    {
        await Tune("clan_war", """{ "leastMembers": 1 }""");
        await Tune("computer_clans", """{ "onHosts": true }""");
        foreach (var name in (string[])["Ann", "Bob", "Cay", "Dan", "Eve"]) _medals[await Pilot(name)] = 0;
        var (random, prizes) = (new Random(seed), new HashSet<(TestLine, string, long)>());
        for (var step = 0; step < Steps; step++)
        {
            var (me, other) = (AnyOf(random, [.. _medals.Keys]), $"{AnyOf(random, [.. _medals.Keys]).Player}");
            await Host.Pass(TimeSpan.FromMinutes(random.Next(90)));
            await Act(random, me, other, prizes);
            Assert.Equal(_medals[me], await Host.Get(server => server.Get<Clans>().MedalsOf(me.Player)));
            Assert.True(await Host.Get(IsSound));
        }
        Assert.Contains(prizes, prize => prize.Item2 == Events.CLAN_WAR_CLAIM_WEEK_REWARD);
    }

    private static T AnyOf<T>(Random random, List<T> all) => all[random.Next(all.Count)];

    private static bool IsSound(GameServer server)
    {
        var (clans, book) = (server.Get<Clans>(), server.Get<WarBook>());
        return clans.Named("")
            .TrueForAll(clan => clans.SeatsIn(clan.id) is var seats && seats.Count(seat => seat.IsMaster) == 1
                && seats.Count(seat => seat.Role == CachePvp.CLAN_VICE_MASTER) <= ClanRoles.MostVices)
            && book.MatchesOf(book.Time.Week)
                .TrueForAll(match => book.TeamsOf(match.Id)
                    .TrueForAll(team => !book.DamageOf(match.Week, team.Clan).Where((damage, boss) => damage > match.Pools[boss]).Any()));
    }

    private async Task Act(Random random, TestLine me, string other, HashSet<(TestLine, string, long)> prizes)
    {
        var clans = await Host.Get(server => server.Get<Clans>().Named("").ConvertAll(clan => clan.id));
        switch (random.Next(16))
        {
            case 0: await Do(Events.CLAN_CREATE, new { name = "Night Owls" }); break;
            case 1 or 2: await Do(Events.CLAN_JOIN_REQUEST, new { id = AnyOf(random, clans) }); break;
            case 3: await Do(AnyOf(random, [Events.CLAN_LEAVE, Events.CLAN_KICK_MEMBER, Events.CLAN_GRANT_MASTER, Events.CLAN_GRANT_VICE_MASTER]),
                new { member = other }); break;
            case 4: await Do(Events.CLAN_DONATE_REQUEST, new { planeId = 25 }); break;
            case 5 or 6:
                var requests =
                    await Host.Get(server => server.Players.All("SELECT id FROM clan_aid WHERE open AND clan = $0", row => row.GetString(0),
                        server.Get<Clans>().SeatOf(me.Player)?.Clan ?? 0));
                if (requests.Count > 0 && await Do(Events.CLAN_DONATE, new { chatId = AnyOf(random, requests) }) is { } gift)
                    Earn(gift.GetProperty("incrementMedal"));
                break;
            case 7: await Do(Events.CLAN_WAR_JOIN, new { }); break;
            case 8:
                var level = random.Next(1, 4);
                await Do(Events.CLAN_WAR_START_COLLECTION_LEVEL, new { level, airCrafts = new[] { level } });
                await Host.Pass(TimeSpan.FromMinutes(1));
                if (await Do(Events.CLAN_WAR_LEVEL_COMPLETE, new { level }) is { } won) Earn(won.GetProperty("medal"));
                break;
            case 9 or 10 or 11:
                if (await Do(Events.CLAN_WAR_START_KILL_BOSS, new { rune = "", airCrafts = new[] { random.Next(1, 20) } }) is { } fight)
                    Earn(fight.GetProperty("reward").GetProperty("medal"));
                await Do(Events.CLAN_WAR_START_TIME_KILL_BOSS, new { });
                await Do(Events.CLAN_WAR_TAKE_DAMAGE, new { damageAmount = random.Next(100_000_000) });
                break;
            case 12 or 13:
                if (await Do(Events.CLAN_WAR_CLAIM_WEEK_REWARD, new { }) is not { } week) break;
                Earn(week.GetProperty("rankBattleReward").GetProperty("medal"));
                Assert.True(prizes.Add((me, Events.CLAN_WAR_CLAIM_WEEK_REWARD, week.GetProperty("rankBattleReward").GetProperty("weekId").GetInt64())));
                break;
            case 14:
                if (await Do(Events.CLAN_WAR_CLAIM_SEASON_REWARD, new { }) is { } season)
                    Assert.True(prizes.Add((me, Events.CLAN_WAR_CLAIM_SEASON_REWARD, season.GetProperty("seasonReward").GetProperty("seasonId").GetInt64())));
                break;
            default:
                if ((await Ask<SCMyShop>(me, Events.MY_SHOP)).shop is { } shop && AnyOf(random, shop.shopItems!) is var item
                    && await Do(Events.SHOP_BUY_ITEM, new { itemId = item.id }) != null) _medals[me] -= item.price;
                break;
        }

        async Task<JsonElement?> Do(string name, object message) =>
            await Ask<JsonElement>(me, name, message) is var answer && answer.GetProperty("status").GetInt32() == 0 ? answer : null;

        void Earn(JsonElement medals) => _medals[me] += medals.GetInt32();
    }
}
