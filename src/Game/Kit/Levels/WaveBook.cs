namespace Quorvel.Game.Kit;

/// <summary>A kind of wave for levels that nobody wrote: turns whose small words (feed, press, any) the grower fills in.</summary>
public sealed class WaveKind(TemplateNode node)
{
    public string Name { get; } = node["name"] ?? "";

    /// <summary>What it is for in a level: its plan asks for it by this word.</summary>
    public string Part { get; } = node["part"] ?? "";

    public TemplateNode Node { get; } = node;

    /// <summary>All small words that stand for enemies in it.</summary>
    public IReadOnlySet<string> Jobs { get; } = EnemiesOf(node).Where(word => char.IsLower(word[0])).ToHashSet();

    /// <summary>Enemies that it calls by their names.</summary>
    public IReadOnlySet<string> Names { get; } = EnemiesOf(node).Where(word => char.IsUpper(word[0])).ToHashSet();

    private static IEnumerable<string> EnemiesOf(TemplateNode node) => node.Children
        .SelectMany(turn => new[] { turn["enemy"], turn["enemies"] }).OfType<string>()
        .SelectMany(text => text.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries)).Select(word => WorldCast.JobOf(word).Split(':')[0]);
}

/// <summary>A shape of level: which parts follow each other.</summary>
public sealed class LevelPlan(TemplateNode node)
{
    public string Name { get; } = node["name"] ?? "";
    public string Idea { get; } = node["idea"] ?? "";
    public string[] Parts { get; } = (node["parts"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>How much of the usual rest lies between its waves.</summary>
    public float Rest { get; } = node["rest"] is { } rest ? float.Parse(rest, System.Globalization.CultureInfo.InvariantCulture) : 1;

    /// <summary>How fast the ground flies by; 0 leaves it.</summary>
    public string Ground { get; } = node["groundSpeed"] ?? "";
}

/// <summary>All kinds of wave and shapes of level that grown levels are made of.</summary>
[ReadsContent("Waves")]
public static class WaveBook
{
    private static readonly List<WaveKind> Waves = [];
    private static readonly Dictionary<string, LevelPlan> PlansByName = [];

    public static IReadOnlyList<WaveKind> Kinds => Loaded(Waves);

    public static IReadOnlyDictionary<string, LevelPlan> Plans => Loaded(PlansByName);

    private static T Loaded<T>(T all)
    {
        if (Waves.Count > 0) return all;
        foreach (var node in TemplateNode.Read(Assets.PathOf("Waves.xml") ?? throw new FileNotFoundException("There is no Waves.xml in content/")).Children)
        {
            if (node.Name == "Plan") PlansByName.Add(node["name"] ?? "", new LevelPlan(node));
            else Waves.Add(new WaveKind(node));
        }
        return all;
    }
}
