using System.Diagnostics;

namespace Quorvel.Desktop.Tests;

/// <summary>What a player reads and sees on each page lies in the repository, so that every change of it is a line in a diff.</summary>
public sealed class PagesTests
{
    private const string Written = "tests/Pages";
    private const int MostTold = 20;

    [Fact]
    public void Pages_show_what_is_written_down()
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-pages-").FullName;
        try
        {
            // A program of its own: the game is started often in it, and other tests go on in this one.
            using var game = Process.Start(
                new ProcessStartInfo("dotnet", [typeof(PagesCommand).Assembly.Location, "pages", "--lines", folder]) { RedirectStandardOutput = true })!;
            var said = game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            Assert.True(game.ExitCode == 0, said);

            var (before, now) = (Read(Path.Combine(GuideNamesTests.Root, Written)), Read(folder));
            var changed = before.Keys.Union(now.Keys).Order(StringComparer.Ordinal)
                .Select(page => (Name: page, Change: ChangeOf(before.GetValueOrDefault(page), now.GetValueOrDefault(page)))).Where(page => page.Change != null)
                .Select(page => $"{page.Name} {page.Change}").ToList();
            Assert.True(changed.Count == 0, $"""
                {changed.Count} pages show something else than is written down. Is that meant? Then write them anew, and read the difference:
                dotnet run --project src/Desktop -- pages --lines {Written}
                {string.Join('\n', changed.Take(MostTold))}
                """);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static Dictionary<string, string[]> Read(string folder) =>
        Directory.EnumerateFiles(folder, "*.txt").ToDictionary(file => Path.GetFileName(file), File.ReadAllLines);

    private static string? ChangeOf(string[]? before, string[]? now) =>
        now == null ? "is no page any more: delete it"
        : before == null ? "is new"
        : before.SequenceEqual(now) ? null
        : now.Except(before).FirstOrDefault() is { } added ? $"now has: {added.Trim()}"
        : before.Except(now).FirstOrDefault() is { } lost ? $"no longer has: {lost.Trim()}"
        : "has more or less of the same, or in another order";
}
