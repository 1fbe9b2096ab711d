using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The countdowns of the clan screens. They go by the clock, so a late step costs no time.</summary>
public static class ClanCountdown
{
    private static long Now => (long)(WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Shows the seconds left once a second, 0 last.</summary>
    public static IEnumerator Count(long seconds, Action<long> show)
    {
        var target = Now + seconds;
        while (seconds >= 0)
        {
            show(seconds);
            seconds = target - Now;
            yield return Wait.RealSeconds(1);
        }
        show(0);
    }
}
