/*
 * Checks single turns: when they bring enemies, how many, where, and what their rules do on the
 * way. Place puts a turn on an object of its own, and the test starts it by hand and reads its
 * EnemyList. Mini describes one kind of enemy and marks it with an ID, so the list shows who came.
 * Paths given by a level, summoned helpers and the snake need a whole level, which
 * OlderLevelTests.Build provides.
 */
using Tarnwell.Demo;
using MiniTurnEx1 = Tarnwell.MiniTurnEx1;

namespace Quorvel.Game.Tests.Kit;

public class OlderTurnTests : BattleTest
{
    /// <summary>
    /// The points lie one unit apart, so the height of a mark is the number of its point. Point = X
    /// is held within the path, so -3 gives 0 and 99 gives 4, whereas a sum with Index beyond the
    /// path gives nothing. The only enemy has index 0: LastPoint - Index + X is 4 - 0 - 1 = 3. X =
    /// 0 in the mod rule runs nothing and must not throw.
    /// </summary>
    [Theory]
    [InlineData("Point = X", -3, "0")]
    [InlineData("Point = X", 99, "4")]
    [InlineData("Point mod X = 0, Point != 0", 2, "2 4")]
    [InlineData("Point mod X = 0, Point != 0", 0, "")]
    [InlineData("Point = Index + X", 3, "3")]
    [InlineData("Point = Index + X", 5, "")]
    [InlineData("Point = LastPoint - Index + X", -1, "3")]
    [InlineData("Started", 0, "0")]
    [InlineData("After X Millisecond", 1999, "1")]
    [InlineData("Time Out", 0, "4")]
    [InlineData("Dead by player", 0, "")]
    public void A_rule_runs_its_action_where_it_says(string rule, int x, string places)
    {
        var path = SceneObject.NewTemplate("path").Add<WaypointPath>();
        (path.Points, path.Kind) = ([new(0, 0), new(0, 1), new(0, 2), new(0, 3), new(0, 4)], PathKind.Straight);
        // The mover waits for the turn to start it, so the flight and the rules begin together.
        var template = Template<Marker>(one => one.Object.Add(new PathMover { Speed = 1, StartsByItself = false }));
        var turn = Place(new TurnManagerEx1
        {
            path = path, timeToEnd = 5, listMiniTurn = [new() { enemyPrefab = template, pointAndAction = [new() { type = rule, x = x, actionName = "Mark" }] }]
        });

        turn.StartTurn();
        // Taken at once, because the turn ends after five seconds and the world runs for six; the
        // marks are read from this object afterwards.
        var marker = (Marker)turn.EnemyList[0];
        World.Run(6);

        Assert.Equal(places, string.Join(' ', marker.Marks));
    }

    /// <summary>
    /// A number of 0 still brings one enemy, so the list makes 2 + 1 = 3. A call during the run
    /// returns 0 and writes one error, which makes two errors in two rounds. Killing all ends the
    /// round and lets the next one start.
    /// </summary>
    [Fact]
    public void A_free_turn_brings_its_whole_list_each_time_and_refuses_a_call_while_it_runs()
    {
        var turn = Place(new FreeTurn { listMiniTurn = [Mini("A", 2), Mini("B", 0)] });
        for (var round = 0; round < 2; round++)
        {
            Assert.Equal(3, turn.StartCountDelayTurn());
            World.Run(1.1f);
            Assert.Equal(0, turn.StartCountDelayTurn());
            Assert.Equal(["A", "A", "B"], turn.EnemyList.Select(one => one.ID));
            turn.KillAllEnemies(EnemyKilledBy.Player);
        }
        Assert.Equal(2, Errors.Count(line => line.Contains("đang chạy rồi")));
    }

    /// <summary>
    /// The call made while the object is off is dropped, not kept for later: after the second call
    /// there is one enemy, not two.
    /// </summary>
    [Fact]
    public void A_free_turn_that_is_switched_off_does_not_start_and_comes_when_it_is_on_again()
    {
        var turn = Place(new FreeTurn { listMiniTurn = [Mini("A", 1)] });
        turn.Object.Active = false;
        _ = turn.StartCountDelayTurn();
        Assert.False(turn.IsRunning);

        turn.Object.Active = true;
        _ = turn.StartCountDelayTurn();

        _ = Assert.Single(turn.EnemyList);
    }

    /// <summary>
    /// The places decide how many come, not the numbers: two places bring two enemies, both of the
    /// first kind, and the five of B stay away. With no time between enemies, both are there before
    /// the world takes a step.
    /// </summary>
    [Fact]
    public void A_bosses_free_turn_takes_places_of_the_field_and_waits_for_all_that_it_brings()
    {
        var turn = Place(new FreeTurnYarrobd
        {
            listMiniTurn = [Mini("A", 1), Mini("B", 5)], enemyStartByNumber = false, enemyStartByPosition = true, startPosition = [new(0, 4), new(1, 4)],
            timeToNextEnemy = 0
        });
        // Moved off the origin to show that the places are not counted from the turn.
        turn.Object.Position = new Vector2(2, 2);

        _ = turn.StartCountDelayTurn();

        Assert.Equal([("A", new Vector2(0, 4)), ("A", new Vector2(1, 4))], turn.EnemyList.Select(one => (one.ID, one.Object.Position)));
        turn.EnemyList[0].Die(EnemyKilledBy.Player);
        Assert.True(turn.IsRunning);
        turn.EnemyList[1].Die(EnemyKilledBy.Player);
        Assert.False(turn.IsRunning);
    }

