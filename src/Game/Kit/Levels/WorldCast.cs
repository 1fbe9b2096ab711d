namespace Quorvel.Game.Kit;

/// <summary>What a world's levels grow from: its one idea, who lives there, how they fly, how fast it goes.</summary>
[ReadsContent("Casts")]
public sealed partial class WorldCast
{
    /// <summary>So many kinds make a pair for each level before the ruler's in which no other level's pair comes again.</summary>
    private const int KindsOfFodder = 6;

    private const string Feed = "feed";

    private static readonly Dictionary<int, WorldCast> All = [];

    private readonly Dictionary<string, string[]> _jobs = [];

    private WorldCast(LevelNode node)
    {
        World = node.Read("world", 0);
        Idea = node.Read("idea", "");
        foreach (var job in (string[])["star", "rover", Feed, "press", "deny", "challenge", "guest", "snake", "signs"])
            _jobs[job] = node.Read(job, Array.Empty<string>());
        Shapes = node.Read("shapes", Array.Empty<string>());
        Paths = node.Read("paths", Array.Empty<string>());
        Plans = node.Read("plans", Array.Empty<string>());
        Tempo = node.Read("tempo", 1f);
        Waves = [.. node.Waves.Select(wave => new WaveKind(wave))];
        foreach (var plan in Plans)
            if (!WaveBook.Plans.ContainsKey(plan)) node.Wrong($"there is no plan {plan}.{Spelling.Hint(plan, WaveBook.Plans.Keys)}");
        node.Done();
    }

    public int World { get; }

    /// <summary>What its levels teach, mix and turn against the player.</summary>
    public string Idea { get; }

    public string[] Shapes { get; }
    public string[] Paths { get; }

    /// <summary>The shapes of its seven levels, in order.</summary>
    public string[] Plans { get; }

    /// <summary>Kinds of wave that only this world has; they come before the common ones.</summary>
    public WaveKind[] Waves { get; }

    /// <summary>1 is the first world's; later ones come faster.</summary>
    public float Tempo { get; }

    /// <summary>Who does a job here. Feed dies gladly, press keeps the player moving, deny closes a place, challenge must be beaten now;
    /// a guest has a trick that needs room, the star is what this world brings.</summary>
    public string[] Who(string job) => _jobs.GetValueOrDefault(job) ?? [];

    /// <summary>
    /// The same in one of its levels, 1 to 7. Of fodder each level has a pair of its own, or all would look alike: one kind of this world, and one of the
    /// worlds before. The ruler's level brings all of this world's.
    /// </summary>
    public string[] Who(string job, int place)
    {
        if (job != Feed || place >= GameContext.LevelsInWorld) return Who(job);
        var first = 2 * (place - 1);
        // With an even number of kinds the second round would bring the pairs of the first.
        if (Fodder.Length % 2 == 0) first += first / Fodder.Length;
        return [Fodder[first % Fodder.Length], Fodder[(first + 1) % Fodder.Length]];
    }

    /// <summary>It has somebody for each of the wave's jobs.</summary>
    public bool Fills(WaveKind wave) => wave.Jobs.All(job => Who(job).Length > 0);

    /// <summary>The wave brings what the world is about: its star, or one of the signs of an idea that is no single enemy's.</summary>
    public bool ShowsIdea(WaveKind wave) =>
        wave.Jobs.Contains("star") || (wave.Jobs.Contains("rover") && Who("rover").All(Stars)) || wave.Names.Any(Stars);

    /// <summary>This enemy stands for what the world is about.</summary>
    public bool Stars(string enemy) => Who("star").Contains(enemy) || Who("signs").Contains(enemy);

    /// <summary>"feed2" is another of the job "feed", and "feed:8" eight of it.</summary>
    public static string JobOf(string word) => word.Split(':')[0].TrimEnd([.. "0123456789"]) is { Length: > 0 } job && char.IsLower(job[0]) ? job : word;

    /// <summary>The world's own kinds, and between them those who were met in the worlds before it.</summary>
    private string[] Fodder => field ??= MixedFodder();

    public static WorldCast Of(int world)
    {
        if (All.Count == 0) Load();
        return All[Math.Clamp(world, 1, GameContext.TOTAL_WORLD)];
    }

    private string[] MixedFodder()
    {
        var own = Who(Feed);
        var known = Enumerable.Range(1, World - 1).SelectMany(world => Of(world).Who(Feed)).Distinct().Except(own).ToArray();
        var guests = Math.Min(known.Length, KindsOfFodder - own.Length);
        // Each world begins where the one before it has ended, so that two in a row have others.
        return [.. Enumerable.Range(0, KindsOfFodder)
            .SelectMany(i => own.Skip(i).Take(1).Concat(i < guests ? [known[(World * guests + i) % known.Length]] : []))];
    }

    private static void Load()
    {
        var mistakes = new List<TemplateMistake>();
        foreach (var node in Assets.PathsOf(".xml").Where(path => Path.GetFileName(path).StartsWith("Casts", StringComparison.Ordinal))
            .SelectMany(path => new LevelNode(TemplateNode.Read(path), mistakes).Children))
        {
            var cast = new WorldCast(node);
            if (!All.TryAdd(cast.World, cast)) node.Wrong($"world {cast.World} has more than one cast");
        }
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }
}
