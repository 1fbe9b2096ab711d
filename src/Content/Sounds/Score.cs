namespace Quorvel.Content.Sounds;

/// <summary>A note of a piece of music, counted in steps (sixteenths).</summary>
public readonly record struct ScoreNote(Instrument Instrument, int Key, int Step, int Steps, float Strength);

/// <summary>What one instrument plays in a pattern: steps that follow the chords, or a written tune.</summary>
public sealed class Line
{
    private readonly string _instrument;
    private readonly string _steps;
    private readonly IReadOnlyList<(int? Key, int Step, int Steps)> _tune;
    private readonly int _tuneSteps;
    private readonly int _from;
    private readonly float _gain;
    private readonly float _accent;
    private readonly int _swellSteps;
    private readonly float _swellFrom;
    private readonly HashSet<int> _bars;

    private Line(RecipeElement recipe)
    {
        _instrument = recipe.Needed("on");
        _steps = recipe.Text("steps").Replace(" ", "").Replace("|", "");
        _gain = recipe.Gain("gain");
        _accent = recipe.Number("accent", 0.2f);
        _from = recipe.Checked(() => Note.Key(recipe.Text("from", "C4")));
        _bars = [.. recipe.Text("bars").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
        _swellFrom = recipe.Gain("swell");
        _swellSteps = recipe.Text("swell").Length > 0 ? 1 : 0;
        var shift = (int)recipe.Number("transpose");
        (_tune, _tuneSteps) = recipe.Checked(() => ParseTune(recipe.Text("tune"), shift));
        if (_steps.Length == 0 == (_tuneSteps == 0)) throw recipe.Fault("A line needs either \"steps\" or a \"tune\".");
    }

    public static Line Read(RecipeElement recipe) => new(recipe);

    /// <summary>Writes the line's notes for a stretch of chords, beginning anew as often as it fits.</summary>
    public IEnumerable<ScoreNote> Play(IReadOnlyDictionary<string, Instrument> instruments, IReadOnlyList<Chord> chords)
    {
        if (!instruments.TryGetValue(_instrument, out var instrument)) throw new FormatException($"There is no instrument \"{_instrument}\".");
        var total = chords.Sum(chord => chord.Steps);
        var notes = _tuneSteps > 0 ? PlayTune(instrument, total) : PlaySteps(instrument, chords, total);
        return notes.Where(note => _bars.Count == 0 || _bars.Contains(note.Step / Song.BarSteps + 1))
            .Select(note => note with { Strength = note.Strength * _gain * Swell((float)note.Step / total) });
    }

    private float Swell(float part) => _swellSteps == 0 ? 1 : _swellFrom + (1 - _swellFrom) * part;

    private IEnumerable<ScoreNote> PlayTune(Instrument instrument, int total)
    {
        for (var begin = 0; begin < total; begin += _tuneSteps)
            foreach (var (key, step, steps) in _tune)
                if (key is { } sounding && begin + step < total)
                    yield return new ScoreNote(instrument, sounding, begin + step, steps, Accent(begin + step));
    }

    private IEnumerable<ScoreNote> PlaySteps(Instrument instrument, IReadOnlyList<Chord> chords, int total)
    {
        for (var (step, chord, end) = (0, 0, chords[0].Steps); step < total; step++)
        {
            if (step == end) end += chords[++chord].Steps;
            var letter = _steps[step % _steps.Length];
            if (letter is '.' or '-') continue;
            var steps = 1;
            while (step + steps < total && _steps[(step + steps) % _steps.Length] == '-') steps++;
            var strength = Accent(step) * (letter is 'X' ? 1.25f : letter is 'g' ? 0.4f : 1);
            foreach (var key in Keys(letter, chords[chord], instrument))
                yield return new ScoreNote(instrument, key, step, steps, strength);
        }
    }

    private IEnumerable<int> Keys(char letter, Chord chord, Instrument instrument) => letter switch
    {
        'x' or 'X' or 'g' => [instrument.Key],
        'c' => Enumerable.Range(1, chord.Tones).Select(tone => chord.Tone(tone, _from)),
        'b' => [chord.Bass(_from)],
        'B' => [chord.Bass(_from) + 12],
        'f' => [chord.Root(_from) + 7],
        >= '1' and <= '9' => [chord.Tone(letter - '0', _from)],
        _ => throw new FormatException($"No step is called '{letter}'."),
    };

    // Stronger on the beat, and never twice quite the same, as hands play.
    private float Accent(int step) =>
        (1 - _accent * (step % 4 == 0 ? 0 : step % 2 == 0 ? 0.6f : 1)) * (1 + 0.07f * new Dice((uint)step * 2654435761).Sign());

    private static (IReadOnlyList<(int? Key, int Step, int Steps)>, int) ParseTune(string text, int shift)
    {
        var notes = new List<(int?, int, int)>();
        var at = 0;
        foreach (var part in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (part == "|")
            {
                if (at % Song.BarSteps != 0) throw new FormatException($"A bar of the tune has {at % Song.BarSteps} steps too many or too few, at step {at}.");
                continue;
            }
            var pieces = part.Split(':');
            var steps = pieces.Length > 1 ? int.Parse(pieces[1]) : 1;
            notes.Add((pieces[0] == "." ? null : Note.Key(pieces[0]) + shift, at, steps));
            at += steps;
        }
        return (notes, at);
    }
}

/// <summary>Lines that are heard together.</summary>
public sealed record Pattern(string Name, IReadOnlyList<Line> Lines)
{
    public static Pattern Read(RecipeElement recipe)
    {
        recipe.Allow("Line");
        return new Pattern(recipe.Needed("name"), recipe.Children(Line.Read, "Line"));
    }
}
