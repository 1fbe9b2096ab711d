using System.Globalization;

namespace Quorvel.Content.Sounds;

/// <summary>A tone of a short tune, written as "C5", with its second "C5@0.1", with its length "C5:0.3" or "C5@0.1:0.3".</summary>
public readonly record struct Note(float Hertz, float Second, float Hold)
{
    public static IReadOnlyList<Note> ParseTimes(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParseTime)];

    public static float HertzOf(float key) => 440 * MathF.Pow(2, (key - 69) / 12);

    /// <summary>"C4" is key 60, "A4" is 69, "Bb3" is 58.</summary>
    public static int Key(string name)
    {
        var digits = name.AsSpan(name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1);
        if (!int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var octave))
            throw new FormatException($"\"{name}\" is no note: write C4, F#3 or Bb5.");
        return Tone(name) + 12 * (octave + 1);
    }

    /// <summary>The place in the octave: C is 0, B is 11.</summary>
    public static int Tone(string name)
    {
        var tone = "C D EF G A B".IndexOf(name[0]);
        if (tone < 0 || name[0] == ' ') throw new FormatException($"\"{name}\" is no tone.");
        if (name.Length < 2) return tone;
        return tone + (name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0);
    }

    private static Note ParseTime(string text)
    {
        var length = text.Split(':');
        var place = length[0].Split('@');
        return new Note(HertzOf(Key(place[0])), Number(place, 0), Number(length, 0.1f));

        static float Number(string[] parts, float fallback) => parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : fallback;
    }
}

/// <summary>What follows from a sound's name.</summary>
public static class Names
{
    /// <summary>The same for the same name at every build.</summary>
    public static uint Seed(string name) => name.Aggregate(2166136261u, (hash, letter) => (hash ^ letter) * 16777619u);
}
