namespace Quorvel.Game.Core;

/// <summary>Keeps copies of one template. A copy is free while it is inactive: whoever takes it switches it on.</summary>
public sealed partial class ObjectPooler : Behaviour
{
    public SceneObject pooledObject = null!;
    public int pooledAmount = 5;
    public bool willGrow = true;

    private readonly List<SceneObject> pooledObjects = [];

    public SceneObject? GetPooledObject()
    {
        pooledObjects.RemoveAll(copy => !copy.Alive());
        return pooledObjects.Find(copy => !copy.Active) ?? (willGrow ? Grow() : null);
    }

    protected override void OnWake() => BuildPooler();

    private void BuildPooler()
    {
        for (var i = 0; i < pooledAmount; i++) Grow().Active = false;
    }

    private SceneObject Grow()
    {
        var copy = pooledObject.Copy();
        pooledObjects.Add(copy);
        return copy;
    }
}
