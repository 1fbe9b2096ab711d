namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public partial class LevelManager
{
    public virtual void GoToSequenceWave(int waveIndex)
    {
        var previous = CurrentSequenceWave;
        CurrentSequenceWaveIndex = waveIndex % listSequenceWave.Count;
        OnNextSequenceWave?.Invoke(previous);
        CurrentSequenceWave.StartWave();
    }
}
