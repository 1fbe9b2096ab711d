namespace Quorvel.Game.Events;

/// <summary>Where the player stands in a race.</summary>
public static class DailyStatePlayer
{
    public const int zero = 0, registering = 1, playing = 2, done = 3;
}

/// <summary>The server's word on the day's three races.</summary>
public sealed class DailyServer
{
    public int[] statePlayer = new int[3];
    public long[] timeNextRegister = new long[3];
}

/// <summary>The player's side of the day's three races.</summary>
public sealed class DailyClient
{
    public int[] claimed = new int[3];
}

/// <summary>What a race is about, and how many seconds of it are left.</summary>
public sealed class DailyMissionData
{
    public string? key;
    public int value;
    public long timeRemain;
}

/// <summary>The day's three races, as far as their boards know them.</summary>
public sealed class DailyEventCenter
{
    public DailyClient client { get; set; } = new();

    public DailyServer server { get; set; } = new();

    public bool isSendHome { get; set; }

    public static string GetTag(string label) => "DailyEventCenter_" + label;

    public void ClaimReward(int type) => client.claimed[type] = 1;

    /// <summary>Unless forced, only while no such request is out.</summary>
    public void SendHome(bool force)
    {
        if (!force && isSendHome) return;
        isSendHome |= !force;
        new CSDailyEventHome().Send(false);
    }
}
