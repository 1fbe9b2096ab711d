/*
 * Spawns enemies from the pool, hurts or slows them and checks their health, state and movement
 * after measured stretches of world time. Spawn begins the battle state and restarts the enemy, so
 * tests start from a living one. Damage arrives in two ways: Fire sends a real bullet that has to
 * collide, while Hit and the direct TakeDamage calls skip the flight and test only what the damage
 * does.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class EnemyHitTests : GameTest
{
    [Fact]
    public void A_bullet_hurts_is_used_up_and_the_last_one_kills()
    {
        var enemy = Spawn("Wasp");
        var health = enemy.currentHP;
        var bullet = Fire(health - 1);
        World.Run(0.1);
        Assert.Equal((1, false), (enemy.currentHP, bullet.ActiveInTree));

        Fire(1);
        World.Run(0.1);
        Assert.Equal(EnemyState.InPool, enemy.State);
    }

    [Fact]
    public void A_frog_takes_its_neighbours_with_it()
    {
        // One neighbour stands 0.9 away and the other 3. The frog lingers after its fatal hit: at
        // 0.3 s it is still Started, by 0.9 s the near wasp is gone but the frog and the far wasp
        // are not, and by 1.4 s the frog is in the pool.
        var (frog, near, far) = (Spawn("Frog"), Spawn("Wasp", 0.9f), Spawn("Wasp", 3));
        Hit(frog, frog.maxHP);
        World.Run(0.3);
        Assert.Equal(EnemyState.Started, frog.State);
        World.Run(0.6);
        Assert.Equal((EnemyState.Started, EnemyState.InPool, EnemyState.Started), (frog.State, near.State, far.State));
        World.Run(0.5);
        Assert.Equal(EnemyState.InPool, frog.State);
    }

    [Fact]
    public void A_second_slow_changes_nothing_and_the_speed_comes_back()
    {
        var enemy = Spawn("Beetle");
        enemy.Get<EnemyHabits>()!.StopsToShoot = false;
        enemy.SetPath(Templates.Read("Line", """<Object><WaypointPath Points="0,0 0,-8" Kind="Straight"/></Object>""").Need<WaypointPath>());
        enemy.SlowSpeed(1, 0.5f);
        // This slow must be ignored while the first runs; if it counted, its 9 seconds would still
        // hold the speed down at the check after one second.
        enemy.SlowSpeed(9, 0.1f);
        // A new speed given during a slow must wait: the enemy still moves at 0.5, then takes up 4
        // once the slow ends, not the speed it had before.
        enemy.ChangeSpeedNew(4);
        Assert.Equal(0.5f, Speed(), 0.01f);
        World.Run(1);
        Assert.Equal(4, Speed(), 0.01f);
        enemy.SlowSpeed(0.5f, 0.5f);
        World.Run(0.6);
        Assert.Equal(4, Speed(), 0.01f);

        float Speed()
        {
            // Measuring moves the world on by one step, so each call also uses up a little of any
            // slow in progress.
            var before = enemy.Object.Position;
            World.Step();
            return Vector2.Distance(before, enemy.Object.Position) / Time.StepSeconds;
        }
    }

    [Fact]
    public void Who_was_frozen_on_the_way_into_a_circle_goes_round_no_faster_for_it()
    {
        var (level, _) = LevelBuilder.Build("Test", """
            <Level><Wave><Circle enemies="Wasp:1" over="ToCircle" around="Circle" middle="0,4" speed="5" speedAround="3"/></Wave></Level>
            """, Difficulty.Normal);
        level.Need<Overlap>().Few = 0; // nobody is sent off
        level.Active = true;
        World.Run(1.6);
        var wasp = (EnemyAction2017)LevelManager.Instance!.AliveEnemy[0];
        // Slowed to 0.4 for 2 seconds while still on the way in at speed 5, the wasp does 2.
        wasp.SlowDown(0.4f, 2);
        World.Run(1.8);
        // At 1.8 s the slow still holds although the path is now the closed circle. When it ends,
        // the speed must become the circle's 3, not the 5 remembered from the way in.
        Assert.Equal((true, 2f), (wasp.M_SplineMove.Path!.Closed, wasp.M_SplineMove.Speed));
        World.Run(0.4);
        Assert.Equal(3, wasp.M_SplineMove.Speed);
    }

    [Theory]
    [InlineData(BulletDataBase.TypeForte.None, 100)]
    [InlineData(BulletDataBase.TypeForte.Forte1, 400)] // the first hit of the ship's own guns
    [InlineData(BulletDataBase.TypeForte.Forte5, 115)] // alone on the screen
    public void A_pilots_forte_adds_to_the_hit(BulletDataBase.TypeForte forte, long expected)
    {
        var enemy = Spawn("Beetle");
        World.Run(0.1);
        var hit = new BulletDataBase(100) { typeForte = forte, typeGunPlayer = TypeGunPlayerShotBulletHell.AircraftMainPower };
        enemy.Get<EnemyCollisionBase>()!.TakeDamage(hit);
        Assert.Equal(expected, enemy.maxHP - enemy.currentHP);
    }

    [Fact]
    public void A_partners_shots_leave_the_first_hit_to_the_player()
    {
        var enemy = Spawn("Beetle");
        World.Run(0.1);
        BulletDataBase.PilotForte = (BulletDataBase.TypeForte.Forte1, 0);
        // Power 0 stands for the partner's shot. It must not use up the first-hit bonus, so the
        // following 100 still does 400.
        foreach (var power in (int[])[0, 100])
            enemy.Get<EnemyCollisionBase>()!.TakeDamage(new BulletDataBase(power) { typeGunPlayer = TypeGunPlayerShotBulletHell.AircraftMainPower });
        // This static value is put back before the assertion, since a failed assertion would
        // otherwise leave the forte set for later tests.
        BulletDataBase.PilotForte = (BulletDataBase.TypeForte.None, 0);
        Assert.Equal(400, enemy.maxHP - enemy.currentHP);
    }

    [Fact]
    public void A_snake_beyond_the_border_comes_back()
    {
        Templates.Spawn("DeadZones");
        var head = (APartOfSnake)Spawn("SnakePart");
        head.Object.Position = new Vector2(-6.7f, 5);
        head.OpenEye();
        World.Run(2.5);
        Assert.True(head.State == EnemyState.Started && View.Holds(head.Object.Position), $"{head.State} at {head.Object.Position}");
    }

    [Fact]
    public void A_snake_cut_in_the_middle_goes_on_as_two()
    {
        var snake = new APartOfSnake[5];
        for (var i = 0; i < snake.Length; i++)
        {
            snake[i] = (APartOfSnake)Spawn("SnakePart");
            // Links must run both ways, because a cut has to reach the part in front as well as
            // the one behind.
            if (i > 0) (snake[i].beforeMe, snake[i - 1].afterMe) = (snake[i - 1], snake[i]);
            snake[i].canTakeDamage = true;
        }
        snake[0].OpenEye();
        Crawl(2);
        Assert.InRange(Vector2.Distance(snake[1].Object.Position, snake[0].Object.Position), 0.3f, 1.2f);

        Hit(snake[2], snake[2].maxHP);
        Crawl(2);
        // With part 2 dead, part 3 turns from body to head, while part 1 stays a body and shows
        // its tail as the new end of the front half.
        Assert.Equal(["enemy_snake_head", "enemy_snake_body", "enemy_snake_head"], new[] { 0, 1, 3 }.Select(i => snake[i].bodySprite.Name));
        Assert.Equal([false, true], snake[..2].Select(part => part.tail.Object.Active));
        Assert.True(Vector2.Distance(snake[3].Object.Position, snake[1].Object.Position) > 0.5f);

        void Crawl(int seconds)
        {
            for (var step = 0; step < seconds * 60; step++)
            {
                World.Step();
                // Parts are moved by hand after every world step, from front to back, leaving out
                // those already in the pool.
                foreach (var part in snake)
                    if (part.State != EnemyState.InPool) part.UpdateTransform();
            }
        }
    }

    [Theory]
    [InlineData("Beetle", true)]
    [InlineData("SnakePart", false)]
    public void Frost_and_fire_take_hold_of_all_but_snakes(string kind, bool takeHold)
    {
        var enemy = Spawn(kind);
        enemy.isTakeDamage = true;
        var hit = new BulletDataBase(1);
        hit.SetDataSpecialDmg(new SpecialDamage
        {
            rateSlowEnemy = 100, percentValueSlowEnemy = 50, timeSlowEnemy = 1, rateBurnEnemy = 100, percentBurnByHP = 20, timeBurnEnemy = 2
        });
        enemy.Get<EnemyCollisionBase>()!.TakeDamage(hit);
        World.Run(0.1);
        // The hit itself takes 1, so only health below maxHP - 1 proves that the burn did damage
        // too. Both rates are 100, which leaves nothing to chance.
        Assert.Equal((takeHold, takeHold), (enemy.isSlow, enemy.currentHP < enemy.maxHP - 1));
    }

    private static EnemyAction2017 Spawn(string kind, float x = 0)
    {
        BattleState.Begin();
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(x, 3)).Need<EnemyAction2017>();
        enemy.Restart();
        World.Run(0.05);
        return enemy;
    }

    private static void Hit(EnemyAction2017 enemy, long power) => enemy.Get<EnemyCollisionBase>()!.TakeDamage(new BulletDataBase(power));

    private static SceneObject Fire(long power)
    {
        // The bullet starts at (0, 3), the spot where Spawn puts an enemy by default, so it hits
        // within a few steps.
        var bullet = BrxObjectPool.instance!.GetBullet(Templates.Get("ShotMain"), new Vector2(0, 3))!;
        bullet.Get<BulletPlayerValue>()!.SetValueStart(null, new BulletDataBase(power), null, TypeGunPlayerShotBulletHell.AircraftMainPower);
        return bullet.Object;
    }
}
