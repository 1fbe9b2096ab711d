using System.CommandLine;

namespace Quorvel.Game.Kit;

/// <summary>What the campaign's levels are made of, counted: who comes how often, how they open, which kinds of wave they use.</summary>
public sealed class CampaignFigures
{
    private const int LevelsInSitting = 15;

    private readonly Dictionary<string, int> _turnsWith = [];

    public CampaignFigures()
    {
        for (var level = 1; level <= GameContext.TOTAL_LEVEL; level++)
        {
            var node = TemplateNode.Parse($"Level{level}", Levels.TextOf($"Level{level}")!);
            var waves = node.Children.Where(part => part.Name == "Wave").ToArray();
            Openings.Add(string.Join(" + ", waves[0].Children.Select(WayOf)));
            foreach (var turn in waves.SelectMany(wave => wave.Children)) Count(turn);
            Kinds.Add(Assets.PathOf($"Level{level}.xml") == null ? [.. LevelGrower.KindsIn(level)] : []);
        }
    }

    /// <summary>By level: how its first wave flies, whoever flies in it.</summary>
    public List<string> Openings { get; } = [];

    /// <summary>By level: the kinds of wave in it; none for one written by hand.</summary>
    public List<string[]> Kinds { get; } = [];

    public int Turns { get; private set; }

    /// <summary>Of all turns, the share that each enemy is in; the commonest first.</summary>
    public IEnumerable<(string Enemy, float Share)> Shares => _turnsWith.Select(kind => (kind.Key, kind.Value / (float)Turns))
        .OrderByDescending(kind => kind.Item2).ThenBy(kind => kind.Key, StringComparer.Ordinal);

    /// <summary>Pairs of levels in a world that open alike.</summary>
    public IEnumerable<(int First, int Second)> Twins =>
        from second in Enumerable.Range(1, Openings.Count)
        from first in Enumerable.Range(second - (second - 1) % GameContext.LevelsInWorld, (second - 1) % GameContext.LevelsInWorld)
        where Openings[first - 1] == Openings[second - 1] || (Kinds[first - 1] is [var kind, ..] && Kinds[second - 1] is [var other, ..] && kind == other)
        select (first, second);

    /// <summary>The share of a world's waves, its ruler's level aside, in which somebody comes whom the world is about.</summary>
    public static double ShareOfStar(int world)
    {
        var cast = WorldCast.Of(world);
        var waves = Enumerable.Range(GameContext.LevelsInWorld * (world - 1) + 1, GameContext.LevelsInWorld - 1)
            .SelectMany(level => TemplateNode.Parse($"Level{level}", Levels.TextOf($"Level{level}")!).Children.Where(part => part.Name == "Wave")).ToArray();
        return waves.Count(wave => wave.Children.SelectMany(EnemiesIn).Any(cast.Stars)) / (double)waves.Length;
    }

    /// <summary>
    /// Who plays the fifteen levels up to this one in a sitting: the share of their waves that he has met before in it, and the kind that he meets most often.
    /// </summary>
    public (double Share, string Kind, int Times) RepeatedUpTo(int level)
    {
        var kinds = Kinds.Take(level).TakeLast(LevelsInSitting).SelectMany(names => names).GroupBy(name => name).ToArray();
        if (kinds.Length == 0) return (0, "", 0);
        var (all, most) = (kinds.Sum(kind => kind.Count()), kinds.MaxBy(kind => kind.Count())!);
        return ((all - kinds.Length) / (double)all, most.Key, most.Count());
    }

    private static IEnumerable<string> EnemiesIn(TemplateNode turn) =>
        $"{turn["enemy"]} {turn["enemies"]}".Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split(':')[0]).Distinct();

    private void Count(TemplateNode turn)
    {
        Turns++;
        foreach (var enemy in EnemiesIn(turn))
            _turnsWith[enemy] = _turnsWith.GetValueOrDefault(enemy) + 1;
    }

    private static string WayOf(TemplateNode turn) =>
        string.Join(' ', new[] { turn.Name, turn["path"], turn["around"], turn["shape"], turn.Children.FirstOrDefault()?["to"] }.OfType<string>());
}

/// <summary>A line for each world of the campaign, and what all its levels have in common.</summary>
public sealed class LevelsCommand : ICommand
{
    private const int EnemiesToName = 12;

    public Command Words => new("levels", "Prints a line for each world of the campaign, and what all its levels have in common");

    public int Run(ParseResult asked)
    {
        PlayCommand.ShowOnlyFaults();
        var figures = new CampaignFigures();
        for (var world = 1; world <= GameContext.TOTAL_WORLD; world++)
        {
            var cast = WorldCast.Of(world);
            var (again, kind, times) = figures.RepeatedUpTo(GameContext.LevelsInWorld * world);
            var star = $"{string.Join(' ', cast.Who("star")),-12} in {100 * CampaignFigures.ShareOfStar(world),3:0} % of the waves";
            var met = $"{100 * again,2:0} % met before (at most {times} x {kind})";
            Console.WriteLine(
                $"{world,2} {LocalizationManager.GetTranslation($"name_world_{world}"),-20} {star}, {met}; {string.Join(' ', cast.Plans)}: {cast.Idea}");
        }
        var kinds = figures.Kinds.SelectMany(names => names).ToHashSet();
        var common = WaveBook.Kinds.Count(kind => kinds.Contains(kind.Name));
        Console.WriteLine(
            $"\n{figures.Turns} turns in {figures.Openings.Count} levels, {common} common kinds of wave and {kinds.Count - common} of single "
            + $"worlds, {figures.Twins.Count()} levels of a world that open like another");
        Console.WriteLine("In most turns: "
            + string.Join(", ", figures.Shares.Take(EnemiesToName).Select(kind => FormattableString.Invariant($"{kind.Enemy} {100 * kind.Share:0.0} %"))));
        return 0;
    }
}
