/*
 * Builds the content and then, if asked by the arguments, saves a contact sheet or a sound sheet
 * from it. Main finds the project root by climbing from the current folder, and Run lets the build
 * steps work side by side. A ContentException ends as a message and exit code 1.
 */
using System.Diagnostics;
using Quorvel.Content.Pictures;
using Quorvel.Content.Sounds;

namespace Quorvel.Content;

/// <summary>Turns the sources in content/ into what the game loads.</summary>
public static class Program
{
    public static int Main(string[] args)
    {
        try
        {
            var build = new ContentBuild(FindRoot());
            Run(build);
            if (args is ["sheet", var atlas, var file]) ContactSheet.Save(build, atlas, file);
            else if (args is ["sounds", var part, var picture]) SoundSheet.Save(build, part, picture);
            else if (args.Length > 0) throw new ContentException("Usage: Content [sheet <atlas> <picture file> | sounds <part of a name> <picture file>]");
            return 0;
        }
        catch (Exception e) when (e.GetBaseException() is ContentException fault)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }

    private static void Run(ContentBuild build)
    {
        // Started before the turn is taken, so the time printed includes any waiting for another
        // process.
        var clock = Stopwatch.StartNew();
        // Several projects of one build call this tool at the same time: the first does the work.
        using var turn = build.TakeTurn();
        using var line = new TerminalLine(() => $"Making pictures and sounds: {build.Share} %");
        Parallel.ForEach(BuildSteps(), step => step.Run(build));
        // Comes only after every step has ended, and still within the turn.
        build.Sweep();
        if (build.Made > 0) Console.WriteLine($"Content: {build.Made} parts made in {clock.Elapsed.TotalSeconds:0.0} s");
    }

    /// <summary>
    /// A new step needs no registration, only a public constructor without parameters. Steps run at
    /// the same time, so none may count on another's output.
    /// </summary>
    private static IEnumerable<IBuildStep> BuildSteps() => typeof(Program).Assembly.GetTypes()
        .Where(type => type.IsClass && typeof(IBuildStep).IsAssignableFrom(type))
        .Select(type => (IBuildStep)Activator.CreateInstance(type)!);

    private static string FindRoot()
    {
        for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Quorvel.slnx"))) return folder.FullName;
        throw new ContentException("Run this inside the project's folder.");
    }
}
