using System.Globalization;

namespace Quorvel.Engine;

/// <summary>How one sound is played, as its recipe says, and what it plays.</summary>
internal sealed class SoundInfo
{
    private static readonly float[] NoSteps = [0];

    private string _file = "";
    private byte[]? _music;
    private short[]? _samples;
    private bool _wasPlayed;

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

    public short[] Samples => Played(_samples ??= WaveSamples(_file));

    public byte[] Music => Played(_music ??= File.ReadAllBytes(_file));

    public bool IsInMemory => _samples != null || _music != null;

    /// <summary>Reads the build's index. Without one the game is silent.</summary>
    public static Dictionary<string, SoundInfo> ReadAll(string folder)
    {
        var index = Path.Combine(folder, "sounds", "sounds.csv");
        if (File.Exists(index)) return File.ReadLines(index).Skip(1).Select(row => Read(row.Split(','), folder)).ToDictionary(info => info.Name);
        Log.Warn($"There are no sounds: {index} is missing");
        return [];
    }

    /// <summary>Lets the file's content go unless it was played since the last call. A voice that still sounds keeps its own hold on it.</summary>
    public void LetGoIfUnused()
    {
        if (!_wasPlayed) (_samples, _music) = (null, null);
        _wasPlayed = false;
    }

    private T Played<T>(T content)
    {
        _wasPlayed = true;
        return content;
    }

    private static SoundInfo Read(string[] row, string folder)
    {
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
            _file = Path.Combine(folder, row[1]),
        };
    }

    private static short[] WaveSamples(string file)
    {
        const int Head = 44;
        // A published game has most of them packed.
        if (!File.Exists(file)) return MusicReader.ReadAll(File.ReadAllBytes(Path.ChangeExtension(file, ".qoa")));
        var bytes = File.ReadAllBytes(file);
        var samples = new short[(bytes.Length - Head) / 2];
        Buffer.BlockCopy(bytes, Head, samples, 0, samples.Length * 2);
        return samples;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
