namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public static partial class ReuseFunctions
{
    public static T AddOrGetComponent<T>(this SceneObject thing) where T : Behaviour, new() => thing.GetOrAdd<T>();

    /// <summary>The first of the nearest; none when all are endlessly far.</summary>
    public static T? MinObj<T>(this IEnumerable<T> list, Func<T, float> distanceFunc)
    {
        var (best, least) = (default(T), float.MaxValue);
        foreach (var item in list)
            if (distanceFunc(item) is var distance && distance < least) (best, least) = (item, distance);
        return best;
    }

    /// <summary>A copy of a template from the pool of its class, in the middle of a parent.</summary>
    public static T PoolSpawn<T>(T child, SceneObject parent) where T : Behaviour
    {
        var copy = Pools.Named(child.GetType().FullName!).Spawn(child.Object, parent: parent);
        copy.LocalScale = Vector2.One;
        return copy.Need<T>();
    }

    /// <summary>Orders nothing: all texts count as equal.</summary>
    public static int CompareStringNumber(string a, string b) => 0;

    public static bool HasEquippedOnSquad(EngineTypeEnum type, int engineIndex, SquadData[] datas) =>
        datas.Any(squad => squad.engineIndexes[(int)type - 1] == engineIndex);

    public static void NotiUnlockAtLevel(int level) => Notifier.Tell(Gate.OnceNext(level).Words, clickSuccess: false);
}
