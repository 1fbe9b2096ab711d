using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>
/// All pages on sheets, each among those of its folder in "content/ui": whoever adds one sees there whether it is of one make with its neighbours. Or what
/// stands on them, as lines of files: whoever changes something reads there where a player meets it.
/// </summary>
public sealed class PagesCommand : ICommand
{
    private const int Columns = 8, Rows = 3;

    private static readonly Argument<string[]> Some =
        CommandLine.Names("page", "The pages to open, or folders of content/ui; without a name all of them", () => AllPages.SelectMany(page => page.Names));

    private static readonly Option<string> Pictures = CommandLine.Text("--shots", "The folder for their pictures and the sheets; needs a screen"),
        Lines = CommandLine.Text("--lines", "The folder for what stands on them, a file for each");

    public Command Words
    {
        get
        {
            var words = new Command("pages", "Lays pictures of all pages on sheets, side by side, or writes down what stands on them")
            {
                Some, Pictures, Lines, WindowOptions.LanguageOfTexts, WindowOptions.Log,
            };
            words.Validators.Add(found =>
            {
                if (found.GetResult(Pictures) == null && found.GetResult(Lines) == null) found.AddError("pages needs --shots or --lines, and a folder.");
            });
            return words;
        }
    }

    internal static IEnumerable<Page> AllPages => Glance.AllScreens
        .Select(type => new Page(type, Path.GetDirectoryName(Assets.PathOf(type.Name + ".xml")) is { } folder
            ? Path.GetRelativePath(Path.Combine(ContentFolder.Source, "ui"), folder) : ""))
        .Where(page => page.Area.Length > 0)
        .OrderBy(page => page.Area, StringComparer.Ordinal).ThenBy(page => page.Type.Name, StringComparer.Ordinal);

    public int Run(ParseResult asked)
    {
        // What lacks its data complains, and is seen on the page.
        Log.On = asked.GetValue(WindowOptions.Log);
        var names = asked.GetValue(Some) ?? [];
        var pages = AllPages.Where(page => names.Length == 0 || page.Names.Intersect(names).Any()).Select(page => page.Type).ToArray();
        var language = asked.GetValue(WindowOptions.LanguageOfTexts) ?? Language.English.Name;
        var shown = asked.Has(Pictures) ? Photograph(pages, language, Directory.CreateDirectory(asked.Said(Pictures)).FullName)
            : WriteDown(pages, language, Directory.CreateDirectory(asked.Said(Lines)).FullName);

        var missing = pages.Except(shown).Select(page => page.Name).ToArray();
        if (missing.Length > 0) Console.WriteLine($"Neither home nor the gallery opens {string.Join(", ", missing)}");
        return missing.Length == 0 ? 0 : 1;
    }

    private static HashSet<Type> Photograph(Type[] pages, string language, string folder)
    {
        using var window = GameWindow.Open(new WindowOptions { Shots = folder });
        var shown = new PageVisits(language, (page, _, _) => window.SavePicture(FileOf(page))).Make(pages);
        var sheets = pages.Where(shown.Contains).Chunk(Columns * Rows).ToArray();
        foreach (var (number, sheet) in sheets.Index())
            ContactSheets.Draw([.. sheet.Select(page => (page.Name, FileOf(page)))], Columns, Path.Combine(folder, $"sheet-{number + 1:00}.png"));
        Console.WriteLine($"{shown.Count} pages on {sheets.Length} sheets in {folder}");
        return shown;

        string FileOf(Type page) => Path.Combine(folder, page.Name + ".png");
    }

    private static HashSet<Type> WriteDown(Type[] pages, string language, string folder)
    {
        var news = new PageNews(Talks.Heard().Told);
        var visits = new PageVisits(language, (page, name, hand) => File.WriteAllLines(Path.Combine(folder, name + ".txt"),
            PageLines.WithTabs(page, hand).Concat(news.Lines(page))));
        var (shown, missing) = (visits.Make(pages), visits.MakeMoments(pages));
        Console.WriteLine($"{shown.Count} pages in {folder}");
        foreach (var moment in missing) Console.WriteLine($"The gallery does not show {moment}");
        // A moment that is lost counts like its page.
        return [.. shown.Where(page => !missing.Exists(moment => moment.StartsWith(page.Name + "-", StringComparison.Ordinal)))];
    }

    /// <summary>A screen and the folder of its template, such as "events/halloween".</summary>
    internal sealed record Page(Type Type, string Area)
    {
        public IEnumerable<string> Names => [Type.Name, Area.Split('/', '\\')[0]];
    }
}
