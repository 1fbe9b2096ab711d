namespace Quorvel.Game.Kit;

/// <summary>The game's levels by name: written by hand, or grown from their world's recipe.</summary>
public static partial class Levels
{
    private const string Prefix = "Level";

    /// <summary>From here on a ship that keeps still is fired at: the first two levels are for looking around.</summary>
    private const int FirstWatched = 3;

    /// <summary>Before an enemy's name: one wave of it.</summary>
    public const string WaveOf = "Wave-";

    private static Difficulty Chosen => BattleContext.IsCampaign ? Difficulty.Named(GameContext.DIFFICULT_CAMPAIGN) : Difficulty.Normal;

    /// <summary>The level's objects, still switched off; none for an unknown name.</summary>
    public static SceneObject? Build(string name, Difficulty? difficulty = null)
    {
        difficulty ??= Chosen;
        return TextOf(name) is { } text ? Build(name, WithBossOfRoad(text, NumberOf(name), difficulty), difficulty) : null;
    }

    /// <summary>The free turns of a file of calls, still switched off.</summary>
    public static SceneObject BuildCalls(string name)
    {
        var text = FileOf(name, "Calls");
        if (text == null) Log.Error($"There is no file of calls {name}");
        return Build(name, text ?? "<Calls/>", Chosen);
    }

    /// <summary>The mode that a level is meant for, where nobody has chosen one: in the gallery and in runs without a window.</summary>
    public static GameContext.ModeGamePlay? ModeOf(string name) =>
        FileOf(name, Prefix) is { } text && Enum.TryParse<GameContext.ModeGamePlay>(TemplateNode.Parse(name, text)["mode"], out var mode) ? mode : null;

    /// <summary>The file of a level, or what its recipe makes of its number: every time the same.</summary>
    public static string? TextOf(string name)
    {
        if (name.StartsWith(WaveOf, StringComparison.Ordinal) && Templates.Has(name[WaveOf.Length..])) return LevelGrower.GrowAround(name[WaveOf.Length..]);
        var number = NumberOf(name);
        if (number is > 0 and <= GameContext.TOTAL_LEVEL && name.Split('-') is [_, var part]) return LevelGrower.GrowPart(number, part);
        if (number == 0) return FileOf(name, Prefix) ?? LevelGrower.GrowNamed(name);
        if (number is < 1 or > GameContext.TOTAL_LEVEL) return null;
        return Assets.PathOf(name + ".xml") is { } path ? File.ReadAllText(path) : LevelGrower.Grow(number);
    }

    /// <summary>12 for "Level12" and for a part of it, such as "Level12-mix"; 0 for anything else.</summary>
    public static int NumberOf(string name) =>
        name.StartsWith(Prefix, StringComparison.Ordinal) && int.TryParse(name[Prefix.Length..].Split('-')[0], out var number) ? number : 0;

    /// <summary>The campaign level that it is as hard as; an extra level is as hard as its neighbour. 0 for a level of a mode.</summary>
    public static int StageOf(string name) => NumberOf(name.EndsWith("Ex", StringComparison.Ordinal) ? name[..^2] : name);

    private static string WithBossOfRoad(string text, int number, Difficulty difficulty)
    {
        if (number == 0) return text;
        var world = WorldRecipe.Of(GameContext.WorldOf(number));
        return text.Replace($"<Boss enemy=\"{world.Boss}\"", $"<Boss enemy=\"{world.BossOn(difficulty)}\"");
    }

    public static SceneObject Build(string name, string text, Difficulty difficulty)
    {
        var (level, mistakes) = LevelBuilder.Build(name, text, difficulty, checksAll: false);
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
        Stocks.LayFor(level);
        if (NumberOf(name) >= FirstWatched) Templates.Spawn("Marksman", parent: level);
        return level;
    }

    private static string? FileOf(string name, string kind) =>
        Assets.PathOf(name + ".xml") is { } path && TemplateNode.Read(path).Name == kind ? File.ReadAllText(path) : null;
}
