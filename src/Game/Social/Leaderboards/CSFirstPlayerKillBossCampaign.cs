namespace Quorvel.Game.Social;

/// <summary>The ruler of a world has fallen, after so long a fight.</summary>
public sealed class CSFirstPlayerKillBossCampaign(int indexWorld, string difficultCampaign, long time) : CSMessage
{
    public int indexWorld = indexWorld;
    public string difficultCampaign = difficultCampaign;
    public long time = time;

    public override string GetEvent() => Net.Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN;
}
