/*
 * Delays stereo sound through one ring buffer per side. Next takes one sample pair per call and
 * returns the echoes alone, without the input.
 */
namespace Quorvel.Content.Sounds;

/// <summary>Repeats that grow softer and darker and swap sides.</summary>
public sealed class Echo(float seconds, float feedback, float darkness = 3000)
{
    private readonly float[] _left = new float[Math.Max(1, SoundFormat.Samples(seconds))];
    private readonly float[] _right = new float[Math.Max(1, SoundFormat.Samples(seconds))];
    private Filter _lowLeft;
    private Filter _lowRight;
    private int _at;

    public (float Left, float Right) Next(float left, float right)
    {
        // True on the first call, so the filters are set before their first use.
        if (_at == 0)
        {
            _lowLeft.Set(darkness, 0.7f);
            _lowRight.Set(darkness, 0.7f);
        }
        var (heardLeft, heardRight) = (_left[_at], _right[_at]);
        // Each side is fed from the other: a click on the left returns left, then right, then
        // left.
        _left[_at] = left + _lowRight.Low(heardRight) * feedback;
        _right[_at] = right * 0.6f + _lowLeft.Low(heardLeft) * feedback;
        _at = (_at + 1) % _left.Length;
        return (heardLeft, heardRight);
    }
}
