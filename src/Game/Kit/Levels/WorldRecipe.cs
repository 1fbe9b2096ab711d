namespace Quorvel.Game.Kit;

/// <summary>What a world's levels are made of: who lives there, how they fly, how fast it goes, who rules it.</summary>
[ReadsContent("Worlds")]
public sealed class WorldRecipe
{
    private const int FirstWorlds = 2;

    private const string RulerRow = "Ruler";

    private static readonly List<WorldRecipe> All = [];

    private readonly List<WorldRuler> _rulers = [];

    private WorldRecipe(LevelNode node)
    {
        Number = node.Read("number", 0);
        Feed = node.Read("feed", Array.Empty<string>());
        Press = node.Read("press", Array.Empty<string>());
        Deny = node.Read("deny", Array.Empty<string>());
        Challenge = node.Read("challenge", Array.Empty<string>());
        Guests = node.Read("guests", Array.Empty<string>());
        Shapes = node.Read("shapes", Array.Empty<string>());
        Paths = node.Read("paths", Array.Empty<string>());
        Tempo = node.Read("tempo", 1f);
        Boss = node.Read("boss", "");
        Picture = node.Read("picture", $"boss{Number}");
        Snake = node.Read("snake", "");
        node.Done();
    }

    public int Number { get; }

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

    /// <summary>Its ruler on the normal road.</summary>
    public string Boss { get; }

    /// <summary>That ruler, as the map shows it.</summary>
    public string Picture { get; }

    /// <summary>The parts of this world's snake; none without one.</summary>
    public string Snake { get; }

    /// <summary>A world without a recipe of its own borrows that of an earlier one, a little faster; the first two teach, and bore whoever comes that far.</summary>
    public static WorldRecipe Of(int world)
    {
        if (All.Count == 0) Load();
        return All.Find(recipe => recipe.Number == world) ?? All[LenderOf(world, [.. All.Select(recipe => recipe.Number)])];
    }

    /// <summary>Which of the rising numbers lends to a world. Only those before the first gap lend, so a new recipe further on changes no other world.</summary>
    public static int LenderOf(int world, IReadOnlyList<int> numbers)
    {
        var run = Math.Max(1, numbers.TakeWhile((number, i) => number == i + 1).Count());
        return run <= FirstWorlds ? run - 1 : FirstWorlds + Math.Max(0, world - 1 - run) % (run - FirstWorlds);
    }

    /// <summary>Who rules it on that road: its usual boss, unless a ruler is named for the road.</summary>
    public string BossOn(Difficulty road) => _rulers.Find(ruler => ruler.IsOn(road))?.Boss ?? Boss;

    public string PictureOn(Difficulty road) => _rulers.Find(ruler => ruler.IsOn(road))?.Picture ?? Picture;

    public static void Forget() => All.Clear();

    private static void Load()
    {
        var mistakes = new List<TemplateMistake>();
        var files = Assets.PathsOf(".xml").Where(path => Path.GetFileName(path) is "Worlds.xml" || Path.GetFileName(path).StartsWith("Worlds-", StringComparison.Ordinal));
        var nodes = files.SelectMany(path => new LevelNode(TemplateNode.Read(path), mistakes).Children).ToLookup(node => node.Kind == RulerRow);
        All.AddRange(nodes[false].Select(node => new WorldRecipe(node)).OrderBy(recipe => recipe.Number));
        if (All.Count == 0) throw new FileNotFoundException("There is no Worlds.xml in content/");
        foreach (var twins in All.GroupBy(recipe => recipe.Number).Where(same => same.Count() > 1)) Log.Error($"World {twins.Key} has more than one recipe");
        foreach (var node in nodes[true]) Crown(node);
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }

    private static void Crown(LevelNode node)
    {
        var (world, ruler) = (node.Read("world", 0), new WorldRuler(node));
        if (All.Find(recipe => recipe.Number == world) is not { } recipe) node.Wrong($"there is no world {world}");
        else if (recipe._rulers.Exists(ruler.SharesRoadWith)) node.Wrong($"world {world} has another ruler on that road");
        else recipe._rulers.Add(ruler);
    }
}

/// <summary>Who rules a world on one or both of the harder roads in place of its usual boss.</summary>
internal sealed class WorldRuler
{
    private readonly string[] _roads;

    public WorldRuler(LevelNode node)
    {
        _roads = node.Read("roads", Array.Empty<string>());
        (Boss, Picture) = (node.Read("boss", ""), node.Read<string?>("picture", null));
        foreach (var road in _roads)
            if (road != Difficulty.Hard.Name && road != Difficulty.Hell.Name) node.Wrong($"{road} is no harder road");
        if (!Templates.Has(Boss)) node.Wrong($"there is no boss {Boss}");
        node.Done();
    }

    public string Boss { get; }
    public string? Picture { get; }

    public bool IsOn(Difficulty road) => _roads.Contains(road.Name);

    public bool SharesRoadWith(WorldRuler other) => _roads.Any(other._roads.Contains);
}
