namespace Quorvel.Engine.Tests.Paths;

public sealed class PathLineTests
{
    private static readonly Vector2[] Zigzag = [new(0, 9.5f), new(2.8f, 6.8f), new(-2.8f, 4.2f), new(2.8f, 1.6f), new(0, -9.5f)];

    [Theory]
    [InlineData(PathKind.CatmullRom, false, 0, 30)] // who flies a bend turns with it, also from one traced piece to the next
    [InlineData(PathKind.CatmullRom, true, 0, 30)]
    [InlineData(PathKind.Straight, false, 90, 180)] // and a corner is a corner
    public void Its_angle_changes_from_step_to_step_by(PathKind kind, bool closed, float least, float most)
    {
        var line = new PathLine(Zigzag, kind, closed);
        line.At(0, out var before);
        var sharpest = 0f;
        for (var way = 0f; way <= line.Length; way += 0.05f)
        {
            line.At(way, out var heading);
            sharpest = MathF.Max(sharpest, MathF.Abs(Angles.Difference(before, heading)));
            before = heading;
        }
        Assert.InRange(sharpest, least, most);
    }
}
