using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>What a window is opened for: to play, until the player ends, or for pictures.</summary>
public sealed record WindowOptions
{
    /// <summary>Cards draw no picture that is much larger.</summary>
    private const int MostPixels = 8192;

    private static readonly Option<string> ShotFile = CommandLine.Text("--shot", "Saves one picture to that file, and ends"),
        StripFile = CommandLine.Text("--strip", "Saves several moments side by side, and ends"),
        HitsFolder = CommandLine.Text("--hits", "Films a fight, and saves a strip of the moments before each hit on the ship"),
        ProofFile = CommandLine.Text("--proof", "Saves the window's last picture, and fails when no player would see the game in it"),
        ProvenPlace = CommandLine.Text("--place", "With --proof: fails unless the game is at \"home\" or in a \"fight\" by then"),
        UntilPlace = CommandLine.Text("--until", "Ends when \"home\" or the first \"level\" stands open, and says how long that took"),
        Places = CommandLine.Text("--tap", "Puts a finger down on the canvas, such as \"0,-200 at 0.5; 100,0 at 2\"");

    private static readonly Option<double> End = CommandLine.Number<double>("--seconds", "When the picture is taken, or the strip or the game ends"),
        Beginning = CommandLine.Number<double>("--from", "When the strip begins");

    private static readonly Option<int> Pictures = CommandLine.Number("--moments", "How many moments a strip has", 6),
        InRow = CommandLine.Number<int>("--columns", "Begins a new row of the strip after so many moments"),
        PixelsWide = CommandLine.Number<int>("--width", "How many pixels a picture is wide").Between(1, MostPixels),
        PixelsHigh = CommandLine.Number<int>("--height", "How many pixels it is high; without it the shape of the game's view").Between(1, MostPixels);

    private static readonly Option<bool> Human = CommandLine.Flag("--human", "With --hits: the pilot has a person's eyes");

    /// <summary>Writes all that the game notes, not only what went wrong.</summary>
    public static readonly Option<bool> Log = CommandLine.Flag("--log", "Prints the whole log, not only warnings and errors");

    /// <summary>The folder for the pictures that a command takes on its way.</summary>
    public static readonly Option<string> ShotsFolder = CommandLine.Text("--shots", "The folder for its pictures; needs a screen");

    public static readonly Option<string> LanguageOfTexts = MakeLanguage();

    public static IEnumerable<Option> All =>
    [
        ShotFile, StripFile, HitsFolder, End, Beginning, Pictures, InRow, PixelsWide, PixelsHigh, Places, Human, LanguageOfTexts, Log, ProofFile, ProvenPlace,
        UntilPlace,
    ];

    public string Shot { get; init; } = "";

    public string Strip { get; init; } = "";

    public string Hits { get; init; } = "";

    public string Shots { get; init; } = "";

    public string Until { get; init; } = "";

    public string Proof { get; init; } = "";

    public string Place { get; init; } = "";

    public bool IsPicture => Shot.Length + Strip.Length + Shots.Length + Hits.Length > 0;

    /// <summary>0 is until the player ends.</summary>
    public double Seconds { get => field >= 0 ? field : IsPicture ? 1 : 0; init; } = -1;

    public double From { get; init; }

    public int Moments { get; init; } = 6;

    public int Columns { get; init; } = int.MaxValue;

    public int Width { get => field > 0 ? field : Strip.Length + Hits.Length > 0 ? 360 : 720; init; }

    /// <summary>By itself as the game's view is, with another figure as a window of that shape shows it.</summary>
    public int Height { get => field > 0 ? field : Width * 16 / 9; init; }

    public string Taps { get; init; } = "";

    public bool IsHuman { get; init; }

    public bool IsTalkative { get; init; }

    /// <summary>Empty is the player's own.</summary>
    public string Language { get; init; } = "";

    public static WindowOptions Of(ParseResult asked) => new()
    {
        Shot = asked.Said(ShotFile), Strip = asked.Said(StripFile), Hits = asked.Said(HitsFolder), Until = asked.Said(UntilPlace),
        Proof = asked.Said(ProofFile), Place = asked.Said(ProvenPlace), Seconds = asked.Said(End, -1), From = asked.GetValue(Beginning),
        Moments = Math.Max(1, asked.GetValue(Pictures)), Columns = Math.Max(1, asked.Said(InRow, int.MaxValue)), Width = asked.GetValue(PixelsWide),
        Height = asked.GetValue(PixelsHigh), Taps = asked.Said(Places), IsHuman = asked.GetValue(Human), IsTalkative = asked.GetValue(Log),
        Language = asked.Said(LanguageOfTexts),
    };

    /// <summary>A place that takes no picture is told before any is taken, and not for a hole in the game's own folder.</summary>
    public void MakeFolders()
    {
        foreach (var file in new[] { Shot, Strip, Proof }.Where(file => file.Length > 0))
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        if (Hits.Length > 0) Directory.CreateDirectory(Hits);
    }

    private static Option<string> MakeLanguage()
    {
        var option = CommandLine.Text("--language", "The texts in that language, by its code or the beginning of its English name");
        option.CustomParser = found =>
        {
            var said = found.Tokens[0].Value;
            var meant = Game.Core.Language.All.FirstOrDefault(language =>
                language.Code == said || language.Name.StartsWith(said, StringComparison.OrdinalIgnoreCase));
            if (meant == null)
                found.AddError($"There is no language \"{said}\", but {string.Join(", ", Game.Core.Language.All.Select(language => language.Name))}.");
            return meant?.Name;
        };
        return option;
    }
}
