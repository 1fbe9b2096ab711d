namespace Quorvel.Game.Flow;

/// <summary>The way through a world on the map: where its seven levels lie and what stands beside them. "ui/map/Roads.xml" has one for each world.</summary>
[ReadsContent("Roads")]
public sealed class MapRoad
{
    private static readonly List<MapRoad> All = [];

    private MapRoad(Kit.LevelNode node)
    {
        World = node.Read("world", 0);
        Levels = node.Read("levels", Array.Empty<Vector2>());
        Marks = node.Read("marks", Array.Empty<Vector3>());
        Planet = node.Read("planet", Vector3.Zero);
        Line = new PathLine(Levels, PathKind.CatmullRom, closed: false);
        if (Levels.Length != GameContext.LevelsInWorld) node.Wrong($"a road has {GameContext.LevelsInWorld} levels, not {Levels.Length}");
        node.Done();
    }

    public int World { get; }

    /// <summary>From the middle of the page.</summary>
    public Vector2[] Levels { get; }

    /// <summary>Place and width of the landmarks; the world has two kinds, which take turns.</summary>
    public Vector3[] Marks { get; }

    /// <summary>Place and width.</summary>
    public Vector3 Planet { get; }

    /// <summary>Its waypoints are the levels.</summary>
    public PathLine Line { get; }

    public static MapRoad Of(int world)
    {
        if (All.Count == 0) Load();
        return All.Find(road => road.World == world) ?? All[0];
    }

    private static void Load()
    {
        var mistakes = new List<TemplateMistake>();
        var file = Assets.PathOf("Roads.xml") ?? throw new FileNotFoundException("There is no Roads.xml in content/");
        All.AddRange(new Kit.LevelNode(TemplateNode.Read(file), mistakes).Children.Select(node => new MapRoad(node)));
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }
}
