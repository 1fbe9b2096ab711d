namespace Quorvel.Game.Flow;

/// <summary>The dotted way from one level of the map to the next; it lights up once the first is passed.</summary>
public sealed class MapWay
{
    private const int Dots = 4;

    private readonly Picture[] _dots = new Picture[Dots];

    public MapWay(SceneObject parent)
    {
        Object = parent.AddChild("way");
        for (var i = 0; i < Dots; i++)
        {
            var dot = _dots[i] = Object.AddChild("dot").Add<Picture>();
            (dot.Size, dot.Mode) = (new Vector2(22), SpriteMode.Simple);
        }
    }

    /// <summary>Ways bow to the left and to the right in turn, by their number.</summary>
    public MapWay(SceneObject parent, Vector2 from, Vector2 to, int number) : this(parent)
    {
        Object.LocalPosition = from;
        var way = to - from;
        var bow = new Vector2(-way.Y, way.X) * (number % 2 == 0 ? 0.14f : -0.14f);
        for (var i = 0; i < Dots; i++) _dots[i].Object.LocalPosition = way * ShareOf(i) + bow * MathF.Sin(ShareOf(i) * MathF.PI);
    }

    /// <summary>Stands at the level where the way begins.</summary>
    public SceneObject Object { get; }

    /// <summary>Follows a road from one of its waypoints to the next.</summary>
    public void Lay(PathLine road, int waypoint)
    {
        var (begin, end) = (road.WayTo(waypoint), road.WayTo(waypoint + 1));
        Object.LocalPosition = road.At(begin, out _);
        for (var i = 0; i < Dots; i++) _dots[i].Object.LocalPosition = road.At(begin + (end - begin) * ShareOf(i), out _) - Object.LocalPosition;
    }

    public void Show(bool isPassed)
    {
        foreach (var dot in _dots)
            (dot.Sprite, dot.Alpha) = ("UI5_SelectLevel_Link_" + GameContext.DIFFICULT_CAMPAIGN, isPassed ? 1 : LevelItemObj.LockedAlpha);
    }

    private static float ShareOf(int dot) => 0.12f + 0.76f * (dot + 1) / (Dots + 1);
}
