namespace Quorvel.Engine;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Pool
{
    /// <summary>Destroys the resting copies of a template.</summary>
    public void DestroyResting(SceneObject template)
    {
        if (!_free.Remove(template, out var free)) return;
        foreach (var thing in free) thing.DestroyNow();
    }
}
