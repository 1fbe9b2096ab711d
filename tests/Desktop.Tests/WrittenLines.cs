using System.Diagnostics;

namespace Quorvel.Desktop.Tests;

/// <summary>What a command writes down lies in the repository, so that every change of it is a line in a diff.</summary>
internal static class WrittenLines
{
    private const int MostTold = 20;

    /// <summary>Fails with the first change of each file.</summary>
    /// <param name="folder">From the root of the repository.</param>
    /// <param name="readsThem">What is there says what the command has to write.</param>
    public static void Compare(string command, string folder, bool readsThem = false)
    {
        var (written, fresh) = (Path.Combine(GuideNamesTests.Root, folder), Directory.CreateTempSubdirectory($"quorvel-{command}-").FullName);
        try
        {
            if (readsThem) Copy(written, fresh);
            // A program of its own: the game is started often in it, and other tests go on in this one.
            var start = new ProcessStartInfo("dotnet", [typeof(PagesCommand).Assembly.Location, command, "--lines", fresh]) { RedirectStandardOutput = true };
            // As whoever writes them down has it: the store of the tests takes no money.
            foreach (var setting in start.Environment.Keys.Where(name => name.StartsWith("QUORVEL_", StringComparison.Ordinal)).ToArray())
                _ = start.Environment.Remove(setting);
            var own = Path.Combine(fresh, "own");
            start.Environment["XDG_DATA_HOME"] = own;
            using var game = Process.Start(start)!;
            var said = game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            Assert.True(game.ExitCode == 0, said);
            Assert.False(Directory.Exists(own), $"{command} has left something in the folder where players keep their saves");

            var (before, now) = (Read(written), Read(fresh));
            var changed = before.Keys.Union(now.Keys).Order(StringComparer.Ordinal)
                .Select(name => (Name: name, Change: ChangeOf(before.GetValueOrDefault(name), now.GetValueOrDefault(name)))).Where(file => file.Change != null)
                .Select(file => $"{file.Name} {file.Change}").ToList();
            Assert.True(changed.Count == 0, $"""
                {changed.Count} files of {folder} would say something else now. Is that meant? Then write them anew, and read the difference:
                dotnet run --project src/Desktop -- {command} --lines {folder}
                {string.Join('\n', changed.Take(MostTold))}
                """);
        }
        finally { Directory.Delete(fresh, recursive: true); }
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private static Dictionary<string, string[]> Read(string folder) =>
        Directory.EnumerateFiles(folder, "*.txt").ToDictionary(file => Path.GetFileName(file), File.ReadAllLines);

    private static string? ChangeOf(string[]? before, string[]? now) =>
        now == null ? "is written no more: delete it"
        : before == null ? "is new"
        : before.SequenceEqual(now) ? null
        : now.Except(before).FirstOrDefault() is { } added ? $"now has: {added.Trim()}"
        : before.Except(now).FirstOrDefault() is { } lost ? $"no longer has: {lost.Trim()}"
        : "has more or less of the same, or in another order";
}
