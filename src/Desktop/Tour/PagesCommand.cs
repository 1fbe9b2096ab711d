using System.CommandLine;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// All pages on sheets, each among those of its folder in "content/ui". Whoever adds one sees there whether it is of one make with its neighbours.
/// </summary>
public sealed class PagesCommand : ICommand
{
    private const int Columns = 8, Rows = 3, StepsASecond = 60;
    private const double SecondsToSettle = 2, SecondsOfResult = 4, MostSecondsToSettle = 12;

    /// <summary>A level's result comes after its end, and a war's page after the server's answer.</summary>
    private const int MostSecondsToCome = 15;

    private static readonly Argument<string[]> Some =
        CommandLine.Names("page", "The pages to draw, or folders of content/ui; without a name all of them", () => AllPages.SelectMany(page => page.Names));

    private readonly HashSet<Type> _shown = [];
    private DirectLink? _link;
    private string _folder = "";

    public Command Words => new("pages", "Lays pictures of all pages on sheets, side by side")
    {
        Some, ContactSheets.Folder, WindowOptions.LanguageOfTexts, WindowOptions.Log,
    };

    private static IEnumerable<Page> AllPages => Glance.AllScreens
        .Select(type => new Page(type, Path.GetDirectoryName(Assets.PathOf(type.Name + ".xml")) is { } folder
            ? Path.GetRelativePath(Path.Combine(ContentFolder.Source, "ui"), folder) : ""))
        .Where(page => page.Area.Length > 0)
        .OrderBy(page => page.Area, StringComparer.Ordinal).ThenBy(page => page.Type.Name, StringComparer.Ordinal);

    public int Run(ParseResult asked)
    {
        // What lacks its data complains, and is seen on the sheet.
        Log.On = asked.GetValue(WindowOptions.Log);
        _folder = Directory.CreateDirectory(asked.GetValue(ContactSheets.Folder)!).FullName;
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        using var window = GameWindow.Open(new WindowOptions { Shots = _folder });
        Fonts.Current = new SkiaFont();
        LocalizationManager.CurrentLanguage = asked.GetValue(WindowOptions.LanguageOfTexts) ?? Language.English.Name;
        var names = asked.GetValue(Some) ?? [];
        var pages = AllPages.Where(page => names.Length == 0 || page.Names.Intersect(names).Any()).ToArray();
        Shoot(window, [.. pages.Select(page => page.Type)]);

        var sheets = pages.Where(page => _shown.Contains(page.Type)).Chunk(Columns * Rows).ToArray();
        foreach (var (number, sheet) in sheets.Index())
            ContactSheets.Draw([.. sheet.Select(page => (page.Type.Name, FileOf(page.Type)))], Columns, Path.Combine(_folder, $"sheet-{number + 1:00}.png"));
        var missing = pages.Select(page => page.Type).Except(_shown).Select(type => type.Name).ToArray();
        if (missing.Length > 0) Console.WriteLine($"Neither home nor the gallery opens {string.Join(", ", missing)}");
        Console.WriteLine($"{_shown.Count} pages on {sheets.Length} sheets in {_folder}");
        return missing.Length == 0 ? 0 : 1;
    }

    private string FileOf(Type page) => Path.Combine(_folder, page.Name + ".png");

    /// <summary>As an exhibit shows it, who knows what belongs on it; else as a grown player has it at home, or bare.</summary>
    private void Shoot(GameWindow window, Type[] pages)
    {
        var hand = new PlayerHand { BeforeStep = KeepUp };
        foreach (var page in pages) Try(page, () => GalleryRoom.Enter(TourVisit.ExhibitOf(page.Name) ?? page.Name, alsoBare: false));
        if (_shown.Count == pages.Length) return;

        var save = Directory.CreateTempSubdirectory("quorvel-pages-");
        Prefs.Open(save.FullName);
        using var watch = new TourWatch(hand);
        GrownPlayer.Grow();
        GrownPlayer.ComeHome(hand, watch, link => _link = link);
        foreach (var page in pages.Where(page => page.IsAssignableTo(typeof(IPopup))).Except(_shown).ToArray())
        {
            hand.GoHome();
            Try(page, () => PopupRegistry.Current?.GetPopup(page) is { } popup && Show(popup));
        }
        foreach (var page in pages.Except(_shown).ToArray()) Try(page, () => GalleryRoom.Enter(page.Name));
        save.Delete(recursive: true);

        void Try(Type page, Func<bool> open)
        {
            // A service's window outlives its scene and would cover all that come after it.
            ServiceWindow.Asking?.Close();
            var isKnown = true;
            try { isKnown = open(); }
            catch (Exception e) { Log.Error(e, $"Opening {page.Name}"); }
            if (!isKnown) return;
            for (var waited = 0; waited < MostSecondsToCome && !IsThere(page); waited++) hand.Wait(1);
            WaitForLastButton(hand);
            if (!IsThere(page)) return;
            window.SavePicture(FileOf(page));
            _shown.Add(page);
        }
    }

    /// <summary>What is won comes piece by piece, and the way on after it.</summary>
    private static void WaitForLastButton(PlayerHand hand)
    {
        var until = Time.RealNow + MostSecondsToSettle;
        for (var (before, now) = (-1, Buttons); (before != now || now == 0) && Time.RealNow < until; (before, now) = (now, Buttons))
            hand.Wait(Glance.Top is IConfirm ? SecondsOfResult : SecondsToSettle);
    }

    private static int Buttons => new Glance().Controls.Count;

    private static bool IsThere(Type page) => ServiceWindow.Asking is { } above
        ? above.GetType() == page : Glance.Top?.GetType() == page || new Glance().Pages.Contains(page.Name);

    private static bool Show(IPopup popup)
    {
        popup.ShowPopup();
        return true;
    }

    private void KeepUp()
    {
        if (Time.Frame % StepsASecond == 0) _link?.Tick();
        MatchPlayer.KeepUp(_link);
    }

    /// <summary>A screen and the folder of its template, such as "events/halloween".</summary>
    private sealed record Page(Type Type, string Area)
    {
        public IEnumerable<string> Names => [Type.Name, Area.Split('/', '\\')[0]];
    }
}
