using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace Quorvel.Game.Tests.Flow;

public class NamedScreenTests
{
    // Who tries the game out also speaks of pages that are no screens of their own.
    private static IEnumerable<System.Reflection.Assembly> Played =>
        Classes.All.Select(type => type.Assembly).Distinct().Where(assembly => assembly.GetName().Name != "Quorvel.Trials");

    /// <summary>Home leads to features' screens by name: a slip of the pen, and an offer would simply never come.</summary>
    [Fact]
    public void Every_popup_that_code_names_in_a_text_is_a_screen_with_a_template()
    {
        string[] named = [.. Played.SelectMany(Texts).Where(IsPopup).Distinct()];
        Assert.True(named.Length > 50, $"{named.Length} were found");
        Assert.Equal("", string.Join(' ', named.Where(name => !HomeWays.Has(name) || ClassNames.Find(name) == null)));
    }

    /// <summary>A ship that a player has raised would be shown as he bought it: the shelf knows how it looks by now.</summary>
    [Fact]
    public void No_feature_names_the_look_of_a_rank_itself() => Assert.Equal("", string.Join(' ', Played
        .Where(assembly => assembly != typeof(HangarShelf).Assembly).SelectMany(Texts).Where(text => Regex.IsMatch(text, @"^_e$|_e\d_idle"))));

    // "Popup" with a name behind or before it. A text that more is put behind ends with a stroke; what shows or hides a popup is a sound.
    private static bool IsPopup(string text) => Regex.IsMatch(text, @"^(Popup\w*[A-Za-z0-9]|\w+(?<!Show|Hide|Win)Popup)$");

    private static IEnumerable<string> Texts(System.Reflection.Assembly assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly.Location));
        var data = file.GetMetadataReader();
        for (var text = MetadataTokens.UserStringHandle(0); !(text = data.GetNextHandle(text)).IsNil;) yield return data.GetUserString(text);
    }
}
