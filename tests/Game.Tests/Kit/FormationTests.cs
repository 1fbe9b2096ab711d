namespace Quorvel.Game.Tests.Kit;

public sealed class FormationTests : BattleTest
{
    [Theory]
    [InlineData(WhenPointLessThanEnemy.M_123_123_12, "01201201")]
    [InlineData(WhenPointLessThanEnemy.M_111_222_33, "00011122")]
    public void Enemies_share_the_places_of_a_smaller_shape(WhenPointLessThanEnemy rule, string places)
    {
        var turn = Formation(Shape(8), new ShapeTransformation { shape = Shape(8), holdDuration = 0.1f });
        turn.whenPointLessThanEnemy = rule;
        turn.transformations = [.. turn.transformations,
            new ShapeTransformation { shape = Shape(3), speedOrDuration = 0.2f, isSpeed = false, together = 0, holdDuration = 9 }];
        var level = NewLevel((0, [turn]));
        World.Run(6);
        Assert.Equal(places, string.Concat(level.AliveEnemy.Select(one => MathF.Round(one.Object.Position.X))));
    }

    [Fact]
    public void A_path_that_leads_to_no_shape_is_flown_from_where_the_enemy_is()
    {
        var path = Templates.Read("Line", """<Object at="2,5"><WaypointPath Points="0,0 0,-1" Kind="Straight"/></Object>""").Need<WaypointPath>();
        var level = NewLevel((0, [Formation(Shape(1), new ShapeTransformation { transformPath = path, movePathToEnemy = false, holdDuration = 9 })]));
        World.Run(2);
        Assert.Equal(new Vector2(0, -1), level.AliveEnemy[0].Object.Position);
    }

    [Fact]
    public void Who_has_flown_straight_down_does_not_whirl_at_the_end_of_the_path()
    {
        var path = Templates.Read("Line", """<Object><WaypointPath Points="0,0 0,-4" Kind="Straight"/></Object>""").Need<WaypointPath>();
        var level = NewLevel((0,
            [Formation(Shape(1), new ShapeTransformation { transformPath = path, facesWay = true, pathType = PathKind.Straight, holdDuration = 9 })]));
        var farthest = 0f;
        for (var step = 0; step < 120; step++)
        {
            World.Step();
            foreach (var one in level.AliveEnemy) farthest = MathF.Max(farthest, MathF.Abs(Angles.Difference(one.Object.Rotation, 0)));
        }
        Assert.Equal(-4, level.AliveEnemy[0].Object.Position.Y, 0.01f);
        Assert.InRange(farthest, 0, 1);
    }

    [Fact]
    public void A_formation_goes_on_without_those_who_fell_and_sends_some_out_while_it_holds()
    {
        var turn = Formation(Shape(3), new ShapeTransformation { shape = Shape(3), scale = new(2, 1), rotation = 90, offset = new(0, 1), holdDuration = 3 });
        (turn.timeToNextAction, turn.numberOfEnemySelected) = (1, 2);
        var level = NewLevel((0, [turn]));
        World.Run(0.2);
        level.AliveEnemy[0].Die(EnemyKilledBy.Player);
        World.Run(2.5);
        var left = level.AliveEnemy.Cast<Dummy>().ToArray();
        Assert.Equal(new Vector2(0, 3), left[0].Object.Position, (a, b) => Vector2.Distance(a, b) < 0.01f);
        Assert.All(left, one => Assert.Equal((1, true), (one.Held, one.Chosen > 0)));
    }

    [Fact]
    public void Who_dives_while_the_formation_moves_on_follows_it_without_a_jump()
    {
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        var turn = Formation(Shape(2), new ShapeTransformation { shape = Shape(2), offset = new(0, 4), holdDuration = 1.5f });
        turn.transformations = [.. turn.transformations,
            new ShapeTransformation { shape = Shape(2), offset = new(-3, 5), together = 0.2f, holdDuration = 0.1f }];
        (turn.enemies, turn.timeToNextAction, turn.numberOfEnemySelected) = ([Templates.Get("Wasp").Need<EnemyAction2017>()], 1, 2);
        var level = NewLevel((0, [turn]));
        World.Run(1);
        var (one, longest, last) = (level.AliveEnemy[1], 0f, level.AliveEnemy[1].Object.Position);
        for (var step = 0; step < 600 && last != new Vector2(-2, 5); step++)
        {
            World.Step();
            (longest, last) = (MathF.Max(longest, Vector2.Distance(last, one.Object.Position)), one.Object.Position);
        }
        Assert.Equal(new Vector2(-2, 5), last);
        Assert.InRange(longest, 0.05f, 0.4f);
    }

    [Fact]
    public void A_group_moves_as_one_body_and_its_rest_flies_off_with_the_turns_end()
    {
        var turn = new GroupTurn
        {
            enemies = [Template<Dummy>()], numberOfGroup = 2, timeToEnd = 4,
            groupInfo = new GroupInfo { shape = Shape(2), transformations = [new GroupTransformation { endValue = new(0, 3) }] },
        };
        var level = NewLevel((0, [turn]));
        World.Run(3.5);
        Assert.Equal([0, 1, 0, 1], level.AliveEnemy.Select(one => MathF.Round(one.Object.Position.X)));
        Assert.All(level.AliveEnemy, one => Assert.Equal(3, one.Object.Position.Y, 0.01f));
        World.Run(10);
        Assert.Equal(LevelState.Victory, level.State);
    }

