/*
 * Plays small levels written as XML and checks which waves come, when they come and how the level
 * ends; the last tests read the level files themselves. Start wraps the given waves in an Older
 * level, switches it on and returns its manager, while Build fails on any mistake the builder
 * reports. Time passes only through World, either by running it or by KillFor, which also kills
 * whatever is alive. The flight, the match and the clock are static, so a test sets them before
 * its level begins and Dispose puts them back.
 */
using Older = Tarnwell.LevelManager;

namespace Quorvel.Game.Tests.Kit;

public class OlderLevelTests : GameTest
{
    private const string OneWasp = """<Drop enemy="Wasp" places="0,4"/>""";

    /// <summary>So many hold up the next wave.</summary>
    private const string Swarm = """<Drop enemy="Wasp" places="-3,4 -2,4 -1,4 0,4 1,4 2,4 3,4 0,5"/>""";

    /// <summary>
    /// These three are static and outlive the test object, so a trial's difficulty, a duel's plan
    /// or a stopped clock would otherwise leak into the next test.
    /// </summary>
    public override void Dispose()
    {
        Flight.Choose(Flight.OnMap() with { TrialDifficulty = 1 });
        WaveCacheManager.Match = null;
        WallClock.Set(null);
        base.Dispose();
    }

    [Fact]
    public void Waves_follow_each_other_and_the_session_hears_of_waves_kills_and_victory()
    {
        var session = new SceneObject("session").Add<MainScene>();
        var (passed, told) = (new List<int>(), new List<int>());
        // The middle wave is empty: it counts as a wave but adds no enemy, hence three waves and
        // only two enemies below.
        var level = Start($"<Wave>{OneWasp}</Wave><Wave/><Wave>{OneWasp}</Wave>");
        // Subscribing after Start is early enough, because the first call, with -1, comes only
        // once the world runs. The level's own event gives the wave that is over, with -1 before
        // the first, while the session is told the wave that begins.
        Older.OnNextWave += passed.Add;
        session.NextWave += told.Add;

        World.Run(0.7f);
        Assert.Empty(Older.aliveEnemy);
        KillFor(2);

        Assert.Equal([-1, 0, 1, 2], passed);
        Assert.Equal([0, 1, 2], told);
        Assert.Equal((3, 2, 2, 2), (session.WaveCount, session.totalEnemy, session.numEnemyKilled, Older.enemyKilled["Wasp"]));
        Assert.Equal((GameStateType.Victory, LevelEnd.Won), (level.GameState, session.Result!.End));
    }

    /// <summary>
    /// Killing the swarm ends wave 0 while gameFinished is set, so the session must stay at 0. GoOn
    /// then has to bring the wave that was held back, not lose it. Both kits must agree.
    /// </summary>
    [Theory]
    [InlineData("Older")]
    [InlineData("Newer")]
    public void A_wave_that_ends_while_the_squad_is_down_is_followed_after_the_revival(string kit)
    {
        var session = new SceneObject("session").Add<MainScene>();
        Build($"<Level kit=\"{kit}\"><Wave>{Swarm}</Wave><Wave>{OneWasp}</Wave></Level>").Active = true;
        World.Run(1);

        session.gameFinished = true;
        KillFor(1);
        Assert.Equal(0, session.Wave);
        session.GoOn(() => { });
        World.Run(0.5f);

        Assert.Equal(1, session.Wave);
    }

    /// <summary>
    /// Eight living wasps hold the next wave back, four do not. The boss wave is stricter on both
    /// sides: it stays alone on the field, and the swarm after it waits as long as the boss lives.
    /// </summary>
    [Fact]
    public void The_next_wave_comes_beside_the_rest_of_the_last_but_never_beside_a_boss()
    {
        var level = Start($"""<Wave>{Swarm}</Wave><Wave>{Swarm}</Wave><Wave><Boss enemy="BossW1"/></Wave><Wave>{Swarm}</Wave>""");
        World.Run(5);
        Assert.Equal(0, level.currentWave);

        // Leaves four alive, so wave 1 arrives although wave 0 is not cleared.
        Kill(Older.aliveEnemy.Count - 4);
        World.Run(1);
        Assert.Equal(1, level.currentWave);

        while (level.currentWave < 2) KillFor(0.1f);
        World.Run(8);
        Assert.Equal(2, level.currentWave);
        Assert.IsAssignableFrom<IBoss>(Assert.Single(Older.aliveEnemy));
    }

