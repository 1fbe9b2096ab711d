using System.Text.Json;

namespace Quorvel.Server;

/// <summary>Keeps the newer of two copies: the one with the higher number.</summary>
internal static class StateKeeper
{
    /// <summary>False when the server is further: then nothing changes here.</summary>
    public static bool Keep(PlayerStore store, Account account, StateAsked asked)
    {
        if (asked.sequence < account.Sequence) return false;
        if (asked.clientData.ValueKind != JsonValueKind.Object) return true;
        account.State = asked.clientData.GetRawText();
        account.Sequence = asked.sequence;
        if (asked.accountInfo is { } purse) (account.Record.gold, account.Record.diamond, account.Record.energy) = (purse.gold, purse.gem, purse.energy);
        account.Save(store);
        return true;
    }
}
