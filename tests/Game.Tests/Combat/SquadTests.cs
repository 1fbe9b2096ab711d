/*
 * Checks the player's side in battle: steering by finger, forecasts between steps, damage, lives,
 * the change of ships and power-ups. A test builds a side with TestSquad.Build, drives it by touch
 * input or a direct call, lets world time pass and reads the ship back. A touch that is fed in
 * moves the ship at a later World.Run or World.Step, not at once. Some tests also write shared
 * static settings such as Flight and CacheGame, and whether that happens before or after Build is
 * part of their set-up.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class SquadTests : GameTest
{
    [Fact]
    public void A_ship_flies_in_then_follows_the_finger_and_stays_on_screen()
    {
        var side = TestSquad.Build();
        var ship = side.aircraft!.Object;
        Input.FeedTouch(0, true, new(0, 0));
        World.Run(0.5);
        Assert.True(ship.Position.Y < -4);
        World.Run(1.7);
        var start = ship.Position;
        // At 80 canvas units to a world unit, (80, 160) asks for a way of (1, 2), which a ship of
        // speed 30 covers well within the 0.2 seconds.
        Input.FeedTouch(0, true, new(80, 160));
        World.Run(0.2);
        Assert.Equal(1, ship.Position.X - start.X, 3);
        Assert.Equal(2, ship.Position.Y - start.Y, 3);
        // The finger is 100 units to the side, so the range checks where the edge of the screen
        // holds the ship.
        Input.FeedTouch(0, true, new(8000, 0));
        World.Run(2);
        Assert.InRange(ship.Position.X, 3.9f, 4.4f);
    }

    [Fact]
    public void Between_two_steps_a_dragged_ship_is_where_the_next_one_brings_it()
    {
        var side = TestSquad.Build();
        var (ship, hand) = (side.aircraft!.Object, (ISteers)side.playerControllerScript);
        Input.FeedTouch(0, true, default);
        // No step has run and the ship has yet to fly in, so there is no place to forecast.
        Assert.Null(hand.PlaceAfter(0.5f));
        World.Run(2.2);
        var start = ship.Position;

        Input.FeedTouch(0, true, new(8, 16));
        // The finger has moved by (0.1, 0.2), about 0.22 units. Nine tenths of a step at speed 30
        // allow 0.45, so the forecast already holds the whole way and equals the full step. Asking
        // for it must leave the ship where it is.
        var shown = hand.PlaceAfter(0.9f);
        Assert.Equal(start, ship.Position);
        World.Step();
        Assert.Equal(ship.Position, shown);

        // Faster than the ship.
        Input.FeedTouch(0, true, new(8, 800));
        // Half a step at 30 units and 60 steps a second is 0.25, while the finger asks for 9.8
        // more, so the speed sets the limit.
        Assert.Equal(ship.Position.Y + 0.5f * 30 / 60, hand.PlaceAfter(0.5f)!.Value.Y, 1e-4f);
    }

    [Fact]
    public void Between_two_steps_a_nimble_ship_stands_when_the_hand_does()
    {
        CacheGame.SetSpeedPlayer(0.2f / 1.38f);
        var side = TestSquad.Build();
        var (ship, hand) = (side.aircraft!.Object, (ISteers)side.playerControllerScript);
        Input.FeedTouch(0, true, default);
        World.Run(2.2);
        Input.FeedTouch(0, true, new(0, 160));
        World.Step();

        // Feeding the same place again means that the hand stood still since the last step. The
        // forecast has to agree with what the next step makes of that.
        Input.FeedTouch(0, true, new(0, 160));
        var shown = hand.PlaceAfter(0.9f);
        World.Step();
        Assert.Equal(ship.Position, shown);
    }

    [Theory]
    [InlineData(1, 0.25f, 3.6f)]
    [InlineData(3, 0.25f, 3.6f)] // Twenty pictures a second.
    [InlineData(1, 1, 6)]        // Faster than the ship: what it has not done is forgotten.
    public void A_nimble_ship_follows_a_drag_however_seldom_the_finger_is_looked_at(int stepsALook, float wayAStep, float expected)
    {
        CacheGame.SetSpeedPlayer(0.2f / 1.38f);
        var side = TestSquad.Build();
        // Set after Build, so the last case can count on half a unit a step: 12 steps give 6
        // although the finger goes 12. In the other two the finger goes 3 and the ship 3.6, which
        // is 1.2 times as far.
        side.playerControllerScript.playerSpeed = 30;
        Input.FeedTouch(0, true, default);
        World.Run(2.2);
        var start = side.aircraft!.Object.Position;
        for (var step = stepsALook; step <= 12; step += stepsALook)
        {
            Input.FeedTouch(0, true, new Vector2(0, step * wayAStep) * View.CanvasPerUnit);
            World.Run(stepsALook * Time.StepSeconds);
        }
        // The finger lifts where it was last seen, so letting go adds no way of its own.
        Input.FeedTouch(0, false, new Vector2(0, 12 * wayAStep) * View.CanvasPerUnit);
        World.Run(0.2);
        Assert.Equal(expected, side.aircraft.Object.Position.Y - start.Y, 0.01f);
    }

    /// <summary>
    /// The same 250 costs 178 on Normal and 267 on Hard, one and a half times as much. The 1000
    /// points it is taken from are set by TestShip.
    /// </summary>
    [Theory]
    [InlineData("Normal", 250, 178)]
    [InlineData("Hard", 250, 267)]
    [InlineData("Hell", 100, 100)]
    public void Armour_and_difficulty_decide_what_a_hit_costs(string difficulty, float damage, int expected)
    {
        Flight.Choose(Flight.Current with { Road = difficulty });
        var ship = TestSquad.Build().aircraft!;
        ship.TakeDamage(damage);
        // Road goes back to Normal before the asserts, so a failing one cannot leave a harder road
        // behind.
        Flight.Choose(Flight.Current with { Road = "Normal" });
        Assert.Equal(1000 - expected, ship.CurrentHP);
        Assert.True(ship.aircraftIsReloading);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_hit_makes_the_whole_picture_tremble_for_whoever_wants_it(int setting, bool trembles)
    {
        CachePvp.Vibrate = setting;
        TestSquad.Build().aircraft!.TakeDamage(10);
        World.Step();
        Assert.Equal(trembles, View.Tremor != Vector2.Zero);
        World.Run(0.5);
        Assert.Equal(Vector2.Zero, View.Tremor);
    }

    [Theory]
    [InlineData(GameContext.ModeGamePlay.Campaign, 1, 4)]
    [InlineData(GameContext.ModeGamePlay.PVP2vs2, 1, 3)]
    [InlineData(GameContext.ModeGamePlay.PVP2vs2, -1, 2)]
    public void Nobody_gains_a_life_in_a_match(GameContext.ModeGamePlay mode, int change, int left)
    {
        var side = TestSquad.Build();
        side.InitLife(3);
        // The mode is chosen after the three lives are dealt, so it bears on the change alone.
        Flight.Choose(Flight.In(mode));
        side.ChangeNumberLife(change);
        Assert.Equal(left, side.Life);
    }

    [Fact]
    public void The_next_squad_takes_over_from_a_lost_one_and_the_last_loss_ends_it()
    {
        var side = TestSquad.Build(ships: 2);
        World.Run(3);
        var (first, lost) = (side.aircraft!, 0);
        side.Squads.onAllSquadDead += () => lost++;
        // Damage of -1 takes out a ship in full health at one blow, which the asserts below rely
        // on.
        first.TakeDamage(-1);
        Assert.NotSame(first, side.aircraft);
        Assert.False(first.Object.Active);
        World.Run(5);
        side.aircraft!.TakeDamage(-1);
        Assert.Equal(1, lost);
        IReadOnlyList<Squad> shown = [];
        // Subscribed after both losses, so the list can only be filled by the revival.
        side.Squads.onChangeSquad += squads => shown = squads;
        side.Squads.RevivalSquad();
        Assert.Same(side.aircraft, Assert.Single(shown).AcObject);
        Assert.Equal(1000, side.aircraft!.CurrentHP);
        Assert.True(side.Squads.isRevival);
    }

    [Fact]
    public void A_switch_keeps_the_place_and_hands_running_boosts_on()
    {
        var side = TestSquad.Build(ships: 2);
        World.Run(3);
        var first = side.aircraft!;
        first.Object.Position = new(2, 1);
        PUController.Instance.Execute(powerupName.atk, first, 0.3f);
        // With the one above this makes four boosts of 0.3, which would add up to 2.2, but the
        // power stops at 2.
        for (var i = 0; i < 3; i++) PUController.Instance.Execute(powerupName.atk, first, 0.3f);
        Assert.Equal(2, first.MainWeaponPowerPercent, 3);
        Assert.True(side.Squads.Switch());
        Assert.Equal(new Vector2(2, 1), side.aircraft!.Object.Position);
        // The boost moves over and is not copied: the old ship falls back to 1 while the new one
        // has 2.
        Assert.Equal((1f, 2f), (MathF.Round(first.MainWeaponPowerPercent, 3), MathF.Round(side.aircraft.MainWeaponPowerPercent, 3)));
        Assert.False(side.Squads.Switch());
        World.Run(31);
        Assert.Equal(1, side.aircraft.MainWeaponPowerPercent, 3);
    }

    [Fact]
    public void Power_ups_make_the_guns_stronger_and_faster()
    {
        var ship = TestSquad.Build().aircraft!;
        Assert.Equal((101, 1), (ship.mainWeaponPower, ship.mainWeaponQuantity));
        // TestShip gives a power of 100 + level and 1 + level / 3 guns, so 101 and 1 belong to
        // level 1, and 104 and 2 to level 4.
        PUController.Instance.Execute(powerupName.powerUp, ship, 1);
        Assert.Equal((104, 2), (ship.mainWeaponPower, ship.mainWeaponQuantity));
        PUController.Instance.Execute(powerupName.spd, ship, 0.5f);
        Assert.Equal(1.5f, ship.mainWeaponBrxShotCtrl.FireRate);
        ship.ChangeMainWeaponSpeedGunPercentForever(9);
        Assert.Equal(2, ship.mainWeaponBrxShotCtrl.FireRate);
        // Taking the 9 back leads to 1.5 again, so the cap of 2 limits the rate that is read and
        // not the sum behind it.
        ship.ChangeMainWeaponSpeedGunPercentForever(-9);
        Assert.Equal(1.5f, ship.mainWeaponBrxShotCtrl.FireRate, 3);
    }
}
