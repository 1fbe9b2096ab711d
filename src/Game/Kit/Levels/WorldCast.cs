namespace Quorvel.Game.Kit;

/// <summary>What a world's levels grow from: who lives there, how they fly, how fast it goes.</summary>
[ReadsContent("Casts")]
public sealed class WorldCast
{
    private static readonly Dictionary<int, WorldCast> All = [];

    private WorldCast(LevelNode node)
    {
        World = node.Read("world", 0);
        Feed = node.Read("feed", Array.Empty<string>());
        Press = node.Read("press", Array.Empty<string>());
        Deny = node.Read("deny", Array.Empty<string>());
        Challenge = node.Read("challenge", Array.Empty<string>());
        Guests = node.Read("guests", Array.Empty<string>());
        Shapes = node.Read("shapes", Array.Empty<string>());
        Paths = node.Read("paths", Array.Empty<string>());
        Tempo = node.Read("tempo", 1f);
        Snake = node.Read("snake", "");
        node.Done();
    }

    public int World { get; }

    /// <summary>Die gladly and drop something.</summary>
    public string[] Feed { get; }

    /// <summary>Keep the player moving.</summary>
    public string[] Press { get; }

    /// <summary>Close a place.</summary>
    public string[] Deny { get; }

    /// <summary>Must be beaten now.</summary>
    public string[] Challenge { get; }

    /// <summary>Have a trick that needs room: each level of the world gives a wave to one of them, in turn.</summary>
    public string[] Guests { get; }

    public string[] Shapes { get; }
    public string[] Paths { get; }

    /// <summary>1 is the first world's; later ones come faster.</summary>
    public float Tempo { get; }

    /// <summary>The parts of this world's snake; none without one.</summary>
    public string Snake { get; }

    public static WorldCast Of(int world)
    {
        if (All.Count == 0) Load();
        return All[Math.Clamp(world, 1, GameContext.TOTAL_WORLD)];
    }

    public static void Forget() => All.Clear();

    private static void Load()
    {
        var mistakes = new List<TemplateMistake>();
        foreach (var node in new LevelNode(TemplateNode.Read(Assets.PathOf("Casts.xml") ?? throw new FileNotFoundException("There is no Casts.xml in content/")), mistakes).Children)
        {
            var cast = new WorldCast(node);
            if (!All.TryAdd(cast.World, cast)) node.Wrong($"world {cast.World} has more than one cast");
        }
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }
}
