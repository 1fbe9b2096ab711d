namespace Quorvel.Content.Sounds;

/// <summary>The sound of a hall: eight delay lines that feed each other.</summary>
public sealed class Room
{
    private static readonly float[] _lineSeconds = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0533f, 0.0617f, 0.0683f, 0.0797f];
    private static readonly float[] _smearSeconds = [0.0047f, 0.0036f, 0.0127f, 0.0093f];

    private readonly float[][] _lines = new float[8][];
    private readonly int[] _at = new int[8];
    private readonly float[] _feedback = new float[8];
    private readonly float[] _damped = new float[8];
    private readonly float[] _out = new float[8];
    private readonly float[][] _smears = new float[4][];
    private readonly int[] _smearAt = new int[4];
    private readonly float _damping;

    /// <summary>The seconds until it is silent, the size from 0.3 (a box) to 2 (a cave), the damping of high tones from 0 to 1.</summary>
    public Room(float seconds, float size = 1, float damping = 0.4f)
    {
        _damping = damping;
        for (var i = 0; i < 8; i++)
        {
            _lines[i] = new float[SoundFormat.Samples(_lineSeconds[i] * size) + i];
            _feedback[i] = MathF.Pow(10, -3 * _lineSeconds[i] * size / seconds);
        }
        for (var i = 0; i < 4; i++) _smears[i] = new float[SoundFormat.Samples(_smearSeconds[i])];
    }

    public (float Left, float Right) Next(float left, float right)
    {
        for (var i = 0; i < 8; i++)
        {
            var heard = _lines[i][_at[i]];
            _damped[i] = heard + (_damped[i] - heard) * _damping;
            _out[i] = _damped[i] * _feedback[i];
        }
        Mix(_out);
        var input = Smear(left, 0, 1) + Smear(right, 2, 3);
        var other = input - 2 * right * 0.5f;
        for (var i = 0; i < 8; i++)
        {
            _lines[i][_at[i]] = _out[i] + ((i & 1) == 0 ? input : other) * 0.35f;
            if (++_at[i] == _lines[i].Length) _at[i] = 0;
        }
        return (_damped[0] - _damped[2] + _damped[4] - _damped[6], _damped[1] - _damped[3] + _damped[5] - _damped[7]);
    }

    private float Smear(float x, int first, int second)
    {
        for (var i = first; i <= second; i++)
        {
            var line = _smears[i];
            var late = line[_smearAt[i]];
            var y = late - 0.6f * x;
            line[_smearAt[i]] = x + 0.6f * y;
            if (++_smearAt[i] == line.Length) _smearAt[i] = 0;
            x = y;
        }
        return x;
    }

    // Every line hears every other one, and nothing grows louder by it.
    private static void Mix(Span<float> lines)
    {
        for (var half = 1; half < 8; half *= 2)
            for (var i = 0; i < 8; i++)
                if ((i & half) == 0)
                    (lines[i], lines[i + half]) = (lines[i] + lines[i + half], lines[i] - lines[i + half]);
        for (var i = 0; i < 8; i++) lines[i] *= 0.35355339f;
    }
}
