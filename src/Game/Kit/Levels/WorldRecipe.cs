namespace Quorvel.Game.Kit;

/// <summary>Who rules a world on each road, and how the map shows it. Who lives there is its <see cref="WorldCast"/>.</summary>
[ReadsContent("Worlds")]
public sealed partial class WorldRecipe
{
    /// <summary>The sign of most: a mark lies where the blow will fall.</summary>
    public const string Mark = "mark";

    private const string RulerRow = "Ruler";

    private static readonly List<WorldRecipe> All = [];

    private readonly List<WorldRuler> _rulers = [];

    private WorldRecipe(LevelNode node)
    {
        Number = node.Read("number", 0);
        Boss = node.Read("boss", "");
        Picture = node.Read("picture", $"boss{Number}");
        Sign = node.Read("sign", Mark);
        node.Done();
    }

    public int Number { get; }

    /// <summary>Its ruler on the normal road.</summary>
    public string Boss { get; }

    /// <summary>That ruler, as the map shows it.</summary>
    public string Picture { get; }

    /// <summary>What to look for before that ruler's worst: the text "clip_sign_" and this tells it.</summary>
    public string Sign { get; }

    public static WorldRecipe Of(int world)
    {
        if (All.Count == 0) Load();
        return All.Find(recipe => recipe.Number == world) ?? All[^1];
    }

    /// <summary>Who rules it on that road: its usual boss, unless a ruler is named for the road.</summary>
    public string BossOn(Difficulty road) => _rulers.Find(ruler => ruler.IsOn(road))?.Boss ?? Boss;

    public string PictureOn(Difficulty road) => _rulers.Find(ruler => ruler.IsOn(road))?.Picture ?? Picture;

    private static void Load()
    {
        var mistakes = new List<TemplateMistake>();
        var files = Assets.PathsOf(".xml")
            .Where(path => Path.GetFileName(path) is "Worlds.xml" || Path.GetFileName(path).StartsWith("Worlds-", StringComparison.Ordinal));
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
        if (Assets.PathOf(Boss + ".xml") == null) node.Wrong($"there is no boss {Boss}");
        node.Done();
    }

    public string Boss { get; }
    public string? Picture { get; }

    public bool IsOn(Difficulty road) => _roads.Contains(road.Name);

    public bool SharesRoadWith(WorldRuler other) => _roads.Any(other._roads.Contains);
}
