namespace Quorvel.Game.Kit;

/// <summary>A kind of wave in its place in a level, and who comes on top of it.</summary>
internal sealed record DealtWave(WaveKind Kind, List<WaveKind> Reinforcements);

/// <summary>Deals the kinds of wave out to the campaign's levels: a world's own first, then always the common one that was met longest ago.
/// So a sitting of many levels sees few of them twice. Every second wave shows what the world is about.</summary>
internal sealed class WaveDeal
{
    /// <summary>The part of those who bring the world's idea into a wave that lacks it.</summary>
    private const string Idea = "idea";

    private const string More = "more", Lesson = "teach";

    /// <summary>Rests stay rests.</summary>
    private static readonly HashSet<string> Alone = ["treasure", "treasure2", Lesson];

    private static readonly Dictionary<int, DealtWave[]> Levels = [];

    private readonly Dictionary<WaveKind, int> _lastMet = [];
    private readonly WaveKind[] _common = LevelGrower.Shuffled(WaveBook.Kinds, seed: 1);
    private int _dealt;

    /// <summary>The waves of a level in order, without its ruler's.</summary>
    public static DealtWave[] Of(int level)
    {
        if (Levels.Count > 0) return Levels[level];
        var deal = new WaveDeal();
        for (var number = 1; number <= GameContext.TOTAL_LEVEL; number++)
            Levels[number] = deal.Level(WorldCast.Of(GameContext.WorldOf(number)), (number - 1) % GameContext.LevelsInWorld + 1);
        return Levels[level];
    }

    private DealtWave[] Level(WorldCast world, int place)
    {
        var parts = WaveBook.Plans[world.Plans[place - 1]].Parts.Where(part => part != LevelGrower.Ruler);
        DealtWave[] waves = [.. parts.Select(part => new DealtWave(Next(world, part), []))];
        BringIdea(world, waves);
        foreach (var wave in waves)
            while (wave.Reinforcements.Count < LevelGrower.ReinforcementsOf(wave.Kind.Part, place, world.World)) wave.Reinforcements.Add(Next(world, More));
        return waves;
    }

    /// <summary>Fills the widest gaps first. Nobody is met before the lesson that shows him alone.</summary>
    private void BringIdea(WorldCast world, DealtWave[] waves)
    {
        var lesson = Array.FindIndex(waves, wave => wave.Kind.Part == Lesson);
        var shown = Enumerable.Range(0, waves.Length).Where(i => world.ShowsIdea(waves[i].Kind)).ToList();
        while (shown.Count * 2 < waves.Length)
        {
            var free = Enumerable.Range(lesson + 1, waves.Length - lesson - 1).Except(shown).Where(i => !Alone.Contains(waves[i].Kind.Part)).ToArray();
            if (free.Length == 0) return;
            var place = free.MaxBy(i => shown.Count == 0 ? i : shown.Min(other => Math.Abs(other - i)));
            waves[place].Reinforcements.Add(Next(world, Idea));
            shown.Add(place);
        }
    }

    private WaveKind Next(WorldCast world, string part)
    {
        var own = world.Waves.Where(wave => wave.Part == part).ToArray();
        var common = _common.Where(wave => wave.Part == part && world.Fills(wave));
        // A world whose idea is no single enemy's brings it in its own way only.
        if (part == Idea) common = own.Length > 0 ? [] : common.Where(world.ShowsIdea);
        var next = own.Concat(common).MinBy(wave => _lastMet.TryGetValue(wave, out var when) ? when : own.Contains(wave) ? -1 : 0)
            ?? throw new InvalidDataException($"There is no wave for the part {part} in world {world.World}");
        _lastMet[next] = ++_dealt;
        return next;
    }
}