    /// <summary>
    /// One pilot is far fewer than the four wasps that a next wave tolerates, yet it holds the wave
    /// back while the circle of its ring is enabled. Switching that circle off is enough; the pilot
    /// need not die or leave.
    /// </summary>
    [Fact]
    public void Nobody_is_left_behind_who_still_wants_saving()
    {
        var level = Start($"""<Wave><Drop enemy="DriftingPilot" places="0,3"/></Wave><Wave>{OneWasp}</Wave>""");
        World.Run(3);
        Assert.Equal(0, level.currentWave);

        Older.aliveEnemy[0].Object.Child("ring")!.Need<CircleShape>().Enabled = false;
        World.Run(1);
        Assert.Equal(1, level.currentWave);
    }

    /// <summary>
    /// The wall clock jumps 34 seconds while the world does not run. With ten seconds a wave, three
    /// waves are over and wave 3 has about six seconds left: the session goes straight from 0 to 3,
    /// five seconds of running change nothing, and two more bring wave 4.
    /// </summary>
    [Fact]
    public void A_game_that_has_stood_still_meets_its_partner_in_the_wave_that_is_on()
    {
        var (now, waves, announced) = (new DateTime(2026, 3, 4), new List<int>(), new List<int>());
        WallClock.Set(() => now);
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        new SceneObject("session").Add<MainScene>().NextWave += waves.Add;
        var level = Start(string.Concat(Enumerable.Repeat($"""<Wave seconds="10">{OneWasp}</Wave>""", 6)));
        // Unlike the session, this event also reports the waves that were skipped, so 1 and 2
        // appear in its list.
        level.OnStartWave += announced.Add;
        World.Run(1);
        level.NextWaveTime();

        // The clock reads this variable through the lambda, so adding to it moves the clock
        // without a step of the world.
        now += TimeSpan.FromSeconds(34);
        World.Run(1);
        Assert.Equal([0, 3], waves);
        World.Run(4);
        Assert.Equal([0, 3], waves);
        World.Run(2);
        Assert.Equal([0, 3, 4], waves);
        Assert.Equal([0, 1, 2, 3, 4], announced);
    }

    /// <summary>
    /// The waves last 2, 1 and 2 seconds, five in all. Three seconds of play reach wave 1, the ten
    /// seconds on hold must not count, and three more pass the end. Nobody is killed, so victory
    /// comes with both wasps still alive.
    /// </summary>
    [Fact]
    public void Timed_waves_come_by_the_clock_stand_still_in_a_pause_and_end_the_level_whoever_lives()
    {
        var session = new SceneObject("session").Add<MainScene>();
        var level = Start($"""<Wave seconds="2">{OneWasp}</Wave><Wave seconds="1"/><Wave seconds="2">{OneWasp}</Wave>""");

        World.Run(3);
        session.Hold(true);
        World.Run(10);
        session.Hold(false);
        Assert.Equal(1, level.currentWave);
        World.Run(3);

        Assert.Equal((GameStateType.Victory, 2), (level.GameState, Older.aliveEnemy.Count));
    }

