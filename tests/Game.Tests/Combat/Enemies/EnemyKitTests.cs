/*
 * Checks single enemies on the simulated clock: how they drop coins and items, count towards a
 * level, fly their paths, fire, and get their damage and health values. A test sets the flight
 * and, where coins are shared out, the session's totalEnemy before any enemy dies, then runs the
 * world and reads what is left in the shared pools, the tally or the enemy itself. Enemies come
 * through one chain of helpers: Bring spawns and restarts, Spawn narrows the type, and Carry adds
 * a purse.
 */
using Quorvel.Game.Combat;
using Quorvel.Game.Flow;

namespace Quorvel.Game.Tests;

public class EnemyKitTests : GameTest
{
    /// <summary>
    /// xUnit builds a new instance for every test, so each one begins its own battle before its
    /// first line runs.
    /// </summary>
    public EnemyKitTests() => BattleState.Begin();

    [Fact]
    public void The_boss_gets_what_the_others_leave_of_the_coins_who_share_two_thirds()
    {
        // The level has to be chosen before anyone dies: the same 40 wasps share the whole purse
        // in the extra campaign of this level, as another test here shows.
        Flight.Choose(Flight.Current with { Level = 7 });
        // Forty wasps and the boss make 41, the count by which the purse is divided.
        new SceneObject("session").Add<MainScene>().totalEnemy = 41;
        for (var i = 0; i < 40; i++) Carry("Wasp", 690).Die(EnemyKilledBy.Player);
        // Two thirds of 690 are 460, or 11.5 for each of 40 wasps. If every share were cut to 11
        // the sum would be 440, hence the lower bound.
        Assert.InRange(EnemyTally.Current.coinDropCache, 440, 460);
        ((Bosses.BossAction)Carry("BossW1", 690)).DropItem();
        // The pool's holder may also keep items that are out of play, so the inactive ones are
        // left out. OfType then drops the nulls of items that are not coins.
        var coins = BattlePools.ItemPool.Holder.Children.Where(item => item.ActiveInTree).Select(item => item.Get<PuMonoCoinData>()).OfType<PuMonoCoinData>()
            .ToList();
        // The sum is exact although the wasps' shares are not: the boss pays 690 less whatever
        // they really dropped, so their rounding is never lost. His part is large enough to bring
        // the biggest diamond.
        Assert.Equal((690, "ItemCoinDiamondBig"), (coins.Sum(coin => coin.Worth), coins.MaxBy(coin => coin.Worth)!.Object.Name));
    }

    [Fact]
    public void A_rulers_treasure_flies_to_the_purse_and_pays_what_he_drops()
    {
        Flight.Choose(Flight.Current with { Level = 7 });
        // With a total of one the boss has nobody to share with, so the whole 690 is his.
        new SceneObject("session").Add<MainScene>().totalEnemy = 1;
        ((Bosses.BossAction)Carry("BossW1", 690)).BeginDeath(EnemyKilledBy.Player);
        World.Run(2.2);
        // At 2.2 s the tally already holds the full sum while 28 pieces are still in play, so the
        // payment does not wait for the last of them to land.
        Assert.Equal((28, 690), (Pieces(), EnemyTally.Current.coinDropCache));
        World.Run(3);
        Assert.Equal(0, Pieces());

        // Pieces are pooled and outlive their flight, so only those in play are counted.
        static int Pieces() => BattlePools.ExplosionPool.Holder.GetAll<TreasurePiece>().Count(piece => piece.InPlay);
    }

    /// <summary>
    /// What the chosen coins cannot make up is not paid: 4 falls as one coin of 3, 9 as one of 8,
    /// and 19 as 10 and 8, which is 18. A value of 3 still falls as three single coins.
    /// </summary>
    [Theory]
    [InlineData(3, "1 1 1")]
    [InlineData(4, "3")]
    [InlineData(9, "8")]
    [InlineData(19, "10 8")]
    public void A_value_falls_as_coins_of_four_kinds(int value, string worths)
    {
        // A rate of 100 and equal bounds take chance out of whether and how much is dropped.
        var drops = (EnemyDropItem)new SceneObject("enemy").Add(new EnemyDropItem { rateDropCoin = 100, valueDropMin = value, valueDropMax = value });
        drops.Drop();
        Assert.Equal(worths, string.Join(' ', BattlePools.ItemPool.Holder.GetAll<PuMonoCoinData>().Select(coin => coin.Worth)));
    }

