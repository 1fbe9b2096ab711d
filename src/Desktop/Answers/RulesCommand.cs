using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>What rules say that are plain functions, a line each: whoever changes a price, a limit or what is saved reads it there.</summary>
public sealed class RulesCommand : ICommand
{
    // Fights have lines of their own.
    private static readonly string[] Areas = ["Core", "Data", "Events", "Flow", "Meta", "Modes", "Save", "Social"];

    private static readonly Option<string> Lines = CommandLine.Text("--lines", "The folder for what they say, a file for each area", isNeeded: true);

    public Command Words => new("rules", "Writes down what rules say that are plain functions of a few numbers") { Lines };

    /// <summary>Texts and tables are read where they are written, and what plays the game is none of its rules.</summary>
    private static bool HasRules(Type type) => type is { ContainsGenericParameters: false, Name: not nameof(ScriptLocalization) }
        && type.Assembly != typeof(Career).Assembly && !type.Name.EndsWith("SheetSource", StringComparison.Ordinal) && !type.Name.Contains('<');

    public int Run(ParseResult asked)
    {
        Log.On = false;
        var folder = Directory.CreateDirectory(asked.Said(Lines)).FullName;
        SameNoon.Prepare();
        foreach (var area in Areas)
        {
            _ = SameNoon.Begin(Language.English.Name);
            Prefs.DeleteAll();
            new TourSave(60, HasPlenty: true).Grow();
            var (table, lines) = (new RuleTable(), new List<string>());
            var types = Classes.All.Where(type => type.Namespace == $"Quorvel.Game.{area}" && HasRules(type));
            foreach (var type in types.OrderBy(type => type.Name, StringComparer.Ordinal))
            {
                // Some of them turn it on.
                Log.On = false;
                lines.AddRange(table.Of(type).Where(line => !line.Contains(ContentFolder.Source, StringComparison.Ordinal)));
            }
            File.WriteAllLines(Path.Combine(folder, area + ".txt"), lines);
        }
        Console.WriteLine($"The rules of {Areas.Length} areas in {folder}");
        return 0;
    }
}
