namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public static partial class TwlLog
{
    public static void ReflectionLog(string message) => Engine.Log.Info(ReflectionTag + message);
}

public static partial class Const
{
    public const int PLAYER_ID_OFFSET = 1000000000;

    public static SceneObject EnemyPoolTransform => BattlePools.EnemyPool.Holder;

    public static SceneObject ExplosionPoolTransform => BattlePools.ExplosionPool.Holder;

    public static int GetPlayerID(int index) => PLAYER_ID_OFFSET + index + 1;
}

public static partial class Fu
{
    /// <summary>The older kit's name for it.</summary>
    public static float LockAt2D(Vector2 direction, float offset = 0) => LookAt2D(direction, offset);

    /// <summary>Different numbers below n, at random.</summary>
    public static int[] RandomElementsArray(int k, int n)
    {
        var all = new int[n + 1];
        for (var i = 0; i <= n; i++) all[i] = i;
        for (var i = 0; i < n; i++)
        {
            var (a, b) = (Rng.Play.Range(0, n), Rng.Play.Range(0, n));
            Swap(ref all[a], ref all[b]);
        }
        return all[..Math.Min(k, all.Length)];
    }

    /// <summary>The first number comes up again later.</summary>
    public static bool TH(int[] numbers) => numbers.Length > 1 && Array.IndexOf(numbers, numbers[0], 1) > 0;
}
