namespace Quorvel.Game.Save;

/// <summary>Boosters in stock, and until when each running one lasts.</summary>
public static partial class OrrinCacheGame
{
    private const int BoosterKinds = 4;
    private const string BoosterKey = "M_BoosterQuantity_";
    private const string BoosterTimerKey = "M_BoosterTimer_";

    public static int[] GetBoosterQuantity() => ReadNumbers<int>(BoosterKey);

    public static void SetAllBoosterQuantity(int[] quantities) => AntiCheat.SetString(BoosterKey, StoredJson.Write(quantities));

    public static void AddBooster(BoosterType type, int num)
    {
        var stock = GetBoosterQuantity();
        stock[(int)type] += Math.Max(0, num);
        SetAllBoosterQuantity(stock);
        Messages.Send(MessageID.ON_CHANGE_BOOSTER_QUANTITY, (type, stock[(int)type]));
    }

    public static void SubtractBooster(BoosterType type, int num)
    {
        var stock = GetBoosterQuantity();
        stock[(int)type] = Math.Max(0, stock[(int)type] - num);
        SetAllBoosterQuantity(stock);
    }

    /// <summary>In seconds of the server clock; 0 is not running.</summary>
    public static long[] GetBoosterTimer() => Array.ConvertAll(ReadNumbers<long>(BoosterTimerKey), end => TimeServer.PossibleEnd(end));

    public static void SetAllBoosterTimer(long[] ends) => AntiCheat.SetString(BoosterTimerKey, StoredJson.Write(ends));

    /// <summary>Lengthens a running booster; a stopped one starts now.</summary>
    public static void AddBoosterTimer(BoosterType type, long seconds)
    {
        if (seconds <= 0) return;
        var ends = GetBoosterTimer();
        ends[(int)type] = Math.Max(ends[(int)type], TimeServer.totalSeconds) + seconds;
        SetAllBoosterTimer(ends);
        // A page that already offers boosters lies below the rewards, and would go on without it.
        Messages.Send(MessageID.ON_CHANGE_BOOSTER_QUANTITY, (type, GetBoosterQuantity()[(int)type]));
    }

    private static T[] ReadNumbers<T>(string key)
    {
        var stored = StoredJson.Read<T[]>(key, AntiCheat.GetString(key)) ?? [];
        if (stored.Length < BoosterKinds) Array.Resize(ref stored, BoosterKinds);
        return stored;
    }
}
