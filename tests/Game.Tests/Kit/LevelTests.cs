/*
 * Plays levels made in code and checks when turns, waves and the whole level end. NewLevel takes
 * its waves as pairs of a warning time and a list of turns; Three and Placed make the turns, and
 * Kill and KillAll beat the enemies. The tests cover the plain course of a level, enemies and
 * turns that vanish in unusual ways, and the Overlap component, which brings the next turn or wave
 * early. Timing matters throughout: a short run after each change gives the level time to notice
 * it.
 */
namespace Quorvel.Game.Tests.Kit;

public sealed class LevelTests : BattleTest
{
    [Fact]
    public void A_level_is_won_when_all_waves_passed_and_nobody_is_left()
    {
        var level = NewLevel((2, [Three(), Three()]), (0, [Three()]));
        World.Run(1.5);
        // The first wave warns for 2 seconds, so at 1.5 nobody has come yet.
        Assert.Equal(WaveState.Warning, level.CurrentSequenceWave.State);
        World.Run(2);
        Assert.Equal(6, level.AliveEnemy.Count);
        // The last three digits number the enemy within its turn and the three before them the
        // turn. Both turns run side by side, so the ids are sorted before they are compared.
        Assert.Equal([1001001, 1001002, 1001003, 1002001, 1002002, 1002003], level.AliveEnemy.Select(one => one.LevelUID).Order());

        KillAll(level);
        World.Run(1);
        Assert.Equal((1, LevelState.Started), (level.CurrentSequenceWaveIndex, level.State));
        KillAll(level);
        World.Run(0.1);
        // Nine enemies were beaten, which makes 5 points for each.
        Assert.Equal((LevelState.Victory, 45L), (level.State, level.Score));
        Assert.Equal(9, level.EnemyKilled["Dummy"]);
    }

    [Theory]
    [InlineData("ignored")]
    [InlineData("put away")]
    [InlineData("destroyed")]
    [InlineData("turn switched off")]
    [InlineData("wave switched off")]
    public void A_level_never_hangs(string what)
    {
        var turn = Three();
        // In the cases where the enemies stay, this limit is what ends the turn; the 5 seconds
        // below are long enough for it to pass.
        turn.timeToEnd = 3;
        var level = NewLevel((0, [turn]), (0, [Three()]));
        World.Run(1);
        // The copy is needed because putting away or destroying an enemy changes the list during
        // the loop.
        foreach (var enemy in level.AliveEnemy.ToArray())
        {
            if (what == "put away") BattlePools.EnemyPool.Despawn(enemy.Object);
            if (what == "destroyed") enemy.Object.Destroy();
        }
        if (what == "turn switched off") turn.Object.Active = false;
        if (what == "wave switched off") turn.Object.Parent!.Active = false;
        World.Run(5);
        Assert.Equal(1, level.CurrentSequenceWaveIndex);
        World.Run(5);
        KillAll(level);
        World.Run(0.1);
        Assert.Equal(LevelState.Victory, level.State);
    }

    [Fact]
    public void A_wave_without_an_end_does_not_wait_for_who_was_switched_off()
    {
        var level = NewLevel((0, [Three()]), (0, [Three()]));
        World.Run(1);
        // These turns have no end time, so the wave can go on only if enemies that are switched
        // off no longer count as present.
        foreach (var enemy in level.AliveEnemy.ToArray()) enemy.Object.Active = false;
        World.Run(1);
        Assert.Equal(1, level.CurrentSequenceWaveIndex);
    }

    [Fact]
    public void Who_is_left_of_a_turns_earlier_start_does_not_end_its_next_one()
    {
        var turn = Three();
        turn.timeToBegin = -1;
        // The free turn waits for StartTurn. The ordinary turn next to it keeps the level from
        // being won at once with nothing to wait for.
        _ = NewLevel((0, [turn, Three()]));
        turn.StartTurn();
        World.Run(1);
        var left = turn.GetAliveEnemy();
        turn.EndTurn();
        turn.StartTurn();
        World.Run(1);

        foreach (var enemy in left) enemy.Die(EnemyKilledBy.Player);

        // The three who died belonged to the first start, so the second one must still count all
        // of its own.
        Assert.Equal((3, true, 3), (left.Count, turn.IsRunning, turn.EnemyRemain));
    }

