/*
 * Synthesises one layer of a sound and adds it to a buffer that the caller owns. The constructor
 * reads curves and numbers from the recipe; AddTo then works in blocks of 16 samples. For each
 * block it asks Hertz for the pitch, Loudness for the level and the curves for the filter borders,
 * and for each sample it sums the voices, then applies drive, filters and level in that order.
 * Seconds tells the length beforehand, so that a caller can size its buffer.
 */
using System.Runtime.CompilerServices;

namespace Quorvel.Content.Sounds;

/// <summary>One wave with its own pitch, loudness and filters. Layers added up make a sound or an instrument.</summary>
public sealed class Layer
{
    // Settings move in steps of so many samples; finer steps are not heard.
    private const int Block = 16;

    private readonly Wave _wave;
    /// <summary>
    /// Null when the recipe gives none; the pitch then comes from the note. The other optional
    /// curves switch their step off when null.
    /// </summary>
    private readonly Curve? _pitch;
    private readonly Curve? _bend;
    private readonly Curve _level;
    private readonly Curve? _low;
    private readonly Curve? _high;
    private readonly Curve? _band;
    private readonly Curve? _modulation;
    private readonly float _modulationRatio;
    private readonly float _gain;
    private readonly float _resonance;
    private readonly float _drive;
    /// <summary>
    /// In seconds. At 0 the layer ignores how long the key is held, and the level curve alone
    /// decides when it ends.
    /// </summary>
    private readonly float _release;
    private readonly float _spread;
    private readonly float _transpose;
    private readonly int _voices;
    private readonly (float Rate, float Depth, float Delay) _vibrato;
    private readonly (float Rate, float Depth) _tremble;

    private Layer(RecipeElement recipe)
    {
        _wave = recipe.Checked(() => Enum.TryParse<Wave>(recipe.Text("wave", "Sine"), out var wave)
            ? wave : throw new FormatException($"There is no wave \"{recipe.Text("wave")}\"."));
        _pitch = recipe.Curve("pitch", CurveShape.Ratio);
        _bend = recipe.Curve("bend", CurveShape.Straight);
        _level = recipe.Curve("level", CurveShape.Fade) ?? Curve.Parse("1", CurveShape.Fade);
        _low = recipe.Curve("low", CurveShape.Ratio);
        _high = recipe.Curve("high", CurveShape.Ratio);
        _band = recipe.Curve("band", CurveShape.Ratio);
        _modulation = recipe.Curve("fm", CurveShape.Fade);
        _modulationRatio = recipe.Number("fmRatio", 1);
        _gain = recipe.Gain("gain");
        _resonance = recipe.Number("resonance", 0.7f);
        _drive = recipe.Number("drive");
        _release = recipe.Number("release");
        _voices = (int)recipe.Number("voices", 1);
        _spread = recipe.Number("spread", 12);
        _transpose = recipe.Number("transpose");
        _vibrato = recipe.Checked(() => Three(recipe.Text("vibrato", "0 0 0")));
        var tremble = recipe.Checked(() => Three(recipe.Text("tremble", "0 0")));
        _tremble = (tremble.Item1, tremble.Item2);
        Start = recipe.Number("start");
        // Seconds takes the end of the level curve when there is no release, so a level that stays
        // above 0 there would be cut off abruptly.
        if (_release == 0 && _level.Last > 0) throw recipe.Fault("This layer never ends: let \"level\" fall to 0 or give it a \"release\".");
    }

    /// <summary>Seconds after the sound's begin.</summary>
    public float Start { get; }

    public static Layer Read(RecipeElement recipe) => new(recipe);

    /// <summary>How long it sounds when its key is held for so long.</summary>
    public float Seconds(float hold) => _release == 0 ? _level.End
        : _level.Last == 0 ? MathF.Min(_level.End, hold + _release)
        : hold + _release;

