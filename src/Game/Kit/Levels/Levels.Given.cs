namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public static partial class Levels
{
    /// <summary>Every level that was written by hand, in order.</summary>
    public static IEnumerable<string> Written =>
        Assets.PathsOf(".xml").Select(file => Path.GetFileNameWithoutExtension(file)).Where(name => NumberOf(name) > 0).OrderBy(NumberOf);
}

public sealed partial class WorldCast
{
    public IEnumerable<string> Everybody => _jobs.Values.SelectMany(names => names).Distinct();
}

public sealed partial class WorldRecipe
{
    public static void Forget() => All.Clear();
}
