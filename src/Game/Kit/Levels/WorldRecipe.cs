namespace Quorvel.Game.Kit;

/// <summary>What a world's levels are made of: who lives there, how they fly, how fast it goes, who rules it.</summary>
[ReadsContent("Worlds")]
public sealed class WorldRecipe
{
    private const int FirstWorlds = 2;

    private static readonly List<WorldRecipe> All = [];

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
        BossHard = node.Read("bossHard", Boss);
        BossHell = node.Read("bossHell", BossHard);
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
    public string Boss { get; }

    /// <summary>Its ruler, as the map shows it.</summary>
    public string Picture { get; }

    /// <summary>Who rules the harder roads; the boss of the easier one unless another is named.</summary>
    public string BossHard { get; }
    public string BossHell { get; }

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

    public string BossOn(Difficulty difficulty) => difficulty == Difficulty.Normal ? Boss : difficulty == Difficulty.Hard ? BossHard : BossHell;

    public static void Forget() => All.Clear();

    private static void Load()
    {
        var mistakes = new List<TemplateMistake>();
        var files = Assets.PathsOf(".xml").Where(path => Path.GetFileName(path) is "Worlds.xml" || Path.GetFileName(path).StartsWith("Worlds-", StringComparison.Ordinal));
        var nodes = files.SelectMany(path => new LevelNode(TemplateNode.Read(path), mistakes).Children);
        All.AddRange(nodes.Select(node => new WorldRecipe(node)).OrderBy(recipe => recipe.Number));
        if (All.Count == 0) throw new FileNotFoundException("There is no Worlds.xml in content/");
        foreach (var twins in All.GroupBy(recipe => recipe.Number).Where(same => same.Count() > 1)) Log.Error($"World {twins.Key} has more than one recipe");
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }
}
