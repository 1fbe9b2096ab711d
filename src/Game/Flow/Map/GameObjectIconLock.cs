namespace Quorvel.Game.Flow;

/// <summary>The padlock on something of the map.</summary>
public sealed class GameObjectIconLock : Behaviour
{
    public SceneObject lockObject = null!;

    public bool IsLock() => lockObject.Active;

    public void Lock(bool isLocked) => lockObject.Active = isLocked;
}
