namespace Quorvel.Game.Combat;

/// <summary>The rest of one button: it stays dark for a moment, then its shade turns away.</summary>
internal sealed class Cooldown
{
    private float _wait;
    private float _length;

    public float Left { get; private set; }

    public bool Rests => _wait > 0 || Left > 0;

    /// <summary>1 is all dark.</summary>
    public float Share => _length <= 0 ? 0 : _wait > 0 ? 1 : Math.Clamp(Left / _length, 0, 1);

    /// <summary>The seconds may be the remainder of a longer rest.</summary>
    public void Start(float wait, float seconds, float ofWhole = 0) => (_wait, Left, _length) = (wait, seconds, MathF.Max(seconds, ofWhole));

    public void AtLeast(float wait, float seconds)
    {
        if (wait + seconds > _wait + Left) Start(wait, seconds);
    }

    /// <summary>True in the step in which it turns ready.</summary>
    public bool Advance(float seconds)
    {
        if (!Rests) return false;
        if (_wait > 0) _wait = MathF.Max(0, _wait - seconds);
        else Left = MathF.Max(0, Left - seconds);
        return !Rests;
    }
}