    /// <summary>Adds the layer to a buffer. A pitch of its own wins over the note's.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void AddTo(Span<float> target, float note, float hold, uint seed)
    {
        // A target shorter than the layer cuts it off rather than overrunning.
        var length = Math.Min(target.Length, SoundFormat.Samples(Seconds(hold)));
        var oscillators = new Oscillator[_voices];
        var detune = new float[_voices];
        for (var i = 0; i < _voices; i++)
        {
            oscillators[i] = new Oscillator(_wave, seed + (uint)i * 977 + 1);
            // Spreads the voices evenly to both sides, in hundredths of a semitone: three voices
            // with a spread of 12 lie at -0.12, 0 and +0.12 semitones. A single voice is handled
            // apart, as it would divide by zero.
            detune[i] = _voices == 1 ? 1 : Ratio(_spread / 100 * (2f * i / (_voices - 1) - 1));
        }
        Filter low = default, high = default, band = default;
        var phase = 0f;
        // Detuned voices add up in power rather than in amplitude, so four of them are each halved
        // to stay about as loud as one.
        var loudness = _gain / MathF.Sqrt(_voices);
        var previous = Loudness(0, hold);
        for (var from = 0; from < length; from += Block)
        {
            var second = (float)from / SoundFormat.Rate;
            // The part of a cycle that passes in one sample.
            var step = Hertz(second, note) / SoundFormat.Rate;
            // The division comes before the fallback: no curve gives null, and null becomes 0.
            // Dividing by a full turn changes radians into cycles, the unit of the phase.
            var push = _modulation?.At(second) / MathF.Tau ?? 0;
            if (_low != null) low.Set(_low.At(second), _resonance);
            // The high-pass takes the recipe's resonance only when it is the sole filter; beside
            // another one it stays plain.
            if (_high != null) high.Set(_high.At(second), _band == null && _low == null ? _resonance : 0.7f);
            if (_band != null) band.Set(_band.At(second), _resonance);
            // The level at the block's end. The samples between glide towards it, because a jump
            // every 16 samples would be heard as a buzz.
            var next = Loudness(second + (float)Block / SoundFormat.Rate, hold);
            var end = Math.Min(from + Block, length);
            for (var i = from; i < end; i++)
            {
                phase += step * _modulationRatio;
                // Keeps the phase between 0 and 1, where a float stays precise however long the
                // note is.
                phase -= MathF.Floor(phase);
                var pushed = push == 0 ? 0 : push * Oscillator.Sine(phase);
                var x = 0f;
                for (var v = 0; v < _voices; v++) x += oscillators[v].Next(step * detune[v], pushed);
                // Dividing by tanh(1 + drive) keeps an input of 1 at 1 while quieter ones rise:
                // with a drive of 1, 0.5 becomes about 0.79. The filters come afterwards and so
                // also shape the overtones that this adds.
                if (_drive > 0) x = MathF.Tanh(x * (1 + _drive)) / MathF.Tanh(1 + _drive);
                if (_low != null) x = low.Low(x);
                if (_band != null) x = band.Band(x);
                if (_high != null) x = high.High(x);
                // The divisor is the full block even if the last block is shorter, since next was
                // taken a full block ahead.
                target[i] += x * loudness * (previous + (next - previous) * (i - from) / Block);
            }
            previous = next;
        }
    }

    private float Hertz(float second, float note)
    {
        var semitones = _transpose + (_bend?.At(second) ?? 0);
        var (rate, depth, delay) = _vibrato;
        // The vibrato fades in over a quarter of a second after its delay: with a delay of 0.5 s
        // it has half its depth at 0.625 s. The depth is in semitones.
        if (rate > 0) semitones += depth * Math.Clamp((second - delay) * 4, 0, 1) * Oscillator.Sine(rate * second);
        // A pitch curve replaces the note, yet transpose, bend and vibrato still act on it.
        return (_pitch?.At(second) ?? note) * Ratio(semitones);
    }

    private float Loudness(float second, float hold)
    {
        var loudness = _level.At(second);
        // Swings between the full level and 1 - depth, so a tremble never makes the layer louder.
        if (_tremble.Rate > 0) loudness *= 1 - _tremble.Depth * (0.5f + 0.5f * Oscillator.Sine(_tremble.Rate * second));
        if (_release == 0 || second <= hold) return loudness;
        // A straight fade on top of the level curve, which keeps moving: held for 1 s with a
        // release of 0.2 s, half is left at 1.1 s. A release of 0 has returned above and cannot
        // divide here.
        var left = 1 - (second - hold) / _release;
        return left <= 0 ? 0 : loudness * left;
    }

    private static float Ratio(float semitones) => MathF.Pow(2, semitones / 12);

    private static (float, float, float) Three(string text)
    {
        var numbers = text.Split(' ').Select(part => float.Parse(part, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
        // The third number may be left out and is then 0, which lets tremble share this with
        // vibrato.
        return (numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 0);
    }
}
