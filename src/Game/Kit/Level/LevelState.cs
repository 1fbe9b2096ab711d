namespace Quorvel.Game.Kit;

/// <summary>How far a level is.</summary>
public enum LevelState
{
    NotStarted = 0,
    Started = 1,
    PassAllWave = 2,
    Victory = 3,
    Defeat = 4,
}
