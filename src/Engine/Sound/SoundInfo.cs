using System.Globalization;

namespace Quorvel.Engine;

/// <summary>How one sound is played, as its recipe says, and what it plays.</summary>
internal sealed class SoundInfo
{
    private static readonly float[] NoSteps = [0];

    private Lazy<byte[]> _music = null!;
    private Lazy<short[]> _samples = null!;

    public string Name { get; private init; } = "";
    public bool IsMusic { get; private init; }
    public float Volume { get; private init; }

    /// <summary>How many of it may sound at once; one more ends the oldest.</summary>
    public int MaxVoices { get; private init; }
    public float Seconds { get; private init; }
    public bool Loops { get; private init; }

    /// <summary>The shortest time between two of it. What comes sooner is left out: it would only be louder.</summary>
    public float Gap { get; private init; }

    /// <summary>How far the pitch may stray, so that a sound heard often does not tire.</summary>
    public float Vary { get; private init; }

    /// <summary>Semitones that a quick row of it climbs: coins that fly home with rising notes.</summary>
    public float[] Steps { get; private init; } = NoSteps;

    public short[] Samples => _samples.Value;

    public byte[] Music => _music.Value;

    /// <summary>Reads the build's index. Without one the game is silent.</summary>
    public static Dictionary<string, SoundInfo> ReadAll(string folder)
    {
        var index = Path.Combine(folder, "sounds", "sounds.csv");
        if (File.Exists(index)) return File.ReadLines(index).Skip(1).Select(row => Read(row.Split(','), folder)).ToDictionary(info => info.Name);
        Log.Warn($"There are no sounds: {index} is missing");
        return [];
    }

    /// <summary>Reads the file now, so that the first use costs nothing.</summary>
    public void Load() => _ = IsMusic ? Music.Length : Samples.Length;

    private static SoundInfo Read(string[] row, string folder)
    {
        var file = Path.Combine(folder, row[1]);
        return new SoundInfo
        {
            Name = row[0],
            IsMusic = row[2] == "music",
            Volume = Number(row[3]),
            MaxVoices = Math.Max(1, (int)Number(row[4])),
            Seconds = Number(row[5]),
            Loops = row[6] == "1",
            Gap = Number(row[7]),
            Vary = Number(row[8]),
            Steps = row[9].Length > 0 ? [.. row[9].Split(' ').Select(Number)] : NoSteps,
            _music = new(() => File.ReadAllBytes(file)),
            _samples = new(() => WaveSamples(file)),
        };
    }

    private static short[] WaveSamples(string file)
    {
        const int Head = 44;
        var bytes = File.ReadAllBytes(file);
        var samples = new short[(bytes.Length - Head) / 2];
        Buffer.BlockCopy(bytes, Head, samples, 0, samples.Length * 2);
        return samples;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
