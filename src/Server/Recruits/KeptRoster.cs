using System.Text.Json;
using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>Tells a game the pilots of the kept state. One that has just taken that state over reports no pilots until it hears them.</summary>
public sealed class KeptRoster : Feature
{
    public override void OnLogin(Session session) => Tell(session, Account.Find(Store, session.PlayerId)!.ReadState(Store));

    public void Tell(Session session, string? state) => Server.Tell(session, new SCPilotData { pilotData = RosterIn(state) ?? new() });

    private static SCPilotData.Roster? RosterIn(string? state)
    {
        try { return state == null ? null : JsonSerializer.Deserialize<State>(state, Wire.Options)?.pilotClientData; }
        catch (JsonException) { return null; }
    }

    public sealed class State
    {
        public SCPilotData.Roster? pilotClientData;
    }
}