    [Fact]
    public void Ignored_enemies_fly_off_without_a_score()
    {
        var turn = Three();
        turn.timeToEnd = 2;
        var level = NewLevel((0, [turn]));
        World.Run(15);
        Assert.Equal((LevelState.Victory, 0L), (level.State, level.Score));
        // Enemies that flew off must also be back in the pool, or they would pile up from level to
        // level.
        Assert.Equal(0, BattlePools.EnemyPool.OutCount);
    }

    [Fact]
    public void A_turn_that_cannot_bring_anybody_ends_at_once()
    {
        // One turn has a negative interval and two have no enemy. Each reports one error and ends,
        // so the wave is not held up.
        var level = NewLevel((0,
            [new SpawnByNumber { enemy = Template<Dummy>(), number = 2, timeToNextEnemy = -1 }, new SpawnByNumberExtend(), new SpawnByNumber()]));
        World.Run(0.5);
        Assert.Equal(LevelState.Victory, level.State);
        Assert.Equal(3, Errors.Count);
    }

    [Fact]
    public void Whoever_is_beaten_early_does_not_leave_the_screen_empty_until_the_next_turn_is_due()
    {
        var (second, third) = (Three(), Three());
        (second.timeToBegin, third.timeToBegin) = (20, 30);
        var level = NewLevel((0, [Three(), second, third]));
        level.Object.Add<Overlap>();
        World.Run(5);
        Assert.Equal((3, false), (level.AliveEnemy.Count, second.IsRunning));

        // Beaten at 5 seconds, the enemies make room for the second turn, which was due at 20. The
        // third must stay back, as only one turn is brought forward at a time.
        KillAll(level);
        World.Run(1);
        Assert.Equal((3, true, false), (level.AliveEnemy.Count, second.IsRunning, third.IsRunning));

        // Its own time passes without a second start.
        World.Run(17);
        // By now 23 seconds have passed: more than the 20 of the second turn, less than the 30 of
        // the third.
        Assert.Equal((3, false), (level.AliveEnemy.Count, third.IsRunning));
    }

    [Fact]
    public void Two_stragglers_hold_up_neither_the_next_turn_nor_the_next_wave()
    {
        var (first, second, third) = (Three(), Three(), Three());
        (first.number, second.timeToBegin) = (5, 20);
        var level = NewLevel((0, [first, second]), (0, [third]));
        level.Object.Add<Overlap>().Few = 2;
        World.Run(2);
        Assert.Equal((5, false), (level.AliveEnemy.Count, second.IsRunning));

        // Three of five beaten leaves two, which is the limit set by Few. The next three enemies
        // then make five again, here from the next turn and below from the next wave.
        Kill(level, 3);
        World.Run(1);
        Assert.Equal((5, true, 0), (level.AliveEnemy.Count, second.IsRunning, level.CurrentSequenceWaveIndex));

        Kill(level, 3);
        World.Run(1);
        Assert.Equal((5, 1), (level.AliveEnemy.Count, level.CurrentSequenceWaveIndex));

        KillAll(level);
        World.Run(0.1);
        Assert.Equal(LevelState.Victory, level.State);
    }

    [Fact]
    public void A_boss_is_announced_while_half_of_the_last_wave_fights_and_then_has_the_field_to_himself()
    {
        var level = NewLevel((0, [Placed("Wasp", 6)]), (0, [Placed("BossW1", 1)]));
        level.Object.Add<Overlap>().Few = 2;
        World.Run(1);
        Assert.Equal((6, 0), (level.AliveEnemy.Count, level.CurrentSequenceWaveIndex));

        foreach (var wasp in level.AliveEnemy.Take(3).ToArray()) wasp.Die(EnemyKilledBy.Player);
        World.Run(1);
        // Three wasps are left, more than Few allows, yet the next wave has begun: half is enough
        // when a boss is next. The fourth enemy is the boss.
        Assert.Equal((4, 1), (level.AliveEnemy.Count, level.CurrentSequenceWaveIndex));

        World.Run(6);
        Assert.IsAssignableFrom<IBoss>(Assert.Single(level.AliveEnemy));
    }

