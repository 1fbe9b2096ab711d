namespace Quorvel.Engine;

/// <summary>The named pools; their things die with the scene they were made in.</summary>
public static class Pools
{
    private static readonly Dictionary<string, Pool> ByName = [];

    public static IReadOnlyCollection<Pool> All => ByName.Values;

    /// <summary>The pool of that name, made at the first call.</summary>
    public static Pool Named(string name)
    {
        if (!ByName.TryGetValue(name, out var pool)) ByName[name] = pool = new Pool(name);
        return pool;
    }

    /// <summary>Sends a thing home, whichever pool it came from; destroys what came from none.</summary>
    public static void Return(SceneObject? thing)
    {
        if (!thing.Alive()) return;
        if (thing.Home == null) thing.Destroy();
        else thing.Home.Despawn(thing);
    }

    /// <summary>It came from some pool and has not gone back.</summary>
    public static bool IsOut(SceneObject? thing) => thing is { Destroyed: false, IsOut: true };

    public static void DestroyAll()
    {
        foreach (var pool in ByName.Values) pool.Clear();
    }

    /// <summary>After a scene has gone, with all that rested in it.</summary>
    internal static void ForgetDead()
    {
        foreach (var pool in ByName.Values) pool.ForgetDead();
    }

    internal static void Reset()
    {
        DestroyAll();
        ByName.Clear();
    }
}