    /// <summary>
    /// The design without a path takes Side from the level, and the other keeps its own Fall. The
    /// list is sorted, so the order of arrival does not matter.
    /// </summary>
    [Fact]
    public void Enemies_without_a_way_of_their_own_fly_the_levels()
    {
        var level =
            OlderLevelTests.Build(
                """<Level kit="Older" path="Side"><Wave><Design><Kind enemy="Wasp"/></Design><Design path="Fall"><Kind enemy="Beetle"/></Design>"""
                    + """</Wave></Level>""");
        level.Active = true;
        World.Run(2);
        Assert.Equal(["Beetle Fall", "Wasp Side"], LevelManager.Instance!.AliveEnemy.Select(one => $"{one.ID} {one.newPathTransform!.Name}").Order());
    }

    /// <summary>
    /// Nothing has come after 0.4 seconds and the enemy is there by 0.6, so the first interval is
    /// waited out before the first enemy.
    /// </summary>
    [Fact]
    public void A_scripted_turn_begins_one_interval_late_and_its_script_sets_health_and_path()
    {
        var path = FlightLibrary.Path("Side");
        var turn = Place(new TurnDesign
        {
            path = path, listMiniTurn = [new() { enemyPrefab = Template<BaseEnemyAI>(), SetNewPathEvent = true, propertyFirst = new() { HP = 77 } }]
        });

        turn.StartTurn();
        World.Run(0.4f);
        Assert.Empty(turn.EnemyList);
        World.Run(0.2f);

        var one = (BaseEnemyAI)Assert.Single(turn.EnemyList);
        Assert.Equal((77, 5, path), (one.currentHP, one.score, one.attrSetPath.newPath));
    }

    /// <summary>
    /// Without calls in the level, the boss's own SpiderCalls bring nine babies; an escort of the
    /// same name in the level takes their place with two wasps. When the boss goes, the nine leave
    /// and are excused in the tally, while the level's two stay and nobody is excused.
    /// </summary>
    [Theory]
    [InlineData("", "SpiderBaby", 9)]
    [InlineData("""<Calls><Escort name="BabySpiderBoss4" enemy="Wasp" count="2"/></Calls>""", "Wasp", 2)]
    public void A_boss_summons_in_any_level_and_its_helpers_leave_after_it(string calls, string helper, int helpers)
    {
        Flight.Choose(Flight.Current with { Level = 1 });
        EnemyTally.Begin();
        OlderLevelTests.Build($"<Level delay=\"-1\">{calls}</Level>").Active = true;
        var boss = new SceneObject("boss") { Position = new Vector2(1, 5) };
        _ = boss.Add(new Summons { Calls = "SpiderCalls" });

        // Four calls must not bring more helpers than the turn holds; a call too many is reported
        // as an error.
        for (var call = 0; call < 4; call++) _ = FreeWaveYarrobd.Instance.StartTurn("BabySpiderBoss4", boss);
        World.Step();
        // The same list is read again after the world has run, so it has to follow who is alive.
        var alive = LevelManager.Instance!.AliveEnemy;
        Assert.InRange(Vector2.Distance(alive[0].Object.Position, boss.Position), 0, 0.2f);
        World.Run(1.2f);
        Assert.Equal(Enumerable.Repeat(helper, helpers), alive.Select(one => one.ID));
        Assert.Contains(Errors, line => line.StartsWith("Hết turn BabySpiderBoss4", StringComparison.Ordinal));

        boss.Active = false;
        World.Run(5);
        Assert.Equal(calls.Length == 0 ? (0, helpers) : (helpers, 0), (alive.Count, EnemyTally.Current.Excused));
    }

    /// <summary>
    /// Nobody shoots here, so victory can come only if the whole snake, not just its head, stops
    /// counting as alive.
    /// </summary>
    [Fact]
    public void A_snake_leaves_with_its_head()
    {
        Flight.Choose(Flight.Current with { Level = 1 });
        OlderLevelTests.Build("""<Level><Wave><Snake enemy="SnakePart" at="0,6" end="4"/></Wave></Level>""").Active = true;

        World.Run(8);

        Assert.Equal(LevelState.Victory, LevelManager.Instance!.State);
    }

    private static MiniTurnEx1 Mini(string id, int number) => new() { enemyPrefab = Template<Dummy>(one => one.ID = id), number = number };

    private static T Place<T>(T turn) where T : TurnManager => (T)new SceneObject("turn").Add(turn);

    /// <summary>
    /// Notes the height at which its action ran. The rule finds Mark by its name, given as text in
    /// actionName.
    /// </summary>
    private sealed class Marker : BaseEnemy
    {
        public List<int> Marks { get; } = [];

        /// <summary>
        /// An action runs in the step that reaches a point, perhaps a little beside it; rounding
        /// turns 2.02 into point 2.
        /// </summary>
        [EnemyAction] public void Mark() => Marks.Add((int)MathF.Round(Object.Position.Y));
    }
}
