/*
 * Plays the kit's sample games and checks the ship, its items, its shield and its steering. A test
 * either shows a whole sample through SampleExhibits or spawns only the stage, then reaches the
 * ship through the static Player and the level through LevelManager.Instance. Both exist only once
 * a stage has been spawned, so that call comes first wherever they are used. Touches and the
 * chosen flight are shared between tests, and Dispose resets them.
 */
using Player = Tarnwell.QuickAccess.Player;
using TarnwellNew.Demo;

namespace Quorvel.Game.Tests.Kit;

public class KitSampleTests : GameTest
{
    /// <summary>
    /// The steering test ends with finger 0 still down, so it is lifted here before the world goes;
    /// otherwise the next test would start with a touch.
    /// </summary>
    public override void Dispose()
    {
        Input.FeedTouch(0, false, default);
        Flight.Choose(Flight.OnMap());
        base.Dispose();
    }

    [Theory]
    [InlineData("KitSample")]
    [InlineData("KitSampleOlder")]
    public void A_sample_game_plays_to_its_end_and_its_ship_scores(string name)
    {
        Rng.Play.Seed(1);
        Assert.True(new SampleExhibits().Show(name));

        World.Step();
        // The shield outlasts the 55 seconds of the run, so the game cannot end early by the loss
        // of the ship.
        Player.State!.SetShieldActive(60);

        World.Run(55);

        Assert.Equal(LevelState.Victory, LevelManager.Instance!.State);
        Assert.NotEmpty(LevelManager.Instance.EnemyKilled);
    }

    [Theory]
    [InlineData("KitSample")]
    [InlineData("KitSampleOlder")]
    public void The_ship_comes_back_three_times_behind_a_shield_and_the_fourth_hit_ends_the_game(string name)
    {
        _ = new SampleExhibits().Show(name);
        World.Step();
        // Waves that keep warning for 999 seconds bring no enemies, so only the hits made below
        // can cost a life.
        LevelManager.Instance!.Object.GetAll<WaveManager>().ForEach(wave => wave.warningTime = 999);
        var lives = new List<int>();

        // The second hit of each round comes 1.5 seconds after the first and must bounce off the
        // shield; three more seconds let that shield run out. The lives therefore go 3, 2, 1, 0,
        // and the fourth round finds none left to take.
        for (var hit = 0; hit < 4; hit++)
        {
            Hit();
            World.Run(1.5f);
            Hit();
            lives.Add(Player.Health!.CurrentHP);
            World.Run(3);
        }

        Assert.Equal([2, 1, 0, 0], lives);
        Assert.Equal((LevelState.Defeat, true), (LevelManager.Instance.State, Player.Attack!.LockShot));

        static void Hit()
        {
            // The rock is put right on the ship and removed after 0.05 seconds, so that it cannot
            // strike again later.
            var thing = new SceneObject { Tag = "EnemyRock", Layer = BattleLayers.Enemy, Position = Player.Object!.Position };
            _ = thing.Add<CircleShape>();
            World.Run(0.05f);
            thing.DestroyNow();
        }
    }

    [Fact]
    public void Items_give_what_their_names_say_and_the_labels_follow()
    {
        var hud = Templates.Spawn("KitSampleStage").GetInChildren<HUDManager>()!;
        World.Step();

        foreach (var item in (string[])["Star", "Star", "Live", "PowerUp", "Shield"])
            _ = BattlePools.ItemPool.Spawn(Templates.Get("SampleItem" + item), new Vector2(0, -3));
        World.Run(1);

        Assert.Equal(("Star: 2", "Live: 4", "Bullet: 1", false),
            (hud.starText.Text, hud.liveText.Text, hud.bulletLevelText.Text, Player.Health!.playerCanTakeDamage));
    }

    [Fact]
    public void A_second_shield_ends_with_the_first()
    {
        _ = Templates.Spawn("KitSampleStage");
        Player.State!.SetShieldActive(2);
        World.Run(1);
        Player.State.SetShieldActive(2);
        Assert.False(Player.Health!.playerCanTakeDamage);

        // This is 2.1 seconds after the first shield began. If the second one had started its own
        // two seconds, it would last until 3.
        World.Run(1.1f);

        Assert.True(Player.Health.playerCanTakeDamage);
    }

    [Theory]
    [InlineData(MoveMode.Touch, 2, 3, 2, 2)]
    [InlineData(MoveMode.Touch, 4.4f, 3, 4.1f, 2)]
    [InlineData(MoveMode.Relative, 2, 3, 1, -3)]
    public void The_ship_settles_below_the_finger_or_goes_its_way(MoveMode mode, float x, float y, float endX, float endY)
    {
        _ = Templates.Spawn("KitSampleStage");
        Player.Move!.moveMode = mode;

        // The first touch at 1,1 gives the start of the drag. In Touch mode the ship ends one unit
        // below the finger, with X held at 4.1 near the side. In Relative mode it adds the
        // finger's way to its own place: 0,-5 plus 1,2 is 1,-3.
        foreach (var place in (Vector2[])[Vector2.One, new(x, y)])
        {
            Input.FeedTouch(0, true, place * View.CanvasPerUnit);
            World.Run(2);
        }

        Assert.InRange(Vector2.Distance(new Vector2(endX, endY), Player.Object!.Position), 0, 0.01f);
    }

    [Fact]
    public void A_press_on_the_button_changes_the_steering_and_leaves_the_ship_where_it_is()
    {
        var stage = Templates.Spawn("KitSampleStage");

        Tap(stage.Find("steering")!.Need<Button>());

        Assert.Equal((MoveMode.Relative, "Relative"), (Player.Move!.moveMode, stage.Find("mode")!.Need<Label>().Text));
        Assert.Equal(new Vector2(0, -5), Player.Object!.Position);
    }

    [Fact]
    public void A_second_automatic_move_leaves_the_ship_free_at_its_end()
    {
        var move = new SceneObject().Add<TwlPlayerController>();
        _ = move.AutoMove(Vector2.One, 1);
        _ = move.AutoMove(-Vector2.One, 1);
        // Unlocking by hand must have no effect while an automatic move is under way.
        move.LockMove = false;
        Assert.True(move.LockMove);

        World.Run(1.1f);

        Assert.Equal((false, -Vector2.One), (move.LockMove, move.Object.Position));
    }

    [Fact]
    public void The_sample_tank_turns_round_at_both_ends()
    {
        var tank = new SceneObject().Add<TankDemo>();
        World.Run(2.6f);
        Assert.Equal((false, 180), (tank.moveRight, MathF.Round(tank.Object.Rotation)));
        World.Run(2.9f);
        Assert.True(tank is { moveRight: true, isMoving: true, Object.Position.X: > 0.5f });
    }
}
