namespace Quorvel.Game.Kit;

/// <summary>How full the screen is while a level runs. It begins with the first enemy in view: until then the ship flies in.</summary>
public sealed class ScreenWatch
{
    /// <summary>With no more of them, and hardly a danger, the player waits.</summary>
    private const int ThinEnemies = 1;

    private double _enemies, _thinSince;

    /// <summary>Steps so far.</summary>
    public int Steps { get; private set; }

    public int ThinSteps { get; private set; }

    /// <summary>Enemies in view, in the mean.</summary>
    public double InView => _enemies / Math.Max(1, Steps);

    /// <summary>The share of the time with hardly anything on the screen.</summary>
    public double ThinShare => (double)ThinSteps / Math.Max(1, Steps);

    /// <summary>The longest such time, in seconds, and the wave in which it ended.</summary>
    public (double Seconds, int Wave) LongestSilence { get; private set; }

    public void Look(LevelManager level, int inView)
    {
        if (Steps == 0 && inView == 0) return;
        Steps++;
        _enemies += inView;
        if (inView > ThinEnemies || !Dangers.AreFew)
        {
            _thinSince = Time.Now;
            return;
        }

        if (ThinSteps++ == 0) _thinSince = Time.Now;
        if (Time.Now - _thinSince > LongestSilence.Seconds) LongestSilence = (Time.Now - _thinSince, level.CurrentSequenceWaveIndex + 1);
    }
}
