using System.CommandLine;
using System.CommandLine.Parsing;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>What a window is opened for: to play, until the player ends, or for pictures.</summary>
public sealed record WindowOptions
{
    /// <summary>Cards draw no picture that is much larger.</summary>
    private const int MostPixels = 8192;

    private static readonly Option<string> ShotFile = CommandLine.Text("--shot", "Saves one picture to that file, and ends"),
        StripFile = CommandLine.Text("--strip", "Saves several moments side by side to that file, and ends"),
        HitsFolder = CommandLine.Text("--hits", "Films a fight, and saves a strip of the moments before each hit on the ship to that folder"),
        ProofFile = CommandLine.Text("--proof", "Saves the window's last picture to that file, and fails when no player would see the game in it"),
        ProvenPlace = CommandLine.Choice("--place", "With --proof: fails unless the game is at \"home\" or in a \"fight\" by then", "home", "fight"),
        UntilPlace = CommandLine.Choice("--until", "Ends when \"home\" or a \"level\" stands open, says how long that took, and fails when it is the other",
            StartTime.Home, StartTime.Level);

    private static readonly Option<FingerTap[]> Places =
        new("--tap") { Description = "Puts a finger down on the canvas, such as \"0,-200 at 0.5; 100,0 at 2\"", CustomParser = ReadTaps };

    private static readonly Option<double> End = CommandLine.Number<double>("--seconds", "When the picture is taken, or the strip or the game ends"),
        Beginning = CommandLine.Number<double>("--from", "When the strip begins");

    private static readonly Option<int> Pictures = CommandLine.Number("--moments", "How many moments a strip has", 6).Between(1),
        InRow = CommandLine.Number<int>("--columns", "Begins a new row of the strip after so many moments").Between(1),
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

    public IReadOnlyList<FingerTap> Taps { get; init; } = [];

    public bool IsHuman { get; init; }

    public bool IsTalkative { get; init; }

    /// <summary>Empty is the player's own.</summary>
    public string Language { get; init; } = "";

    public static WindowOptions Of(ParseResult asked) => new()
    {
        Shot = asked.Said(ShotFile), Strip = asked.Said(StripFile), Hits = asked.Said(HitsFolder), Until = asked.Said(UntilPlace),
        Proof = asked.Said(ProofFile), Place = asked.Said(ProvenPlace), Seconds = asked.Said(End, -1), From = asked.GetValue(Beginning),
        Moments = asked.GetValue(Pictures), Columns = asked.Said(InRow, int.MaxValue), Width = asked.GetValue(PixelsWide),
        Height = asked.GetValue(PixelsHigh), Taps = asked.GetValue(Places) ?? [], IsHuman = asked.GetValue(Human), IsTalkative = asked.GetValue(Log),
        Language = asked.Said(LanguageOfTexts),
    };

    /// <summary>A place that takes no picture is told before any is taken, and not for a hole in the game's own folder.</summary>
    public void MakeFolders()
    {
        foreach (var file in new[] { Shot, Strip, Proof }.Where(file => file.Length > 0))
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        if (Hits.Length > 0) Directory.CreateDirectory(Hits);
    }

    private static FingerTap[] ReadTaps(ArgumentResult found)
    {
        var said = found.Tokens[0].Value.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var taps = Array.ConvertAll(said, FingerTap.Read);
        if (Array.IndexOf(taps, null) is >= 0 and var wrong) found.AddError($"A tap is such as \"0,-200 at 0.5\", and \"{said[wrong]}\" is none.");
        return [.. taps.OfType<FingerTap>()];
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

/// <summary>A finger on the canvas, from that second on.</summary>
public sealed partial record FingerTap(Vector2 Place, double Second)
{
    [GeneratedRegex(@"^(-?[\d.]+) *, *(-?[\d.]+) +at +([\d.]+)$")]
    private static partial Regex Form { get; }

    public static FingerTap? Read(string words) =>
        Form.Match(words) is { Success: true } said && Array.ConvertAll([1, 2, 3], part => Number(said.Groups[part].Value)) is [{ } x, { } y, { } second]
            ? new FingerTap(new Vector2(x, y), second) : null;

    private static float? Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}
