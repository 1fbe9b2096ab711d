/*
 * Takes the pilots in one of two ways: with HasState the whole message goes through
 * StateKeeper.Keep, otherwise Patch replaces "pilotClientData" alone and leaves the other keys of
 * the kept state.
 */
using System.Text.Json;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>The pilots have changed. In a level only the roster comes, without the rest of the state.</summary>
public sealed class UpdatePilot : Handler<UpdatePilot.Asked>
{
    public override string Event => Events.PILOT_UPDATE;

    protected override Answer? Handle(GameServer server, Session session, Asked asked)
    {
        // Comes before both ways, so a refused roster changes nothing that is kept; an expPilot of
        // 0 passes.
        if (asked.pilotClientData is not { listPilot: { } pilots, expPilot: >= 0 } roster || !QuibCacheGame.IsRoster(pilots)) throw new Refusal("no roster");
        var account = Account.Find(server.Players, session.PlayerId)!;
        if (asked.HasState) StateKeeper.Keep(server, account, asked);
        else StateKeeper.Patch(server, account, asked.sequence, state => state["pilotClientData"] = JsonSerializer.SerializeToNode(roster, Wire.Options));
        return null;
    }

    public sealed class Asked : StateAsked
    {
        public ClientPilotData? pilotClientData;
    }
}
