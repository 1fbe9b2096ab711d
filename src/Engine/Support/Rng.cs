namespace Quorvel.Engine;

/// <summary>Random numbers: one source for play, which a test can seed, and one for looks.</summary>
public sealed class Rng
{
    private ulong _state;

    public Rng(ulong seed) => Seed(seed);

    /// <summary>Everything that decides how a game goes draws here.</summary>
    public static Rng Play { get; } = new((ulong)Environment.TickCount64);

    /// <summary>Sparks, shakes and other looks draw here, so that they never change a game.</summary>
    public static Rng Looks { get; } = new(1);

    public void Seed(ulong seed) => _state = seed * 0x9E3779B97F4A7C15UL + 0x632BE59BD9B4E019UL;

    /// <summary>A whole number from <paramref name="from"/> up to, not including, <paramref name="to"/>.</summary>
    public int Range(int from, int to)
    {
        if (to <= from) return from;
        var span = (ulong)((long)to - from);
        return (int)(from + (long)((UInt128)Next() * span >> 64));
    }

    /// <summary>A number between both ends, which may come up themselves.</summary>
    public float Range(float from, float to) => from + (to - from) * (float)(Next() >> 40) / 0xFFFFFF;

    public bool Chance(float share) => Range(0f, 1f) < share;

    private ulong Next()
    {
        _state += 0x9E3779B97F4A7C15UL;
        var z = _state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9UL;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EBUL;
        return z ^ (z >> 31);
    }
}
