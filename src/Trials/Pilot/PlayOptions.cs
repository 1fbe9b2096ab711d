using System.CommandLine;

namespace Quorvel.Game.Kit;

/// <summary>What several commands take.</summary>
public static class PlayOptions
{
    public static readonly Option<int> Seed = CommandLine.Number("--seed", "Another number is another play", 1);

    public static readonly Option<string> Save = CommandLine.Text("--save", "The folder in which the player is kept");

    public static readonly Option<bool> Hard = CommandLine.Flag("--hard", "On the hard road"), Hell = CommandLine.Flag("--hell", "On the road of hell"),
        Human = CommandLine.Flag("--human", "With a person's eyes");

    /// <summary>None when nobody has named one.</summary>
    public static Difficulty? RoadIn(ParseResult asked) => asked.GetValue(Hell) ? Difficulty.Hell : asked.GetValue(Hard) ? Difficulty.Hard : null;
}
