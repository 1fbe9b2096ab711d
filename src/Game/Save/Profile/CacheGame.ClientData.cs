namespace Quorvel.Game.Save;

/// <summary>The whole state as the server keeps it.</summary>
public static partial class CacheGame
{
    /// <summary>Written anew each time, so it is always right; never ask for it in a fight.</summary>
    public static ClientData GetClientData()
    {
        Prefs.Save();
        return new ClientData
        {
            profile = PlayerDataUtil.GetPlayerProfileData(),
            totalShowX4CoinWin = GetTotalShowX4CoinWin(),
            totalShowX4CoinLose = GetTotalShowX4CoinLose(),
        };
    }

    /// <summary>None changes nothing.</summary>
    public static void SetClientData(ClientData? data)
    {
        if (data == null) return;
        if (data.profile != null) PlayerDataUtil.SetPlayerProfileData(data.profile);
        SetTotalShowX4CoinWin(data.totalShowX4CoinWin);
        SetTotalShowX4CoinLose(data.totalShowX4CoinLose);
    }
}
