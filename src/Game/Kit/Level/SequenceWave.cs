namespace Quorvel.Game.Kit;

/// <summary>One of the waves that a level plays one after another.</summary>
public sealed class SequenceWave : WaveManager
{
    public override void EndWave()
    {
        base.EndWave();
        LevelManager.Instance?.NextSequenceWave(1);
    }
}
