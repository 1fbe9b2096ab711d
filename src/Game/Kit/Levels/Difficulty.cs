namespace Quorvel.Game.Kit;

/// <summary>What a harder road changes in a level: more enemies, closer together, with shorter rests. Their health is the tables' matter.</summary>
public sealed record Difficulty(string Name, int Grade, float Density, float Rest)
{
    public static readonly Difficulty Normal = new(GameContext.DIFFICULT_NOMAL, 1, 1.15f, 0.7f);
    public static readonly Difficulty Hard = new(GameContext.DIFFICULT_HARD, 2, 1.4f, 0.6f);
    public static readonly Difficulty Hell = new(GameContext.DIFFICULT_HELL, 3, 1.6f, 0.5f);

    public static IReadOnlyList<Difficulty> All { get; } = [Normal, Hard, Hell];

    /// <summary>Who comes in greater numbers has so much less health each, or too many would get away.</summary>
    public float ShareOfHealth => Normal.Density / Density;

    /// <summary>Unknown names count as the hardest.</summary>
    public static Difficulty Named(string name) => name == Normal.Name ? Normal : name == Hard.Name ? Hard : Hell;

    public int Count(int number) => number <= 1 ? number : (int)MathF.Round(number * Density);

    public float Interval(float seconds) => seconds / Density;

    public float Pause(float seconds) => seconds > 0 ? seconds * Rest : seconds;
}
