/*
 * Runs a PathMover along straight paths and checks when it reports waypoints and how fast it
 * turns.
 */
namespace Quorvel.Engine.Tests.Paths;

public sealed class PathMoverTests : WorldTest
{
    [Fact]
    public void Code_hears_of_its_waypoint_until_the_mover_leaves_play()
    {
        var path = Place<WaypointPath>(set: p => (p.Points, p.Kind) = ([new(0, 0), new(1, 0), new(2, 0)], PathKind.Straight));
        var mover = Place<PathMover>(set: m => (m.Path, m.Speed, m.Loop) = (path, 1, PathLoop.Loop));
        var reached = new List<double>();
        mover.AtWaypoint(1, () => reached.Add(Math.Round(Time.Now, 1)));
        World.Run(3.5);
        // The path is 2 long at speed 1, so waypoint 1 is passed after 1 second and, one round
        // later, after 3.
        Assert.Equal([1, 3], reached);

        mover.Object.Active = false;
        mover.Object.Active = true;
        World.Run(3);
        Assert.Equal(2, reached.Count);
    }

    [Fact]
    public void It_turns_no_faster_than_it_can()
    {
        var path = Place<WaypointPath>(set: p => (p.Points, p.Kind) = ([new(0, 0), new(9, 0)], PathKind.Straight));
        var mover = Place<PathMover>(set: m => (m.Path, m.Speed, m.TurnSpeed) = (path, 1, 60));
        World.Run(1);
        Assert.Equal(-60, mover.Object.Rotation, 3f);
        World.Run(1);
        // At 60 degrees a second two seconds would allow 120, but the turn stops at the path's
        // heading, -90.
        Assert.Equal(-90, mover.Object.Rotation, 0.01f);
    }
}
