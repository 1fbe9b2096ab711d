namespace Quorvel.Game.Flow;

/// <summary>The dotted way from one level of the map to the next; it lights up once the first is passed.</summary>
public sealed class MapWay
{
    private const int Dots = 4;

    private readonly Picture[] _dots = new Picture[Dots];

    /// <summary>Ways bow to the left and to the right in turn, by their number.</summary>
    public MapWay(SceneObject parent, Vector2 from, Vector2 to, int number)
    {
        Object = parent.AddChild("way");
        Object.LocalPosition = from;
        var way = to - from;
        var bow = new Vector2(-way.Y, way.X) * (number % 2 == 0 ? 0.14f : -0.14f);
        for (var i = 0; i < Dots; i++)
        {
            var share = 0.12f + 0.76f * (i + 1) / (Dots + 1);
            var dot = _dots[i] = Object.AddChild("dot").Add<Picture>();
            (dot.Size, dot.Mode) = (new Vector2(22), SpriteMode.Simple);
            dot.Object.LocalPosition = way * share + bow * MathF.Sin(share * MathF.PI);
        }
    }

    /// <summary>Stands at the level where the way begins.</summary>
    public SceneObject Object { get; }

    public void Show(bool isPassed)
    {
        foreach (var dot in _dots) dot.Sprite = isPassed ? "UI5_SelectLevel_Link_" + GameContext.DIFFICULT_CAMPAIGN : "path_dot_off";
    }
}
