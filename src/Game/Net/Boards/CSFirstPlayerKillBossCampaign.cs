namespace Quorvel.Game.Social;

/// <summary>The ruler of a world has fallen, after so long a fight.</summary>
public sealed class CSFirstPlayerKillBossCampaign(int indexWorld, string difficultCampaign, long time) : CSMessage
{
    private const string UntoldKey = "boss_kills_untold";

    public int indexWorld = indexWorld;
    public string difficultCampaign = difficultCampaign;
    public long time = time;

    /// <summary>The best time of each ruler who fell while there was no line.</summary>
    private static Dictionary<string, long> Untold => StoredJson.Read<Dictionary<string, long>>(UntoldKey, AntiCheat.GetString(UntoldKey)) ?? [];

    public override string GetEvent() => Net.Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN;

    /// <summary>Now, or after the next login.</summary>
    public void Tell()
    {
        if (NetManager.Instance.IsOnline)
        {
            Send(false);
            return;
        }
        var (untold, ruler) = (Untold, $"{indexWorld} {difficultCampaign}");
        untold[ruler] = Math.Min(time, untold.GetValueOrDefault(ruler, time));
        AntiCheat.SetString(UntoldKey, StoredJson.Write(untold));
    }

    /// <summary>The server lists only whom it knows to be that far: it has to have the player's state by now, which no level in flight sends.</summary>
    internal static void TellUntold()
    {
        if (GameContext.isInGameCampaign || Untold is not { Count: > 0 } untold) return;
        foreach (var (ruler, seconds) in untold)
            if (ruler.Split(' ') is [var world, var difficulty] && int.TryParse(world, out var number))
                new CSFirstPlayerKillBossCampaign(number, difficulty, seconds).Send(false);
        AntiCheat.SetString(UntoldKey, "");
    }
}
