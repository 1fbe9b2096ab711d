/*
 * Takes code blocks out of the guides in docs and puts them through the game's own checks, so that
 * a guide can't drift from the code. Sample cuts out a block, and TemplateCheck or LevelBuilder
 * lists its mistakes. PopupGift and PopupPilots are here because samples name them. Other tests
 * follow the guides' links and compare the folder with README.md.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Lindro;

namespace Quorvel.Game.Tests;

/// <summary>What the guides give a newcomer to copy has to work as it stands.</summary>
public sealed class GuideTests : GameTest
{
    /// <summary>
    /// Three folders up from this source file, so the tests need the source tree where it was
    /// compiled.
    /// </summary>
    private static string Folder => Path.Combine(Path.GetDirectoryName(Here())!, "../../../docs");

    [Theory]
    [InlineData("enemies", "<Object tag")]
    [InlineData("templates", "<Object tag")]
    [InlineData("screens", "<PopupPilots")]
    public void A_file_to_copy_is_whole(string guide, string words) => Assert.Empty(TemplateCheck.Of("Copied", Sample(guide, words)));

    [Fact]
    public void The_first_level_to_try_is_whole() => Assert.Empty(LevelBuilder.Build("Copied", Sample("levels", "<Level idea"), Difficulty.Normal).Mistakes);

    /// <summary>
    /// All that follows the sample's first blank line must stand in this source file letter for
    /// letter, so a change to PopupGift has to be made in the screens guide too.
    /// </summary>
    [Fact]
    public void The_popup_of_the_guide_pays_once_a_showing()
    {
        // Here it stands in the tests' own namespace.
        Assert.Contains(Sample("screens", "public sealed class PopupGift").Split("\n\n", 2)[1], File.ReadAllText(Here()));
        Assert.Empty(TemplateCheck.Of(nameof(PopupGift), Sample("screens", "<PopupGift")));
        var room = PopupRoom.Open();
        // The second showing proves that Fill makes the button usable again after Take has shut
        // it.
        for (var showing = 1; showing <= 2; showing++)
        {
            var answers = new List<PopupAnswer>();
            var popup = room.GetPopup<PopupGift>()!.Fill(500).WhenClosed(answers.Add);
            popup.ShowPopup();
            World.Run(1);
            Assert.Equal("500", popup.Gold.Text);
            Tap(popup.Claim);
            Tap(popup.Claim);
            World.Run(1);
            Assert.Equal([PopupAnswer.Confirmed], answers);
        }
    }

    /// <summary>
    /// A link such as "](levels.md#first-boss)" gives a file and a heading; with no file before the
    /// #, the guide itself is searched. Links with a slash or colon don't match the pattern and go
    /// unchecked.
    /// </summary>
    [Fact]
    public void Every_link_leads_to_a_file_and_a_heading() => Assert.Empty(
        from guide in Directory.GetFiles(Folder, "*.md")
        from Match link in Regex.Matches(File.ReadAllText(guide), @"\]\(([\w.-]*)#?([\w-]*)\)")
        let target = link.Groups[1].Length > 0 ? Path.Combine(Folder, link.Groups[1].Value) : guide
        where !File.Exists(target) || link.Groups[2].Length > 0 && !HeadingsOf(target).Contains(link.Groups[2].Value)
        select $"{Path.GetFileName(guide)}: {link.Value}");

    [Fact]
    public void Every_guide_stands_on_the_map()
    {
        var map = File.ReadAllText(Path.Combine(Folder, "README.md"));
        // The bracket is left open in the search, so a link that goes on with #heading counts as
        // well.
        Assert.DoesNotContain(Directory.GetFiles(Folder, "*.md").Select(Path.GetFileName), guide => guide != "README.md" && !map.Contains($"({guide}"));
    }

    /// <summary>The first block of a guide that has these words in it.</summary>
    private static string Sample(string guide, string words)
    {
        var blocks = File.ReadAllText(Path.Combine(Folder, guide + ".md")).Split("```");
        // Splitting at the fences leaves prose at even places and code at odd ones. First throws
        // if no block has the words. The cut below drops the rest of the fence's line, such as
        // "xml".
        var block = blocks.Where((_, i) => i % 2 == 1).First(block => block.Contains(words, StringComparison.Ordinal));
        return block[(block.IndexOf('\n') + 1)..];
    }

    /// <summary>As they stand behind the # of a link.</summary>
    private static IEnumerable<string> HeadingsOf(string guide) => File.ReadLines(guide).Where(line => line.StartsWith('#'))
        .Select(line => Regex.Replace(line.TrimStart('#').Trim().ToLowerInvariant(), @"[^\w -]", "").Replace(' ', '-'));

    private static string Here([CallerFilePath] string path = "") => path;
}

/// <summary>Offers the day's gift.</summary>
public sealed class PopupGift : BasePopup<PopupGift>
{
    public Label Gold = null!;
    public Button Claim = null!;

    public PopupGift Fill(int gold)
    {
        (Gold.Number, Claim.Usable) = (gold, true);
        return this;
    }

    /// <summary>
    /// The button is shut first, so a second tap can't pay again. The answer is chosen before
    /// closing, because WhenClosed hands it on.
    /// </summary>
    public void Take()
    {
        Claim.Usable = false;
        Choose(PopupAnswer.Confirmed);
        OnClickBtnBack();
    }
}

public sealed class PopupPilots : BasePopup<PopupPilots>
{
    public InfiniteList Friends = null!;
}
