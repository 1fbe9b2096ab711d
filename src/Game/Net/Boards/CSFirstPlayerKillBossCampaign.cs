namespace Quorvel.Game.Social;

/// <summary>The ruler of a world has fallen, after so long a fight. It is said again until the server has counted it.</summary>
public sealed class CSFirstPlayerKillBossCampaign(int indexWorld, string difficultCampaign, long time) : CSMessage
{
    private const string UntoldKey = "boss_kills_untold";

    /// <summary>Each once a line: older hosts count them and say nothing.</summary>
    private static readonly PerRun<HashSet<(string Line, string Ruler, long Seconds)>> Told = new(() => []);

    public int indexWorld = indexWorld;
    public string difficultCampaign = difficultCampaign;
    public long time = time;

    /// <summary>The best time of each ruler of whose fall the server may not know.</summary>
    private static Dictionary<string, long> Untold
    {
        get => StoredJson.Read<Dictionary<string, long>>(UntoldKey, AntiCheat.GetString(UntoldKey)) ?? [];
        set => AntiCheat.SetString(UntoldKey, value.Count == 0 ? "" : StoredJson.Write(value));
    }

    public override string GetEvent() => Net.Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN;

    /// <summary>Now, and after later logins.</summary>
    public void Tell()
    {
        var (untold, ruler) = (Untold, RulerOf(indexWorld, difficultCampaign));
        untold[ruler] = Math.Min(time, untold.GetValueOrDefault(ruler, time));
        Untold = untold;
        if (NetManager.Instance.IsOnline) Send(false);
    }

    /// <summary>The server lists only whom it knows to be that far, so this follows a state that it has taken: no level in flight sends one.</summary>
    internal static void TellUntold()
    {
        foreach (var (ruler, seconds) in Untold)
            if (ruler.Split(' ') is [var world, var difficulty] && int.TryParse(world, out var number) && Told.Value.Add((Handshake.Session, ruler, seconds)))
                new CSFirstPlayerKillBossCampaign(number, difficulty, seconds).Send(false);
    }

    /// <summary>The server has counted that time, or a better one.</summary>
    internal static void Forget(int world, string difficulty, long seconds)
    {
        var untold = Untold;
        if (untold.TryGetValue(RulerOf(world, difficulty), out var best) && best >= seconds && untold.Remove(RulerOf(world, difficulty))) Untold = untold;
    }

    private static string RulerOf(int world, string difficulty) => $"{world} {difficulty}";
}
