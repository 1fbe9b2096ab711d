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
        Assert.Equal([1, 3], reached);

        mover.Object.Active = false;
        mover.Object.Active = true;
        World.Run(3);
        Assert.Equal(2, reached.Count);
    }
}
