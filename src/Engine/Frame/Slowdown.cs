namespace Quorvel.Engine;

/// <summary>One wish for slower time; disposing it twice is harmless.</summary>
public sealed class Slowdown : IDisposable
{
    private float _scale;

    internal Slowdown(float scale, string why)
    {
        _scale = scale;
        Why = why;
    }

    public string Why { get; }

    public float Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            Time.Weigh();
        }
    }

    /// <summary>Asks once more, after it was disposed.</summary>
    public void Renew() => Time.Ask(this);

    public void Dispose() => Time.Release(this);
}
