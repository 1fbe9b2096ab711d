using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>The clock begins on a Wednesday at noon, in the third week of a season.</summary>
public sealed class ClanWarTests : ClanTest
{
    private const string Rules = """{ "leastMembers": 1, "pool": 1000000, "diligence": [0, 0] }""";

    [Fact]
    public async Task A_clan_signs_up_collects_fights_and_is_paid_once()
    {
        await Tune("clan_war", Rules);
        var (ann, bob) = (await Pilot("Ann"), await Pilot("Bob"));
        var clan = await Found(ann);
        await bob.Ask(Events.CLAN_JOIN_REQUEST, new { id = clan });
        Assert.Equal(5, await StatusOf(ann, Events.CLAN_WAR_JOIN));
        await Host.Pass(TimeSpan.FromDays(3));
        Assert.Equal((2, 0), (await StatusOf(bob, Events.CLAN_WAR_JOIN), await StatusOf(ann, Events.CLAN_WAR_JOIN)));
        var weekend = await War(bob);
        Assert.Equal((true, false, 0L, 129_600L), (weekend.teamJoined, weekend.memberJoined, weekend.timeToEndWar, weekend.timeToNextWar));
        Assert.Empty((await Ask<SCClanWarHistoryDetail>(bob, Events.CLAN_WAR_HISTORY_DETAIL, new { clanId = clan })).members!);
        Assert.Empty((await Ask<SCClanWarGetLiveInfo>(bob, Events.CLAN_WAR_GET_LIVE_INFO, new { type = 1 })).logs!);

        await Host.Pass(TimeSpan.FromDays(2)); // Monday noon
        var monday = await War(ann);
        Assert.Equal((1, 1, true, 0L, 43_200L, 2),
            (monday.phase, monday.round, monday.memberJoined, monday.timeToNextWar, monday.timeToEndRound, monday.totalMember));
        Assert.Equal(1_000_000, (await Ask<SCClanWarGetLiveInfo>(ann, Events.CLAN_WAR_GET_LIVE_INFO, new { type = 1 })).totalBossHp);
        Assert.Equal((3, 4, 12, 3, 6),
            (monday.clanWarTeamInfos.Count, monday.bosses.Count, monday.listRound.Count, monday.collectionDayRewards.Count, monday.runes.Count));
        Assert.Equal(5, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(1)));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_COLLECTION_LEVEL, Level(1, ship: 1)));
        Assert.Equal(1, await StatusOf(ann, Events.CLAN_WAR_LEVEL_COMPLETE, Level(1, ship: 1))); // nobody is that fast
        await Host.Pass(TimeSpan.FromMinutes(2));
        var won = await Ask<SCClanWarLevelComplete>(ann, Events.CLAN_WAR_LEVEL_COMPLETE, Level(1, ship: 1));
        Assert.Equal((0, 2000, 20, monday.collectionDayRewards[0].rune), (won.status, won.gold, won.medal, won.rune));
        Assert.Equal((true, false), ((await War(ann)).hasCurrentSeasonReward, (await War(bob)).hasCurrentSeasonReward));
        Assert.Equal((1, 8, 9, 1),
            (await StatusOf(ann, Events.CLAN_WAR_LEVEL_COMPLETE, Level(1, ship: 1)),
                await StatusOf(ann, Events.CLAN_WAR_START_COLLECTION_LEVEL, Level(1, ship: 2)),
                await StatusOf(ann, Events.CLAN_WAR_START_COLLECTION_LEVEL, Level(2, ship: 1)),
                await StatusOf(ann, Events.CLAN_WAR_START_COLLECTION_LEVEL, Level(3, ship: 2))));

        await Host.Pass(TimeSpan.FromDays(1));
        Assert.Equal((0, 10, 0),
            (await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(1, won.rune!)),
                await StatusOf(bob, Events.CLAN_WAR_START_KILL_BOSS, Fight(1, won.rune!)), await StatusOf(bob, Events.CLAN_WAR_START_KILL_BOSS, Fight(1))));
        Assert.Equal(5, (await War(ann)).round);
        Assert.Equal(0, (await War(ann)).runes.Sum(rune => rune.amount));
        await ann.Ask(Events.CLAN_WAR_TAKE_DAMAGE, new { damageAmount = 100_000 });

        await Host.Restart(off: TimeSpan.FromDays(4)); // until Saturday
        ann = await Host.Join("Ann");
        var home = await Ask<SCMyClan>(ann, Events.MY_CLAN);
        Assert.Equal((1, 50, 50, 3), (home.contributionReward!.fromRank, home.rankBattleReward!.trophy, home.history!.levelTrophy, home.history.teams!.Count));
        Assert.Equal([clan, clan], [home.history.teams[0].clanId, home.history.clanId]);
        Assert.Equal((0, 1), (await StatusOf(ann, Events.CLAN_WAR_CLAIM_WEEK_REWARD), await StatusOf(ann, Events.CLAN_WAR_CLAIM_WEEK_REWARD)));
        Assert.Null((await Ask<SCMyClan>(ann, Events.MY_CLAN)).rankBattleReward);
        Assert.Equal([100_000L],
            (await Ask<SCClanWarHistoryDetail>(ann, Events.CLAN_WAR_HISTORY_DETAIL, new { clanId = clan, home.history.weekFightId })).members!.Select(
                member => member.TotalDamage()).Where(damage => damage > 0));
    }

    [Fact]
    public async Task A_collection_level_that_was_won_as_the_line_broke_is_paid_once_after_its_war()
    {
        await Tune("clan_war", Rules);
        var ann = await Pilot("Ann");
        await Found(ann);
        await Host.Pass(TimeSpan.FromDays(3));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_JOIN));
        await Host.Pass(TimeSpan.FromDays(2)); // Monday
        var won = new { level = 1, (await War(ann)).weekId };
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_COLLECTION_LEVEL, Level(1, ship: 1)));
        await Host.Restart(off: TimeSpan.FromDays(9));
        ann = await Host.Join("Ann");
        var paid = await Ask<SCClanWarLevelComplete>(ann, Events.CLAN_WAR_LEVEL_COMPLETE, won);
        Assert.Equal((0, 2000, 20), (paid.status, paid.gold, paid.medal));
        Assert.Equal(1, await StatusOf(ann, Events.CLAN_WAR_LEVEL_COMPLETE, won));
    }

    [Fact]
    public async Task All_collection_levels_can_be_won_and_none_comes_after_them()
    {
        await Tune("clan_war", Rules);
        var ann = await Pilot("Ann");
        await Found(ann);
        await Host.Pass(TimeSpan.FromDays(3));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_JOIN));
        await Host.Pass(TimeSpan.FromDays(2)); // Monday
        var levels = (await War(ann)).collectionDayRewards.Count;
        for (var level = 1; level <= levels + 1; level++)
        {
            Assert.Equal(level <= levels ? 0 : 1, await StatusOf(ann, Events.CLAN_WAR_START_COLLECTION_LEVEL, Level(level, ship: level)));
            await Host.Pass(TimeSpan.FromMinutes(5));
            Assert.Equal(level <= levels ? 0 : 1, await StatusOf(ann, Events.CLAN_WAR_LEVEL_COMPLETE, Level(level, ship: level)));
        }
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(18, 100)]
    [InlineData(35, 1000)]
    [InlineData(168, 3000)]
    [InlineData(301, 9000)]
    [InlineData(302, 9000)] // has won the last level
    public void A_squad_counts_for_the_level_it_has_reached(int level, double damage) =>
        Assert.Equal(damage, new WarRules { levels = [1, 35, 301], damageASecond = [10, 1000, 9000] }.DamageOf(level), 0.1);

    [Fact]
    public async Task Clan_mates_share_a_pool_and_both_hear_of_the_kill()
    {
        var (ann, bob, _) = await AtWar();
        await ann.Ask(Events.CLAN_WAR_START_KILL_BOSS, Fight(1));
        await bob.Ask(Events.CLAN_WAR_START_KILL_BOSS, Fight(2));
        Assert.Equal(900_000, (await Report(ann, 100_000)).damageRemain);
        Assert.Equal(750_000, (await Report(bob, 150_000)).damageRemain);
        foreach (var damage in (int[])[-5, 0]) Assert.Equal(0, (await Report(ann, damage)).damageAmount);
        var live = await Ask<SCClanWarGetLiveInfo>(ann, Events.CLAN_WAR_GET_LIVE_INFO, new { type = 1 });
        Assert.Equal((1_000_000, 250_000, 0), (live.totalBossHp, live.totalBossDamage, live.logs!.Count));

        var last = await Report(bob, 2_000_000);
        Assert.Equal((8, 750_000), (last.status, last.damageAmount));
        Assert.Equal((8, 0), ((await Report(ann, 100)).status, (await Report(ann, 100)).damageAmount));
        await ann.Say(Events.CLAN_WAR_PLAYER_DIED_WHEN_KILL_BOSS, "{}");
        Assert.Equal((10, 9), ((await Report(ann, 100)).status, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(3))));
        Assert.Equal(100_000, (await Ask<SCClanWarGetLiveInfo>(ann, Events.CLAN_WAR_GET_LIVE_INFO, new { type = 1 })).logs!.Single().damage);
    }

    [Fact]
    public async Task A_day_has_two_fights_with_other_ships_each_and_a_clock_that_runs_out()
    {
        var (ann, _, _) = await AtWar();
        Assert.Equal((1, 1),
            (await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight()), await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(1, 1))));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(1, 2)));
        var started = (await Ask<SCClanWarStartTimeKillBoss>(ann, Events.CLAN_WAR_START_TIME_KILL_BOSS)).startTime;
        Assert.Equal(1, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(2, 3)));
        await Host.Pass(TimeSpan.FromSeconds(330));
        Assert.Equal(started, (await Ask<SCClanWarStartTimeKillBoss>(ann, Events.CLAN_WAR_START_TIME_KILL_BOSS)).startTime);
        Assert.Equal(0, (await Report(ann, 10)).status);
        await Host.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal(10, (await Report(ann, 10)).status);
        Assert.Equal((0, 0), (await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(3)), await StatusOf(ann, Events.CLAN_WAR_START_TIME_KILL_BOSS)));
        Assert.Equal(8, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(4)));
        var war = await War(ann);
        Assert.Equal(5, war.round);
        Assert.Equal([1, 2, 3], war.airCraftUsedPhase2!);
    }

    [Fact]
    public async Task The_last_damage_of_a_fight_whose_line_broke_counts_also_on_the_next_day()
    {
        var (ann, _, _) = await AtWar();
        await ann.Ask(Events.CLAN_WAR_START_KILL_BOSS, Fight(1));
        var last = new { (await Ask<SCClanWarStartTimeKillBoss>(ann, Events.CLAN_WAR_START_TIME_KILL_BOSS)).startTime, damageAmount = 3_000,
            damageInAll = 10_000, endGame = true };
        await Report(ann, 7_000);
        await Host.Pass(TimeSpan.FromDays(1));
        ann = await Host.Join("Ann");
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(2)));
        var counted = await Ask<SCClanWarTakeDamage>(ann, Events.CLAN_WAR_TAKE_DAMAGE, last);
        Assert.Equal((0, 990_000, 3_000), (counted.status, counted.damageRemain, counted.damageAmount));
        Assert.Equal(999_900, (await Report(ann, 100)).damageRemain); // today's boss
    }

    [Fact]
    public async Task A_fight_whose_opening_was_never_heard_costs_neither_round_nor_rune_and_one_that_was_heard_goes_on()
    {
        var (ann, _, _) = await AtWar();
        await Host.Server.Do(() => Host.Server.Get<WarBook>().AddRunes(Host.Server.Get<WarBook>().Time.Week, ann.Player, "dimension", 1));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(1, "dimension")));
        var medals = await Medals();
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(2, "dimension"))); // asked again on a slow line

        ann = await Host.Join("Ann");
        var war = await War(ann);
        Assert.Equal((4, 1, 0), (war.round, war.runes.Sum(rune => rune.amount), war.airCraftUsedPhase2!.Count));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(1, "dimension")));

        ann = await Host.Join("Ann");
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_TIME_KILL_BOSS, Fight(1, "dimension")));
        ann = await Host.Join("Ann");
        war = await War(ann);
        Assert.Equal((5, 0, 100), (war.round, war.runes.Sum(rune => rune.amount), (await Report(ann, 100)).damageAmount));
        Assert.Equal(medals, await Medals());

        Task<int> Medals() => Host.Get(server => Account.Find(server.Players, ann.Player)!.Record.medal);
    }

    [Fact]
    public async Task Only_who_was_there_on_monday_may_fight()
    {
        var (ann, bob, clan) = await AtWar();
        var cay = await Pilot("Cay", clan: clan);
        var dan = await Pilot("Dan");
        Assert.Equal((6, 3), (await StatusOf(cay, Events.CLAN_WAR_START_KILL_BOSS, Fight(1)), await StatusOf(dan, Events.CLAN_WAR_START_KILL_BOSS, Fight(1))));
        await bob.Ask(Events.CLAN_WAR_START_KILL_BOSS, Fight(1));
        await ann.Ask(Events.CLAN_KICK_MEMBER, new { id = clan, clanId = clan, code = $"{bob.Player}", member = $"{bob.Player}" });
        Assert.Equal(7, (await Report(bob, 1000)).status);
        Assert.Equal((1, 0),
            (await StatusOf(dan, Events.CLAN_WAR_GET_LIVE_INFO), (await Ask<SCClanWarGetContributor>(dan, Events.CLAN_WAR_GET_CONTRIBUTOR)).members!.Count));
    }

    [Fact]
    public async Task A_season_pays_by_the_league_in_which_the_clan_ends_it()
    {
        var (ann, bob, clan) = await AtWar();
        await ann.Ask(Events.CLAN_WAR_START_KILL_BOSS, Fight(1));
        await Report(ann, 1000);
        // Promised to who has fought, and to nobody else in the clan.
        Assert.Equal((true, false), ((await War(ann)).hasCurrentSeasonReward, (await War(bob)).hasCurrentSeasonReward));
        await Host.Server.Do(() => Host.Server.Players.Run("UPDATE war_team SET trophy = 680 WHERE clan = $0", clan));
        await Host.Restart(off: TimeSpan.FromDays(28));
        Assert.Null((await War(await Host.Join("Bob"))).seasonReward);
        ann = await Host.Join("Ann");
        var war = await War(ann);
        Assert.Equal((36_000, 120, 8, "GOLD", "I"),
            (war.seasonReward!.gold, war.seasonReward.gem, war.seasonReward.diamondChest, war.levelCode, war.levelName));
        Assert.Equal((0, "You have already claimed this."),
            (await StatusOf(ann, Events.CLAN_WAR_CLAIM_SEASON_REWARD),
                (await Ask<SCClanWarClaimSeasonReward>(ann, Events.CLAN_WAR_CLAIM_SEASON_REWARD)).message));
        Assert.Null((await War(ann)).seasonReward);
    }

    [Fact]
    public async Task Whoever_changes_clans_is_paid_for_the_season_with_the_one_for_which_they_fought_last()
    {
        var (ann, bob, owls) = await AtWar();
        var cay = await Pilot("Cay");
        var kites = await Found(cay, "Kites");
        await Host.Pass(TimeSpan.FromDays(4)); // Saturday, before the next season
        await Host.Server.Do(() => Host.Server.Get<WarBook>().SetTrophies(kites, 800));
        foreach (var clan in (long[])[owls, kites])
        {
            if (clan == kites) await bob.Ask(Events.CLAN_LEAVE, new { });
            if (clan == kites) await bob.Ask(Events.CLAN_JOIN_REQUEST, new { id = kites });
            foreach (var master in (TestLine[])[ann, cay]) Assert.Equal(0, await StatusOf(master, Events.CLAN_WAR_JOIN));
            await Host.Pass(TimeSpan.FromDays(3));
            Assert.Equal(0, await StatusOf(bob, Events.CLAN_WAR_START_KILL_BOSS, Fight(1)));
            await Host.Pass(TimeSpan.FromDays(4));
        }

        await Host.Restart(off: TimeSpan.FromDays(21));
        Assert.Equal(42_000, (await War(await Host.Join("Bob"))).seasonReward!.gold);
    }

    [Fact]
    public async Task Whoever_leaves_the_clan_gets_what_the_war_owes_them_by_mail()
    {
        var (ann, bob, _) = await AtWar();
        foreach (var line in (TestLine[])[ann, bob]) Assert.Equal(0, await StatusOf(line, Events.CLAN_WAR_START_KILL_BOSS, Fight(1)));
        await bob.Ask(Events.CLAN_LEAVE, new { });
        await Host.Pass(TimeSpan.FromDays(4)); // Saturday
        Assert.Empty(await Mails(ann));
        await ann.Ask(Events.CLAN_LEAVE, new { });
        foreach (var line in (TestLine[])[ann, bob])
            Assert.Equal([(1, 15_000), (2, line == ann ? 90 : 80), (40, 120)], Assert.Single(await Mails(line)).items.Select(item => (item.key, item.value)));
        Assert.Equal(1, await StatusOf(ann, Events.CLAN_WAR_CLAIM_WEEK_REWARD));

        Task<List<QuorvelMail>> Mails(TestLine line) => Host.Get(server => server.Get<MailBox>().Fetch(line.Player));
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(200, false)]
    public async Task A_war_and_a_season_that_ended_on_a_wrong_date_go_on(int daysAhead, bool whileItRuns)
    {
        var (ann, _, clan) = await AtWar(diligence: 1);
        await Host.Restart(asBuiltIn: true);
        ann = await Host.Join("Ann");
        await Host.Server.Do(() =>
        {
            Host.Server.Get<WarBook>().SetTrophies(clan, 800);
            Host.Server.Players.Run("UPDATE war_team SET trophy = 800 WHERE clan = $0", clan);
        });
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(1)));
        await Report(ann, 100_000);
        await ann.Say(Events.CLAN_WAR_PLAYER_DIED_WHEN_KILL_BOSS, "{}");
        var before = await Standing(ann);

        foreach (var days in (int[])[daysAhead, -daysAhead])
            if (whileItRuns) await Host.Pass(TimeSpan.FromDays(days));
            else await Host.Restart(TimeSpan.FromDays(days), asBuiltIn: true);
        ann = await Host.Join("Ann");
        Assert.Equal(before, await Standing(ann));
        Assert.Null((await Ask<SCMyClan>(ann, Events.MY_CLAN)).rankBattleReward);
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_START_KILL_BOSS, Fight(2)));

        await Host.Pass(TimeSpan.FromDays(4)); // Saturday
        Assert.Equal((0, 1), (await StatusOf(ann, Events.CLAN_WAR_CLAIM_WEEK_REWARD), await StatusOf(ann, Events.CLAN_WAR_CLAIM_WEEK_REWARD)));

        // The week that was seen too early has a war of its own.
        await Host.Pass(TimeSpan.FromDays(((daysAhead / 7) - 1) * 7));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_JOIN));
        await Host.Pass(TimeSpan.FromDays(2));
        Assert.Equal((true, 3), ((await War(ann)).teamJoined, (await War(ann)).clanWarTeamInfos.Count));
        Assert.Empty(Host.Logged);

        async Task<string> Standing(TestLine line) =>
            string.Join(", ", (await War(line)).clanWarTeamInfos.OrderBy(team => team.clanId).Select(team => string.Join(' ', team.bossDamages)))
                + $", {await Host.Get(server => server.Get<WarBook>().TrophiesOf(clan))} trophies";
    }

    private static object Fight(params int[] ships) => new { rune = "", airCrafts = ships };

    private static object Fight(int ship, string rune) => new { rune, airCrafts = new[] { ship } };

    private static object Level(int level, int ship) => new { level, airCrafts = new[] { ship } };

    private static async Task<ClanWarInfo> War(TestLine line) => (await Ask<SCClanWarInfo>(line, Events.CLAN_WAR_INFO)).info!;

    private static Task<SCClanWarTakeDamage> Report(TestLine line, long damageAmount) =>
        Ask<SCClanWarTakeDamage>(line, Events.CLAN_WAR_TAKE_DAMAGE, new { damageAmount });

    /// <summary>Two clan mates on the first war day, at noon.</summary>
    private async Task<(TestLine Ann, TestLine Bob, long Clan)> AtWar(int diligence = 0)
    {
        await Tune("clan_war", Rules.Replace("[0, 0]", $"[{diligence}, {diligence}]", StringComparison.Ordinal));
        var ann = await Pilot("Ann");
        var clan = await Found(ann);
        var bob = await Pilot("Bob", clan: clan);
        await Host.Pass(TimeSpan.FromDays(3));
        Assert.Equal(0, await StatusOf(ann, Events.CLAN_WAR_JOIN));
        await Host.Pass(TimeSpan.FromDays(3));
        return (ann, bob, clan);
    }
}
