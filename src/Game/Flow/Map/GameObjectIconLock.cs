namespace Quorvel.Game.Flow;

/// <summary>The padlock on something of the map.</summary>
public sealed partial class GameObjectIconLock : Behaviour
{
    public SceneObject lockObject = null!;

    public void Lock(bool isLocked) => lockObject.Active = isLocked;
}
