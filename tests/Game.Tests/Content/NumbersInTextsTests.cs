using System.Text.RegularExpressions;

namespace Quorvel.Game.Tests;

public partial class NumbersInTextsTests
{
    /// <summary>A number that is written into a text's gap stays when somebody tunes the game: it has to come from where the game reads it.</summary>
    [Fact]
    public void No_text_is_told_a_number_that_the_game_does_not_go_by()
    {
        var source = Path.Combine(Path.GetDirectoryName(ContentFolder.Source)!, "src");
        var told = from file in Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
                   from line in File.ReadLines(file).Index()
                   where NumberInGap().IsMatch(line.Item)
                   select $"{Path.GetRelativePath(source, file)}:{line.Index + 1} {line.Item.Trim()}";
        Assert.Empty(told);
    }

    /// <summary>Markup such as [FFE08A] is no number, and a countdown may begin with 0.</summary>
    [GeneratedRegex("""Replace\("\{?%?\{[^"]*"\s*,\s*(\$?"(\[[^\]"]*\]|[^"\[{0-9])*[0-9]|PercentText\.Of\([0-9])|WithNumber\([1-9]""")]
    private static partial Regex NumberInGap();
}
