namespace Quorvel.Game.Flow;

/// <summary>The ground of a world's page on the map: the landmarks, and the stones, planks or clouds that pave its way.</summary>
public sealed class MapGround(SceneObject parent)
{
    private const float BetweenStones = 38, StoneSize = 62;

    /// <summary>A landmark's picture is so much higher than wide.</summary>
    private const float MarkHeight = 240f / 176;

    private static readonly Colour Unreached = new(0.42f, 0.46f, 0.62f);

    private readonly List<Picture> _pictures = [];
    private int _shown;

    /// <summary>The way is bright up to the level that was reached, counted from 0.</summary>
    public void Show(MapRoad road, int reached)
    {
        _shown = 0;
        for (var i = 0; i < road.Marks.Length; i++)
        {
            var (place, width) = (new Vector2(road.Marks[i].X, road.Marks[i].Y), road.Marks[i].Z);
            Put($"mark{i % 2 + 1}_{road.World}", place, new Vector2(width, width * MarkHeight), 0, reached < 0 ? Unreached : Colour.White);
        }
        var bright = reached < 0 ? -1 : road.Line.WayTo(reached);
        for (var way = 0f; way <= road.Line.Length; way += BetweenStones)
        {
            var place = road.Line.At(way, out var heading);
            Put($"step_{road.World}", place, new Vector2(StoneSize), heading - 90, way <= bright ? Colour.White : Unreached);
        }
        for (var i = _shown; i < _pictures.Count; i++) _pictures[i].Object.Active = false;
    }

    private void Put(string sprite, Vector2 place, Vector2 size, float turn, Colour tint)
    {
        if (_shown == _pictures.Count) _pictures.Add(parent.AddChild("piece").Add<Picture>());
        var picture = _pictures[_shown++];
        picture.Sprite = sprite;
        picture.Mode = SpriteMode.Simple;
        picture.Size = size;
        picture.Tint = tint;
        (picture.Object.LocalPosition, picture.Object.LocalRotation, picture.Object.Active) = (place, turn, true);
    }
}
