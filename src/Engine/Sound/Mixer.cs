using System.Collections.Concurrent;

namespace Quorvel.Engine;

/// <summary>
/// Adds up all that sounds. A sound device asks it for samples on a thread of its own; the game sends it orders and never waits for it. Nothing is allocated
/// while it plays, and nothing starts or ends with a click.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 44100;

    private const int MostVoices = 64, MostMusic = 4;
    private const int Everything = -1, EveryLoop = -2;
    private const float SoftBegin = 0.7f;
    private const float GainBehind = 0.45f, SecondsToStepBack = 0.03f, SecondsToReturn = 0.5f;

    private readonly ConcurrentQueue<Order> _orders = new();
    private readonly Voice[] _voices = new Voice[MostVoices + MostMusic];
    private int _count;
    private Fade _whole = new(1);
    private Fade _others = new(1);
    private bool _isAnyAhead;

    /// <summary>
    /// Writes the next samples, left and right in turn, each from -1 to 1. Whoever measures may have the music by itself beside them.
    /// </summary>
    public void Fill(Span<float> samples, Span<float> music = default)
    {
        while (_orders.TryDequeue(out var order)) Obey(order);
        samples.Clear();
        music.Clear();
        AddUp(samples, music, ahead: false);
        StepBack(samples, music);
        AddUp(samples, music, ahead: true);
        for (var i = 0; i < samples.Length; i += 2)
        {
            var gain = _whole.Next();
            samples[i] = Soften(samples[i] * gain);
            samples[i + 1] = Soften(samples[i + 1] * gain);
        }
    }

    internal void Start(int voice, SoundInfo sound, float gain, float pitch, bool loops, float fadeSeconds = 0, bool ahead = false,
        double begin = 0) => _orders.Enqueue(new Order
    {
        Voice = voice,
        Samples = sound.IsMusic ? null : sound.Samples,
        Music = sound.IsMusic ? new MusicReader(sound.Music, loops, begin) : null,
        Gain = gain,
        Pitch = pitch,
        Loops = loops,
        Seconds = fadeSeconds,
        IsAhead = ahead,
    });

    internal void Fade(int voice, float gain, float seconds) => _orders.Enqueue(new Order { Voice = voice, Gain = gain, Seconds = seconds });

    internal void FadeAll(float gain, float seconds) => Fade(Everything, gain, seconds);

    /// <summary>Loops that sound now stand still, or go on where they stood. What begins meanwhile is heard.</summary>
    internal void HoldLoops(bool hold, float seconds) => Fade(EveryLoop, hold ? 0 : 1, seconds);

    private void Obey(in Order order)
    {
        if (order.Samples != null || order.Music != null)
        {
            // An effect more is not missed; music would be silent until another piece is asked for.
            if (_count < (order.Music != null ? _voices.Length : MostVoices)) _voices[_count++] = new Voice(order);
            return;
        }
        if (order.Voice == Everything) _whole.Go(order.Gain, order.Seconds);
        for (var i = 0; i < _count; i++)
        {
            if (_voices[i].Number == order.Voice) _voices[i].Fade.Go(order.Gain, order.Seconds);
            if (order.Voice == EveryLoop && _voices[i].IsLoop) _voices[i].Hold.Go(order.Gain, order.Seconds);
        }
    }

    private void AddUp(Span<float> samples, Span<float> music, bool ahead)
    {
        for (var i = _count - 1; i >= 0; i--)
        {
            if (_voices[i].IsAhead != ahead || _voices[i].AddTo(samples, music)) continue;
            _voices[i] = _voices[--_count];
            _voices[_count] = default;
        }
    }

    // What has been added up so far makes room for what must be heard.
    private void StepBack(Span<float> samples, Span<float> music)
    {
        var isAnyAhead = false;
        for (var i = 0; i < _count; i++) isAnyAhead |= _voices[i].IsAhead;
        if (isAnyAhead != _isAnyAhead) _others.Go(isAnyAhead ? GainBehind : 1, isAnyAhead ? SecondsToStepBack : SecondsToReturn);
        _isAnyAhead = isAnyAhead;
        for (var i = 0; i < samples.Length; i += 2)
        {
            var gain = _others.Next();
            samples[i] *= gain;
            samples[i + 1] *= gain;
            if (music.IsEmpty) continue;
            music[i] *= gain;
            music[i + 1] *= gain;
        }
    }

    // Many loud sounds at once press against the ceiling instead of breaking on it.
    private static float Soften(float x)
    {
        var loud = MathF.Abs(x);
        if (loud <= SoftBegin) return x;
        return MathF.CopySign(SoftBegin + (1 - SoftBegin) * MathF.Tanh((loud - SoftBegin) / (1 - SoftBegin)), x);
    }

    private struct Order
    {
        public int Voice;
        public short[]? Samples;
        public MusicReader? Music;
        public float Gain, Pitch, Seconds;
        public bool Loops, IsAhead;
    }

    private struct Voice(in Order order)
    {
        private const float One = 1f / 32768;

        public readonly int Number = order.Voice;
        public readonly bool IsAhead = order.IsAhead;
        public Fade Fade = order.Seconds > 0 ? new Fade(0, order.Gain, order.Seconds) : new Fade(order.Gain);
        public Fade Hold = new(1);

        private readonly short[]? _samples = order.Samples;
        private readonly MusicReader? _music = order.Music;
        private readonly double _step = order.Pitch;
        private readonly bool _loops = order.Loops;
        private double _at;

        public readonly bool IsLoop => _loops && _music == null;

        /// <summary>False when it has ended. What is held stands still, but can be ended.</summary>
        public bool AddTo(Span<float> target, Span<float> music) =>
            Hold.IsOver ? !Fade.Ends : (_music != null ? AddMusic(target, music) : AddSamples(target)) && !Fade.IsOver;

        private bool AddMusic(Span<float> target, Span<float> alone)
        {
            for (var i = 0; i < target.Length; i += 2)
            {
                if (!_music!.Read(out var left, out var right)) return false;
                var gain = Fade.Next() * One;
                target[i] += left * gain;
                target[i + 1] += right * gain;
                if (alone.IsEmpty) continue;
                alone[i] += left * gain;
                alone[i + 1] += right * gain;
            }
            return true;
        }

        private bool AddSamples(Span<float> target)
        {
            var samples = _samples!;
            for (var i = 0; i < target.Length; i += 2)
            {
                var index = (int)_at;
                if (index >= samples.Length)
                {
                    if (!_loops) return false;
                    _at -= samples.Length;
                    index = (int)_at;
                }
                int next = index + 1 < samples.Length ? samples[index + 1] : _loops ? samples[0] : 0;
                var sample = (samples[index] + (next - samples[index]) * (float)(_at - index)) * Fade.Next() * Hold.Next() * One;
                target[i] += sample;
                target[i + 1] += sample;
                _at += _step;
            }
            return true;
        }
    }
}

/// <summary>A loudness on its way to another one.</summary>
internal struct Fade(float gain)
{
    private float _gain = gain;
    private float _end = gain;
    private float _step;

    public Fade(float from, float to, float seconds) : this(from) => Go(to, seconds);

    /// <summary>It goes to silence, or is there.</summary>
    public readonly bool Ends => _end == 0;

    /// <summary>It arrived at silence.</summary>
    public readonly bool IsOver => _gain == 0 && _end == 0;

    public void Go(float to, float seconds)
    {
        _end = to;
        _step = (to - _gain) / MathF.Max(1, seconds * Mixer.Rate);
        if (_step == 0) _gain = to;
    }

    public float Next()
    {
        if (_gain == _end) return _gain;
        _gain += _step;
        if (_step > 0 ? _gain >= _end : _gain <= _end) _gain = _end;
        return _gain;
    }
}
