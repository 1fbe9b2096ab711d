namespace Quorvel.Game.Ui;

/// <summary>Keeps input waiting until it is released; releases nobody else's lock, and twice is harmless.</summary>
public sealed class StageLock : IDisposable
{
    internal StageLock() { }

    public void Dispose() => PopupStageManager.Release(this);
}
