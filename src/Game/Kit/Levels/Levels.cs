namespace Quorvel.Game.Kit;

/// <summary>The game's levels by name: written by hand, or grown from their world's recipe.</summary>
public static class Levels
{
    private const string Prefix = "Level";

    /// <summary>Every level that was written by hand, in order.</summary>
    public static IEnumerable<string> Written =>
        Assets.PathsOf(".xml").Select(file => Path.GetFileNameWithoutExtension(file)).Where(name => NumberOf(name) > 0).OrderBy(NumberOf);

    /// <summary>The level's objects, still switched off; none for an unknown name.</summary>
    public static SceneObject? Build(string name, Difficulty? difficulty = null)
    {
        difficulty ??= Difficulty.Named(GameContext.DIFFICULT_CAMPAIGN);
        if (TextOf(name) is not { } text) return null;
        var (level, mistakes) = LevelBuilder.Build(name, text, difficulty);
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
        return level;
    }

    /// <summary>The file of a level, or what its recipe makes of its number: every time the same.</summary>
    public static string? TextOf(string name)
    {
        var number = NumberOf(name);
        if (number is < 1 or > GameContext.TOTAL_LEVEL) return null;
        return Assets.PathOf(name + ".xml") is { } path ? File.ReadAllText(path) : LevelGrower.Grow(number);
    }

    /// <summary>12 for "Level12"; 0 for anything else.</summary>
    public static int NumberOf(string name) =>
        name.StartsWith(Prefix, StringComparison.Ordinal) && int.TryParse(name[Prefix.Length..], out var number) ? number : 0;
}
