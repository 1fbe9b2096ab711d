/*
 * Checks how strong an enemy becomes in each mode of play. A test chooses a flight, spawns an
 * enemy, lets it read its values and compares health, crash damage or score. Where a feeder is
 * involved, it multiplies those values afterwards in OnInitEnemy. The flight has to be chosen
 * before the enemy is restarted, since the values are taken from it at that moment.
 */
using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Tests.Kit;

/// <summary>The wasp has 300 health and crashes for 180; so it is in the tower's table, whose later values are for tougher waves.</summary>
public class ModeStrengthTests : GameTest
{
    /// <summary>
    /// The flight, the match and the registered event data are shared by all tests, so they are put
    /// back here; a leftover match or mode would change the strength of later enemies.
    /// </summary>
    public override void Dispose()
    {
        Flight.Choose(Flight.Current with { Mode = Mode.Campaign, Event = default, Difficulty = DifficultModeEnum.Normal });
        WaveCacheManager.Match = null;
        _ = Simple.Center.Instance.Remove<WrapperLNY>();
        base.Dispose();
    }

    /// <summary>
    /// All three are played on Hard, but only Thanksgiving multiplies by it: 300 * 20.34 = 6102,
    /// and 180 * 20.34 = 3661.2 is cut to 3661.
    /// </summary>
    [Theory]
    [InlineData(nameof(TypeEvent.ClimbTower), 300, 180)]
    [InlineData(nameof(TypeEvent.Thanksgiving), 6102, 3661)] // Hard: times 20.34
    [InlineData(nameof(TypeEvent.Lunar), 300, 180)]
    public void An_events_enemy_is_as_strong_as_its_event_says_and_worth_its_health(string kind, long health, long crash)
    {
        Flight.Choose(Flight.Current with { Mode = Mode.Events, Event = kind, Difficulty = DifficultModeEnum.Hard });

        var wasp = Wasp();

        Assert.Equal((health, crash, health), (wasp.currentHP, wasp.damageCrash, wasp.score));
    }

    [Fact]
    public void In_the_clan_war_the_squads_power_sets_how_hard_things_hit_and_the_tables_set_no_health()
    {
        Flight.Choose(Flight.In(Mode.ClanWarBoss));
        for (var squad = 0; squad < 3; squad++) CacheGame.SetSquadData(squad, new SquadData());

        var wasp = Wasp();

        // The least row is that of a hull of level 15.
        Assert.Equal(180, wasp.damageCrash);
        Assert.NotEqual(300, wasp.maxHP);
    }

    [Theory]
    [InlineData(Mode.pvp, 3, 730, 1f)]
    [InlineData(Mode.Tournament, 1, 310, 31.25f)]
    [InlineData(Mode.Events, 1, 310, 92.13f)] // the lunar event's third level
    public void A_feeder_multiplies_by_the_factor_of_its_mode(Mode mode, int tier, int power, float factor) => AssertFactor(mode, tier, power, factor);

    [Fact]
    public void A_match_takes_its_factor_from_the_row_of_its_power_and_the_second_tier_counts_from_420()
    {
        // A power of 310 has no row of its own and uses that of 300. From the second tier on 420
        // is taken off first: 730 - 420 = 310 leads to row 300, and 750 - 420 = 330 to row 330.
        // The third tier uses the factor of the second.
        var rows = DataCoefficientPowerUserPvpSheetSource.GetDictionary();
        AssertFactor(Mode.pvp, 1, 310, rows[300].pvp_coeff_tier1);
        AssertFactor(Mode.pvp, 2, 730, rows[300].pvp_coeff_tier2);
        AssertFactor(Mode.PVP2vs2, 1, 330, rows[330].pvp_2v2_coeff_tier1);
        AssertFactor(Mode.PVP2vs2, 3, 750, rows[330].pvp_2v2_coeff_tier2);
    }

    [Fact]
    public void The_towers_waves_grow_tougher_but_hit_no_harder()
    {
        Flight.Choose(Flight.In(TypeEvent.ClimbTower));
        var wasp = Wasp();

        ((WaveCacheManager)new SceneObject("feeder").Add(new WaveCacheManager { zigZags = [new ZigZag("1", 3)] })).OnInitEnemy(wasp);

        // The factor 3 of the zigzag applies to the health alone: 300 * 3 = 900, while the crash
        // stays at 180.
        Assert.Equal((900, 180), (wasp.currentHP, wasp.damageCrash));
    }

    [Theory]
    [InlineData("Wasp")]
    [InlineData("Beetle")] // a tough size
    [InlineData("BossPenguin")]
    public void In_the_campaign_an_enemy_is_worth_the_health_that_its_world_gives_it(string kind)
    {
        var first = Spawn(level: 1);
        var late = Spawn(level: 70);

        Assert.Equal((first.maxHP, late.maxHP), (first.score, late.score));
        // Without this the test would also pass if the level had no influence at all.
        Assert.True(late.score > 5 * first.score);

        BaseEnemy Spawn(int level)
        {
            Flight.Choose(Flight.Current with { Level = level });
            var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind)).Need<BaseEnemy>();
            enemy.GetDataNew();
            return enemy;
        }
    }

    /// <summary>
    /// Sets up a match of the given tier and power and lets a feeder work on a fresh wasp. The
    /// lunar event leaves the wasp at 300 and 180, so whatever changes comes from the feeder's
    /// factor.
    /// </summary>
    private static void AssertFactor(Mode mode, int tier, int power, float factor)
    {
        Flight.Choose(Flight.Current with { Mode = mode, Event = TypeEvent.Lunar });
        WaveCacheManager.Match = new MatchWaves("", [1], tier, power);
        if (mode == Mode.Events) _ = Simple.Center.Instance.Add(new WrapperLNY { levelPlay = 3 });
        var wasp = Wasp();

        new SceneObject("feeder").Add<WaveCacheManager>().OnInitEnemy(wasp);

        // The game keeps whole numbers, so the result may differ from the product by up to one:
        // 180 * 92.13 is 16583.4, for example.
        Assert.Equal(300 * factor, wasp.currentHP, 1.01f);
        Assert.Equal(180 * factor, wasp.damageCrash, 1.01f);
    }

    private static BaseEnemy Wasp()
    {
        var wasp = BattlePools.EnemyPool.Spawn(Templates.Get("Wasp"), new Vector2(0, 4)).Need<BaseEnemy>();
        // Restart makes the wasp take its values for the flight chosen at this moment.
        wasp.Restart();
        return wasp;
    }
}
