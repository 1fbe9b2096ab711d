namespace Quorvel.Desktop.Tests;

/// <summary>What a player reads and sees on each page.</summary>
public sealed class PagesTests
{
    [Fact]
    public void Pages_show_what_is_written_down() => WrittenLines.Compare("pages", "tests/Pages");
}
