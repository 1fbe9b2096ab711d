/*
 * Turns one recipe element into a short sound: a WAV file and the entry that tells how to play it.
 * The constructor reads the settings; Render then adds each layer for each note into one buffer,
 * folds that buffer if the sound loops, and sends it through Colour. A sound that does not loop is
 * trimmed at the end. Master rescales the same array in place and returns the playback volume, so
 * it has to run before the samples are written.
 */
namespace Quorvel.Content.Sounds;

/// <summary>How a finished sound is to be played.</summary>
public sealed record SoundEntry(string Name, string File, string Kind, float Volume, int Voices, float Seconds, bool Loop,
    float Gap, float Vary, string Steps);

/// <summary>A short sound: layers, then drive, echo and room over all of them.</summary>
public sealed class Effect
{
    private const float TailSeconds = 0.01f;

    private readonly string _name;
    private readonly IReadOnlyList<Layer> _layers;
    private readonly IReadOnlyList<Note> _notes;
    private readonly float _loudness;
    private readonly float _drive;
    private readonly (float Mix, float Seconds, float Feedback) _echo;
    private readonly (float Mix, float Seconds, float Size) _room;
    private readonly float _loopSeconds;
    private readonly int _voices;
    private readonly float _gap;
    private readonly float _vary;
    private readonly string _steps;

    private Effect(RecipeElement recipe, string name)
    {
        recipe.Allow("Layer", "Echo", "Room");
        _name = name;
        _loudness = recipe.Number("loudness", -20);
        _drive = recipe.Number("drive");
        _voices = (int)recipe.Number("sounding", 3);
        _gap = recipe.Number("gap", 0.04f);
        _vary = recipe.Number("vary");
        _steps = recipe.Text("steps");
        _loopSeconds = recipe.Number("loop");
        _notes = recipe.Checked(() => Note.ParseTimes(recipe.Text("notes", "A4")));
        _layers = recipe.Children(Layer.Read, "Layer");
        // Child returns null for a missing element and so needs a reference type, hence the way
        // round through Tuple. Null becomes a tuple of zeros, and a Mix of 0 is what Render and
        // Colour take as switched off.
        _echo = recipe.Child("Echo", e => Tuple.Create(e.Gain("gain"), e.Number("seconds", 0.2f), e.Number("feedback", 0.35f)))?.ToValueTuple() ?? default;
        _room = recipe.Child("Room", e => Tuple.Create(e.Gain("gain"), e.Number("seconds", 1), e.Number("size", 1)))?.ToValueTuple() ?? default;
        if (_layers.Count == 0) throw recipe.Fault("A sound without a layer.");
    }

    public static Effect Read(RecipeElement recipe, string name) => new(recipe, name);

    public SoundEntry Build(string folder)
    {
        var samples = Render();
        var volume = Master(samples);
        Directory.CreateDirectory(folder);
        var file = $"{_name}.wav";
        ContentBuild.Replace(Path.Combine(folder, file), aside => WaveFile.Write(aside, samples));
        return new SoundEntry(_name, $"sounds/{file}", "effect", volume, _voices, (float)samples.Length / SoundFormat.Rate, _loopSeconds > 0, _gap, _vary,
            _steps);
    }

    /// <summary>As loud as it is heard in the game.</summary>
    public float[] RenderAtPlace()
    {
        var samples = Render();
        // Master leaves the samples at full level; scaling by the volume it returns undoes just
        // its last step.
        Mastering.Scale(Master(samples), samples);
        return samples;
    }

    private float[] Render()
    {
        // The seed follows from the name and goes up by one for each pair of note and layer, so a
        // rebuild repeats the same seeds while no two neighbours share one.
        var seed = Names.Seed(_name);
        var dry = _notes.Max(note => note.Second + _layers.Max(layer => layer.Start + layer.Seconds(note.Hold)));
        // Extra time for the tails: an echo of 0.2 s and a room of 1 s add 8 * 0.2 + 1 = 2.6 s.
        var wet = (_room.Mix > 0 ? _room.Seconds : 0) + (_echo.Mix > 0 ? _echo.Seconds * 8 : 0);
        var samples = new float[SoundFormat.Samples(dry + wet) + 1];
        foreach (var note in _notes)
            foreach (var layer in _layers)
                layer.AddTo(samples.AsSpan(SoundFormat.Samples(note.Second + layer.Start)), note.Hertz, note.Hold, seed++);
        // Folding comes before Colour, so that echo and room work on the loop as it repeats. A
        // loop is not trimmed later, since its length is its period.
        if (_loopSeconds > 0) samples = Fold(samples, SoundFormat.Samples(_loopSeconds));
        Colour(samples);
        return _loopSeconds > 0 ? samples : Trim(samples);
    }

    private void Colour(float[] samples)
    {
        if (_drive > 0)
        {
            // Bringing the peak to 1 first makes the drive independent of how loud the layers add
            // up: a drive of 1 always bends the peak to tanh(2), about 0.96. The lower bound
            // avoids a division by zero in silence.
            var scale = 1 / MathF.Max(Mastering.Peak(samples), 1e-6f);
            for (var i = 0; i < samples.Length; i++) samples[i] = MathF.Tanh(samples[i] * scale * (1 + _drive));
        }
        var echo = _echo.Mix > 0 ? new Echo(_echo.Seconds, _echo.Feedback) : null;
        var room = _room.Mix > 0 ? new Room(_room.Seconds, _room.Size) : null;
        Filter floor = default;
        floor.Set(28, 0.7f);
        // A loop is heard twice, so that its begin holds what rings on from its end.
        for (var pass = _loopSeconds > 0 ? 0 : 1; pass < 2; pass++)
            for (var i = 0; i < samples.Length; i++)
            {
                var x = samples[i];
                if (echo != null) x += echo.Next(samples[i], 0).Left * _echo.Mix;
                if (room != null) x += room.Next(x, 0).Left * _room.Mix;
                x = floor.High(x);
                // The first pass only fills the echo, the room and the filter. If it wrote too,
                // the second pass would add the effects to samples that already hold them.
                if (pass == 1) samples[i] = x;
            }
    }

    // The file is as loud as it can be; the volume brings it to its place among the others.
    private float Master(float[] samples)
    {
        Mastering.Scale(Decibels.ToFactor(_loudness - Mastering.Loudness(0.1f, samples)), samples);
        Mastering.Limit(Mastering.Ceiling, samples);
        // A limited peak of 0.445 gives a volume of 0.5, and the samples are then doubled to reach
        // the ceiling of 0.89.
        var volume = Mastering.Peak(samples) / Mastering.Ceiling;
        Mastering.Scale(1 / volume, samples);
        return volume;
    }

    private static float[] Fold(float[] samples, int length)
    {
        var loop = new float[length];
        // With a length of 100, sample 230 is added to place 30, so tails overlap the begin
        // instead of being lost.
        for (var i = 0; i < samples.Length; i++) loop[i % length] += samples[i];
        return loop;
    }

    private static float[] Trim(float[] samples)
    {
        var quiet = Mastering.Peak(samples) * 0.001f;
        var fade = SoundFormat.Samples(TailSeconds);
        // The end lies one fade after the last sample above a thousandth of the peak, or at the
        // buffer's end if that comes first.
        var end = Math.Min(samples.Length, Array.FindLastIndex(samples, x => MathF.Abs(x) > quiet) + fade);
        // Counts backwards from the end: the last sample is multiplied by 0, the one before by 1 /
        // fade, and so on, so that the cut does not click.
        for (var i = 1; i <= Math.Min(fade, end); i++) samples[end - i] *= (i - 1f) / fade;
        return samples[..end];
    }
}