    /// <summary>
    /// A wave is one wasp, killed as soon as it is measured, so an entry in the list stands for one
    /// wave. Strength is the wasp's health divided by the first health value of its row: four waves
    /// at twice that value, then four at seven times.
    /// </summary>
    [Fact]
    public void A_feeder_makes_enemies_stronger_by_its_plan_and_begins_again_at_its_end()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.TryPlane));
        _ = Start(
            $"""<Feeder ahead="2"><Stage to="2"><Wave>{OneWasp}</Wave></Stage><Plan stages="1,2" strength="2"/><Plan stages="1,2,9" strength="7"/></Feeder>""");
        var strengths = new List<float>();
        // The time limit ends the loop if the feeder stops sending; the list is then too short and
        // the comparison fails.
        while (strengths.Count < 8 && Time.Now < 10)
        {
            World.Step();
            // Steps in which no wasp has arrived yet are passed over.
            if (Older.aliveEnemy is not [var wasp]) continue;
            strengths.Add((float)wasp.currentHP / BattleContext.EnemyRow(wasp.iDGetData)!.hp[0]);
            Assert.Equal(wasp.maxHP / 100, wasp.score);
            wasp.Die(EnemyKilledBy.Player);
        }

        Assert.Equal([2, 2, 2, 2, 7, 7, 7, 7], strengths);
    }

    /// <summary>
    /// The first plan asks for index 7 of only two stages and gets the beetle's, then for -1 and
    /// gets the wasp's. A plan without a list and a text that is no JSON both fall back to the
    /// order in which the stages stand. The coefficient and the victory are expected in all three
    /// cases.
    /// </summary>
    [Theory]
    [InlineData("""{"miniDatas":[{"difficulty":2,"index":7},{"difficulty":5,"index":-1}]}""", "Beetle Wasp")]
    [InlineData("{\"miniDatas\":null}", "Wasp Beetle")]
    [InlineData("<html>", "Wasp Beetle")]
    public void A_duel_plays_the_plan_of_its_match_and_one_of_its_own_when_that_is_damaged(string plan, string met)
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.pvp));
        WaveCacheManager.Match = new MatchWaves(plan, [2, 3], minTier: 1, minPower: 310);
        var level =
            Start($"""<Feeder match="true" ends="true" ahead="2"><Stage><Wave>{OneWasp}</Wave></Stage><Stage><Wave>"""
                + $"""<Drop enemy="Beetle" places="0,4"/></Wave></Stage></Feeder>""");

        KillFor(3);

        Assert.Equal(met, string.Join(' ', Older.enemyKilled.Keys));
        Assert.Equal((2 * BattleContext.PowerRow(310, 1).pvp_coeff_tier1, GameStateType.Victory), (WaveCacheManager.coeff, level.GameState));
    }

    /// <summary>
    /// This feeder has no end of its own, so the victory comes from the mode. A wave holds one
    /// wasp, so exactly twelve kills means twelve waves and nothing after them.
    /// </summary>
    [Fact]
    public void A_collection_run_is_won_with_its_twelfth_wave()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.ClanWarCollection));
        var level = Start($"<Feeder><Stage><Wave>{OneWasp}</Wave></Stage></Feeder>");

        KillFor(6);

        Assert.Equal((12, GameStateType.Victory), (Older.enemyKilled["Wasp"], level.GameState));
    }

    /// <summary>
    /// The wave written outside the feeders is played first. Difficulty 2 then takes the second
    /// feeder, so the frog is followed by the beetle and the first feeder's wasp is not met.
    /// </summary>
    [Fact]
    public void A_trial_is_fed_by_the_feeder_of_its_difficulty()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Extra) with { TrialDifficulty = 2 });
        _ = Start($"""
            <Wave><Drop enemy="Frog" places="0,4"/></Wave>
            <Feeder ends="true"><Stage><Wave>{OneWasp}</Wave></Stage></Feeder>
            <Feeder ends="true"><Stage><Wave><Drop enemy="Beetle" places="0,4"/></Wave></Stage></Feeder>
            """);

        KillFor(2);

        Assert.Equal(["Frog", "Beetle"], Older.enemyKilled.Keys);
    }

    /// <summary>
    /// With two skies named and the last one held back, only bg3 can be drawn, which makes the
    /// result certain.
    /// </summary>
    [Fact]
    public void A_trials_sky_is_drawn_and_the_last_one_is_a_spare()
    {
        // The sky has to be in the world for the level to change it; ChangeBackground.Instance is
        // read at the end.
        _ = Templates.Spawn("Sky");
        Build($"""<Level kit="Older" skies="bg3 bg5"><Feeder ends="true"><Stage><Wave>{OneWasp}</Wave></Stage></Feeder></Level>""").Active = true;

        KillFor(1.5f);

        Assert.Equal(("bg3_far", true), (ChangeBackground.Instance!.tweenMoveBG[0].Name, Older.enemyKilled.ContainsKey("Wasp")));
    }

    /// <summary>
    /// Eight living wasps keep the first wave going, so its drops have handed out one thing after
    /// 17 seconds. Once the wave is over, the same span must bring nothing.
    /// </summary>
    [Theory]
    [InlineData("Older")]
    [InlineData("Newer")]
    public void A_wave_hands_out_things_by_its_own_clock_until_it_ends(string kit)
    {
        Build($"<Level kit=\"{kit}\"><Wave drops=\"ScarecrowDrops\">{Swarm}</Wave><Wave>{OneWasp}</Wave></Level>").Active = true;

        World.Run(17);
        // Things that went back to the pool can still be children of its holder, so only those
        // that are out are counted.
        Assert.Equal(1, BattlePools.ItemPool.Holder.Children.Count(Pools.IsOut));
        KillFor(1);
        // Clears what came during the first wave, so that anything counted later can only be new.
        BattlePools.ItemPool.DespawnAll();
        World.Run(17);

        Assert.Equal(0, BattlePools.ItemPool.Holder.Children.Count(Pools.IsOut));
    }

    /// <summary>
    /// The first wave has no enemies, but its 20 seconds still count and its drops still come. The
    /// last count is taken at about 47 seconds, well inside the second wave, which has no drops.
    /// </summary>
    [Fact]
    public void A_pause_among_timed_waves_hands_things_out_until_the_next_wave()
    {
        _ = Start($"""<Wave seconds="20" drops="ScarecrowDrops"/><Wave seconds="40">{OneWasp}</Wave>""");

        World.Run(17);
        Assert.Equal(1, BattlePools.ItemPool.Holder.Children.Count(Pools.IsOut));
        BattlePools.ItemPool.DespawnAll();
        World.Run(30);

        Assert.Equal(0, BattlePools.ItemPool.Holder.Children.Count(Pools.IsOut));
    }

    /// <summary>
    /// A boss comes with each third wave, so wave 6 belongs to the second boss. That makes the
    /// first boss beaten with 0 health, the second one left with the stored 123, and the other
    /// three whole.
    /// </summary>
    [Fact]
    public void An_assault_draws_other_bosses_than_last_time_and_remembers_how_far_the_run_is()
    {
        // The level is not switched on, because only its feeder is asked for plans; hence the
        // search among inactive objects.
        var feeder =
            Build("""<Level kit="Older"><Feeder><Stage to="15"><Wave><Boss enemy="BossW1"/></Wave><Wave><Boss enemy="BossW2"/></Wave></Stage>"""
                + """</Feeder></Level>""")
                .GetInChildren<WaveCacheManager>(alsoInactive: true)!;
        WexoCacheGame.SetCurrentWaveBossAssault(6);
        WexoCacheGame.SetCurrentHPBossAssault(123);

        // The second draw must differ from the first at every position, and it is the one the
        // stored run holds afterwards.
        var (first, second) = (BossesOf(feeder.GetRandomZigZagBossAssault()), BossesOf(feeder.GetRandomZigZagBossAssault()));

        var bosses = DataBossAssault.CreateFromData(WexoCacheGame.GetDataBossAssault())!.miniDataBossAssaults;
        // Runs before the checks, so a failing one leaves no stored run behind for other tests.
        WexoCacheGame.ClearDataBossAssaultInDay();
        Assert.All(first.Zip(second), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Equal(second, bosses.Select(boss => boss.indexBoss));
        Assert.Equal([0, 123, bosses[2].maxHp, bosses[3].maxHp, bosses[4].maxHp], bosses.Select(boss => boss.currentHp));
        Assert.All(bosses, boss => Assert.True(boss.startHp > 0));

        static int[] BossesOf(string plan) =>
            [.. DataForLevel.CreateFromData(plan).miniDatas.Where(wave => wave.difficulty % 3 == 0).Select(wave => wave.index)];
    }

    /// <summary>
    /// Plays past wave 100 to see that the level neither dries up nor piles up: of more than a
    /// hundred waves, only five to eight may remain as objects. The coefficient at wave 104 is that
    /// of row 100 plus 20.
    /// </summary>
    [Fact]
    public void The_endless_level_keeps_coming_and_clears_away_what_it_has_played()
    {
        var level = Levels.Build("Endless")!;
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.EndLess));
        level.Active = true;
        var waves = level.Need<Older>();

        while (waves.currentWave < 104 && Time.Now < 2000)
        {
            KillFor(0.1f);
            // Turns that still have enemies to bring would keep the wave going, so they are told
            // to give up. The copy allows the list to change meanwhile.
            foreach (var turn in (waves.GetCurrentWave() as WaveManager)?.ActiveTurns.ToArray() ?? []) turn.GiveUp();
        }
        World.Step();

        Assert.Equal(104, waves.currentWave);
        Assert.InRange(level.GetAll<WaveManager>().Count, 5, 8);
        Assert.Equal(DataCoefficientEnemyEndlessSheetSource.Get(100).coeff + 20, waves.waveCacheManager!.GetCurCoeff());
    }

    [Fact]
    public void Every_level_and_file_of_calls_with_a_name_of_its_own_is_without_mistakes()
    {
        var files = Assets.PathsOf(".xml")
            .Where(path => Levels.NumberOf(Path.GetFileNameWithoutExtension(path)) == 0 && TemplateNode.Read(path).Name is "Level" or "Calls").ToArray();

        // Without this, a search that finds no file would pass, since a check over an empty list
        // succeeds.
        Assert.NotEmpty(files);
        // Build itself fails on a mistake, so building is the whole check.
        Assert.All(files, path => Build(File.ReadAllText(path)));
    }

    [Fact]
    public void Every_file_of_calls_that_a_template_names_is_there()
    {
        var named = Assets.PathsOf(".xml").SelectMany(path => Named(TemplateNode.Read(path))).ToArray();

        Assert.NotEmpty(named);
        Assert.All(named, name => Assert.NotEmpty(Levels.BuildCalls(name).Children));

        // A Summons node gives the name it calls and is not searched further; other nodes hand on
        // what their children give.
        static IEnumerable<string> Named(TemplateNode node) => node.Name == nameof(Summons) ? [node["Calls"] ?? ""] : node.Children.SelectMany(Named);
    }

    /// <summary>
    /// Returns the level without switching it on, so the caller can still prepare the session or
    /// the flight. OlderTurnTests builds its levels here too.
    /// </summary>
    internal static SceneObject Build(string xml)
    {
        var (level, mistakes) = LevelBuilder.Build("Test", xml, Difficulty.Normal);
        Assert.Empty(mistakes);
        return level;
    }

    private static Older Start(string inside)
    {
        var level = Build($"<Level kit=\"Older\">{inside}</Level>");
        // Must come before the search below, which does not ask for inactive objects.
        level.Active = true;
        return level.GetInChildren<Older>()!;
    }

    /// <summary>
    /// Works on a copy, because a death takes the enemy out of the list being walked. A count of
    /// zero or less kills nobody.
    /// </summary>
    private static void Kill(int count)
    {
        foreach (var enemy in LevelManager.Instance!.AliveEnemy.Take(count).ToArray()) enemy.Die(EnemyKilledBy.Player);
    }

    /// <summary>
    /// Kills first and steps afterwards, so enemies that arrive in the last step are still alive
    /// when it returns.
    /// </summary>
    private static void KillFor(float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end; World.Step())
            foreach (var enemy in LevelManager.Instance!.AliveEnemy.ToArray()) enemy.Die(EnemyKilledBy.Player);
    }
}
