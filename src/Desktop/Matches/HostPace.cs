using System.Diagnostics;

namespace Quorvel.Desktop;

/// <summary>How fast a game without a window goes beside a host: in a match as the host's clock, elsewhere so many times as fast.</summary>
internal sealed class HostPace(double haste)
{
    private const double MostBehind = 0.25;

    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private double _due, _since, _workedSince = StartTime.Worked;

    /// <summary>For which the game had work to do, and the machine did something else. The host's clock ran on meanwhile.</summary>
    public double SecondsHeldUp { get; private set; }

    /// <summary>Waits until the next step is due.</summary>
    public void Keep()
    {
        SecondsHeldUp += Math.Max(0, _clock.Elapsed.TotalSeconds - _since - (StartTime.Worked - _workedSince) / 1000);
        var pace = CachePvp.canPause && MainScene.Instance is { gameFinished: false } ? 1 : haste;
        _due = Math.Max(_due + Time.StepSeconds / pace, _clock.Elapsed.TotalSeconds - MostBehind);
        Task.Delay(TimeSpan.FromSeconds(Math.Max(0, _due - _clock.Elapsed.TotalSeconds))).Wait();
        (_since, _workedSince) = (_clock.Elapsed.TotalSeconds, StartTime.Worked);
    }
}
