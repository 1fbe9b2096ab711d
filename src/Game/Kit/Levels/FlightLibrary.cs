/*
 * Serves paths and shapes by name, reading them from the Paths and Shapes files at the first
 * request. Each request starts with Loaded, which runs Load while no path is known; Load fills
 * both dictionaries and Mistakes together. A name with a leading minus that is not stored yet is
 * mirrored from its counterpart and kept under its own name, so later requests find it directly.
 * Callers share the stored objects.
 */
namespace Quorvel.Game.Kit;

/// <summary>The named paths and shapes that levels are made of. A minus before a name mirrors it.</summary>
[ReadsContent("Paths"), ReadsContent("Shapes")]
public static class FlightLibrary
{
    private static readonly Dictionary<string, WaypointPath> PathsByName = [];
    private static readonly Dictionary<string, ShapeManager> ShapesByName = [];

    public static IReadOnlyCollection<string> PathNames => Loaded(PathsByName).Keys;

    public static IReadOnlyCollection<string> ShapeNames => Loaded(ShapesByName).Keys;

    /// <summary>
    /// Stays empty until a path or shape is first asked for, since only Load fills it.
    /// </summary>
    public static IReadOnlyList<TemplateMistake> Mistakes { get; private set; } = [];

    public static WaypointPath? Path(string name)
    {
        if (Loaded(PathsByName).TryGetValue(name, out var path)) return path;
        // Loaded has just run, so the dictionary can be used directly. For "-Bow" it looks up
        // "Bow" and stores the mirror as "-Bow", which PathNames lists from then on. A name
        // unknown both ways gives null.
        return name.StartsWith('-') && PathsByName.TryGetValue(name[1..], out var other) ? PathsByName[name] = Mirror(other, name) : null;
    }

    public static ShapeManager? Shape(string name)
    {
        if (Loaded(ShapesByName).TryGetValue(name, out var shape)) return shape;
        return name.StartsWith('-') && ShapesByName.TryGetValue(name[1..], out var other) ? ShapesByName[name] = Mirror(other, name) : null;
    }

    private static Dictionary<string, T> Loaded<T>(Dictionary<string, T> library)
    {
        // The paths answer for both libraries, because Load fills the two in one go and in place.
        if (PathsByName.Count == 0) Load();
        return library;
    }

    private static void Load()
    {
        var mistakes = new List<TemplateMistake>();
        foreach (var file in Assets.PathsOf(".xml"))
        {
            // Other kinds are told by their first line, without reading them whole.
            var name = System.IO.Path.GetFileNameWithoutExtension(file);
            if (name is not ("Paths" or "Shapes")) continue;
            foreach (var node in new LevelNode(TemplateNode.Read(file), mistakes).Children)
            {
                if (name == "Paths") AddPath(node);
                else AddShape(node);
                node.Done();
            }
        }
        Mistakes = mistakes;
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }

    private static void AddPath(LevelNode node)
    {
        var path = SceneObject.NewTemplate(node.Read("name", "")).Add<WaypointPath>();
        path.Points = node.Read("points", path.Points);
        path.Kind = node.Read("kind", path.Kind);
        path.Closed = node.Read("closed", false);
        if (path.Points.Length < 2) node.Wrong("a path needs at least two points");
        // The first path of a name is kept; a later one is only reported.
        if (!PathsByName.TryAdd(path.Object.Name, path)) node.Wrong($"there are two paths {path.Object.Name}");
    }

    private static void AddShape(LevelNode node)
    {
        var shape = SceneObject.NewTemplate(node.Read("name", "")).Add<ShapeManager>();
        var points = node.Read("points", Array.Empty<Vector2>());
        var kinds = node.Read("kinds", "");
        var stay = node.Read("stay", Array.Empty<int>());
        // Kinds holds one digit for each point, with 0 where it is too short, and stay counts
        // points from 1. With three points, kinds "02" and stay 3, the kinds are 0, 2 and 0, and
        // only the third point has no action.
        for (var i = 0; i < points.Length; i++) Add(shape, points[i], i < kinds.Length ? kinds[i] - '0' : 0, !stay.Contains(i + 1));
        if (points.Length == 0) node.Wrong("a shape needs points");
        if (!ShapesByName.TryAdd(shape.Object.Name, shape)) node.Wrong($"there are two shapes {shape.Object.Name}");
    }

    private static void Add(ShapeManager shape, Vector2 place, int kind, bool hasAction) =>
        shape.points.Add(new PointOfShape(place.X, place.Y, 0, kind, hasAction, shape.Object));

    private static WaypointPath Mirror(WaypointPath path, string name)
    {
        var mirrored = SceneObject.NewTemplate(name).Add<WaypointPath>();
        // ConvertAll makes a new array, so the original path keeps its points.
        mirrored.Points = Array.ConvertAll(path.Points, point => point with { X = -point.X });
        (mirrored.Kind, mirrored.Closed) = (path.Kind, path.Closed);
        return mirrored;
    }

    private static ShapeManager Mirror(ShapeManager shape, string name)
    {
        var mirrored = SceneObject.NewTemplate(name).Add<ShapeManager>();
        // The points keep their order and kinds but belong to the new shape's object.
        foreach (var point in shape.points) Add(mirrored, point.Point with { X = -point.Point.X }, point.enemyType, point.hasAction);
        return mirrored;
    }
}
