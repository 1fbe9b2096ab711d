namespace Quorvel.Game.Meta;

/// <summary>The roster that the server keeps. It counts only when it is forced, or after the server's save has replaced this one.</summary>
public sealed class SCPilotData : SCMessage
{
    public Roster? pilotData;
    public bool isForceUpdate;

    public override string GetEvent() => Net.Events.PILOT_HOME;

    public override void OnData()
    {
        if (status != SUCCESS || !(isForceUpdate || QuibCacheGame.isForceUpdatePilot) || pilotData is not { } roster) return;
        Prefs.Together(() =>
        {
            if (roster.listPilot != null) QuibCacheGame.SyncPilot(roster.listPilot);
            QuibCacheGame.SetTotalExp(Math.Max(0, roster.expPilot));
        });
        QuibCacheGame.isForceUpdatePilot = false;
    }

    /// <summary>No list leaves the pilots as they are; an empty one takes them away.</summary>
    public sealed class Roster
    {
        public PilotData[]? listPilot;
        public int expPilot;
    }
}
