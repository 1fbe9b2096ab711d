namespace Quorvel.Content.Sounds;

/// <summary>A chord such as Am7, Fmaj7, Gsus4 or C/E, and how many steps it lasts.</summary>
public sealed class Chord
{
    private static readonly Dictionary<string, int[]> _kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7], ["add9"] = [0, 2, 4, 7], ["madd9"] = [0, 2, 3, 7], ["dim"] = [0, 3, 6], ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9], ["m9"] = [0, 2, 3, 7, 10], ["maj9"] = [0, 2, 4, 7, 11], ["aug"] = [0, 4, 8], ["7sus4"] = [0, 5, 7, 10],
    };

    private readonly int _root;
    private readonly int _bass;
    private readonly int[] _tones;

    private Chord(int root, int bass, int[] tones, int steps)
    {
        _root = root;
        _bass = bass;
        _tones = tones;
        Steps = steps;
    }

    public int Steps { get; }

    /// <summary>Reads "Am F:8 G:8": a chord lasts a bar, or the steps that it names.</summary>
    public static IReadOnlyList<Chord> ParseAll(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    /// <summary>The key of the bass tone, in the octave that begins at the given key.</summary>
    public int Bass(int from) => Above(_bass, from);

    public int Root(int from) => Above(_root, from);

    /// <summary>The n-th tone of the chord from the given key up, so that chords follow each other with small steps.</summary>
    public int Tone(int number, int from)
    {
        var sorted = _tones.Select(tone => Above(_root + tone, from)).Order().ToArray();
        return sorted[(number - 1) % sorted.Length] + 12 * ((number - 1) / sorted.Length);
    }

    public int Tones => _tones.Length;

    private static int Above(int tone, int from) => from + ((tone - from) % 12 + 12) % 12;

    private static Chord Parse(string text)
    {
        var parts = text.Split(':');
        var names = parts[0].Split('/');
        var letters = names[0].Length > 1 && names[0][1] is '#' or 'b' ? 2 : 1;
        var root = Note.Tone(names[0][..letters]);
        if (!_kinds.TryGetValue(names[0][letters..], out var tones)) throw new FormatException($"There is no chord \"{parts[0]}\".");
        return new Chord(root, names.Length > 1 ? Note.Tone(names[1]) : root, tones, parts.Length > 1 ? int.Parse(parts[1]) : Song.BarSteps);
    }
}
