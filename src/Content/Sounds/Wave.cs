using System.Runtime.CompilerServices;

namespace Quorvel.Content.Sounds;

/// <summary>The raw materials of all sounds.</summary>
public enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,

    /// <summary>A narrow square: thin and nasal.</summary>
    Pulse,

    /// <summary>Hiss: equally strong at all heights.</summary>
    Noise,

    /// <summary>Noise that is softer the higher it is: wind, air.</summary>
    Pink,

    /// <summary>Rumble.</summary>
    Brown,

    /// <summary>Noise that changes at the layer's pitch: engines, gravel, old machines.</summary>
    Grit,
}

/// <summary>Makes one wave, sample by sample.</summary>
public struct Oscillator(Wave wave, uint seed)
{
    private const int SineSteps = 4096;

    private static readonly float[] _sines = [.. Enumerable.Range(0, SineSteps + 1).Select(i => MathF.Sin(i * MathF.Tau / SineSteps))];

    private Dice _dice = new(seed);
    private float _phase = wave is Wave.Sine or Wave.Triangle ? 0 : new Dice(seed * 31 + 7).Fraction();
    private float _low;
    private float _lower;
    private float _lowest;

    /// <summary>The next sample, -1 to 1. The step is the part of a cycle that one sample takes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Next(float step, float push = 0)
    {
        _phase += step;
        var wrapped = _phase >= 1;
        if (wrapped) _phase -= MathF.Floor(_phase);
        switch (wave)
        {
            case Wave.Sine: return Sine(_phase + push);
            case Wave.Triangle: return 1 - 4 * MathF.Abs(Fraction(_phase + 0.25f) - 0.5f);
            case Wave.Saw: return 2 * _phase - 1 - Corner(_phase, step);
            case Wave.Square: return Pulse(0.5f, step);
            case Wave.Pulse: return Pulse(0.2f, step);
            case Wave.Noise: return _dice.Sign();
            case Wave.Pink: return Pink();
            case Wave.Brown: return _low = Math.Clamp(_low * 0.995f + _dice.Sign() * 0.09f, -1, 1);
            default:
                if (wrapped) _low = _dice.Sign();
                return _low;
        }
    }

    public static float Sine(float cycles)
    {
        var at = Fraction(cycles) * SineSteps;
        var i = (int)at;
        return _sines[i] + (_sines[Math.Min(i + 1, SineSteps)] - _sines[i]) * (at - i);
    }

    private static float Fraction(float x) => x - MathF.Floor(x);

    private readonly float Pulse(float width, float step) =>
        (_phase < width ? 1 : -1) + Corner(_phase, step) - Corner(Fraction(_phase - width + 1), step) - (2 * width - 1);

    // Rounds off the jump of a saw or square by just so much that it holds no false tones.
    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            var x = phase / step;
            return x + x - x * x - 1;
        }
        if (phase > 1 - step)
        {
            var x = (phase - 1) / step;
            return x * x + x + x + 1;
        }
        return 0;
    }

    private float Pink()
    {
        var white = _dice.Sign();
        _low = 0.99765f * _low + white * 0.0990460f;
        _lower = 0.96300f * _lower + white * 0.2965164f;
        _lowest = 0.57000f * _lowest + white * 1.0526913f;
        return (_low + _lower + _lowest + white * 0.1848f) * 0.6f;
    }
}

/// <summary>Chance that falls the same at every build.</summary>
public struct Dice(uint seed)
{
    private uint _state = seed * 747796405u + 2891336453u | 1;

    public float Fraction()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) * (1f / (1 << 24));
    }

    public float Sign() => Fraction() * 2 - 1;
}
