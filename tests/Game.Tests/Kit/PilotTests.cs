/*
 * Lets the pilot steer a ship by touches alone and counts what hits it. FingerShip turns touches
 * into movement and counts contacts, Rain drops bullets from above, and Mortal returns them to
 * their pool below the screen. The pilot is never linked to the ship in code; they meet only
 * through the world and Input.
 */
namespace Quorvel.Game.Tests.Kit;

public sealed class PilotTests : BattleTest
{
    /// <summary>
    /// The run without a pilot proves that the rain is thick enough to hit at least 25 times. The
    /// human pilot has a lower bound too: fewer than four hits would be too good.
    /// </summary>
    [Theory]
    [InlineData(false, false, 25, 999)]
    [InlineData(true, false, 0, 3)]
    [InlineData(true, true, 4, 20)] // a person sees late, and not everything
    public void The_pilot_finds_its_way_through_a_rain_of_bullets(bool withPilot, bool isHuman, int least, int most)
    {
        var ship = new SceneObject("ship") { Tag = BattleTags.Ship, Layer = BattleLayers.Player, Position = new(0, -4.8f) };
        ship.Add(new CircleShape { Radius = 0.2f });
        var hull = ship.Add<FingerShip>();
        new SceneObject("clouds").Add<Rain>();
        if (withPilot) new SceneObject("pilot").Add<Pilot>().IsHuman = isHuman;
        World.Run(60);
        Assert.InRange(hull.Hits, least, most);
    }

    [Fact]
    public void The_pilot_takes_no_short_cut_through_a_burning_beam()
    {
        var ship = new SceneObject("ship") { Tag = BattleTags.Ship, Layer = BattleLayers.Player, Position = new(-3, -4.8f) };
        ship.Add(new CircleShape { Radius = 0.2f });
        var hull = ship.Add<FingerShip>();
        // Stands between the ship at -3 and the middle. The box is centred at 8 - 10 = -2 and 20
        // long, so it reaches from 8 down to -12 and leaves no way round below.
        var beam = new SceneObject("beam") { Layer = BattleLayers.EnemyBullet, Position = new(-1.5f, 8) };
        beam.Add(new BoxShape { Size = new(0.45f, 20), Offset = new(0, -10) });
        beam.Add(new LineDrawer { Points = [default, new(0, -20)], StartWidth = 1 });
        beam.Add<ShownDanger>();
        // It would rather be in the middle of the screen.
        new SceneObject("pilot").Add<Pilot>();
        World.Run(3);
        Assert.Equal(0, hull.Hits);
        // With the beam gone the ship must reach the middle within a second, which shows that it
        // was the beam that held it back.
        beam.Active = false;
        World.Run(1);
        Assert.InRange(ship.Position.X, -0.5f, 0.5f);
    }

    private sealed class FingerShip : Behaviour
    {
        public int Hits;

        /// <summary>
        /// Null until the first touch, which therefore moves nothing and only sets the point to
        /// measure from.
        /// </summary>
        private Vector2? _last;

        protected override void OnUpdate()
        {
            foreach (var touch in Input.Touches)
            {
                // The ship follows the finger's movement, not its place: 0.1 of finger makes 0.17
                // of ship.
                Object.Position += (touch.World - (_last ?? touch.World)) * 1.7f;
                _last = touch.World;
            }
        }

        protected override void OnTriggerEnter(Contact contact) => Hits++;
    }

    private sealed class Rain : Behaviour
    {
        private readonly SceneObject _drop = SceneObject.NewTemplate("drop");

        protected override void OnEnable()
        {
            _drop.Layer = BattleLayers.EnemyBullet;
            _drop.Add(new CircleShape { Radius = 0.12f });
            _drop.Add(new Body { StartVelocity = new(0, -3) });
            _drop.Add(new Mortal());
            // One drop every 0.06 seconds makes about 1000 in the minute, spread at random over a
            // width of 9.
            this.DoActionEveryTime(0.06f, () => Pools.Named("rain").Spawn(_drop, new Vector2(Rng.Play.Range(-4.5f, 4.5f), 8), 0));
        }
    }

    /// <summary>
    /// Part of the template, so each drop has it. Falling from 8 to -9 at speed 3 takes under six
    /// seconds, which keeps about 95 drops out at a time.
    /// </summary>
    private sealed class Mortal : Behaviour
    {
        protected override void OnUpdate()
        {
            if (Object.Position.Y < -9) Pools.Return(Object);
        }
    }
}
