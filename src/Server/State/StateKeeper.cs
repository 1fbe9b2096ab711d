using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Unicode;

namespace Quorvel.Server;

/// <summary>Keeps the newer of two copies: the one with the higher number.</summary>
internal static class StateKeeper
{
    // More changes than years without a server can bring.
    private const int LongestLeap = 50_000_000;

    /// <summary>False when the server is further: then nothing changes here. What no game can have is refused, with the answer if there is one.</summary>
    public static bool Keep(GameServer server, Account account, StateAsked asked, Answer? refused = null)
    {
        CheckNumber(account, asked.sequence, refused);
        if (asked.HasDebts) throw new Refusal("less than nothing in the purse", refused);
        if (GivesWay(server, account) || (asked.SaveNumber < account.Sequence && account.ReadState(server.Players) != null)) return false;
        if (!asked.HasState) return refused == null ? true : throw new Refusal("no state", refused);

        if (asked.player != null)
        {
            account.TakeOver(asked.player);
            account.Record.name = server.Get<PlayerNames>().Settle(account.Id, account.Record.name);
        }
        if (asked.accountInfo is { } purse) (account.Record.gold, account.Record.diamond, account.Record.energy) = (purse.gold, purse.gem, purse.energy);
        account.SaveState(server, WrittenIn(asked.clientData), asked.sequence);
        server.Get<PlayerBoards>().Note(account);
        server.Get<EventCalendar>().OnState(account.Id, asked.clientData);
        server.Get<Offers>().OnState(account.Id, asked.clientData);
        server.Get<Explorations>().OnState(account.Id);
        return true;
    }

    /// <summary>Writes a newer change into the state that is kept, if there is one.</summary>
    public static void Patch(GameServer server, Account account, int sequence, Action<JsonObject> change)
    {
        CheckNumber(account, sequence, null);
        if (GivesWay(server, account) || sequence <= account.Sequence || account.ReadState(server.Players) is not { } text ||
            JsonNode.Parse(text) is not JsonObject state) return;
        change(state);
        text = state.ToJsonString(Wire.Options);
        if (text.Length > GameServer.LongestMessage) throw new Refusal("the state grows too large");
        account.SaveState(server, text, sequence);
    }

    // Of a save that is behind by little some changes would make the newer one.
    private static bool GivesWay(GameServer server, Account account) => server.Online.LinesOf(account.Id).Any(line => line.GivesWay);

    // What is no text would count as damage in the store.
    private static byte[] WrittenIn(JsonElement state) =>
        JsonMarshal.GetRawUtf8Value(state) is var written && Utf8.IsValid(written) ? written.ToArray() : throw new JsonException("no text");

    private static void CheckNumber(Account account, int sequence, Answer? refused)
    {
        if (sequence < 0 || sequence - account.Sequence > LongestLeap || sequence > int.MaxValue - LongestLeap)
            throw new Refusal("a number that no save has", refused);
    }
}