    [Fact]
    public void The_extra_level_beside_a_boss_level_keeps_no_coins_for_a_boss()
    {
        // Same level number as in the boss test, but in the extra campaign. Here the 40 enemies
        // get all 690 and not two thirds of it.
        Flight.Choose(Flight.Current with { Level = 7, Campaign = GameContext.LevelCampaignMode.Extra });
        new SceneObject("session").Add<MainScene>().totalEnemy = 40;
        for (var i = 0; i < 40; i++) Carry("Wasp", 690).Die(EnemyKilledBy.Player);
        // 690 shared by 40 is 17.25 each. Rounded up to 18 that makes 720, rounded down to 17 it
        // makes 680, so the range allows for either and still excludes the 460 of a boss level.
        Assert.InRange(EnemyTally.Current.coinDropCache, 660, 720);
    }

    [Fact]
    public void A_rich_kill_spills_all_its_worth_in_few_coins()
    {
        var drops = (EnemyDropItem)new SceneObject("enemy").Add(new EnemyDropItem { rateDropCoin = 100, valueDropMin = 190, valueDropMax = 190 });
        drops.Drop();
        var coins = BattlePools.ItemPool.Holder.GetAll<PuMonoCoinData>();
        // At most one of the 190 may be lost in changing the value into coins.
        Assert.InRange(coins.Sum(coin => coin.Worth), 189, 190);
        Assert.InRange(coins.Count(), 5, 13);
    }

    [Fact]
    public void Where_many_coins_lie_a_kill_leaves_few_that_are_worth_as_much()
    {
        // Nothing is collected between the kills, so the coins pile up and later drops meet a
        // field that is already full.
        for (var kills = 1; kills <= 20; kills++)
            ((EnemyDropItem)new SceneObject("enemy").Add(new EnemyDropItem { rateDropCoin = 100, valueDropMin = 190, valueDropMax = 190 })).Drop();
        var coins = BattlePools.ItemPool.Holder.GetAll<PuMonoCoinData>();
        Assert.InRange(coins.Sum(coin => coin.Worth), 20 * 189, 20 * 190);
        // 85 coins from 20 kills are 4.25 a kill, fewer than the 5 that a lone kill of the same
        // worth leaves at the least. The worth per kill stays at 189 to 190.
        Assert.InRange(coins.Count(), 20, 85);
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(0, 0)]
    public void The_days_limit_of_gold_ends_no_run_that_began_below_it(int leftBefore, int dropped)
    {
        // The day's count must be set before the battle begins again, because what is left at that
        // moment decides for the whole run. With 1 left the later drop of 3 counts in full; with 0
        // left nothing does.
        WexoCacheGame.SetCoinLimitDay(GameContext.GoldLimitToday - leftBefore);
        BattleState.Begin();
        // As a run that saves its gold after every wave.
        WexoCacheGame.SetCoinLimitDay(GameContext.GoldLimitToday);
        ((EnemyDropItem)new SceneObject("enemy").Add(new EnemyDropItem { rateDropCoin = 100, valueDropMin = 3, valueDropMax = 3 })).Drop();
        Assert.Equal(dropped, EnemyTally.Current.coinDropCache);
    }

    [Fact]
    public void An_event_item_that_is_shed_below_the_field_comes_down_from_above()
    {
        // The lion sheds its item at a height of -12, and the item must still be in play a second
        // later.
        var lion = new SceneObject("lion") { Position = new Vector2(0, -12) };
        ((EnemyDropItem)lion.Add(new EnemyDropItem())).DropItemEventLowHP();
        World.Run(1);
        Assert.Single(BattlePools.ItemPool.Holder.Children, item => item.ActiveInTree);
    }

    [Fact]
    public void Shots_are_spent_below_the_upper_edge_so_that_enemies_are_seen_before_they_are_hit()
    {
        _ = Templates.Spawn("DeadZones");
        // Two shots half a unit apart: after 0.05 s the one at 7.5 is gone and the one at 7 still
        // flies, which puts the limit between them.
        var shots = Array.ConvertAll([7.5f, 7], height => Templates.Spawn("ShotMain", at: new Vector2(0, height)));
        World.Run(0.05f);
        Assert.Equal([false, true], shots.Select(shot => shot.Active));
    }

    [Theory]
    [InlineData("Enemy", true, 1, 0)]
    [InlineData("Enemy", false, 0, 1)]
    [InlineData("Hazzard", true, 0, 1)]
    public void Who_flies_off_counts_against_the_player_unless_nobody_had_to_kill_it(string tag, bool isCountDie, int killable, int passed)
    {
        var session = new SceneObject("session").Add<MainScene>();
        // The tag and the flag are changed after the spawn, so they overrule what the template and
        // the restart have set.
        var (enemy, resets) = (Spawn("Wasp"), 0);
        (enemy.Object.Tag, enemy.isCountDie, enemy.actionResetDataWhenDie) = (tag, isCountDie, () => resets++);
        enemy.Die(EnemyKilledBy.DeadZone);
        // A second death of the same life must change nothing. The single reset and the counts
        // below would show it if it did.
        enemy.Die(EnemyKilledBy.DeadZone);
        // Only an enemy with the tag "Enemy" that counts when it dies goes into totalEnemyCanDie;
        // the other two cases go towards passing the level. None of them is a kill, so
        // numEnemyKilled stays 0.
        Assert.Equal((killable, passed, 0, 1), (session.totalEnemyCanDie, session.NumEnemyKilledToPassLevel, session.numEnemyKilled, resets));
    }

