using System.Globalization;
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Quorvel.Game.Tests;

public class ContentFilesTests
{
    private static readonly string[] Closers = [nameof(IPopup.OnClickBtnBack), nameof(PopupVideoReward.bClose), nameof(PopupRate.ClosePopupThanks)];

    /// <summary>A lesson keeps shut what home's dots call to.</summary>
    [Fact]
    public void Every_red_dot_of_home_and_its_map_goes_out_in_a_lesson() => Assert.Empty(
        from folder in (string[])["home", "map", "pieces", "events", "social"]
        from file in Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "ui", folder), "*.xml", SearchOption.TopDirectoryOnly)
        from dot in XDocument.Load(file).Descendants("Picture")
        where dot.Attribute("Sprite")?.Value == "dot" && dot.Element("QuietInLesson") == null
        select $"{Path.GetFileName(file)}: {dot.Attribute("name")?.Value}");

    /// <summary>Guards every template, scene and popup under content/: file and line of whatever is wrong.</summary>
    [Fact]
    public void Every_content_file_loads()
    {
        World.Reset();
        // The game's texts take part in the check.
        RuntimeHelpers.RunModuleConstructor(typeof(LocalizationManager).Module.ModuleHandle);
        var mistakes = TemplateCheck.All();
        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }

    /// <summary>Files are found by name only: of two with one name, one would never be seen.</summary>
    [Fact]
    public void Every_content_file_has_a_name_of_its_own()
    {
        var files = Directory.EnumerateDirectories(ContentFolder.Source).Where(folder => Path.GetFileName(folder) is not ("art" or "sounds"))
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories));
        Assert.Empty(files.GroupBy(Path.GetFileName).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    [Fact]
    public void Every_rig_is_worn_by_something()
    {
        var rigs = Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "rigs")).Select(file => Path.GetFileNameWithoutExtension(file)).ToList();
        var worn = Directory.EnumerateFiles(ContentFolder.Source, "*.xml", SearchOption.AllDirectories).SelectMany(file => XDocument.Load(file).Descendants())
            .SelectMany(node => node.Attributes()).Select(attribute => attribute.Value).ToHashSet();
        Assert.NotEmpty(rigs);
        Assert.Empty(rigs.Except(worn));
    }

    /// <summary>Where the golden button only closes, Enter does too.</summary>
    [Fact]
    public void Every_popup_that_asks_for_nothing_but_a_golden_close_takes_Enter()
    {
        World.Reset();
        var names = Directory.EnumerateFiles(ContentFolder.Source, "*.xml", SearchOption.AllDirectories).Select(file => Path.GetFileNameWithoutExtension(file));
        var popups = (from name in names.Where(Templates.Has)
                      from button in Templates.Get(name).GetAll<Button>(alsoInactive: true)
                      where button.Sprite == "button_gold" && button.Clicked.Bound.Any(call => Closers.Contains(call.Method.Name))
                      select button.Object.GetInParent<IPopup>()).OfType<IPopup>().ToList();
        Assert.NotEmpty(popups);
        Assert.Empty(popups.Where(popup => popup is not IConfirm).Select(popup => popup.GetType().Name).Distinct());
    }

    /// <summary>Of buttons in a row each gives its own place: with another's, a player would pay for what he has not chosen.</summary>
    [Fact]
    public void No_two_buttons_of_a_page_act_on_the_same_place()
    {
        var calls = (from file in Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "ui"), "*.xml", SearchOption.AllDirectories)
                     from node in XDocument.Load(file).Descendants()
                     let call = (string?)node.Attribute("Clicked")
                     where call?.TrimEnd(')') is [.., >= '0' and <= '9']
                     select $"{Path.GetFileName(file)}: {call}").ToList();
        Assert.NotEmpty(calls);
        Assert.Empty(calls.GroupBy(call => call).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    /// <summary>Whatever waits for the server uses the piece that gives up. The others here have an end of their own, and a new one needs one too.</summary>
    [Fact]
    public void No_wheel_turns_for_ever() => Assert.Equal(
        ["PopupLoading", "PopupLoadingPurchase", "PopupMapClimbTower", "ScrollList", "TabCardShop", "WaitingOverlay", "WaitingWheel"],
        Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "ui"), "*.xml", SearchOption.AllDirectories)
            .Where(file => File.ReadAllText(file).Contains("Sprite=\"loading\"", StringComparison.Ordinal))
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Order(StringComparer.Ordinal));

    /// <summary>What lights up a quarter of a field of sight more than three times a second harms eyes. "flashes" measures what comes together.</summary>
    [Fact]
    public void No_great_light_or_ring_comes_more_than_three_times_a_second()
    {
        const float greatSize = 3.5f, mostASecond = 3, shortTime = 0.5f;
        string[] lights = ["glow", "ring"];
        var harmful = from file in Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "templates"), "*.xml", SearchOption.AllDirectories)
            from node in XDocument.Load(file).Descendants()
            where node.Name == "Particles" && lights.Contains((string?)node.Attribute("Picture")) && Number(node, "Rate", 0) > mostASecond
                && Largest(node, "Size") * Largest(node, "Sizes") > greatSize
                && (Number(node, "Seconds", 1) > shortTime || (string?)node.Attribute("Loops") == "true")
                || node.Name == "TweenAlpha" && (string?)node.Attribute("Style") == "PingPong" && Number(node, "Duration", 1) < 0.5f / mostASecond
                && node.Parent!.Elements("Sprite").Any(sprite => Largest(sprite, "Size") > greatSize)
            select $"{Path.GetFileName(file)}: {node}";
        Assert.Empty(harmful);
    }

    private static float Number(XElement node, string name, float otherwise) => (float?)node.Attribute(name) ?? otherwise;

    private static float Largest(XElement node, string name) => ((string?)node.Attribute(name) ?? "1").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
        .Max(size => float.Parse(size, CultureInfo.InvariantCulture));
}
