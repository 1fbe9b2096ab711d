using System.CommandLine;
using System.CommandLine.Parsing;

namespace Quorvel.Game.Kit;

/// <summary>What several commands take.</summary>
public static class PlayOptions
{
    public static readonly Option<int> Seed = CommandLine.Number("--seed", "The seed of all dice: the same number plays the same again", 1);

    public static readonly Option<string> Save = NewFolder();

    public static readonly Option<bool> Hard = CommandLine.Flag("--hard", "On Hard"), Hell = CommandLine.Flag("--hell", "On Hell"),
        Human = CommandLine.Flag("--human", "The pilot sees and reacts as a person does");

    /// <summary>For a player whom the command makes up. Whoever is kept there already would be played over, so it takes no such folder.</summary>
    /// <param name="isForOwner">The command plays with who is there.</param>
    public static Option<string> NewFolder(Func<SymbolResult, bool>? isForOwner = null)
    {
        var option = CommandLine.Text("--save", "The new folder in which the player is kept");
        option.Validators.Add(found =>
        {
            if (found.GetValueOrDefault<string>() is { Length: > 0 } folder && File.Exists(Path.Combine(folder, "prefs.json"))
                && isForOwner?.Invoke(found) != true)
                found.AddError($"A player is kept in {folder} already, and would be played over: --save takes a new folder.");
        });
        return option;
    }

    /// <summary>For a player who has to be there already: tells when he is not.</summary>
    public static bool IsDeserted(string folder)
    {
        if (folder.Length == 0 || (Directory.Exists(folder) && Directory.EnumerateFiles(folder).Any())) return false;
        Console.Error.WriteLine($"Nobody is kept in {folder}.");
        return true;
    }

    /// <summary>None when nobody has named one.</summary>
    public static Difficulty? RoadIn(ParseResult asked) => asked.GetValue(Hell) ? Difficulty.Hell : asked.GetValue(Hard) ? Difficulty.Hard : null;
}
