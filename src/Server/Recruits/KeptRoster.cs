using System.Text.Json;
using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>Tells a game the pilots of the kept state. One that has just taken that state over reports no pilots until it hears them.</summary>
public sealed class KeptRoster : Feature
{
    public override void OnLogin(Session session) => Tell(session, Account.ReadKept(Store, session.PlayerId));

    public void Tell(Session session, KeptState? state) => Server.Tell(session, new SCPilotData { pilotData = RosterIn(state) ?? new() });

    private static SCPilotData.Roster? RosterIn(KeptState? state)
    {
        if (state?.Content.ValueKind != JsonValueKind.Object || !state.Content.TryGetProperty("pilotClientData", out var roster)) return null;
        try { return roster.Deserialize<SCPilotData.Roster>(Wire.Options); }
        catch (JsonException) { return null; }
    }
}
