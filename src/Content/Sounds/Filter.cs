namespace Quorvel.Content.Sounds;

/// <summary>Lets the low, the middle or the high part of a sound through.</summary>
public struct Filter
{
    private float _g;
    private float _damping;
    private float _a;
    private float _first;
    private float _second;

    /// <summary>The resonance is 0.7 for a plain filter; higher ones ring at the border.</summary>
    public void Set(float hertz, float resonance)
    {
        _g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, SoundFormat.Rate * 0.47f) / SoundFormat.Rate);
        _damping = 1 / resonance;
        _a = 1 / (1 + _g * (_g + _damping));
    }

    public float Low(float x)
    {
        Step(x, out _, out var low);
        return low;
    }

    public float Band(float x)
    {
        Step(x, out var band, out _);
        return band * _damping;
    }

    public float High(float x)
    {
        Step(x, out var band, out var low);
        return x - _damping * band - low;
    }

    private void Step(float x, out float band, out float low)
    {
        var rest = x - _second;
        band = _a * (_first + _g * rest);
        low = _second + _g * band;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
    }
}