    [Fact]
    public void Paths_stand_where_they_are_meant_to()
    {
        // The path's object stands at (2, 5) and its points are relative to it, so the flight ends
        // at (2, 5) + (0, -1) = (2, 4).
        var path = Templates.Read("Line", """<Object at="2,5"><WaypointPath Points="0,0 0,-1" Kind="Straight"/></Object>""").Need<WaypointPath>();
        var enemy = Spawn("Wasp");
        enemy.SetNextPathNew(path, Ease.Linear);
        World.Run(4);
        Assert.Equal(new Vector2(2, 4), enemy.Object.Position);
        (enemy.newPath_Loop, enemy.posStartPathLoop) = (path, new Vector2(-2, 3));
        // The same path now starts from posStartPathLoop and not from its own place: (-2, 3) + (0,
        // -1) = (-2, 2).
        enemy.SetNextPath();
        World.Run(4);
        Assert.Equal(new Vector2(-2, 2), enemy.Object.Position);
        var loop = Templates.Read("Loop", """<Object><WaypointPath Points="0,0 1,0 1,1"/></Object>""").Need<WaypointPath>();
        enemy.SetPathInPathLoop(path, 5, loop, 2, Ease.Linear, Ease.Linear, true, true, isClosePathLoop: true, 99, new Vector2(0, 6));
        // Three seconds are enough to finish the short first path, so the spline move must by now
        // be on the loop, with its three points, closed, at speed 2.
        World.Run(3);
        Assert.Equal((3, true, 2f), (enemy.M_SplineMove.Path!.Points.Length, enemy.M_SplineMove.Path.Closed, enemy.M_SplineMove.Speed));
    }

    [Theory]
    [InlineData("Anybody", "")]
    [InlineData("Enemy1Elite_BoSungMay", "OrbOrange 0.4, OrbViolet 0.4")]
    [InlineData("Enemy2Normal_Ruoi", "OrbOrange 0.4")]
    [InlineData("EnemyMeteor", "OrbOrange 0, OrbViolet 0")]
    [InlineData("EnemyCrab", "OrbOrange 0.6, OrbViolet 0.6")]
    [InlineData("EnemyBigBug1", "OrbOrange 0.8, OrbViolet 1.8")]
    public void Each_kind_fires_at_its_own_step(string kind, string shots)
    {
        // The start is noted before anything fires, and the times below are counted from it.
        var (seen, began) = (new List<string>(), Time.Now);
        // The handler must be in place before Shoot, since the meteor fires at 0 s. Invariant
        // formatting keeps the decimal point the same under any culture.
        Pools.Named("BulletPool").Spawned += shot => seen.Add(FormattableString.Invariant($"{shot.Name} {Time.Now - began:0.#}"));
        var enemy = AttackKindsExhibit.Make(kind, new Vector2(0, 4));
        enemy.Restart();
        enemy.Shoot();
        World.Run(5);
        // Bullets of one volley share a name and a rounded time, so Distinct leaves one entry for
        // each volley.
        Assert.Equal(shots, string.Join(", ", seen.Distinct()));
    }

    [Fact]
    public void A_stunned_satellite_fires_nothing_and_attacks_again_once_it_is_over()
    {
        var template = Templates.Read("Satellite", """
            <Object><EnemyAction2017 ID="EnemyStatellite" gunCtrlList="@gun"/><EnemyChangeAnimation/>
              <Use template="Gun" name="gun">
                <BrxNwayShot m_bulletPrefab="OrbOrange" m_bulletNum="1" m_wayNum="1" m_bulletSpeed="0.1"/>
                <BrxShotCtrl><m_shotList><ShotInfo m_shotObj="@gun" m_afterDelay="0.1"/></m_shotList></BrxShotCtrl>
              </Use>
            </Object>
            """);
        // The stun goes onto the template, so the copy already has it when its life begins.
        template.Add<Daze>();
        var enemy = template.Copy().Need<EnemyAction2017>();
        enemy.Restart();
        var daze = enemy.Object.Need<Daze>();
        // A stun at 0 s or 1 s comes before the shot, and the 3 s of stun run past 1.15 s, so a
        // shot that was only hidden would show. In the last round 9 s go by first, which proves
        // that earlier stuns have not blocked the enemy for good.
        foreach (var (secondsToStun, shots) in new[] { (0, 0), (1, 0), (9, 1) }) // the shot comes at 1.15 s
        {
            enemy.Shoot();
            World.Run(secondsToStun);
            daze.isStun = true;
            World.Run(3);
            daze.isStun = false;
            // At a speed of 0.1 the bullet is still out when it is counted, so the number out
            // equals the number fired.
            Assert.Equal(shots, Pools.Named("BulletPool").OutCount);
        }
    }