    [Fact]
    public void A_boss_waits_as_long_as_somebody_wants_saving()
    {
        var level = NewLevel((0, [Placed("XmasSanta", 1)]), (0, [Placed("BossW1", 1)]));
        level.Object.Add<Overlap>().Few = 2;
        // One enemy alone would be few enough to let the next wave in, but this one can still be
        // saved and so holds the boss back.
        World.Run(12);
        Assert.False(IStray.Of(Assert.Single(level.AliveEnemy))!.isSaved);

        level.AliveEnemy[0].Object.Destroy();
        World.Run(7);
        Assert.IsAssignableFrom<IBoss>(Assert.Single(level.AliveEnemy));
    }

    [Fact]
    public void Who_stands_about_at_the_end_flies_off_and_is_not_held_against_the_player()
    {
        var level = NewLevel((0, [new SpawnByPosition { enemy = Templates.Get("Wasp").Need<BaseEnemy>(), position = [new(0, 4)] }]));
        level.Object.Add<Overlap>().Few = 2;
        EnemyTally.Begin();
        World.Run(5);
        // Nobody beats the wasp, so it must leave by itself; the tally then counts it as excused.
        Assert.Equal((LevelState.Victory, 1), (level.State, EnemyTally.Current.Excused));
    }

    [Fact]
    public void A_hazard_takes_no_hit_draws_no_fire_and_never_holds_the_level_up()
    {
        var level = NewLevel((0, [new SpawnByPosition { enemy = Templates.Get("Boulder").Need<BaseEnemy>(), position = [new(0, 4)] }]));
        World.Run(1);
        var rock = level.AliveEnemy[0];
        var health = rock.currentHP;
        rock.Object.Need<EnemyCollisionBase>().TakeDamage(new BulletDataBase().Fill(100000, 100000));
        // A hit far above its health changes nothing, and the rock is not among the targets that
        // can be aimed at.
        Assert.Equal((health, 0), (rock.currentHP, BattleTargets.Enemies.Count));

        // Nothing moves it here: after a while in view it counts as stuck.
        World.Run(5);
        Assert.Equal((LevelState.Victory, 0L), (level.State, level.Score));
    }

    [Fact]
    public void A_wave_leaves_turns_alone_that_other_code_starts()
    {
        var free = Three();
        free.timeToBegin = -1;
        var level = NewLevel((0, [free]));
        World.Run(0.5);
        Assert.Equal(LevelState.Victory, level.State);
        Assert.Empty(level.EnemySpawned);
    }

    private static SpawnByNumber Three() => new() { enemy = Template<Dummy>(), number = 3, timeToNextEnemy = 0.1f };

    /// <summary>
    /// Places the enemies one unit apart at height 4. The halving is done in whole numbers, so six
    /// of them stand from -3 to 2 and a single one stands at 0.
    /// </summary>
    private static SpawnByPosition Placed(string template, int count) =>
        new()
        {
            enemy = Templates.Get(template).Need<BaseEnemy>(), timeToNextEnemy = 0.1f,
            position = [.. Enumerable.Range(0, count).Select(i => new Vector2(i - count / 2, 4))],
        };

    private static void KillAll(LevelManager level) => Kill(level, level.AliveEnemy.Count);

    /// <summary>
    /// Works on a copy, because a beaten enemy leaves AliveEnemy during the loop. Those first in
    /// the list are hit first, so stragglers of an earlier turn can go before newcomers.
    /// </summary>
    private static void Kill(LevelManager level, int count)
    {
        foreach (var enemy in level.AliveEnemy.Take(count).ToArray()) enemy.OnTakeDamage(10);
    }
}
