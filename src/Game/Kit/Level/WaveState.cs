namespace Quorvel.Game.Kit;

/// <summary>How far a wave is.</summary>
public enum WaveState
{
    NotStarted = 0,
    Calculating = 1,
    Warning = 2,
    Running = 3,
    Stopped = 4,
}