    [Fact]
    public void Who_dives_out_of_a_group_comes_back_to_its_place_there_however_often_it_was_sent()
    {
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        var (group, enemy) = (new SceneObject("group"), Spawn("Wasp"));
        // The local place is set after the parent, so (1, 3) is the enemy's place in the group.
        enemy.Object.SetParent(group, keepWorldPlace: false);
        enemy.Object.LocalPosition = new Vector2(1, 3);
        enemy.AttackPlayer(8, 5, Ease.Linear, Ease.Linear);
        World.Run(0.8);
        group.Position = new Vector2(-2, 0);
        // The second order comes 0.8 s into the first dive. Taking the current position as home at
        // this point would bring the enemy back to the wrong place.
        enemy.AttackPlayer(8, 5, Ease.Linear, Ease.Linear);
        World.Run(6);
        // The group has moved to (-2, 0) meanwhile, so home is (-2, 0) + (1, 3) = (-1, 3).
        Assert.Equal(new Vector2(-1, 3), enemy.Object.Position);
    }

    [Fact]
    public void A_scripted_enemy_flies_its_points_in_order_and_fires_at_each()
    {
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get("ScriptedSample")).Need<BaseEnemyAI>();
        enemy.Restart();
        // The action is looked up by its name; a name that finds nothing would fail here on the
        // call.
        enemy.GetActionByName(nameof(BaseEnemyAI.SetGoToPoint))!();
        World.Run(5);
        Assert.Equal((new Vector2(0, -4), 0, 9), (enemy.Object.Position, enemy.countTween, Pools.Named("BulletPool").OutCount));
    }

    [Fact]
    public void A_designers_choice_of_values_is_stored_as_indexes()
    {
        var boss = Templates.Spawn("BossW1");
        // The part has to be there before GetData, which gathers the damage entries of the boss.
        // It then stands last in the list, where ^1 finds it.
        var part = boss.AddChild().Add<EnemyDamageData>();
        var choice = boss.Need<EnemyDamageController>();
        choice.GetData();
        (choice.hpSelect, choice.enemySetDamages[^1].damage) = (choice.GetHpSelect()[1], 320);
        choice.LoadIndex();
        // Health choice [1] is stored as index 1 and the damage of 320 as index 2. The part, which
        // had no identity of its own, is given the boss's "Boss1".
        Assert.Equal((1, 2, "Boss1"), (boss.Need<BaseEnemy>().indexHP, part.indexGetDamage, part.ID_Enemy));
    }

    [Fact]
    public void Only_in_the_campaign_does_a_ruler_hit_as_hard_as_his_world_says()
    {
        var (rule, fist) = (new EnemyDamageRule(1, ReadsEventRows: false), DataCoefficientEnemySheetSource.Get(11).fist);
        // With a factor near 1 both modes would give the same hit and the test would prove
        // nothing.
        Assert.NotInRange(fist, 0.99f, 1.01f);
        Flight.Choose(Flight.OnMap(70));
        // The product is cut to a whole number, not rounded. Index 4 gives -1 and no damage value,
        // whatever the factor.
        Assert.Equal(((long)(180 * fist), -1), (rule.Hit("Boss11", 0), rule.Hit("Boss11", 4)));
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault));
        Assert.Equal(180, rule.Hit("Boss11", 0));
    }

    private static EnemyAction2017 Spawn(string kind) => (EnemyAction2017)Bring(kind);

    /// <summary>
    /// Restart begins the life and has to follow the spawn; a pooled enemy may still carry marks of
    /// an earlier one.
    /// </summary>
    private static BaseEnemy Bring(string kind)
    {
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(0, 3)).Need<BaseEnemy>();
        enemy.Restart();
        return enemy;
    }

    /// <summary>
    /// The purse is what the whole level pays, not this enemy's share, which is worked out from
    /// totalEnemy. So all enemies of a test are given the same 690. The kind must have an
    /// EnemyDropItem.
    /// </summary>
    private static BaseEnemy Carry(string kind, int purse)
    {
        var enemy = Bring(kind);
        enemy.enemyDropItem!.SetCoinDrop(purse, enemy);
        return enemy;
    }

    /// <summary>
    /// A stun that the test switches by hand. The class is private, so game code can only know it
    /// as IStunned or as a Behaviour.
    /// </summary>
    private sealed class Daze : Behaviour, IStunned
    {
        public bool isStun { get; set; }
    }
}
