using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>What the command line says: words, and --name value.</summary>
public sealed class Options
{
    private readonly Dictionary<string, string> _values = [];

    public Options(string[] arguments)
    {
        var words = new List<string>();
        for (var i = 0; i < arguments.Length; i++)
        {
            if (!arguments[i].StartsWith("--", StringComparison.Ordinal)) words.Add(arguments[i]);
            else if (i + 1 < arguments.Length && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal)) _values[arguments[i][2..]] = arguments[++i];
            else _values[arguments[i][2..]] = "";
        }
        Words = [.. words];
    }

    public string[] Words { get; }

    /// <summary>Saves one picture and ends.</summary>
    public string Shot => Text("shot");

    /// <summary>Saves several moments side by side and ends.</summary>
    public string Strip => Text("strip");

    /// <summary>The folder for a strip of what led to each hit on the ship.</summary>
    public string Hits => Text("hits");

    /// <summary>Ends when "home" or the first "level" stands open, and says how long that took.</summary>
    public string Until => Text("until");

    /// <summary>Saves the window's last picture, and fails when no player would see the game in it.</summary>
    public string Proof => Text("proof");

    /// <summary>The folder for the tour's pictures.</summary>
    public string Shots => Text("shots");

    public bool IsPicture => Shot.Length + Strip.Length + Shots.Length + Hits.Length > 0;

    /// <summary>When the picture is taken, or when the strip ends; 0 is until the player ends.</summary>
    public double Seconds => Number("seconds", IsPicture ? 1 : 0);

    /// <summary>When the strip begins.</summary>
    public double From => Number("from", 0);

    public int Moments => (int)Number("moments", 6);

    /// <summary>How many moments of a strip stand side by side before the next row begins.</summary>
    public int Columns => Math.Max(1, (int)Number("columns", int.MaxValue));

    /// <summary>How many pixels a picture is wide.</summary>
    public int Width => (int)Number("width", Strip.Length + Hits.Length > 0 ? 360 : 720);

    /// <summary>And how high: by itself as the game's view is, with another figure as a window of that shape shows it.</summary>
    public int Height => (int)Number("height", Width * 16 / 9);

    /// <summary>Where a finger is put down and lifted: "0,-200 at 0.5; 100,0 at 1" on the canvas.</summary>
    public string Taps => Text("tap");

    /// <summary>Writes all that the game notes, not only what went wrong.</summary>
    public bool IsTalkative => _values.ContainsKey("log");

    /// <summary>The language of the texts, by its code or the beginning of its English name; else the player's own.</summary>
    public string Language => Text("language") is { Length: > 0 } asked
        ? Languages.FirstOrDefault(language => language.Code == asked || language.Name.StartsWith(asked, StringComparison.OrdinalIgnoreCase))?.Name ?? ""
        : "";

    /// <summary>What is wrong with them, or nothing.</summary>
    public string Fault => Has("language") && Language.Length == 0
        ? $"There is no language \"{Text("language")}\", but {string.Join(", ", Languages.Select(language => language.Name))}." : "";

    private static IReadOnlyList<Game.Core.Language> Languages => Game.Core.Language.All;

    public bool Has(string name) => _values.ContainsKey(name);

    public string Text(string name) => _values.GetValueOrDefault(name, "");

    public double Number(string name, double otherwise) =>
        double.TryParse(Text(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;
}
