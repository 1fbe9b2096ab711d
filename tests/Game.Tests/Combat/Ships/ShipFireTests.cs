/*
 * Checks the ships' shots in two ways: by the art tables, where shapes and colours are read from
 * CSV rows, and by flight, where a volley is fired at one target in two sizes. The colour tests
 * rest on IsWarm and IsCool, which split colours that are strong enough by hue; pale ones are
 * neither warm nor cool. ShapeOf needs exactly one row for a picture, so a missing or doubled row
 * fails the test as well.
 */
namespace Quorvel.Game.Tests.Combat;

/// <summary>A ship is known by its fire, and nobody takes it for an enemy's.</summary>
public class ShipFireTests : RangeTest
{
    private const float LeastHue = 140, MostHue = 255, PaleAsWhite = 0.2f, LeastShare = 0.4f;

    /// <summary>The pictures of the ships' shots: name, shape, colours.</summary>
    private static string[][] Shots => [.. Rows("arms/ship_shot.csv")];

    [Fact]
    public void Every_ship_has_a_shot_of_its_own_and_fires_it_in_its_super_attack_too()
    {
        var shapes = OneShip.Types.ToDictionary(type => (int)type, type => ShapeOf($"ship_shot{(int)type}_7"));
        // Ships are grouped by shape, and a group of two or more is printed as number and shape
        // pairs, so the failure names the ships that look alike.
        Assert.Empty(shapes.GroupBy(ship => ship.Value).Where(same => same.Count() > 1).Select(same => string.Join(" ", same)));
        Assert.DoesNotContain(shapes, ship => ShapeOf($"ship_super{ship.Key}") != ship.Value || ShapeOf($"ship_ghost{ship.Key}") != ship.Value);
        foreach (var type in OneShip.Types)
        {
            var ship = Templates.Get(type.ToString());
            Assert.Equal($"ship_ghost{(int)type}", ship.GetInChildren<VolleyDress>(alsoInactive: true)!.Ghost);
            if (ship.Need<ShipModel>().spriteSuperAttack is { Length: > 0 } shown) Assert.Equal($"ship_super{(int)type}", shown);
        }
    }

    [Fact]
    public void Ships_and_enemies_share_no_colour()
    {
        Assert.Empty(Shots.Where(row => row.Any(cell => cell.StartsWith('#') && IsWarm(cell))).Select(row => row[0]));
        foreach (var file in (string[])["orb", "needle", "shard"])
            Assert.Empty(Rows($"bullets/{file}.csv").Where(row => IsCool(row[1])).Select(row => row[0]));
        var lights = OneShip.Types.Select(type => Templates.Get(type.ToString()).GetInChildren<VolleyDress>(alsoInactive: true)!);
        Assert.DoesNotContain(lights, light => IsWarm(light.Light) || IsWarm(light.Second));
    }

    /// <summary>A fan that opens too far would be a fine sight and a weak gun.</summary>
    [Theory]
    [MemberData(nameof(AllShips))]
    public void A_small_enemy_ahead_meets_much_of_a_volley(AircraftTypeEnum type)
    {
        foreach (var (rank, level) in ((Rank, int)[])[(Rank.C, 25), (Rank.X6, 420)])
        {
            // The array holds the target's scales at first, and each turn overwrites its scale
            // with the damage dealt at it. The half-size target must still take 0.4 of what the
            // full-size one took.
            var dealt = (float[])[1, 0.5f];
            for (var i = 0; i < dealt.Length; i++)
            {
                _ = Fly(type, rank, level, mainGun: true);
                foreach (var target in Targets) target.Object.Active = target.Object.Name == "ahead";
                Targets.Single(target => target.Object.Active).Object.LocalScale = new Vector2(dealt[i]);
                Ship.StopShootSecondWeapon();
                World.Run(2);
                dealt[i] = DealtIn(4);
            }
            Assert.True(dealt[1] >= dealt[0] * LeastShare, $"{rank}: {dealt[1]} of {dealt[0]}");
        }
    }

    private static IEnumerable<string[]> Rows(string file) =>
        File.ReadLines(Path.Combine(ContentFolder.Source, "art/battle", file)).Skip(1).Select(line => line.Split(','));

    private static string ShapeOf(string picture) => Shots.Single(row => row[0] == picture)[1];

    private static bool IsWarm(string colour) => IsWarm(Colour.Parse(colour.TrimStart('#')));

    /// <summary>
    /// Warm is whatever is strong in colour and outside the cool band, so hues of exactly 140 or
    /// 255 count as warm.
    /// </summary>
    private static bool IsWarm(Colour colour) => Saturation(colour) > PaleAsWhite && !IsCool(colour);

    private static bool IsCool(string colour) => IsCool(Colour.Parse(colour.TrimStart('#')));

    private static bool IsCool(Colour colour) => Saturation(colour) > PaleAsWhite && Hue(colour) is > LeastHue and < MostHue;

    private static float Saturation(Colour colour)
    {
        var (least, most) = Ends(colour);
        return most > 0 ? (most - least) / most : 0;
    }

    /// <summary>In degrees: 0 is red, 120 green, 240 blue.</summary>
    private static float Hue(Colour colour)
    {
        var (least, most) = Ends(colour);
        var span = most - least;
        // For red 0, green 0.5, blue 1 the span is 1 and blue leads: 4 + (0 - 0.5) = 3.5 sixths,
        // or 210 degrees, which is cool. Greys have a span of 0, which gives no number here;
        // IsCool tests the saturation first and so keeps them out.
        var sixth = most == colour.R ? (colour.G - colour.B) / span : most == colour.G ? 2 + (colour.B - colour.R) / span : 4 + (colour.R - colour.G) / span;
        // Adding 360 lifts negative angles: red 1, green 0, blue 0.5 gives -30 and so 330.
        return (sixth * 60 + 360) % 360;
    }

    private static (float Least, float Most) Ends(Colour colour) =>
        (MathF.Min(colour.R, MathF.Min(colour.G, colour.B)), MathF.Max(colour.R, MathF.Max(colour.G, colour.B)));
}
