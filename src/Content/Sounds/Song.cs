namespace Quorvel.Content.Sounds;

/// <summary>A piece of music: instruments, chords and patterns, set in order. It loops unless it is played once.</summary>
public sealed class Song
{
    public const int BarSteps = 16;

    private const float PrerollSeconds = 5;

    private readonly string _name;
    private readonly float _loudness;
    private readonly float _swing;
    private readonly bool _once;
    private readonly float _stepSamples;
    private readonly int _length;
    private readonly float _echoSteps;
    private readonly float _roomSeconds;
    private readonly float _roomSize;
    private readonly float _air;
    private readonly IReadOnlyList<ScoreNote> _notes;

    private Song(RecipeElement recipe, string name, IReadOnlyDictionary<string, Timbre> timbres)
    {
        recipe.Allow("Instrument", "Pattern", "Bars");
        _name = name;
        _loudness = recipe.Number("loudness", -21);
        _swing = recipe.Number("swing");
        _air = Decibels.ToFactor(recipe.Number("air", 6));
        _once = recipe.Text("once") == "true";
        _echoSteps = recipe.Number("echoSteps", 3);
        _roomSeconds = recipe.Number("roomSeconds", 2.2f);
        _roomSize = recipe.Number("roomSize", 1.1f);
        var instruments = recipe.Children(child => Instrument.Read(child, timbres), "Instrument").ToDictionary(instrument => instrument.Name);
        var patterns = recipe.Children(Pattern.Read, "Pattern").ToDictionary(pattern => pattern.Name);
        var notes = new List<ScoreNote>();
        var steps = 0;
        _ = recipe.Children(bars => steps += ReadBars(bars, instruments, patterns, notes, steps), "Bars");
        _notes = notes;
        // The tempo gives way by a hair, so that a loop fills whole frames of the file.
        var samples = steps * 60f * SoundFormat.Rate / recipe.Number("bpm", 100) / 4;
        _length = _once ? (int)samples : (int)MathF.Round(samples / QoaFile.FrameLength) * QoaFile.FrameLength;
        _stepSamples = (float)_length / steps;
    }

    public static Song Read(RecipeElement recipe, string name, IReadOnlyDictionary<string, Timbre> timbres) => new(recipe, name, timbres);

    public SoundEntry Build(string folder)
    {
        var (left, right) = Render();
        Directory.CreateDirectory(folder);
        ContentBuild.Replace(Path.Combine(folder, $"{_name}.qoa"), aside => QoaFile.Write(aside, left, right));
        return new SoundEntry(_name, $"music/{_name}.qoa", "music", 1, 1, (float)left.Length / SoundFormat.Rate, !_once, 0, 0, "");
    }

    public (float[] Left, float[] Right) Render()
    {
        var length = _length + (_once ? SoundFormat.Samples(_roomSeconds) : 0);
        var mix = new Mix(length, !_once);
        var pump = Pump(length);
        foreach (var played in _notes.GroupBy(note => note.Instrument))
        {
            mix.Add(played.Key, played.Select(note => (note, At(note.Step), note.Steps * _stepSamples / SoundFormat.Rate)), pump);
            played.Key.Forget();
        }
        var preroll = _once ? 0 : SoundFormat.Samples(PrerollSeconds);
        var (left, right) = mix.Finish(new Room(_roomSeconds, _roomSize), new Echo(_echoSteps * _stepSamples / SoundFormat.Rate, 0.42f), _air, preroll);
        Mastering.Scale(Decibels.ToFactor(_loudness - Mastering.LoudnessOnAverage(left, right)), left, right);
        Mastering.Limit(Mastering.Ceiling * 0.8f, left, right);
        return (left, right);
    }

    private int At(int step) => (int)((step + (step % 2 == 1 ? _swing : 0)) * _stepSamples);

    // 1 right on the beat that ducks the others, and back to 0 within a quarter second.
    private float[] Pump(int length)
    {
        var pump = new float[length];
        var fall = SoundFormat.Samples(0.26f);
        foreach (var beat in _notes.Where(note => note.Instrument.Ducks))
            for (var i = 0; i < fall; i++)
            {
                var x = 1 - (float)i / fall;
                var at = (At(beat.Step) + i) % length;
                pump[at] = MathF.Max(pump[at], x * x * MathF.Min(1, i / 80f));
            }
        return pump;
    }

    private static int ReadBars(RecipeElement bars, Dictionary<string, Instrument> instruments, Dictionary<string, Pattern> patterns, List<ScoreNote> notes,
        int begin)
    {
        var chords = bars.Checked(() => Chord.ParseAll(bars.Needed("chords")));
        foreach (var name in bars.Needed("play").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!patterns.TryGetValue(name, out var pattern)) throw bars.Fault($"There is no pattern \"{name}\".");
            notes.AddRange(bars.Checked(() => pattern.Lines.SelectMany(line => line.Play(instruments, chords))
                .Select(note => note with { Step = note.Step + begin }).ToArray()));
        }
        return chords.Sum(chord => chord.Steps);
    }
}