    [Fact]
    public void A_turn_that_ends_while_its_group_still_gathers_leaves_nobody_behind()
    {
        var turn = new GroupTurn { enemies = [Template<Dummy>()], groupInfo = new GroupInfo { shape = Shape(9) } };
        var level = NewLevel((0, [turn]));
        World.Run(0.15);
        Assert.NotEmpty(level.AliveEnemy);

        turn.ForceStopAndKillAllEnemies();
        World.Run(0.5);

        Assert.Equal((0, LevelState.Victory), (level.AliveEnemy.Count, level.State));
    }

    [Fact]
    public void A_group_may_turn_with_the_path_that_it_flies()
    {
        var path = new SceneObject("Path").Add<WaypointPath>();
        (path.Kind, path.Points) = (PathKind.Straight, [new(0, 0), new(0, -4), new(4, -4)]);
        var group = new SceneObject("Group").Add<GroupParent>();
        group.transformations = [new GroupTransformation
        {
            type = GroupTransformationType.Path, path = path, pathType = PathKind.Straight, facesWay = true, duration = 2
        }];
        group.StartMove();
        World.Run(0.5);
        Assert.Equal(0, Angles.Difference(group.Object.Rotation, 0), 0.01f);
        World.Run(1);
        Assert.Equal(0, Angles.Difference(group.Object.Rotation, 90), 0.01f);
    }

    [Fact]
    public void A_turn_that_was_called_while_it_ran_can_be_called_again_once_it_is_over()
    {
        var turn = new SpawnByNumber { enemy = Template<Dummy>(), timeToBegin = 0.5f };
        _ = new SceneObject("Turn").Add(turn);
        turn.StartTurn();
        turn.StartWithDelayAndDisplay();
        World.Run(1);
        turn.EnemyList[0].Die(EnemyKilledBy.Player);
        Assert.False(turn.IsBusy);
    }

    [Fact]
    public void An_enemy_that_fell_and_came_back_for_another_turn_no_longer_obeys_the_first()
    {
        var first = Formation(Shape(2), new ShapeTransformation { shape = Shape(2), holdDuration = 2 });
        first.transformations = [.. first.transformations, new ShapeTransformation { shape = Shape(2), offset = new(0, 3), holdDuration = 9 }];
        (first.timeToBeginAction, first.timeToEnd) = (0, 5);
        var second = new SpawnByPosition { enemy = first.enemies[0], position = [new(-2, -2)], timeToBegin = 1 };
        var level = NewLevel((0, [first, second]));
        World.Run(0.5);
        var reused = level.AliveEnemy[0];
        reused.Die(EnemyKilledBy.Player);

        World.Run(6);

        Assert.Equal((false, second), (first.IsRunning, reused.MotherTurn));
        Assert.Equal((EnemyState.Started, new Vector2(-2, -2)), (reused.State, reused.Object.Position));
    }

    [Fact]
    public void An_enemy_that_no_turn_brought_is_not_counted_against_the_turn_of_its_last_life()
    {
        var turn = Formation(Shape(2), new ShapeTransformation { shape = Shape(2), holdDuration = 9 });
        var level = NewLevel((0, [turn]));
        World.Run(0.5);
        level.AliveEnemy[0].Die(EnemyKilledBy.Player);

        var stray = BattlePools.EnemyPool.Spawn(turn.enemies[0].Object).Need<BaseEnemy>();
        stray.Restart();
        stray.Die(EnemyKilledBy.Player);

        Assert.Equal((true, 1), (turn.IsRunning, turn.EnemyRemain));
    }

    [Fact]
    public void A_turn_that_is_called_again_has_forgotten_its_last_start()
    {
        var circle = new SpawnByNumber { enemy = Template<Dummy>(), timeToBeginAction = 1, timeToNextAction = 1, numberOfEnemySelected = 1 };
        var list = new SpawnByNumberExtend { extendEnemies = [new(Template<Dummy>(), 5)], timeToNextEnemy = 0.5f, timeToEnd = 0.7f };
        foreach (var turn in (TurnManager[])[circle, list]) new SceneObject("Turn").Add(turn);
        circle.StartTurn();
        list.StartTurn();
        World.Run(0.8);
        circle.EnemyList[0].Die(EnemyKilledBy.Player);

        circle.StartTurn();
        list.StartTurn();
        World.Run(0.6);

        Assert.Equal((0, 2), (((Dummy)circle.EnemyList[0]).Chosen, list.EnemyList.Count));
    }

    /// <summary>Places 0, 1, 2 ... to the right.</summary>
    private static ShapeManager Shape(int count)
    {
        var shape = new SceneObject("Row").Add<ShapeManager>();
        for (var i = 0; i < count; i++) shape.points.Add(new PointOfShape(i, 0, 0, 0, true, shape.Object));
        return shape;
    }

    private static ShapeTurn Formation(ShapeManager first, ShapeTransformation move) =>
        new() { enemies = [Template<Dummy>()], firstShape = first, transformations = [move] };
}
