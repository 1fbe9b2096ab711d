namespace Quorvel.Game.Combat;

/// <summary>
/// The spray that enemies and the player share: it spreads its bullets over four quarters of a range, so that none is left out.
/// </summary>
internal sealed class RandomSpray
{
    private int[] _order = new int[64];

    public static string? Fault(int bullets, float slowest, float fastest) =>
        bullets < 1 || slowest <= 0 || fastest <= 0 ? "Cannot shot because BulletNum or RandomSpeedMin or RandomSpeedMax is not set." : null;

    public static float Rest(int bullet, float least, float most) => bullet > 0 && least >= 0 && most > 0 ? Rng.Play.Range(least, most) : 0;

    /// <summary>A new order of 0 to count - 1.</summary>
    public void Shuffle(int count)
    {
        if (_order.Length < count) _order = new int[count];
        for (var i = 0; i < count; i++)
        {
            var j = Rng.Play.Range(0, i + 1);
            _order[i] = _order[j];
            _order[j] = i;
        }
    }

    /// <summary>Speed and way of the next bullet.</summary>
    public void Aim(int bullet, int count, float slowest, float fastest, float centre, float range, bool evenly, ref BulletAim aim)
    {
        aim.Speed = Rng.Play.Range(slowest, fastest);
        aim.Angle = Angle(bullet, count, centre, range, evenly);
    }

    /// <summary>An angle for the next bullet; fewer than four bullets use the whole range.</summary>
    public float Angle(int bullet, int count, float centre, float range, bool evenly)
    {
        var (low, width) = (centre - range / 2, range);
        // A boss that climbs a tier may raise the count in the middle of a spray.
        if (evenly && count >= 4 && bullet < _order.Length)
        {
            width = range / 4;
            low += width * (_order[bullet] / (count / 4) % 4);
        }
        return Rng.Play.Range(low, low + width);
    }
}
