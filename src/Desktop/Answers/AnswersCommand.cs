using System.CommandLine;
using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>What a server answers, tells others and stores, below each thing that is said to it: whoever changes a rule reads there what comes of it.</summary>
public sealed class AnswersCommand : ICommand
{
    /// <summary>What is said there comes before all others.</summary>
    private const string First = "begin.txt";

    /// <summary>Nobody talks in it: it holds what a game does with all that was told.</summary>
    private const string Taken = "game.txt";

    /// <summary>The first line of a talk on another day.</summary>
    private const string Date = "# On ";

    private static readonly DateTime UsualDate = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    private static readonly Option<string> Lines = CommandLine.Text("--lines", "The folder of the talks; below each line comes what it brings",
        isNeeded: true);

    public Command Words => new("answers", "Talks to a server, and writes down its answers and what changes in its store") { Lines };

    public int Run(ParseResult asked)
    {
        Log.On = false;
        SameNoon.Prepare();
        var folder = asked.Said(Lines);
        var begin = File.ReadAllLines(Path.Combine(folder, First));
        var (said, known, told) = (new HashSet<string>(), new HashSet<string>(), new Dictionary<(string Event, string Status), byte[]>());
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt").Where(file => Path.GetFileName(file) != Taken).Order(StringComparer.Ordinal))
        {
            var text = File.ReadAllLines(file);
            using var talk = new ServerTalk(Path.Combine(folder, "host"), DateOf(text));
            if (Path.GetFileName(file) != First) talk.Play(begin);
            File.WriteAllLines(file, talk.Play(text));
            said.UnionWith(talk.Said);
            known.UnionWith(talk.Known);
            foreach (var (what, body) in talk.Told) _ = told.TryAdd(what, body);
        }
        File.WriteAllLines(Path.Combine(folder, Taken), new AnswersTaken().Of(told.OrderBy(one => one.Key.Event, StringComparer.Ordinal)
            .ThenBy(one => one.Key.Status, StringComparer.Ordinal).Select(one => (one.Key.Event, one.Value))));
        var unsaid = known.Except(said).Order(StringComparer.Ordinal).ToList();
        Console.WriteLine($"{known.Count - unsaid.Count} of {known.Count} messages are said in {folder}");
        if (unsaid.Count > 0) Console.WriteLine($"Nobody says {string.Join(", ", unsaid)} there: add a line for each");
        return unsaid.Count == 0 ? 0 : 1;
    }

    private static DateTime DateOf(string[] text) => text is [var first, ..] && first.StartsWith(Date, StringComparison.Ordinal)
        ? DateTime.Parse(first[Date.Length..], CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal) : UsualDate;
}
