using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Two clans of two players at a host, each player on a line of the network, from one weekend to the next.</summary>
public sealed class WarWeekTests : IAsyncLifetime
{
    private const string Key = "_secretOfTheWar";

    private readonly Meeting _meeting = new();
    private readonly List<NetLine> _players = [];
    private readonly string _keyBefore = NetSettings.ClientKey;
    private WebApplication _host = null!;

    public async Task InitializeAsync()
    {
        NetSettings.ClientKey = Key;
        await _meeting.Restart(meanwhile: () => File.WriteAllText(Path.Combine(_meeting.Folder, "clan_war.json"),
            """{ "pool": 1000000, "diligence": [0, 0] }"""));
        _host = Program.Build(new HostSettings { Folder = "", ClientKey = Key, Port = 0 }, _meeting.Server);
        await _host.StartAsync();
        foreach (var name in (string[])["Ann", "Bob", "Cay", "Dan"])
            _players.Add(await NetLine.Join(NetSettings.AddressOf(_host.Urls.Single())!, name, level: 40));
    }

    public async Task DisposeAsync()
    {
        foreach (var player in _players) player.Dispose();
        await _host.DisposeAsync();
        _meeting.Dispose();
        NetSettings.ClientKey = _keyBefore;
    }

    [Fact]
    public async Task Each_clan_shares_its_bosses_and_every_player_is_paid_for_the_week_once()
    {
        var (ann, bob, cay, dan) = (_players[0], _players[1], _players[2], _players[3]);
        var (owls, kites) = (await Found(ann, "Night Owls"), await Found(cay, "Kites"));
        Assert.Equal((0, 0),
            (await bob.StatusOf(Events.CLAN_JOIN_REQUEST, new { id = owls }), await dan.StatusOf(Events.CLAN_JOIN_REQUEST, new { id = kites })));

        await _meeting.Pass(TimeSpan.FromDays(3)); // Saturday
        Assert.False((await War(bob)).teamJoined);
        foreach (var master in (NetLine[])[ann, cay]) Assert.Equal(0, await master.StatusOf(Events.CLAN_WAR_JOIN));
        foreach (var player in _players) Assert.True((await War(player)).teamJoined);

        await _meeting.Pass(TimeSpan.FromDays(2)); // Monday
        foreach (var player in _players)
            Assert.Equal(0, await player.StatusOf(Events.CLAN_WAR_START_COLLECTION_LEVEL, new { level = 1, airCrafts = new[] { 1 } }));
        await _meeting.Pass(TimeSpan.FromMinutes(2));
        foreach (var player in _players)
            Assert.Equal(2000, (await player.Ask<SCClanWarLevelComplete>(Events.CLAN_WAR_LEVEL_COMPLETE, new { level = 1, airCrafts = new[] { 1 } })).gold);

        // Tuesday to Friday, a boss a day.
        foreach (var day in Enumerable.Range(0, 4))
        {
            await _meeting.Pass(TimeSpan.FromDays(1));
            foreach (var (place, player) in _players.Index())
            {
                Assert.Equal(0, await player.StatusOf(Events.CLAN_WAR_START_KILL_BOSS, new { rune = "", airCrafts = new[] { day + 2 } }));
                await player.Ask<SCClanWarTakeDamage>(Events.CLAN_WAR_TAKE_DAMAGE, new { damageAmount = 1000 * (place + 1), endGame = true });
            }
            var teams = (await War(ann)).clanWarTeamInfos.ToDictionary(team => team.clanId);
            Assert.Equal((3_000, 7_000), (teams[owls].bossDamages[day], teams[kites].bossDamages[day]));
        }

        await _meeting.Pass(TimeSpan.FromDays(1)); // Saturday
        foreach (var (player, trophy, place) in new[] { (ann, 10, 2), (bob, 10, 1), (cay, 50, 2), (dan, 50, 1) })
        {
            var home = await player.Ask<SCMyClan>(Events.MY_CLAN);
            Assert.Equal((trophy, place), (home.rankBattleReward!.trophy, home.contributionReward!.fromRank));
            Assert.Equal((0, 1), (await player.StatusOf(Events.CLAN_WAR_CLAIM_WEEK_REWARD), await player.StatusOf(Events.CLAN_WAR_CLAIM_WEEK_REWARD)));
        }
    }

    private static async Task<long> Found(NetLine master, string name) =>
        (await master.Ask<SCClanCreate>(Events.CLAN_CREATE, new { name, type = ClanInfo.Open })).info!.id;

    private static async Task<ClanWarInfo> War(NetLine player) => (await player.Ask<SCClanWarInfo>(Events.CLAN_WAR_INFO)).info!;
}
