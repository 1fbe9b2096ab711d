using System.Text;

namespace Quorvel.Game.Core;

/// <summary>Reads one language's texts: a term and its text a line, with \n for a line break.</summary>
public static class TextFile
{
    private const int UsualCount = 3000;

    /// <summary>Rewrites each text on its way to the screen, to see which ones never came from here.</summary>
    public static Func<string, string>? Disguise { get; set; }

    public static Dictionary<string, string> Read(Language language)
    {
        using var file = typeof(TextFile).Assembly.GetManifestResourceStream("texts/" + language.Code + ".csv")
            ?? throw new FileNotFoundException("No texts for " + language.Name);
        using var reader = new StreamReader(file, Encoding.UTF8);
        return Read(reader);
    }

    /// <summary>All terms: what the language lacks is English.</summary>
    public static Dictionary<string, string> ReadAll(Language language)
    {
        var texts = Read(Language.English);
        if (Disguise != null) return texts.ToDictionary(text => text.Key, text => Disguise(text.Value));
        if (language != Language.English)
            foreach (var (term, text) in Read(language)) texts[term] = text;
        return texts;
    }

    public static Dictionary<string, string> Read(TextReader reader)
    {
        var texts = new Dictionary<string, string>(UsualCount);
        reader.ReadLine();
        while (reader.ReadLine() is { } line)
        {
            var comma = line.IndexOf(',');
            if (comma > 0) texts.Add(line[..comma], TextOf(line[(comma + 1)..]));
        }

        return texts;
    }

    private static string TextOf(string cell)
    {
        if (cell.StartsWith('"')) cell = cell[1..^1].Replace("\"\"", "\"");
        return cell.Contains('\\') ? cell.Replace("\\n", "\n") : cell;
    }
}
