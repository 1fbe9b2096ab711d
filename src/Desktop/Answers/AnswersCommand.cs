using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>What a server answers, tells others and stores, below each thing that is said to it: whoever changes a rule reads there what comes of it.</summary>
public sealed class AnswersCommand : ICommand
{
    private static readonly Option<string> Lines = CommandLine.Text("--lines", "The folder of the talks; below each line comes what it brings",
        isNeeded: true);

    public Command Words => new("answers", "Talks to a server, and writes down its answers and what changes in its store") { Lines };

    public int Run(ParseResult asked)
    {
        Log.On = false;
        SameNoon.Prepare();
        var folder = asked.Said(Lines);
        var talks = new Talks(folder);
        foreach (var file in talks.Files) File.WriteAllLines(file, talks.Play(File.ReadAllLines(file)));
        File.WriteAllLines(Path.Combine(folder, Talks.Taken), new AnswersTaken().Of(talks.Told.OrderBy(one => one.Event, StringComparer.Ordinal)
            .ThenBy(one => one.Status, StringComparer.Ordinal).Select(one => (one.Event, one.Body))));
        var (said, unsaid) = (talks.Said.Count(), talks.Unsaid.ToList());
        Console.WriteLine($"{said} of {said + unsaid.Count} messages are said in {folder}");
        if (unsaid.Count > 0) Console.WriteLine($"Nobody says {string.Join(", ", unsaid)} there: add a line for each");
        return unsaid.Count == 0 ? 0 : 1;
    }
}
