namespace Quorvel.Game.Combat;

/// <summary>An enemy's stone that is thrown and falls, until it meets a wall or the ship.</summary>
public sealed class GravityBulletController : Behaviour
{
    public EnemyDamage enemyDamage = null!;
    public Body rigid = null!;

    protected override void OnEnable() => ReflectWalls.Raise();

    protected override void OnDisable() => rigid.GravityScale = 0;

    // It may be thrown off the very wall that it touches.
    protected override void OnTriggerEnter(Contact contact)
    {
        var meetsWall = ReflectWalls.IsWall(contact.Object) && Vector2.Dot(rigid.Velocity, contact.Object.Position) > 0;
        if (meetsWall || contact.Tag is BattleTags.Ship or BattleTags.DeadZone) Object.Active = false;
    }

    public void RigidAddForce(float x, float y)
    {
        rigid.GravityScale = 1;
        rigid.Push(new Vector2(x, y));
    }

    public void SetDmg(long value) => enemyDamage.Damage = value;
}

/// <summary>The stones of a fight; whoever takes one places it and switches it on.</summary>
public sealed class MeteorPool : Behaviour, IWeapon
{
    public SceneObject objectToPool = null!;
    public int amountToPool;

    public static MeteorPool? SharedInstance { get; private set; }

    public List<SceneObject> pooledObjects { get; } = [];

    protected override void OnEnable() => SharedInstance = this;

    protected override void OnStart()
    {
        while (pooledObjects.Count < amountToPool) _ = Make();
    }

    protected override void OnDestroy()
    {
        if (SharedInstance == this) SharedInstance = null;
    }

    /// <summary>Throws one of the fight's stones, if it has any.</summary>
    public static void Throw(Vector2 from, Vector2 push, long damage)
    {
        if (SharedInstance?.GetPooledObject().Need<GravityBulletController>() is not { } stone) return;

        (stone.Object.Position, stone.Object.Active) = (from, true);
        stone.RigidAddForce(push.X, push.Y);
        stone.SetDmg(damage);
    }

    public SceneObject GetPooledObject() => pooledObjects.Find(static thing => !thing.Active) ?? Make();

    /// <summary>One that nobody has put aside for later.</summary>
    public SceneObject GetPooledObject(List<SceneObject> reserved)
    {
        foreach (var thing in pooledObjects)
            if (!thing.Active && !reserved.Contains(thing)) return thing;
        return Make();
    }

    /// <summary>A pool that a boss carries is emptied by its death; what can be shot down bursts.</summary>
    public void CeaseFire()
    {
        foreach (var thing in pooledObjects)
            if (thing.Active) thing.Get<EnemyCollisionBase>()?.Pool_EffectDie();
        ClearPooledObject();
    }

    public void ClearPooledObject() => pooledObjects.ForEach(static thing => thing.Active = false);

    private SceneObject Make()
    {
        var thing = objectToPool.Copy();
        thing.Active = false;
        pooledObjects.Add(thing);
        return thing;
    }
}
