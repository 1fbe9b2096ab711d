using System.CommandLine;
using System.Reflection;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>What rules say that are plain functions, a line each: whoever changes a price, a limit or what is saved reads it there.</summary>
public sealed class RulesCommand : ICommand
{
    // Fights have lines of their own.
    private static readonly string[] Areas = ["Core", "Data", "Events", "Flow", "Meta", "Modes", "Save", "Social"];

    // What is flown has its own limits too, and so have prices and prizes of the server.
    private static readonly string[] Limited = [.. Areas, "Combat", "Kit", nameof(Server)];

    /// <summary>Functions that replace all tables, draw until something fits that never does with any number, or make the key of a host here.</summary>
    private static readonly string[] Unasked = [nameof(SerializableSet), "TowerPlan", nameof(HostSettings)];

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
        // Asked for what nobody asks them, they complain.
        var (said, failed) = (Console.Out, Console.Error);
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        foreach (var area in Areas)
        {
            Begin();
            var (table, lines) = (new RuleTable(), new List<string>());
            foreach (var type in TypesOf(area))
            {
                // Some of them turn it on.
                Log.On = false;
                lines.AddRange(table.Of(type).Where(line => !line.Contains(ContentFolder.Source, StringComparison.Ordinal)));
            }
            File.WriteAllLines(Path.Combine(folder, area + ".txt"), lines);
        }
        foreach (var area in Limited)
        {
            Begin();
            using var limits = new RuleLimits();
            File.WriteAllLines(Path.Combine(folder, area + "Limits.txt"), TypesOf(area).Where(type => !Unasked.Contains(type.Name)).SelectMany(limits.Of));
        }
        Console.SetOut(said);
        Console.SetError(failed);
        Console.WriteLine($"The rules of {Areas.Length} areas in {folder}");
        return 0;
    }

    private static void Begin()
    {
        _ = SameNoon.Begin(Language.English.Name);
        Prefs.DeleteAll();
        new TourSave(60, HasPlenty: true).Grow();
    }

    private static IEnumerable<Type> TypesOf(string area) =>
        (area == nameof(Server) ? typeof(GameServer).Assembly.GetTypes().Where(IsWhole) : Classes.All.Where(type => type.Namespace == $"Quorvel.Game.{area}"))
        .Where(HasRules).OrderBy(type => type.Name, StringComparer.Ordinal);

    /// <summary>A game brings nothing along of what only a host needs.</summary>
    private static bool IsWhole(Type type)
    {
        const BindingFlags All = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        try
        {
            return type.GetMethods(All).SelectMany(one => one.GetParameters()).Select(one => one.ParameterType)
                .Concat(type.GetFields(All).Select(one => one.FieldType)).ToArray().Length > 0;
        }
        catch (FileNotFoundException) { return false; }
    }
}
