namespace Quorvel.Desktop.Tests;

/// <summary>What a hasty edit leaves behind: no analyser minds it, and every reader does.</summary>
public sealed class SourceTests
{
    private const int LongestLine = 160;

    [Fact]
    public void No_source_has_a_long_line_or_a_comment_or_gap_where_something_has_gone()
    {
        var sources = GuideNamesTests.Files.Value.Where(file => file.EndsWith(".cs", StringComparison.Ordinal)).ToList();
        Assert.NotEmpty(sources);
        Assert.Empty(sources.SelectMany(file => FaultsOf(File.ReadAllLines(Path.Combine(GuideNamesTests.Root, file))).Select(fault => $"{file}:{fault}")));
    }

    [Theory]
    [InlineData("{", "", "2: a gap at a brace")]
    [InlineData("", "    }", "2: a gap at a brace")]
    [InlineData("    /// <summary>What stood here.</summary>", "", "2: nothing below a comment")]
    public void What_is_left_behind_is_told(string above, string line, string fault) => Assert.Equal([fault], FaultsOf([above, line]));

    private static IEnumerable<string> FaultsOf(string[] lines)
    {
        var above = "none";
        foreach (var (place, line) in lines.Index())
        {
            var text = line.Trim();
            if (line.Length > LongestLine) yield return $"{place + 1}: {line.Length} letters";
            if ((above == "{" && text.Length == 0) || (above.Length == 0 && text == "}")) yield return $"{place + 1}: a gap at a brace";
            if (above.StartsWith("///", StringComparison.Ordinal) && text.Length == 0) yield return $"{place + 1}: nothing below a comment";
            above = text;
        }
    }
}
