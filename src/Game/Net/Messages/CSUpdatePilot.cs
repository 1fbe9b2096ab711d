namespace Quorvel.Game.Meta;

/// <summary>Something happened to the pilots; the whole roster goes along.</summary>
public sealed class CSUpdatePilot(PilotData? pilot, string action, string why, string where) : ChangeReport(why, where)
{
    public PilotData? pilot = pilot;
    public string action = action;
    public PilotData[]? pilotSacrificed;
    public ClientPilotData pilotClientData = QuibCacheGame.GetClientPilotData();

    public CSUpdatePilot Set(PilotData[]? sacrificed)
    {
        pilotSacrificed = sacrificed;
        return this;
    }

    public override string GetEvent() => Net.Events.PILOT_UPDATE;
}
